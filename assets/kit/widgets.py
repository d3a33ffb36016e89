"""The widgets as nine-slices, their shadows baked in. The pivot is the upper left corner of the widget itself, without its shadow."""
from kit import *

NIGHT = "#040E13"
KEYS = {"cream": ("#FFF3DC", "#F3E2C2", "#C9B189"), "ink": ("#2B5F70", "#255364", "#133441"), "ginger": ("#FFA45E", "#FF8A3C", "#C4521F"), "mint": ("#7FE6BD", "#57D3A2", "#23886A"),
        "rose": ("#E04C56", "#CC3846", "#8C2130"), "off": ("#35525C", "#2E4953", "#1C343D")}          # upper and lower colour of the cap, skirt
RARITIES = {"basic": ("#BAC7C9", "#93A5AA", "#5A6E75"), "common": ("#86D08F", "#4FAE6E", "#2A6E4C"), "rare": ("#7DC1FF", "#3C93E6", "#1F5AA3"), "unique": ("#FF9CC4", "#E5609E", "#9B2F6A"),
            "epic": ("#BD9CFF", "#8E63EC", "#5632A6"), "legendary": ("#FFDC7A", "#FFB326", "#B8651A")}
FILLS = {"ginger": ("#FFA45E", "#FF8A3C"), "mint": ("#7FE6BD", "#57D3A2"), "amber": ("#FFDB5C", "#FFC400")}


