"""What is neither a part nor money but can be won, bought or needed: named by the group and the name that rules use for it."""
import json
import os
from catalogue import DATA
from icons import loot, star
from kit import *
from bits import *
from lettering import icon, word
from room import cat

RARITIES = {"Basic": ("#93A5AA", "#5A6E75"), "Common": ("#4FAE6E", "#2A6E4C"), "Rare": ("#3C93E6", "#1F5AA3"), "Unique": ("#E5609E", "#9B2F6A"),
            "Epic": ("#8E63EC", "#5632A6"), "Legendary": ("#FFB326", "#B8651A")}
BRASS, WIRE = "#E0B45A", "#D98A55"
VIEW = Cam(27, 17, 10)


def letters(pl, text, cx, cy, size, col):
    p, w = word(text, size)
    pl.add(p.map(lambda x, y: (x + cx - w / 2, y + cy + size / 2)), col)


def unknown(rarity):
    """A part in its box: nobody knows which, but how rare."""
    a, (col, deep) = Art(), RARITIES[rarity]
    t, f, s = box(a, VIEW, 0, 0, 0, 14, 9, 12, "#D9B98A", .3, edge=.9)
    f.add(rect(0, 2.2, 14, 7.6), tone(col, .6))
    s.add(rect(0, 2.2, 9, 7.6), tone(col, .22))
    t.add(rect(5.8, 0, 2.4, 9), tone("#FFF3DC", .9))
    f.add(rect(5.8, 0, 2.4, 1.6), tone("#FFF3DC", .6))
    f.add(oval(7, 6, 3.3), "#FFF3DC")
    letters(f, "?", 7, 6, 4.2, deep)
    return a


# ---------------------------------------------------------------- help in the game of pipes
def stopwatch(a, x=0, z=0, k=1):
    f = solid(a, VIEW, rect(x - .9 * k, -z - 6.6 * k, 1.8 * k, 2 * k, .3 * k), "y", (0, .4, 0), 1, "#C3CDD1", edge=.6)
    f = solid(a, VIEW, oval(x, -z, 5 * k), "y", (0, 0, 0), 1.8, "#3C93E6", edge=.9)
    f.add(oval(x, -z, 4 * k), "#FFF6E4")
    f.add(Path([("M", [(x, -z)]), ("L", [(x, -z - 3.2 * k)])]) + Path(arc(x, -z, 3.2 * k, -90, 30, False)) + Path([("Z", [])]), "#FF8A3C")
    f.add(poly([(x, -z - 3 * k), (x, -z), (x + 2.5 * k, -z + 1.45 * k)], False), None, 1, "#33241C", .55 * k)


def steps(a, x=0, z=0, k=1):
    """Two more moves: the prints of a paw."""
    f = solid(a, VIEW, rect(x - 5 * k, -z - 5 * k, 10 * k, 10 * k, 2.4 * k), "y", (0, 0, 0), 1.8, "#57D3A2", edge=.9)
    for u, v, s in ((-4, -.6, 4.4), (-.2, -4.4, 4.4)):
        f.add(MARKS["Pawlonia"]().map(lambda p, q: (x + (u + p * s) * k, -z + (v + q * s) * k)), "#06291E" if u < -1 else "#17634D")


def way(a, x=0, z=0, k=1):
    """A pipe that knows where it leads."""
    f = solid(a, VIEW, rect(x - 5 * k, -z - 5 * k, 10 * k, 10 * k, 2.4 * k), "y", (0, 0, 0), 1.8, "#8E63EC", edge=.9)
    pipe = Path([("M", [(x - 2.9 * k, -z + 2.9 * k)]), ("L", [(x - 2.9 * k, -z - .2 * k)]), ("C", [(x - 2.9 * k, -z - 2 * k), (x + 2.9 * k, -z + 2 * k), (x + 2.9 * k, -z - .4 * k)]), ("L", [(x + 2.9 * k, -z - 2.9 * k)])])
    f.add(pipe, None, 1, "#3A2080", 2.2 * k)
    f.add(pipe, None, 1, "#FFE3A6", 1.1 * k)
    for u, v in ((-2.9, 2.9), (2.9, -2.9)):
        f.add(oval(x + u * k, -z + v * k, 1.5 * k), "#FFC94D")


