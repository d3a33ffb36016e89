"""The city as a whole: the ground, who stands where, and the list of its sprites."""
from places import *

COLS = [(-68, -55), (-48, -35), (-28, -15), (-8, 5), (11.5, 22), (37, 50), (57, 70), (77, 90)]
ROWS = [(-95, -82), (-75, -62), (-55, -42), (-35, -22), (-15, -2), (7, 20), (27, 40), (47, 60), (67, 80)]
QUAY0, QUAY1 = 24.5, 33


def ground(w=2400, h=1380):
    """Streets, pavements, tram line, canal and bridge. Pivot: the middle of the plan."""
    a = Art()
    a.add(rect(-w / 2, -h / 2, w, h), STREET)
    t = T.top(a, 0, 0, 0)
    far = 110
    rnd = random.Random(1)
    for c in COLS:                                             # pavements with a kerb
        for r in ROWS:
            x, y, W_, D = c[0] - 1.1, r[0] - 1.1, c[1] - c[0] + 2.2, r[1] - r[0] + 2.2
            px, py = T.p(x + W_ / 2, y + D / 2)
            if abs(px) > w / 2 + 260 or abs(py) > h / 2 + 160:
                continue
            t.add(rect(x + .1, y + .12, W_, D, .5), DUSK, .35)
            t.add(rect(x, y, W_, D, .5), "#41646B")
            t.add(rect(x + .16, y + .16, W_ - .32, D - .32, .4), PAVE)
            yard = rnd.choice(["#2B5352", "#2F4F57", "#33555A"])
            t.add(rect(c[0] + .6, r[0] + .6, c[1] - c[0] - 1.2, r[1] - r[0] - 1.2, .2), yard)
            if yard != "#2B5352":
                p = Path()
                for i in range(1, 6):
                    p += rect(c[0] + .6, r[0] + .6 + i * 2, c[1] - c[0] - 1.2, .08)
                t.add(p, DUSK, .18)
    # the square
    t.add(rect(-8.6, 6.4, 14.2, 14.2, .8), "#4A6F72")
    for r_, c in ((6.2, "#567C7D"), (5.9, "#4A6F72"), (4.4, "#5E8584"), (2.9, "#6C9390")):
        t.add(oval(-1.5, 13.5, r_), c)
    # tram rails
    p = Path()
    for y in (.7, 1.75, 3.6, 4.65):
        p += rect(-far, y, far * 2, .1)
    t.add(rect(-far, .3, far * 2, 1.9), "#1B3A45", .6)
    t.add(rect(-far, 3.2, far * 2, 1.9), "#1B3A45", .6)
    t.add(p, "#9DB8B8", .75)
    # the canal
    z = -1.15
    q = [T.p(QUAY0, -far, 0), T.p(QUAY1, -far, 0), T.p(QUAY1, far, 0), T.p(QUAY0, far, 0)]
    a.add(poly(q), WATER)
    a.add(poly([T.p(QUAY0, -far, z), T.p(QUAY1, -far, z), T.p(QUAY1, far, z), T.p(QUAY0, far, z)]), WATER)
    wl = T.side(a, QUAY0, far, 0)
    wl.add(rect(0, 0, far * 2, -z), lin(0, 0, 0, -z, (0, "#3B5F66"), (1, "#173640")))
    wp = Path()
    for i in range(90):
        wp += rect(i * 2.45, .38, 1.1, .09) + rect(i * 2.45 + 1.2, .74, 1.1, .09)
    wl.add(wp, DUSK, .3)
    tw = T.top(a, 0, 0, z)
    for i in range(120):                                       # ripples and scraps of light
        x, y = rnd.uniform(QUAY0 + .5, QUAY1 - 1.6), rnd.uniform(-60, 60)
        px, py = T.p(x, y, z)
        a.add(poly([(px, py), (px + rnd.uniform(12, 34), py)], False), None, rnd.uniform(.12, .4), rnd.choice(["#5FA3B0", "#5FA3B0", "#8FC9CE", "#FFD58A"]), 2)
    for i in range(26):
        px, py = T.p(QUAY0 + .5, -60 + i * 4.8 + rnd.uniform(0, 2), z)
        pool(a, px + 12, py + 16, 6, 27, rnd.choice(["#FFC267", "#FFB25E", "#C9A8FF", "#8FE0DC"]), .42)
    for x in (QUAY0 - .32, QUAY1):                             # the coping
        t.add(rect(x, -far, .34, far * 2), "#8FA8A4", .9)
    # the bridge of the tram
    y0, y1 = -2.4, 7.4
    f = T.front(a, QUAY0, y1, 0)
    L = QUAY1 - QUAY0
    f.add(rect(0, 0, L, 1.15), tone("#8A7A80", .55))
    f.add(Path([("M", [(.9, 1.2)]), ("C", [(1.6, .2), (L - 1.6, .2), (L - .9, 1.2)]), ("Z", [])]), "#0F2A36")
    t.add(rect(QUAY0 - .4, y0, L + .8, y1 - y0), "#2B4F5A")
    t.add(rect(QUAY0 - .4, .3, L + .8, 1.9), "#1B3A45", .6)
    t.add(rect(QUAY0 - .4, 3.2, L + .8, 1.9), "#1B3A45", .6)
    p = Path()
    for y in (.7, 1.75, 3.6, 4.65):
        p += rect(QUAY0 - .4, y, L + .8, .1)
    t.add(p, "#9DB8B8", .75)
    B(a, QUAY0 - .4, y0, 0, L + .8, .4, .75, "#9A8A8E", edge=.5)
    return a


