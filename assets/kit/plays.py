"""The twelve games while they are played: what lies behind, and what moves before it. Layouts put them together and say how each
thing moves. 640 x 360, drawn like the covers; a strip goes on where it ends, so that two of them side by side can pass for ever."""
import random
from kit import *
from covers import P, at, baguette, boat, boulder, brolly, car, castle, clerk, croissant, cut, goose, knight, lighthouse, pawn, planet, runner, singer, snail
from lettering import fit, put
from systems import scale

W, H = 640, 360


def thing(draw, x, y, k=1):
    """Something from a cover by itself, hung by this point of the cover."""
    inner, a = Art(), Art()
    draw(inner)
    scale(a, inner, -x * k, -y * k, k)
    a.box = [(v - (x, y)[i % 2]) * k for i, v in enumerate(inner.box)]
    return a


def back(*stops):
    a = Art()
    a.add(rect(0, 0, W, H), lin(0, 0, 0, H, *stops))
    return a


def strip(draw, height):
    """What draw puts on a sheet at an x of its own comes again after 640."""
    a = Art()
    for x in (-W, 0, W):
        part = Art()
        draw(part)
        a.merge(part, x, 0)
    return a.crop(0, 0, W + 2, height)


def waves(c, height=90, n=8, amp=16, foam="#BFE3EA"):
    """A sea from the side, its crests 24 below the upper edge."""
    step = W / n
    line = "".join("C%g %g %g %g %g %g" % (x + step * .25, 24 - amp * 1.5, x + step * .6, 24 - amp, x + step, 24) for x in (i * step for i in range(n)))

    def draw(a):
        a.add(P("M0 24" + line + "L640 %d L0 %dZ" % (height, height)), c, grow=False)
        a.add(P("M0 24" + line), None, .5, foam, 4, grow=False)
    return strip(draw, height)


def clouds(c="#FFFFFF", o=.7, seed=3):
    rnd = random.Random(seed)
    puffs = [(x + rnd.uniform(-20, 20), rnd.uniform(30, 90), rnd.uniform(.8, 1.3)) for x in (90, 300, 510)]

    def draw(a):
        for x, y, k in puffs:
            p = rect(-60, 4, 120, 24, 12)
            for dx, dy, r in ((-32, 4, 20), (-6, -8, 28), (28, 2, 21)):
                p += oval(dx, dy, r)
            a.add(at(p, x, y, k), c, o, grow=False)
    return strip(draw, 140)


def dunes(hi, lo, top, n=2, height=200):
    step = W / n

    def draw(a):
        for i in range(n):
            x = i * step
            a.add(P("M%g %dC%g %g %g %g %g %g C%g %g %g %g %g %gV%dH%gZ" % (x, top + 34, x + step * .2, top + 10, x + step * .34, top, x + step * .5, top + 4, x + step * .68, top + 12, x + step * .84, top + 44, x + step + 1, top + 34, height, x)), lo, grow=False)
            a.add(P("M%g %dC%g %g %g %g %g %g C%g %g %g %g %g %gZ" % (x, top + 34, x + step * .2, top + 10, x + step * .34, top, x + step * .5, top + 4, x + step * .42, top + 30, x + step * .3, top + 70, x + step * .1, height - 20)), hi, grow=False)
        a.add(rect(0, height - 30, W + 1, 30), lo, grow=False)
    return strip(draw, height)


# ---------------------------------------------------------------- Velvet Hairpin
def hills():
    hy, a = 168, Art()
    B = lambda p, c: a.add(p, c, grow=False)
    B(rect(0, 0, W, H), lin(0, 0, 0, hy, (0, "#3A1D63"), (.45, "#B2397A"), (.85, "#FF7E5A"), (1, "#FFC46B")))
    B(oval(410, 128, 64), "#FFE9A8")
    for i in range(4):
        B(rect(330, 126 + i * 12, 170, 3 + i * 1.5), "#FF9A60")
    B(P("M0 170L70 104L108 136L176 68L240 130L278 108L350 170Z"), cut("#7A2C74", 60, 80, 260, 190, .46))
    B(P("M300 170L392 138L452 156L534 92L590 132L640 108V170Z"), cut("#6A2668", 380, 90, 620, 180, .5))
    B(rect(0, hy, W, H - hy), lin(0, hy, 0, H, (0, "#5A2560"), (1, "#2E1548")))
    return a


