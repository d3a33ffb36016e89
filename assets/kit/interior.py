"""Furniture from its catalogue: interior-ID, in the room's camera, with the pivots and measures of what stands there at first.

Its type says what it is, its set how it is made. A new type has to be drawn here.
"""
import json
import os
import office
from catalogue import DATA
from room import *


class Style:
    """What all furniture of a set is made of."""

    name = "START"

    def __init__(self, wood, body, cloth, accent, second, light=None):
        self.wood, self.body, self.cloth, self.accent, self.second, self.light = wood, body, cloth, accent, second, light


STYLES = {
    "START": Style(HONEY, TEAL, MUSTARD, "#FF8A3C", CREAM),
    "SCANDINAVIAN": Style("#E6CFA6", "#F4F0E6", "#EDE8DC", "#8FB0A8", "#D98A6A"),
    "RETRO": Style("#A8623A", "#E9B44C", "#E27A3F", "#2F8C86", "#FFE0A6"),
    "INDUSTRIAL": Style("#8F6848", "#3E4A53", "#8A5238", "#E0A030", "#B9C4C8"),
    "CYBERPUNK": Style("#353B66", "#272C50", "#4A4590", "#43E6C8", "#FF5FA8", ("#43E6C8", "#FF5FA8")),
}

for name, style in STYLES.items():
    style.name = name


def neon(pl, x, y, w, h, light):
    """A tube of light on a face."""
    pl.add(rect(x - .05, y - .05, w + .1, h + .1, .08), light[0], .3)
    pl.add(rect(x, y, w, h, min(w, h) / 2), lin(x, y, x + w, y + h, (0, lift(light[0], .06)), (1, lift(light[1], .04))))


def ground(a, s, w, d):
    """What lies below furniture: its shadow, or the light on which it hovers."""
    if s.light:
        t = C.top(a, 0, 0, 0)
        for k in range(5):
            t.add(rect(.1 - k * .1, .1 - k * .1, w - .2 + k * .2, d - .2 + k * .2, .2 + k * .1), s.light[k % 2], .12)
    else:
        shadow(a, C, 0, 0, w, d, spread=.32)


def legs(a, s, w, d, h, inset=.1):
    """Legs at the four corners: pegs, splayed, of steel, or none at all."""
    if s.light:
        for x, y in ((w * .3, d * .3), (w * .7, d * .7)):
            B(a, x - .12, y - .12, .06, .24, .24, h - .06, s.body, .04, edge=.4)
        return
    for x, y in ((inset, inset), (w - inset, inset), (inset, d - inset), (w - inset, d - inset)):
        if s is STYLES["INDUSTRIAL"]:
            B(a, x - .07, y - .07, 0, .14, .14, h, s.body, .01, edge=.4)
        else:
            out = .1 if s is STYLES["RETRO"] else .03
            p, q = C.p(x, y, h), C.p(x + (out if x > w / 2 else -out), y + (out if y > d / 2 else -out), 0)
            a.add(poly([p, q], False), None, 1, tone(s.wood, .35), 8)
            a.add(poly([(p[0] - 1.5, p[1]), (q[0] - 1.5, q[1])], False), None, 1, tone(s.wood, .65), 3)


# ---------------------------------------------------------------- for computers
def pc_shelf(s, n, closed):
    """A low shelf or sideboard with n places. The top lies as high as that of every other.

    Six computers only fit along a wall when they stand closer together and the shelf begins in the corner."""
    if n > 5:
        a = Art()
        a.merge(long_shelf(s, n, closed, 1.5), *C.p(-.56, 0, 0))
        return a
    return long_shelf(s, n, closed, STEP)


def long_shelf(s, n, closed, step):
    a = Art()
    L, D, z = n * step + .24, 1.04, .34
    ground(a, s, L, D)
    if closed:                                                 # a sideboard
        B(a, .08, .06, 0, L - .16, D - .14, z, s.body, .03, edge=.4)
        f = C.front(a, .08, D - .08, z)
        for i in range(2 * n):
            f.add(rect(.05 + i * (L - .2) / 2 / n, .05, (L - .2) / 2 / n - .06, .24, .03), tone(s.cloth if i % 2 else lift(s.body, .06), .6))
            f.add(oval(.05 + (i + .75) * (L - .2) / 2 / n, .16, .035), s.light[i % 2] if s.light else s.accent)
    elif s.light:
        B(a, .2, .2, .12, L - .4, D - .4, .2, s.body, .05, edge=.4)
        neon(C.front(a, .2, D - .2, .3), .1, .06, L - .6, .05, s.light)
    elif s is STYLES["INDUSTRIAL"]:
        for i in range(n + 1):
            x = .04 + i * (L - .22) / n
            B(a, x, .08, 0, .12, D - .14, z, s.body, .01, edge=.5)
            C.front(a, x, D - .06, z).add(oval(.06, .12, .035), s.accent)
    else:
        B(a, .12, .08, 0 if s is STYLES["RETRO"] else .1, L - .24, D - .2, z - (0 if s is STYLES["RETRO"] else .1), s.body if s is not STYLES["RETRO"] else lift(s.wood, -.05), .03, edge=.4)
        f = C.front(a, .12, D - .12, z)
        for i in range(n):
            f.add(rect(.08 + i * step, .05, step - .16, .19, .03), tone(s.second if s is STYLES["RETRO"] and i % 2 else lift(s.body, -.03), .6))
            f.add(oval(step * (i + .5), .15, .035), s.accent)
    B(a, 0, 0, z, L, D, .17, s.wood, .05, ew=2)
    t = C.top(a, 0, 0, z + .17)
    for i in range(n):
        t.add(rect(.2 + i * step, .16, step - .24, .74, .1), DUSK, .13)
        if s.light:
            t.add(rect(.2 + i * step, .16, step - .24, .74, .1), None, .8, s.light[i % 2], .03)
    if s.light:
        neon(C.front(a, 0, D, z + .17), .1, .07, L - .2, .05, s.light)
    return a


