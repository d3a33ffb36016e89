"""The processor from very near, for spreading grease: straight on, a little from above, so that what is painted on stays square."""
from parts import *

MACRO = Cam(0, 12, 116)
GREEN, TRIM = "#1F4F4B", "#E3DCCB"


def socket_scene():
    """The board round the processor. Pivot: the middle of the processor."""
    a, c = Art(), MACRO
    f = c.front(a, 0, 0, 0)
    f.add(rect(-13, -7, 26, 14), lin(-8, -5, 7, 5, (0, lift(GREEN, .05)), (.55, GREEN), (1, lift(GREEN, -.05))))
    # traces: bundles that leave the socket and turn once
    t = Path()
    for i in range(16):
        y = -2.3 + i * .3
        t += poly([(3.2, y), (3.9 + .0, y), (5.0 + i * .02, y + (.55 if i > 7 else -.55)), (13, y + (.55 if i > 7 else -.55))], False)
    for i in range(14):
        x = -2.4 + i * .36
        t += poly([(x, 3.3), (x, 3.75), (x + (.5 if i > 6 else -.5), 4.3), (x + (.5 if i > 6 else -.5), 7)], False)
        t += poly([(x, -3.3), (x, -3.7), (x + (.4 if i > 6 else -.4), -4.1), (x + (.4 if i > 6 else -.4), -7)], False)
    f.add(t, None, 1, lift(GREEN, .075), .05)
    v = Path()
    for i in range(8):
        for j in range(3):
            v += oval(3.62 + j * .22, -1.9 + i * .3 + (1.9 if i > 3 else 0), .05) + oval(-6.1 - j * .26, -3.4 + i * .3 + (3.6 if i > 3 else 0), .05)
    f.add(v, GOLD, .8)
    f.add(rect(-3.75, -3.75, 7.5, 7.5, .3), None, .5, "#FFF3DC", .035)
    f.add(poly([(-3.55, 3.62), (-3.55, 3.3), (-3.23, 3.62)]), "#FFF3DC", .7)

    def B(x, y, w, h, d, col, r=.08, e=.6, z=0):
        f.add(rect(x + .04, y + .1, w, h + d * .2, r), DUSK, .3)
        return solid(a, c, rect(x, y, w, h, r), "y", (0, z, 0), d, col, edge=e, ew=2)
    # coils that feed the processor, on the left and above
    for i in range(6):
        y = -3.55 + i * 1.2
        p = B(-5.35, y, 1.0, 1.0, .75, "#3A4954", .12)
        p.add(rect(-5.2, y + .15, .7, .7, .08), lift("#3A4954", .05))
        p.add(rect(-5.1, y + .3, .5, .07, .03), "#FFF3DC", .5)
        p.add(rect(-5.1, y + .46, .3, .07, .03), "#FFF3DC", .3)
        for k in (0, 1):
            B(-4.2, y + .02 + k * .46, .34, .4, .22, "#222C34", .04, .3)
    for i in range(7):
        x = -6.6 + i * 1.2 + (0 if i else 0)
        p = B(x + 2.9, -5.35, 1.0, 1.0, .75, "#3A4954", .12)
        p.add(rect(x + 3.05, -5.2, .7, .7, .08), lift("#3A4954", .05))
    # the cooler's four posts
    for x in (-3.72, 3.72):
        for y in (-3.72, 3.72):
            f.add(oval(x, y, .42), "#0E171D", .9)
            f.add(oval(x, y, .42), None, 1, GOLD, .09)
            q = solid(a, c, oval(x, y, .27), "y", (0, 0, 0), .3, "#DCE5E6", edge=.8, ew=2)
            q.add(oval(x, y, .13), "#33424C")
    # memory, standing towards the viewer, its light bar on the edge
    L = ("#43E6C8", "#FF7FB0")
    for i in range(4):
        x = 4.72 + i * 1.12
        B(x - .13, -7.4, .62, 14.6, .7, "#26313A", .05)
        if not i:
            p = solid(a, c, rect(x - .06, -7.4, .48, 14.6, .05), "y", (0, .7, 0), 2.1, "#33424D", edge=.5, ew=2)
            p.add(rect(x - .06, -7.4, .48, 14.6, .05), lin(0, -4.4, 0, 4.4, (0, lift(L[0], .1)), (1, lift(L[1], .1))))
            p.add(rect(x + .05, -7.4, .08, 14.6), "#FFFFFF", .45)
            f.add(rect(x - 1.5, -7, 1.4, 14), lin(x - 1.5, 0, x - .1, 0, (0, L[0], 0), (1, mix(L[0], L[1], .4), .3)))
            f.add(rect(x + .46, -7, .7, 14), lin(x + .46, 0, x + 1.16, 0, (0, mix(L[0], L[1], .4), .3), (1, L[1], 0)))
    # the socket: frame, hinges, lever
    q = B(-3.32, -3.32, 6.64, 6.64, .28, "#B9C4C8", .34)
    q.add(rect(-3.32, -3.32, 6.64, 6.64, .34), lin(-3, -3, 3, 3, (0, lift("#C9D2D4", .05)), (.5, "#B9C4C8"), (1, lift("#B9C4C8", -.07))))
    q.add(rect(-3.1, -3.1, 6.2, 6.2, .24), None, .6, lift("#B9C4C8", -.13), .035)
    for x in (-1.6, .8):
        q.add(rect(x, -3.24, .8, .34, .08), lift("#B9C4C8", -.1))
        q.add(rect(x, 2.92, .8, .3, .08), lift("#B9C4C8", -.1))
    for x, y in ((-2.98, -2.98), (2.98, -2.98), (-2.98, 2.98), (2.98, 2.98)):
        screw(q, x, y, .17)
    q.add(poly([(-2.98, -.3), (-2.8, 0), (-2.98, .3)]), lift("#B9C4C8", -.22))
    q.add(rect(-2.68, -2.68, 5.36, 5.36, .16), "#0E171D")
    q.add(rect(-2.68, -2.68, 5.36, .3, .1), "#050B0F")
    # the lever: a rod along the right side with a hook
    rod = Path([("M", [(3.02, 2.5)]), ("L", [(3.02, -2.2)]), ("C", [(3.02, -2.7), (3.5, -2.5), (3.5, -2.95)])])
    q.add(rod.map(lambda x, y: (x + .03, y + .09)), None, .35, DUSK, .17)
    q.add(rod, None, 1, "#7E8D94", .15)
    q.add(rod.map(lambda x, y: (x - .025, y)), None, 1, "#E6EDED", .05)
    return a


