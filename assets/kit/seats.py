"""Parts as they sit in the open computer, seen by the bench's camera. The pivot of each lies where its slot does.

A part's cable and its light lie on sheets of their own, which the game shows when the part is in its place.
"""
from parts import *

CW, CD = 47, 21                                                # inner width and depth of every open case
HEIGHTS = {"E-ATX": 46.5, "ATX": 46.5, "Micro-ATX": 43, "Mini-ITX": 37}
BOARD = (4.4, .9, -3.6)                                        # a board's upper left corner, from the case's
INK = "#22343F"


def moved(art, x, y, z):
    """The same drawing, moved so many centimetres from its pivot."""
    a = Art()
    a.merge(art, *BENCH.p(x, y, z))
    return a


def above(f, sheet):
    """The same face, on one of the sheets above its picture."""
    return Plane(f.art.sheet(sheet), f.o, f.a, f.b, f.t)


def line(f, x, y, w, h, light):
    """A strip of light on a front."""
    f.add(rect(x, y, w, h, min(w, h) / 2), lin(x, y, x + w if w > h else x, y if w > h else y + h, (0, lift(light[0], .08)), (1, lift(light[1], .08))))


def cable(pts, col, w=.62):
    """A sleeved cable through points of the open computer."""
    a, c = Art(), BENCH
    q = [c.p(*p) for p in pts]
    p = Path([("M", [q[0]])])
    for i in range(1, len(q), 3):
        p.append(("C", q[i:i + 3]))
    for col_, k in ((DUSK, 1.35), (col, 1), (lift(col, .12), .3)):
        a.add(p, None, .45 if k > 1 else 1, col_, w * c.s * k)
    return a


def seat_board(accent="#FF8A3C", **looks):
    """A motherboard with the wide cable that feeds it. Pivot: its upper left corner. anchors: where parts sit, right and down."""
    b = board(accent=accent, cam=BENCH, **looks)
    W, H = b.size
    a = moved(b, 0, 0, -H)
    hole = max(28.6, W + 1)
    for k in range(5):
        z = -15.3 + k * .78
        a.sheet("cable").merge(cable([(hole, .4, z), (hole - 1, 7.4, z - .4), (W + 2, 7.4, z + 1.4), (W - .2, 1.6, z + 1.6)], lift(accent, -.05 if k % 2 else .02), .62))
    a.anchors = b.anchors
    return a


def seat_cpu(**looks):
    return moved(cpu(cam=BENCH, **looks), 0, .3, -5)


def seat_m2(**looks):
    return moved(m2(cam=Cam(13, 10, 11), **looks), 0, .4, -2.4)


def seat_ram(maker="Lumkin", col="#FF8A3C", radiator=True, light=None, accent="#FFF3DC", gb=16, board="#1F5B52"):
    """A memory module standing in its slot. Pivot: the slot's upper end."""
    a, c = Art(), BENCH
    h = 13.6
    D = 3.6 if light else 4.2 if radiator else 3.4
    y = .6
    t, f, s = box(a, c, -.44, y, -h - .2, .88, D, h, col if radiator else board, .15, edge=.9)
    if radiator:
        f.add(rect(.12, 1, .2, h - 2, .1), "#FFFFFF", .35)
        n = bars(gb)
        for i in range(n):
            s.add(rect(.5, 1.1 + i * 1.5, D - 1, .8, .2), tone(accent if i == n - 1 else lift(col, -.1), .4))
        f.add(rect(0, h - 2.4, .88, 1.1), tone(accent, .6))
    else:
        for i in range(8 if gb > 4 else 4):
            s.add(rect(.7, .7 + i * (1.6 if gb > 4 else 3.2), D - 1.6, 1.2, .1), "#222C34")
    if light:
        box(a, c, -.42, y + D, -h - .2, .84, .9, h, mix(light[0], INK, .7), .3, edge=0)
        t, f, s = box(a.sheet("light"), c, -.42, y + D, -h - .2, .84, .9, h, light[0], .3, edge=0)
        line(f, 0, 0, .84, h, light)
        line(s, 0, 0, .9, h, light)
    return a