def sheet(w, h, r, shadow=None):
    """A widget of this size whose corners take r, with its soft shadow: how far it falls, how far it spreads, how dark it is."""
    a = Art()
    down, soft, dark = shadow or (0, 0, 0)
    seen = 0                                                   # nested flat shapes, each as dark as a blurred edge is there
    for k in range(soft, -soft - 1, -max(1, soft // 24)) if soft else ():
        here = dark * (1 - math.erf(k / soft * 2 ** .5)) / 2
        a.add(rect(-k, down - k, w + 2 * k, h + 2 * k, max(2, r + k)), NIGHT, (here - seen) / (1 - seen), grow=False)
        seen = here
    reach = soft
    a.bleed = (reach, max(0, reach - down), reach, reach + down)
    a.borders = tuple(b + min(r, s // 2) for b, s in zip(a.bleed, (w, h, w, h)))
    return a.crop(-a.bleed[0], -a.bleed[1], w + a.bleed[2], h + a.bleed[3])


def shade(col, y, h):
    """Light above, full colour below."""
    return lin(0, y, 0, y + h, (0, col[0]), (1, col[1]))


def key(col, w=120, h=110, r=24, pad=(4, 5, 13), shadow=(9, 16, .42), down=0):
    """A skirt and on it the cap, inset above, beside and below, and pressed down."""
    a = sheet(w, h, r, shadow)
    top, side, low = pad[0] + down, pad[1], pad[2] - down
    a.borders = tuple(b + e for b, e in zip(a.borders, (side, top, side, low)))
    a.add(rect(0, 0, w, h, r), col[2])
    a.add(rect(side, top, w - 2 * side, h - top - low, r - pad[0]), shade(col, top, h - top - low))
    return a


def tray(w=160, h=160):
    a = sheet(w, h, 36, (22, 50, .5))
    a.borders = tuple(b + 4 for b in a.borders)
    a.add(rect(0, 0, w, h, 36), "#0A1C24")
    a.add(rect(4, 4, w - 8, h - 8, 32), mix("#1A414E", "#FFF3DC", .09))
    a.add(rect(4, 7, w - 8, h - 11, 32), lin(0, 4, 0, h - 4, (0, "#1A414E"), (1, "#143440")))
    return a


def well(r=22, col="#0F2730", w=90, h=90, deep=4, dark=.45):
    """Sunk: its upper edge throws a hard shadow inwards."""
    a = sheet(w, h, r)
    a.borders = tuple(min(b + deep, h // 2) for b in a.borders)
    a.add(rect(0, 0, w, h, r), mix(col, NIGHT, dark))
    a.add(rect(0, deep, w, h - deep, r), col)
    return a


def flat(fill, r, w=90, h=90, o=1, rim=None, sw=0, shadow=None):
    """One colour, with or without a rim."""
    a = sheet(w, h, r, shadow)
    if rim:
        a.add(rect(0, 0, w, h, r), rim)
    a.add(rect(sw, sw, w - 2 * sw, h - 2 * sw, r - sw), fill, o)
    return a


def plate(r):
    """The dark lower part of a cap, for text."""
    a = sheet(90, 90, r)
    a.add(rect(0, 0, 90, 90, (0, 0, r, r)), "#102A34")
    return a


def money():
    a = flat("#091A21", 34, 90, 68, .86)
    a.add(rect(1.5, 1.5, 87, 65, 32.5), None, .1, "#FFF3DC", 3)
    return a


def chosen(col, r=28, gap=3, sw=6, w=90, h=90):
    """A ring that runs round whatever is chosen: laid over the same rectangle, it stands outside of it."""
    a = sheet(w, h, r)
    e = gap + sw
    a.bleed, a.borders = (e,) * 4, (e + r,) * 4
    a.add(rect(-gap - sw / 2, -gap - sw / 2, w + 2 * gap + sw, h + 2 * gap + sw, r + gap + sw / 2), None, 1, col, sw)
    return a.crop(-e, -e, w + e, h + e)


def toggle(on):
    a = well(24, "#23886A" if on else "#0F2730", 132, 72, dark=.5)
    col, x = (KEYS["cream"], 67) if on else (KEYS["off"], 7)
    a.add(rect(x, 11, 58, 58, 18), col[2])
    a.add(rect(x, 5, 58, 58, 18), shade(col, 5, 58))
    a.borders = (0, 0, 0, 0)                                   # always of one size
    return a


def knob():
    """The cap on a slider's bar."""
    a = key(KEYS["cream"], 64, 76, 18, (0, 0, 8), (6, 16, .4))
    a.borders = (0, 0, 0, 0)
    return a


def check(on):
    """The mark before a wish on a list."""
    a = sheet(32, 32, 0)
    if on:
        a.add(oval(16, 16, 13.4), "#57D3A2")
        a.add(poly([(10, 16.4), (14.2, 20.6), (22.2, 12.2)], False), None, 1, "#06291E", 3)
    else:
        a.add(oval(16, 16, 12), None, 1, "#A8C3C6", 2.8)
    return a


def plus():
    """The cross of an empty place. Pivot: its middle."""
    a = Art()
    a.add(rect(-42, -42, 84, 84, 18), "#183C48")
    a.add(rect(-22, -7, 44, 14, 4), "#FF8A3C")
    a.add(rect(-7, -22, 14, 44, 4), "#FF8A3C")
    return a.crop()


def tail():
    """Under a speech bubble of paper. Pivot: the middle of the bubble's lower edge."""
    a = Art()
    a.add(poly([(-26, -1), (26, -1), (0, 25)]), "#F7E8CA")
    return a.crop()


def desktop():
    """The simulated desktop's windows: white where the program's colour multiplies, dark at the rim."""
    ink = "#17333F"
    bar = sheet(100, 82, 22)
    bar.add(rect(0, 0, 100, 82, (22, 22, 0, 0)), ink)
    bar.add(rect(4, 4, 92, 74, (18, 18, 0, 0)), "#FFFFFF")
    button = flat("#D4D9DB", 22, 100, 96, rim=ink, sw=4)
    button.add(rect(4, 4, 92, 80, 18), "#FFFFFF")
    button.borders = (22, 22, 22, 30)
    return {"ui-win": flat("#FFF6E4", 22, 100, 100, rim=ink, sw=4, shadow=(20, 36, .42)), "ui-win-title": bar, "ui-win-button": button}


def sprites():
    out = {"ui-tray": tray(), "ui-well": well(), "ui-well-tabs": well(26), "ui-tab": key(KEYS["cream"], 90, 82, 20, (0, 0, 7), None), "ui-socket": well(24, "#0D232C", dark=.5), "ui-plus": plus(),
           "ui-paper": flat(lin(0, 0, 0, 90, (0, "#FFF6E4"), (1, "#F7E8CA")), 18, shadow=(8, 16, .32)), "ui-tail": tail(), "ui-tape": flat("#FF8A3C", 10, 80, 68, shadow=(6, 12, .35)),
           "ui-toast": flat("#3A1D22", 26, 90, 92, rim="#F0525A", sw=4, shadow=(16, 30, .5)),
           "ui-toast-good": flat("#103A33", 26, 90, 92, rim="#57D3A2", sw=4, shadow=(16, 30, .5)), "ui-pill": flat("#091A21", 22, 60, 44, .82), "ui-money": money(),
           "ui-toggle-on": toggle(True), "ui-toggle-off": toggle(False), "ui-knob": knob(), "ui-groove": well(13, "#0A1D25", 60, 26, 3, .5), "ui-check-on": check(True), "ui-check-off": check(False),
           "ui-chosen": chosen("#FFF3DC"), "ui-chosen-ginger": chosen("#FF8A3C"), "ui-tile-plate": plate(23), "ui-card-plate": plate(28), "ui-tile-cover": flat("#0D222B", 23, o=.8), "ui-white": flat("#FFFFFF", 24)}
    for k, c in KEYS.items():
        out["ui-key-" + k] = key(c, shadow=(9, 16, .42) if k != "off" else None)
        out["ui-key-%s-down" % k] = key(c, shadow=(3, 6, .4) if k != "off" else None, down=8)
    for k, c in RARITIES.items():
        out["ui-tile-" + k] = key(c, 120, 120, 28, (5, 6, 15), (9, 16, .4))
        out["ui-card-" + k] = key(c, 140, 140, 34, (6, 7, 17), (16, 30, .45))
        out["ui-pane-" + k] = flat(shade(c, 0, 90), 20, rim=c[2], sw=4)
    for k, c in FILLS.items():
        out["ui-fill-" + k] = flat(shade(c, 0, 18), 9, 40, 18)
    for k, c in (("rose", "#CC3846"), ("ginger", "#FF8A3C"), ("mint", "#57D3A2")):
        out["ui-dot-" + k] = flat(c, 22, 50, 44, rim="#0B1B22", sw=4)
    out.update(desktop())
    return out
