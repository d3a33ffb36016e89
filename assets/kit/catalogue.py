"""Pictures of everything in the catalogue of parts, drawn from its own entries: nothing has to be said of a new part here.

part-ID is the part by itself, seat-ID the part in the open computer (with seat-ID-cable and seat-ID-light), and ID_isometric the closed computer as rooms show it,
with its ID_shadow_isometric. Of a case and of a board there is also a scene, seat-ID: its layers from back to front and,
among them, where other parts sit. Those places are called by the kind of part and the number of its slot, "RAM-0". A free one
that is chosen shows seat-free-RAM.
"""
import json
import os
import re
from makers import habits, pick
from seats import *

DATA = os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "data")
ROOMS = Cam(45, 30, 3.05)                                      # the room's camera, for computers
COLOURS = {
    "amber": "#F2A73B", "apricot": "#F2A08C", "black": "#262D36", "blue": "#4B7FC4", "brass": "#D2A04A", "bronze": "#A8764A", "brown": "#8A5A42", "charcoal": "#39434C",
    "cherry": "#B8324A", "copper": "#D98A55", "coral": "#F0806A", "cream": "#F0E7D6", "ginger": "#FF8A3C", "gold": "#EBC05A", "graphite": "#33404B", "green": "#4E9A62",
    "grey": "#8F9BA3", "gray": "#8F9BA3", "ice": "#BFDDE6", "indigo": "#4A4FA0", "ivory": "#F4ECDA", "lavender": "#B9A8E0", "lemon": "#F2DC6A", "lilac": "#C3A6DC", "lime": "#B5D84A",
    "midnight": "#232B4E", "mint": "#8FD6C0", "moss": "#7C8F4E", "mustard": "#D9A836", "navy": "#2A3F6E", "ochre": "#C98F3A", "olive": "#7F8446", "orange": "#F2803A", "peach": "#F7B48F",
    "pearl": "#E6E4E0", "pine": "#2C6B5C", "pink": "#F09AB8", "plum": "#7A3F6A", "purple": "#7A4FB0", "red": "#D9443F", "rose": "#E57F8F", "ruby": "#B02A48", "rust": "#B5552F", "sage": "#93AE93",
    "salmon": "#F2937E", "sand": "#DCC59A", "silver": "#C9D2D6", "sky": "#8CC4E8", "slate": "#5B6E7C", "smoke": "#7F8A92", "snow": "#F2F5F5", "steel": "#A2B1B8", "teal": "#3F9A94",
    "turquoise": "#4FC4C0", "violet": "#6A56A0", "walnut": "#8A5F42", "white": "#EDF1F1", "yellow": "#F2C83A"}
# Light is a pair of colours, which grows rarer with the part.
LIGHTS = {"Basic": ("#FFBE55", "#FF8A3C"), "Common": ("#8CF0A0", "#43E6C8"), "Rare": ("#43E6C8", "#5FA8FF"), "Unique": ("#43E6C8", "#FF6FB0"),
          "Epic": ("#8FA4FF", "#E68BFF"), "Legendary": ("#FFC531", "#FF7A3D")}
TRIMS = {"Basic": "#AEBBC0", "Common": "#D5DDDD", "Rare": "#B9D3E8", "Unique": "#FFF3DC", "Epic": "#46505F", "Legendary": "#EBC766"}      # metal on a board
UNITS = {"KB": 1e-6, "MB": 1e-3, "GB": 1, "TB": 1000}


def colour(name):
    """The colour of that name; one that nobody has mixed yet gets a hue of its own."""
    if name.lower() in COLOURS:
        return COLOURS[name.lower()]
    t = math.radians(pick(range(0, 360, 15), name))
    return hexa(.62, .1 * math.cos(t), .1 * math.sin(t))


def amount(text, default=0):
    """The number of "500 GB" or "46 W"; sizes are in GB."""
    found = re.match(r"([\d.]+)\s*(\w*)", str(text))
    return float(found[1]) * UNITS.get(found[2], 1) if found else default