def seat_gpu(maker="Brindle", col="#E8E2D4", fans=2, light=None, accent="#FF8A3C", metal=STEEL, vanes=9, plugged=True):
    """A graphics card in its slot, edge to the viewer; strong ones have a cable of their own. Pivot: the left end of the slot."""
    a, c = Art(), BENCH
    kind = habits(maker).shell
    L = {1: 18, 2: 25, 3: 30}[fans]
    T, D, y = 4.6, 11.5, .6
    solid(a, c, rect(-2.3, -1.4, .45, T + 2.6, .1), "y", (0, y, 0), D, metal, edge=.6)
    dk = lift(col, -.1) if lab(col)[0] > .5 else lift(col, .09)
    solid(a, c, rect(-1.4, y, L, D - .4, .8), "z", (0, 0, -.6), .6, "#1D4A44")
    t, f, s = box(a, c, -1.4, y, -.5 - T, L, D, T, col, {"pill": 3.4, "round": 1.6, "scallop": 2.2, "quilt": 2.6}.get(kind, .3), edge=.9)
    # the back plate is seen from above
    t.add(rect(1, 1.4, L - 2.4, D - 2.6, .6), tone(dk, .85))
    holes(t, L * .62, 2.2, L * .28, D - 4.4, 7, 3, tone(lift(dk, -.12), .8), 1, "slot", .7)
    mark(t, maker, 2.4, 2.8, 5, tone(accent, .9))
    # the edge
    e = {"pill": 3, "round": 1.5, "scallop": 2, "quilt": 2.4}.get(kind, 1.1)
    f.add(rect(e, .75, L - 2 * e, T - 1.5, .5), tone(dk, .5))
    if kind in ("slats", "block", "truss"):
        for i in range(int((L - 2 * e - 8) / .8)):
            f.add(rect(e + 6 + i * .8, .75, .36, T - 1.5), tone(col, .5))
    if light:
        f.add(rect(e, T - 1.25, L - 2 * e, 1.1, .5), INK)
        lit = above(f, "light")
        lit.add(rect(e, T - 1.25, L - 2 * e, 1.1, .5), lin(1, 0, L, 0, (0, light[0], .5), (1, light[1], .5)))
        line(lit, e + .4, T - 1, L - 2 * e - .8, .55, light)
    mark(f, maker, e + .9, 1.15, 1.9, "#FFF3DC")
    f.add(rect(e + 3.4, 1.35, 5.6 if fans > 1 else 3, .6, .3), accent)
    f.add(rect(e + 3.4, 2.3, 3.4 if fans > 1 else 2, .42, .2), "#FFF3DC", .5)
    if plugged:
        f.add(rect(L - 6.6, 1.1, 3.6, 1.5, .3), "#10181E")
        a.sheet("cable").merge(cable([(L - 6, D + y + .6, -2.2), (L - 4, D + 4.5, -2.2), (max(L, 28), 13, 3), (28.6, 1, -3)], accent, .8))
    return a


# By the kind of part: how large one is, and where its far upper left corner lies from the slot.
FREE = {"Motherboard": ((22, .5, 22), (0, 0, 0)), "CPU": ((5, 1, 5), (0, .3, 0)), "RAM": ((.9, 4.2, 13.6), (-.45, .6, -.2)), "GPU": ((25, 11.5, 4.6), (-1.4, .6, -.5)),
        "M2": ((8.2, .8, 2.3), (0, .4, 0)), "SATA": ((10.6, 14, 2.8), (0, 1, 2.8)), "Cooler": ((12.6, 5, 12.6), (-6.3, 1, 6.3)), "PowerSupply": ((15, 14, 8.8), (0, 0, 8.8)),
        "Case": ((CW, CD, 46.5), (0, 0, 46.5))}


def seat_free(kind):
    """A free slot that is chosen: what would sit there, in light."""
    a, c = Art(), BENCH
    (w, d, h), (x, y, z) = FREE[kind]
    o, most = (.22, 4) if kind == "Case" else (1, 1.4)
    r = min(.8, w / 3, h / 3)
    for f, p, k in ((c.top(a, x, y, z), rect(0, 0, w, d, min(r, d / 3)), .5), (c.side(a, x + w, y + d, z), rect(0, 0, d, h, min(r, d / 3)), .4), (c.front(a, x, y + d, z), rect(0, 0, w, h, r), .62)):
        f.add(p, "#FF8A3C", k * o)
        f.add(p, None, 1 if k == .62 else .5, "#FFE0B8" if k == .62 else "#FFA45E", .3 if k == .62 else .22)
    if min(w, h) > 2:
        k = min(most, min(w, h) * .3)
        f.add(rect(w / 2 - k, h / 2 - k * .3, 2 * k, k * .6, .2) + rect(w / 2 - k * .3, h / 2 - k, k * .6, 2 * k, .2), "#FFF3DC")
    return a


def seat_drive(maker="Hobnail", kind="HDD", col="#C3CDD1", label="#FF8A3C", gb=1000):
    """A drive in its tray, seen from its short end. Pivot: the tray's lower left corner."""
    a, c = Art(), BENCH
    h = 2.8 if kind == "HDD" else 1.3
    t, f, s = box(a, c, 0, 1, 0, 10.6, 14, h, col, .3, edge=.9)
    f.add(rect(.5, .3, 9.6, h - .6, .25), tone(lift(col, -.08), .6))
    f.add(rect(.8, .3, 3.6, h - .6, .15), label)
    for i in range(bars(gb, 500 if kind == "HDD" else 125)):
        f.add(rect(4.8 + i * .55, h / 2 - .3, .3, .6, .1), "#FFF3DC" if lab(col)[0] < .6 else "#16222B")
    f.add(oval(9.4, h / 2, .3), "#C5E949")
    return a


