"""The attic and its furniture, in the room's camera: one floor unit is 64 x 32 canvas units."""
import random
from kit import *
from bits import *
import parts

C = ROOM
OAK, HONEY, WALNUT = "#C98F5C", "#DDA468", "#8A5A42"
CREAM, SAGE, TEAL, ROSE, MUSTARD = "#F2E0BF", "#7FAF9E", "#2F6E72", "#E58E7C", "#E9B44C"
X, Y, KNEE, PEAK = 10, 8.5, 2.9, 5.0
STREET = 4.2                                                  # how deep below the attic's floor the street lies


def B(a, x, y, z, w, d, h, col, r=.05, **kw):
    kw.setdefault("edge", .6)
    kw.setdefault("ew", 1.6)
    return box(a, C, x, y, z, w, d, h, col, r, **kw)


def stripes(pl, w, height, t):
    """The wallpaper that the attic came with: thin stripes on cream."""
    p = Path()
    for i in range(int(w / .34)):
        x = .17 + i * .34
        p += rect(x, -height(x), .1, height(x))
    pl.add(p, tone("#EBCDA0", t), .75)


def attic(paper=stripes, panels=SAGE):
    """Floor and two walls with the house below them, in any wallpaper and with panels of any colour. Pivot: the far corner of the floor."""
    a = Art()
    rnd = random.Random(9)
    # the two floors underneath, as the house shows them with its roof closed
    shadow(a, C, -.25, -.25, X + .5, Y + .5, z=-STREET, spread=1.2, o=.5, steps=18)
    brick, deep = "#33545C", STREET - .35
    for pl, w, t in ((C.front(a, -.25, Y + .25, -.35), X + .5, .6), (C.side(a, X + .25, Y + .25, -.35), Y + .5, .25)):
        pl.add(rect(0, 0, w, deep), lin(0, 0, 0, deep, (0, tone(brick, t)), (1, tone(mix(brick, "#0F2730", .6), t))))
        n = int(w / 1.9)
        for j in range(2):
            for i in range(n):
                x, y = (w - n * 1.9) / 2 + i * 1.9 + .45, .65 + j * 1.75
                if t == .6 and j and i == 2:                   # the front door, with a flap
                    pl.add(rect(x - .3, y - .15, 1.5, deep - y + .15, .1), "#4A2C22")
                    pl.add(rect(x - .15, y - .03, 1.2, deep - y + .03), "#A8481C")
                    pl.add(rect(x + .1, y + .85, .7, deep - y - .85, .2), "#4A2C22")
                    pl.add(oval(x + .85, y + .65, .08), "#F2D9B0")
                    continue
                on = rnd.random() < .7
                pl.add(rect(x - .09, y - .09, 1.18, 1.23, .1), mix(tone(brick, t), "#0F2730", .25 + j * .2))
                pl.add(rect(x, y, 1, 1.05, .06), lin(0, y, 0, y + 1.05, (0, "#FFC267"), (1, "#E8823E")) if on else mix("#1B3D49", "#0F2730", j * .3), .92 - j * .14 if on else 1)
                pl.add(rect(x + .46, y, .08, 1.05), mix(tone(brick, t), "#0F2730", .3 + j * .2))
                if on:
                    pl.add(rect(x, y + 1.05, 1, .1), "#FFC267", .25)
        pl.add(rect(0, 0, w, .16), DUSK, .35)
    # floor slab
    solid(a, C, rect(-.25, -.25, X + .5, Y + .5, .02), "z", (0, 0, -.38), .36, "#A9714C", edge=.9, ew=2)
    t = C.top(a, 0, 0, 0)
    t.add(rect(0, 0, X, Y), OAK)
    n = 17
    d = Y / n
    for i in range(n):
        x = 0
        off = (i * 3.7) % 3.1
        cuts = [0] + [v for v in (off, off + 3.3, off + 6.4, off + 9.1) if 0 < v < X] + [X]
        for p, q in zip(cuts, cuts[1:]):
            t.add(rect(p, i * d, q - p, d), lift(mix(OAK, HONEY, rnd.random() * .8), (rnd.random() - .5) * .035))
        t.add(rect(0, i * d, X, .022), "#8A5738", .55)
        for q in cuts[1:-1]:
            t.add(rect(q, i * d, .025, d), "#8A5738", .55)
    # light pools and shade on the floor
    t.add(rect(0, 0, X, Y), lin(0, Y, X, 0, (0, DUSK, .2), (.4, DUSK, 0), (1, DUSK, 0)))
    t.add(rect(0, 0, X, 1.1), lin(0, 0, 0, 1.1, (0, DUSK, .3), (1, DUSK, 0)))
    t.add(rect(0, 0, 1.3, Y), lin(0, 0, 1.3, 0, (0, DUSK, .34), (1, DUSK, 0)))
    # walls: low on the left, the gable on the right
    solid(a, C, rect(-Y, -KNEE, Y + .25, KNEE), "x", (-.25, 0, 0), .25, CREAM, edge=0)
    gable = poly([(0, 0), (0, -KNEE), (X / 2, -PEAK), (X, -KNEE), (X, 0)])
    solid(a, C, gable, "y", (0, -.25, 0), .25, CREAM, edge=0)
    w = C.side(a, 0, Y, 0)
    g = C.front(a, 0, 0, 0)
    for pl, W_, t0, shape in ((w, Y, .36, rect(0, -KNEE, Y, KNEE)), (g, X, .72, gable)):
        pl.add(shape, tone(CREAM, t0))
        paper(pl, W_, (lambda x: KNEE) if pl is w else (lambda x: KNEE + (PEAK - KNEE) * (1 - abs(x - X / 2) / (X / 2))), t0)
        pl.add(rect(0, -1.06, W_, 1.06), tone(panels, t0))    # panelling
        p = Path()
        for i in range(int(W_ / .62)):
            p += rect(.1 + i * .62, -.9, .48, .68, .03)
        pl.add(p, tone(lift(panels, -.045), t0))
        pl.add(rect(0, -1.14, W_, .12), tone("#FFF0D2", t0))
        pl.add(rect(0, -.14, W_, .14), tone("#FFF0D2", t0 - .1))
    # rafters along the slopes
    k = .26
    for x0, x1 in ((0, X / 2), (X / 2, X)):
        h0, h1 = (KNEE, PEAK) if x0 == 0 else (PEAK, KNEE)
        g.add(poly([(x0, -h0), (x1, -h1), (x1, -h1 + k), (x0, -h0 + k)]), tone(WALNUT, .6))
        g.add(poly([(x0, -h0 + k), (x1, -h1 + k), (x1, -h1 + k + .1), (x0, -h0 + k + .1)]), DUSK, .16)
    g.add(rect(0, -KNEE, .2, KNEE), tone(WALNUT, .5))
    g.add(rect(X - .2, -KNEE, .2, KNEE), tone(WALNUT, .55))
    w.add(rect(0, -KNEE, Y, .2), tone(WALNUT, .3))
    w.add(rect(0, -KNEE, .2, KNEE), tone(WALNUT, .25))
    w.add(rect(0, -KNEE + .2, Y, .1), DUSK, .16)
    # shade in the corner, warmth on the lit wall
    g.add(gable, lin(0, 0, 2.4, 0, (0, DUSK, .24), (1, DUSK, 0)))
    g.add(gable, lin(X, -PEAK, X * .45, 0, (0, DUSK, .26), (1, DUSK, 0)))
    w.add(rect(0, -KNEE, Y, KNEE), lin(Y, 0, Y - 2.2, 0, (0, DUSK, .22), (1, DUSK, 0)))
    return a


