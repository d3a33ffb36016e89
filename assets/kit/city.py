"""The city round the house: roofs at dusk, quiet enough to lie behind buttons."""
import random
from room import *

FOG = "#1D4350"


def house(a, rnd, x, y, w, d, h, base, near):
    """One building standing at z = base, h high; near: 0 far and hazy, 1 close and dark."""
    wall = rnd.choice(["#3E6570", "#4A5F78", "#5B5468", "#3F6A66", "#6A5560"])
    roof = rnd.choice(["#7A4B50", "#4F6B7C", "#8A5A4A", "#47767A", "#6B5070"])
    k = .38 + .2 * near
    dark = mix(FOG, "#0D2029", near)
    wall, roof = mix(wall, dark, k), mix(roof, dark, k - .06)
    z = base + h
    f, s = C.front(a, x, y + d, z), C.side(a, x + w, y + d, z)
    for pl, L, t in ((f, w, .6), (s, d, .3)):
        pl.add(rect(0, 0, L, h), lin(0, 0, 0, min(h, 5), (0, tone(wall, t)), (1, mix(tone(wall, t), dark, .8))))
        n = int(L / 1.5)
        for j in range(min(3, int(h / 1.7))):
            for i in range(n):
                p, q = (L - n * 1.5) / 2 + i * 1.5 + .42, .7 + j * 1.7
                lit = rnd.random() < .34
                pl.add(rect(p, q, .66, .92, .05), mix(rnd.choice(["#FFC267", "#F29A54", "#FFD998"]), dark, .2 + .18 * j + .12 * (1 - near)) if lit else mix(tone(wall, t), "#0D2029", .4))
    kind = rnd.random()
    if kind < .62:                                            # a pitched roof along x
        e, r = .3, min(d, 5) * .42
        A, Bq, Cq, D = C.p(x - e, y + d + e, z - .1), C.p(x + w + e, y + d + e, z - .1), C.p(x + w + e, y + d / 2, z + r), C.p(x - e, y + d / 2, z + r)
        E, F = C.p(x + w + e, y - e, z - .1), C.p(x - e, y - e, z - .1)
        a.add(poly([F, E, Cq, D]), tone(roof, .95))
        a.add(poly([C.p(x + w, y + d, z), C.p(x + w, y, z), C.p(x + w, y + d / 2, z + r)]), tone(wall, .3))
        a.add(poly([A, Bq, Cq, D]), lin(*D, *A, (0, tone(roof, .78)), (1, tone(roof, .58))))
        pl = Plane(a, D, C.p(1, 0, 0), C.p(0, 1, -r / (d / 2 + e)), .7)
        L = w + 2 * e
        hh = d / 2 + e
        for i in range(1, int(hh / .42)):
            pl.add(rect(0, i * .42, L, .05), DUSK, .16)
        for i in range(int(L / 3.2)):
            if rnd.random() < .6:
                lit = rnd.random() < .5
                pl.add(rect(1.1 + i * 3.1, hh * .3, .9, .85, .05), tone(wall, .5))
                pl.add(rect(1.18 + i * 3.1, hh * .3 + .07, .74, .7, .03), mix("#FFC267", dark, .25) if lit else mix("#2E5B6B", dark, .3))
        a.add(poly([D, Cq], False), None, .5, tone(roof, 1), 3)
        cx, cy, cz = x + w * rnd.uniform(.2, .75), y + d * .5, z + r - .4
        box(a, C, cx, cy - .25, cz, .5, .5, 1.25, mix("#9A5A4A", dark, k), 0, edge=0)
        if rnd.random() < .5:
            cat_on(a, C.p(x + w * rnd.uniform(.3, .8), y + d / 2, z + r), rnd, dark, near)
    else:                                                     # a flat roof with odds and ends
        t, f, s = box(a, C, x - .12, y - .12, z, w + .24, d + .24, .3, lift(wall, .03), 0, edge=.35)
        t.add(rect(.3, .3, w - .36, d - .36), tone(mix(wall, dark, .4), .8))
        t.add(rect(.3, .3, w - .36, .5), DUSK, .25)
        for i in range(3):
            px, py = x + rnd.uniform(.8, w - 1.8), y + rnd.uniform(.8, d - 1.6)
            c = rnd.random()
            if c < .4:
                box(a, C, px, py, z + .1, 1.1, .8, .7, mix("#7E98A0", dark, k), .05, edge=.3)
            elif c < .7:
                solid(a, C, oval(px, py, .7), "z", (0, 0, z + .1), 1.1, mix("#A06A52", dark, k), edge=.3)
                solid(a, C, oval(px, py, .78), "z", (0, 0, z + 1.2), .12, mix("#5A4A58", dark, k), edge=.3)
            else:
                p0, p1 = C.p(px, py, z), C.p(px, py, z + 2.1)
                a.add(poly([p0, p1], False), None, 1, mix("#5D7780", dark, .4), 3)
                for q in (.2, .5, .8):
                    m = p0[0], p0[1] + (p1[1] - p0[1]) * (1 - q * .4)
                    a.add(poly([(m[0] - 20 + q * 8, m[1]), (m[0] + 20 - q * 8, m[1])], False), None, 1, mix("#5D7780", dark, .4), 2.5)


