"""Currencies, boxes and other small things that are pictures, not glyphs."""
from kit import *
from bits import *


def coin():
    a, c = Art(), Cam(20, 14, 10)
    f = solid(a, c, oval(0, 0, 5), "y", (0, 0, 0), 1.5, "#E8A531", edge=.9)
    f.add(oval(0, 0, 5), lin(-4, -5, 4, 5, (0, "#FFE08A"), (.5, "#FFC94D"), (1, "#F2AE35")))
    f.add(oval(0, 0, 3.9), None, 1, "#D98E24", .45)
    f.add(MARKS["Pawlonia"]().map(lambda x, y: ((x - .5) * 4.6, (y - .52) * 4.6)), "#B86F1C")
    return a


def gem():
    a = Art()
    top, mid, bot = -44, -12, 52
    xs = (-52, -30, 0, 30, 52)
    T = [(-34, top), (-12, top), (12, top), (34, top)]
    M = [(-54, mid), (-24, mid), (24, mid), (54, mid)]
    for pts, c in ((( T[0], M[0], M[1]), "#FFB3CE"), ((T[0], T[1], M[1]), "#FF8FB8"), ((T[1], T[2], M[2], M[1]), "#FFA6C6"), ((T[2], T[3], M[2]), "#F0609A"), ((T[3], M[3], M[2]), "#D9447F"),
                   ((M[0], M[1], (0, bot)), "#FF7FAE"), ((M[1], M[2], (0, bot)), "#F0609A"), ((M[2], M[3], (0, bot)), "#B82F68")):
        a.add(poly(list(pts)), c, stroke=c, sw=1)
    a.add(poly([(-22, -36), (-8, -36), (-18, -18), (-32, -18)]), "#FFFFFF", .6)
    return a


def key():
    a, c = Art(), Cam(20, 14, 10)
    p = Path(oval(-3, -2.2, 3.2))
    col = "#38B8D6"
    solid(a, c, rect(-1.2, -2.9, 7.6, 1.5, .3), "y", (0, 0, 0), 1.2, col, edge=.7)
    solid(a, c, rect(3.2, -1.6, 1.1, 2, .2), "y", (0, 0, 0), 1.2, col, edge=.5)
    solid(a, c, rect(5.1, -1.6, 1.1, 1.5, .2), "y", (0, 0, 0), 1.2, col, edge=.5)
    f = solid(a, c, oval(-3, -2.2, 3.3), "y", (0, 0, 0), 1.4, col, edge=.8)
    f.add(oval(-3, -2.2, 3.3), lin(-6, -5, 0, 1, (0, "#A9F1FA"), (.5, "#5CD6EC"), (1, "#38B8D6")))
    f.add(MARKS["Pawlonia"]().map(lambda x, y: (-3 + (x - .5) * 4, -2.2 + (y - .52) * 4)), "#0F4F63")
    return a


def token():
    a, c = Art(), Cam(20, 14, 10)
    hexa_ = poly([(5 * math.cos(math.radians(60 * i + 30)), 5 * math.sin(math.radians(60 * i + 30))) for i in range(6)])
    f = solid(a, c, hexa_, "y", (0, 0, 0), 1.5, "#7C55E0", edge=.9)
    f.add(hexa_, lin(-4, -5, 4, 5, (0, "#C9B0FF"), (.5, "#A380FA"), (1, "#855FE8")))
    g = Path()
    for j, row in enumerate(("10001", "11011", "11111", "10101", "11111")):
        for i, v in enumerate(row):
            if v == "1":
                g += rect(-2.55 + i * 1.02, -2.5 + j * 1.02, 1.04, 1.04)
    f.add(g, "#FFF3DC")
    return a


def star(col="#FF9447"):
    a, c = Art(), Cam(20, 14, 10)
    pts = []
    for i in range(10):
        r = 5.6 if i % 2 == 0 else 2.9
        t = math.radians(36 * i - 90)
        pts.append((r * math.cos(t), r * math.sin(t) + .3))
    p = poly(pts)
    solid(a, c, p, "y", (0, 0, 0), 1.5, lift(col, -.08), edge=0, hard=True)
    f = c.front(a, 0, 1.5, 0)
    for i in range(10):
        q, r = pts[i], pts[(i + 1) % 10]
        t = (.5 + .5 * math.cos(math.radians(36 * i + 18 - 90 + 125)))
        c_ = mix("#F0702A", "#FFC98A", t ** 1.2)
        f.add(poly([(0, .3), q, r]), c_, stroke=c_, sw=.05)
    return a


