"""Three operating systems, named after what cats watch: the Moth, the Pigeon and the Koi. Each has a face, a card and an installer of its own."""
import random
from kit import *
from covers import at, cut

P = parse


# ---------------------------------------------------------------- the Pigeon
def pigeon(crumb=True):
    """The Pigeon walking to the right. Pivot: between its feet."""
    a = Art()
    grey, lo, dark = "#A9B8D6", "#7C8CB4", "#3E4A72"
    a.add(oval(0, 2, 120, 10), DUSK, .22)
    for x, b in ((-30, 0), (34, 8)):
        a.add(P("M%d -62L%d -6M%d -6L%d -2M%d -6L%d 0M%d -6L%d 2" % (x - 4, x, x, x + 34, x, x + 24, x, x - 18)), None, 1, "#E8604A", 9)
    a.add(P("M-128 -142L-262 -86C-266 -74 -258 -62 -246 -60L-120 -78Z"), cut(dark, -240, -130, -150, -60, .5, lo="#2E3860"))
    a.add(P("M-160 -126C-130 -206 -30 -236 48 -212C112 -190 136 -130 108 -86C78 -42 -20 -34 -84 -54C-126 -68 -154 -96 -160 -126Z"), lin(-100, -210, 30, -30, (0, lift(grey, .05)), (.6, grey), (.605, lo), (1, lift(lo, -.03))))
    # neck and head, shining like petrol
    a.add(P("M34 -212C56 -238 62 -270 62 -304L152 -304C156 -240 150 -166 110 -112C80 -130 44 -170 34 -212Z"), "#3F9C8C")
    a.add(P("M48 -234C58 -256 62 -280 62 -304L152 -304C153 -286 153 -268 151 -250C118 -228 76 -224 48 -234Z"), "#57C2A4")
    a.add(P("M35 -208C60 -186 104 -182 143 -200C136 -168 126 -136 110 -112C80 -130 46 -170 35 -208Z"), "#8E63C8")
    a.add(P("M140 -304L152 -304C156 -240 150 -166 110 -112C104 -116 99 -120 94 -124C130 -176 142 -240 140 -304Z"), "#1E2A5E", .3)
    a.add(P("M58 -300C54 -344 84 -366 114 -364C146 -362 160 -336 154 -300C140 -284 74 -284 58 -300Z"), cut("#93A5CC", 70, -360, 150, -290, .6, lo="#6E80AC"))
    a.add(P("M150 -326C172 -328 192 -314 204 -298C188 -292 168 -294 150 -300Z"), "#3A3550")
    a.add(P("M146 -330C158 -338 172 -332 172 -322C164 -316 152 -316 146 -320Z"), "#FFFFFF")
    a.add(oval(122, -326, 15), "#FF8A3C")
    a.add(oval(123, -325, 7.5), "#2A1C36")
    a.add(oval(119, -330, 3), "#FFFFFF")
    if crumb:
        a.add(P("M196 -306L214 -312L222 -298L210 -286L196 -290Z"), "#FFC56B")
    # wing with its two bars
    a.add(P("M-206 -86C-170 -170 -70 -214 28 -168C36 -120 -40 -72 -206 -86Z"), lin(-140, -190, -40, -70, (0, "#D4DEF0"), (.56, "#C3D0E8"), (.565, "#9DAED0"), (1, "#8FA0C6")))
    for d in ("M-92 -186C-64 -160 -60 -116 -84 -82", "M-142 -160C-120 -142 -118 -108 -134 -84"):
        a.add(P(d), None, 1, dark, 15)
    return a


def crumbs(n=13, w=900):
    """What the Pigeon eats while it installs. Cut away from the left as it walks."""
    a = Art()
    rnd = random.Random(2)
    for i in range(n):
        x = w * i / (n - 1)
        r = 17 + rnd.uniform(-3, 4)
        pts = [(x + r * rnd.uniform(.8, 1.1) * math.cos(math.radians(60 * k)), -r * .8 + r * .8 * math.sin(math.radians(60 * k))) for k in range(6)]
        a.add(poly(pts), lin(x - r, -2 * r, x + r, 0, (0, "#FFE0A0"), (.55, "#FFC56B"), (.56, "#D98E3C"), (1, "#D98E3C")))
    return a