def bonus(*parts):
    a = Art()
    if len(parts) == 1:
        parts[0](a)
    else:
        for draw, x, z in zip(parts, (-4.2, 4.6, .4), (3.4, 3.8, -3.6)):
            draw(a, x, z, .74)
    return a


def puzzle():
    """A piece that fits somewhere."""
    a = Art()
    p = Path([("M", [(-4.4, -3.6)]), ("L", [(-1.2, -3.6)]), ("C", [(-2.6, -6.6), (2.6, -6.6), (1.2, -3.6)]), ("L", [(4.4, -3.6), (4.4, -.4)]), ("C", [(7.4, -1.8), (7.4, 3.4), (4.4, 2)]),
              ("L", [(4.4, 5.2), (1.2, 5.2)]), ("C", [(2.4, 2.6), (-2.4, 2.6), (-1.2, 5.2)]), ("L", [(-4.4, 5.2)]), ("Z", [])])
    f = solid(a, VIEW, p, "y", (0, 0, 0), 1.8, "#FF8A3C", edge=.9)
    f.add(poly([(-2.6, 1), (-2.6, -1.4), (2.4, -1.4)], False), None, 1, "#FFE3A6", 1)
    f.add(oval(-2.6, 1, 1), "#FFF3DC")
    return a


def battery(bars, body="#33424D", cap="#C3CDD1"):
    """A battery for the pipes, with up to three bars of charge. A flash would mean watts."""
    a = Art()
    solid(a, VIEW, rect(-1.6, -7.4, 3.2, 2, .4), "y", (0, .5, 0), 2, cap, edge=.7)
    f = solid(a, VIEW, rect(-4, -6, 8, 12, 1.4), "y", (0, 0, 0), 3, body, edge=.9)
    f.add(rect(-3.1, -4.8, 6.2, 9.9, .8), "#101E26")
    for i in range(3):
        f.add(rect(-2.4, 2.2 - i * 3.1, 4.8, 2.3, .5), lin(0, -4, 0, 5, (0, "#FFDC7A"), (1, "#FFC400")) if i < bars else "#2F4651")
    return a


def advert():
    """A short film about something that one doesn't need."""
    a = Art()
    f = solid(a, VIEW, rect(-7, -4.8, 14, 9.6, 1.6), "y", (0, 0, 0), 2, "#33424D", edge=.9)
    f.add(rect(-6, -3.8, 12, 7.6, 1), lin(0, -4, 0, 4, (0, "#FF9CC4"), (1, "#8E63EC")))
    f.add(poly([(-1.9, -2.6), (2.9, 0), (-1.9, 2.6)]), "#FFF3DC", stroke="#FFF3DC", sw=.6)
    return a


def no_ads():
    """A billboard on which nobody advertises any more: a cat has taken it."""
    a = Art()
    for x in (2, 11):
        solid(a, VIEW, rect(x, 0, 1, 6), "y", (0, .6, 5), 1, "#5D707C", edge=.4)
    f = solid(a, VIEW, rect(0, 0, 14, 9.4, .8), "y", (0, 0, 12), 1.6, "#33424D", edge=.9)
    f.add(rect(.8, .8, 12.4, 7.8, .5), lin(0, 0, 0, 9, (0, "#4FA39A"), (1, "#2F6E72")))
    f.add(oval(7, 4.7, 3.7), "#FFF3DC", .95)
    f.add(rect(4.7, 3.1, 4.6, 3.2, .5), "#33424D")            # a film, crossed out
    f.add(poly([(6.3, 3.8), (8.1, 4.7), (6.3, 5.6)]), "#FFC94D", stroke="#FFC94D", sw=.2)
    f.add(oval(7, 4.7, 3.2), None, 1, "#CC3846", .8)
    f.add(poly([(4.8, 2.5), (9.2, 6.9)], False), None, 1, "#CC3846", .8)
    a.merge(cat("curl"), *VIEW.p(4.6, 1, 12.2))
    return a


