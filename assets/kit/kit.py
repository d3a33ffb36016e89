"""The drawing kit: every picture of the game is made of boxes and plates, photographed by one of three cameras.
LOOK.md beside it has the colours and measures that they share.

World axes: x to the right, y towards the viewer, z up. The face towards +y is the lit front, the face towards +x the
shaded side, the face towards +z the bright top. Only paths, solid colours and gradients come out, so that every
SVG loader that knows no filters, masks or text draws them alike.
"""
import functools
import math

# ---------------------------------------------------------------- colour
LAMP = "#FFDFA6"    # light leans towards this
DUSK = "#0E2440"    # shadow leans towards this


def rgb(h):
    h = h.lstrip("#")
    return tuple(int(h[i:i + 2], 16) / 255 for i in (0, 2, 4))


def _lin(c):
    return c / 12.92 if c <= 0.04045 else ((c + 0.055) / 1.055) ** 2.4


def _gam(c):
    c = min(1, max(0, c))
    return 12.92 * c if c <= 0.0031308 else 1.055 * c ** (1 / 2.4) - 0.055


@functools.cache
def lab(h):
    r, g, b = map(_lin, rgb(h))
    l = (0.4122214708 * r + 0.5363325363 * g + 0.0514459929 * b) ** (1 / 3)
    m = (0.2119034982 * r + 0.6806995451 * g + 0.1073969566 * b) ** (1 / 3)
    s = (0.0883024619 * r + 0.2817188376 * g + 0.6299787005 * b) ** (1 / 3)
    return (0.2104542553 * l + 0.7936177850 * m - 0.0040720468 * s,
            1.9779984951 * l - 2.4285922050 * m + 0.4505937099 * s,
            0.0259040371 * l + 0.7827717662 * m - 0.8086757660 * s)


def hexa(L, a, b):
    l, m, s = ((L + 0.3963377774 * a + 0.2158037573 * b) ** 3, (L - 0.1055613458 * a - 0.0638541728 * b) ** 3,
               (L - 0.0894841775 * a - 1.2914855480 * b) ** 3)
    c = (4.0767416621 * l - 3.3077115913 * m + 0.2309699292 * s, -1.2684380046 * l + 2.6097574011 * m - 0.3413193965 * s,
         -0.0041960863 * l - 0.7034186147 * m + 1.7076147010 * s)
    return "#" + "".join("%02X" % round(_gam(v) * 255) for v in c)


@functools.cache
def mix(a, b, t):
    """Colour between a and b, mixed as the eye sees it."""
    p, q = lab(a), lab(b)
    return hexa(*(p[i] + (q[i] - p[i]) * t for i in range(3)))


@functools.cache
def lift(c, d):
    """The same colour, lighter (d > 0) or darker (d < 0)."""
    L, a, b = lab(c)
    L = min(1, max(0, L + d))
    return hexa(L, a, b)


@functools.cache
def tone(c, t):
    """The colour of a surface by how it faces the light: 1 the top, 0.6 the front, 0.25 the shaded side."""
    if t >= 0.6:
        k = (t - 0.6) / 0.4
        return lift(mix(c, LAMP, (0.06 + 0.1 * lab(c)[0]) * k), 0.065 * k)
    k = (0.6 - t) / 0.6
    return lift(mix(c, DUSK, 0.46 * k), -0.06 * k)


def tone_of(n):
    """Tone weight of a surface with the unit normal n."""
    w = 0
    for v, pos, neg in ((n[0], 0.22, 0.78), (n[1], 0.6, 0.2), (n[2], 1.0, 0.02)):
        w += v * v * (pos if v > 0 else neg)
    return w