def roofs(w=1060, h=844):
    """The Pigeon's installer: roofs before sunrise and one long ridge."""
    a = Art()
    rnd = random.Random(21)
    a.add(rect(0, 0, w, h), lin(0, 0, 0, h * .8, (0, "#7C8FE0"), (.5, "#B9B4EE"), (.8, "#F7C6C4"), (1, "#FFD9A8")))
    a.add(oval(850, 510, 130), "#FFF0CC")
    for x, y, k in ((120, 470, .9), (900, 140, 1.15)):
        c = rect(-92, 6, 184, 32, 16)
        for dx, dy, r in ((-52, 6, 28), (-14, -10, 42), (40, 0, 32)):
            c += oval(dx, dy, r)
        a.add(at(c, x, y, k), "#FFFFFF", .5, grow=False)
    for y0, c, lit, amp in ((640, "#A79BDC", "#FFE0A8", 90), (690, "#8177C4", "#FFD08A", 100)):
        x = -30
        while x < w:
            s = rnd.uniform(90, 170)
            t = y0 - rnd.uniform(10, amp)
            k = rnd.random()
            a.add(poly([(x, h), (x, t), (x + s / 2, t - s * .34), (x + s, t), (x + s, h)] if k < .6 else [(x, h), (x, t), (x + s, t), (x + s, h)]), c, grow=False)
            if k > .3:
                a.add(rect(x + s * .62, t - s * (.34 if k < .6 else .2), 16, s * .3), c, grow=False)
            for i in range(2):
                if rnd.random() < .7:
                    a.add(rect(x + s * (.24 + i * .34), t + 22, 15, 22, 2), lit, grow=False)
            x += s
    # the ridge and its tiles
    a.add(rect(0, 748, w, h - 748), lin(0, 748, 0, h, (0, "#E0705A"), (1, "#B54A4E")))
    for j in range(2):
        y = 780 + j * 40
        a.add(rect(0, y, w, 5), "#7A2C40", .34)
        for i in range(22):
            a.add(rect(i * 52 + (26 if j % 2 else 0) - 10, y, 4, 40), "#7A2C40", .22, grow=False)
    a.add(rect(0, 732, w, 30), "#F28A6C")
    a.add(rect(0, 732, w, 6), "#FFC3A0")
    a.add(rect(0, 756, w, 8), "#8A3444", .4)
    for i in range(12):
        a.add(rect(i * 94 + 20, 732, 5, 30), "#B8503F", .6)
    return a


