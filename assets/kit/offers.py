"""The pictures of the offers that are put together from what the game has already. Pivot: the middle of the ground."""
import flow
import rewards
from chests import crate, layer, lid, lock
from kit import *
from room import cat
from start import walker
from store import VIEW, bowl, ground, heap, lay, pile, stack

WIDE = Cam(27, 17, 14)


def chest(rarity):
    return layer((crate, rarity), (lid, rarity), (lock, rarity))


def leak():
    """What a lost level leaves behind: a full jar, and the strength to try again."""
    a = Art()
    ground(a, WIDE, 0, 0, 22, 9, .05)
    lay(a, flow.jar(), 20, -4, 1.25)
    lay(a, rewards.battery(3), -190, -92, 1.7, -8)
    lay(a, cat("loaf"), 206, 12, 2)
    return a


def warm_cellar():
    """Where coins are warm from the work, somebody sleeps."""
    a = Art()
    lay(a, pile("coin", 5), 0, 0, 2.1)
    return a


def ninth_shelf():
    """A chest on more gems than a shelf can bear."""
    a, c = Art(), WIDE
    ground(a, c, 0, 0, 23, 11, .05)
    heap(a, c, 0, 0, 0, 21, 10, 6, "gem", 110, 9, 3)
    lay(a, chest("Legendary"), 4, -58, .92)
    heap(a, c, 0, 9, 0, 19, 3, 4, "gem", 46, 4, 3)
    return a


def three_saucers():
    """One for now, one for later, one for after that."""
    a = Art()
    ground(a, WIDE, 0, -4, 22, 9, .05)
    lay(a, chest("Common"), 196, -50, .52)
    lay(a, rewards.battery(3), -196, -126, 1.7, -6)
    b = Art()
    bowl(b, VIEW, "coin", 3)
    lay(a, b, -20, 24, 1.9)
    return a


def top_up():
    """A cat takes the stairs."""
    a, c = Art(), WIDE
    ground(a, c, 0, 0, 24, 8, .05)
    for i, n in enumerate((5, 16, 27, 38)):                    # steep, and each step in a colour of its own
        for y in (-3.4, 1.6):
            stack(a, c, -15 + i * 9.4, y, n, 4.6, i)
        t = c.top(a, -15 + i * 9.4, -1, n * .6 + .4)
        t.add(rect(-4.2, -6.4, 8.4, 12.4, 1.2), DUSK, .22)
        t.add(rect(-4, -6.2, 8, 12, 1.2), ("#4FA39A", "#E8604A", "#8E63EC", "#4FA39A")[i])
        t.add(rect(-3.2, -5.4, 6.4, 10.4, .8), None, .7, "#FFF3DC", .3)
    x, y = c.p(13.8, .6, 23.6)
    lay(a, walker(), x, y, 1.15)
    return a


def sprites():
    return {"offer-leak": leak(), "offer-warm_cellar": warm_cellar(), "offer-ninth_shelf": ninth_shelf(), "offer-three_saucers": three_saucers(), "offer-top_up": top_up()}