def rail():
    """The near parapet of the bridge, in front of whoever crosses. Pivot: its left end."""
    a = Art()
    L = QUAY1 - QUAY0
    B(a, -.4, 0, 0, L + .8, .4, .75, "#9A8A8E", edge=.7)
    for x in (-.5, L / 2 - .3, L - .1):
        B(a, x, -.1, 0, .6, .6, 1.25, "#B0A0A0", edge=.6)
        px, py = T.p(x + .3, .2, 1.6)
        glow(a, px, py, 18, "#FFD58A", .7)
        a.add(oval(px, py, 4), "#FFF2CC")
    return a


HOUSES = {                                                     # the ordinary houses: name to size and drawing
    "a": (6, 5.6, dict(floors=2, wall="#B98A6A", roof="#A9503F", kind="x", seed=1)),
    "b": (6, 5.8, dict(floors=2, wall="#8C9BA8", roof="#8A5A4A", kind="y", seed=2, shop="#E8504A")),
    "c": (6.2, 5.6, dict(floors=2, wall="#C9A87C", roof="#4F7C8C", kind="x", seed=3, smoke=True)),
    "d": (5.6, 5.8, dict(floors=2, wall="#7F9C92", roof="#7B5A86", kind="y", seed=4)),
    "e": (6, 5.8, dict(floors=2, wall="#A87870", roof="#47767A", kind="flat", seed=5, cat=True)),
    "f": (6.2, 5.6, dict(floors=1, wall="#C9A87C", roof="#B8724A", kind="x", seed=6, shop="#2F8C86")),
    "g": (5.6, 5.6, dict(floors=1, wall="#9A8FB0", roof="#8A4A52", kind="y", seed=7, smoke=True)),
    "h": (6, 5.6, dict(floors=2, wall="#9A8FB0", roof="#4F6F8C", kind="flat", seed=9)),
    "i": (6.2, 5.8, dict(floors=3, wall="#B98A6A", roof="#5E6F8C", kind="y", seed=10)),
    "j": (6, 5.8, dict(floors=3, wall="#7E93A8", roof="#9A5648", kind="x", seed=11, cat=True)),
    "k": (5.8, 5.6, dict(floors=1, wall="#7FA08C", roof="#A9604A", kind="x", seed=12, cat=True)),
    "l": (4.2, 4, dict(floors=2, wall="#C9A87C", roof="#47767A", kind="y", seed=13)),
    "m": (4.2, 4, dict(floors=1, wall="#B98A6A", roof="#8A4A52", kind="x", seed=14, lit=.8)),
    "n": (4.2, 4, dict(floors=2, wall="#8C9BA8", roof="#B8724A", kind="x", seed=15, lit=.7)),
}


def order(items):
    """Sorts (name, x, y, w, d) so that nobody hides whom he stands behind."""
    left, out = list(items), []
    eps = 1e-6

    def behind(p, q):                                          # p must be drawn before q
        return (p[1] + p[3] <= q[1] + eps and p[2] < q[2] + q[4] - eps) or (p[2] + p[4] <= q[2] + eps and p[1] < q[1] + q[3] - eps)
    left.sort(key=lambda i: i[1] + i[2] + (i[3] + i[4]) / 2)
    while left:
        for i, p in enumerate(left):
            if not any(behind(q, p) and not behind(p, q) for q in left if q is not p):
                out.append(left.pop(i))
                break
        else:
            out.append(left.pop(0))
    return out


# Ordinary houses that gave way to places with a story, by where they stood.
CORNERS_AT = {(-41.2, -14.7): "town-school", (-47.7, -8.2): "town-drawing", (-1.2, 47.3): "town-grill", (37.3, 13.8): "town-ramen", (-1.2, -34.7): "town-residence",
              (-7.7, 47.3): "town-wardrobe", (37.3, 27.3): "town-station", (11.8, -48.2): "town-motel"}