def road(f):
    """The road bends to the right. What is painted on it has come nearer by f of its pieces, of which four make a round."""
    a, hy, n = Art(), 168, 26
    ed = lambda t, k: (330 + 70 * (1 - t) ** 2.4 + k * (8 + 400 * t ** 1.12), hy + (H - hy) * t)
    ts = [0] + [((i + f % 1) / n) ** 1.6 for i in range(n + 1)]
    ts = [min(t, 1) for t in ts]
    a.add(poly([ed(t, -1.16) for t in ts] + [ed(t, 1.16) for t in reversed(ts)]), "#FFE3B0", grow=False)
    first = -int(f)                                            # a piece keeps its number on the way
    for i in range(len(ts) - 1):
        if (i + first) % 2:
            for s in (-1, 1):
                a.add(poly([ed(ts[i], s * 1.16), ed(ts[i + 1], s * 1.16), ed(ts[i + 1], s), ed(ts[i], s)]), "#E8434F", grow=False)
    a.add(poly([ed(t, -1) for t in ts] + [ed(t, 1) for t in reversed(ts)]), lin(0, hy, 0, H, (0, "#7A4684"), (1, "#43285E")), grow=False)
    for i in range(len(ts) - 1):
        if (i + first) % 4 in (2, 3):
            a.add(poly([ed(ts[i], -.03), ed(ts[i], .03), ed(ts[i + 1], .03), ed(ts[i + 1], -.03)]), "#FFE3B0", grow=False)
    return a.crop(0, hy, W, H)


def turn_sign():
    a = Art()
    a.add(rect(-3, -58, 6, 58), "#2A1838")
    a.add(rect(-30, -92, 60, 42, 6), "#FFF3DC")
    a.add(poly([(-16, -84), (0, -71), (-16, -58), (-5, -58), (11, -71), (-5, -84)]), "#E8434F")
    return a


def dust():
    a = Art()
    for x, y, r in ((-26, -12, 15), (-6, -20, 20), (20, -14, 16)):
        a.add(oval(x, y, r), lin(x - r, y - r, x + r, y + r, (0, "#FFC9A8"), (.55, "#F2A08C"), (.56, "#C46A84"), (1, "#A8507A")))
    return a


def count(text, size=66, col="#FFFFFF", drop="#3A1D63"):
    a = Art()
    t, w, h = fit(text, size, "InterDisplay-BlackItalic")
    put(a, t, 0, h, col, drop=drop, dd=(2, 3))
    return a


# ---------------------------------------------------------------- Orbit Bakery
def stars():
    rnd = random.Random(5)
    found = [(rnd.uniform(0, W), rnd.uniform(0, H), rnd.choice((1.3, 1.8, 2.6))) for _ in range(70)]

    def draw(a):
        for x, y, r in found:
            a.add(oval(x, y, r), "#FFF3DC", .9, grow=False)
    return strip(draw, H)


# ---------------------------------------------------------------- Turnip Siege
def meadow():
    a = back((0, "#7FD0C0"), (.5, "#D6EFA8"), (.8, "#FFE9A0"))
    a.add(P("M0 262C120 226 250 232 360 250C460 228 560 232 640 250V360H0Z"), "#5FA04E", grow=False)
    a.add(P("M0 306C170 276 430 284 640 300V360H0Z"), "#3F7F45", grow=False)
    return a


def carrot():
    a = Art()
    a.add(P("M-34 -9C-44 -20 -54 -16 -58 -24M-34 -2C-48 -4 -54 2 -62 -2M-34 5C-44 14 -52 10 -58 18"), None, 1, "#2F8A5A", 5)
    a.add(P("M-34 -12C-10 -16 24 -8 42 0C24 8 -10 16 -34 12Z"), cut("#FF8A3C", 0, -14, 0, 14, .5))
    return a