def seat_psu(maker="Hobnail", watts=750, col="#2B3640", accent="#FF8A3C", light=None):
    """A power supply on the floor of the case. Pivot: its lower left far corner."""
    a, c = Art(), BENCH
    W, D, H = 15, 14, 8.8
    f = solid(a, c, rect(0, 0, W, H, .6), "y", (0, 0, H), D, col, edge=.9)
    f.add(rect(.6, .6, W - 1.2, H - 1.2, .5), lift(col, .04 if lab(col)[0] < .7 else -.04))
    for i in range(stripes(watts)):
        f.add(poly([(W - 2 - i * 1.35, 1.5), (W - 1.25 - i * 1.35, 1.5), (W - 3.05 - i * 1.35, H - 1.5), (W - 3.8 - i * 1.35, H - 1.5)]), accent)
    mark(f, maker, 1.3, 1.9, 2.9, on(col))
    f.add(rect(1.3, H - 2.5, 2.9, .6, .3), on(col), .6)
    if light:
        line(above(f, "light"), .9, H - 1.1, W - 1.8, .5, light)
    return a


def seat_cooler(maker="Murrax", kind="air", fans=1, col="#C9D2D4", frame="#26313A", light=None, watts=150, accent="#FF8A3C"):
    """A cooler on its processor; the radiator of one with water hangs below the lid. Pivot: the processor's middle."""
    if kind == "air":
        return moved(cooler(maker, kind, fans, col, frame, light, watts, accent, cam=BENCH), -6.3, 1, -6.3)
    a, c = Art(), BENCH
    L, top = 11 * min(fans, 3), 11.2
    x0 = -9
    t, f, s = box(a, c, x0, 2.5, top - 2.7, L, 12.5, 2.6, frame, .3, edge=.9)
    for i in range(int(L / .55) - 1):
        f.add(rect(.5 + i * .55, .5, .25, 1.6), lift(frame, .16))
    for i in range(fans):
        t, f, s = box(a, c, x0 + .2 + i * 11, 2.5, top - 5.2, 10.6, 12.5, 2.4, lift(frame, .03), .5, edge=.7)
        f.add(rect(.8, .6, 9, 1.2, .6), "#10181E")
        if light:
            line(above(f, "light"), 1, .8, 8.6, .8, light if i % 2 == 0 else light[::-1])
    for q in (0, 1):
        x = 2.2 + q * 1.6
        a.merge(cable([(x, 5, .8), (x + 3.6, 9, 1), (x + 3.4 + q, 9, 4), (x + 1.8 + q, 6, top - 4.6)], "#2B3640", 1))
    f = solid(a, c, oval(0, 0, 4.1), "y", (0, .8, 0), 4.4, frame, edge=.9)
    f.add(oval(0, 0, 4.1), lift(frame, .03))
    L = light or (accent, lift(accent, -.1))
    f.add(oval(0, 0, 3.3), None, 1, lin(-3, -3, 3, 3, (0, L[0]), (1, L[1])), .5)
    mark(f, maker, -1.6, -1.6, 3.2, on(frame))
    return a


# ---------------------------------------------------------------- the case, in three layers; pivot of each: its far upper left corner
def open_back(light=None, form="ATX"):
    """Tray, floor, the rear wall: behind all parts."""
    a, c, H = Art(), BENCH, HEIGHTS[form]
    f = c.front(a, 0, .2, 0)
    f.add(rect(0, 0, CW, H), lin(0, 0, CW, H, (0, lift(INK, .07)), (1, lift(INK, -.02))))
    if light:
        f.add(rect(0, 0, CW, H), rad(CW * .95, H * .35, CW * .62, (0, light[0], .42), (.5, light[0], .15), (1, light[0], 0)))
        f.add(rect(0, 0, CW, H), rad(CW * .9, H * .8, CW * .5, (0, light[1], .34), (.5, light[1], .12), (1, light[1], 0)))
    # cable holes in the tray
    for y, h in ((6, 6), (15, 6), (24, H - 37 if H > 43 else 5)):
        f.add(rect(31.6, y, 2.6, h, 1.2), "#0B151B")
        f.add(rect(31.6, y, 2.6, h, 1.2), None, .8, lift(INK, .12), .25)
    for i in range(3):
        f.add(rect(36.6, 6 + i * 9.5, 7, .5, .25), lift(INK, .1))
    # rear wall, inside face
    w = Plane(a, c.p(0, 0, 0), c.p(0, 1, 0), c.p(0, 0, -1), .3)
    w.add(rect(0, 0, CD, H), lin(0, 0, CD, 0, (0, lift(INK, -.01)), (1, lift(INK, .06))))
    for i in range(6):
        w.add(rect(2, 20 + i * 2.3, 12, 1.5, .3), "#0B151B", .6)
    t = c.top(a, 0, 0, -H)
    t.add(rect(0, 0, CW, CD), lin(0, 0, 0, CD, (0, lift(INK, -.03)), (1, lift(INK, .05))))
    return a


