"""Signs that the icon font lacks: 24 x 24, one path, white, to be tinted."""
from kit import *


def fan(cx, cy, r, n=4, turn=0):
    p = Path()
    for i in range(n):
        t = math.radians(360 / n * i + turn)
        P = lambda k, d: (cx + r * k * math.cos(t + d), cy + r * k * math.sin(t + d))
        p.append(("M", [P(.3, -.3)]))
        p.append(("C", [P(.7, -.5), P(1, -.35), P(1, .1)]))
        p.append(("C", [P(.98, .55), P(.8, .75), P(.62, .8)]))
        p.append(("C", [P(.6, .45), P(.5, .3), P(.3, .5)]))
        p.append(("Z", []))
    return p


PAW = lambda x, y, k: Path(oval(x, y + 1.5 * k, 2.6 * k, 2.2 * k) + oval(x - 3.4 * k, y - .9 * k, 1.15 * k, 1.5 * k) + oval(x - 1.25 * k, y - 3 * k, 1.15 * k, 1.6 * k) + oval(x + 1.25 * k, y - 3 * k, 1.15 * k, 1.6 * k) + oval(x + 3.4 * k, y - .9 * k, 1.15 * k, 1.5 * k))
SIGNS = {
    "board": rect(2.5, 2, 19, 20, 2.4) + rect(4.6, 4.1, 14.8, 15.8, .8) + rect(6.4, 6, 6.6, 6.6, 1) + rect(8.3, 7.9, 2.8, 2.8, .4) + rect(14.6, 6, 1.3, 8.6, .5) + rect(16.8, 6, 1.3, 8.6, .5) + rect(6.4, 14.6, 6.6, 1.5, .6) + rect(6.4, 17.2, 11.7, 1.5, .6),
    "card": rect(1.4, 4, 1.9, 17, .8) + rect(4.2, 5.6, 18.6, 11.6, 2.2) + oval(9.3, 11.4, 4) + fan(9.3, 11.4, 3.1) + oval(17.8, 11.4, 4) + fan(17.8, 11.4, 3.1, turn=30) + rect(6.4, 18.2, 9, 2.2, .6),
    "case": rect(5.5, 1.6, 13, 20.8, 2.2) + rect(8, 4.2, 8, 1.9, .6) + rect(8, 7.6, 8, 1.9, .6) + oval(12, 17, 2.1),
    "processor": sum((rect(*leg, .5) for i in range(4) for leg in ((6.3 + 3.2 * i, 1.4, 1.8, 3), (6.3 + 3.2 * i, 19.6, 1.8, 3), (1.4, 6.3 + 3.2 * i, 3, 1.8), (19.6, 6.3 + 3.2 * i, 3, 1.8))), rect(5, 5, 14, 14, 2) + rect(8.4, 8.4, 7.2, 7.2, .9)),
    "memory": rect(1.2, 6, 21.6, 9.6, 1.6) + rect(3.4, 8.2, 3.4, 5.2, .6) + rect(8, 8.2, 3.4, 5.2, .6) + rect(12.6, 8.2, 3.4, 5.2, .6) + rect(17.2, 8.2, 3.4, 5.2, .6) + rect(2.6, 16.4, 8.2, 2.6, .5) + rect(12.2, 16.4, 9.2, 2.6, .5),
    "drive": rect(4, 1.8, 16, 20.4, 2.2) + oval(12, 9.8, 6) + oval(12, 9.8, 1.8) + rect(6.4, 17.8, 5, 1.9, .6),
    "stick": rect(4, 7.4, 18.6, 9.2, 1.4) + rect(1.4, 8.6, 1.8, 6.8, .5) + rect(6.2, 9.6, 4.6, 4.8, .6) + rect(12.2, 9.6, 4.6, 4.8, .6) + oval(20.4, 12, 1.2),
    "paste": (rect(-3.1, -4.6, 6.2, 11, 1) + rect(-1.7, -1.4, 3.4, 6.2, .6) + rect(-.8, 7.2, 1.6, 4.2, .5) + rect(-.8, -9, 1.6, 3.6, .4) + rect(-2.8, -11, 5.6, 1.7, .6)).map(lambda x, y: (12 + (x + y) * .7071, 12 + (y - x) * .7071)),
    "cooler": rect(2, 2, 20, 20, 3.4) + oval(12, 12, 8.2) + fan(12, 12, 7, 5) + oval(12, 12, 1.5),
    "supply": rect(1.8, 4, 20.4, 16, 2.6) + oval(9.4, 12, 5.9) + fan(9.4, 12, 4.7, 4) + rect(17.4, 7, 2.4, 2.6, .6) + rect(17.4, 10.7, 2.4, 2.6, .6) + rect(17.4, 14.4, 2.4, 2.6, .6),
    "paw": oval(12, 12, 10.2) + PAW(12, 12.4, 1.28),
}


def sign(name):
    a = Art()
    a.add(SIGNS[name].map(lambda x, y: (x * 4, y * 4)), "#FFFFFF", eo=True)
    return a


def sprites():
    return {"sign-" + k: sign(k).crop(0, 0, 96, 96) for k in SIGNS}
