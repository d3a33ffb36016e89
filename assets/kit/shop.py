"""The parts shop: its wall of shelves, the cases on them, the counter and the woman behind it."""
from bits import *
from kit import *
from people import cheeks, eyes, face, neck, nose, two
from covers import at, cut
from systems import scale

P = parse
CAM = Cam(0, 12, 10)                                           # straight on, a little from above: shelves, cases, counter
SHELL, BRASS = "#34515E", "#E9B44C"
RARITY = {"Basic": ("#BAC7C9", "#93A5AA", "#5A6E75"), "Common": ("#86D08F", "#4FAE6E", "#2A6E4C"), "Rare": ("#7DC1FF", "#3C93E6", "#1F5AA3"),
          "Unique": ("#FF9CC4", "#E5609E", "#9B2F6A"), "Epic": ("#BD9CFF", "#8E63EC", "#5632A6"), "Legendary": ("#FFDC7A", "#FFB326", "#B8651A"), "empty": ("#3E5C66", "#2A444E", "#1A2F38")}
W, D, Z = 29, 9, 11.4


def case_back(kind):
    """The open lid with its lining and the inside of the case. What is for sale stands before it. Pivot: the middle of the front's lower edge."""
    a, c = Art(), CAM
    hi, mid, lo = RARITY[kind]
    for k in range(5):                                         # shadow on the shelf and on the wall behind
        c.top(a, 0, 0, 0).add(rect(-W / 2 - .3 - k * .4, -D - 1 - k * .3, W + 1 + k * 1, D + 1.3 + k * .5, 1), DUSK, .07)
    lid = rect(-W / 2, -Z - 15.4, W, 16.4, (3, 3, 0, 0))
    f = solid(a, c, lid, "y", (0, -D - 1.2, 0), 1.2, SHELL, edge=.9, ew=2)
    f.add(rect(-W / 2 + 1, -Z - 14.4, W - 2, 15.4, (2.2, 2.2, 0, 0)), lin(-W / 2, -Z - 14, W / 2, -Z, (0, hi), (1, mid)))
    f.add(rect(-W / 2 + 1, -Z - 14.4, W - 2, 15.4, (2.2, 2.2, 0, 0)), rad(0, -Z - 6, 13, (0, "#FFF3DC", .5 if kind != "empty" else .1), (1, "#FFF3DC", 0)))
    f.add(rect(-W / 2 + 1, -Z - 14.4, W - 2, 15.4, (2.2, 2.2, 0, 0)), None, .75, lo, .35)
    for s in (-1, 1):
        f.add(rect(s * 9 - 1.4, -Z - .6, 2.8, 1.4, .4), BRASS)
    t = c.top(a, 0, 0, Z)                                      # the padded inside
    t.add(rect(-W / 2, -D, W, D, 0), lift(SHELL, -.08))
    t.add(rect(-W / 2 + .8, -D + .2, W - 1.6, D - .9, .6), lo)
    return a


def case_front():
    """The front of the open case, laid over what is for sale; the price key sits on it. Pivot as the back."""
    a, c = Art(), CAM
    f = c.front(a, 0, 0, 0)
    f.add(rect(-W / 2, -Z, W, Z, (0, 0, 1.6, 1.6)), lin(-W / 2, -Z, W / 2, 0, (0, lift(SHELL, .03)), (.6, SHELL), (1, lift(SHELL, -.05))))
    f.add(rect(-W / 2, -Z, W, .34), tone(SHELL, 1))
    for s in (-1, 1):
        x = -W / 2 if s < 0 else W / 2 - 3
        f.add(rect(x, -3, 3, 3, (0, 0, 1.6 if s > 0 else 0, 1.6 if s < 0 else 0)), lin(x, -3, x + 3, 0, (0, lift(BRASS, .05)), (1, lift(BRASS, -.08))))
        f.add(oval(x + 1.5, -1.5, .42), "#8A5A20")
    return a


