"""While the game loads: the attic's round window, whose four panes light up one after the other; and what may go wrong."""
from room import *
from home import home
from bits import MARKS

R = 1.34                                                       # as in home.home(), so that both windows fit over each other
CENTRE = C.p(5, Y + .1, 2.62)


def clip(path, keep):
    """The outline cut to a convex region, given as lines (a, b, c) with a*x + b*y <= c."""
    pts = path.flat(8) if isinstance(path, Path) else list(path)
    for a, b, c in keep:
        out = []
        for i, p in enumerate(pts):
            q = pts[i - 1]
            dp, dq = a * p[0] + b * p[1] - c, a * q[0] + b * q[1] - c
            if (dp <= 0) != (dq <= 0):
                t = dq / (dq - dp)
                out.append((q[0] + (p[0] - q[0]) * t, q[1] + (p[1] - q[1]) * t))
            if dp <= 0:
                out.append(p)
        pts = out
        if not pts:
            return Path()
    return poly(pts)


GLASS = [(math.cos(math.radians(t)), math.sin(math.radians(t)), R + .02) for t in range(0, 360, 9)]


def sitter(x, y, k=.92):
    """The cat on the sill, looking out. It stands upright, whatever the wall does."""
    a = Art()
    m = lambda u, v: (x + u * k, y + v * k)
    c, lo = "#5A6A76", "#43525D"
    g = lin(x - 30, 0, x + 30, 0, (0, lift(c, .07)), (.6, c), (.61, lo), (1, lo))
    a.add(parse("M24 2C46 4 52 -18 40 -30C36 -34 31 -29 34 -25C40 -17 35 -8 20 -8Z").map(m), lo)
    a.add(parse("M-24 1C-30 -26 -21 -46 0 -48C21 -46 30 -26 24 1Z").map(m), g)
    a.add(parse("M-8 1C-10 -18 -6 -30 0 -32C6 -30 10 -18 8 1Z").map(m), "#E9E2D6")
    a.add(parse("M-27 -48L-30 -83L-11 -70C-4 -72 4 -72 11 -70L30 -83L27 -48C22 -30 -22 -30 -27 -48Z").map(m), g)
    for s in (-1, 1):
        a.add(parse("M%g -75L%g -64L%g -68Z" % (s * 26, s * 25, s * 17)).map(m), "#D98A94", .8)
    eyes_at(a, x, y, k)
    a.add(poly([m(-3.2, -47), m(3.2, -47), m(0, -43.6)]), "#E59A94")
    return a


def eyes_at(a, x, y, k=.92):
    for s in (-1, 1):
        a.add(oval(x + s * 11 * k, y - 55 * k, 5.8 * k, 6.4 * k), "#FFD25E")
        a.add(oval(x + s * 11 * k, y - 55 * k, 2.2 * k, 5.4 * k), "#1B2530")
        a.add(oval(x + (s * 11 - 1.4) * k, y - 57.4 * k, 1.3 * k), "#FFFFFF")


