"""What makes an account a thing: a travelling box for a workshop, with somebody already inside."""
from room import *
from bits import MARKS


def carrier():
    """A cat carrier packed for a move. Pivot: its left front foot."""
    a, c = Art(), Cam(24, 15, 10)
    W, D, H = 23, 14, 14.5
    col = "#3F9C94"
    shadow(a, c, 0, 0, W, D, r=3, spread=4)
    solid(a, c, rect(0, 0, W, D, 3.4), "z", (0, 0, 0), 6.4, "#E9DCC2", edge=.5)
    solid(a, c, rect(-.4, -.4, W + .8, D + .8, 3.6), "z", (0, 0, 6.2), .9, "#FF8A3C", edge=.8)
    solid(a, c, rect(0, 0, W, D, 3.4), "z", (0, 0, 7), H - 7, col, edge=.9)
    t = c.top(a, 0, 0, H)
    t.add(rect(2.4, 2.2, W - 4.8, D - 4.4, 2), tone(lift(col, -.06), .9))
    for i in range(5):
        t.add(rect(4 + i * 1.2, D - 4.2, .6, 1.4, .3), tone(lift(col, -.14), .9))
    # the handle
    p, q = c.p(6.5, D / 2, H + .2), c.p(W - 6.5, D / 2, H + .2)
    m = Path([("M", [p]), ("L", [(p[0] + 3, p[1] - 22)]), ("C", [(p[0] + 5, p[1] - 40), (q[0] - 5, q[1] - 40), (q[0] - 3, q[1] - 22)]), ("L", [q])])
    a.add(m, None, 1, "#1D4A50", 17)
    a.add(m.map(lambda x, y: (x - 1.5, y - 1)), None, 1, "#FFF3DC", 10)
    # the door: bars, and behind them a face and a light
    f = c.front(a, 0, D, H)
    f.add(rect(4.2, 2.1, 14.6, 10.4, 3.4), tone("#FFF3DC", .62))
    f.add(rect(5.1, 3, 12.8, 8.6, 2.7), "#1A2E38")
    x, y = f.at(14.8, 9)
    f.add(rect(13.4, 5.6, 3.4, 5.4, .5), "#2E4653")
    f.add(oval(15.1, 7.6, 1.1), None, 1, "#43E6C8", .36)
    f.add(rect(13.9, 9.7, 2.4, .34, .15), "#FF7FB0")
    x, y = f.at(9.2, 10.6)
    k = .98
    g = lambda u, v: (x + u * k, y + v * k)
    fill = lin(x - 28, 0, x + 28, 0, (0, "#FFA868"), (.58, "#F08A45"), (.59, "#D9652E"), (1, "#D9652E"))
    a.add(parse("M-27 6C-31 -12 -28 -26 -28 -26L-30 -58L-11 -45C-4 -47 4 -47 11 -45L30 -58L28 -26C28 -26 31 -12 27 6C16 12 -16 12 -27 6Z").map(g), fill)
    for s in (-1, 1):
        a.add(parse("M%g -50L%g -38L%g -43Z" % (s * 26, s * 25, s * 17)).map(g), "#F2B0A0", .9)
        a.add(oval(*g(s * 11, -24), 4.6, 5.8), "#2A1C26")
        a.add(oval(*g(s * 11 - 1.6, -26), 1.5), "#FFFFFF")
    a.add(poly([g(-3.6, -15), g(3.6, -15), g(0, -11)]), "#A83F3A")
    for u in (-7, 0, 7):
        a.add(poly([g(u, -44), g(u * .9, -35)], False), None, .9, "#C4521F", 3.4)
    for i in range(1, 6):
        f.add(rect(5.1 + i * 12.8 / 6 - .14, 3, .28, 8.6), tone("#FFF3DC", .7))
    f.add(rect(5.1, 3, 12.8, 8.6, 2.7), None, 1, tone("#E3CDA8", .6), .34)
    f.add(rect(17.6, 6.2, 1.6, 2, .5), "#FF8A3C")
    s = c.side(a, W, D, H)                                     # labels of earlier moves
    s.add(oval(5.2, 3.9, 1.9), "#FFC94D")
    s.add(MARKS["Pawlonia"]().map(lambda u, v: (5.2 + (u - .5) * 2.2, 3.9 + (v - .5) * 2.2)), "#9A5A1C")
    s.add(rect(8, 2.3, 3.6, 2.6, .4), "#FFF3DC")
    s.add(rect(8.5, 3, 2.4, .4), "#E8504A")
    s.add(rect(8.5, 3.8, 1.6, .4), "#33505A", .6)
    # an address tag on a string
    x, y = c.p(W - 6.8, D / 2, H + 2)
    a.add(parse("M0 0C8 10 16 14 22 26").map(lambda u, v: (x + u, y + v)), None, 1, "#33241C", 2.4)
    r = lambda u, v: (x + 24 + u * .94 - v * .34, y + 28 + u * .34 + v * .94)
    a.add(poly([r(-13, 4), r(-6, -5), r(6, -5), r(13, 4), r(13, 38), r(-13, 38)]), "#FFF3DC")
    a.add(oval(*r(0, 2), 2.8), "#33505A")
    a.add(poly([r(-7, 14), r(7, 14)], False), None, 1, "#E8504A", 3.2)
    a.add(poly([r(-7, 22), r(7, 22)], False), None, 1, "#A48763", 3)
    a.add(poly([r(-7, 30), r(2, 30)], False), None, 1, "#A48763", 3)
    return a