# ---------------------------------------------------------------- the Koi
def koi(R=230, k=1.16):
    """The Koi, bent round a circle of the radius R, its nose at the top. Pivot: the middle of the circle."""
    a = Art()

    def b(p):                                                  # along the circle, clockwise
        out = Path()
        for c, pts in p:
            out.append((c, [((R - y * k) * math.sin(x * k / R), -(R - y * k) * math.cos(x * k / R)) for x, y in pts]))
        return out
    body = "M20 0C12 -14 2 -26 -20 -33C-60 -46 -120 -46 -170 -30C-210 -17 -240 -8 -262 0C-240 8 -210 17 -170 30C-120 46 -60 46 -20 33C2 26 12 14 20 0Z"
    for dx, dy, o in ((10, 26, .2), (7, 19, .14)):
        a.add(b(P(body)).map(lambda x, y: (x + dx, y + dy)), "#06313A", o)
    fin = "M-62 -38C-76 -74 -116 -94 -146 -84C-132 -68 -120 -52 -104 -42Z"
    for m in (1, -1):
        a.add(b(P(fin).map(lambda x, y: (x, y * m))), "#FFD9C4", .92)
        a.add(b(P("M-74 -42C-88 -62 -108 -76 -130 -80M-86 -42C-98 -54 -112 -64 -126 -70").map(lambda x, y: (x, y * m))), None, .7, "#F29A7A", 4)
        a.add(b(P("M-190 -22C-204 -44 -226 -50 -242 -44C-232 -32 -222 -22 -210 -14Z").map(lambda x, y: (x, y * m))), "#FFD9C4", .92)
    a.add(b(P("M-248 0C-276 -30 -318 -52 -352 -46C-336 -24 -336 24 -352 46C-318 52 -276 30 -248 0Z")), "#FFCDB4", .95)
    a.add(b(P("M-262 0L-330 -26M-262 0L-334 0M-262 0L-330 26")), None, .8, "#F29A7A", 4)
    a.add(b(P(body)), "#FFF9EF")
    a.add(b(P("M-8 -27C-40 -42 -96 -44 -128 -40C-140 -16 -116 6 -84 0C-56 -6 -36 14 -14 6C4 0 6 -18 -8 -27Z")), "#F2552E")
    a.add(b(P("M-150 -36C-180 -30 -206 -18 -228 -10C-214 8 -190 22 -168 30C-142 26 -146 6 -156 -4C-164 -14 -146 -24 -150 -36Z")), "#F2552E")
    a.add(b(P("M-100 18C-84 10 -60 16 -56 30C-64 38 -84 42 -104 42C-114 34 -112 24 -100 18Z")), "#26313A")
    a.add(b(P("M20 0C12 14 2 26 -20 33C-60 46 -120 46 -170 30C-210 17 -240 8 -262 0C-210 8 -150 20 -100 20C-50 20 0 12 20 0Z")), "#0E2440", .13)
    a.add(b(P("M-30 -4C-90 -8 -170 -6 -236 0")), None, .5, "#FFFFFF", 5)
    for m in (1, -1):
        a.add(b(oval(-14, 17 * m, 5)), "#26313A")
        a.add(b(P("M14 -10C24 -18 34 -18 42 -26").map(lambda x, y: (x, y * m))), None, 1, "#FFE3D2", 4)
    return a


def ring_(full=True, R=262):
    """The Koi's way round the pond: the full ring is laid over the empty one and opened clockwise from the top. Pivot: its middle."""
    a = Art()
    a.add(oval(0, 0, R), None, .8 if full else .5, "#D9F4EF" if full else "#0A3F4C", 26)
    return a


def pond(w=1060, h=844, cx=530, cy=440):
    """The Koi's installer: a pond from above."""
    a = Art()
    a.add(rect(0, 0, w, h), lin(0, 0, w, h, (0, "#1E8C8C"), (1, "#0D4B5C")))
    for i, r in enumerate((520, 420, 330)):
        a.add(oval(cx, cy, r), "#FFFFFF", .05, grow=False)
    for r in (520, 420, 330):
        a.add(oval(cx, cy, r), None, .16, "#D9F4EF", 4, grow=False)

    def pad(x, y, r, t, flower=False):
        p = Path(arc(x, y, r, t + 18, t + 342) + Path([("L", [(x, y)]), ("Z", [])]))
        a.add(p.map(lambda u, v: (u + 8, v + 16)), "#06313A", .3, grow=False)
        a.add(p, lin(x - r, y - r, x + r, y + r, (0, "#8FD37E"), (.52, "#5FB56A"), (.525, "#3C8F58"), (1, "#2F7A50")), grow=False)
        for k in range(5):
            u = math.radians(t + 60 + k * 60)
            a.add(poly([(x + r * .14 * math.cos(u), y + r * .14 * math.sin(u)), (x + r * .82 * math.cos(u), y + r * .82 * math.sin(u))], False), None, .4, "#D6F0C0", 4, grow=False)
        if flower:
            for n, c, s in ((8, "#FF9CC4", 1), (6, "#FFD3E4", .66)):
                for k in range(n):
                    u = 360 / n * k + (12 if n == 6 else 0)
                    a.add(at(P("M0 0C-16 -14 -14 -40 0 -52C14 -40 16 -14 0 0Z"), x, y, s * r / 66, u), c, grow=False)
            a.add(oval(x, y, r * .13), "#FFC94D")
    pad(92, 700, 96, 200, True)
    pad(214, 792, 62, 320)
    pad(968, 130, 84, 70)
    pad(1040, 250, 54, 180, True)
    pad(64, 84, 58, 20)
    return a


