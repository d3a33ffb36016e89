"""Small pictures of the screens of a working day: the monitor, the podium, end marks."""
from kit import *


def monitor(top="#33444F", foot="#222F38", stand="#1B262E"):
    """The monitor of the desk, 1528 x 884 of screen, in the colours of its upper and lower edge. Pivot: the upper left corner of the
    whole picture."""
    a = Art()
    for k in range(14):                                        # its shadow on the wall
        a.add(rect(176 - k * 3, 40 + k * 2, 1568 + k * 6, 940, 40 + k * 3), "#040E13", .032, grow=False)
    a.add(rect(810, 970, 300, 50, (0, 0, 14, 14)), lin(0, 970, 0, 1020, (0, stand), (1, lift(stand, .08))))
    a.add(rect(700, 1006, 520, 22, 11), top)
    a.add(rect(170, 14, 1580, 962, 38), lin(0, 14, 0, 976, (0, top), (1, foot)))
    a.add(Path([("M", [(174, 50)]), ("C", [(174, 28), (190, 16), (208, 16)]), ("L", [(1712, 16)]), ("C", [(1730, 16), (1746, 28), (1746, 50)])]), None, .16, "#FFF3DC", 4)
    a.add(rect(196, 40, 1528, 884, 18), "#0E1C24")
    a.add(rect(944, 936, 32, 12, 6), "#FF8A3C")
    return a


def podium():
    """The round stand on which an assembled computer is shown. Pivot: the far left foot of the computer, as in bench.py."""
    a, c = Art(), BENCH
    x, y, R = 23.5, 11, 37
    m = c.p(x, y, -3)
    a.add(oval(m[0], m[1] - 250, 780), rad(m[0], m[1] - 250, 780, (0, "#FFD9A0", .34), (.4, "#FFC27A", .13), (1, "#FFC27A", 0)))
    for k in range(8):
        c.top(a, 0, 0, -8).add(oval(x + 1, y + 2, R + 1 + k * 1.5), DUSK, .09)
    disc = poly([(x + R * math.cos(math.radians(3 * i)), y + R * math.sin(math.radians(3 * i))) for i in range(120)])
    f = solid(a, c, disc, "z", (0, 0, -8), 5, "#1F5160", edge=.9, ew=4)
    f.add(oval(x, y, R), lin(x - R, y, x + R, y, (0, "#4B8C92"), (.6, "#2F6E7C"), (1, "#245866")))
    f.add(oval(x, y, R - 1.6), None, .4, "#FFF3DC", .3)
    for k in range(6):
        f.add(rect(-2 - k * .9, -1 - k * .5, 51 + k * 1.8, 24 + k * 1.6, 2 + k), DUSK, .1)
    return a


def end_mark():
    """Where a line meets a part. Pivot: its middle."""
    a = Art()
    a.add(oval(0, 2, 20), DUSK, .35)
    a.add(oval(0, 0, 17), "#FFF3DC")
    a.add(oval(0, 0, 9), "#FF8A3C")
    return a


def end_line():
    """The line there. What is empty beside it keeps its edges smooth when it is turned."""
    a = Art()
    a.add(rect(0, 2, 8, 3), "#FFFFFF")
    return a.crop(0, 0, 8, 7)


def sprites():
    return {"monitor": monitor().crop(120, 10, 1800, 1036), "monitor-office": monitor("#EEF2F4", "#BFCBD3", "#9FAEBA").crop(120, 10, 1800, 1036), "podium": podium(), "end-mark": end_mark(), "end-line": end_line()}