def counter(s):
    """A workbench that stands free in the room."""
    a = Art()
    L, D, h = 3.9, 1.6, 1.02
    ground(a, s, L, D)
    legs(a, s, L, D, h - .14, .16)
    B(a, L - 1.5, .14, .2, 1.2, D - .3, h - .36, s.body, .04)
    f = C.front(a, L - 1.5, D - .16, h - .16)
    for i in range(3):
        f.add(rect(.08, .05 + i * .21, 1.04, .17, .03), tone(lift(s.body, .06), .62))
        f.add(rect(.45, .1 + i * .21, .3, .05, .02), s.accent)
    t, f, _ = B(a, 0, 0, h - .14, L, D, .16, s.wood, .06, ew=2)
    if s.light:
        neon(f, .1, .06, L - .2, .05, s.light)
    t.add(rect(.6, .24, 2.1, 1.12, .06), tone(s.accent, .8))
    t.add(rect(.65, .29, 2, 1.02, .05), None, .6, "#FFF3DC", .015)
    z = h + .02
    B(a, .95, .45, z, 1.2, .7, .05, "#1F4F4B", .02, edge=.4)
    for x, y, w, d, k, c in ((.08, .08, .4, .12, .1, "#E3DCCB"), (.2, .28, .24, .24, .05, "#C3CDD1"), (.6, .1, .4, .05, .1, s.second), (.7, .36, .3, .22, .07, s.accent)):
        B(a, .95 + x, .45 + y, z + .05, w, d, k, c, .01, edge=.4, ew=1)
    B(a, 3.05, .3, z, .5, .42, .18, s.second, .03)
    solid(a, C, oval(3.3, 1.1, .13), "z", (0, 0, z), .24, s.cloth, edge=.6)
    return a


def tool_wall(a, s, L):
    """The board with tools above a workbench."""
    w = C.side(a, .02, L, 2.62)
    w.add(rect(.2, 0, L - .4, 1.3, .08), tone(s.body, .42))
    w.add(rect(.28, .08, L - .56, 1.14, .05), tone(lift(s.body, .05), .42))
    if s.light:
        neon(w, .4, .2, L - .8, .05, s.light)
    for i, h in enumerate((.62, .52, .42)):
        w.add(rect(.62 + i * .24, .3, .07, h * .8, .03), tone("#C3CDD1", .5))
        w.add(rect(.585 + i * .24, .28 + h * .8, .14, .24, .06), tone((s.accent, s.second, s.cloth)[i], .6))
    w.add(ring(1.7, .62, .23, .14), tone(s.second, .5), eo=True)
    w.add(rect(2.3, .36, .62, .5, .04), tone("#FFF3DC", .62))
    for i in range(3):
        w.add(rect(2.4, .46 + i * .11, .42 - i * .1, .04), s.accent, .9)


def bench_(s):
    """A workbench along the left wall."""
    a = Art()
    W_, L, H = 1.55, 3.5, 1.02
    ground(a, s, W_, L)
    tool_wall(a, s, L)
    legs(a, s, W_, L, H - .14, .16)
    B(a, .1, 1.95, .2, W_ - .25, 1.35, .7, s.body, .04)
    f = C.side(a, W_ - .15, 3.3, .9)
    for i in range(3):
        f.add(rect(.07, .05 + i * .22, 1.2, .18, .03), tone(lift(s.body, .05), .3))
        f.add(rect(.52, .1 + i * .22, .3, .05, .02), s.accent)
    t, f, d = B(a, 0, 0, H - .14, W_, L, .16, s.wood, .3 if s is STYLES["RETRO"] else .06, ew=2)
    if s.light:
        neon(d, .1, .06, L - .2, .05, s.light)
    t.add(rect(.25, .42, 1.1, 1.9, .06), tone(s.accent if not s.light else "#20244A", .8))
    t.add(rect(.3, .47, 1, 1.8, .05), None, .6, "#FFF3DC" if not s.light else s.light[1], .015)
    z = H + .02
    B(a, .48, .8, z, .7, .9, .05, "#1F4F4B", .02, edge=.4)
    for x, y, w, d, h, c in ((.06, .08, .12, .34, .1, "#E3DCCB"), (.28, .18, .22, .22, .05, "#C3CDD1"), (.56, .1, .05, .4, .1, s.second), (.08, .58, .42, .08, .07, s.accent)):
        B(a, .48 + x, .8 + y, z + .05, w, d, h, c, .01, edge=.4, ew=1)
    B(a, .3, 2.65, z, .42, .5, .16, s.second, .03)
    solid(a, C, oval(1.15, 2.85, .1), "z", (0, 0, z), .2, s.accent, edge=.5)
    C.top(a, 0, 0, z + .2).add(oval(1.15, 2.85, .075), "#3A2A26")
    return a