# ---------------------------------------------------------------- Last Tram
def street(c, lit, seed, low, high, height=260):
    rnd, houses, x = random.Random(seed), [], 0
    while x < W:
        w = min(rnd.uniform(70, 120), W - x)
        houses.append((x, W - x if W - x - w < 50 else w, rnd.uniform(low, high), [rnd.random() < .4 for _ in range(15)]))
        x += houses[-1][1]

    def draw(a):
        for x, w, h, on in houses:
            a.add(rect(x, height - h, w + 1, h), c, grow=False)
            for i in range(3):
                for j in range(5):
                    if on[i * 5 + j] and 20 + j * 38 < h - 20:
                        a.add(rect(x + w * (.18 + .26 * i), height - h + 18 + j * 38, w * .14, 18), lit, .8, grow=False)
    return strip(draw, height)


def lamps():
    def draw(a):
        for x in (150, 470):
            a.add(oval(x + 26, 40, 70), rad(x + 26, 40, 70, (0, "#FFF0A8", .55), (.4, "#FFF0A8", .18), (1, "#FFF0A8", 0)), grow=False)
            a.add(P("M%d 300V46C%d 30 %d 28 %d 30" % (x, x, x + 10, x + 26)), None, 1, "#0B1B22", 7, grow=False)
            a.add(oval(x + 26, 36, 10, 7), "#FFFBE0", grow=False)
    return strip(draw, 300)


def rails():
    def draw(a):
        a.add(rect(0, 0, W + 1, 70), "#122E34", grow=False)
        for i in range(16):
            a.add(rect(i * 40, 12, 18, 8), "#0B1B22", grow=False)
        a.add(rect(0, 6, W + 1, 5), "#A8C3B8", grow=False)
    return strip(draw, 70)


def tram():
    """The night line from the side, on its way to the right. One passenger, and it is not in a hurry."""
    a = Art()
    a.add(P("M-20 -172L0 -206L20 -172M-30 -208H30"), None, 1, "#5D7C7C", 5)
    a.add(rect(-190, -172, 380, 146, (26, 44, 12, 12)), cut("#C9A23A", 0, -172, 0, -26, .6, lo="#A8842E"))
    a.add(rect(-190, -80, 380, 10), "#F7E3A8")
    for i in range(5):
        x = -172 + i * 70
        a.add(rect(x, -154, 58, 62, 9), lin(x, -154, x + 58, -92, (0, "#FFF6CC"), (.5, "#FFE08A"), (.505, "#F2C25A"), (1, "#E0A845")))
    a.add(P("M-26 -92C-30 -116 -24 -128 -16 -132L-20 -150L-8 -140C-4 -141 2 -141 6 -140L18 -150L14 -130C22 -124 26 -112 22 -92Z"), "#14262C")
    for x in (-9, 7):
        a.add(oval(x, -126, 4, 5), "#C5E949")
    a.add(oval(182, -46, 10), "#FFFBE0")
    a.add(poly([(186, -52), (420, -86), (420, 6), (186, -40)]), lin(186, 0, 420, 0, (0, "#FFF6C0", .5), (1, "#FFF6C0", 0)), grow=False)
    a.add(rect(-176, -30, 352, 16, 5), "#3A2C14")
    for x in (-122, -70, 70, 122):
        a.add(oval(x, -12, 17), "#1B2A30")
        a.add(oval(x, -12, 7), "#5D7C7C")
    return a.crop(-196, -216, 420, 8)


# ---------------------------------------------------------------- Dust Courier
def evening():
    a = back((0, "#F2704A"), (.4, "#FF9E54"), (.7, "#FFD27A"))
    a.add(oval(160, 170, 96), "#FFF0BE")
    return a


# ---------------------------------------------------------------- Sir Teaspoon
def rays():
    a = Art()
    a.add(oval(0, 0, 420), "#FFD98A")
    for i in range(14):
        t = math.radians(360 / 14 * i)
        a.add(poly([(0, 0), (420 * math.cos(t), 420 * math.sin(t)), (420 * math.cos(t + .22), 420 * math.sin(t + .22))]), "#FFF0C4", grow=False)
    return a