def case_shut(lock=True):
    """A closed case. Pivot as the open one."""
    a, c = Art(), CAM
    for k in range(5):
        c.top(a, 0, 0, 0).add(rect(-W / 2 - .3 - k * .4, -D - 1 - k * .3, W + 1 + k * 1, D + 1.3 + k * .5, 1), DUSK, .07)
    solid(a, c, rect(-W / 2, -D, W, D, 1.6), "z", (0, 0, 0), Z + 5.2, SHELL, edge=.9, ew=2.5)
    f = c.front(a, 0, 0, 0)
    top = -Z - 5.2
    f.add(rect(-W / 2, top, W, -top, (1.2, 1.2, 1.6, 1.6)), lin(-W / 2, top, W / 2, 0, (0, lift(SHELL, .03)), (.6, SHELL), (1, lift(SHELL, -.05))))
    f.add(rect(-W / 2, -Z - .1, W, .5), "#16262E", .8)
    for s in (-1, 1):
        for y in (top, -3):
            x = -W / 2 if s < 0 else W / 2 - 3
            r = [0, 0, 0, 0]
            r[(0 if s < 0 else 1) if y == top else (3 if s < 0 else 2)] = 1.6
            f.add(rect(x, y, 3, 3, tuple(r)), lin(x, y, x + 3, y + 3, (0, lift(BRASS, .05)), (1, lift(BRASS, -.08))))
            f.add(oval(x + 1.5, y + 1.5, .42), "#8A5A20")
        f.add(rect(s * 8.4 - 1.5, -Z - 1.8, 3, 3.4, .6), lin(0, -Z - 2, 0, -Z + 2, (0, lift(BRASS, .06)), (1, lift(BRASS, -.08))))
    h = solid(a, c, rect(-5, -D / 2 - .8, 10, 1.6, .8), "z", (0, 0, Z + 5.2), 2.1, "#26313A", edge=.6, ew=2)
    if lock:
        f.add(Path(arc(0, -Z - 1.2, 2.3, 180, 360)), None, 1, "#DCE5E6", .9)
        f.add(rect(-3.4, -Z - 1.4, 6.8, 5.6, 1), cut(BRASS, -3, -Z - 1, 3.4, -Z + 4, .62))
        f.add(oval(0, -Z + .9, .8), "#5A3A14")
        f.add(rect(-.35, -Z + 1, .7, 1.9, .3), "#5A3A14")
    return a