def screen(a, s, y, w, h, z, x=.42):
    """A monitor that looks to the right; y is its far end."""
    B(a, x - .02, y + w / 2 - .09, z, .1, .18, .3, "#33424D", .02)
    B(a, x, y, z + .26, .1, w, h, s.body if s.light else "#33424D", .05)
    p = C.side(a, x + .1, y + w, z + .26 + h)
    g = s.light or (s.accent, mix(s.accent, "#14323A", .55))
    p.add(rect(.06, .06, w - .12, h - .12, .03), lin(0, 0, w, h, (0, mix(g[0], "#14323A", .2)), (1, mix(g[1], "#14323A", .45))))
    p.add(poly([(.06, h - .06), (.06, h * .7), (w * .3, h * .5), (w * .5, h * .74), (w * .7, h * .54), (w - .06, h * .8), (w - .06, h - .06)]), "#14323A", .6)
    p.add(oval(w * .76, h * .32, .12), "#FFE3A6")
    p.add(rect(w * .16, h * .22, w * .36, h * .34, .03), "#FFF3DC")
    p.add(rect(w * .16, h * .22, w * .36, .09, .02), s.second)


def desk_(s, has_screen=True):
    """The table with the monitor. In the Office that is a piece of its own."""
    a = Art()
    W_, L, H = 1.35, 2.7, .98
    ground(a, s, W_, L)
    legs(a, s, W_, L, H - .12, .16)
    if s is STYLES["RETRO"]:                                   # shaped like a kidney
        top = Path([("M", [(.1, .5)]), ("C", [(.1, -.1), (.9, -.1), (1.25, .3)]), ("C", [(1.5, .7), (1.1, 1.1), (1.15, 1.4)]), ("C", [(1.2, 1.8), (1.6, 2), (1.3, 2.45)]), ("C", [(1, 2.85), (.1, 2.8), (.05, 2.2)]), ("Z", [])])
        solid(a, C, top, "z", (0, 0, H - .12), .13, s.wood, edge=.8, ew=2)
    else:
        t, f, d = B(a, 0, 0, H - .12, W_, L, .13, s.wood, .08, ew=2)
        if s.light:
            neon(d, .1, .04, L - .2, .05, s.light)
        if s is STYLES["INDUSTRIAL"]:
            for i in range(1, 4):
                t.add(rect(i * W_ / 4, .03, .025, L - .06), DUSK, .3)
    z = H + .01
    if has_screen:
        screen(a, s, .4, 1.9, 1.08, z)
    t, _, _ = B(a, .84, .8, z, .34, 1, .05, s.second if not s.light else s.body, .04)
    for j in range(3):
        for i in range(9):
            t.add(rect(.04 + j * .09, .05 + i * .1, .07, .08, .01), tone(s.accent if (i + j) % 5 == 0 else mix(s.second, "#26313A", .25), .8))
    solid(a, C, oval(1.0, 2.08, .08, .11), "z", (0, 0, z), .06, s.second, edge=.5)
    return a


def monitor(s):
    """One very wide screen, on the table that is there. Pivot: the table's."""
    a = Art()
    B(a, .35, .85, .99, .4, 1, .04, s.body, .06)
    screen(a, s, .08, 2.54, 1.14, .99, .48)
    return a


# ---------------------------------------------------------------- to sit and lie on
def chair_(s):
    """A chair at the desk, its back to the right."""
    a = Art()
    if s.light:
        ground(a, s, .5, .5)
    shadow(a, C, -.42, -.42, .84, .84, r=.4, spread=.2)
    if s is STYLES["SCANDINAVIAN"]:
        for x, y in ((-.3, -.3), (.3, -.3), (-.3, .3), (.3, .3)):
            a.add(poly([C.p(x * .8, y * .8, .48), C.p(x, y, 0)], False), None, 1, tone(s.wood, .5), 7)
    else:
        for k in range(5 if s is not STYLES["INDUSTRIAL"] else 3):
            t = math.radians((72 if s is not STYLES["INDUSTRIAL"] else 120) * k + 10)
            a.add(poly([C.p(0, 0, .1), C.p(.4 * math.cos(t), .4 * math.sin(t), .05)], False), None, 1, "#26313A", 8)
        solid(a, C, oval(0, 0, .06), "z", (0, 0, .08), .42, "#5D707C", edge=0)
    if s is STYLES["INDUSTRIAL"]:                              # from a tractor
        seat = solid(a, C, Path([("M", [(-.42, -.3)]), ("C", [(-.2, -.52), (.3, -.5), (.42, -.3)]), ("C", [(.5, -.1), (.5, .1), (.42, .3)]), ("C", [(.3, .5), (-.2, .52), (-.42, .3)]), ("C", [(-.34, .1), (-.34, -.1), (-.42, -.3)]), ("Z", [])]), "z", (0, 0, .48), .1, s.accent, edge=.9)
        for x in (-.1, .12):
            for y in (-.22, .02, .22):
                seat.add(oval(x, y, .055), "#33242A", .7)
        solid(a, C, rect(-.4, -.95, .8, .36, .17), "x", (.36, 0, 0), .1, s.accent, edge=.9)
        return a
    solid(a, C, rect(-.38, -.4, .76, .8, .3 if s is STYLES["RETRO"] else .16), "z", (0, 0, .48), .15, s.cloth, edge=.7)
    if s.light:                                                # for pilots: wings beside the head
        p = solid(a, C, poly([(-.3, -.6), (-.42, -1.05), (-.34, -1.62), (.34, -1.62), (.42, -1.05), (.3, -.6)]), "x", (.3, 0, 0), .14, s.cloth, edge=.8)
        p.add(rect(-.2, -1.48, .4, .06, .03), s.light[0])
        p.add(rect(-.04, -1.3, .08, .6, .03), s.light[1])
    elif s is STYLES["SCANDINAVIAN"]:
        solid(a, C, rect(-.38, -1.2, .76, .3, .12), "x", (.3, 0, 0), .08, s.wood, edge=.8)
        for y in (-.3, .26):
            solid(a, C, rect(y, -1, .05, .5), "x", (.3, 0, 0), .05, s.wood, edge=.4)
    else:
        solid(a, C, rect(-.42, -1.42, .84, .86, .4), "x", (.3, 0, 0), .14, s.cloth, edge=.8)
    return a