def table():
    def draw(a):
        a.add(rect(0, 0, W + 1, 100), "#FFF6E4", grow=False)
        for i in range(10):
            a.add(rect(i * 64, 0, 32, 100), "#E8504A", .3, grow=False)
        for y in (8, 58):
            a.add(rect(0, y, W + 1, 26), "#E8504A", .3, grow=False)
    return strip(draw, 100)


def breakfast():
    """What he runs past: a jar, a cup, an egg and the toast."""
    def draw(a):
        a.add(rect(50, 36, 74, 94, 12), cut("#D93A4A", 50, 40, 124, 130, .56))
        a.add(rect(46, 22, 82, 20, 6), "#FFF3DC")
        a.add(rect(60, 66, 54, 34, 4), "#FFF6E4")
        a.add(P("M230 74H318C318 112 300 130 274 130C248 130 230 112 230 74Z"), cut("#7DC1FF", 230, 74, 318, 130, .56))
        a.add(P("M316 82C340 80 340 108 308 108"), None, 1, "#5A9BD8", 9)
        a.add(P("M258 62C250 50 264 44 256 30M286 62C278 50 292 44 284 30"), None, .7, "#FFFFFF", 5)
        a.add(P("M392 130C390 104 410 100 412 96H444C446 100 466 104 464 130Z"), "#8E63EC")
        a.add(P("M402 98C402 58 416 38 428 38C440 38 454 58 454 98Z"), cut("#FFF0D8", 402, 40, 454, 98, .6))
        a.add(P("M530 130V70C516 66 520 44 540 46H592C612 44 616 66 602 70V130Z"), cut("#E8A451", 520, 46, 612, 130, .6))
        a.add(rect(546, 62, 40, 54, 6), "#F7D9A0")
    return strip(draw, 130)


# ---------------------------------------------------------------- Grumpf
def confetti():
    rnd = random.Random(8)
    bits = [(rnd.uniform(0, W), rnd.uniform(0, H), rnd.uniform(0, 180), rnd.choice(("#FFC94D", "#57D3A2", "#FFFFFF", "#7DC1FF"))) for _ in range(60)]
    a = Art()
    for x, y, t, c in bits:
        for dy in (-H, 0, H):
            a.add(at(rect(-7, -4, 14, 8, 2), x, y + dy, 1, t), c, grow=False)
    return a.crop(0, 0, W, H + 2)


def balloon(c):
    a = Art()
    a.add(P("M0 40C-10 90 14 120 0 190"), None, .9, "#FFF3DC", 3)
    a.add(oval(0, 0, 36, 44), cut(c, -27, -32, 27, 32, .6))
    a.add(oval(-12, -16, 8, 12), "#FFFFFF", .7)
    return a


# ---------------------------------------------------------------- Salt Lantern
def beam():
    a = Art()
    for s in (-1, 1):
        a.add(poly([(0, 0), (s * 640, -90), (s * 640, 90)]), lin(0, 0, s * 560, 0, (0, "#FFE9A0", .85), (1, "#FFE9A0", 0)), grow=False)
    return a.crop(-600, -90, 600, 90)


def rain(c="#CFE3F0", o=.5, seed=4, n=44):
    rnd = random.Random(seed)
    drops = [(rnd.uniform(0, W), rnd.uniform(0, H)) for _ in range(n)]
    a = Art()
    for x, y in drops:
        for dy in (-H, 0, H):
            a.add(poly([(x, y + dy), (x - 7, y + dy + 24)], False), None, o, c, 2.6, grow=False)
    return a.crop(0, 0, W, H + 2)