STRINGS = [(3.6, -6, 5.4, 11.6, -3.3, 5.5), (3.7, -3.4, 4.1, 5.6, 6.2, 2.6), (-15.3, -4, 3.5, -6.7, -3.4, 4.1), (-15.4, -2.4, 3.5, -17.8, 10.5, 4), (12.1, 16, 4.2, 6, 20.8, 2.6), (4.7, -24.5, 3.2, 14, -24, 4.6)]


def plan():
    """Who stands where: [(sprite, x, y in floor units)] from back to front."""
    it, rnd = [], random.Random(21)

    def put(name, x, y, w=.2, d=.2):
        it.append((name, x, y, w, d))
    sizes = {"home": (10, 8.5), "office": (10, 8.5), "shop": (9, 7), "tower": (7.2, 7.2), "mine": (11, 8), "brew": (7.6, 6.6), "gong": (7.8, 6.2), "zigzag": (6.7, 5), "llama": (7.4, 7.4), "mast": (7, 7), "glitch": (13, 13)}
    spots = {"home": (-6.5, -12), "office": (11.8, -12), "shop": (12.2, 9), "tower": (-25.2, 9.6), "mine": (38, -12), "brew": (-23, -9), "gong": (-3.2, -28.8), "zigzag": (14, -29), "llama": (14, 30.2), "mast": (-21.6, 28.6), "glitch": (-8, 27)}
    for k, (x, y) in spots.items():
        put("town-" + k, x, y, *sizes[k])
    taken = [(x, y, *sizes[k]) for k, (x, y) in spots.items()] + [(-8, 7, 13, 13)]
    low, mid, high = "fgk", "abcdeh", "ij"
    for c in COLS:
        for r in ROWS:
            for i in range(2):
                for j in range(2):
                    x, y = c[0] + .3 + i * 6.5, r[0] + .3 + j * 6.5
                    if x + 5.5 > c[1] + .8:
                        continue
                    px, py = T.p(x + 3, y + 3)
                    if abs(px) > 1290 or not -800 < py < 800:
                        continue
                    if any(x < X + W_ and x + 6.2 > X and y < Y + D and y + 5.9 > Y for X, Y, W_, D in taken):
                        continue
                    back = x + y < -52
                    name = rnd.choice(high + mid if back else mid + low if j == 0 else low + mid[:4])
                    w, d, _ = HOUSES[name]
                    put("town-house-" + name, x, y, w, d)
    # cottages wherever a yard has room behind a place to tap
    small = [i for i in it] + [("sq", -8, 7, 13, 13)]
    for c in COLS:
        for r in ROWS:
            for i in range(9):
                for j in range(9):
                    x, y = c[0] + .2 + i * 1.1, r[0] + .2 + j * 1.1
                    if x + 4.2 > c[1] or y + 4 > r[1]:
                        continue
                    px, py = T.p(x + 2, y + 2)
                    if abs(px) > 1290 or not -800 < py < 800 or (c == COLS[2] and r == ROWS[6]):
                        continue
                    if any(x < X + W_ + .4 and x + 4.6 > X and y < Y + D + .4 and y + 4.4 > Y for _, X, Y, W_, D in small):
                        continue
                    if any(X + W_ / 2 + Y + D / 2 < x + y + 3.4 and abs((X + W_ / 2 - Y - D / 2) - (x - y)) < 7 for n, X, Y, W_, D in small if n[5:] in sizes):
                        continue
                    name = rnd.choice("lmn")
                    it.append(("town-house-" + name, x, y, 4.2, 4))
                    small.append(it[-1])
    put("town-statue", .6, 11, .1, .1)
    put("town-kiosk", -4.6, 15.8, .1, .1)
    put("town-tram", -12.8, .35, 10.2, 1.8)
    put("town-rail", QUAY0, 7.0, 8.5, .4)
    put("town-billboard", 16.6, -20.8, 3.4, .2)
    for x, y in ((-15.4, -1.2), (-8.6, 6.2), (5.6, -1.2), (5.6, 6.2), (11, 6.3), (-14.4, 20.6), (-8.8, 20.8), (6, 20.8), (23.2, -9), (23.2, 12), (23.2, 24), (-34.4, -1.2), (-28.6, 6.2), (36, -1.2), (36, 6.4), (36, -17), (-14.4, -15.8), (5.8, -21.5), (11, -21.6), (22.9, -29), (6, 26.4), (-14.4, 40.6), (-28.8, 26.4), (22.9, 41)):
        put("town-lamp", x, y, .1, .1)
    for i, (x, y) in enumerate(((-6.9, 8.2), (-7, 18.6), (3.8, 8.1), (-27, 18.6), (-27.2, 8.6), (-16.4, 18.8), (-16.2, 8.4), (4.6, -4), (4.6, -8), (21.6, 18), (35.6, 10), (35.6, 16), (35.6, -6), (21.4, 38), (-7.3, -13.6), (11.8, 18.6), (11.4, 38.6), (36, -26), (-14.2, 31), (-14.2, 36))):
        put("town-tree-%d" % (1 + i % 3), x, y, .1, .1)
    for i, (x, y) in enumerate(((-1.4, 16.4), (-6.4, 12), (3.6, 15.6), (-2.6, 9.2), (-2.1, 18.6), (7.4, 9.6), (7.9, 12.8), (-12.2, 8.6), (10.6, -.9), (-19, 6.1), (6.8, -7.4), (23.4, 4), (8.4, 22.6), (-3, 24.2), (2, -1.3))):
        put("town-walker-%d" % (1 + i % 4), x, y, .1, .1)
    for n, x, y in (("stall-1", 2, 17.6), ("stall-2", -7.4, 8.6), ("tables-1", -20.4, -1.9), ("tables-2", 12.6, 38.4), ("tables-1", 3.1, -22), ("garden-1", -28, -6.6), ("garden-2", -27.8, 27.6), ("garden-1", -27.6, 34), ("garden-2", 38.4, -3.4), ("garden-1", 44, -3.4)):
        put("town-" + n, x, y, .2, .2)
    put("town-boat-1", 28.4, 24, .1, .1)
    put("town-boat-2", 28.9, -20, .1, .1)
    # The tram passes before all that stands behind its rails, and behind all the rest.
    rails = [("town-tram", -110, .35, 220, 1.8) if n == "town-tram" else (n, *place) for n, *place in it]
    stop = next((x, y) for n, x, y, *_ in it if n == "town-tram")
    return [(CORNERS_AT.get((round(x, 1), round(y, 1)), n), *(stop if n == "town-tram" else (x, y))) for n, x, y, *_ in order(rails)]