def shop_room(rows=(432, 738, 1044), x0=566, x1=1890):
    """Wall, shelves and lamp light. The cases stand on the rows; beside, above and below them there is room for more in other windows."""
    a = Art()
    top, h, wide = -ABOVE, TALL, 1920 + ASIDE - x0
    a.add(rect(-ASIDE, top, 900, h), lin(0, 0, 0, 1080, (0, "#1F4A55"), (1, "#2E6269")))
    p = Path()
    for i in range(-8, 16):
        p += rect(i * 44 + 8, top, 15, h)
    a.add(p, "#FFE3B0", .05)
    a.add(oval(270, 420, 620), rad(270, 420, 620, (0, "#FFD08A", .6), (.45, "#FFC27A", .2), (1, "#FFC27A", 0)), grow=False)
    oak, dark = "#C98F5C", "#5A3B30"
    a.add(rect(x0 - 22, top, 22, h), lin(x0 - 22, 0, x0, 0, (0, tone(oak, .9)), (.3, oak), (1, lift(oak, -.08))))
    a.add(rect(x0, top, wide, h), lin(x0, 0, 1920, 1080, (0, "#7A5240"), (.5, dark), (1, "#3E2A2C")))
    for i in range(12):
        a.add(rect(x0 + i * 150, top, 4, h), "#33211F", .35)
    for y in (-56, *rows):
        a.add(rect(x0, y - 308, wide, 90), lin(0, y - 308, 0, y - 218, (0, DUSK, .5), (1, DUSK, 0)))
        a.add(rect(x0, y - 24, wide, 30), lin(0, y - 24, 0, y + 6, (0, lift(oak, -.1)), (1, tone(oak, .92))))
        a.add(rect(x0, y + 6, wide, 26), lin(x0, 0, 1920, 0, (0, oak), (1, lift(oak, -.1))))
        a.add(rect(x0, y + 5, wide, 4), tone(oak, 1))
        a.add(rect(x0, y + 32, wide, 20), DUSK, .28)
    for i in range(7):                                         # drawers below
        x = x0 + 24 + i * 276
        a.add(rect(x, 1112, 256, 240, 14), DUSK, .4)
        a.add(rect(x, 1106, 256, 240, 14), lin(x, 1106, x + 256, 1260, (0, "#8A5D46"), (1, "#5A3B30")))
        a.add(rect(x + 88, 1158, 80, 14, 7), BRASS)
        a.add(rect(x + 88, 1158, 80, 5, 2.5), lift(BRASS, .1))
    dim = lambda kind: [lift(mix(c, "#3A2A2C", .45), -.04) for c in RARITY[kind]]
    things = [(x0 + 70 + i * 178, -80, w, t, k) for i, (w, t, k) in enumerate(((120, 74, "Rare"), (92, 96, "Legendary"), (130, 60, "Common"), (104, 88, "Unique"), (122, 70, "empty"), (96, 92, "Rare"), (128, 64, "Epic"), (100, 84, "Common")))]
    for i, y in enumerate(rows):                               # boxes that nobody has opened yet
        things += [(1962 + 26 * i, y - 24, 118, (124, 92, 108)[i], ("Rare", "Unique", "Common")[i]), (2106 + 22 * i, y - 24, 96, (72, 118, 84)[i], ("Legendary", "empty", "Epic")[i])]
    for x, y, w, t, kind in things:
        hi, mid, lo = dim(kind)
        a.add(rect(x - 6, y - 4, w + 26, 14, 7), DUSK, .35)
        a.add(rect(x, y - t, w, t + 4, 5), lin(x, y - t, x + w, y, (0, hi), (.55, mid), (1, lo)))
        a.add(rect(x, y - t, w, 7, 3), hi)
        a.add(rect(x + w * .42, y - t, w * .16, t + 4), "#FFF3DC", .16)
    a.add(rect(x0, top, 60, h), lin(x0, 0, x0 + 60, 0, (0, DUSK, .4), (1, DUSK, 0)))
    a.add(rect(1900, top, 20 + ASIDE, h), lin(1900, 0, 2240, 0, (0, DUSK, 0), (1, DUSK, .5)))
    return a


def counter(w=548, h=490):
    """The counter before the shopkeeper. Pivot: its front edge at the left of 1920 x 1080; it begins further to the left."""
    a = Art()
    oak, x = "#C98F5C", -ASIDE
    a.add(rect(x, -56, w - x, 60), lin(0, -56, w, 4, (0, tone(oak, .9)), (1, tone(oak, 1))))
    for y in (-40, -20):
        a.add(rect(x, y, w - x, 3), "#8A5738", .3)
    a.add(rect(x, 4, w + 4 - x, 22, (0, 6, 6, 0)), lin(0, 4, 0, 26, (0, tone(oak, 1)), (.2, oak), (1, lift(oak, -.06))))
    a.add(rect(x, 26, w - 10 - x, h - 26), lin(0, 26, 0, h, (0, "#235059"), (1, "#12303A")))
    a.add(rect(x, 26, w - 10 - x, 30), DUSK, .34)
    for i in range(-3, 3):
        a.add(rect(16 + i * 176, 66, 160, h, 10), "#1B434D", .8, grow=False)
    return a.crop()