def macro_cpu(maker="Ferrule", cores=4, board_="#2C6B5C", cap="#C9D2D4"):
    """The processor on which grease is spread. Pivot: its middle. The lid: 436 x 427 round the pivot."""
    c = MACRO
    a = cpu(maker, cores, board_, cap, cam=c)
    x, y = c.p(2.5, .3, 2.62)
    b = Art()
    b.merge(a, -x, -y)
    return b


TUBE = 230                                                     # how far the piston travels


def syringe():
    """The syringe in use, as parts that lie on the x axis with the tip at the pivot: the engine turns them by -52 degrees.
    The grease is stretched to its length, the piston pushed to its end; the shadow is drawn first, 30 right and 46 down."""
    tube, paste, piston, gloss, shade = (Art() for _ in range(5))
    up = lambda h, *stops: lin(0, -h, 0, h, *stops)
    for k in range(4):
        shade.add(rect(30 + k, -38 + k * 3, 380, 76 - k * 6, 20), DUSK, .075)
    tube.add(rect(0, -7, 52, 14, (5, 2, 2, 5)), up(7, (0, "#F4F8F8"), (.5, "#C3CDD1"), (1, "#7E8D94")))
    tube.add(poly([(40, -11), (76, -25), (76, 25), (40, 11)]), up(25, (0, "#FFB070"), (.55, "#FF8A3C"), (.56, "#D9612A"), (1, "#C4521F")))
    tube.add(rect(72, -31, 18, 62, 7), up(31, (0, "#FFB070"), (.55, "#FF8A3C"), (.56, "#D9612A"), (1, "#C4521F")))
    tube.add(rect(88, -38, 300, 76, (12, 6, 6, 12)), up(38, (0, "#F2F8F7"), (.5, "#CFDEDD"), (1, "#93AAAD")))
    paste.add(rect(96, -29, 20, 58, (9, 0, 0, 9)), up(29, (0, "#FFFFFF"), (.6, "#EDEDED"), (.61, "#D2D2D2"), (1, "#C6C6C6")))
    piston.add(rect(0, -30, 22, 60, 5), up(30, (0, "#4B5F6A"), (1, "#1E2A32")))
    piston.add(rect(22, -15, 300, 30, 4), up(15, (0, "#FFF6E4"), (.6, "#E6DAC2"), (.61, "#CDBE9F"), (1, "#C4B493")))
    piston.add(rect(310, -46, 20, 92, 10), up(46, (0, "#FFF6E4"), (.6, "#F2E3C4"), (.61, "#D3C19B"), (1, "#C9B189")))
    for i in range(9):
        gloss.add(rect(122 + i * 26, 12, 4, 16 if i % 2 else 11, 2), "#2B4550", .7)
    gloss.add(rect(94, -31, 288, 12, 6), "#FFFFFF", .72)
    gloss.add(rect(374, -66, 20, 132, 10), up(66, (0, "#FFF6E4"), (.6, "#F2E3C4"), (.61, "#D3C19B"), (1, "#C9B189")))
    return {"shadow": shade, "tube": tube, "paste": paste, "piston": piston, "gloss": gloss}


