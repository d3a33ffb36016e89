"""The house from outside, with its roof on, and the sign: for the launch screen and the city view."""
import random
import lettering
from room import *


def home():
    """Our house at night. Pivot: the far corner of the attic's floor, as in room.attic."""
    a = Art()
    rnd = random.Random(9)
    brick, plaster, tiles = "#33545C", "#C99A78", "#A9503F"
    f, s = C.front(a, -.25, Y + .25, -.35), C.side(a, X + .25, Y + .25, -.35)
    for pl, w, t in ((f, X + .5, .6), (s, Y + .5, .25)):
        pl.add(rect(0, 0, w, 11), lin(0, 0, 0, 9, (0, tone(brick, t)), (.6, tone(mix(brick, "#0F2730", .6), t)), (1, "#0F2730")))
        n = int(w / 1.9)
        for j in range(5):
            for i in range(n):
                x, y = (w - n * 1.9) / 2 + i * 1.9 + .45, .75 + j * 2
                on = rnd.random() < .6 - j * .08
                pl.add(rect(x - .09, y - .09, 1.18, 1.36, .1), mix(tone(brick, t), "#0F2730", .25 + j * .14))
                pl.add(rect(x, y, 1, 1.15, .06), lin(0, y, 0, y + 1.15, (0, "#FFC267"), (1, "#E8823E")) if on else mix("#1B3D49", "#0F2730", j * .2), .95 - j * .12 if on else 1)
                pl.add(rect(x + .46, y, .08, 1.15), mix(tone(brick, t), "#0F2730", .3 + j * .14))
    solid(a, C, rect(-.4, -.4, X + .8, Y + .8, 0), "z", (0, 0, -.4), .4, "#E3C39A", edge=.7, ew=2)
    # the attic's own walls
    g, w = C.front(a, 0, Y + .1, 0), C.side(a, X + .1, Y + .1, 0)
    gable = poly([(-.1, 0), (-.1, -KNEE), (X / 2, -PEAK), (X + .1, -KNEE), (X + .1, 0)])
    g.add(gable, lin(0, -PEAK, 0, 0, (0, tone(mix(plaster, DUSK, .3), .6)), (1, tone(plaster, .66))))
    w.add(rect(0, -KNEE, Y + .2, KNEE), lin(0, -KNEE, 0, 0, (0, tone(mix(plaster, DUSK, .35), .3)), (1, tone(plaster, .3))))
    for x in (.1, 3.0, 6.8, 9.7):
        g.add(rect(x, -KNEE - (0 if x in (.1, 9.7) else 1.1), .2, KNEE + (0 if x in (.1, 9.7) else 1.1)), tone(WALNUT, .5))
    g.add(rect(0, -1.1, X, .2), tone(WALNUT, .5))
    for x in (.95, 7.65):                                      # windows beside the round one
        g.add(rect(x - .1, -2.55, 1.6, 1.5, .06), tone(WALNUT, .45))
        g.add(rect(x, -2.45, 1.4, 1.3), lin(0, -2.45, 0, -1.1, (0, "#FFD98A"), (1, "#FFA552")))
        g.add(rect(x + .66, -2.45, .08, 1.3), tone(WALNUT, .45))
        g.add(rect(x, -1.85, 1.4, .07), tone(WALNUT, .45))
    cx, cy, R = X / 2, -2.62, 1.34
    g.add(oval(cx, cy, R + 1.5), rad(cx, cy, R + 1.5, (.4, "#FFC267", .5), (1, "#FFC267", 0)))
    g.add(oval(cx, cy, R + .16), tone(WALNUT, .5))
    g.add(oval(cx, cy, R), rad(cx - .2, cy - .4, R * 1.5, (0, "#FFF0C4"), (.55, "#FFD07A"), (1, "#FF9F4E")))
    sil = "#7A3B22"
    g.add(rect(cx - .95, cy + .5, 1.9, .09), sil)              # computers on the sill inside, and a cat
    g.add(rect(cx - .88, cy - .1, .5, .6, .05), sil)
    g.add(oval(cx - .63, cy + .14, .13), "#43E6C8")
    g.add(rect(cx - .3, cy - .02, .44, .52, .05), sil)
    g.add(oval(cx - .08, cy + .2, .12), "#FF6FB0")
    g.add(parse("M-.24 .0C-.32 -.3 -.2 -.5 0 -.52C.2 -.5 .32 -.3 .24 0Z").map(lambda x, y: (cx + .6 + x, cy + .5 + y)), sil)
    g.add(parse("M-.2 -.48L-.22 -.84L-.07 -.72L.07 -.72L.22 -.84L.2 -.48C.1 -.34 -.1 -.34 -.2 -.48Z").map(lambda x, y: (cx + .6 + x, cy + .5 + y)), sil)
    g.add(rect(cx - .05, cy - R, .1, 2 * R), tone(WALNUT, .55))
    g.add(rect(cx - R, cy - .05, 2 * R, .1), tone(WALNUT, .55))
    for i in range(3):                                        # windows under the eaves
        x = .8 + i * 2.65
        w.add(rect(x - .1, -2.25, 1.6, 1.35, .06), tone(WALNUT, .22))
        w.add(rect(x, -2.15, 1.4, 1.15), lin(0, -2.15, 0, -1, (0, "#F2B45E"), (1, "#D97A38")))
        w.add(rect(x + .66, -2.15, .08, 1.15), tone(WALNUT, .22))
    # the roof: two slopes over the gable
    e, o = .62, .55
    k = (PEAK - KNEE) / (X / 2)
    zr, ze = PEAK + .28, KNEE + .28 - e * k
    y0, y1 = -o, Y + o
    L_, R_ = -e, X + e
    left = [C.p(L_, y0, ze), C.p(X / 2, y0, zr), C.p(X / 2, y1, zr), C.p(L_, y1, ze)]
    a.add(poly(left), lin(*left[3], *left[1], (0, tone(lift(tiles, -.03), .9)), (1, tone(tiles, 1))))
    right = [C.p(X / 2, y0, zr), C.p(R_, y0, ze), C.p(R_, y1, ze), C.p(X / 2, y1, zr)]
    a.add(poly(right), lin(*right[0], *right[1], (0, tone(tiles, .7)), (1, tone(mix(tiles, DUSK, .2), .45))))
    run = (X / 2 + e)
    P1 = Plane(a, C.p(X / 2, y1, zr), C.p(0, -1, 0), C.p(1, 0, (ze - zr) / run), .5)
    P0 = Plane(a, C.p(L_, y1, ze), C.p(0, -1, 0), C.p(1, 0, (zr - ze) / run), .9)
    W_ = y1 - y0
    for pl, c in ((P1, "#5E2A2C"), (P0, "#6E2F2E")):
        n = 12
        p = Path()
        for i in range(1, n):
            p += rect(0, run * i / n, W_, .045)
        q = Path()
        for i in range(n):
            for j in range(int(W_ / .62) + 1):
                x = j * .62 + (.31 if i % 2 else 0)
                if x < W_ - .03:
                    q += rect(x, run * i / n, .035, run / n)
        pl.add(p, c, .5)
        pl.add(q, c, .32)
    for x in (1.2, 4.1):                                       # skylights
        P1.add(rect(x - .12, 1.5, 1.84, 1.74, .08), "#5A3426")
        P1.add(rect(x, 1.62, 1.6, 1.5, .04), lin(x, 1.6, x + 1.6, 3.1, (0, "#FFE3A0"), (1, "#FFA552")))
        P1.add(rect(x + .76, 1.62, .08, 1.5), "#5A3426")
        P1.add(poly([(x, 1.62), (x + .5, 1.62), (x, 2.5)]), "#FFFFFF", .3)
    # eave boards and ridge
    for p, q, t in ((C.p(L_, y1, ze), C.p(X / 2, y1, zr), 1), (C.p(X / 2, y1, zr), C.p(R_, y1, ze), .6)):
        a.add(poly([p, q, (q[0], q[1] + 17), (p[0], p[1] + 17)]), tone("#F2D9B0", t if t < 1 else .7))
    p, q = C.p(R_, y1, ze), C.p(R_, y0, ze)
    a.add(poly([p, q, (q[0], q[1] + 15), (p[0], p[1] + 15)]), tone("#E3C39A", .3))
    a.add(poly([C.p(X / 2, y1, zr), C.p(X / 2, y0, zr)], False), None, 1, tone("#C9705A", 1), 9)
    # chimney with smoke, cats on the ridge
    box(a, C, 6.6, 1.4, zr - 1.3, .95, .95, 2.5, "#A8624E", .04, edge=.6)
    box(a, C, 6.5, 1.3, zr + 1.2, 1.15, 1.15, .24, "#E3C39A", .04, edge=.6)
    x, y = C.p(7.05, 1.85, zr + 1.7)
    a.merge(smoke(17, .34), x + 4, y - 6)                      # the rest of the smoke moves
    for t, col in ((.22, "#F08A45"), (.36, "#33404B")):
        x, y = C.p(X / 2, y1 - W_ * t, zr)
        k_ = cat("sit", col)
        k_.items.pop(0)
        a.merge(k_, x, y - 2)
    p0 = C.p(X + .1, Y + .1, KNEE - .25)
    for i in range(12):                                        # lights along the eave
        x, y = C.p(R_, y1 - i * W_ / 11, ze - .32 - .12 * math.sin(math.pi * ((i * .5) % 1)))
        glow(a, x, y, 24, "#FFD27A", .75)
        a.add(oval(x, y, 5, 6.5), "#FFF2CC")
    return a