def loot(col="#FF8A3C", band="#FFE0A6"):
    """A crate of unknown parts, with the two ears of the city on its lid."""
    from parts import ears
    a, c = Art(), Cam(30, 20, 8)
    W, D, H = 26, 20, 15
    t, f, s = box(a, c, 0, 0, 0, W, D, H, mix(col, "#7A3A20", .25), 1, edge=.5)
    f.add(rect(3, 2, 2.4, H - 2), tone(band, .55))
    f.add(rect(W - 5.4, 2, 2.4, H - 2), tone(band, .55))
    s.add(rect(3, 2, 2, H - 2), tone(band, .2))
    s.add(rect(D - 5, 2, 2, H - 2), tone(band, .2))
    t, f, s = box(a, c, -.8, -.8, H, W + 1.6, D + 1.6, 4.6, col, 1.2, edge=.9)
    for pl, L, k in ((f, W + 1.6, .6), (s, D + 1.6, .25)):
        pl.add(rect(3.8, 0, 2.4, 4.6), tone(band, k))
        pl.add(rect(L - 6.2, 0, 2.4, 4.6), tone(band, k))
    t.add(rect(3.8, 0, 2.4, D + 1.6), tone(band, .95))
    t.add(rect(W - 4.6, 0, 2.4, D + 1.6), tone(band, .95))
    ears(a, c, 0, W, D * .5, H + 4.6, col, .86)
    f = c.front(a, 0, D + .9, H + 4.6)
    f.add(rect(W / 2 - 3.4, 1.4, 6.8, 7, 1.4), "#26313A")
    f.add(oval(W / 2, 4.2, 1.4), band)
    f.add(rect(W / 2 - .55, 4.6, 1.1, 2.4, .4), band)
    return a


def wallpaper(w=1500, h=860):
    """A desktop picture: a cat on the wire, the hills behind the city."""
    a = Art()
    a.add(rect(0, 0, w, h), lin(0, 0, 0, h, (0, "#2F6C7C"), (.38, "#6FB0A6"), (.62, "#F6CF98"), (1, "#F0A070")))
    a.add(oval(w * .66, h * .5, 190), rad(w * .66, h * .5, 190, (0, "#FFF0CC", .9), (.5, "#FFE3A8", .35), (1, "#FFE3A8", 0)))
    a.add(oval(w * .66, h * .5, 82), "#FFF0CC")
    import random
    rnd = random.Random(3)
    for k, (y, c, amp) in enumerate(((.6, "#6C9C98", 60), (.7, "#3F7C80", 70), (.8, "#235B66", 60))):
        p, x = [("M", [(0, h)]), ("L", [(0, h * y)])], 0
        while x < w:
            s = rnd.uniform(190, 330)
            p.append(("C", [(x + s * .3, h * y - amp * rnd.uniform(.4, 1.2)), (x + s * .7, h * y - amp * rnd.uniform(.4, 1.2)), (x + s, h * y + rnd.uniform(-12, 16))]))
            x += s
        p += [("L", [(x, h)]), ("Z", [])]
        a.add(Path(p).map(lambda u, v: (min(u, w), v)), c)
    x = 0
    p = [(0, h)]
    lights = []
    while x < w:
        s = rnd.uniform(50, 120)
        y = h * .9 - rnd.uniform(0, 70)
        if rnd.random() < .5:
            p += [(x, y), (x + s / 2, y - 30), (x + s, y)]
        else:
            p += [(x, y), (x + s, y)]
        for _ in range(3):
            lights.append((x + rnd.uniform(10, max(12, s - 16)), y + rnd.uniform(14, 70)))
        x += s
    a.add(poly([(min(u, w), v) for u, v in p] + [(w, h)]), "#133944")
    for u, v in lights:
        if u < w - 12:
            a.add(rect(u, v, 8, 11), "#FFC267")
    a.add(P0("M0 250C400 330 900 330 %d 210" % w), None, 1, "#133944", 4)
    a.add(rect(0, 0, 780, h), lin(0, 0, 780, 0, (0, "#0E2B3A", .72), (.5, "#0E2B3A", .62), (1, "#0E2B3A", 0)))      # night comes from where the programs lie
    cx, cy = 868, 298
    a.add(parse("M-26 4C-40 -30 -26 -74 2 -76C30 -74 42 -30 28 4Z").map(lambda u, v: (cx + u, cy + v)), "#133944")
    a.add(parse("M-22 -76L-26 -112L-8 -98L12 -98L28 -111L26 -76C18 -58 -16 -58 -22 -76Z").map(lambda u, v: (cx + u, cy + v)), "#133944")
    a.add(parse("M20 2C50 10 46 60 24 74C16 80 14 68 20 64").map(lambda u, v: (cx + u, cy + v)), None, 1, "#133944", 10)
    return a


P0 = parse


def sprites():
    out = {"cur-coin": coin(), "cur-gem": gem(), "cur-key": key(), "cur-token": token(), "cur-star": star()}
    out.update({"loot-ginger": loot(), "loot-iris": loot("#8E6BE8", "#E2D2FF")})
    out["wallpaper"] = wallpaper().crop(0, 0, 1500, 860)
    return out