def cat_on(a, p, rnd, dark, near):
    """A cat on a ridge, no more than a shape."""
    x, y = p
    c = mix("#0D2029", dark, .2)
    a.add(parse("M-9 2C-13 -10 -8 -22 0 -23C8 -22 13 -10 9 2Z").map(lambda u, v: (x + u, y + v)), c)
    a.add(parse("M-8 -22L-9 -34L-3 -30L3 -30L9 -34L8 -22C6 -17 -6 -17 -8 -22Z").map(lambda u, v: (x + u, y + v)), c)
    a.add(parse("M8 0C20 2 22 14 16 20").map(lambda u, v: (x + u, y + v)), None, 1, c, 4.5)


def city(seed=4, hole=True):
    """Everything round our house, cut to the screen. Pivot: the attic's floor corner."""
    a = Art()
    rnd = random.Random(seed)
    blocks = []
    for i in range(-5, 7):
        for j in range(-5, 7):
            x0, y0 = i * 7.2 - 1.2, j * 6.6 - 1.4
            w, d = rnd.uniform(4.6, 5.8), rnd.uniform(4.2, 5.2)
            if hole and x0 < 11 and x0 + w > -1 and y0 < 9.6 and y0 + d > -1:
                continue
            blocks.append((x0, y0, w, d))
    blocks.sort(key=lambda b: b[0] + b[1] + (b[2] + b[3]) / 2)
    for x, y, w, d in blocks:
        p = C.p(x + w / 2, y + d / 2, -4)
        q = (x + y + (w + d) / 2)
        near = min(1, max(0, (q + 16) / 44))
        top = rnd.uniform(-5.4, -2.4) if q < 11 else rnd.uniform(-9.4, -7.6)
        if abs(p[0]) > 1500 or not -800 < p[1] < 1500:
            rnd.random()
            continue
        house(a, rnd, x, y, w, d, top + 14, -14, near)
    return a


def haze(w=1920, h=1080):
    """Evening air over the city: darker towards the edges, where the buttons lie."""
    a = Art()
    r = rect(0, 0, w, h)
    a.add(r, lin(0, 0, 0, h, (0, "#0E222B", .55), (.2, "#0E222B", .12), (.6, "#0E222B", .1), (1, "#0B1B22", .8)))
    a.add(r, rad(w * .5, h * .46, w * .62, (0, "#0B1B22", 0), (.5, "#0B1B22", .06), (1, "#0B1B22", .5)))
    return a


def sprites():
    return {"city": city().crop(-912, -300, 1008, 780), "city-night": city(11).crop(-1250, -480, 670, 600), "city-haze": haze().crop(0, 0, 1920, 1080)}