# What can be closed to a player, by the names that rules have for it, and the sign of each.
SYSTEMS = {"orders": "clipboard-text", "iap": "store", "shop": "shopping", "create_pc": "desktop-tower", "sell_items": "cash-multiple", "software": "apps", "daily_tasks": "calendar-check",
           "daily_rewards": "gift", "data_center": "server", "sales_market": "scale-balance", "upgrade_resources_storage": "archive", "computer_items_capacity_upgrade": "arrow-expand-all",
           "tech_pass": "ticket", "spark_vault": "key", "customization": "sofa", "office": "domain", "game_offers": "sale", "settings": "settings", "encrypted_story": "content-save",
           "thermal_grease": "needle"}


def unlocked(sign):
    """An open lock. What it kept closed stands on it."""
    a = Art()
    bow = VIEW.front(a, 0, 1, 0)
    for col, w in (("#4E626C", 2.5), ("#C3D2D6", 1.5)):
        bow.add(Path([("M", [(-3.6, -4)]), ("L", [(-3.6, -8.6)]), ("C", [(-3.6, -13.4), (3.6, -13.4), (3.6, -8.6)]), ("L", [(3.6, -7.6)])]), None, 1, col, w)
    f = solid(a, VIEW, rect(-6.4, -5, 12.8, 11.4, 2.4), "y", (0, 0, 0), 3, "#8E63EC", edge=.9)
    f.add(icon(sign, 8.4).map(lambda x, y: (x, y + .7)), "#FFF3DC")
    return a


# The disks that tell the story, as it numbers them, and their colours.
FLOPPIES = {"1st": "#3C93E6", "2nd": "#FF8A3C", "3rd": "#4FAE6E", "4st": "#8E63EC", "5nd": "#E8504A", "6rd": "#43A0A8", "7th": "#FFC531", "8th": "#E5609E", "9th": "#8A5A42", "10th": "#DDA468",
            "11th": "#C5E949", "12th": "#7DC1FF", "13th": "#26313A"}


def floppy(number, col):
    """A disk with a name by hand, as people keep secrets."""
    a = Art()
    f = solid(a, VIEW, poly([(-6, -6), (4.8, -6), (6, -4.8), (6, 6), (-6, 6)]), "y", (0, 0, 0), 1.2, col, edge=.9)
    f.add(rect(-3.4, -6, 7, 4.2, (0, 0, .5, .5)), lin(-3, -6, 4, -2, (0, "#E6EDEE"), (.5, "#B9C4C8"), (1, "#8FA3AE")))
    f.add(rect(1, -5.3, 1.5, 2.8, .3), lift(col, -.14))
    f.add(rect(-4.6, -.6, 9.2, 6.6, (.6, .6, 0, 0)), "#FFF6E4")
    letters(f, number, 0, 2.3, 2.9, "#33424D")
    f.add(rect(-3.6, 4.8, 7.2, .35), "#EAD6B0")
    return a


# ---------------------------------------------------------------- materials
def screw_(a):
    f = solid(a, VIEW, rect(-.8, -4.4, 1.6, 9, .7), "y", (0, .4, 0), 1.2, "#A9B7BD", edge=.5)
    for i in range(6):
        f.add(poly([(-1.2, -2.6 + i * 1.15), (1.2, -3.1 + i * 1.15)], False), None, 1, "#5D707C", .4)
    f = solid(a, VIEW, Path([("M", [(-3.2, -4.2)]), ("C", [(-3, -7), (3, -7), (3.2, -4.2)]), ("Z", [])]), "y", (0, 0, 0), 2, "#C3CDD1", edge=.9)
    f.add(rect(-1.6, -5.4, 3.2, .6, .2), "#4E626C")


def tie(a):
    f = VIEW.front(a, 0, 0, 0)
    for col, w in (("#1F3A44", 2.1), ("#43A0A8", 1.5), ("#7FD0D0", .35)):
        f.add(Path(arc(0, 0, 4.2, 70, 400)), None, 1, col, w)
        f.add(poly([(3.2, 2.7), (7.4, 5.6)], False), None, 1, col, w)
    f = solid(a, VIEW, rect(.9, 2.4, 3.4, 3, .6), "y", (0, -.4, 0), 1.4, "#43A0A8", edge=.9)
    f.add(rect(1.8, 3.2, 1.6, 1.3, .2), "#1F3A44")


