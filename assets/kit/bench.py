"""Open computers as layers: which sprite stands where. Also the model for the game's anchors."""
from catalogue import LIGHTS
from parts import *

X, Y, Z, H = 4.4, .4, 12.4, 30.5                               # the board's lower left corner in the case, and its height


def strands(colours, first):
    """The wide cable of the board: five strands side by side."""
    a = cable([(33, 1.2, 27.6), (32, 8, 27.2), (30.4, 8, 29), (28.4, 2.2, 29.2)], first, .62)
    for k in range(1, 5):
        a.merge(cable([(33, 1.2, 27.6 + k * .75), (32, 8, 27.2 + k * .8), (30.4, 8, 29 + k * .8), (28.4, 2.2, 29.2 + k * .8)], colours[k % 2], .62))
    return a


class Layers(list):
    """(name, drawing, x, y) from back to front."""

    def put(self, name, art, x=0, y=0, z=0):
        self.append((name, art, *BENCH.p(x, y, z)))

    def seat(self, name, art, anchor, dx=0, dy=0, dz=0):
        """Puts a part on a socket of the board."""
        self.put(name, art, X + anchor[0] + dx, Y + .5 + dy, Z + H - anchor[1] + dz)


def scene():
    """A cream computer with two slots free."""
    out, light = Layers(), ("#43E6C8", "#FF7FB0")
    out.put("open-back", open_back("#F0E7D6", light))
    out.put("seat-psu", psu("Hobnail", 750, cam=BENCH, seat=True), 1.6, 3, .4)
    out.put("seat-drive-hdd", seat_drive("Hobnail", "HDD"), 29, 2, .6)
    out.put("seat-drive-ssd", seat_drive("Gloam", "SSD", "#2B3640", "#3FC9B0"), 29, 2, 5.6)
    out.put("open-shelf", open_shelf("#F0E7D6"))
    mb = board("Ferrule", "#1F4F4B", "ATX", 4, 2, 4, 2, "#E3DCCB", cam=BENCH)
    out.put("seat-board", mb, X, Y, Z)
    out.seat("seat-cpu", cpu(cam=BENCH), mb.anchors["CPU"][0], 0, .3, -5)
    out.seat("seat-m2", m2(cam=BENCH), mb.anchors["M2"][0], 0, .4, -2.2)
    for i in (1, 3):
        out.seat("seat-ram", seat_ram("Lumkin", "#33424D", light=light), mb.anchors["RAM"][i], 0, .6, -.2)
    out.put("cable-main", strands(("#F2742A", "#FF8A3C"), "#C4521F"))
    out.seat("seat-cooler", cooler("Brindle", "air", 1, "#D5DDDD", "#F0E7D6", light, cam=BENCH), mb.anchors["Cooler"][0], -6.3, 1, -6.3)
    out.seat("seat-gpu", seat_gpu("Brindle", "#F0E7D6", 2, light), mb.anchors["GPU"][0], 0, .6)
    out.seat("seat-gpu-ghost", seat_gpu_ghost(), mb.anchors["GPU"][1], 0, .6)
    out.put("cable-gpu", cable([(25.2, 12.6, 21.9), (27, 17, 21.9), (35, 15, 27), (33.4, 1.5, 21)], "#FF8A3C", .8))
    out.put("open-front", open_front("#F0E7D6", 3, light))
    return out


def gloam():
    """A finished computer in which everything comes from the same dream."""
    out, iris, col = Layers(), LIGHTS["iris"], "#5A4B86"
    out.put("gloam-back", open_back(col, iris))
    out.put("gloam-psu", psu("Gloam", 850, "#3A3152", "#E68BFF", cam=BENCH, seat=True), 1.6, 3, .4)
    out.put("gloam-hdd", seat_drive("Hobnail", "HDD"), 24, 3, .6)
    out.put("gloam-ssd", seat_drive("Gloam", "SSD", "#2B3640", "#3FC9B0"), 24, 3, 3.5)
    out.put("gloam-shelf", open_shelf(col))
    mb = board("Gloam", "#2B2450", "ATX", 4, 2, 4, 2, "#CFC6EA", cam=BENCH)
    out.put("gloam-board", mb, X, Y, Z)
    out.seat("gloam-m2", m2("Murrax", 2000, "#33213F", "#E68BFF", cam=BENCH), mb.anchors["M2"][0], 0, .4, -2.2)
    for anchor in mb.anchors["RAM"]:
        out.seat("gloam-ram", seat_ram("Gloam", "#3A3152", light=iris), anchor, 0, .6, -.2)
    out.put("gloam-cable", strands(("#A380FA", "#BD9CFF"), "#6E4FB0"))
    out.seat("gloam-cooler", cooler("Gloam", "air", 1, "#B9AEDC", "#4B3F74", iris, cam=BENCH), mb.anchors["Cooler"][0], -6.3, 1, -6.3)
    for i in (1, 0):
        out.seat("gloam-gpu", seat_gpu("Gloam", "#3A3152", 3, iris, "#E68BFF"), mb.anchors["GPU"][i], 0, .6)
    out.put("gloam-front", open_front(col, 3, iris, "Gloam"))
    return out