def window(r=False):
    """A window in the lit wall, the city outside. Pivot: its lower left corner on the wall."""
    a = Art()
    g = C.front(a, 0, .0, 0)
    W_, H = 1.9, 1.62
    g.add(rect(-.16, -H - .16, W_ + .32, H + .32, .08), tone("#FFF0D2", .5))
    g.add(rect(0, -H, W_, H, .03), lin(0, -H, 0, 0, (0, "#274B68"), (.6, "#4D7383"), (1, "#E8A07A")))
    g.add(oval(1.42, -1.32, .2), "#FFF0D2")
    g.add(oval(1.34, -1.37, .17), "#335A72")
    g.add(poly([(0, 0), (0, -.5), (.3, -.5), (.3, -.7), (.55, -.86), (.8, -.7), (.8, -.42), (1.1, -.42), (1.1, -.62), (1.5, -.62), (1.5, -.34), (1.9, -.34), (1.9, 0)]), "#1D3E50")
    for x, y in ((.42, -.56), (.6, -.56), (.15, -.34), (1.2, -.5), (1.34, -.34), (1.68, -.2)):
        g.add(rect(x, y, .09, .12), "#FFC267")
    g.add(rect(W_ / 2 - .05, -H, .1, H), tone("#FFF0D2", .6))
    g.add(rect(0, -H * .54, W_, .09), tone("#FFF0D2", .6))
    g.add(rect(0, -H, W_, .08), DUSK, .3)
    B(a, -.26, 0, -.14, W_ + .52, .34, .12, "#FFF0D2", .03)
    return a


def porthole():
    """The round window of the gable, with the city and its moon. Pivot: its middle on the wall."""
    a = Art()
    g = C.front(a, 0, .0, 0)
    R = .98
    g.add(oval(.03, .06, R + .17), DUSK, .2)
    g.add(oval(0, 0, R + .16), tone(WALNUT, .55))
    g.add(oval(0, 0, R + .1), tone("#FFF0D2", .62))
    g.add(oval(0, 0, R), lin(0, -R, 0, R, (0, "#1F4562"), (.55, "#4B7486"), (1, "#F0A57C")))
    for x, y, r in ((-.5, -.42, .022), (-.2, -.66, .016), (.1, -.34, .018), (-.68, -.06, .016), (.66, -.1, .016)):
        g.add(oval(x, y, r), "#FFF0D2")
    g.add(oval(.4, -.4, .24), "#FFF0D2")
    g.add(oval(.48, -.46, .2), "#2F5972")
    sky = poly([(-.86, .2), (-.62, .2), (-.62, .06), (-.42, -.08), (-.22, .06), (-.22, .3), (.06, .3), (.06, .14), (.34, .14), (.34, .34), (.6, .34), (.6, .2), (.88, .2), (.78, .58), (.5, .84), (0, .97), (-.5, .84), (-.78, .58)])
    g.add(sky, "#1B3A4C")
    for x, y in ((-.54, .14), (-.36, .14), (-.5, .4), (-.1, .44), (.14, .26), (.24, .42), (.5, .46), (.7, .34), (-.7, .36), (.1, .62)):
        g.add(rect(x, y, .07, .1), "#FFC267")
    g.add(rect(-.045, -R, .09, 2 * R), tone("#FFF0D2", .66))
    g.add(rect(-R, -.045, 2 * R, .09), tone("#FFF0D2", .66))
    g.add(Path(arc(0, 0, R - .05, 170, 300)), None, .3, DUSK, .09)
    return a


STEP = 1.68                                                   # room that one computer takes on a shelf


def shelf(n=4, legs=True):
    """One board with n places for computers, on legs or on brackets. a.places: where each stands. Pivot: its far left corner."""
    a = Art()
    L, D = n * STEP + .24, 1.04
    z = .34 if legs else 0
    if legs:
        shadow(a, C, 0, 0, L, D, r=.05, spread=.3)
        for x, y in ((.1, .1), (L - .26, .1), (.1, D - .24), (L - .26, D - .24)):
            B(a, x, y, 0, .16, .14, z, "#2F4A55", .02)
    else:
        g = C.front(a, 0, .0, 0)
        g.add(rect(0, 0, L, .34), lin(0, 0, 0, .34, (0, DUSK, .34), (1, DUSK, 0)))
        for x in (.4, L - .5):
            s = solid(a, C, poly([(-.9, .02), (0, .02), (0, .55)]), "x", (x, 0, 0), .09, "#2F4A55", edge=.5, hard=True)
    B(a, 0, 0, z, L, D, .17, HONEY, .05, ew=2)
    t = C.top(a, 0, 0, z + .17)
    for i in range(n):
        t.add(rect(.2 + i * STEP, .16, STEP - .24, .74, .1), DUSK, .13)
    a.places = [(.16 + i * STEP, .18, z + .17) for i in range(n)]
    return a