def smoke(r, o):
    a = Art()
    a.add(oval(0, 0, r * 1.7), rad(0, 0, r * 1.7, (0, "#CFE0E0", o), (.6, "#CFE0E0", o / 2), (1, "#CFE0E0", 0)))
    return a


def lamp():
    a = Art()
    glow(a, 0, 0, 250, "#FFC267", .5)
    return a


def dark_window():
    """One of the windows under the eaves, with nobody in. Pivot: its upper left corner."""
    a = Art()
    w = C.side(a, 0, 0, 0)
    w.add(rect(0, 0, 1.4, 1.15), lin(0, 0, 0, 1.15, (0, "#2B4954"), (1, "#1B3540")))
    w.add(rect(.66, 0, .08, 1.15), tone(WALNUT, .22))
    return a


def logo(words=("NINTH", "LIFE")):
    """The shop's sign: nine key caps, the ninth in ginger and with ears."""
    from parts import ears

    def letter(ch):
        out, _ = lettering.word(ch)
        xs = [p[0] for c, ps in out for p in ps]
        ys = [p[1] for c, ps in out for p in ps]
        return out, min(xs), max(xs), min(ys), max(ys)
    a, c = Art(), Cam(16, 18, 10)
    S, G = 15, 1.0
    for r, word in enumerate(words):
        z = (len(words) - r) * (S + G + 1.6)
        for i in range(len(word)):
            ch = word[i]
            last = r == len(words) - 1 and i == len(word) - 1
            x = i * (S + G) + r * 7
            top, skirt, ink = ("#FF8A3C", "#D9612A", "#3A1608") if last else ("#FFF0D4", "#D8C09A", "#22404C")
            if last:
                ears(a, c, x - .6, S + 1.2, 2.6, z - .3, "#F27A30", .66)
            solid(a, c, rect(x, 0, S, S, 2.6), "y", (0, 0, z), 4.6, skirt, edge=.7)
            f = solid(a, c, rect(x + 1.5, .9, S - 3, S - 3.4, 2.2), "y", (0, 4.6, z), 1.5, top, edge=.9)
            f.add(rect(x + 1.5, .9, S - 3, S - 3.4, 2.2), lin(x, 0, x, S, (0, lift(top, .02)), (1, lift(top, -.035))))
            p, x0, x1, y0, y1 = letter(ch)
            k = 7.2 / (y1 - y0)
            f.add(p.map(lambda u, v: (x + S / 2 + (u - (x0 + x1) / 2) * k, .9 + (S - 3.4) / 2 + (v - (y0 + y1) / 2) * k)), ink)
    return a


