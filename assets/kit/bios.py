"""The BIOS: a world of squares. Everything is drawn on a coarse grid, in flat colours, without a single curve."""
from kit import *

BLUE, DEEP, LINE, CREAM = "#25316F", "#1A2355", "#3D4B96", "#FFF3DC"


def grid(rows, s, cols, x0=0, y0=0):
    """Rows of letters to squares, one path a colour, so that no seams show."""
    a = Art()
    for ch, col in cols.items():
        p = Path()
        for j, row in enumerate(rows):
            for i, v in enumerate(row):
                if v == ch:
                    p += rect(x0 + i * s, y0 + j * s, s, s)
        a.add(p, col)
    return a


def arrow(right=True, s=6):
    rows = ["X" * k + "." * (5 - k) for k in (1, 2, 3, 4, 5, 4, 3, 2, 1)]
    return grid([r if right else r[::-1] for r in rows], s, {"X": CREAM})


def cat(s=6):
    """The cat of the firmware, asleep on a line since the first version."""
    rows = ["...............................",
            "..X...X........................",
            "..XX.XX.....XXXXXXXX...........",
            "..XXXXX...XXXXXXXXXXXXX........",
            "..XXXXXXXXXXOXXOXXOXXXXXX......",
            "..X-X-XXXXXXOXXOXXOXXXXXXX.....",
            "..XXXXXXXXXXOXXOXXOXXXXXXXX....",
            "..XXoXXXXXXXXXXXXXXXXXXXXXX..XX",
            "...XXXXXXXXXXXXXXXXXXXXXXXX.XXX",
            "....XXXXXXXXXXXXXXXXXXXXXXXXXX."]
    return grid(rows, s, {"X": "#FF8A3C", "O": "#D9612A", "-": "#5A2413", "o": "#FFC9A0"}, 0, -10 * s)


def gauge(full=True, w=104, n=10, h=14, gap=5):
    """A column of blocks; the full one is laid over the empty one and cut at the level."""
    a = Art()
    for i in range(n):
        t = i / (n - 1)
        c = mix("#57D3A2", "#FFC400", t / .6) if t < .6 else mix("#FFC400", "#F0525A", (t - .6) / .4)
        a.add(rect(0, -(i + 1) * (h + gap) + gap, w, h), c if full else DEEP)
    return a


def points(s=5):
    """The dial that stands for a computer's points, as on every other screen."""
    rows = ["..XXXXXXX..",
            ".XX.....XX.",
            "XX.....XX.X",
            "XX....XX.XX",
            "XX..XXX..XX",
            "XX..XXX..XX",
            ".XX..X..XX."]
    return grid(rows, s, {"X": "#FFC400"})


def dots(n=44):
    """Leads the eye from a setting to its value."""
    a = Art()
    for i in range(n):
        a.add(rect(i * 14, 0, 5, 5), "#5A69BE")
    return a


def sprites():
    return {k: a.crop() for k, a in {"bios-dots": dots(), "bios-left": arrow(False), "bios-right": arrow(), "bios-cat": cat(), "bios-points": points(), "bios-gauge": gauge(), "bios-gauge-empty": gauge(False)}.items()}