def room():
    """What one sees through the window when every lamp is on. Pivot: the window's middle."""
    a = Art()
    g = C.front(a, 0, 0, 0)
    add = lambda p, *k, **kw: g.add(clip(p, GLASS), *k, **kw)
    x, y = C.p(-.1, 0, .2)
    glow(a, x, y, 250, "#FFC267", .5)
    g.add(oval(0, 0, R), lin(0, -R, 0, R, (0, "#FFE2A6"), (.6, "#FFC877"), (1, "#F0A052")))
    for i in range(12):                                        # wallpaper
        add(rect(-1.36 + i * .24, -1.4, .09, 2.3), "#FFD390", .6)
    add(rect(-1.4, .42, 2.8, .6), "#C9885A")
    for i in range(5):
        add(rect(-1.3 + i * .54, .5, .42, .4, .02), "#B9774C")
    add(rect(-1.4, .39, 2.8, .06), "#FFE3B0")
    # top left: a lamp, a picture
    g.add(poly([(-.52, -1.24), (-.52, -.72)], False), None, 1, "#5A3426", .025)
    x, y = C.p(-.52, 0, .5)
    glow(a, x, y, 62, "#FFF6DC", .95)
    px, py = g.at(-.52, -.5)
    a.add(Path([("M", [(px - 23, py)]), ("C", [(px - 21, py - 22), (px + 21, py - 22), (px + 23, py)]), ("Z", [])]), lin(px - 22, 0, px + 22, 0, (0, "#F26A5A"), (.6, "#E8504A"), (.61, "#B8353F"), (1, "#A8303A")))
    a.add(oval(px, py, 23, 5.5), "#FFF6DC")
    # top right: a shelf with two computers
    add(rect(.16, -.2, 1.3, .07), "#8A5A42")
    for x0, w, h, c, L in ((.24, .4, .5, "#F7EDDA", "#43E6C8"), (.72, .34, .42, "#3F5A6A", "#FF7FB0")):
        g.add(rect(x0, -.2 - h, w, h, .05), c)
        g.add(rect(x0 + .05, -.15 - h, w - .1, h - .1, .03), mix(L, "#173B49", .55))
        g.add(oval(x0 + w / 2, -.2 - h * .58, w * .26), None, 1, L, .045)
        g.add(oval(x0 + w / 2, -.2 - h * .58, w * .1), L)
        g.add(rect(x0 + .08, -.2 - h * .2, w - .16, .04, .02), L, .9)
    for x0 in (.27, .49):                                      # one of them has ears
        g.add(poly([(x0, -.69), (x0 + (.03 if x0 < .4 else .1), -.8), (x0 + .13, -.69)]), "#F7EDDA")
    # bottom left: the monitor, a mug
    add(rect(-1.3, .78, 1.26, .07), "#FFF0D2")
    g.add(rect(-.92, .12, .74, .5, .04), "#26414D")
    g.add(rect(-.88, .16, .66, .42, .02), lin(-.9, .1, -.2, .6, (0, "#8FEBDC"), (1, "#3F9CA6")))
    g.add(poly([(-.88, .58), (-.88, .46), (-.7, .36), (-.52, .5), (-.38, .4), (-.22, .5), (-.22, .58)]), "#2B6C78")
    g.add(rect(-.62, .62, .14, .16), "#26414D")
    g.add(rect(-1.07, .64, .12, .14, .02), "#E8504A")
    # bottom right: somebody waits on the sill
    a.merge(sitter(*g.at(.56, .98)))
    add(rect(.055, .92, 1.4, .5), "#D98F55")
    add(rect(.055, .9, 1.4, .09), "#FFF0D2")
    return a


def pane(i):
    """The dark glass over one quarter, clockwise from the upper left; it fades away when its stage is done."""
    a = Art()
    g = C.front(a, 0, 0, 0)
    sx, sy = ((-1, -1), (1, -1), (1, 1), (-1, 1))[i]
    q = [(0, 0), (sx * 2, 0), (sx * 2, sy * 2), (0, sy * 2)]
    g.add(clip(poly(q), GLASS), lin(-R, -R, R, R, (0, "#2B5468"), (.5, "#1B3D4F"), (1, "#142F3D")), .97)
    keep = GLASS + [(-sx, 0, 0), (0, -sy, 0)]
    for x, w in ((-.95, .2), (-.64, .07), (.5, .24), (.86, .08)):
        p = clip(poly([(x + .5, -1.4), (x + .5 + w, -1.4), (x - .5 + w, 1.4), (x - .5, 1.4)]), keep)
        if p:
            g.add(p, "#9CC9D3", .1)
    return a


def pane_eyes():
    """Somebody is awake already. Lies over the dark pane of the cat."""
    a = Art()
    g = C.front(a, 0, 0, 0)
    eyes_at(a, *g.at(.56, .98))
    return a


def frame():
    """Cross and ring of the window, over glass and panes."""
    a = Art()
    g = C.front(a, 0, 0, 0)
    for i in range(5):
        g.add(oval(.03 + i * .012, .04 + i * .02, R + .2 + i * .035) + oval(0, 0, R + .15), DUSK, .09, eo=True)
    g.add(oval(0, 0, R + .2) + oval(0, 0, R - .02), lin(-R, -R, R, R, (0, tone("#9A6A50", .8)), (.5, tone(WALNUT, .6)), (1, tone(WALNUT, .35))), eo=True)
    g.add(oval(0, 0, R + .02), None, .5, "#3A2018", .04)
    g.add(oval(0, 0, R + .17), None, .45, "#FFD9A6", .025)
    for p in (rect(-.055, -R, .11, 2 * R), rect(-R, -.055, 2 * R, .11)):
        g.add(p, tone(WALNUT, .55))
    g.add(rect(-.055, -R, .03, 2 * R), "#FFD9A6", .3)
    g.add(rect(-R, -.055, 2 * R, .03), "#FFD9A6", .3)
    g.add(oval(0, 0, .12), "#E0B45A")
    g.add(oval(0, 0, .07), "#FFE9B8")
    return a