# ---------------------------------------------------------------- paths
class Path(list):
    """Move, line, cubic and close commands with their points."""

    def map(self, f):
        return Path((c, [f(*p) for p in pts]) for c, pts in self)

    def __add__(self, other):
        return Path(list(self) + list(other))

    def d(self):
        out = []
        for c, pts in self:
            out.append(c + " ".join(num(x) + " " + num(y) for x, y in pts))
        return "".join(out)

    def flat(self, n=10):
        """The first closed outline as a list of points."""
        pts, cur = [], None
        for c, ps in self:
            if c == "M":
                if pts:
                    break
                cur = ps[0]
                pts.append(cur)
            elif c == "L":
                for p in ps:
                    cur = p
                    pts.append(p)
            elif c == "C":
                a, b, e = ps
                for i in range(1, n + 1):
                    t = i / n
                    u = 1 - t
                    pts.append(tuple(u ** 3 * cur[k] + 3 * u * u * t * a[k] + 3 * u * t * t * b[k] + t ** 3 * e[k] for k in (0, 1)))
                cur = e
        out = []
        for p in pts:
            if not out or math.hypot(p[0] - out[-1][0], p[1] - out[-1][1]) > 1e-6:
                out.append(p)
        if len(out) > 2 and math.hypot(out[0][0] - out[-1][0], out[0][1] - out[-1][1]) < 1e-6:
            out.pop()
        return out


def num(v):
    s = "%.2f" % v
    s = s.rstrip("0").rstrip(".")
    return "0" if s in ("-0", "") else s


K = 0.5523


def poly(pts, close=True):
    return Path([("M", [pts[0]]), ("L", list(pts[1:]))] + ([("Z", [])] if close else []))


def rect(x, y, w, h, r=0):
    """A rectangle; r is one radius or four (top left, top right, bottom right, bottom left)."""
    if not isinstance(r, (tuple, list)):
        r = (r,) * 4
    m = min(w, h) / 2
    a, b, c, d = (min(v, m) for v in r)
    if max(a, b, c, d) <= 0:
        return poly([(x, y), (x + w, y), (x + w, y + h), (x, y + h)])
    p = Path([("M", [(x + a, y)]), ("L", [(x + w - b, y)])])
    if b:
        p.append(("C", [(x + w - b + b * K, y), (x + w, y + b - b * K), (x + w, y + b)]))
    p.append(("L", [(x + w, y + h - c)]))
    if c:
        p.append(("C", [(x + w, y + h - c + c * K), (x + w - c + c * K, y + h), (x + w - c, y + h)]))
    p.append(("L", [(x + d, y + h)]))
    if d:
        p.append(("C", [(x + d - d * K, y + h), (x, y + h - d + d * K), (x, y + h - d)]))
    p.append(("L", [(x, y + a)]))
    if a:
        p.append(("C", [(x, y + a - a * K), (x + a - a * K, y), (x + a, y)]))
    p.append(("Z", []))
    return p


# How much further than 1920 x 1080 a scene is drawn to each side, upwards and downwards: it fills windows from 5:4 to 21:9.
ASIDE, ABOVE = 340, 228
TALL = 1080 + 2 * ABOVE


def whole(x=0, y=0):
    """All of a scene, the upper left corner of whose 1920 x 1080 lies here."""
    return rect(x - ASIDE, y - ABOVE, 1920 + 2 * ASIDE, TALL)


def oval(cx, cy, rx, ry=None):
    ry = rx if ry is None else ry
    return Path([("M", [(cx + rx, cy)]),
                 ("C", [(cx + rx, cy + ry * K), (cx + rx * K, cy + ry), (cx, cy + ry)]),
                 ("C", [(cx - rx * K, cy + ry), (cx - rx, cy + ry * K), (cx - rx, cy)]),
                 ("C", [(cx - rx, cy - ry * K), (cx - rx * K, cy - ry), (cx, cy - ry)]),
                 ("C", [(cx + rx * K, cy - ry), (cx + rx, cy - ry * K), (cx + rx, cy)]), ("Z", [])])


def ring(cx, cy, r1, r2):
    return oval(cx, cy, r1) + oval(cx, cy, r2)


def arc(cx, cy, r, a0, a1, move=True):
    """An open arc from angle a0 to a1 in degrees (0 to the right, 90 down)."""
    n = max(1, math.ceil(abs(a1 - a0) / 60))
    s = math.radians((a1 - a0) / n)
    k = 4 / 3 * math.tan(s / 4) * r
    t = math.radians(a0)
    p = Path([("M" if move else "L", [(cx + r * math.cos(t), cy + r * math.sin(t))])])
    for _ in range(n):
        u = t + s
        x0, y0, x1, y1 = cx + r * math.cos(t), cy + r * math.sin(t), cx + r * math.cos(u), cy + r * math.sin(u)
        p.append(("C", [(x0 - k * math.sin(t), y0 + k * math.cos(t)), (x1 + k * math.sin(u), y1 - k * math.cos(u)), (x1, y1)]))
        t = u
    return p


