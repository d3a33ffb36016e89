"""Small things that people are known by, stuck on the paper that tells of them."""
from kit import *

WHITE = "#FFFDF6"


def sticker(*shapes):
    """Shapes from back to front, each a path and its fill, or a line with its colour and width, cut out with a white rim.
    Pivot: the middle."""
    a = Art()
    for path, col, *width in shapes:
        a.add(path.map(lambda x, y: (x + 3, y + 6)), None, .1, DUSK, 20 + (width[0] if width else 0))
    for path, col, *width in shapes:
        if width:
            a.add(path, None, 1, WHITE, width[0] + 18)
        else:
            a.add(path, WHITE, stroke=WHITE, sw=18)
    for path, col, *width in shapes:
        if width:
            a.add(path, None, 1, col, width[0])
        else:
            a.add(path, col)
    return a


def two(light, dark, x0, x1):
    """Two tones that meet in a hard edge."""
    return lin(x0, 0, x1, 0, (0, light), (.58, light), (.59, dark), (1, dark))


def microphone():
    return sticker((parse("M0 20L0 52M-20 54L20 54"), "#5E7E88", 9), (parse("M-30 -6C-30 28 30 28 30 -6"), "#5E7E88", 7),
                   (rect(-20, -58, 40, 70, 20), two("#FF8A3C", "#C4521F", -20, 20)), (parse("M-18 -34L18 -34M-18 -20L18 -20"), "#FFE3A6", 4))


def record():
    return sticker((oval(0, 0, 52), two("#3A3450", "#26213A", -52, 52)), (oval(0, 0, 40), "#5A5276", 2), (oval(0, 0, 31), "#5A5276", 2), (oval(0, 0, 19), "#6FA8DC"), (oval(0, 0, 5), WHITE))


def star():
    points = [((54 if i % 2 == 0 else 25) * math.sin(math.pi * i / 5), -(54 if i % 2 == 0 else 25) * math.cos(math.pi * i / 5)) for i in range(10)]
    return sticker((poly(points), two("#FFDC7A", "#FFB326", -54, 54)), (parse("M-15 2C-12 7 -7 7 -4 2M4 2C7 7 12 7 15 2"), "#7A4E10", 4))


def telescope():
    return sticker((parse("M-4 10L-30 56M-4 10L24 56M-4 10L-4 58"), "#8A5A3C", 7), (poly([(-50, 12), (-42, 28), (4, 6), (-5, -12)]), "#E9B44C"),
                   (poly([(-8, -16), (4, 8), (52, -16), (36, -46)]), two("#4FA39A", "#2F6E72", -8, 52)), (poly([(32, -50), (50, -12), (58, -16), (40, -54)]), "#E9B44C"))


def cake():
    return sticker((poly([(-50, -6), (50, -22), (50, 34), (-50, 34)]), two("#F2C48A", "#D99A5A", -50, 50)), (poly([(-50, 10), (50, 4), (50, 14), (-50, 20)]), "#F0525A"),
                   (parse("M-52 -4C-40 -30 20 -44 52 -24L52 -14C44 -4 38 -14 30 -8C22 0 14 -12 6 -4C-4 4 -12 -8 -22 0C-32 8 -46 4 -52 -4Z"), "#FFF0E2"), (oval(2, -36, 11), "#E8504A"))


def broom():
    return sticker((parse("M34 -60L0 6"), "#B07A48", 9), (poly([(-14, -2), (18, 14), (10, 60), (-50, 34)]), two("#FFC94D", "#E09A28", -50, 18)),
                   (parse("M-16 14L-34 38M-4 20L-16 48M8 24L2 54"), "#B86F1C", 4), (poly([(-16, -8), (20, 10), (14, 22), (-22, 4)]), "#E8504A"))


def coffee():
    return sticker((parse("M34 -8C62 -12 62 28 30 24"), "#E6D3AC", 9), (parse("M-40 -22L40 -22L32 46L-32 46Z"), two("#FFF3DC", "#D9C6A2", -40, 40)), (oval(0, -22, 40, 9), "#6A3F24"),
                   (parse("M-12 -42C-20 -50 -4 -54 -12 -64M12 -42C4 -50 20 -54 12 -64"), "#A8C3C6", 5))


def bell():
    return sticker((oval(0, 38, 10), "#8A5414"), (parse("M-48 34C-34 20 -40 -42 0 -42C40 -42 34 20 48 34Z"), two("#FFD978", "#D98E24", -48, 48)), (oval(0, -46, 8), "#B86F1C"), (parse("M-30 18L30 18"), "#B86F1C", 4))


def sprites():
    return {"sticker-" + f.__name__: f() for f in (microphone, record, star, telescope, cake, broom, coffee, bell)}
