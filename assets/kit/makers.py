"""Who makes parts: the habits of form by which a player knows a maker's things before reading the name.

A maker that nobody has described here gets habits of its own, drawn from its name, and its initial as its sign.
"""
import zlib
from kit import *

SHELLS = ("round", "block", "edge", "pill", "slant", "slats", "scallop", "truss", "quilt")      # of graphics cards
CREST = {"round": "arch", "block": "flat", "edge": "steps", "pill": "flat", "slant": "ramp", "slats": "comb", "scallop": "wave", "truss": "merlon", "quilt": "arch"}
TOPPINGS = ("ears", "slats", "mesh", "handle", "halves", "visor", "belt", "chimney", "knob", "bow", "plain")      # of cases
GRILLES = ("rings", "hex", "bars")                                            # of power supplies
PRINTS = ("band", "sun", "steps", "corner", "stripes", "path")                        # of flat drives
ACCENTS = ("#FF8A3C", "#43E6C8", "#C5E949", "#FFC531", "#E8504A", "#E68BFF", "#7DC1FF", "#FFF3DC")


def pick(choices, *words):
    """One of the choices, always the same for the same words."""
    return choices[zlib.crc32("/".join(words).encode()) % len(choices)]


class Habits:
    def __init__(self, name, shell=None, topping=None, grille=None, print_=None, accents=None, r=None):
        self.shell = shell or pick(SHELLS, name, "shell")
        self.crest = "ears" if topping == "ears" else CREST[self.shell]       # upper edge of a memory's radiator
        self.topping = topping or pick(TOPPINGS[1:], name, "topping")         # ears belong to one maker
        self.grille = grille or pick(GRILLES, name, "grille")
        self.print = print_ or pick(PRINTS, name, "print")
        first = pick(ACCENTS, name)
        self.accents = accents or (first, pick([c for c in ACCENTS if c != first], name, "second"))
        self.r = r or pick((.8, 1.6, 2.6, 4, 5), name, "corner")              # corners of cases, in centimetres


KNOWN = {
    "Brindle": dict(shell="round", topping="ears", grille="rings", print_="band", accents=("#FF8A3C", "#4FA39A"), r=3.4),
    "Murrax": dict(shell="edge", topping="visor", grille="hex", print_="steps", accents=("#43E6C8", "#E8504A"), r=.8),
    "Pawlonia": dict(shell="slats", topping="slats", grille="bars", print_="stripes", accents=("#C5E949", "#DDA468"), r=2),
    "Lumkin": dict(shell="pill", topping="plain", grille="rings", print_="sun", accents=("#FFF3DC", "#FFC76B"), r=5.5),
    "Hobnail": dict(shell="block", topping="mesh", grille="hex", print_="corner", accents=("#FF8A3C", "#FFC531"), r=1.2),
    "Oddsock": dict(shell="slant", topping="halves", grille="bars", print_="corner", accents=("#E8504A", "#7DC1FF"), r=1.6),
    "Gloam": dict(shell="scallop", topping="belt", grille="rings", print_="sun", accents=("#E68BFF", "#FFD25E"), r=2.6),
    "Girderby": dict(shell="truss", topping="chimney", grille="hex", print_="steps", accents=("#FFC531", "#7DC1FF"), r=.8),
    "Kettlewick": dict(shell="pill", topping="knob", grille="rings", print_="sun", accents=("#FFF3DC", "#E8504A"), r=4),
    "Tuffet": dict(shell="quilt", topping="bow", grille="rings", print_="band", accents=("#FFF3DC", "#C5E949"), r=5),
    "Snailback": dict(shell="scallop", topping="belt", grille="bars", print_="path", accents=("#FF8A3C", "#C5E949"), r=4),
    "Ferrule": dict(shell="edge", topping="handle", grille="bars", print_="steps", accents=("#FFC531", "#7DC1FF"), r=1.6),
}


def habits(name):
    return Habits(name, **KNOWN.get(name, {}))
