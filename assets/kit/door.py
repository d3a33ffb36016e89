"""The workshop's door, seen from the inside at nine in the evening: somebody is always on the stairs."""
from kit import *

INK, WOOD, GLASS = "#1C414D", "#2A5866", (-128, -452, 256, 236)


def waiting(a, x, height, width, col, hat=None):
    """Somebody behind the frosted glass: what one sees of them is that they are there."""
    foot, k = GLASS[1] + GLASS[3], width / 100
    neck = foot - height
    body = parse("M-50 0C-50 -38 -34 -52 -12 -56L12 -56C34 -52 50 -38 50 0Z").map(lambda u, v: (x + u * k, foot + v * (height * .6 / 56)))
    a.add(body, col)
    a.add(rect(x - 9 * k, neck + 30 * k, 18 * k, height * .4, 6 * k), col)
    a.add(oval(x, neck + 18 * k, 23 * k, 27 * k), col)
    if hat == "brim":
        a.add(rect(x - 38 * k, neck - 1 * k, 76 * k, 8 * k, 4 * k), col)
        a.add(parse("M-22 0L-18 -28C-10 -34 10 -34 18 -28L22 0Z").map(lambda u, v: (x + u * k, neck + 2 * k + v * k)), col)
    elif hat == "bun":
        a.add(oval(x + 4 * k, neck - 14 * k, 13 * k, 12 * k), col)
    elif hat == "tuft":
        a.add(parse("M-8 0C-4 -14 2 -20 12 -22C6 -14 8 -6 10 0Z").map(lambda u, v: (x + u * k, neck - 4 * k + v * k)), col)


def door():
    """Pivot: the middle of its foot."""
    a = Art()
    gx, gy, gw, gh = GLASS
    a.add(parse("M-150 0L150 0L236 42L-236 42Z"), lin(0, 0, 0, 42, (0, "#FFC46B", .26), (1, "#FFC46B", 0)))
    glow(a, 0, gy + gh / 2, 262, "#FFB65A", .34)
    a.add(rect(-196, -520, 392, 520, 12), lin(-196, -520, 196, 0, (0, lift(WOOD, .07)), (1, WOOD)))
    a.add(rect(-172, -496, 344, 496, 5), "#0D232C")
    a.add(rect(-166, -490, 332, 488, 5), lin(-166, -490, 166, 0, (0, lift(INK, .06)), (1, INK)))
    a.add(rect(gx - 10, gy - 10, gw + 20, gh + 20, 16), "#12303A")
    a.add(rect(gx, gy, gw, gh, 9), lin(0, gy, 0, gy + gh, (0, "#FFE9B4"), (.55, "#FFCE7C"), (1, "#F2A552")))
    waiting(a, -66, 138, 96, "#E39A4C", "brim")
    waiting(a, 68, 128, 92, "#DE9347", "bun")
    waiting(a, 4, 84, 74, "#C97A38", "tuft")
    a.add(parse("M-128 -300L-20 -452L34 -452L-128 -224Z"), "#FFFFFF", .16)
    for x in (-48, 38):                                        # three small panes over the large one
        a.add(rect(x, gy, 10, 50), "#1D414D")
    a.add(rect(gx, gy + 48, gw, 12), "#1D414D")
    a.add(rect(gx, gy + 58, gw, 2.5), "#C97A38", .5)
    for x in (-128, 10):                                       # the panels below, sunk
        a.add(rect(x, -128, 118, 104, 8), "#12303A")
        a.add(rect(x + 4, -122, 110, 98, 6), lin(0, -122, 0, -24, (0, "#1A3D49"), (1, "#214956")))
    a.add(rect(-70, -190, 140, 34, 8), "#7F5A22")              # the letter box, and a card that is on its way in
    a.add(rect(-70, -193, 140, 34, 8), "#E0B45A")
    a.add(rect(-56, -184, 112, 14, 5), "#3A2A18")
    a.add(poly([(-40, -178), (40, -182), (46, -138), (-34, -134)]), "#0B1B22", .3)
    a.add(poly([(-40, -180), (40, -184), (45, -142), (-35, -138)]), lin(0, -184, 0, -138, (0, "#E9D4AC"), (.4, "#FFF6E4"), (1, "#F7E8CA")))
    a.add(rect(-22, -166, 40, 5, 2), "#C9A877")
    a.add(rect(-22, -156, 26, 5, 2), "#DCC79E")
    a.add(oval(142, -172, 13), "#7F5A22")
    a.add(oval(142, -175, 13), lin(130, -186, 154, -164, (0, "#FFE3A6"), (.6, "#E0B45A"), (1, "#B98433")))
    return a


def sprites():
    return {"workshop-door": door()}