def workbench():
    """The table where computers are built, along the left wall. Pivot: its far left foot."""
    a = Art()
    W_, L, H = 1.55, 3.5, 1.02
    shadow(a, C, 0, 0, W_, L, spread=.35)
    w = C.side(a, .02, L, 2.62)                                # tool board on the wall
    w.add(rect(.2, 0, L - .4, 1.3, .08), tone("#E8823E", .42))
    w.add(rect(.28, .08, L - .56, 1.14, .05), tone("#F29A54", .42))
    holes(w, .35, .12, L - .7, 1.06, 18, 7, DUSK, .35, "dot", .3)
    for x, h, col in ((.62, .62, "#C3CDD1"), (.86, .52, "#C3CDD1"), (1.1, .42, "#C3CDD1")):
        w.add(rect(x, .24, .07, h, .03), tone(col, .5))
        w.add(rect(x - .035, .24 + h - .02, .14, .26, .06), tone(TEAL if x < 1 else ROSE, .6))
    w.add(ring(1.62, .5, .23, .14), tone("#F2E0BF", .5), eo=True)
    w.add(rect(2.06, .25, .12, .68, .05), tone("#C3CDD1", .5))
    w.add(oval(2.12, .3, .15), tone("#C3CDD1", .5))
    w.add(rect(2.09, .12, .06, .16), tone("#F29A54", .42))
    w.add(rect(2.42, .3, .5, .4, .04), tone("#FFF3DC", .62))
    w.add(rect(2.49, .38, .3, .04), TEAL, .8)
    w.add(rect(2.49, .48, .36, .04), TEAL, .5)
    w.add(oval(2.67, .31, .035), "#E8504A")
    for x, y in ((.08, .08), (.08, L - .24), (W_ - .24, .08), (W_ - .24, L - .24)):
        B(a, x, y, 0, .16, .16, H - .14, "#2F4A55", .02)
    B(a, .1, 1.95, .2, W_ - .25, 1.35, .72, TEAL, .04)         # drawers
    s = C.side(a, W_ - .15, 3.3, .92)
    for i in range(3):
        s.add(rect(.07, .05 + i * .225, 1.2, .18, .03), tone(lift(TEAL, .05), .3))
        s.add(rect(.52, .1 + i * .225, .3, .05, .02), MUSTARD)
    t, f, s = B(a, 0, 0, H - .14, W_, L, .16, HONEY, .06, ew=2)
    t.add(rect(.25, .42, 1.15, 1.75, .06), tone("#3F8C86", .8))  # mat
    t.add(rect(.3, .47, 1.05, 1.65, .05), None, .5, "#FFF3DC", .012)
    for i in range(1, 5):
        t.add(rect(.3, .47 + i * .33, 1.05, .012), "#FFF3DC", .2)
    z = H + .02
    # a board on the mat
    t2, _, _ = B(a, .48, .72, z, .74, .92, .04, "#1F4F4B", .02, edge=.4)
    for x, y, w_, d_, h_, col in ((.06, .06, .12, .34, .09, "#E3DCCB"), (.29, .16, .22, .22, .04, "#C3CDD1"), (.57, .1, .03, .38, .09, "#33424D"), (.63, .1, .03, .38, .09, "#FF8A3C"), (.08, .56, .42, .05, .05, "#E3DCCB"), (.5, .66, .18, .18, .05, "#E3DCCB")):
        B(a, .48 + x, .72 + y, z + .04, w_, d_, h_, col, .01, edge=.4, ew=1)
    # box of screws, mug, lamp
    B(a, .3, 2.5, z, .42, .55, .16, MUSTARD, .03)
    tt = C.top(a, .3, 2.5, z + .16)
    tt.add(rect(.05, .05, .32, .45, .02), tone("#8A5A42", .4))
    for i in range(9):
        tt.add(oval(.1 + (i % 3) * .1, .12 + (i // 3) * .13, .028), "#DCE5E6")
    a2 = C.p(1.18, 2.75, z)
    solid(a, C, oval(1.18, 2.75, .1), "z", (0, 0, z), .2, ROSE, edge=.5)
    C.top(a, 0, 0, z + .2).add(oval(1.18, 2.75, .075), "#5A3426")
    return a


def desk_lamp():
    """An arm lamp with its pool of light. Pivot: its foot."""
    a = Art()
    solid(a, C, oval(0, 0, .17), "z", (0, 0, 0), .05, "#E8504A", edge=.6)
    p = [C.p(0, 0, .05), C.p(-.06, -.12, .62), C.p(.26, .2, 1.02)]
    a.add(poly(p, False), None, 1, "#26313A", 6)
    a.add(poly(p, False), None, 1, "#B9C4C8", 2.5)
    x, y = p[2]
    a.add(poly([(x - 8, y + 2), (x + 12, y + 2), (x + 62, y + 96), (x - 52, y + 96)]), lin(x, y, x, y + 96, (0, "#FFE3A6", .42), (1, "#FFE3A6", 0)))
    a.add(Path([("M", [(x - 24, y + 10)]), ("C", [(x - 22, y - 12), (x - 8, y - 18), (x + 4, y - 16)]), ("C", [(x + 20, y - 14), (x + 28, y + 2), (x + 28, y + 12)]), ("Z", [])]), lin(x - 20, y, x + 26, y, (0, "#F26A5A"), (1, "#A8353C")))
    a.add(oval(x + 2, y + 11, 26, 6.5), "#FFEFC4")
    return a


def desk():
    """The table with the monitor. Pivot: its far left foot."""
    a = Art()
    W_, L, H = 1.35, 2.7, .98
    shadow(a, C, 0, 0, W_, L, spread=.35)
    for y in (.1, L - .3):
        B(a, .08, y, 0, W_ - .2, .2, H - .12, WALNUT, .03)
    B(a, 0, 0, H - .12, W_, L, .13, "#F2E0BF", .08, ew=2)
    z = H + .01
    solid(a, C, rect(.28, .95, .42, .8, .1), "z", (0, 0, z), .04, "#33424D", edge=.4)
    B(a, .4, 1.26, z, .1, .18, .36, "#33424D", .02)
    B(a, .42, .4, z + .28, .1, 1.9, 1.12, "#33424D", .03)
    s = C.side(a, .52, 2.3, z + 1.4)
    s.add(rect(.06, .06, 1.78, .98, .04), lin(0, 0, 1.8, 1, (0, "#63D0C0"), (1, "#2C7C86")))
    s.add(poly([(.06, 1.04), (.06, .74), (.5, .5), (.86, .78), (1.2, .56), (1.84, .9), (1.84, 1.04)]), "#1D5562")
    s.add(oval(1.42, .34, .14), "#FFD27A")
    s.add(rect(.3, .24, .72, .44, .03), "#FFF3DC")
    s.add(rect(.3, .24, .72, .1, .02), "#FF8A3C")
    for i in range(3):
        s.add(rect(.37, .42 + i * .075, .5 - i * .12, .035), "#33424D", .5)
    t, _, _ = B(a, .84, .8, z, .34, 1.0, .05, "#F7EDDA", .04)
    for j in range(3):
        for i in range(9):
            t.add(rect(.04 + j * .09, .05 + i * .1, .07, .08, .01), tone("#FF8A3C" if (i, j) == (0, 0) else "#C9BFAF", .8))
    solid(a, C, oval(1.0, 2.08, .08, .11), "z", (0, 0, z), .06, "#F7EDDA", edge=.5)
    return a


def chair(col=MUSTARD):
    a = Art()
    shadow(a, C, -.42, -.42, .84, .84, r=.4, spread=.2)
    for k in range(5):
        t = math.radians(72 * k + 10)
        p0, p1 = C.p(0, 0, .1), C.p(.4 * math.cos(t), .4 * math.sin(t), .05)
        a.add(poly([p0, p1], False), None, 1, "#26313A", 8)
        a.add(oval(*p1, 5), "#3E505C")
    solid(a, C, oval(0, 0, .06), "z", (0, 0, .08), .42, "#3E505C", edge=0)
    solid(a, C, rect(-.38, -.4, .76, .8, .2), "z", (0, 0, .48), .15, col, edge=.7)
    solid(a, C, rect(-.38, -1.36, .76, .8, .24), "x", (.3, 0, 0), .12, col, edge=.7)
    return a


def armchair(col=TEAL):
    """A deep chair, facing the lower left. Pivot: its far left foot."""
    a = Art()
    W_, D = 1.75, 1.5
    shadow(a, C, 0, 0, W_, D, r=.2, spread=.35)
    for x, y in ((.15, D - .25), (W_ - .25, D - .25), (W_ - .25, .15)):
        B(a, x, y, 0, .1, .1, .16, WALNUT, .02)
    B(a, 0, 0, .14, W_, .46, 1.16, col, .2, ew=2)
    B(a, 0, .2, .14, .36, D - .2, .66, col, .16, ew=2)
    B(a, .3, .4, .14, W_ - .6, D - .42, .34, lift(col, -.03), .08)
    B(a, .33, .42, .44, W_ - .66, D - .42, .2, lift(col, .07), .14, ew=2)
    solid(a, C, rect(.52, -1.26, .66, .6, .16), "y", (0, .5, 0), .16, "#FF9A55", edge=.8)
    B(a, W_ - .36, .2, .14, .36, D - .2, .66, col, .16, ew=2)
    return a


def rug(w=3.9, d=3.1):
    a = Art()
    t = C.top(a, 0, 0, 0)
    t.add(rect(.04, .06, w, d, .55), DUSK, .22)
    t.add(rect(0, 0, w, d, .55), "#E27A5F")
    t.add(rect(.14, .14, w - .28, d - .28, .45), "#FFE9C7")
    t.add(rect(.24, .24, w - .48, d - .48, .38), "#D9684F")
    cx, cy = w / 2, d / 2
    t.add(oval(cx, cy, 1.02, .92), "#FFE9C7")
    t.add(oval(cx, cy, .92, .82), "#2F6E72")
    # a cat's head in the weave, turned so that it looks at the player
    def up(p):
        return p.map(lambda u, v: (cx + (u + v) * .707, cy + (v - u) * .707))
    t.add(up(parse("M-.56 .05L-.54 -.66L-.2 -.4L.2 -.4L.54 -.66L.56 .05C.54 .66 -.54 .66 -.56 .05Z")), "#FFC76B")
    for s in (-1, 1):
        t.add(up(oval(s * .24, .02, .08, .12)), "#1B3A45")
    t.add(up(poly([(-.08, .24), (.08, .24), (0, .34)])), "#D9684F")
    return a

FOLD = 1.5                                                    # how much of a rug comes up with its corner


def rug_lump():
    """What something square does to the rug that lies on it. Pivot: the rug's corner, which all rugs have in the same place."""
    a = Art()
    t = C.top(a, 0, 0, 0)
    x, y, k = .5, -.95, .46
    t.add(rect(x - .05, y - .02, k + .12, k + .12, .14), DUSK, .2)
    t.add(rect(x, y, k, k, .1), "#FFF3DC", .2)
    t.add(poly([(x + .04, y + k), (x + .04, y + .04), (x + k, y + .04)], False), None, .5, "#FFF3DC", .05)
    t.add(poly([(x + .06, y + k), (x + k, y + k), (x + k, y + .06)], False), None, .3, DUSK, .05)
    return a


def rug_floor():
    """The floor where the rug's corner lay. Pivot: that corner."""
    a = Art()
    t = C.top(a, 0, 0, 0)
    bare = poly([(-.08, .12), (FOLD + .16, .12), (-.08, -FOLD - .06)])
    t.add(bare, lin(0, 0, FOLD / 2, -FOLD / 2, (0, mix(OAK, HONEY, .2)), (.55, "#A86F45"), (1, "#5E3A28")))
    for y in (0, -.5, -1):                                     # the joints between the boards
        t.add(poly([(-.08, y), (FOLD + y, y)], False), None, .5, "#7A4A30", .022)
    return a


def rug_flap():
    """The corner itself, turned over onto the rug. Pivot: where it lay."""
    a = Art()
    t = C.top(a, 0, 0, 0)
    r = .42
    flap = Path([("M", [(0, -FOLD)]), ("L", [(FOLD - r, -FOLD)]), ("C", [(FOLD - .1, -FOLD), (FOLD, -FOLD + .1), (FOLD, -FOLD + r)]), ("L", [(FOLD, 0)]), ("Z", [])])
    t.add(flap.map(lambda x, y: (x + .12, y + .02)), DUSK, .3)
    t.add(flap, lin(FOLD / 2, -FOLD / 2, FOLD, -FOLD, (0, "#A98457"), (.25, "#E3C594"), (1, "#D2AD78")))
    for i in range(1, 7):                                      # it is woven
        k = FOLD * i / 7
        t.add(poly([(k, -k), (FOLD - .05, -k)], False), None, .35, "#A98457", .03)
    t.add(poly([(0, -FOLD), (FOLD, 0)], False), None, .5, "#FFF3DC", .06)
    return a


def plant(h=1.0, pot=ROSE):
    a = Art()
    shadow(a, C, -.26, -.26, .52, .52, r=.26, spread=.2)
    solid(a, C, oval(0, 0, .25), "z", (0, 0, 0), .44, pot, edge=.7)
    C.top(a, 0, 0, .44).add(oval(0, 0, .2), "#5A3B2C")
    x, y = C.p(0, 0, .44)
    k = h * 78
    for i, (dx, dy, w) in enumerate(((-.62, .5, .2), (.66, .42, .2), (-.38, .86, .19), (.44, .82, .2), (-.82, .16, .16), (.84, .08, .16), (.02, 1.06, .2))):
        tx, ty = x + dx * k * .8, y - dy * k
        mx, my = x + dx * k * .22, y - dy * k * .8 - 8
        nx, ny = (ty - y), -(tx - x)
        L = math.hypot(nx, ny)
        nx, ny = nx / L * w * k * .7, ny / L * w * k * .7
        col = ["#3F8F6B", "#2C6E5C", "#57A876", "#2F7A60", "#3F8F6B", "#245E52", "#6FBF83"][i]
        a.add(Path([("M", [(x, y)]), ("C", [(mx + nx, my + ny), (mx + nx, my + ny), (tx, ty)]), ("C", [(mx - nx, my - ny), (mx - nx, my - ny), (x, y)]), ("Z", [])]), col)
        a.add(Path([("M", [(x, y)]), ("C", [(mx, my), (mx, my), (x + (tx - x) * .9, y + (ty - y) * .9)])]), None, .35, "#D6F0C0", 1.5)
    return a


def carton(w=.9, d=.7, h=.6, open_=False, col="#C98F5C"):
    a = Art()
    shadow(a, C, 0, 0, w, d, r=.02, spread=.2)
    t, f, s = B(a, 0, 0, 0, w, d, h, col, 0)
    if open_:
        t.add(rect(.04, .04, w - .08, d - .08), "#6B432F")
        f0 = C.p(0, d, h), C.p(w, d, h), C.p(w, d + .24, h - .12), C.p(0, d + .24, h - .12)
        a.add(poly(list(f0)), tone(lift(col, .05), .8))
        f1 = C.p(w, 0, h), C.p(w, d, h), C.p(w + .26, d, h - .08), C.p(w + .26, 0, h - .08)
        a.add(poly(list(f1)), tone(col, .5))
    else:
        t.add(rect(w / 2 - .07, 0, .14, d), "#F2E0BF", .85)
        f.add(rect(w / 2 - .07, 0, .14, .2), "#E3CDA8", .85)
        mark(f, "Pawlonia", w * .58, h * .42, .24, "#6B432F", .7)
    return a


def humming_box(winks=False):
    """Nine, as it is in the attic before anybody has built it anything: beige, warm, and not plugged in. Pivot: its far left foot."""
    a, shell = Art(), "#F0DEBC"
    shadow(a, C, 0, 0, .8, .62, spread=.2)
    a.add(parse("M0 0C12 10 2 20 14 26").map(lambda x, y: (C.p(.8, .3, 0)[0] + x, C.p(.8, .3, 0)[1] + y)), None, 1, "#C4521F", 4)
    px, py = C.p(.8, .3, 0)
    a.add(rect(px + 11, py + 23, 10, 8, 2), "#FFF3DC")
    t, f, s = B(a, 0, 0, 0, .8, .62, .2, shell, .04)
    f.add(rect(.08, .07, .34, .04, .01), "#2A3A40")
    f.add(oval(.68, .1, .03), "#57D3A2")
    t, f, s = B(a, .07, .05, .24, .66, .5, .56, shell, .07, ew=2)
    f.add(rect(.06, .06, .54, .36, .07), tone(shell, .3))
    f.add(rect(.08, .08, .5, .32, .06), "#0C1E26")
    for x in (.2, .4):
        f.add(rect(x - .02, .22, .1, .03, .01) if winks and x > .3 else rect(x, .16, .06, .14, .01), "#B8FFE4")
    f.add(rect(.26, .44, .14, .1, .02), "#FFF9EC")
    for i in range(4):
        s.add(rect(.1, .12 + i * .08, .28, .03), tone(shell, 0), .6)
    for x, lean in ((.1, .02), (.48, .16)):
        solid(a, C, poly([(x, 0), (x + lean, -.24), (x + .2, 0)]), "y", (0, .3, .8), .1, "#FF8A3C", edge=.5, ew=1.4)
    return a


def door_lamp(lit=False):
    """The lamp over the house's door, which is dark until somebody pays for a bulb. Pivot: where it hangs on the wall."""
    a = Art()
    if lit:
        glow(a, *C.p(0, .25, -.2), 120, "#FFD58A", .6)
    B(a, -.04, 0, 0, .08, .3, .06, "#26333A", .01)
    t, f, s = B(a, -.15, .1, -.38, .3, .3, .32, "#FFE3A8" if lit else "#5D707C", .03)
    if lit:
        s.add(rect(0, 0, .3, .32, .03), "#FFC267")
    B(a, -.19, .06, -.07, .38, .38, .06, "#33454C", .02)
    return a


def lamp_glow():
    """The light round a lamp, which breathes. Pivot: its middle."""
    a = Art()
    glow(a, 0, 0, 210, "#FFD58A", .5)
    return a


def floor_lamp():
    a = Art()
    shadow(a, C, -.24, -.24, .48, .48, r=.24, spread=.16)
    solid(a, C, oval(0, 0, .24), "z", (0, 0, 0), .06, "#3E505C", edge=.5)
    solid(a, C, oval(0, 0, .028), "z", (0, 0, .06), 2.1, "#5D707C", edge=0)
    x, y = C.p(0, 0, 2.35)
    sh = Path([("M", [(x - 26, y - 34)]), ("L", [(x + 26, y - 34), (x + 46, y + 26)]), ("C", [(x + 30, y + 42), (x - 30, y + 42), (x - 46, y + 26)]), ("Z", [])])
    a.add(sh, lin(x - 46, y, x + 46, y, (0, "#FFF0C9"), (.45, "#FFE0A0"), (1, "#E8A860")))
    a.add(oval(x, y - 34, 26, 9), "#FFF6DE")
    return a


def cat(pose="loaf", col="#F08A45", belly="#FFE3C2", does=""):
    """The city's other inhabitants, perhaps in the moment in which one flicks an ear, or peeks or purrs because it was pressed. Pivot: the
    middle of the place where it sits."""
    a, flicks = Art(), does == "flicks"
    dk, lt = lift(mix(col, DUSK, .2), -.04), lift(mix(col, LAMP, .2), .04)
    P = parse
    a.add(oval(2, 0, 44, 17), DUSK, .22)
    if pose == "loaf":
        a.add(P("M-40 -4C-46 -36 -14 -46 10 -44C38 -42 48 -22 44 -4C40 10 -34 12 -40 -4Z"), lin(-40, -40, 40, 6, (0, lt), (.5, col), (1, dk)))
        a.add(P("M34 -6C50 -2 40 12 16 10C10 10 10 3 18 3C30 3 32 0 34 -6Z"), dk)
        for x in (0, 13, 26):
            a.add(P("M%d -43C%d -36 %d -32 %d -26" % (x, x + 4, x + 5, x + 4)), None, .8, dk, 5)
        tip = "-55 -47" if flicks else "-44 -56"
        a.add(P("M-44 -30L%s L-28 -46C-24 -47 -18 -47 -14 -46L2 -54L-1 -28C-3 -12 -40 -10 -44 -30Z" % tip), lin(-44, -50, 0, -14, (0, lt), (1, col)))
        a.add(P("M-48 -43L-42 -37L-36 -43Z" if flicks else "M-40 -49L-40 -40L-33 -45Z"), "#F2A08C")
        a.add(P("M-3 -48L-4 -39L-11 -45Z"), "#F2A08C")
        a.add(P("M-34 -30C-32 -27 -28 -27 -26 -30"), None, 1, "#33242A", 2.4)
        a.add(P("M-17 -30C-15 -27 -11 -27 -9 -30"), None, 1, "#33242A", 2.4)
        a.add(P("M-25 -23L-18 -23L-21.5 -19.5Z"), "#C75B55")
    elif pose == "sit":                                       # seen from behind, looking out
        a.add(P("M30 -4C58 -6 60 -30 50 -40C46 -44 40 -40 43 -35C50 -24 42 -14 26 -14Z"), dk)
        a.add(P("M-24 2C-34 -26 -20 -60 0 -62C20 -60 34 -26 26 2C18 10 -16 10 -24 2Z"), lin(-26, -40, 28, 0, (0, lt), (.5, col), (1, dk)))
        a.add(P("M-20 -66L-22 -92L-7 -82C-3 -84 4 -84 8 -82L23 -91L21 -66C18 -50 -17 -50 -20 -66Z"), lin(-22, -88, 22, -56, (0, lt), (1, col)))
        for y in (-50, -38, -26):
            a.add(P("M-7 %dC-3 %d 5 %d 9 %d" % (y, y + 4, y + 4, y)), None, .8, dk, 5)
        if does == "looks":                                   # over its shoulder
            for x in (-11, 5):
                a.add(oval(x, -70, 4.6, 5), "#FFE9A8")
                a.add(oval(x - 1, -69.8, 2, 4.2), "#33242A")
            a.add(P("M-5.4 -64.5L-.6 -64.5L-3 -61.8Z"), "#C75B55")
    elif pose == "curl":
        a.add(P("M-42 -8C-46 -34 -20 -42 4 -40C34 -38 48 -22 42 -6C36 12 -36 12 -42 -8Z"), lin(-40, -40, 40, 6, (0, lt), (.5, col), (1, dk)))
        a.add(P("M42 -10C44 8 6 14 -18 8C-28 5 -24 -4 -14 -3C8 0 24 -4 28 -14Z"), dk)
        tip = "-51 -23" if flicks else "-42 -32"
        a.add(P("M-36 -14L%s L-26 -27C-22 -28 -17 -27 -14 -25L-2 -32L-2 -12C-4 2 -32 2 -36 -14Z" % tip), lin(-40, -30, 0, 0, (0, lt), (1, col)))
        a.add(P("M-45 -22L-37 -17L-33 -24Z" if flicks else "M-38 -27L-36 -19L-29 -24Z"), "#F2A08C", .8)
        bend = -15 if does == "purrs" else -9
        a.add(P("M-29 -12C-27 %d -23 %d -21 -12" % (bend, bend)), None, 1, "#33242A", 2.2)
        if does == "peeks":                                   # one eye is enough
            a.add(P("M-15.5 -12C-13 -18 -7 -18 -4.5 -12C-7 -7.5 -13 -7.5 -15.5 -12Z"), "#FFD35C")
            a.add(oval(-10, -12.6, 1.7, 4), "#1C1418")
            a.add(oval(-11, -14.4, .9), "#FFFFFF")
            a.add(P("M-15.5 -12C-13 -18 -7 -18 -4.5 -12"), None, 1, "#1C1418", 1.8)
        else:
            a.add(P("M-14 -12C-12 %d -8 %d -6 -12" % (bend, bend)), None, 1, "#33242A", 2.2)
        if does == "purrs":
            a.add(P("M-19.6 -8.6L-15.4 -8.6L-17.5 -6.4Z"), "#C75B55")
            a.add(P("M-21.5 -4.6C-20 -2.6 -18 -3 -17.5 -5C-17 -3 -15 -2.6 -13.5 -4.6"), None, 1, "#33242A", 1.6)
    elif pose == "stretch":                                   # the loaf, once it has made up its mind
        a.add(P("M34 -34C52 -40 58 -58 50 -74C47 -80 39 -76 42 -70C47 -58 42 -48 28 -46Z"), dk)
        a.add(P("M16 2L15 -30L40 -34C44 -20 42 -8 40 2C38 7 30 7 29 2L27 -10L26 2C25 7 17 7 16 2Z"), dk)
        a.add(P("M-8 -8C-30 -6 -48 -3 -66 -2C-73 -1 -73 7 -66 8L-24 8C-8 8 2 2 8 -8Z"), lin(0, -8, 0, 8, (0, col), (1, dk)))
        a.add(P("M-34 -12C-30 -24 -10 -30 4 -42C18 -56 42 -50 42 -30C42 -18 30 -14 18 -14C4 -12 -6 -2 -20 0C-30 2 -38 -4 -34 -12Z"), lin(-20, -44, 24, 2, (0, lt), (.5, col), (1, dk)))
        for x, y in ((6, -44), (18, -50), (30, -48)):
            a.add(P("M%d %dC%d %d %d %d %d %d" % (x, y, x + 4, y + 7, x + 5, y + 11, x + 4, y + 17)), None, .8, dk, 5)
        a.add(P("M-64 -24L-62 -50L-47 -40C-43 -41 -37 -41 -33 -40L-18 -49L-20 -23C-22 -6 -60 -4 -64 -24Z"), lin(-62, -46, -18, -8, (0, lt), (1, col)))
        a.add(P("M-58 -43L-58 -34L-51 -39Z"), "#F2A08C")
        a.add(P("M-22 -42L-23 -33L-30 -39Z"), "#F2A08C")
        for x, way in ((-54, 1), (-30, -1)):                  # shut tight, for the yawn
            a.add(P("M%d -31L%d -28L%d -25" % (x, x + 5 * way, x)), None, 1, "#33242A", 2.2)
        a.add(P("M-47 -22C-46 -25 -38 -25 -37 -22C-36 -14 -39 -10 -42 -10C-45 -10 -48 -14 -47 -22Z"), "#5A2422")
        a.add(P("M-45.5 -15C-44 -18 -40 -18 -38.5 -15C-39 -11.5 -45 -11.5 -45.5 -15Z"), "#F2A08C")
        a.add(P("M-45 -27L-39 -27L-42 -24Z"), "#C75B55")
    return a


def bunting(n=9, w=7.4):
    """A string of lights along the lit wall. Pivot: its left end."""
    a = Art()
    pts = []
    for i in range(n * 4 + 1):
        t = i / (n * 4)
        pts.append(C.p(t * w, .03, -.34 * math.sin(math.pi * ((t * 3) % 1))))
    a.add(poly(pts, False), None, .8, "#2A3B45", 2)
    for i in range(n * 4 + 1):
        if i % 3 == 1:
            x, y = pts[i]
            glow(a, x, y + 6, 22, "#FFD27A", .75)
            a.add(oval(x, y + 6, 4.5, 6), "#FFF2CC")
    return a


def poster(kind=0):
    """A picture on the lit wall. Pivot: its lower left corner."""
    a = Art()
    g = C.front(a, 0, .02, 0)
    w, h = (.86, 1.12)
    g.add(rect(.03, -h + .04, w, h), DUSK, .25)
    if kind == 0:
        g.add(rect(0, -h, w, h, .02), "#FF8A3C")
        g.add(oval(w / 2, -h * .56, .3), "#FFE3B0")
        g.add(Path(parse("M-.24 .1L-.24 -.2L-.1 -.1L.1 -.1L.24 -.2L.24 .1C.2 .3 -.2 .3 -.24 .1Z").map(lambda x, y: (x + w / 2, y - h * .54))), "#1B3A45")
        for s in (-1, 1):
            g.add(oval(w / 2 + s * .09, -h * .54 + .04, .035), "#FFE3B0")
        g.add(rect(.16, -.24, w - .32, .06, .03), "#1B3A45")
        g.add(rect(.26, -.14, w - .52, .05, .02), "#1B3A45", .6)
    else:
        g.add(rect(0, -h, w, h, .02), "#2F6E72")
        for i in range(4):
            g.add(rect(.12, -h + .14 + i * .21, w - .24, .1, .05), ["#FFC76B", "#F2A08C", "#8FD6D0", "#FFF3DC"][i])
    return a


def floppy(col="#5B7BD6"):
    """A story floppy that lies about, with its shimmer. Pivot: its middle."""
    a = Art()
    x, y = C.p(0, 0, 0)
    glow(a, x, y, 58, "#FFE79A", .7)
    t = solid(a, C, rect(-.2, -.2, .4, .4, .03), "z", (0, 0, .02), .05, col, edge=.7)
    t.add(rect(-.1, -.2, .2, .14), "#DCE5E6")
    t.add(rect(.02, -.18, .05, .1), "#33424D")
    t.add(rect(-.14, .0, .28, .2), "#FFF3DC")
    t.add(rect(-.1, .05, .2, .025), "#33424D", .6)
    t.add(rect(-.1, .1, .14, .025), "#33424D", .6)
    return a


def bench_room(wall="#214B56", low="#2E6269", panel="#24565C", groove="#1E4B52", rail="#5E8C88", top="#B57E50", near="#D29A63", seam="#7A4E34", edge="#8F5D3C", mat="#2A6E70", size=1, view=(13, 10)):
    """What stands behind the open computer: the room's wall, out of focus, and the table top. Half as large as the computer is drawn. Pivot: its far left foot."""
    a, c = Art(), Cam(*view, 8 * size)
    f = c.front(a, -150, -22, 90)
    f.add(rect(0, -60, 400, 190), lin(0, 0, 0, 110, (0, wall), (1, low)))
    p = Path()
    for i in range(80):
        p += rect(i * 5, -60, 1.6, 190)
    f.add(p, "#FFE3B0", .035)
    f.add(rect(0, 62, 400, 68), panel)
    f.add(rect(0, 60.4, 400, 1.8), rail, .8)
    p = Path()
    for i in range(29):
        p += rect(-2 + i * 14, 65, 11, 26, .8)
    f.add(p, groove)
    x, y = c.p(20, -20, 26)
    a.add(oval(x, y, 380 * size), rad(x, y, 380 * size, (0, "#FFD08A", .42), (.45, "#FFC27A", .16), (1, "#FFC27A", 0)))
    t = c.top(a, -150, -22, -3)
    t.add(rect(0, 0, 400, 62), lin(0, 0, 0, 62, (0, top), (1, near)))
    for i in range(1, 5):
        t.add(rect(0, i * 12.4, 400, .5), seam, .4)
    t.add(rect(132, 8, 82, 48, 3), mat)
    t.add(rect(133.5, 9.6, 79, 44.8, 2), None, .35, "#FFF3DC", .3)
    p = Path()
    for i in range(1, 13):
        p += rect(133.5 + i * 6.08, 9.6, .16, 44.8)
    t.add(p, "#FFF3DC", .13)
    f = c.front(a, -150, 40, -3)
    f.add(rect(0, 0, 400, 4), edge)
    f.add(rect(0, 4, 400, 60), lin(0, 4, 0, 24, (0, "#16323B"), (1, "#0B1B22")))
    return a.crop(*(e * size for e in (-640, -620, 1120, 330)))


def bench_shadow():
    """That of the open computer on the table. Pivot: its far left foot."""
    a, c = Art(), BENCH
    t = c.top(a, -4, -2, -3)
    for k in range(5):
        t.add(rect(-k * 1.6, -k, 56 + k * 3.4, 26 + k * 2, 3 + k), DUSK, .11)
    return a


def mug():
    """The mug beside the open computer, with the tools that always stand in it."""
    a, c = Art(), Cam(13, 10, 12)
    shadow(a, c, -4, -4, 8, 8, r=4, spread=2.5)
    for x, y, h, col in ((-1.6, -.6, 11, "#E9B44C"), (1.1, -1, 13, "#4FA39A"), (.2, .8, 9.5, "#E8504A")):
        solid(a, c, oval(x, y, .42), "z", (0, 0, 3), h - 3, "#C3CDD1", edge=0)
        solid(a, c, oval(x, y, .95), "z", (0, 0, h - .5), 4.4, col, edge=.6)
    x, y = c.p(3.6, 0, 5)
    a.add(Path(arc(x + 8, y, 24, -100, 100)), None, 1, "#CDB48F", 11)
    solid(a, c, oval(0, 0, 4), "z", (0, 0, 0), 8.6, "#F2E0BF", edge=.8)
    pl = c.front(a, 0, 4, 8.6)
    mark(pl, "Brindle", -2.4, 2.4, 4.2, "#FF8A3C")
    return a


def badge(sign, ground="#FF8A3C", ink="#351406"):
    """A sign over a customer's computer, ginger while there is work to do, or over a free place. Pivot: its middle."""
    a = Art()
    a.add(oval(0, 2, 22), DUSK, .3)
    a.add(oval(0, 0, 21), "#FFF3DC")
    a.add(oval(0, 0, 17), ground)
    for p in sign:
        a.add(p, None, 1, ink, 4)
    return a


def sprites():
    """What the workshop itself does not show, or only now and then."""
    out = {"bench-room": bench_room(), "bench-shadow": bench_shadow(), "mug": mug(), "humming-box": humming_box(), "humming-box-wink": humming_box(True),
           "door-lamp": door_lamp(), "door-lamp-lit": door_lamp(True),
           "rug-lump": rug_lump(), "rug-floor": rug_floor(), "rug-flap": rug_flap(),
           "bench-office": bench_room("#2E3550", "#454A66", "#343A56", "#2B3049", "#C9A25E", "#5E4A5C", "#7A5F72", "#3D2F3E", "#4A3947", "#39506B"),
           "pc-badge-upgrade": badge([poly([(0, 9), (0, -8)], False), poly([(-7, -1), (0, -8), (7, -1)], False)]),
           "pc-badge-os": badge([rect(-9, -7, 18, 14, 2), poly([(-9, -2), (9, -2)], False)]),
           "furnish-free": badge([poly([(0, -8), (0, 8)], False), poly([(-8, 0), (8, 0)], False)]),
           "pc-badge-ready": badge([poly([(-8, 0), (-2, 6), (8, -6)], False)], "#5FD9A8", "#0B3B2E")}
    for form in "ATX", "Micro-ATX", "Mini-ITX":
        out["pc-glow-" + form] = parts.halo({"form": form}, Cam(45, 30, 3.05))
    return out