def desk_room():
    """What stands round the monitor: wall, lamp light, table edge. 1920 x 1080, straight on."""
    a = Art()
    a.add(rect(0, 0, 1920, 1080), lin(0, 0, 0, 1080, (0, "#1C434F"), (1, "#2C5F66")))
    p = Path()
    for i in range(40):
        p += rect(i * 50 + 8, 0, 16, 900)
    a.add(p, "#FFE3B0", .035)
    a.add(oval(960, 470, 1150), rad(960, 470, 1150, (0, "#8FD6D0", .34), (.6, "#8FD6D0", .1), (1, "#8FD6D0", 0)))
    a.add(oval(60, 420, 520), rad(60, 420, 520, (0, "#FFC27A", .5), (.5, "#FFC27A", .16), (1, "#FFC27A", 0)))
    a.add(rect(0, 952, 1920, 128), lin(0, 952, 0, 1080, (0, "#C08A58"), (1, "#8F5D3C")))
    a.add(rect(0, 952, 1920, 7), "#E8B47C", .8)
    a.add(rect(0, 1000, 1920, 4), "#7A4E34", .35)
    a.add(rect(0, 1048, 1920, 4), "#7A4E34", .35)
    a.add(oval(980, 1010, 420, 34), DUSK, .3)
    return a