# ---------------------------------------------------------------- Chess with Geese
def board():
    a = back((0, "#2F7A60"), (1, "#1F5C50"))
    vy, top, bot = 40, 190, 400
    ys = [top + (bot - top) * (k / 5) ** 1.4 for k in range(6)]
    for j in range(5):
        for i in range(-8, 9):
            k0, k1 = (ys[j] - vy) / (bot - vy), (ys[j + 1] - vy) / (bot - vy)
            s = 132
            a.add(poly([(320 + i * s * k0, ys[j]), (320 + (i + 1) * s * k0, ys[j]), (320 + (i + 1) * s * k1, ys[j + 1]), (320 + i * s * k1, ys[j + 1])]), "#FFF3DC" if (i + j) % 2 else "#2B3A45", grow=False)
    return a


def feather():
    a = Art()
    a.add(P("M-22 6C-14 -12 10 -16 26 -12C20 4 0 14 -22 6Z"), "#FFFFFF")
    a.add(P("M-30 10C-12 4 8 -6 22 -10"), None, 1, "#B4C2C4", 3)
    return a


# ---------------------------------------------------------------- Rain Empire
def square():
    """A wet square from above."""
    a = back((0, "#2A4A5C"), (1, "#1D3A4C"))
    for j in range(7):
        for i in range(9):
            a.add(rect(i * 80 - (40 if j % 2 else 0) + 3, j * 56 + 3, 74, 50, 6), "#35586B", .5, grow=False)
    for x, y, r in ((130, 90, 56), (470, 250, 70), (330, 40, 34)):
        a.add(oval(x, y, r * 1.3, r * .7), "#7FB2C8", .28, grow=False)
    return a


def under(c, r=52):
    a = Art()
    brolly(a, 0, 0, r, c, 12)
    return a.crop(-r - 4, -r - 2, r + 8, r + 12)


# ---------------------------------------------------------------- Tin Opera
def stage():
    a = back((0, "#2A1034"), (1, "#5E1F4A"))
    a.add(P("M0 292C180 312 460 312 640 292V360H0Z"), "#7A3B22", grow=False)
    a.add(P("M0 292C180 312 460 312 640 292V306C460 328 180 328 0 306Z"), "#C4713A", grow=False)
    return a


def curtain():
    """The left half; it hangs by its upper left corner."""
    a = Art()
    for i in range(7):
        x = i * 17
        a.add(P("M%g 0H%gC%g 120 %g 240 %g 330H%gC%g 240 %g 120 %g 0Z" % (x, x + 19, x + 17 - i * 3, x + 2 - i * 6, x + 20 - i * 5, x - i * 6, x - i * 7, x - i * 3, x)), lift("#D93A4A", -.05 * (i % 2)), grow=False)
    return a.crop(0, 0, 122, 330)


def light():
    a = Art()
    a.add(poly([(-24, 0), (24, 0), (120, 320), (-120, 320)]), lin(0, 0, 0, 320, (0, "#FFE9B0", .75), (1, "#FFD98A", .2)), grow=False)
    return a.crop(-122, 0, 122, 320)


def note(c):
    a = Art()
    a.add(oval(-8, 14, 10, 7), c)
    a.add(P("M1 14V-22C8 -14 18 -14 18 -2"), None, 1, c, 5)
    return a


def heads():
    """The front rows."""
    def draw(a):
        for i in range(8):
            x = i * 80 + 40
            a.add(P("M%d 70C%d 44 %d 30 %d 26L%d 4L%d 16H%dL%d 4L%d 26C%d 30 %d 44 %d 70Z" % (x - 30, x - 30, x - 24, x - 20, x - 18, x - 6, x + 6, x + 18, x + 20, x + 24, x + 30, x + 30)) if i % 3 else oval(x, 44, 26, 30), "#1B0A22", grow=False)
        a.add(rect(0, 60, W + 1, 12), "#1B0A22", grow=False)
    return strip(draw, 70)