def open_shelf(form="ATX"):
    """The shelf between the board and the power supply."""
    a = Art()
    t, f, s = box(a, BENCH, 0, .2, 10.4 - HEIGHTS[form], CW - 3, CD - 1.6, .7, "#2B404C", 0, edge=.9)
    for i in range(14):
        t.add(rect(19 + i * 1.5, 4, .8, 11, .4), "#0B151B", .5)
    return a


def open_front(maker="Brindle", col="#E8E2D4", fans=3, light=None, accent="#FF8A3C", form="ATX"):
    """The near half: the rim of the opening, the front with its fans, the feet, the lid."""
    a, c, H, style = Art(), BENCH, HEIGHTS[form], habits(maker)
    for x in (2, CW - 8):
        solid(a, c, rect(x, CD - 6, 6, 4, 1.4), "z", (0, 0, -H - 3), 2.3, "#26313A", edge=0)
    # fans behind the front, seen from their edge
    n = min(fans, 3)
    S = (H - 13.4) / 3
    for i in range(n):
        t, f, s = box(a, c, CW - 5.6, 2.5, -1.2 - (i + 1) * S, 2.7, CD - 3, S - .3, "#26313A", .2, edge=.5)
        f.add(rect(.5, .7, 1.7, S - 1.9, .8), "#10181E")
        if light:
            line(f, .8, 1.1, 1.1, S - 2.7, light if i % 2 == 0 else light[::-1])
    f = c.front(a, 0, CD, 0)
    r = min(3.4, max(.7, style.r * .6))
    hole = rect(.7, .7, CW - 3.6, H - 1.4, r)
    f.add(rect(-.8, -.8, CW + 1.6, H + 1.6, .3) + hole, tone(col, .62), eo=True)
    if style.topping == "halves":
        f.add(rect(CW - 2.9, -.8, 3.7, H + 1.6), tone(accent, .62))
    elif style.topping == "belt":
        f.add(rect(-.8, H - .7, CW + 1.6, 1.5), tone(accent, .62))
    f.add(hole, None, .9, tone(lift(col, -.16), .5), .3)
    f.add(rect(-.7, -.7, CW + 1.4, H + 1.4, .3), None, .8, tone(lift(col, .05), .9), .16)
    # lid and outer front
    t = c.top(a, 0, 0, .8)
    t.add(rect(-.8, 0, CW + 1.6, CD + .0, 0), tone(col, 1))
    holes(t, 6, 4, 27, 12, 18, 3, tone(lift(col, -.14), .8), 1, "slot", .7)
    t.add(oval(CW - 5, 10, 1.5), tone(lift(col, -.14), .8))
    t.add(oval(CW - 5, 10, .9), accent)
    s = c.side(a, CW + .8, CD, .8)
    s.add(rect(0, 0, CD, H + 1.6, 0), tone(accent if style.topping == "halves" else col, .3))
    topping(a, c, style.topping, CW, CD * 1.1, .8, col, accent)
    if style.topping == "slats":
        for i in range(5):
            s.add(rect(2.2 + i * 3.5, 2.4, 2.6, H - 3.2, .5), tone("#C98A52", .42 if i % 2 else .36))
        return a
    s.add(rect(2.4, 2.6, CD - 4.8, H - 3.6, 2.4), tone(lift(col, -.14), .25))
    R = min(7.2, (H - 4) / max(n, 1) / 2)
    for i in range(n):
        y = H / 2 + .8 + (i - (n - 1) / 2) * 2 * R
        fan(s, CD / 2, y, R, "#26313A", "#53636D", (light[i % 2], light[(i + 1) % 2]) if light else None, 9, 13 * i)
    if not n:
        mark(s, maker, CD / 2 - 4, H * .3, 8, tone(lift(col, .1), .4))
    return a


def places(form):
    """Where parts sit in an open case, from back to front: (slot, x, y, z). First those below the shelf, then those above."""
    H = HEIGHTS[form]
    drives = [("SATA-%d" % i, (29.6, 18.2, 30)[i // 3], 2, (.6 if i < 6 else 11.4) + i % 3 * 3.2 - H) for i in range(8)]
    return [("PowerSupply-0", 1.6, 3, .4 - H)] + drives[:6], [("Motherboard-0", *BOARD)] + drives[6:]