def desk_office():
    """The same in the office: the moon's light, brass curtains and a pale table."""
    a = Art()
    a.add(rect(0, 0, 1920, 1080), lin(0, 0, 0, 1080, (0, "#3F5688"), (1, "#6F8ABA")))
    p = Path()
    for i in range(33):
        for j in range(14):
            x, y = i * 60 + (30 if j % 2 else 0), j * 56 + 20
            p += poly([(x, y - 12), (x + 8, y), (x, y + 12), (x - 8, y)])
    a.add(p, "#B5C8E3", .32, grow=False)
    a.add(rect(0, 770, 1920, 190), lin(0, 770, 0, 960, (0, "#3F5688"), (1, "#344876")))
    for i in range(10):
        a.add(rect(i * 192 + 22, 806, 148, 130, 8), "#2E4170", .7)
    a.add(rect(0, 752, 1920, 20), "#F2E7D2")
    a.add(rect(0, 772, 1920, 8), DUSK, .25)
    for x, flip in ((0, 1), (1920, -1)):                       # a tall window at either side, with its curtain
        q = lambda path: path.map(lambda u, v: (x + flip * u, v))
        a.add(q(rect(-60, 70, 190, 660, (0, 90, 0, 0))), "#F2E7D2", grow=False)
        a.add(q(rect(-60, 92, 168, 620, (0, 72, 0, 0))), lin(0, 92, 0, 712, (0, "#1C3E66"), (.6, "#4F86A8"), (1, "#E9B79A")), grow=False)
        if x == 0:
            a.add(oval(44, 220, 30), "#FFF6E0", grow=False)
        a.add(q(parse("M-60 712V600L-10 560L36 600V570H74V620L108 594V712Z")), "#24486A", grow=False)
        for u, v in ((0, 640), (52, 604), (84, 650), (20, 676)):
            a.add(q(rect(u, v, 10, 16)), "#FFD07A", grow=False)
        a.add(q(parse("M104 40C120 250 112 500 132 748H178C164 500 168 250 166 40Z")), lin(x + flip * 104, 0, x + flip * 178, 0, (0, "#E9C06A"), (.5, "#C9983E"), (.52, "#A87A2C"), (1, "#C9983E")), grow=False)
        a.add(q(rect(96, 28, 90, 18, 8)), "#E0B45A", grow=False)
    a.add(oval(60, 380, 620), rad(60, 380, 620, (0, "#BFE3F2", .4), (.5, "#BFE3F2", .12), (1, "#BFE3F2", 0)), grow=False)
    a.add(rect(0, 952, 1920, 128), lin(0, 952, 0, 1080, (0, "#EEF2F4"), (1, "#B9C3CE")))
    a.add(rect(0, 952, 1920, 7), "#FFFFFF", .9)
    a.add(rect(0, 1030, 1920, 4), "#7F90A6", .35)
    a.add(oval(980, 1010, 420, 34), DUSK, .26)
    return a


def virus(col="#8E63EC", hi="#BD9CFF"):
    """The thing that eats disks: mostly fur and teeth."""
    a = Art()
    pts = []
    n = 17
    for i in range(n * 2):
        r = 62 if i % 2 == 0 else 50
        t = math.radians(180 * i / n - 90)
        pts.append((r * math.cos(t), r * 1.02 * math.sin(t)))
    a.add(oval(4, 66, 52, 9), DUSK, .25)
    a.add(poly(pts), lin(-50, -50, 55, 50, (0, hi), (.58, col), (.59, lift(col, -.07)), (1, lift(col, -.1))), stroke=col, sw=5)
    for s in (-1, 1):
        a.add(parse("M-8 0L2 -34L16 -4Z").map(lambda x, y: (s * (30 + x), -48 + y)), lift(col, -.07 if s > 0 else .02))
        a.add(oval(s * 20, -14, 15), "#FFF6E4")
        a.add(oval(s * 20 + 4, -11, 7), "#22303A")
        a.add(oval(s * 20 + 1.5, -14, 2.4), "#FFFFFF")
    a.add(parse("M-36 12C-20 18 20 18 36 12C34 46 -34 46 -36 12Z"), "#3A1840")
    for i in range(5):
        x = -26 + i * 12
        a.add(poly([(x, 14.6 + 1.6 * math.cos((i - 2) * .6)), (x + 9, 14.6 + 1.6 * math.cos((i - 1.4) * .6)), (x + 4.5, 26)]), "#FFF6E4")
    a.add(parse("M-14 38C-8 28 14 28 18 36C10 42 -6 43 -14 38Z"), "#F2708A")
    return a


def sprites():
    return {"home": home(), "home-smoke": smoke(36, .3), "home-lamp": lamp(), "home-window-dark": dark_window(), "logo": logo(), "desk-room": desk_room().crop(0, 0, 1920, 1080), "desk-office": desk_office().crop(0, 0, 1920, 1080), "virus-eater": virus()}