def walker():
    """The cat that walks along the bar. Pivot: under its front paws."""
    a = Art()
    P = parse
    c, dk = "#F08A45", "#D9612A"
    g = lin(0, -62, 0, -8, (0, "#FFA868"), (.55, c), (1, "#E0702F"))
    a.add(P("M-96 -42C-122 -44 -128 -70 -116 -88C-112 -93 -104 -89 -107 -83C-114 -68 -108 -56 -92 -56Z"), c)
    for d in ("M-84 -30L-92 -2C-91 2 -82 2 -80 -1L-68 -26Z", "M-26 -30L-14 -3C-12 1 -4 1 -3 -3L-12 -34Z"):   # the far legs
        a.add(P(d), "#B8501F")
    a.add(P("M-100 -46C-100 -64 -84 -68 -66 -64C-46 -60 -30 -66 -14 -64C2 -62 4 -40 -8 -30C-30 -20 -70 -22 -88 -26C-98 -30 -100 -38 -100 -46Z"), g)
    for d in ("M-92 -40L-104 -3C-103 1 -94 2 -92 -2L-70 -28Z", "M-30 -32L-36 -3C-35 1 -26 2 -24 -2L-10 -30Z"):
        a.add(P(d), "#E87F3A")
    for x in (-80, -64, -48, -32):
        a.add(P("M%d -64C%d -56 %d -50 %d -44" % (x, x + 3, x + 3, x)), None, .9, dk, 6)
    a.add(P("M-22 -58L-19 -92L-2 -80C4 -82 10 -82 15 -80L30 -90L32 -60C32 -40 -20 -38 -22 -58Z"), lin(-20, -86, 30, -46, (0, "#FFA868"), (1, c)))
    a.add(P("M-15 -80L-13 -70L-6 -75Z"), "#F2A08C")
    a.add(P("M26 -79L26 -70L19 -74Z"), "#F2A08C")
    a.add(P("M-2 -52C2 -58 22 -58 25 -52C24 -44 2 -44 -2 -52Z"), "#FFE3C2")
    for x in (1, 22):
        a.add(oval(x, -63, 3, 3.8), "#2A1C26")
        a.add(oval(x - 1, -64.4, 1.1), "#FFFFFF")
    a.add(poly([(8.6, -56), (15, -56), (11.8, -52.4)]), "#C75B55")
    return a


def unplugged():
    """Why it did not start: a plug beside its socket, and a cat who knows nothing. 360 x 200."""
    a = Art()
    P = parse
    a.add(oval(196, 178, 168, 15), DUSK, .3)
    a.add(rect(16, 44, 92, 92, 20), lin(16, 44, 108, 136, (0, "#FFF6E4"), (1, "#E3D0AE")))
    a.add(rect(16, 44, 92, 92, 20), None, .6, "#C9B189", 3)
    a.add(oval(62, 90, 31), "#D8C5A2")
    a.add(oval(62, 91, 28), "#F0E2C6")
    for s in (-1, 1):
        a.add(oval(62 + s * 11, 88, 4.8), "#33241C")
    a.add(Path(arc(62, 98, 6, 200, 340)), None, 1, "#33241C", 3.4)
    a.add(P("M186 158C226 176 300 184 346 150C360 138 352 118 334 122"), None, 1, "#12303B", 12)
    a.add(P("M186 158C226 176 300 184 346 150C360 138 352 118 334 122"), None, 1, "#F2E0BF", 7)
    m = lambda u, v: (156 + u * .94 - v * .34, 146 + u * .34 + v * .94)
    for v in (-8, 8):
        a.add(rect(-36, v - 3, 22, 6, 2).map(m), lin(130, 130, 130, 150, (0, "#F2F8F8"), (1, "#93A8B0")))
    a.add(rect(-16, -17, 34, 34, 8).map(m), lin(144, 124, 160, 170, (0, "#3E5866"), (.55, "#2B414D"), (1, "#1D303A")))
    a.add(rect(14, -8, 18, 16, 6).map(m), "#1D303A")
    k = cat("loaf")
    k.items.pop(0)
    b = Art()
    b.merge(k)
    a.defs += b.defs
    a.items.append('<g transform="translate(262 158) scale(1.75)">%s</g>' % "".join(b.items))
    a.box = [0, 0, 360, 200]
    return a