def foot(a):
    solid(a, VIEW, oval(0, 0, 5.2, 4.6), "z", (0, 0, 0), 2.6, "#33424D", edge=.8)
    solid(a, VIEW, oval(0, 0, 4, 3.5), "z", (0, 0, 2.6), 2.2, "#3E505C", edge=.9)
    t = VIEW.top(a, 0, 0, 4.8)
    t.add(oval(0, 0, 1.7, 1.5), "#15222A")
    t.add(oval(0, 0, .8, .7), "#A9B7BD")


def wire(a):
    for z, r, h, col in ((0, 5, 1, "#8A5A42"), (1, 3.7, 5.4, WIRE), (6.4, 5, 1, "#8A5A42")):
        solid(a, VIEW, oval(0, 0, r), "z", (0, 0, z), h, col, edge=.8)
        if col == WIRE:
            for i in range(7):
                x0, x1 = VIEW.p(-3.5, 1, z + .5 + i * .74), VIEW.p(3.5, 1, z + .5 + i * .74)
                a.add(Path([("M", [x0]), ("C", [(x0[0] + 10, x0[1] + 11), (x1[0] - 14, x1[1] + 11), x1])]), None, .55, "#8F4F28", 2.4)
    VIEW.top(a, 0, 0, 7.4).add(oval(0, 0, 1.4), "#3A241A")
    x, y = VIEW.p(3.4, 2, 3)
    a.add(Path([("M", [(x, y)]), ("C", [(x + 26, y + 4), (x + 20, y + 36), (x + 44, y + 30)])]), None, 1, WIRE, 5)


def steel(a):
    for i in range(3):
        t = solid(a, VIEW, rect(-6 + i * .3, -4, 12, 8, .4), "z", (0, 0, i * 1.2), .7, "#9DB0B8", edge=.9)
        t.add(rect(-6 + i * .3, -4, 12, 8, .4), lin(-6, -4, 6, 4, (0, "#D9E4E6"), (.45, "#A9BCC4"), (.55, "#DCE7E8"), (1, "#8FA3AE")))
    for x, y in ((-4.6, -2.8), (5.4, -2.8), (-4.6, 2.8), (5.4, 2.8)):
        t.add(oval(x, y, .55), "#3E505C")


def hinge(a):
    for x in (-5.6, .7):
        f = solid(a, VIEW, rect(x, -5, 4.9, 10, .8), "y", (0, 0, 0), .9, BRASS, edge=.9)
        for y in (-3.2, 0, 3.2):
            f.add(oval(x + 2.4, y, .75), "#8A6428")
            f.add(oval(x + 2.3, y - .1, .5), "#C3CDD1")
    for i in range(5):
        solid(a, VIEW, rect(-.8, -5 + i * 2, 1.6, 1.9, .3), "y", (0, .4, 0), 1.8, lift(BRASS, .03 if i % 2 else -.04), edge=.7)


def fuse(a):
    f = VIEW.front(a, 0, 0, 0)
    f.add(rect(-4.4, -2, 8.8, 4, .6), lin(0, -2, 0, 2, (0, "#E6F7FA"), (.5, "#A9D6E0"), (1, "#6FA3BE")), .85)
    f.add(Path([("M", [(-4, 0)]), ("C", [(-2, -2), (-1, 2), (0, 0)]), ("C", [(1, -2), (2, 2), (4, 0)])]), None, 1, "#FF8A3C", .45)
    f.add(rect(-4, -1.55, 8, .5, .25), "#FFFFFF", .8)
    for x in (-7.4, 4):
        g = solid(a, VIEW, rect(x, -2.5, 3.4, 5, .7), "y", (0, -.6, 0), 1.4, "#C3CDD1", edge=.9)
        g.add(rect(x, -2.5, 3.4, 5, .7), lin(0, -2.5, 0, 2.5, (0, "#F2F8F8"), (.5, "#B9C4C8"), (1, "#7E98A0")))