# ---------------------------------------------------------------- the Moth
def moth():
    """The Moth from the front. Pivot: its middle."""
    a = Art()
    L = lambda d, s: P(d).map(lambda x, y: (x * s, y))
    for s in (1, -1):
        lo = s < 0
        up, edge, dn = ("#E8D2B8", "#B88A86", "#C9A49A") if s > 0 else ("#CDB09E", "#94686E", "#A88284")
        up, edge, dn = ("#F2DFC4", "#C4938A", "#D6B2A2") if s > 0 else ("#CFB3A2", "#966A70", "#AC8686")
        f = lambda d: L(d, -s)
        a.add(f("M8 24C60 40 130 70 142 118C132 152 84 150 46 112C24 88 10 60 6 36Z"), dn)
        a.add(f("M60 70C84 78 108 94 116 116C104 126 84 116 68 98C58 88 54 76 60 70Z"), edge)
        a.add(f("M6 10C40 -70 130 -136 214 -126C236 -120 238 -90 222 -62C190 -4 110 44 20 42Z"), up)
        a.add(f("M214 -126C236 -120 238 -90 222 -62C190 -4 110 44 20 42L18 26C96 22 168 -16 196 -68C206 -90 206 -110 196 -126Z"), edge)
        a.add(f("M96 -78C116 -92 142 -80 140 -58C138 -38 112 -28 98 -42C88 -52 86 -68 96 -78Z"), "#5A3560")
        a.add(f("M106 -72C118 -80 132 -72 130 -60C128 -48 114 -44 106 -52C100 -58 100 -66 106 -72Z"), "#FFC94D")
        a.add(oval(-s * 117, -61, 6), "#2A1838")
    # antennae like small combs
    for s in (1, -1):
        d = P("M%d -62C%d -96 %d -122 %d -132" % (s * 14, s * 26, s * 52, s * 84))
        a.add(d, None, 1, "#FFE9C4", 7)
        for t in (.28, .44, .6, .76, .9):
            x = s * (14 + 70 * t ** 1.25)
            y = -62 - 74 * t ** .78
            a.add(poly([(x - s * 8, y - 13), (x, y), (x + s * 14, y + 8)], False), None, 1, "#FFE9C4", 5)
    # fur
    pts = [(r * math.cos(math.radians(i * 9)) * .84, 12 + r * math.sin(math.radians(i * 9)) * 1.24) for i in range(40) for r in (62 if i % 2 else 52,)]
    a.add(poly(pts), lin(-50, -40, 50, 70, (0, "#FFF3DC"), (.55, "#F2DDBE"), (.555, "#D0AE9C"), (1, "#B98F88")), stroke="#E8CFB0", sw=1)
    for y, w in ((44, 30), (58, 24), (71, 17)):
        a.add(P("M%d %dC%d %d %d %d %d %d" % (-w, y, -w // 2, y + 9, w // 2, y + 9, w, y)), None, .5, "#8A5A64", 5)
    for s in (1, -1):
        a.add(oval(s * 23, -22, 17, 19), "#2A1838")
        a.add(oval(s * 23 - 5, -29, 5.5), "#FFFFFF")
        a.add(oval(s * 23 + 6, -14, 2.6), "#B9A0E8")
    a.add(P("M-9 2C-4 8 4 8 9 2"), None, 1, "#7A3A52", 5)
    return a


def lamp_room(w=1060, h=844):
    """The Moth's installer: a dark room and one lamp."""
    a = Art()
    a.add(rect(0, 0, w, h), lin(0, 0, w, 0, (0, "#1B1236"), (.6, "#33205A"), (1, "#4E2C66")))
    p = Path()
    for i in range(27):
        p += rect(i * 40, 0, 14, h)
    a.add(p, "#FFFFFF", .025)
    x, y = 872, 330
    a.add(oval(x, y + 40, 560), rad(x, y + 40, 560, (0, "#FFE3A0", .8), (.32, "#FFC978", .34), (1, "#FFB060", 0)), grow=False)
    a.add(rect(x - 5, 0, 10, y - 130), "#120B26")
    a.add(P("M%d %dC%d %d %d %d %d %dZ" % (x - 128, y, x - 118, y - 176, x + 118, y - 176, x + 128, y)), lin(x - 110, y - 120, x + 100, y, (0, "#FF9A6A"), (.5, "#F2704A"), (.505, "#B8434A"), (1, "#8F3044")))
    a.add(oval(x, y, 128, 22), "#FFF0C0")
    a.add(oval(x, y + 16, 40, 42), "#FFFBEA")
    a.add(rect(0, 742, w, 102), lin(0, 742, w, 742, (0, "#241640"), (1, "#7A4450")))
    a.add(rect(0, 742, w, 6), lin(0, 0, w, 0, (0, "#3E2A5C"), (1, "#FFC08A")))
    # somebody waits below
    a.add(P("M160 744C146 700 160 664 190 656L178 606L206 630C216 626 232 626 242 630L270 608L256 658C282 670 292 706 280 744Z"), "#120B26")
    a.add(P("M278 740C320 744 340 726 330 704"), None, 1, "#120B26", 17)
    for x in (206, 240):
        a.add(oval(x, 650, 8, 9), "#FFC94D")
        a.add(oval(x + 2, 648, 3, 7), "#120B26")
    return a


# ---------------------------------------------------------------- their cards
def card(kind, w=420, h=172):
    a = Art()
    if kind == "pigeon":
        a.add(rect(0, 0, w, h), lin(0, 0, 0, h, (0, "#93A2EA"), (1, "#F7C6C4")))
        a.add(oval(96, 128, 74), "#FFF0CC", grow=False)
        a.add(poly([(0, h), (0, 130), (50, 100), (100, 130), (100, 118), (170, 118), (170, 140), (230, 104), (290, 140), (290, h)]), "#8177C4")
        b = pigeon(False)
        scale(a, b, 226, 330, .86)
    elif kind == "koi":
        a.add(rect(0, 0, w, h), lin(0, 0, w, h, (0, "#1E9490"), (1, "#0D4B5C")))
        for r in (70, 120, 180, 250):
            a.add(oval(250, 250, r), None, .2, "#D9F4EF", 4, grow=False)
        scale(a, koi(), 250, 268, .82, 44)
    else:
        a.add(rect(0, 0, w, h), lin(0, 0, w, 0, (0, "#1B1236"), (1, "#5A3070")))
        a.add(oval(w - 30, 10, 260), rad(w - 30, 10, 260, (0, "#FFE3A0", .85), (.4, "#FFC978", .3), (1, "#FFB060", 0)), grow=False)
        scale(a, moth(), 214, 104, .72, 12)
    return a


def scale(a, other, x, y, k, turn=0):
    """Lays a scaled and turned sheet on another."""
    import re
    tag = "s%d" % len(a.ids)
    a.ids[tag] = tag
    body = [re.sub(r'(id="|url\(#)', lambda m: m.group(0) + tag, b) for b in ("".join(other.defs), "".join(other.items))]
    a.defs.append(body[0])
    a.items.append('<g transform="translate(%s %s) rotate(%s) scale(%s)">%s</g>' % (num(x), num(y), num(turn), num(k), body[1]))


def sprites():
    out = {"os-pigeon": pigeon(), "os-crumbs": crumbs(), "os-koi": koi(), "os-ring": ring_(), "os-ring-empty": ring_(False), "os-moth": moth()}
    out.update({"os-" + k: f().crop(0, 0, 1060, 844) for k, f in {"roofs": roofs, "pond": pond, "lamp": lamp_room}.items()})
    out.update({"os-card-" + k: card(k).crop(0, 0, 420, 172) for k in ("moth", "pigeon", "koi")})
    return out