def seat(s, W_, places):
    """An armchair, or a sofa for as many; facing the lower left."""
    a, D = Art(), 1.5
    ground(a, s, W_, D)
    for x, y in ((.2, D - .2), (W_ - .2, D - .2), (W_ - .2, .2)) if not s.light else ():
        B(a, x - .05, y - .05, 0, .1, .1, .18, s.wood if s is not STYLES["INDUSTRIAL"] else s.body, .02)
    arm, c = .34, s.cloth
    k = .26 if s is STYLES["SCANDINAVIAN"] else .14 if s is STYLES["RETRO"] else .05
    B(a, 0, 0, .16, W_, .44, 1.1, c, min(k, .2), ew=2)
    if s is STYLES["RETRO"] and places > 1:                    # from a cinema
        for i in range(places):
            w = (W_ - .3) / places
            solid(a, C, rect(.17 + i * w, -1.62, w - .04, .9, .2), "y", (0, .3, 0), .2, c, edge=.9)
    B(a, 0, .2, .16, arm, D - .2, .6, c if s is not STYLES["RETRO"] else s.wood, min(k, .16), ew=2)
    B(a, .3, .4, .16, W_ - .6, D - .42, .32, lift(c, -.04), .06)
    w = (W_ - .64) / places
    for i in range(places):
        B(a, .32 + i * w, .42, .44, w - .02, D - .42, .2, lift(c, .05), min(k, .14), ew=2)
    solid(a, C, rect(.5, -1.26, .62, .58, .16), "y", (0, .5, 0), .16, s.accent, edge=.8)
    if places > 1 and s is not STYLES["RETRO"]:
        solid(a, C, rect(1.2, -1.2, .54, .5, .14), "y", (0, .52, 0), .15, s.second, edge=.8)
    B(a, W_ - arm, .2, .16, arm, D - .2, .6, c if s is not STYLES["RETRO"] else s.wood, min(k, .16), ew=2)
    if s is STYLES["SCANDINAVIAN"]:                            # a fleece, or a cloud
        t = C.top(a, 0, 0, .64)
        for i in range(6 * places):
            t.add(oval(.48 + i % 3 * .22 + i // 6 * w, .7 + i // 3 % 2 * .4, .12, .1), "#FFFFFF", .5)
    if s.light:
        neon(C.front(a, 0, D, .3), .12, .04, W_ - .24, .05, s.light)
    return a


def bed(s):
    """Somebody already lies on it."""
    a = Art()
    W_, L = 1.9, 3.1
    ground(a, s, W_, L)
    legs(a, s, W_, L, .2, .14)
    B(a, 0, 0, .18, W_, .14, 1.1, s.wood, .04, ew=2)
    B(a, 0, 0, .18, W_, L, .2, s.wood, .05, ew=2)
    B(a, .08, .14, .38, W_ - .16, L - .2, .2, "#FFF6E4", .12)
    B(a, .25, .2, .56, W_ - .5, .6, .14, "#FFFFFF", .2)
    t, f, d = B(a, .03, .95, .4, W_ - .06, L - 1, .26, s.accent, .12, ew=2)
    for i in range(4):
        t.add(rect(.08, .25 + i * .48, W_ - .22, .12, .04), s.second if i % 2 else "#FFF3DC", .85)
    a.merge(cat("curl", "#F08A45"), *C.p(1.05, 2.3, .66))
    return a


# ---------------------------------------------------------------- on floors
def rug_(s, w=3.9, d=3.1, round_=False):
    a = Art()
    t = C.top(a, 0, 0, 0)
    shape = (lambda k: oval(0, 0, 2 * k)) if round_ else (lambda k: rect(w * (1 - k) / 2, d / 2 - (d - w * (1 - k)) / 2, w * k, d - w * (1 - k), .5 * k))
    t.add(shape(1).map(lambda x, y: (x + .05, y + .07)), DUSK, .24)
    colours = (s.second, s.cloth, s.accent, s.cloth, s.wood)
    for i, k in enumerate((1, .92, .72, .62, .4)):
        t.add(shape(k), colours[i])
    if s is STYLES["SCANDINAVIAN"]:
        for i in range(3):                                     # flakes
            x, y = (w * (i + .75) / 3.5, d * (i + .75) / 3.5) if not round_ else (-.8 + i * .8, -.8 + i * .8)
            for k in range(3):
                b = math.radians(60 * k)
                t.add(poly([(x - .28 * math.cos(b), y - .28 * math.sin(b)), (x + .28 * math.cos(b), y + .28 * math.sin(b))], False), None, 1, "#FFFFFF", .06)
    return a


# ---------------------------------------------------------------- on and beside walls
def bulbs(s, n=6, w=8.4):
    """Large bulbs on a black cable. Pivot: its left end."""
    a = Art()
    a.add(poly([C.p(w * i / 48, .03, -.5 * abs(math.sin(math.pi * 3 * i / 48))) for i in range(49)], False), None, 1, "#1B242B", 4)
    for i in range(n):
        x, y = C.p(w * (i + .5) / n, .03, -.5 * abs(math.sin(math.pi * 3 * (i + .5) / n)))
        glow(a, x, y + 26, 46, s.accent, .6)
        a.add(rect(x - 6, y, 12, 14, 3), "#33424D")
        a.add(parse("M-6 14C-7 20 -13 22 -13 31C-13 40 -6 45 0 45C6 45 13 40 13 31C13 22 7 20 6 14Z").map(lambda u, v: (x + u, y + v)), "#FFE9B0")
        a.add(poly([(x - 5, y + 22), (x - 2, y + 34), (x + 2, y + 34), (x + 5, y + 22)], False), None, 1, "#FF8A3C", 2.4)
    return a


def small_table(s):
    """A stack of books that serves as a table, and what stands on it."""
    a = Art()
    ground(a, s, .8, .8)
    z = 0
    for i, c in enumerate((s.accent, s.second, "#FFF3DC", s.wood, "#5FA3B0", s.accent, "#E9B44C")):
        x = (i * 37 % 11) / 90
        _, f, d = B(a, x, .06 - x / 2, z, .72, .62, .13, c, .02, edge=.6, ew=1.4)
        d.add(rect(.03, .03, .56, .07), "#FFF6E4", .9)
        z += .13
    solid(a, C, oval(.3, .4, .1), "z", (0, 0, z), .2, "#FFF6E4", edge=.6)
    C.top(a, 0, 0, z + .2).add(oval(.3, .4, .075), "#5A3426")
    return a


def television(s):
    a = Art()
    ground(a, s, 1, 1.5)
    legs(a, s, .9, 1.5, .5, .16)
    B(a, 0, 0, .46, .9, 1.5, 1.1, s.wood, .1, ew=2)
    p = C.side(a, .9, 1.5, 1.56)
    p.add(rect(.1, .12, 1.0, .84, .2), "#26313A")
    p.add(rect(.16, .18, .88, .72, .18), rad(.5, .45, .7, (0, "#D9F2E6"), (.6, "#6FB8B0"), (1, "#2F6E72")))
    p.add(parse("M-.2 .16L-.22 -.16L-.08 -.05L.08 -.05L.22 -.16L.2 .16C.14 .26 -.14 .26 -.2 .16Z").map(lambda x, y: (.6 + x, .56 + y)), "#1B3A45")
    for i, c in enumerate((s.accent, s.second)):
        p.add(oval(1.28, .28 + i * .28, .1), c)
    for i in range(4):
        p.add(rect(1.16, .72 + i * .07, .24, .035), "#26313A", .6)
    x, y = C.p(.45, .75, 1.56)
    for dx in (-34, 36):
        a.add(poly([(x, y), (x + dx, y - 62)], False), None, 1, "#B9C4C8", 3)
        a.add(oval(x + dx, y - 62, 4.5), "#E8504A")
    a.add(oval(x, y, 10, 6), "#26313A")
    return a


def wallpaper_(s):
    """A piece of it on the wall, that comes down from its roll."""
    a = Art()
    w, h, ground = 2.7, 2.3, s.body if s.light else CREAM
    g = C.front(a, 0, .02, -.86)                               # patterns begin above the panels, 1.1 from the floor
    g.add(rect(-.06, -1.1 - h + .05, w + .2, h), DUSK, .3)
    g.add(rect(0, -1.1 - h, w, h), tone(ground, .72))
    paper_of(s)(g, w, lambda x: 1.1 + h, .72)
    g.add(rect(0, -1.1 - h, w, .05), tone(ground, 1))
    g.add(rect(0, -1.5, w, .4), lin(0, -1.5, 0, -1.1, (0, DUSK, 0), (1, DUSK, .34)))
    p = solid(a, C, oval(0, 0, .26), "x", (0, .28, .24), w, ground, edge=.7)
    for r, c in ((.26, ground), (.2, s.accent), (.14, ground), (.08, "#26313A")):
        p.add(oval(0, 0, r), tone(c, .35))
    return a


def firs(s):
    """Rows of small trees."""
    def paper(pl, w, height, t):
        for j in range(8):
            for i in range(int(w / .62) + 1):
                x, y = .3 + i * .62 + j % 2 * .31, 1.3 + j * .58
                if x + .2 > w or y + .45 > min(height(x - .2), height(x + .2)):
                    continue
                for k in range(3):
                    pl.add(poly([(x - .15 + k * .035, -y - k * .1), (x + .15 - k * .035, -y - k * .1), (x, -y - .2 - k * .1)]), tone(s.accent, t), .75)
    return paper


def bricks(s):
    def paper(pl, w, height, t):
        rnd = random.Random(4)
        for j in range(24):
            for i in range(int(w / .5) + 2):
                x, y = i * .5 - j % 2 * .25, 1.16 + j * .2
                x, r = max(x, .02), min(x + .46, w - .02)
                if r - x < .08 or y + .17 > min(height(x), height(r)):
                    continue
                pl.add(rect(x, -y - .16, r - x, .16, .02), tone(mix("#9A5B43", s.cloth, rnd.random()), t))
    return paper


def wires(s):
    """Lines of light that turn corners on a dark wall."""
    def paper(pl, w, height, t):
        pl.add(poly([(0, -1.1), (0, -height(0))] + [(x * w / 20, -height(x * w / 20)) for x in range(1, 20)] + [(w, -height(w)), (w, -1.1)]), tone(lift(s.body, -.04), t + .1))
        for i in range(int(w / .7)):
            x, top = .35 + i * .7, 2 + i * 37 % 9 / 7
            k = .3 if i % 2 else -.3
            top = min(top, height(x) - .45, height(min(max(x + k, 0), w)) - .45)
            light = s.light[i % 3 == 0]
            line = poly([(x, -1.1), (x, -top + .3), (x + k, -top)], False)
            pl.add(line, None, .25, light, .1)
            pl.add(line, None, .9, light, .03)
            pl.add(oval(x + k, -top, .07), light)
    return paper


def rings(s):
    """The same pattern on whole walls."""
    def paper(pl, w, height, t):
        for j in range(10):
            for i in range(int(w / .52) + 1):
                x, y = .26 + i * .52, 1.4 + j * .52
                if x + .23 > w or y + .26 > min(height(x - .23), height(x + .23)):
                    continue
                for r, c in ((.24, s.second), (.22, (s.cloth, s.accent)[(i + j) % 2]), (.13, s.second), (.06, s.wood)):
                    pl.add(oval(x, -y, r), tone(c, t))
    return paper


def paper_of(s):
    return {"SCANDINAVIAN": firs, "INDUSTRIAL": bricks, "CYBERPUNK": wires}.get(s.name, rings)(s)


def wall_shelf(s, L=1.1):
    """A board on pipes with a few things that nobody needs. A long one leaves room for a cat."""
    a = Art()
    g = C.front(a, 0, 0, 0)
    for x in (.12, L - .22):
        g.add(rect(x, -.62, .08, .92, .03), tone(s.body, .6))
        g.add(oval(x + .04, .3, .08), tone(s.body, .7))
    B(a, 0, 0, -.08, L, .42, .08, s.wood, .02, ew=2)
    for x, w, h, c in ((.1, .14, .5, s.accent), (.26, .13, .42, s.second), (.41, .12, .54, s.cloth), (.66, .34, .26, s.body)):
        B(a, x, .08, 0, w, .28, h, c, .02, edge=.5, ew=1.2)
    if L > 2:                                                  # a radio
        _, f, _ = B(a, L - .72, .1, 0, .6, .26, .36, s.accent, .04, edge=.6)
        f.add(oval(.17, .18, .11), "#26313A")
        f.add(rect(.34, .1, .2, .06, .02), "#FFF3DC")
        f.add(oval(.44, .25, .04), "#FFF3DC")
    return a


def poster_(s, subject):
    """A picture on the lit wall."""
    a = Art()
    g = C.front(a, 0, .02, 0)
    w, h = .95, 1.2
    g.add(rect(.03, -h + .04, w, h), DUSK, .25)
    if subject == "mouse":                                     # missed
        g.add(rect(0, -h, w, h, .02), "#FFF6E4")
        g.add(rect(.1, -h + .1, w - .2, .16, .03), "#E8504A")
        g.add(rect(.14, -h + .36, w - .28, .44, .03), "#D3E4E2")
        m = lambda x, y: (w / 2 + x, -h + .6 + y)
        g.add(Path([("M", [m(.14, .04)]), ("C", [m(.32, .1), m(.3, -.16), m(.38, -.12)])]), None, 1, "#8A7A7E", .03)
        g.add(parse("M-.24 .08C-.16 -.16 .12 -.18 .18 .06C.18 .12 -.2 .12 -.24 .08Z").map(m), "#8A7A7E")
        g.add(oval(*m(-.07, -.1), .07), "#E59A94")
        g.add(oval(*m(-.16, .02), .018), "#26313A")
        for i in range(2):
            g.add(rect(.2 + i * .08, -.28 + i * .1, w - .4 - i * .16, .05, .02), "#85695A", .7)
        return a
    if subject == "forest":                                    # one of them has ears
        g.add(rect(0, -h, w, h, .02), lin(0, -h, 0, 0, (0, "#DDE9E6"), (1, "#F7F3E6")))
        g.add(oval(w * .72, -h * .78, .11), s.second)
        for x, k, c in ((.2, .62, mix(s.accent, "#3F6E66", .3)), (.74, .54, mix(s.accent, "#3F6E66", .3)), (.47, .84, "#3F6E66")):
            g.add(rect(x - .03, -.2, .06, .12), s.wood)
            for i in range(3):
                y, r = -.18 - i * k * .26, .22 - i * .045
                g.add(poly([(x - r, y), (x + r, y), (x, y - k * .42)]), c)
        for x in (.4, .54):
            g.add(poly([(x - .06, -.86), (x + .06, -.86), (x + (x - .47) * .5, -1.02)]), "#3F6E66")
        g.add(rect(0, -.1, w, .1), "#FFFFFF")
        return a
    if subject == "record":
        g.add(rect(0, -h, w, h, .02), s.second)
        g.add(rect(0, -.3, w, .3, .02), s.cloth)
        for r, c in ((.37, "#26313A"), (.31, "#3A4852"), (.295, "#26313A"), (.23, "#3A4852"), (.215, "#26313A"), (.14, s.accent), (.03, s.second)):
            g.add(oval(w / 2, -.74, r), c)
        for i in range(2):
            g.add(rect(.14, -.22 + i * .1, (.6, .4)[i], .05, .02), s.second)
        return a
    if subject == "plan":                                      # of a small door in a large one
        g.add(rect(0, -h, w, h, .02), "#2C5878")
        for i in range(1, 6):
            g.add(rect(0, -h * i / 6, w, .008), "#FFFFFF", .2)
            g.add(rect(w * i / 6, -h, .008, h), "#FFFFFF", .2)
        g.add(rect(.2, -1.04, .5, .86), None, .95, "#EAF4FA", .025)
        g.add(rect(.33, -.46, .24, .28, .1), None, .95, s.accent, .03)
        g.add(poly([(.36, -.46), (.38, -.56), (.43, -.47), (.47, -.47), (.52, -.56), (.54, -.46)], False), None, .95, s.accent, .025)
        g.add(poly([(.78, -1.04), (.78, -.18)], False), None, .9, "#EAF4FA", .015)
        for y in (-1.04, -.18):
            g.add(poly([(.74, y), (.82, y)], False), None, .9, "#EAF4FA", .015)
        g.add(rect(.08, -.12, .34, .04), "#EAF4FA", .8)
        return a
    g.add(rect(0, -h, w, h, .02), lin(0, -h, 0, 0, (0, "#2B2450"), (.6, "#6A3A86"), (1, "#FF5FA8")))
    g.add(oval(w * .64, -h * .66, .2), "#FFE3A6")
    for i, (x, k) in enumerate(((.06, .5), (.24, .74), (.42, .42), (.6, .62), (.76, .36))):
        g.add(rect(x, -k, .15, k), "#1A1838")
        for j in range(int(k / .13)):
            g.add(rect(x + .04 + j % 2 * .05, -k + .05 + j * .12, .035, .05), s.light[(i + j) % 2] if s.light else s.accent)
    for i in range(9):                                         # rain
        x, y = .08 + i * 37 % 80 / 100, -1.1 + i * 53 % 90 / 100
        g.add(poly([(x, y), (x - .05, y + .17)], False), None, .7, "#BFE3F2", .014)
    return a


def neon_cat(s):
    """The city's animal, in glass: it runs round the attic's window and leaves the view free. Pivot: its middle on the wall."""
    a = Art()
    light = s.light or (s.accent, s.second)
    g = C.front(a, 0, .04, 0)
    r = 1.24
    head = Path(arc(0, 0, r, -14, 194)) + Path([("L", [(-1.36, -.98)])]) + Path(arc(0, 0, r, 236, 304, False)) + Path([("L", [(1.36, -.98)]), ("Z", [])])
    lines = [head, poly([(-.13, .5), (.13, .5), (0, .64)]), Path(arc(-.17, .66, .17, 0, 150)), Path(arc(.17, .66, .17, 30, 180))]
    lines += [poly([(k * 1.02, y), (k * 1.5, y + d)], False) for k in (-1, 1) for y, d in ((.16, -.05), (.42, .06))]
    for i, p in enumerate(lines):
        for w, o in ((.3, .12), (.17, .22), (.075, 1)):
            g.add(p, None, o, light[i > 0], w)
        g.add(p, None, .9, "#FFFFFF", .026)
    return a


def lamp(s):
    """A bulb under glass that holds a storm. Pivot: its foot."""
    a = Art()
    light = s.light or ("#FFE3A6", s.accent)
    x, y = C.p(0, 0, 0)
    a.add(oval(x, y, 62, 30), rad(x, y, 62, (0, light[0], .5), (1, light[0], 0)))
    solid(a, C, oval(0, 0, .2), "z", (0, 0, 0), .14, s.body, edge=.7)
    x, y = C.p(0, 0, .14)
    glow(a, x, y - 40, 84, light[1], .45)
    a.add(parse("M-18 0C-18 -12 -34 -22 -34 -46C-34 -70 -18 -84 0 -84C18 -84 34 -70 34 -46C34 -22 18 -12 18 0Z").map(lambda u, v: (x + u, y + v)), lin(x - 34, y, x + 34, y, (0, "#E6F7FA"), (.5, "#8FB6D6"), (1, "#5A5FA6")), .55)
    a.add(poly([(x + 8, y - 76), (x - 12, y - 42), (x + 2, y - 44), (x - 8, y - 8), (x + 16, y - 50), (x + 2, y - 48)]), "#FFFFFF")
    a.add(poly([(x + 8, y - 76), (x - 12, y - 42), (x + 2, y - 44), (x - 8, y - 8), (x + 16, y - 50), (x + 2, y - 48)]), None, .8, light[0], 3)
    a.add(parse("M-24 -34C-26 -56 -16 -70 -6 -75").map(lambda u, v: (x + u, y + v)), None, .7, "#FFFFFF", 3.5)
    return a


def rack(s):
    """A closed mining rig with a voice. Pivot: its far left foot."""
    a = Art()
    L, D, h = 2.3, .8, 1.7
    ground(a, s, L, D)
    light = s.light or (s.accent, s.second)
    B(a, 0, 0, .1, L, D, h, s.body, .06, ew=2)
    f = C.front(a, 0, D, h + .1)
    for j in range(3):
        f.add(rect(.12, .14 + j * .52, L - .24, .42, .06), "#10142A")
        for i in range(5):
            x, y = .36 + i * .4, .35 + j * .52
            f.add(oval(x, y, .155), light[(i + j) % 2], .3)
            f.add(oval(x, y, .12), None, 1, light[(i + j) % 2], .035)
            f.add(oval(x, y, .04), "#FFF3DC")
    neon(f, .12, .05, L - .24, .04, light)
    for i, (u, v) in enumerate(((.7, .35), (.98, .45), (.84, .4))):
        solid(a, C, oval(u, v, .15), "z", (0, 0, h + .1 + (.06 if i == 2 else 0)), .06, "#FFC94D", edge=.8)
    return a


def wallpapered(s):
    """The Attic's walls in the paper of a set."""
    return attic(paper_of(s), {"SCANDINAVIAN": "#D9E2DC", "INDUSTRIAL": "#5C6970", "CYBERPUNK": "#3B3F78"}.get(s.name, SAGE))


def draw(item):
    """The picture of an entry; None for a type that nobody has drawn."""
    kind, first, is_office = item["Type"], item["Set"].startswith("START"), item["ID"].startswith("Of")
    s = STYLES.get(item["Set"].split()[0], STYLES["START"])
    if first:                                                  # as the rooms look when the game begins
        beginnings = {
            "PCShelf": lambda: (office.cabinet_shelf if is_office else shelf)(item["Capacity"]), "OSTable": office.table if is_office else desk,
            "Workbench": office.counter if is_office else workbench, "Chair": (lambda: chair("#5FA3B0")) if is_office else chair, "Monitor": office.monitors, "ArmChair": armchair, "Rug": rug,
            "Garland": bunting, "MonitorPoster": lambda: poster(1), "Sofa": office.sofa, "Carpet": office.carpet, "Curtains": office.curtains, "Lamp": office.banker_lamp,
            "Picture": office.picture, "Plant": lambda: plant(1.3, office.BRASS), "WallShelf": office.wall_shelf, "MiningRig": office.rig}
        if kind in beginnings:
            return beginnings[kind]()
    subject = {"START": "mouse", "SCANDINAVIAN": "forest", "RETRO": "record", "INDUSTRIAL": "plan"}.get(s.name, "city")
    kinds = {
        "PCShelf": lambda: pc_shelf(s, item["Capacity"], is_office), "OSTable": lambda: desk_(s, not is_office), "Workbench": lambda: (counter if is_office else bench_)(s), "Monitor": lambda: monitor(s), "Chair": lambda: chair_(s),
        "ArmChair": lambda: seat(s, 1.75, 1), "Sofa": lambda: seat(s, 3.1, 3 if s is STYLES["RETRO"] else 2), "Bed": lambda: bed(s), "Rug": lambda: rug_(s), "Carpet": lambda: rug_(s, round_=True),
        "Garland": lambda: bulbs(s), "Nightstand": lambda: small_table(s), "TV": lambda: television(s), "Wallpaper": lambda: wallpaper_(s), "WallShelf": lambda: wall_shelf(s, 3.2 if is_office else 1.1),
        "WindowPoster": lambda: poster_(s, subject), "MonitorPoster": lambda: poster_(s, subject), "NightStandPoster": lambda: poster_(s, subject), "TopNeon": lambda: neon_cat(s),
        "Picture": lambda: poster_(s, subject), "Lamp": lambda: lamp(s), "MiningRig": lambda: rack(s), "Plant": lambda: plant(1.3, s.accent), "Curtains": lambda: office.curtains(s.cloth)}
    return kinds[kind]() if kind in kinds else None


def sprites():
    with open(os.path.join(DATA, "InteriorItems.json"), encoding="utf-8") as f:
        rooms = json.load(f)
    drawn = {"interior-" + item["ID"]: draw(item) for room in ("attic", "office") for item in rooms[room]}
    # In the room they hang far apart, which says nothing in a list.
    drawn.update({"tile-" + item["ID"]: office.curtain(STYLES[item["Set"].split()[0]].cloth) for item in rooms["office"] if item["Type"] == "Curtains"})
    drawn.update({"attic-" + item["ID"]: wallpapered(STYLES[item["Set"].split()[0]]) for item in rooms["attic"] if item["Type"] == "Wallpaper"})
    return {name: art for name, art in drawn.items() if art}