def paw(col="#F08A45", sock="#FFF0D8"):
    """The city's helping hand, from the right. Pivot: the tip of the paw."""
    a = Art()
    dk, lt = lift(mix(col, DUSK, .2), -.04), lift(mix(col, LAMP, .2), .04)
    arm = parse("M720 -316L360 -190C250 -150 160 -96 92 -62C40 -68 -6 -44 -6 4C-6 52 40 78 92 62C130 56 150 44 176 30C246 0 310 -26 380 -50L720 -168Z")
    for k in range(4):
        a.add(arm.map(lambda x, y: (x + 6, y + 20 + k * 6)), DUSK, .08)
    a.add(arm, lin(180, -130, 250, 20, (0, lt), (.6, col), (.61, lift(col, -.05)), (1, dk)))
    for x, y in ((214, -124), (268, -148), *((322 + 54 * i, -170 - 19 * i) for i in range(8))):
        a.add(parse("M0 0C20 18 34 44 36 74").map(lambda u, v: (x + u, y + v)), None, 1, dk, 17)
    a.add(parse("M150 -92C130 -82 112 -72 92 -62C40 -68 -6 -44 -6 4C-6 52 40 78 92 62C130 56 150 44 176 30C160 -2 172 -44 150 -92Z"), lin(20, -60, 90, 66, (0, "#FFFFFF"), (.6, sock), (.61, lift(sock, -.07)), (1, lift(sock, -.12))))
    for y, q in ((-18, 4), (20, 8)):
        a.add(parse("M0 0C14 -2 28 2 38 8").map(lambda u, v: (q + u, y + v)), None, 1, lift(sock, -.22), 6)
    return a


def sprites():
    out = {"grease-board": socket_scene().spread(-1100, -528), "grease-cpu": macro_cpu(), "grease-paw": paw()}
    out.update({"syringe-" + k: a.crop() for k, a in syringe().items()})
    return out