def parse(d):
    """A Path from SVG path text with absolute M, L, C, H, V, Q, Z."""
    import re
    out, cur = Path(), (0, 0)
    for cmd, arg in re.findall(r"([MLCHVQZmlchvqz])([^MLCHVQZmlchvqz]*)", d):
        v = [float(x) for x in re.findall(r"-?\d*\.?\d+(?:e-?\d+)?", arg)]
        if cmd == "Z" or cmd == "z":
            out.append(("Z", []))
        elif cmd in "ML":
            ps = list(zip(v[::2], v[1::2]))
            out.append((cmd, ps[:1]))
            if ps[1:]:
                out.append(("L", ps[1:]))
            cur = ps[-1]
        elif cmd == "H":
            cur = (v[-1], cur[1])
            out.append(("L", [cur]))
        elif cmd == "V":
            cur = (cur[0], v[-1])
            out.append(("L", [cur]))
        elif cmd == "C":
            for i in range(0, len(v), 6):
                ps = [(v[i], v[i + 1]), (v[i + 2], v[i + 3]), (v[i + 4], v[i + 5])]
                out.append(("C", ps))
                cur = ps[-1]
        elif cmd == "Q":
            for i in range(0, len(v), 4):
                q, e = (v[i], v[i + 1]), (v[i + 2], v[i + 3])
                out.append(("C", [tuple(cur[k] + 2 / 3 * (q[k] - cur[k]) for k in (0, 1)), tuple(e[k] + 2 / 3 * (q[k] - e[k]) for k in (0, 1)), e]))
                cur = e
    return out


# ---------------------------------------------------------------- the sheet that is drawn on
class Grad:
    def __init__(self, kind, geo, stops):
        self.kind, self.geo, self.stops = kind, geo, stops

    def map(self, f, scale):
        if self.kind == "l":
            (a, b) = f(*self.geo[:2]), f(*self.geo[2:])
            return Grad("l", (*a, *b), self.stops)
        c = f(*self.geo[:2])
        return Grad("r", (*c, self.geo[2] * scale), self.stops)


def lin(x0, y0, x1, y1, *stops):
    """Linear gradient. A stop is (offset, colour) or (offset, colour, opacity)."""
    return Grad("l", (x0, y0, x1, y1), stops)


def rad(cx, cy, r, *stops):
    return Grad("r", (cx, cy, r), stops)


