"""The city's smaller places with a story: ordinary houses but for one thing each. Pivot: the far corner of the plot."""
from places import neon
from streets import *


def school():
    """Its clock once stopped for a child."""
    a = house(5.6, 5.8, floors=2, wall="#C9A87C", roof="#A9503F", seed=31, lit=.8)
    h = 2 * FLOOR + .35
    B(a, 1.9, 3.4, h + .1, 1.9, 1.9, 2.9, "#E3C39A", edge=.6)
    f = T.front(a, 1.9, 5.3, h + 3)
    f.add(oval(.95, .95, .78), "#5A3426")
    f.add(oval(.95, .95, .66), "#FFF3DC")
    f.add(poly([(.95, .5), (.95, .95), (.62, .95)], False), None, 1, "#33241C", .12)   # nine
    q, top = [T.p(1.7, 5.5, h + 3), T.p(4, 5.5, h + 3), T.p(4, 3.2, h + 3)], T.p(2.85, 4.35, h + 4.5)
    a.add(poly([q[0], q[1], top]), tone("#2F8C86", .75))
    a.add(poly([q[1], q[2], top]), tone("#2F8C86", .3))
    a.add(oval(top[0], top[1], 3), "#FFD27A")
    return a


def drawing():
    """The wall of the schoolyard, and on it a box with ears."""
    a, rnd = Art(), random.Random(5)
    foot(a, 6, 5.8)
    t, _, _ = B(a, 0, 0, 0, 6, 5.6, .25, "#4F7A78", edge=.3)
    t.add(rect(.6, .8, 4.8, 3.8), None, .6, "#FFF3DC", .08)
    for i in range(3):                                         # a game that one hops
        t.add(rect(4 - i * 1.0, 3.2, .9, .9), None, .7, "#FFC94D", .08)
    for x in (.6, 3.6):
        a.merge(tree(.8, "#5E8F6E", int(x)), *T.p(x, 1, .25))
    B(a, 0, 5.2, 0, 6, .4, 2.7, "#D3A583", edge=.7)
    f = T.front(a, 0, 5.62, 2.7)
    for j in range(5):
        for i in range(6):
            if (i + j * 2) % 3:
                f.add(rect(.1 + i + (j % 2) * .4, .12 + j * .52, .8, .4, .04), DUSK, .07)
    f.add(rect(2.0, .75, 2, 1.45, .2), "#FFF3DC")
    f.add(poly([(2.1, .8), (2.2, .2), (2.75, .75)]), "#FFF3DC")
    f.add(poly([(3.25, .75), (3.8, .2), (3.9, .8)]), "#FFF3DC")
    for x in (2.55, 3.45):
        f.add(oval(x, 1.35, .13), "#33241C")
    f.add(Path(arc(3, 1.5, .3, 20, 160)), None, 1, "#33241C", .09)
    for x, c in ((.8, "#FF8A3C"), (5.0, "#57D3A2")):
        f.add(oval(x, 1.6, .4), c, .9)
        f.add(poly([(x, 2), (x, 2.5)], False), None, 1, c, .1)
    return a


def grill():
    """Smoke signals: dinner is ready."""
    a = house(6, 5.8, floors=1, wall="#9A6A5A", roof="#5E4A52", seed=12, kind="flat", lit=1, shop="#C4521F")
    h = FLOOR + .35
    x, y = T.p(4.2, 4, h + .3)
    B(a, 3, 2.8, h + .2, 2.4, 2, .7, "#33424D", edge=.6)
    t = T.top(a, 0, 0, h + .9)
    t.add(rect(3.2, 3, 2, 1.6), "#FF8A3C")
    for i in range(5):
        t.add(rect(3.2, 3.1 + i * .33, 2, .1), "#26313A")
    for i, u in enumerate((3.5, 4.2, 4.8)):
        solid(a, T, oval(u, 3.8, .28, .5), "z", (0, 0, h + .95), .2, "#A8482C", edge=.6)
    for i, (dx, dy, r) in enumerate(((0, -14, 11), (7, -34, 15), (-2, -58, 19), (8, -86, 24))):
        a.add(oval(x + dx, y + dy, r * 1.4), rad(x + dx, y + dy, r * 1.4, (0, "#FFE3C0", .42 - i * .07), (.6, "#FFE3C0", .18 - i * .03), (1, "#FFE3C0", 0)))
    puss(a, *T.p(.8, 4.8, h + .3), k=1.2)
    return a


def ramen():
    """A bowl as large as the appetite of the night."""
    a = house(6.2, 5.6, floors=1, wall="#A8453C", roof="#47767A", seed=3, kind="flat", lit=1, shop="#F2D9B0")
    h = FLOOR + .35
    for i in range(4):                                         # lanterns
        x, y = T.p(.8 + i * 1.5, 6.1, 1.5)
        glow(a, x, y, 13, "#FF9A55", .8)
        a.add(oval(x, y, 4.6, 5.6), "#F0525A")
        a.add(rect(x - 4.6, y - .8, 9.2, 1.6), "#FFE3A8", .8)
    x, y = T.p(3.1, 2.8, h + 1)
    a.add(parse("M-34 -8C-33 14 -18 22 0 22C18 22 33 14 34 -8Z").map(lambda u, v: (x + u, y + v)), lin(x - 34, y, x + 34, y, (0, "#FFF6E4"), (.6, "#F2E0BF"), (.61, "#C9B08C"), (1, "#B09A7C")))
    a.add(parse("M-33 -2C-18 10 18 10 33 -2L32 4C18 15 -18 15 -32 4Z").map(lambda u, v: (x + u, y + v)), "#E8504A")
    a.add(oval(x, y - 8, 34, 13), "#FFF9EC")
    a.add(oval(x, y - 7, 29, 10), "#E09A4E")
    for i in range(5):
        a.add(Path(arc(x - 14 + i * 6, y - 7, 7, 200, 340)), None, 1, "#FFE9B0", 2.4)
    a.add(oval(x + 12, y - 9, 7, 4), "#FFFDF6")
    a.add(oval(x + 12, y - 9, 3.4, 2), "#FFB326")
    for s in (0, 5):
        a.add(poly([(x - 10 + s, y - 8), (x - 34 + s * 2, y - 44)], False), None, 1, "#7A3B22", 2.6)
    return a