def motor(a):
    solid(a, VIEW, rect(-4.6, -4.6, 9.2, 9.2, 4.6), "y", (0, -6, 0), 6, "#5B6E7C", edge=.6)
    f = solid(a, VIEW, rect(-4.9, -4.9, 9.8, 9.8, 4.9), "y", (0, 0, 0), 2, "#8E63EC", edge=.9)
    f.add(oval(0, 0, 3.6), "#D9CCFA")
    f.add(oval(0, 0, 2.9), "#6A4AC0")
    f = solid(a, VIEW, oval(0, 0, .9), "y", (0, 2, 0), 4, "#C3CDD1", edge=.8)
    f = VIEW.front(a, 0, 2, 0)
    for s in (-1, 1):                                          # asleep
        f.add(Path(arc(s * 1.7, -.9, .65, 20, 160)), None, 1, "#FFF3DC", .35)


def bell(a):
    solid(a, VIEW, ring(0, -5.6, 1.5, .8), "y", (0, .4, 0), .8, "#D9982E", edge=.4)
    f = VIEW.front(a, 0, 1, 0)
    f.add(oval(0, 0, 5), rad(-1.6, -2, 7.4, (0, "#FFF0B8"), (.35, "#FFCF55"), (1, "#C9801E")))
    f.add(rect(-5, -.7, 10, 1.3, .6), "#B8701C")
    f.add(rect(-5, -.9, 10, .5, .25), "#FFE9A8")
    f.add(oval(0, 2.1, .95), "#5A3810")
    f.add(rect(-.35, 2.1, .7, 2.9, .3), "#5A3810")
    for s in (-1, 1):
        f.add(poly([(s * 4.1, -2.6), (s * 4.3, -6.2), (s * 1.6, -4.6)]), "#F2B63A")


def reputation():
    """Two steps up: experience. It has no point in common with the star that customers pay with."""
    a, c = Art(), Cam(20, 14, 10)
    for y in (-1.2, -5.6):
        step = poly([(0, y), (4.9, y + 3.5), (4.9, y + 6.3), (0, y + 2.8), (-4.9, y + 6.3), (-4.9, y + 3.5)])
        f = solid(a, c, step, "y", (0, 0, 0), 1.5, "#23886A", edge=.8)
        f.add(step, lin(-4, y, 4, y + 6, (0, "#C9F7DF"), (.45, "#6FE0A8"), (1, "#3FB587")))
    return a


MATERIALS = {"spare_screw": screw_, "cable_tie": tie, "rubber_foot": foot, "copper_wire": wire, "sheet_of_steel": steel, "brass_hinge": hinge, "glass_fuse": fuse,
             "quiet_motor": motor, "golden_cat_bell": bell}


def materials():
    """By what the resource's name says it is. A new one has to be drawn here."""
    with open(os.path.join(DATA, "UpgradeResources.json"), encoding="utf-8") as f:
        entries = json.load(f)["mapResources"]
    out = {}
    for entry in entries:
        draw = MATERIALS.get(entry["nameKey"].split("/")[-1])
        if draw:
            out["upgrade_resource-" + entry["ID"]] = a = Art()
            draw(a)
    return out


def sprites():
    out = {}
    for rarity, (col, deep) in RARITIES.items():
        out["rewards-Random_%s_item_reward" % rarity.lower()] = unknown(rarity)
        out["loot_box-" + rarity] = loot(col, mix(col, "#FFF3DC", .72))
    out.update({"flow_game_bonuses-AdditionalTime": bonus(stopwatch), "flow_game_bonuses-AdditionalMoves": bonus(steps), "flow_game_bonuses-PathHint": bonus(way),
                "flow_game_bonuses-AllBonuses": bonus(stopwatch, steps, way), "remove_ads-remove_ads": no_ads(), "flow_game_puzzles-bonus_puzzle": puzzle(),
                "energy-energy": battery(3), "ads-ad": advert(), "reputation-Reputation": reputation()})
    out.update({"unlock_reward-" + system: unlocked(sign) for system, sign in SYSTEMS.items()})
    out.update({"floppies-floppy-" + number: floppy(number.rstrip("strndh"), col) for number, col in FLOPPIES.items()})
    out.update(materials())
    return out