class Art:
    """Collects shapes and writes one SVG. Its origin (0, 0) is the sprite's pivot."""

    def __init__(self):
        self.items, self.defs, self.ids = [], [], {}
        self.box = [1e9, 1e9, -1e9, -1e9]                     # left, top, right and bottom of all that was added
        self.edges = None                                     # what the picture shows, if not simply its box and a margin
        self.borders = (0, 0, 0, 0)                           # a widget: how far its fixed corners reach in from the left, top, right and bottom
        self.bleed = (0, 0, 0, 0)                             # a widget: how far its shadow reaches out beyond it
        self.off = (0, 0)                                     # moves everything added from now on
        self.sheets = {}                                      # what lies above it and can be seen or not, each a picture of its own

    def _fill(self, f):
        if isinstance(f, str):
            return f, ""
        key = (f.kind, tuple(num(v) for v in f.geo), tuple(f.stops))
        if key not in self.ids:
            i = "g%d" % len(self.ids)
            self.ids[key] = i
            st = "".join('<stop offset="%s" stop-color="%s"%s/>' % (num(s[0]), s[1], ' stop-opacity="%s"' % num(s[2]) if len(s) > 2 else "") for s in f.stops)
            if f.kind == "l":
                g = 'linearGradient id="%s" gradientUnits="userSpaceOnUse" x1="%s" y1="%s" x2="%s" y2="%s"' % ((i,) + tuple(num(v) for v in f.geo))
            else:
                g = 'radialGradient id="%s" gradientUnits="userSpaceOnUse" cx="%s" cy="%s" r="%s"' % ((i,) + tuple(num(v) for v in f.geo))
            self.defs.append("<%s>%s</%s>" % (g, st, g.split(" ")[0]))
        return "url(#%s)" % self.ids[key], ""

    def add(self, path, fill=None, o=1, stroke=None, sw=1, eo=False, grow=True):
        if self.off != (0, 0):
            path = path.map(lambda x, y: (x + self.off[0], y + self.off[1]))
        if grow:
            e = sw / 2 if stroke else 0
            for c, pts in path:
                for x, y in pts:
                    b = self.box
                    b[0], b[1], b[2], b[3] = min(b[0], x - e), min(b[1], y - e), max(b[2], x + e), max(b[3], y + e)
        s = '<path d="%s"' % path.d()
        s += ' fill="%s"' % (self._fill(fill)[0] if fill else "none")
        if fill and o != 1:
            s += ' fill-opacity="%s"' % num(o)
        if eo:
            s += ' fill-rule="evenodd"'
        if stroke:
            s += ' stroke="%s" stroke-width="%s" stroke-linecap="round" stroke-linejoin="round"' % (self._fill(stroke)[0], num(sw))
            if o != 1:
                s += ' stroke-opacity="%s"' % num(o)
        self.items.append(s + "/>")

    def sheet(self, name):
        """The sheet of that name above this one. It has the same pivot."""
        return self.sheets.setdefault(name, Art())

    def merge(self, other, dx=0, dy=0):
        """Lays another sheet over this one."""
        import re
        tag = "m%d" % len(self.ids)
        self.ids[tag] = tag
        body = "".join(other.defs), "".join(other.items)
        body = [re.sub(r'(id="|url\(#)', lambda m: m.group(0) + tag, b) for b in body]
        self.defs.append(body[0])
        self.items.append('<g transform="translate(%s %s)">%s</g>' % (num(dx), num(dy), body[1]) if dx or dy else body[1])
        b, o = self.box, other.box
        self.box = [min(b[0], o[0] + dx), min(b[1], o[1] + dy), max(b[2], o[2] + dx), max(b[3], o[3] + dy)]
        for name, sheet in other.sheets.items():
            self.sheet(name).merge(sheet, dx, dy)

    def crop(self, *edges):
        """Shows exactly what lies between these edges (left, top, right, bottom); without them all that was added, and no margin."""
        self.edges = edges or self.box
        return self

    def spread(self, x=0, y=0):
        """Shows a scene, the upper left corner of whose 1920 x 1080 lies here, with all that is around it."""
        return self.crop(x - ASIDE, y - ABOVE, x + 1920 + ASIDE, y + 1080 + ABOVE)

    def svg(self):
        """The picture as text; view then says where it lies round the pivot: left, top, width, height."""
        pad = 0 if self.edges else 2
        x0, y0, x1, y1 = self.edges or self.box
        x0, y0, x1, y1 = math.floor(x0 - pad), math.floor(y0 - pad), math.ceil(x1 + pad), math.ceil(y1 + pad)
        self.view = (x0, y0, x1 - x0, y1 - y0)
        return ('<svg xmlns="http://www.w3.org/2000/svg" width="%d" height="%d" viewBox="%d %d %d %d"><defs>%s</defs>%s</svg>'
                % (x1 - x0, y1 - y0, x0, y0, x1 - x0, y1 - y0, "".join(self.defs), "".join(self.items)))