def residence():
    """Madand's house: one cat to a window."""
    a = house(5.6, 5.8, floors=3, wall="#8C7FB0", roof="#4F3F6A", seed=10, kind="y", lit=1)
    h = 3 * FLOOR + .35
    f = T.front(a, 0, 5.8, h)
    for i in range(3):
        for j in range(3):
            x, y = f.at(1.05 + i * 1.6, 1.36 + j * FLOOR)
            puss(a, x, y, "#3A2A3A", .55, -1 if i % 2 else 1)
    return a


def wardrobe():
    """A tailor who measures people by their evenings."""
    a = house(6.2, 5.6, floors=2, wall="#B98A9A", roof="#6A4A72", seed=14, lit=.8, shop="#57A8A0")
    h = 2 * FLOOR + .35
    f = T.front(a, 0, 5.9, h + 1.7)
    f.add(Path([("M", [(3.1, .7)]), ("C", [(3.1, .2), (3.7, .2), (3.6, -.2)]), ("C", [(3.5, -.6), (2.9, -.5), (2.9, -.1)])]), None, 1, "#FFD27A", .2)
    f.add(poly([(.9, 2), (3.1, .7), (5.3, 2)]), None, 1, "#FFD27A", .24)
    f.add(poly([(1.5, 2.0), (2.4, 1.5), (3.8, 1.5), (4.7, 2.0), (4.3, 2.6), (4, 2.4), (4, 3.5), (2.2, 3.5), (2.2, 2.4), (1.9, 2.6)]), "#F0525A")
    f.add(poly([(3.1, 1.5), (3.1, 3.5)], False), None, .6, "#7A2430", .06)
    return a


def station():
    """It has sold no petrol since, only coffee."""
    a, rnd = Art(), random.Random(4)
    foot(a, 6, 5.6)
    T.top(a, 0, 0, 0).add(rect(0, 0, 6, 5.6, .3), "#46666C")
    B(a, .2, .2, 0, 3, 3, 1.9, dim("#E3C39A", .15), edge=.6)
    shopfront(T.front(a, .2, 3.2, 1.9), .2, 2.6, 1.9, rnd)
    for x, c in ((1.5, "#E8504A"), (4, "#E8504A")):            # pumps that pour something else now
        B(a, x, 4.2, 0, .7, .5, 1.3, c, .05, edge=.6)
        T.front(a, x, 4.7, 1.3).add(rect(.12, .15, .46, .36, .04), "#FFF3DC")
    for x, y in ((.8, 5.2), (5.4, 5.2), (5.4, 1)):
        a.add(poly([T.p(x, y, 0), T.p(x, y, 2.9)], False), None, 1, "#DCE5E6", 3)
    t, f, s = B(a, .3, .7, 2.9, 5.5, 4.8, .45, "#F2E0BF", .2, edge=.8)
    f.add(rect(0, .12, 5.5, .2), "#FF8A3C")
    s.add(rect(0, .12, 4.8, .2), "#C4521F")
    x, y = T.p(3, 3, 3.4)
    a.add(parse("M-15 -22C-14 0 -9 6 0 6C9 6 14 0 15 -22Z").map(lambda u, v: (x + u, y + v)), lin(x - 15, y, x + 15, y, (0, "#FFF6E4"), (.6, "#F2E0BF"), (.61, "#C9B08C"), (1, "#B09A7C")))
    a.add(oval(x, y - 22, 15, 6), "#6B3F2C")
    a.add(Path(arc(x + 16, y - 12, 6, -90, 90)), None, 1, "#D9C6A2", 3.4)
    for i, (dx, dy, r) in enumerate(((0, -34, 9), (5, -50, 12), (-2, -70, 15))):
        a.add(oval(x + dx, y + dy, r * 1.4), rad(x + dx, y + dy, r * 1.4, (0, "#FFF3DC", .45 - i * .1), (.6, "#FFF3DC", .18 - i * .04), (1, "#FFF3DC", 0)))
    return a


def motel():
    """A room for the night, and a guest book with one name in it."""
    a = house(5.6, 5.6, floors=2, wall="#7E93A8", roof="#8A4A52", seed=7, kind="flat", lit=.9)
    h = 2 * FLOOR + .35
    f = T.front(a, 0, 5.8, h + 2.6)
    for x in (1, 4.4):
        f.add(rect(x, 1.9, .14, .9), "#33424D")
    f.add(rect(.4, .2, 4.7, 1.8, .3), "#26344A")
    neon(f, Path(arc(1.5, 1.1, .55, 70, 290)), "#FFD27A", .16)                        # a moon to sleep under
    for i, (x, y) in enumerate(((2.5, 1.5), (3.2, 1.15), (4, .75))):
        k = .34 + i * .07
        neon(f, poly([(x - k / 2, y - k / 2), (x + k / 2, y - k / 2), (x - k / 2, y + k / 2), (x + k / 2, y + k / 2)], False), "#FF6FB0", .1)
    return a


CORNERS = {"school": school, "drawing": drawing, "grill": grill, "ramen": ramen, "residence": residence, "wardrobe": wardrobe, "station": station, "motel": motel}


def sprites():
    return {"town-" + name: draw() for name, draw in CORNERS.items()}