# ---------------------------------------------------------------- what graphics are measured in
def teapot(turn):
    """A teapot made of few faces, turned so far."""
    a, cam, faces = Art(), Cam(0, 22, 1), []
    c, s = math.cos(math.radians(turn)), math.sin(math.radians(turn))
    rot = lambda p: (p[0] * c - p[1] * s, p[0] * s + p[1] * c, p[2])

    def tube(rings, n):
        """Rings of n points each, joined by faces."""
        for r0, r1 in zip(rings, rings[1:]):
            for i in range(n):
                q = [rot(p) for p in (r0[i], r0[(i + 1) % n], r1[(i + 1) % n], r1[i])]
                u, v = [q[1][k] - q[0][k] for k in range(3)], [q[3][k] - q[0][k] for k in range(3)]
                if max(map(abs, u)) < 1e-6:
                    u = [q[2][k] - q[3][k] for k in range(3)]
                nrm = (u[1] * v[2] - u[2] * v[1], u[2] * v[0] - u[0] * v[2], u[0] * v[1] - u[1] * v[0])
                ln = math.hypot(*nrm) or 1
                nrm = tuple(x / ln for x in nrm)
                if sum(nrm[k] * cam.view[k] for k in range(3)) > 0:
                    faces.append((sum(sum(p[k] * cam.view[k] for k in range(3)) for p in q) / 4, q, nrm))
    ring_ = lambda r, z, n=14: [(r * math.cos(math.tau * i / n), r * math.sin(math.tau * i / n), z) for i in range(n)]
    tube([ring_(r, z) for r, z in ((44, 0), (72, 18), (82, 44), (74, 72), (54, 92), (50, 96), (30, 108), (9, 112), (9, 118), (15, 124), (12, 134), (0, 138))], 14)

    def pipe(points, n=7):
        """Round a line in the plane of x and z: its points and how thick it is there."""
        rings = []
        for i, (x, z, r) in enumerate(points):
            (x0, z0, _), (x1, z1, _) = points[max(0, i - 1)], points[min(len(points) - 1, i + 1)]
            l = math.hypot(x1 - x0, z1 - z0)
            nx, nz = -(z1 - z0) / l, (x1 - x0) / l
            rings.append([(x + r * math.cos(math.tau * k / n) * nx, r * math.sin(math.tau * k / n), z + r * math.cos(math.tau * k / n) * nz) for k in range(n)])
        tube(rings, n)
    pipe([(70, 34, 20), (94, 46, 14), (108, 72, 9), (126, 96, 8)])
    pipe([(-70, 84, 6), (-98, 88, 6), (-116, 70, 6), (-108, 44, 6), (-76, 30, 6)])
    for _, q, nrm in sorted(faces, key=lambda f: f[0]):
        col = tone("#5F97F0", tone_of(nrm))
        a.add(poly([cam.p(*p) for p in q]), col, stroke=col, sw=.8, grow=False)
    return a.crop(-134, -146, 134, 40)


def pulse(kind):
    """What a part says under load: calm, worried, or about to give up."""
    amp, n, c = ((10, 4, "#2F9C8A"), (26, 6, "#E58E3C"), (42, 9, "#D9546A"))[kind]
    step = W / n

    def draw(a):
        d = "M0 50"
        for i in range(n):
            x = i * step
            for dx, dy in ((.36, 0), (.44, -amp * .4), (.5, amp * .5), (.58, -amp), (.66, amp * .7), (.72, 0), (1, 0)):
                d += "L%g %g" % (x + dx * step, 50 + dy)
        a.add(P(d), None, 1, c, 6, grow=False)
    return strip(draw, 100)