def keeper():
    """Juno, who sells parts: screwdrivers in her hair, hexagon nuts for earrings. Pivot: the middle of the counter's far edge before her."""
    a = Art()
    skin, hair = "#A5694A", "#33242E"
    # hair: a cloud with its tools
    for x, y, t, c in ((62, 26, -34, "#E8504A"), (120, 14, 4, "#FFC23D"), (176, 26, 36, "#4FA39A")):
        a.add(at(rect(-3.5, -30, 7, 50, 2), x, y, 1, t), "#C3CDD1")
        a.add(at(rect(-9, -66, 18, 42, 7), x, y, 1, t), cut(c, x - 8, y - 60, x + 9, y - 30, .55))
    cloud = Path()
    for x, y, r in ((120, 62, 62), (68, 74, 40), (172, 74, 40), (52, 106, 32), (188, 106, 32), (92, 38, 38), (148, 38, 38), (58, 132, 24), (182, 132, 24)):
        cloud += oval(x, y, r)
    a.add(cloud, lin(40, 20, 205, 120, (0, lift(hair, .09)), (.56, lift(hair, .03)), (.565, hair), (1, lift(hair, -.04))))
    neck(a, skin, w=20)
    a.off = (0, 0)
    # shoulders, cardigan, apron
    a.add(P("M14 300C12 222 28 190 74 182L104 172L136 172L166 182C212 190 228 222 226 300Z"), two("#F2B33D", 14, 226, .62))
    a.add(P("M98 172L120 200L142 172L150 176L124 216L116 216L90 176Z"), "#FFF3DC")
    a.add(P("M78 206L162 206L172 300L68 300Z"), two("#2F8C86", 68, 172, .62))
    a.add(P("M78 206L70 184M162 206L170 184"), None, 1, "#2F8C86", 9)
    face(a, skin, 1.02, 1.0, jaw=3)
    a.add(P("M72 104C70 72 92 58 120 58C148 58 170 72 168 104C160 86 146 80 134 82C120 72 96 76 72 104Z"), lin(72, 60, 168, 100, (0, lift(hair, .09)), (.56, lift(hair, .03)), (.565, hair), (1, hair)))
    for s in (-1, 1):                                          # nuts
        x, y = 120 + s * 50, 142
        a.add(poly([(x + 11 * math.cos(math.radians(60 * i)), y + 11 * math.sin(math.radians(60 * i))) for i in range(6)]), cut("#E9B44C", x - 9, y - 9, x + 9, y + 9, .55))
        a.add(oval(x, y, 5), "#7A4A1A")
    cheeks(a, 133, 28, "#E2604A", .3)
    for s in (-1, 1):
        a.add(P("M%g 99C%g 93 %g 93 %g 98" % (120 + s * 10, 120 + s * 16, 120 + s * 24, 120 + s * 29)), None, 1, hair, 5)
    eyes(a, 115, 19, r=4.6)
    nose(a, skin, 133, 9, 18, red=.22)
    a.add(P("M101 146C108 160 132 160 139 146C128 149 112 149 101 146Z"), "#6E2A30")
    a.add(P("M104 147C112 151 128 151 136 147L134 150C126 153 114 153 106 150Z"), "#FFF6E4")
    b = Art()
    scale(b, a, -120 * 1.6, -298 * 1.6, 1.6)
    b.box = [-186, -584, 186, 20]
    return b


def keeper_arms():
    """Her arms, folded on the counter. The counter comes between them and her. Pivot as hers."""
    a = Art()
    skin = "#A5694A"
    sh = lift(mix(skin, "#4A1F3A", .34), -.05)
    for s, d in ((1, "M40 214C24 250 22 282 40 296C70 308 120 304 150 294L146 266C120 274 92 276 78 270C70 256 70 238 74 222Z"), (-1, "M200 214C216 250 218 282 200 296C170 308 122 308 92 298L96 270C122 276 148 278 162 270C170 256 170 238 166 222Z")):
        a.add(P(d).map(lambda x, y: (x + 2, y + 7)), DUSK, .16)
        a.add(P(d), two("#F2B33D", 14, 226, .62))
    a.add(P("M92 298C78 300 64 296 62 286C62 276 78 270 96 270Z"), skin)
    a.add(P("M70 280L84 281M68 288L84 289"), None, .8, sh, 2.6)
    a.add(P("M150 294C160 292 172 290 176 282C176 274 164 266 146 266Z"), sh)
    b = Art()
    scale(b, a, -120 * 1.6, -298 * 1.6, 1.6)
    b.box = [-166, -140, 166, 24]
    return b


def sprites():
    out = {"shop-room": shop_room().spread(), "shop-counter": counter(), "shop-keeper": keeper(), "shop-keeper-arms": keeper_arms()}
    out.update({"shop-case-" + k.lower(): case_back(k) for k in RARITY})
    out.update({"shop-case-front": case_front(), "shop-case-locked": case_shut(), "shop-case-sold": case_shut(False)})
    return out
