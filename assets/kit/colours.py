"""The colours that parts come in, each as a small cap to choose it by, and the same with a tick."""
from catalogue import COLOURS
from kit import lab, poly
from widgets import flat, mix


def cap(col, ticked=False):
    a = flat(col, 18, 68, 68, rim=mix(col, "#0E2440", .3), sw=4)
    if ticked:
        a.add(poly([(20, 35), (30, 45), (49, 25)], False), None, 1, "#33241C" if lab(col)[0] > .62 else "#FFF3DC", 5)
    return a


def sprites():
    return {"colour-" + name: cap(col) for name, col in COLOURS.items()} | {"ticked-" + name: cap(col, True) for name, col in COLOURS.items()}
