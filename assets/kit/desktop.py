"""What the simulated computer's screen needs beside its systems and windows."""
from kit import *
from widgets import sheet


def corners(r=24, s=60):
    """White corners to be laid over a picture in the colour of its ground, so that it looks rounded."""
    a = sheet(s, s, r)
    k = r * .45
    for turn in range(4):
        dx, dy = (1, 1, -1, -1)[turn], (1, -1, -1, 1)[turn]
        x, y = (0, 0, s, s)[turn], (0, s, s, 0)[turn]
        a.add(parse("M%s %sL%s %sC%s %s %s %s %s %sZ" % (x, y, x + dx * r, y, x + dx * k, y, x, y + dy * k, x, y + dy * r)), "#FFFFFF", grow=False)
    return a


def stripes(w=160, h=26, step=12):
    """Says by its form what a colour says as well. White, to be tinted."""
    a = Art()
    for x in range(-h, w, step):
        a.add(poly([(x, h), (x + step / 2, h), (x + step / 2 + h, 0), (x + h, 0)]), "#FFFFFF", grow=False)
    return a.crop(0, 0, w, h)


def wheel(R=40):
    """Turns while something is under way. White, to be tinted."""
    a = Art()
    for i in range(10):
        t = math.radians(36 * i)
        a.add(oval(R * math.sin(t), -R * math.cos(t), 4 + .5 * i), "#FFFFFF", .2 + .08 * i, grow=False)
    return a.crop(-50, -50, 50, 50)


def sprites():
    return {"ui-corners": corners(), "ui-stripes": stripes(), "os-wheel": wheel()}