def sprites():
    """Every sprite of the city: name to drawing."""
    out = {"town-ground": ground().crop(-1200, -690, 1200, 690), "town-rail": rail(), "town-kiosk": kiosk(), "town-statue": statue(), "town-tram": tram(), "town-lamp": lamp(),
           "town-boat-1": boat(), "town-boat-2": boat("#3F7F8C"), "town-rain": rain().crop(0, 0, 512, 512), **air()}
    for k, f in PLACES.items():
        out["town-" + k] = f()
    for k, (w, d, kw) in HOUSES.items():
        out["town-house-" + k] = house(w, d, **kw)
    out.update({"town-billboard" + ("-%d" % i if i else ""): billboard(i) for i in range(10)})
    out.update({"town-window-front": lit_window(), "town-window-side": lit_window(False)})
    for i, (k, c) in enumerate(((1, "#3F7F66"), (1.25, "#5E8F6E"), (.85, "#A8784E"))):
        out["town-tree-%d" % (i + 1)] = tree(k, c, i)
    out.update({"town-tables-1": tables(), "town-tables-2": tables("#2F8C86"), "town-stall-1": stall(), "town-stall-2": stall("#5CA8C4"), "town-garden-1": garden(1), "town-garden-2": garden(2)})
    for i, v in enumerate(STRINGS):
        out["town-string-%d" % (i + 1)] = string(*v)
    for i, (c, d, f) in enumerate((("#E8504A", "#26414D", 1), ("#FFC23D", "#5A3A5E", -1), ("#5CC4C0", "#4A3A38", 1), ("#F2E3CC", "#2F5A6E", -1))):
        out["town-walker-%d" % (i + 1)] = walker(c, d, f)
    return out


def scene():
    """The whole city; its strings of lights lie over everything."""
    z = {"town-boat-1": -1.15, "town-boat-2": -1.15}
    rnd = random.Random(7)
    dark = {"town-house-" + k: house(w, d, **kw).dark for k, (w, d, kw) in HOUSES.items()}
    out = [("town-ground", 0, 0)]
    for n, x, y in plan():
        px, py = T.p(x, y, z.get(n, 0))
        out.append((n, px, py))
        if dark.get(n) and rnd.random() < .4:
            window, wx, wy = rnd.choice(dark[n])
            out.append((window, px + wx, py + wy))
    return out + [("town-string-%d" % (i + 1), 0, 0) for i in range(len(STRINGS))]


def scenes():
    return {"town": scene()}