def shade(col, lightness):
    """The same colour, not lighter than that; what grows darker also grows calmer."""
    calm = mix(col, "#3A4650", min(.6, max(0, lab(col)[0] - lightness)))
    return lift(calm, min(0, lightness - lab(calm)[0]))


class Entry:
    """What the members that all parts share say about their looks."""

    def __init__(self, item):
        self.item = item
        self.maker, self.col = item["Manufacturer"], colour(item.get("Color", ""))
        self.rank = item["Rarity"].split()[0]
        light = LIGHTS[self.rank]
        if distance(light[0], self.col) < .16:                # it would not be seen
            light = LIGHTS["Unique"]
        self.light = light if item.get("RGB") else None
        # Two of a kind that differ in nothing but their names still wear another colour.
        accents = [c for c in habits(self.maker).accents if distance(c, self.col) > .16] or ["#FFF3DC" if lab(self.col)[0] < .7 else "#33404B"]
        self.accent = self.light[0] if self.light else pick(accents, item["Model"])
        self.metal = GOLD if self.rank == "Legendary" else STEEL

    def __call__(self, member, default=None):
        return self.item.get(member, default)


def distance(a, b):
    return math.dist(lab(a), lab(b))


# ---------------------------------------------------------------- what each kind of part says about its looks
def of_case(e):
    forms = e("FormFactors", ["ATX"])
    glass = e("Glass", "clear")
    return dict(maker=e.maker, col=e.col, glass=glass if glass in ("none", "round", "smoked") else "clear", fans=min(e("FanSlots", 0), 4), light=e.light, accent=e.accent,
                form=max((f for f in forms if f in CASES), key=lambda f: CASES[f], default="ATX"))


def of_board(e):
    slots = e("Slots", {})
    return dict(maker=e.maker, col=shade(mix(e.col, "#12303A", .25), .44), form=e("FormFactor", "ATX"), ram=slots.get("RAM", 2), gpu=slots.get("GPU", 1), sata=slots.get("SATA", 4),
                m2=slots.get("M2", 0), trim=mix(TRIMS[e.rank], e.col, .12), accent=e.accent, light=e.light)