# ---------------------------------------------------------------- cameras, faces, boxes
class Plane:
    """A flat face to draw on: a to the right, b down, in world units."""

    def __init__(self, art, o, a, b, tone_=0.6, size=None):
        self.art, self.o, self.a, self.b, self.t, self.size = art, o, a, b, tone_, size
        self.k = math.sqrt(abs(a[0] * b[1] - a[1] * b[0]))

    def at(self, a, b):
        return (self.o[0] + a * self.a[0] + b * self.b[0], self.o[1] + a * self.a[1] + b * self.b[1])

    def sub(self, a, b):
        """The same face with another corner."""
        return Plane(self.art, self.at(a, b), self.a, self.b, self.t)

    def add(self, path, fill=None, o=1, stroke=None, sw=0.1, eo=False, lit=False):
        """Draws on the face; with lit, plain colours take the face's tone."""
        if lit and isinstance(fill, str):
            fill = tone(fill, self.t)
        if isinstance(fill, Grad):
            fill = fill.map(self.at, self.k)
        if isinstance(stroke, Grad):
            stroke = stroke.map(self.at, self.k)
        self.art.add(path.map(self.at), fill, o, stroke, sw * self.k, eo)


class Cam:
    """An orthographic camera, turned by az and raised by el degrees."""

    def __init__(self, az, el, scale):
        a, e = math.radians(az), math.radians(el)
        self.s = scale
        self.c, self.n, self.ce, self.se = math.cos(a), math.sin(a), math.cos(e), math.sin(e)
        self.view = (self.n * self.ce, self.c * self.ce, self.se)

    def p(self, x, y, z=0):
        return ((x * self.c - y * self.n) * self.s, ((x * self.n + y * self.c) * self.se - z * self.ce) * self.s)

    def v(self, d):
        return self.p(*d)

    def front(self, art, x, y, z):
        """The face towards +y, from its top left corner."""
        return Plane(art, self.p(x, y, z), self.p(1, 0, 0), self.p(0, 0, -1), 0.6)

    def side(self, art, x, y, z):
        """The face towards +x, from its top left corner (the one with the largest y)."""
        return Plane(art, self.p(x, y, z), self.p(0, -1, 0), self.p(0, 0, -1), 0.22)

    def top(self, art, x, y, z):
        """The face towards +z, from its far left corner."""
        return Plane(art, self.p(x, y, z), self.p(1, 0, 0), self.p(0, 1, 0), 1.0)


ROOM = Cam(45, 30, 90.51)     # one unit of the room's floor is 64 x 32 canvas units
HERO = Cam(27, 17, 10)        # one centimetre is 10: pictures of parts
BENCH = Cam(13, 10, 16)         # the open computer

AX = {"x": (1, 0, 0), "y": (0, 1, 0), "z": (0, 0, 1)}