def sprites():
    full = lambda a: a.crop(0, 0, W, H)
    out = {"hairpin": full(hills()), "hairpin-car": thing(lambda a: car(a, 0, 0, 1.08, 5), 0, 0), "hairpin-rival": thing(lambda a: car(a, 0, 0, .34, 3, "#FF8FB8"), 0, 0), "hairpin-sign": turn_sign(), "hairpin-dust": dust(),
           "hairpin-place": count("2/8"), "hairpin-speed": count("184", 92, drop="#2E1548"),
           "bakery": full(back((0, "#14183F"), (.7, "#34306F"), (1, "#5B4391"))), "bakery-stars": stars(), "bakery-planet": thing(planet, 150, 214, 1.1), "bakery-baguette": thing(baguette, 62, 108, .9), "bakery-croissant": thing(croissant, 232, 82, .9),
           "kraken": full(back((0, "#F6D9A6"), (1, "#EFC382"))), "kraken-clerk": thing(clerk, 150, 300, .98), "kraken-sea": waves("#1F8C8C", 130, foam="#BDEBE4"), "kraken-depth": waves("#0F6470", 90, 6, 14, "#7FC9C4"), "kraken-boat": thing(lambda a: boat(a, 0, 0), 0, 0, 1.1),
           "turnip": full(meadow()), "turnip-clouds": clouds(), "turnip-castle": thing(castle, 150, 352, .78), "turnip-snail": thing(lambda a: snail(a, 0, 0, 1, "#3C93E6"), 0, 0, 1.1), "turnip-snail-2": thing(lambda a: snail(a, 0, 0, 1, "#FF8A3C"), 0, 0, .9), "turnip-carrot": carrot(),
           "tram": full(back((0, "#0B1B22"), (.7, "#1C4A48"), (1, "#0F2A30"))), "tram-far": street("#16363C", "#D9A441", 4, 120, 200), "tram-near": street("#0D232A", "#FFC978", 9, 90, 240), "tram-lamps": lamps(), "tram-rails": rails(), "tram-car": tram(),
           "courier": full(evening()), "courier-far": dunes("#F7A860", "#E88A4A", 20), "courier-near": dunes("#D9703A", "#C4592F", 20), "courier-bird": thing(runner, 150, 340, .86),
           "teaspoon-rays": rays(), "teaspoon-table": table(), "teaspoon-breakfast": breakfast(), "teaspoon-knight": thing(knight, 150, 322, .86),
           "grumpf": full(back((0, "#FF9FC2"), (1, "#F0609A"))), "grumpf-confetti": confetti(), "grumpf-balloon-1": balloon("#FFC94D"), "grumpf-balloon-2": balloon("#7DC1FF"), "grumpf-guest": thing(boulder, 150, 420, .98).crop(-128, -352, 138, 0),
           "lantern": full(back((0, "#101E3F"), (.55, "#2A4F7C"), (.75, "#5C86A0"))), "lantern-tower": thing(lighthouse, 206, 330, 1), "lantern-beam": beam(), "lantern-far": waves("#2C6E8C", 110), "lantern-mid": waves("#1F5474", 90, 7, 18), "lantern-near": waves("#163F5E", 70, 6, 20),
           "lantern-boat": thing(lambda a: boat(a, 0, 0), 0, 0, 1.2), "lantern-rain": rain(),
           "geese": full(board()), "geese-goose": thing(goose, 150, 320, .86), "geese-pawn": thing(lambda a: pawn(a, 0, 0, 1, "#F27A4A"), 0, 0), "geese-pawn-2": thing(lambda a: pawn(a, 0, 0, 1, "#F4F0E4"), 0, 0, .8), "geese-feather": feather(),
           "rain": full(square()), "rain-drops": rain("#DCEBF2", .6, 11, 60), "rain-crown": thing(lambda a: (brolly(a, 0, 0, 62, "#F0525A", 12), a.add(P("M-20 12L-24 -12L-11 -1L0 -18L11 -1L24 -12L20 12Z"), "#FFC94D")), 0, 0).crop(-66, -64, 70, 74),
           "opera": full(stage()), "opera-light": light(), "opera-curtain": curtain(), "opera-singer": thing(singer, 150, 330, .94), "opera-heads": heads(), "opera-note-1": note("#FFC94D"), "opera-note-2": note("#57D3A2")}
    out.update({"hairpin-road-%d" % i: road(i * 4 / 6) for i in range(6)})
    out.update({"rain-brolly-%d" % (i + 1): under(c) for i, c in enumerate(("#2F7C86", "#3E6A9A", "#5A5E96", "#4B8C84"))})
    out.update({"teapot-%d" % i: teapot(i * 360 / 16) for i in range(16)})
    out.update({"pulse-%d" % i: pulse(i) for i in range(3)})
    return {"play-" + name: art for name, art in out.items()}