def of_cpu(e):
    metal = e("Color") in ("gold", "silver", "copper", "brass", "bronze", "steel", "white")
    family = int(re.sub(r"\D", "", e("Socket", "")) or 0)
    return dict(maker=e.maker, cores=e("CoreCount", 4), board="#243A5E" if metal else shade(e.col, .5), cap=e.col if metal else mix("#D3DADB", e.col, .22), accent=e.accent,
                lid=("odd", "soft", "square", "cut")[family // 2 % 4])


def of_gpu(e):
    watts = amount(e("TDP"))
    return dict(maker=e.maker, col=e.col, fans=1 if watts < 80 else 2 if watts < 200 else 3, light=e.light, accent=e.accent, metal=e.metal,
                vanes=(7, 9, 11, 13)[min(3, int(amount(e("Memory")) // 6))])


def of_ram(e):
    return dict(maker=e.maker, col=e.col, radiator=e("HasRadiator", False), light=e.light, gb=amount(e("Capacity")), accent=e.accent,
                board=shade(e.col, .5) if not e("HasRadiator") else "#1F5B52" if e("MemoryType") == "DDR4" else "#2A2F3A")


def of_m2(e):
    return dict(maker=e.maker, gb=amount(e("Capacity")), board=shade(e.col, .36), label=e.accent if lab(e.col)[0] < .5 else e.col, light=e.light)


def of_drive(e):
    return dict(maker=e.maker, kind=e("Type", "HDD"), col=e.col, label=e.accent, gb=amount(e("Capacity")))


def of_psu(e):
    return dict(maker=e.maker, watts=amount(e("Wattage")), col=e.col, accent=e.accent, light=e.light)


def of_cooler(e):
    return dict(maker=e.maker, kind=e("Type", "air"), fans=max(1, min(3, e("FanCount", 1))), frame=e.col, light=e.light, watts=amount(e("TDP")), accent=e.accent,
                col="#E9CF8E" if e.rank == "Legendary" else "#D5DDDD")


def of_grease(e):
    return dict(maker=e.maker, col=e.col, fill=.35 + min(.6, e("Conduction", 8) / 30), accent=e.accent)


# By the first letters of an ID: what its entry says, its picture, and the one of its seat.
KINDS = {"CS": (of_case, case, None), "MB": (of_board, board, seat_board), "CP": (of_cpu, cpu, seat_cpu), "GP": (of_gpu, gpu, seat_gpu), "RM": (of_ram, ram, seat_ram),
         "M2": (of_m2, m2, seat_m2), "ST": (of_drive, drive, seat_drive), "PS": (of_psu, psu, seat_psu), "CL": (of_cooler, cooler, seat_cooler), "TG": (of_grease, grease, None)}


def entries():
    with open(os.path.join(DATA, "ComputerItems.json"), encoding="utf-8") as f:
        groups = json.load(f)
    items = [item for name, group in groups.items() if name != "rarities" for item in group]
    return sorted(items, key=lambda item: item["ID"])


def sprites():
    """Pictures of parts by themselves."""
    out = {}
    for item in entries():
        looks, draw, _ = KINDS[item["ID"][:2]]
        out["part-" + item["ID"]] = draw(**looks(Entry(item)))
        if draw == grease:
            patch = out["paste-" + item["ID"]] = Art()
            patch.add(rect(0, 0, 4, 4), Entry(item).col)
            patch.crop(0, 0, 4, 4)
    return out


def room_sprites():
    """Closed computers and their shadows."""
    out = {}
    for item in entries():
        if item["ID"][:2] == "CS":
            looks = of_case(Entry(item))
            out[item["ID"] + "_isometric"] = case(cam=ROOMS, **looks)
            W, D, _ = CASES[looks["form"]]
            a = out[item["ID"] + "_shadow_isometric"] = Art()
            shadow(a, ROOMS, 0, 0, W, D, r=3, spread=7)
    return out


def behind(item):
    """The names of what lies behind the front of an open case. Cases of one size share it, but for the light."""
    look = of_case(Entry(item))
    return "open-back-%s%s" % (look["form"], "-" + Entry(item).rank if look["light"] else ""), "open-shelf-" + look["form"]


def seat_sprites():
    """Parts in the open computer."""
    out = {"seat-free-" + kind: seat_free(kind) for kind in FREE}
    for item in entries():
        id_ = item["ID"]
        looks, _, seat = KINDS[id_[:2]]
        look = looks(Entry(item))
        if seat == seat_gpu:
            look["plugged"] = amount(item.get("TDP")) > 75    # as much as a slot gives
        if seat:
            art = out["seat-" + id_] = seat(**look)
            out.update(("seat-%s-%s" % (id_, name), sheet) for name, sheet in art.sheets.items())
        elif id_[:2] == "CS":
            look.pop("glass")
            back, shelf = behind(item)
            out["seat-" + id_] = open_front(**look)
            out[back] = out.get(back) or open_back(look["light"], look["form"])
            out[shelf] = out.get(shelf) or open_shelf(look["form"])
    return out


def scenes():
    """Open cases and boards as scenes: (name, x, y) from back to front."""
    out = {}
    at = lambda slot, *place: (slot, *BENCH.p(*place))
    for item in entries():
        name = "seat-" + item["ID"]
        if item["ID"][:2] == "CS":
            below, above = places(of_case(Entry(item))["form"])
            back, shelf = behind(item)
            out[name] = [(back, 0, 0)] + [at(*p) for p in below] + [(shelf, 0, 0)] + [at(*p) for p in above] + [(name, 0, 0)]
        elif item["ID"][:2] == "MB":
            anchors = board(**of_board(Entry(item))).anchors
            slots = [("%s-%d" % (kind, i), x, .5, -y) for kind in ("M2", "CPU", "RAM", "Cooler") for i, (x, y) in enumerate(anchors[kind])]
            slots += [("GPU-%d" % i, x, .5, -y) for i, (x, y) in reversed(list(enumerate(anchors["GPU"])))]      # the upper hides the lower
            out[name] = [(name, 0, 0)] + [at(*slot) for slot in slots]
    return out