def solid(art, cam, path, face, o, depth, col, cap=None, edge=0.5, ao=0.0, hard=False, capfill=True, ew=None):
    """An outline pulled out into a solid.

    face "z": the outline lies on the floor (a = x, b = y) and grows up from o by depth;
    face "y": it stands upright facing the viewer (a = x, b = down) with its back at o and grows towards +y;
    face "x": it faces +x (a = -y, b = down) and grows towards +x.
    edge: strength of the light line on the near rim; ao: darkness where it stands. Returns the near face as a Plane.
    """
    A, B, N = {"z": ((1, 0, 0), (0, 1, 0), (0, 0, 1)), "y": ((1, 0, 0), (0, 0, -1), (0, 1, 0)), "x": ((0, -1, 0), (0, 0, -1), (1, 0, 0))}[face]
    pts = path.flat()
    area = sum(pts[i][0] * pts[(i + 1) % len(pts)][1] - pts[(i + 1) % len(pts)][0] * pts[i][1] for i in range(len(pts)))
    if area < 0:
        pts = pts[::-1]

    def w(a, b, t):
        return tuple(o[i] + a * A[i] + b * B[i] + t * N[i] for i in range(3))
    n = len(pts)
    vis, nor = [], []
    for i in range(n):
        (x0, y0), (x1, y1) = pts[i], pts[(i + 1) % n]
        L = math.hypot(x1 - x0, y1 - y0) or 1
        na, nb = (y1 - y0) / L, -(x1 - x0) / L
        N3 = tuple(na * A[k] + nb * B[k] for k in range(3))
        nor.append(N3)
        vis.append(sum(N3[k] * cam.view[k] for k in range(3)) > 1e-4)
    pn = cam.p(*N)
    ln = math.hypot(*pn)
    runs = []
    if any(vis) and ln > 1e-6:
        start = next((i for i in range(n) if vis[i] and not vis[i - 1]), 0)
        i = 0
        while i < n:
            j = (start + i) % n
            if vis[j]:
                run = []
                while i < n and vis[(start + i) % n]:
                    run.append((start + i) % n)
                    i += 1
                runs.append(run)
            else:
                i += 1
    px, py = -pn[1] / (ln or 1), pn[0] / (ln or 1)
    rims = []

    def depthkey(run):
        q = [w(*pts[i], 0) for i in run]
        return sum(sum(p[k] * cam.view[k] for k in range(3)) for p in q) / len(q)
    for run in sorted(runs, key=depthkey):
        chain = [pts[i] for i in run] + [pts[(run[-1] + 1) % n]]
        near = [cam.p(*w(a, b, depth)) for a, b in chain]
        far = [cam.p(*w(a, b, 0)) for a, b in chain]
        us = [p[0] * px + p[1] * py for p in far]
        lo, hi = min(us), max(us)
        tones = [tone_of(nor[i]) for i in run]
        stops = []
        for k, t in enumerate(tones):
            soft = not hard and len(run) > 3
            t0 = t if not soft or k == 0 or abs(tones[k - 1] - t) > 0.35 else (t + tones[k - 1]) / 2
            t1 = t if not soft or k == len(tones) - 1 or abs(tones[k + 1] - t) > 0.35 else (t + tones[k + 1]) / 2
            stops += [(us[k], t0), (us[k + 1], t1)]
        if us[-1] < us[0]:
            stops = stops[::-1]
        span = hi - lo or 1
        seen, out = None, []
        for u, t in stops:
            s = (round((u - lo) / span, 3), tone(col, t))
            if s != seen:
                out.append(s)
            seen = s
        if len({c for _, c in out}) == 1:
            fill = out[0][1]
        else:
            r = far[0]
            base = r[0] * px + r[1] * py
            ox, oy = r[0] - base * px, r[1] - base * py
            fill = lin(ox + lo * px, oy + lo * py, ox + hi * px, oy + hi * py, *out)
        shape = poly(far + near[::-1])
        art.add(shape, fill, stroke=fill if isinstance(fill, str) else None, sw=0.3)
        if ao:
            f0 = far[len(far) // 2]
            reach = min(1, 0.9 / abs(depth)) if face == "z" else 0.5
            art.add(shape, lin(f0[0], f0[1], f0[0] + pn[0] * depth * reach, f0[1] + pn[1] * depth * reach, (0, DUSK, ao), (1, DUSK, 0)))
        rims.append(near)
    capN = tuple(N)
    tn = tone_of(capN)
    O = cam.p(*w(0, 0, depth))
    pl = Plane(art, O, cam.p(*A), cam.p(*B), tn)
    if capfill:
        pl.add(path, cap if cap is not None else tone(col, tn))
    if edge:
        for near in rims:
            art.add(poly(near, False), None, edge, tone(col, 1) if tn < 0.9 else lift(tone(col, 1), 0.1), ew or max(1.2, cam.s * 0.02))
    return pl


def box(art, cam, x, y, z, w, d, h, col, r=0, **kw):
    """An upright box with rounded vertical edges. Returns its top, front and side as Planes."""
    pl = solid(art, cam, rect(x, y, w, d, r), "z", (0, 0, z), h, col, **kw)
    return pl.sub(x, y), cam.front(art, x, y + d, z + h), cam.side(art, x + w, y + d, z + h)


def shadow(art, cam, x, y, w, d, z=0, r=0.1, spread=0.25, o=0.34, steps=6):
    """A soft contact shadow on the floor, made of nested flat shapes."""
    pl = cam.top(art, 0, 0, z)
    for i in range(steps):
        k = spread * (1 - i / steps)
        pl.add(rect(x - k * 0.55, y - k * 0.55, w + k * 1.55, d + k * 1.25, r + k), DUSK, o / steps * 1.25)


def glow(art, x, y, r, col, o=0.5):
    art.add(oval(x, y, r), rad(x, y, r, (0, col, o), (0.45, col, o * 0.38), (1, col, 0)))