def parcel():
    """The new version has arrived, and is taken. 360 x 220."""
    a, c = Art(), Cam(30, 20, 8)
    W, D, H = 20, 14, 11.5
    a.off = (0, 0)
    x0, y0 = 88, 118
    b = Art()
    shadow(b, c, 0, 0, W, D, r=1, spread=5)
    box(b, c, 0, 0, 0, W, D, H, "#C98F5C", .2, edge=.6)
    t = c.top(b, 0, 0, H)
    t.add(rect(.6, .6, W - 1.2, D - 1.2), "#5A3A28")
    for q, col in (((( 0, 0, H), (W, 0, H), (W, -4.5, H + 2.4), (0, -4.5, H + 2.4)), "#B87E4E"), (((0, 0, H), (0, D, H), (-5, D, H + .6), (-5, 0, H + .6)), "#D9A06A")):
        p = poly([c.p(*v) for v in q])
        b.add(p, col)
    x, y = c.p(W * .5, D * .42, H)
    P = parse
    k = 1.16
    m = lambda u, v: (x + u * k, y + 4 + v * k)
    col = "#5A6A76"
    g = lin(x - 36, y - 50, x + 38, y - 20, (0, lift(col, .07)), (.58, col), (.59, "#43525D"), (1, "#3A4852"))
    b.add(P("M-32 58C-38 -8 -24 -22 0 -22C20 -22 30 -10 28 6L22 58Z").map(m), g)
    b.add(P("M-33 -20L-38 -64L-14 -48C-5 -51 5 -51 14 -48L38 -64L33 -20C27 6 -27 6 -33 -20Z").map(m), g)
    for s in (-1, 1):
        b.add(P("M%g -52L%g -38L%g -44Z" % (s * 33, s * 31, s * 20)).map(m), "#D98A94", .8)
        b.add(oval(*m(s * 14, -27), 7.2, 8), "#FFD25E")
        b.add(oval(*m(s * 14, -27), 2.9, 6.6), "#1B2530")
        b.add(oval(*m(s * 14 - 1.8, -30), 1.7), "#FFFFFF")
    b.add(poly([m(-4, -15), m(4, -15), m(0, -10.5)]), "#E59A94")
    f = c.front(b, 0, D, H)                                    # the near wall again, over the cat's chest
    f.add(rect(0, 0, W, H), lin(0, 0, 0, H, (0, tone("#D09866", .66)), (1, tone("#C08654", .58))))
    for s in (-1, 1):
        px, py = f.at(W / 2 + s * 4.6, .2)
        b.add(rect(px - 8.5, py - 9, 17, 17, 8), col)
        b.add(poly([(px - 2.6, py + 2), (px - 2.6, py + 6)], False), None, 1, "#33404A", 2.2)
        b.add(poly([(px + 2.6, py + 2), (px + 2.6, py + 6)], False), None, 1, "#33404A", 2.2)
    q = poly([c.p(*v) for v in ((0, D, H), (W, D, H), (W, D + 3.4, H - 3), (0, D + 3.4, H - 3))])
    f.add(rect(W / 2 - 3.1, 3.6, 6.2, 6.2, 1.4), "#FF8A3C")
    f.add(poly([(W / 2, 4.4), (W / 2 + 2.1, 6.7), (W / 2 + .8, 6.7), (W / 2 + .8, 8.9), (W / 2 - .8, 8.9), (W / 2 - .8, 6.7), (W / 2 - 2.1, 6.7)]), "#351406")
    p = poly([c.p(*v) for v in ((W, D, H), (W, 0, H), (W + 5, 0, H - 1), (W + 5, D, H - 1))])
    b.add(p, "#A56F45")
    a.merge(b, x0, y0)
    return a


def sprites():
    out = {"window-room": room(), "window-eyes": pane_eyes(), "window-frame": frame(), "cat-walk": walker(), "start-unplugged": unplugged(), "start-parcel": parcel()}
    for i in range(4):
        out["window-dark-%d" % (i + 1)] = pane(i)
    return out


def scene():
    """The window of the workshop, to be laid over the sprite "home": dark panes go one by one."""
    return [(k, *CENTRE) for k in ("window-room", "window-dark-1", "window-dark-2", "window-dark-3", "window-dark-4", "window-eyes", "window-frame")]


def scenes():
    return {"window": scene()}
