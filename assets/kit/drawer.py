"""What lies in the player's drawer when little else does."""
from kit import *
from room import cat
from store import VIEW, lay


def sleeper():
    """A cat in an open drawer, in the colours of the tray that it fills a corner of."""
    a, ink = Art(), "#24505F"
    shadow(a, VIEW, 0, 0, 28, 13, spread=1.6, o=.3)
    box(a, VIEW, 0, 0, 0, 28, 1, 8, ink, .2, edge=.5)          # back, left and floor
    VIEW.top(a, 0, 0, .4).add(rect(.6, .8, 26.8, 11.6), "#0D232C")
    box(a, VIEW, 0, 0, 0, 1, 13, 8, ink, .2, edge=.5)
    lay(a, cat("loaf"), *VIEW.p(14, 6, 6.4), 2)
    box(a, VIEW, 27, 0, 0, 1, 13, 8, ink, .2, edge=.5)
    f = solid(a, VIEW, rect(-.8, -9, 29.6, 9.4, .9), "y", (0, 13, 0), 1.2, lift(ink, .05), edge=.8)
    f.add(rect(.4, -7.8, 27.2, 7, .5), None, .5, "#133441", .35)
    f.add(rect(10.6, -5.2, 6.8, 1.6, .8), DUSK, .4)
    f.add(rect(10.6, -5.6, 6.8, 1.6, .8), "#E0B45A")
    f.add(rect(10.9, -5.5, 6.2, .5, .25), "#FFE3A6", .8)
    return a


def sprites():
    return {"drawer-cat": sleeper()}