def radio():
    """The workshop's radio: two knobs for two sliders, one listener. Pivot: its left front foot."""
    a, c = Art(), Cam(20, 13, 10)
    W, D, H = 34, 12, 19
    shadow(a, c, 0, 0, W, D, r=2, spread=4)
    for x in (2.5, W - 5):
        solid(a, c, rect(x, D - 4, 2.6, 2.4, .6), "z", (0, 0, 0), 1.3, "#33241C", edge=0)
    solid(a, c, rect(0, 0, W, H, 3.4), "y", (0, 0, H + 1.2), D, "#9A6244", edge=.8)
    f = c.front(a, 0, D, H + 1.2)
    f.add(rect(1, 1, W - 2, H - 2, 2.7), tone("#B87A52", .62))
    f.add(rect(1.8, 1.8, 17.4, H - 3.6, 2), "#F2E0BF")
    p = Path()
    for i in range(9):
        p += rect(2.9 + i * 1.74, 3, .95, H - 6, .47)
    f.add(p, "#7A4E3A")
    m = parse("M-3.2 .6L-3.1 -3.8L-1.2 -2.4L1.2 -2.4L3.1 -3.8L3.2 .6C3 3.6 -3 3.6 -3.2 .6Z").map(lambda u, v: (10.5 + u, 9.6 + v))
    f.add(m, "#F2E0BF")
    f.add(m, None, 1, "#7A4E3A", .3)
    for s in (-1, 1):
        f.add(Path(arc(10.5 + s * 1.3, 9.7, .6, 20, 160)), None, 1, "#7A4E3A", .34)
    x, y = f.at(26, 5.6)
    glow(a, x, y, 84, "#FFD58A", .5)
    f.add(rect(20.4, 2.4, 11.4, 6.2, 1.2), "#5A3426")
    f.add(rect(20.8, 2.8, 10.6, 5.4, .9), lin(0, 2.8, 0, 8.2, (0, "#FFF3CF"), (1, "#FFC267")))
    for i in range(9):
        f.add(rect(21.6 + i * 1.1, 3.6, .16, 1.5 if i % 2 == 0 else .9), "#7A4E3A")
    f.add(rect(21.6, 6.1, 8.9, .2), "#7A4E3A", .7)
    f.add(rect(27.4, 3.1, .34, 4.8), "#E8504A")
    for i, (cx, col, t) in enumerate(((23, "#FF8A3C", -40), (29.2, "#FFF3DC", 50))):
        f.add(oval(cx + .2, 13.9, 2.5), DUSK, .3)
        q = solid(a, c, oval(cx, 13.5, 2.3), "y", (0, D, H + 1.2), 1.5, lift(col, -.05), edge=.8)
        q.add(oval(cx, 13.5, 2.3), lin(cx - 2, 11.5, cx + 2, 15.5, (0, lift(col, .03)), (1, lift(col, -.05))))
        r = math.radians(t - 90)
        q.add(poly([(cx + .9 * math.cos(r), 13.5 + .9 * math.sin(r)), (cx + 1.8 * math.cos(r), 13.5 + 1.8 * math.sin(r))], False), None, 1, "#33241C", .42)
    x, y = c.p(W - 4, D * .3, H + 1.2)
    a.add(poly([(x, y), (x + 46, y - 92)], False), None, 1, "#8FA3AE", 5)
    a.add(oval(x + 46, y - 92, 6), "#E8504A")
    x, y = c.p(W * .42, D * .5, H + 1.2)
    k = cat("curl", "#E8D3B4")
    k.items.pop(0)
    a.defs += [d.replace('id="g', 'id="kg') for d in k.defs]
    a.items.append('<g transform="translate(%s %s) scale(2)">%s</g>' % (num(x), num(y - 8), "".join(k.items).replace("url(#g", "url(#kg")))
    a.box[1] = min(a.box[1], y - 96)
    return a


def sprites():
    return {"account-carrier": carrier(), "settings-radio": radio()}
