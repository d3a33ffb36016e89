"""What happens at the bench while a computer is built."""
from kit import *


def dust():
    """What comes out of a slot when a part goes in. Pivot: its middle."""
    a = Art()
    for x, y, r, o in ((-18, 4, 26, .5), (12, -6, 32, .55), (30, 8, 20, .4), (-2, 12, 22, .45)):
        a.add(oval(x, y, r), rad(x, y, r, (0, "#FFF3DC", o), (.55, "#E9DCC0", o * .5), (1, "#E9DCC0", 0)))
    return a


def sprites():
    return {"bench-dust": dust()}
