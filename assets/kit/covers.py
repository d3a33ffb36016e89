"""Covers of twelve games that nobody has written yet. 300 x 400; flat shapes of two tones, lit from the upper left."""
import random
from kit import *
from lettering import bend, fit, flare, put

P = parse
W, H = 300, 400


def at(p, x, y, k=1, turn=0, flip=False):
    c, s = math.cos(math.radians(turn)) * k, math.sin(math.radians(turn)) * k
    m = -1 if flip else 1
    return p.map(lambda u, v: (x + m * u * c - v * s, y + m * u * s + v * c))


def cut(c, x0, y0, x1, y1, at_=.6, d=.1, lo=None):
    """Two tones with a hard border."""
    lo = lo or lift(mix(c, "#3A1F52", .25), -d * .5)
    return lin(x0, y0, x1, y1, (0, lift(c, .03)), (at_, c), (min(1, at_ + .004), lo), (1, lo))


def sky(a, *stops):
    a.add(rect(0, 0, W, H), lin(0, 0, 0, H, *stops))


# ---------------------------------------------------------------- racing
def car(a, x, y, k=1, turn=0, col="#1FA3A0"):
    """A low car seen from behind, 200 wide. Its wheels stand on y."""
    q = lambda d: at(P(d), x, y, k, turn)
    g = lambda u, v: at(poly([(u, v), (u, v)]), x, y, k, turn)[0][1][0]
    dk, lt = lift(mix(col, "#14264A", .42), -.04), lift(col, .08)
    a.add(at(oval(0, 2, 108, 13), x, y, k, turn), "#1A1030", .45)
    for s in (-1, 1):
        a.add(at(rect(s * 76 - 17, -40, 34, 42, 9), x, y, k, turn), "#1B1530")
        a.add(at(rect(s * 76 - 17, -40, 12, 42, 6), x, y, k, turn), "#34294F")
    a.add(q("M-94 -22C-100 -52 -92 -66 -78 -70L-58 -104C-54 -111 -48 -113 -40 -114C-14 -117 14 -117 40 -114C48 -113 54 -111 58 -104L78 -70C92 -66 100 -52 94 -22C92 -12 84 -10 76 -10L-76 -10C-84 -10 -92 -12 -94 -22Z"), lin(*g(-70, -100), *g(80, -10), (0, lt), (.42, col), (.425, lift(col, -.05)), (1, dk)))
    a.add(q("M-58 -74L-44 -102C-42 -106 -38 -107 -34 -107C-12 -109 12 -109 34 -107C38 -107 42 -106 44 -102L58 -74C20 -79 -20 -79 -58 -74Z"), lin(*g(-40, -110), *g(40, -70), (0, "#FFD9A0"), (.4, "#F07A6A"), (.405, "#4A2A5E"), (1, "#2E1B46")))
    a.add(q("M-92 -52C-60 -58 60 -58 92 -52L91 -38C60 -44 -60 -44 -91 -38Z"), "#2A1838")
    for s in (-1, 1):
        a.add(at(rect(min(s * 88, s * 42), -53, 46, 11, 5), x, y, k, turn), "#FF3F55")
        a.add(at(rect(min(s * 84, s * 62), -51, 22, 5, 2.5), x, y, k, turn), "#FFC9B8")
    a.add(q("M-70 -12C-66 -26 66 -26 70 -12L62 -6L-62 -6Z"), "#1B1530")
    for s in (-1, 1):
        a.add(at(rect(s * 34 - 9, -17, 18, 8, 4), x, y, k, turn), "#8A7FA8")
    a.add(q("M-86 -84C-50 -92 50 -92 86 -84L86 -76C50 -83 -50 -83 -86 -76Z"), lift(col, .02))
    for s in (-1, 1):
        a.add(at(rect(s * 56 - 3, -82, 6, 16, 2), x, y, k, turn), dk)


def hairpin():
    a = Art()
    sky(a, (0, "#3A1D63"), (.32, "#B2397A"), (.56, "#FF7E5A"), (.66, "#FFC46B"))
    a.add(oval(196, 214, 74), "#FFE9A8")
    for i in range(4):
        a.add(rect(110, 214 + i * 13, 180, 3 + i * 1.6), "#FF9A60")
    a.add(P("M0 238L46 176L74 204L118 148L162 206L188 186L232 240L300 196V300H0Z"), cut("#7A2C74", 0, 150, 260, 260, .45))
    a.add(P("M0 262L60 226L120 252L190 222L300 268V400H0Z"), "#4B1F5E")
    # the road turns round upon itself
    a.add(P("M300 238C220 232 120 240 118 262C118 280 190 280 236 296C300 320 250 372 196 400L-20 400L-20 420L330 420L330 238Z"), "#2B1748")
    a.add(P("M300 250C214 244 142 250 142 262C142 272 214 274 258 292C330 322 296 372 262 400L30 400C120 372 214 344 206 318C198 296 92 290 92 262C92 236 214 226 300 232Z"), lin(0, 230, 0, 400, (0, "#6B3A78"), (1, "#3D2456")))
    a.add(P("M206 318C198 296 92 290 92 262C92 236 214 226 300 232"), None, 1, "#FFE3B0", 4)
    for x, y, r in ((262, 356, 15), (284, 368, 19), (238, 366, 21), (262, 384, 23), (216, 384, 20)):
        a.add(oval(x, y, r), lin(x - r, y - r, x + r, y + r, (0, "#FFC9A8"), (.55, "#F2A08C"), (.56, "#C46A84"), (1, "#A8507A")), grow=False)
    car(a, 122, 372, 1.02, -9)
    t, w, h = fit("VELVET", 150, track=.04)
    put(a, t, 30, 48, "#FFE9A8", skew=.22)
    t, w, h = fit("HAIRPIN", 244, track=-.02)
    put(a, t, 20, 102, "#FFFFFF", skew=.22, drop="#3A1D63", dd=(4, 5))
    return a


def croissant(a):
    """The moon of that place, at the upper right of the cover."""
    m = at(P("M-46 6C-44 -34 -6 -54 34 -40C44 -36 48 -28 44 -22C36 -28 22 -26 12 -18C2 -8 -6 4 -16 22C-22 32 -44 28 -46 6Z"), 232, 82, 1.05, 18)
    a.add(m, cut("#F2A94B", 190, 40, 270, 120, .6))
    for d in ("M-40 -14L-16 6", "M-24 -34L-4 -10", "M0 -44L12 -20", "M22 -44L24 -26"):
        a.add(at(P(d), 232, 82, 1.05, 18), None, 1, "#B8651A", 4.5)


def planet(a):
    """The bakery with its sprinkled ring, in the middle of the cover."""
    ring_ = lambda r0, r1, s: Path([("M", [(-r0, 0)]), ("C", [(-r0, s * r0 * .36), (r0, s * r0 * .36), (r0, 0)]), ("L", [(r1, 0)]), ("C", [(r1, s * r1 * .36), (-r1, s * r1 * .36), (-r1, 0)]), ("Z", [])])
    back = at(ring_(176, 122, -1), 150, 214, 1, -14)
    a.add(back, "#D9658E")
    a.add(oval(150, 212, 96), lin(80, 140, 230, 290, (0, "#FFC978"), (.5, "#E8943E"), (.505, "#C06A28"), (1, "#9A4E20")))
    for d in ("M88 176C116 150 160 136 206 146", "M76 218C112 184 180 166 234 182", "M86 260C124 226 190 208 244 222"):
        a.add(P(d), None, 1, "#FFE6B8", 15)
        a.add(at(P(d), 1, 7), None, .5, "#A8561F", 5)
    a.add(at(ring_(176, 122, 1), 150, 214, 1, -14), lin(0, 200, 300, 260, (0, "#FFB3CE"), (.55, "#FF8FB8"), (.555, "#D9658E"), (1, "#B8487A")))
    for i in range(17):
        t = .06 + .88 * i / 16
        u = (-149 + 298 * t, 149 * .36 * 3 * t * (1 - t) * .98 + 1)
        c = ("#FFF3DC", "#57D3A2", "#FFC94D", "#7DC1FF")[i % 4]
        a.add(at(rect(u[0] - 6, u[1] - 2.4, 12, 5, 2.5), 150, 214 + (i % 2) * 5, 1, -14), c)


def baguette(a):
    """What it delivers with, at the upper left of the cover."""
    b = lambda p: at(p, 62, 108, 1, -38)
    a.add(b(poly([(-58, -8), (-96, 0), (-58, 8)])), "#FFC94D")
    a.add(b(poly([(-58, -4), (-78, 0), (-58, 4)])), "#FFF3DC")
    a.add(b(rect(-56, -15, 104, 30, 15)), lin(50, 86, 78, 128, (0, "#FFC978"), (.55, "#E8943E"), (.56, "#B8651A"), (1, "#B8651A")))
    for x in (-34, -12, 10):
        a.add(b(poly([(x, 7), (x + 12, -8)], False)), None, 1, "#FFE6B8", 5)
    a.add(b(oval(32, -2, 7)), "#34306F")


# ---------------------------------------------------------------- a bakery in space
def bakery():
    a = Art()
    rnd = random.Random(5)
    sky(a, (0, "#14183F"), (.7, "#34306F"), (1, "#5B4391"))
    p = Path()
    for _ in range(46):
        p += oval(rnd.uniform(0, W), rnd.uniform(0, H), rnd.choice((1.2, 1.6, 2.4)))
    a.add(p, "#FFF3DC", .9)
    croissant(a)
    planet(a)
    baguette(a)
    t, w, h = fit("ORBIT", 122, track=.06)
    put(a, t, 89, 338, "#FFC94D")
    t, w, h = fit("BAKERY", 226)
    put(a, t, 37, 384, "#FFF3DC", drop="#14183F", dd=(0, 5))
    return a


def clerk(a):
    """The head of the firm at work, as wide as the cover."""
    col = "#8E4FA8"
    lo = "#5E2F80"

    def arm(d, w):                                             # a tentacle with its suckers
        a.add(P(d), None, 1, lo, w + 7)
        a.add(at(P(d), -2.5, -2.5), None, 1, col, w)
    arm("M84 250C40 240 20 210 34 176C40 160 56 160 58 172", 20)
    arm("M216 250C262 244 284 212 268 178C260 162 244 164 244 178", 20)
    # head
    a.add(P("M74 262C52 200 74 120 150 118C226 120 248 200 226 262Z"), cut(col, 80, 140, 226, 214, .62, lo=lo))
    a.add(oval(118, 200, 15, 17), "#FFF3DC")
    a.add(oval(178, 200, 15, 17), "#FFF3DC")
    a.add(oval(121, 203, 7, 8), "#24163A")
    a.add(oval(181, 203, 7, 8), "#24163A")
    a.add(oval(178, 200, 22, 24), None, 1, "#FFC94D", 5)
    a.add(P("M199 208C208 226 206 240 198 252"), None, 1, "#FFC94D", 3)
    a.add(P("M100 180L132 186"), None, 1, "#3B1C58", 7)
    a.add(P("M134 234C144 240 158 240 168 232"), None, 1, "#3B1C58", 5)
    # the hat
    a.add(P("M102 128C96 70 118 52 150 52C182 52 204 70 198 128Z"), cut("#2F4A55", 96, 60, 204, 116, .62))
    a.add(rect(100, 106, 100, 16), "#E8504A")
    a.add(rect(76, 120, 148, 16, 8), cut("#3A5A66", 76, 110, 224, 146, .62))
    # what it does all day
    a.add(rect(30, 130, 52, 40, 8), "#FFF3DC")
    a.add(P("M82 140C98 138 98 160 82 160"), None, 1, "#FFF3DC", 7)
    a.add(rect(30, 152, 52, 6), "#FF8A3C")
    a.add(P("M46 122C42 112 52 108 48 98M62 122C58 112 68 108 64 98"), None, .8, "#FFFFFF", 4)
    a.add(rect(236, 120, 16, 46, 6), "#B8651A")
    a.add(rect(222, 160, 44, 16, 5), "#7A3E1A")
    a.add(rect(222, 174, 44, 7, 2), "#E8504A")
    arm("M110 262C96 300 120 312 146 300", 17)
    arm("M192 262C208 300 182 314 158 302", 17)
    a.add(P("M138 262L162 262L156 282L168 318L150 334L132 318L144 282Z"), cut("#FF8A3C", 132, 262, 172, 300, .5))


# ---------------------------------------------------------------- an honest business
def kraken():
    a = Art()
    sky(a, (0, "#F6D9A6"), (1, "#EFC382"))
    a.add(rect(0, 250, W, 150), lin(0, 250, 0, 400, (0, "#1F8C8C"), (1, "#0F5562")))
    for y, o in ((262, .5), (290, .32)):
        d = "M0 %g" % y + "".join("C%g %g %g %g %g %g" % (x + 10, y - 9, x + 20, y - 9, x + 30, y) for x in range(0, 300, 30))
        a.add(P(d), None, o, "#BDEBE4", 4)
    clerk(a)
    t, w, h = fit("KRAKEN", 236)
    put(a, t, 32, 370, "#FFF3DC", drop="#0A3A46", dd=(0, 4))
    t, w, h = fit("& SONS", 96, track=.1)
    put(a, t, 102, 393, "#FFC94D")
    return a


def castle(a):
    """The turnip that is a castle, in the middle of the cover."""
    for d, c in (("M146 146C120 120 96 106 92 70C118 72 142 96 152 140Z", "#4FAE6E"), ("M154 146C180 122 204 104 210 66C182 70 158 98 150 140Z", "#2F8A5A"), ("M142 148C132 108 138 74 150 48C164 74 168 110 158 148Z", "#6CC97F")):
        a.add(P(d), c)
    a.add(P("M150 60V140"), None, .8, "#2F8A5A", 3)
    a.add(P("M150 138C232 134 266 186 254 240C246 282 200 304 168 314C158 330 154 344 150 352C146 344 142 330 132 314C100 304 54 282 46 240C34 186 68 134 150 138Z"), lin(70, 150, 240, 280, (0, "#FFFFFF"), (.62, "#FBEFE0"), (.625, "#DCC4C0"), (1, "#CDB0B4")))
    a.add(P("M150 138C232 134 266 186 254 240C222 226 204 244 184 228C166 214 146 240 126 226C104 212 78 240 46 240C34 186 68 134 150 138Z"), lin(70, 140, 240, 250, (0, "#C86BC0"), (.56, "#A84BA6"), (.565, "#7E3388"), (1, "#6B2A78")))
    for x, y in ((96, 180), (150, 168), (204, 180)):           # loopholes and the gate
        a.add(rect(x - 8, y - 14, 16, 30, 8), "#3A1748")
        a.add(rect(x - 8, y + 4, 16, 12, (0, 0, 8, 8)), "#FFC94D")
    a.add(P("M126 306V270C126 246 174 246 174 270V306C166 311 158 314 150 318C142 314 134 311 126 306Z"), "#6B3F2A")
    for x in (138, 150, 162):
        a.add(poly([(x, 256), (x, 310)], False), None, .7, "#3A2018", 3)
    a.add(P("M150 50V8"), None, 1, "#6B3F2A", 5)
    a.add(P("M152 8C170 2 182 18 204 8V34C182 44 170 28 152 34Z"), cut("#E8504A", 150, 0, 204, 40, .6))


def snail(a, x, y, k, c, flip=False):
    """One of those that besiege it."""
    q = lambda p: at(p, x, y, k, 0, flip)
    a.add(q(oval(4, 2, 44, 7)), "#1F4A32", .35)
    a.add(q(P("M-40 0C-44 -10 -20 -12 0 -12L30 -12C36 -30 40 -40 48 -40C56 -38 52 -10 44 0Z")), "#F0C48A")
    a.add(q(P("M44 -36L40 -52M50 -36L56 -52")), None, 1, "#F0C48A", 4)
    a.add(q(oval(40, -54, 4)), "#33241C")
    a.add(q(oval(57, -54, 4)), "#33241C")
    a.add(q(oval(-2, -28, 26)), cut(c, x - 20, y - 50, x + 20, y - 10, .6))
    a.add(q(P("M-2 -28C4 -38 -14 -40 -14 -26C-14 -12 8 -12 10 -28C10 -42 -4 -48 -14 -44")), None, .55, "#33241C", 4)
    a.add(q(P("M-18 -52C-14 -68 12 -68 16 -52Z")), "#9FB0B8")
    a.add(q(oval(-1, -66, 4)), "#E8504A")


# ---------------------------------------------------------------- vegetables at war
def turnip():
    a = Art()
    sky(a, (0, "#7FD0C0"), (.5, "#D6EFA8"), (.75, "#FFE9A0"))
    for x, y, r in ((40, 128, 22), (66, 120, 28), (96, 130, 20), (238, 92, 20), (262, 84, 25), (288, 94, 19)):
        a.add(oval(x, y, r), "#FFFFFF", .75)
    a.add(P("M0 300C60 270 120 276 170 290C220 276 270 276 300 290V400H0Z"), "#5FA04E")
    a.add(P("M0 330C80 306 200 312 300 326V400H0Z"), "#3F7F45")
    castle(a)
    snail(a, 56, 334, .86, "#FF8A3C")
    snail(a, 248, 340, .94, "#3C93E6", True)
    t, w, h = fit("TURNIP", 250)
    put(a, t, 25, 372 + 0, "#FFF3DC", edge="#274A34", ew=9, drop="#274A34", dd=(0, 5))
    t, w, h = fit("SIEGE", 92, track=.12)
    put(a, t, 104, 394, "#FFD45E", edge="#274A34", ew=6)
    return a


# ---------------------------------------------------------------- the night line
def tram():
    a = Art()
    sky(a, (0, "#0B1B22"), (.6, "#1C4A48"), (1, "#0F2A30"))
    for x, w_, h_ in ((0, 54, 230), (50, 36, 180), (214, 40, 190), (250, 50, 240)):
        a.add(rect(x, 320 - h_, w_, h_), "#0D232A")
        for i in range(2):
            for j in range(4):
                if (i * 3 + j * 2 + x) % 5 < 2:
                    a.add(rect(x + 8 + i * w_ * .42, 332 - h_ + j * 36, 9, 14), "#D9A441", .7)
    a.add(oval(150, 232, 190), rad(150, 232, 190, (0, "#E8F0A0", .5), (.5, "#BFE0A0", .18), (1, "#BFE0A0", 0)))
    a.add(poly([(118, 300), (182, 300), (330, 400), (-30, 400)]), "#122E34")
    for p, q in (((134, 304), (58, 400)), ((166, 304), (242, 400))):
        a.add(poly([p, q], False), None, 1, lin(0, 304, 0, 372, (0, "#A8C3B8"), (1, "#1F4448")), 5)
    for i, (y, w_) in enumerate(((314, 50), (334, 78), (362, 120))):
        a.add(rect(150 - w_, y, w_ * 2, 4 + i), "#0B1B22", .7)
    a.add(P("M150 88L128 118M150 88L172 118M120 88H180"), None, 1, "#5D7C7C", 4)
    a.add(rect(84, 116, 132, 198, (34, 34, 14, 14)), cut("#C9A23A", 84, 130, 216, 250, .66, lo="#8A6A24"))
    a.add(rect(84, 226, 132, 12), "#F7E3A8")
    a.add(rect(98, 142, 104, 74, 14), "#FFE9A0")
    a.add(rect(98, 142, 104, 74, 14), lin(98, 142, 202, 216, (0, "#FFF6CC"), (.5, "#FFE08A"), (.505, "#F2C25A"), (1, "#E0A845")))
    # one passenger, and it is not in a hurry
    a.add(P("M126 216C122 190 128 176 136 172L132 150L146 162C150 161 156 161 160 162L174 150L170 172C178 178 182 192 178 216Z"), "#14262C")
    a.add(oval(143, 178, 5, 6), "#C5E949")
    a.add(oval(161, 178, 5, 6), "#C5E949")
    a.add(rect(118, 124, 64, 12, 6), "#2A1A10")
    a.add(rect(126, 127, 48, 6, 3), "#FF8A3C")
    for x in (106, 194):
        a.add(oval(x, 268, 40), rad(x, 268, 40, (0, "#FFFBE0", .9), (.4, "#FFF0A8", .4), (1, "#FFF0A8", 0)))
        a.add(oval(x, 268, 13), "#FFFBE0")
    a.add(rect(84, 296, 132, 18, (4, 4, 12, 12)), "#3A2C14")
    t, w, h = fit("LAST", 116, track=.1)
    put(a, t, 92, 62, "#C5E949")
    t, w, h = fit("TRAM", 236, track=.0)
    put(a, t, 32, 390, "#FFF3DC", drop="#0B1B22", dd=(0, 6))
    return a


def runner(a):
    """The courier on its bird, as on the cover."""
    ink, rim = "#3E1A3A", "#7A3352"
    a.add(P("M146 216L126 272L150 324M150 324L128 330M150 324L160 334"), None, 1, ink, 8)
    a.add(P("M166 218L196 262L186 336M186 336L166 340M186 336L202 344"), None, 1, ink, 8)
    a.add(P("M96 190C110 156 160 150 196 164C214 172 216 196 200 210C176 230 120 228 106 214L68 220L90 204L62 200L92 192Z"), cut(ink, 90, 150, 200, 220, .34, lo=ink))
    a.add(P("M96 190C110 156 160 150 196 164C160 160 122 168 108 196Z"), rim)
    a.add(P("M188 176C214 172 222 146 214 118C210 100 222 90 236 92"), None, 1, ink, 14)
    a.add(oval(232, 92, 15, 13), ink)
    a.add(poly([(242, 84), (276, 98), (242, 100)]), "#FFC94D")
    a.add(oval(236, 88, 3.4), "#FFF0BE")
    a.add(P("M222 82C214 66 222 62 220 52M228 80C226 66 234 62 234 52"), None, 1, "#E8504A", 5)
    # its rider and the parcel
    a.add(rect(104, 132, 46, 38, 4), "#FFF3DC")
    a.add(rect(104, 132, 46, 38, 4), cut("#F7E0B4", 104, 132, 150, 170, .6))
    a.add(rect(122, 132, 9, 38), "#E8504A")
    a.add(P("M152 170C148 140 156 124 170 122C186 124 192 142 188 170Z"), "#2F8C86")
    a.add(P("M170 122C186 124 192 142 188 170L172 170Z"), "#1D5F62")
    a.add(oval(171, 108, 15), "#D9986E")
    a.add(P("M154 106C154 84 188 84 188 106L200 110L152 110Z"), "#FFC23D")
    a.add(P("M158 120C140 118 118 112 100 98C112 122 136 134 160 132Z"), "#E8504A")


# ---------------------------------------------------------------- mail across the sand
def courier():
    a = Art()
    sky(a, (0, "#F2704A"), (.4, "#FF9E54"), (.7, "#FFD27A"))
    a.add(oval(104, 196, 88), "#FFF0BE")
    a.add(P("M0 262C50 232 110 242 160 258C210 236 260 232 300 250V400H0Z"), "#E88A4A")
    a.add(P("M0 262C50 232 110 242 160 258C110 252 60 262 0 300Z"), "#F7A860")
    a.add(P("M0 326C70 286 160 300 300 312V400H0Z"), "#C4592F")
    a.add(P("M0 326C70 286 160 300 300 312C200 310 100 322 0 366Z"), "#D9703A")
    runner(a)
    t, w, h = fit("DUST", 262, track=-.01, limit=62)
    put(a, t, (W - w) / 2, 74, "#FFF3DC", drop="#B23C2E", dd=(0, 5))
    t, w, h = fit("COURIER", 206, track=.14)
    put(a, t, 47, 380, "#FFE3A0")
    return a


def knight(a):
    """Sir Teaspoon, armed, as on the cover."""
    a.add(P("M136 196C96 214 66 262 52 318C84 304 96 322 122 310C134 300 140 316 152 312L156 200Z"), cut("#4B7FC4", 60, 210, 150, 300, .52))
    a.add(P("M66 282L72 300M88 270L94 306M112 262L116 306"), None, .5, "#DCEBF7", 6)
    # the man himself
    steel, lo = "#DCE7E8", "#8FA6AE"
    a.add(P("M144 206C140 250 138 290 136 322C142 330 164 330 168 322C166 290 160 250 158 206Z"), lin(136, 0, 168, 0, (0, "#F7FBFB"), (.55, steel), (.56, lo), (1, lo)))
    a.add(P("M152 62C192 62 208 106 204 146C200 186 174 212 152 212C130 212 104 186 100 146C96 106 112 62 152 62Z"), lin(104, 90, 206, 180, (0, "#FFFFFF"), (.56, steel), (.565, lo), (1, "#7A929C")))
    a.add(P("M152 76C182 76 194 110 191 144C188 176 170 198 152 198C134 198 116 176 113 144C110 110 122 76 152 76Z"), lin(110, 90, 200, 190, (0, "#C9D8DB"), (.5, "#DCE7E8"), (.505, "#F4F9F9"), (1, "#C3D2D6")))
    for s_ in (-1, 1):
        a.add(oval(152 + s_ * 19, 126, 5.6, 7), "#24303A")
        a.add(P("M%g 110L%g 106" % (152 + s_ * 10, 152 + s_ * 29)), None, 1, "#5A3B2C", 6)
    a.add(rect(143, 118, 18, 38, 9), cut("#F2A98C", 142, 118, 162, 150, .6))
    a.add(P("M152 158C136 150 122 162 112 152C110 176 140 180 152 166C164 180 194 176 192 152C182 162 168 150 152 158Z"), "#5A3B2C")
    # parsley, as a plume
    a.add(P("M152 66C150 50 158 40 170 30"), None, 1, "#2F8A5A", 5)
    for x, y, r in ((172, 26, 13), (188, 36, 11), (160, 40, 10), (180, 14, 10), (194, 22, 9)):
        a.add(oval(x, y, r), "#4FAE6E" if x % 4 else "#6CC97F")
    # fork and biscuit
    a.add(P("M142 236C118 244 96 236 84 222"), None, 1, lo, 9)
    a.add(P("M162 236C184 244 206 242 222 232"), None, 1, lo, 9)
    a.add(rect(72, 92, 9, 232, 4), lin(72, 0, 81, 0, (0, "#FFFFFF"), (.5, steel), (.51, lo), (1, lo)))
    a.add(P("M58 44C54 44 54 52 54 60V84C54 96 64 98 72 102H82C90 98 100 96 100 84V60C100 52 100 44 96 44C92 44 92 52 92 60V78H84V52C84 44 80 40 77 40C74 40 70 44 70 52V78H62V60C62 52 62 44 58 44Z"), lin(54, 0, 100, 0, (0, "#FFFFFF"), (.5, steel), (.51, lo), (1, lo)))
    a.add(oval(82, 222, 10), "#F7E0B4")
    a.add(oval(236, 238, 39), "#8A4A22")
    a.add(oval(232, 234, 38), cut("#E8A451", 200, 200, 262, 262, .58))
    a.add(oval(232, 234, 28), None, .5, "#8A4A22", 3)
    for x, y in ((220, 222), (244, 222), (232, 234), (220, 246), (244, 246)):
        a.add(oval(x, y, 3.6), "#8A4A22")


# ---------------------------------------------------------------- breakfast heroics
def teaspoon():
    a = Art()
    sky(a, (0, "#FFE9B0"), (1, "#FFC96B"))
    for i in range(14):
        t = math.radians(360 / 14 * i)
        a.add(poly([(150, 170), (150 + 400 * math.cos(t), 170 + 400 * math.sin(t)), (150 + 400 * math.cos(t + .22), 170 + 400 * math.sin(t + .22))]), "#FFF6DC", .5, grow=False)
    a.add(rect(0, 300, W, 100), "#FFF6E4")                     # the tablecloth
    for i in range(8):
        a.add(rect(i * 42 - 10, 300, 21, 100), "#E8504A", .3, grow=False)
    for i in range(3):
        a.add(rect(0, 304 + i * 40, W, 20), "#E8504A", .3, grow=False)
    a.add(oval(156, 326, 96, 11), DUSK, .25)
    knight(a)
    t, w, h = fit("SIR", 68, track=.06)
    put(a, t, 212, 66, "#C4372F")
    t, w, h = fit("TEASPOON", 264, track=-.01)
    put(a, t, 18, 384, "#C4372F", edge="#FFF6E4", ew=11)
    return a


def boulder(a):
    """The guest, as wide as the cover."""
    faces = [([(24, 420), (34, 270), (84, 186), (120, 420)], "#9A93B4"), ([(84, 186), (150, 146), (196, 168), (120, 420)], "#B5AFCB"), ([(196, 168), (246, 206), (272, 292), (210, 420), (120, 420)], "#8A82A8"),
             ([(272, 292), (286, 420), (210, 420)], "#665E88"), ([(34, 270), (84, 186), (100, 290), (60, 330)], "#C6C1D8"), ([(246, 206), (272, 292), (222, 300), (206, 236)], "#766E98")]
    for pts, c in faces:
        a.add(poly(pts), c, stroke=c, sw=1, grow=False)
    a.add(P("M84 186C78 176 96 168 104 172C110 156 132 150 142 156C152 140 176 144 184 156C200 154 214 168 210 178C226 180 240 190 240 204C226 212 214 196 204 204C192 212 184 190 170 198C156 206 150 188 134 196C120 206 110 190 98 198C90 202 84 196 84 186Z"), cut("#7FC46A", 84, 150, 200, 210, .6))
    for x, y in ((116, 172), (196, 174)):
        for i in range(5):
            t = math.radians(72 * i)
            a.add(oval(x + 6 * math.cos(t), y + 6 * math.sin(t), 4.6), "#FFF3DC")
        a.add(oval(x, y, 3.6), "#FFC94D")
    a.add(at(poly([(-32, 0), (32, 0), (0, -84)]), 158, 160, 1, 9), lin(130, 100, 190, 110, (0, "#FFDC7A"), (.5, "#FFC94D"), (.505, "#E08A2A"), (1, "#E08A2A")))
    for k in (.24, .56):
        a.add(at(poly([(-32 * (1 - k), -84 * k), (32 * (1 - k), -84 * k), (32 * (1 - k - .13), -84 * (k + .13)), (-32 * (1 - k - .13), -84 * (k + .13))]), 158, 160, 1, 9), "#F0525A")
    a.add(oval(171, 76, 10), "#FFFFFF")
    for x in (116, 186):                                       # not amused
        a.add(oval(x, 252, 17, 18), "#FFF6E4")
        a.add(oval(x + 3, 257, 7.5), "#2A1C36")
    a.add(P("M92 236C104 232 126 238 138 250L140 238C130 226 106 220 90 226Z"), "#4B4468")
    a.add(P("M210 236C198 232 176 238 164 250L162 238C172 226 196 220 212 226Z"), "#4B4468")
    a.add(rect(138, 244, 28, 46, 14), cut("#D98BA0", 138, 244, 166, 284, .58))
    a.add(P("M104 322C124 300 178 298 202 320"), None, 1, "#3B3358", 10)
    a.add(poly([(172, 304), (192, 312), (184, 288)]), "#FFF6E4")


# ---------------------------------------------------------------- everybody's friend
def grumpf():
    a = Art()
    sky(a, (0, "#FF9FC2"), (1, "#F0609A"))
    rnd = random.Random(8)
    for _ in range(34):                                        # the party
        x, y = rnd.uniform(0, 300), rnd.uniform(0, 250)
        a.add(at(rect(-5, -3, 10, 6, 1.5), x, y, 1, rnd.uniform(0, 180)), rnd.choice(("#FFC94D", "#57D3A2", "#FFFFFF", "#7DC1FF")), grow=False)
    for x, y, c in ((46, 84, "#FFC94D"), (262, 112, "#7DC1FF")):
        a.add(P("M%d %dC%d %d %d %d %d %d" % (x, y + 32, x - 8, y + 80, x + 14, y + 110, x + (20 if x < 150 else -24), y + 170)), None, .9, "#FFF3DC", 3)
        a.add(oval(x, y, 27, 33), cut(c, x - 20, y - 24, x + 20, y + 24, .6))
        a.add(oval(x - 9, y - 12, 6, 9), "#FFFFFF", .7)
    boulder(a)
    t, w, h = fit("GRUMPF", 258)
    put(a, flare(t, w, h, .3), 20, 388, "#FFFFFF", edge="#3B3358", ew=12, drop="#3B3358", dd=(0, 4))
    return a


def lighthouse(a):
    """The lantern on its rock, at the right of the cover."""
    a.add(P("M150 330C160 280 176 262 206 262C240 262 262 284 274 330Z"), cut("#3A4560", 160, 262, 266, 320, .5))
    a.add(poly([(186, 132), (226, 132), (236, 270), (176, 270)]), lin(176, 0, 236, 0, (0, "#FFF6E4"), (.58, "#FFF0D8"), (.585, "#C9B9B4"), (1, "#C9B9B4")))
    for k in (0, 1, 2):
        y0, y1 = 148 + k * 44, 170 + k * 44
        f = lambda y: (186 - (y - 132) * .0725, 226 + (y - 132) * .0725)
        a.add(poly([(f(y0)[0], y0), (f(y0)[1], y0), (f(y1)[1], y1), (f(y1)[0], y1)]), lin(176, 0, 236, 0, (0, "#F0525A"), (.58, "#E8434F"), (.585, "#A82B3A"), (1, "#A82B3A")))
    a.add(rect(178, 124, 56, 10, 3), "#24304A")
    a.add(rect(190, 96, 32, 30, 3), "#FFF6C8")
    a.add(poly([(184, 98), (228, 98), (206, 74)]), cut("#F0525A", 184, 74, 228, 98, .6))
    a.add(oval(206, 112, 58), rad(206, 112, 58, (0, "#FFF6C8", .8), (.4, "#FFE9A0", .3), (1, "#FFE9A0", 0)))


def boat(a, x, y):
    """A boat that has seen better weather."""
    a.add(at(P("M-34 0L34 0L24 18L-22 18Z"), x, y, 1, -12), cut("#C4592F", x - 34, y - 2, x + 36, y + 24, .5))
    a.add(at(P("M-2 -2L-2 -44L26 -6Z"), x, y, 1, -12), "#FFF3DC")
    a.add(at(P("M-6 -4L-6 -36L-26 -4Z"), x, y, 1, -12), "#FFC94D")


# ---------------------------------------------------------------- at sea
def lantern():
    a = Art()
    sky(a, (0, "#101E3F"), (.55, "#2A4F7C"), (.75, "#5C86A0"))
    a.add(poly([(206, 112), (-40, 10), (-40, 150)]), lin(206, 112, -20, 80, (0, "#FFE9A0", .95), (1, "#FFE9A0", .12)), grow=False)
    a.add(poly([(206, 112), (340, 60), (340, 176)]), lin(206, 112, 320, 118, (0, "#FFE9A0", .8), (1, "#FFE9A0", .2)), grow=False)
    for i in range(16):
        x, y = (i * 67) % 300, (i * 41) % 250
        a.add(poly([(x, y), (x - 9, y + 26)], False), None, .35, "#CFE3F0", 2.5)
    lighthouse(a)
    # a sea that has opinions
    for y, c, amp, ph in ((286, "#2C6E8C", 14, 0), (314, "#1F5474", 17, 30), (348, "#163F5E", 19, 8)):
        d = "M-60 %g" % y + "".join("C%g %g %g %g %g %g" % (x + ph + 14, y - amp * 1.6, x + ph + 34, y - amp, x + ph + 60, y) for x in range(-60, 330, 60)) + "L360 420L-60 420Z"
        a.add(P(d), c, grow=False)
        d = "M%g %g" % (ph - 60, y) + "".join("C%g %g %g %g %g %g" % (x + ph + 14, y - amp * 1.6, x + ph + 34, y - amp, x + ph + 60, y) for x in range(-60, 330, 60))
        a.add(P(d), None, .5, "#BFE3EA", 3, grow=False)
    boat(a, 74, 292)
    t, w, h = fit("SALT", 120, track=.16)
    put(a, t, 22, 60, "#FFFFFF")
    t, w, h = fit("LANTERN", 258, track=.01)
    put(a, t, 21, 386, "#FFE9A0")
    return a


def goose(a):
    """The opponent, in the middle of the cover."""
    a.add(P("M88 310C60 250 96 216 138 212C146 176 128 150 138 118C148 86 196 84 204 116C210 146 184 168 190 214C236 222 258 262 232 310C200 330 120 330 88 310Z"), lin(90, 130, 240, 250, (0, "#FFFFFF"), (.56, "#FDF6E8"), (.565, "#D3DCDA"), (1, "#C3CECE")))
    a.add(P("M150 236C184 226 236 238 238 274C222 300 176 300 160 282C172 282 180 280 186 274C172 274 160 266 156 254C166 256 172 254 178 250C166 248 156 244 150 236Z"), "#B4C2C4")
    a.add(P("M142 112C118 108 96 116 78 130C98 138 126 140 148 134Z"), cut("#FF9A3D", 80, 108, 150, 140, .5))
    a.add(P("M80 130C100 128 126 128 148 126"), None, 1, "#B8531F", 3.5)
    a.add(oval(166, 110, 7.5), "#24303A")
    a.add(oval(164, 107, 2.4), "#FFFFFF")
    a.add(P("M150 94L176 100"), None, 1, "#24303A", 6)
    a.add(P("M138 92L134 56L152 72L170 48L186 72L206 58L200 94C182 84 156 84 138 92Z"), cut("#FFC94D", 136, 52, 204, 88, .56))
    for x, y in ((134, 55), (170, 47), (206, 57)):
        a.add(oval(x, y, 5.5), "#E8504A")


def pawn(a, x, y, k, c):
    """It stands on x and y."""
    a.add(at(oval(3, 0, 26, 7), x, y, k), DUSK, .3)
    a.add(at(P("M-22 0C-22 -12 -12 -14 -10 -22L-7 -44L7 -44L10 -22C12 -14 22 -12 22 0Z"), x, y, k), cut(c, x - 20 * k, y - 40 * k, x + 20 * k, y - 26 * k, .6))
    a.add(at(oval(0, -56, 15), x, y, k), cut(c, x - 14 * k, y - 66 * k, x + 14 * k, y - 46 * k, .6))
    a.add(at(rect(-14, -47, 28, 7, 3.5), x, y, k), lift(c, .04))


# ---------------------------------------------------------------- a quiet game
def geese():
    a = Art()
    sky(a, (0, "#2F7A60"), (1, "#1F5C50"))
    vy, top, bot = 150, 272, 420                               # the board, running away
    ys = [top + (bot - top) * (k / 5) ** 1.5 for k in range(6)]
    for j in range(5):
        for i in range(-6, 7):
            k0, k1 = (ys[j] - vy) / (bot - vy), (ys[j + 1] - vy) / (bot - vy)
            s = 86
            a.add(poly([(150 + i * s * k0, ys[j]), (150 + (i + 1) * s * k0, ys[j]), (150 + (i + 1) * s * k1, ys[j + 1]), (150 + i * s * k1, ys[j + 1])]), "#FFF3DC" if (i + j) % 2 else "#2B3A45", grow=False)
    goose(a)
    pawn(a, 52, 358, 1.1, "#F27A4A")
    pawn(a, 250, 372, 1.28, "#F27A4A")
    t, w, h = fit("CHESS", 150, track=.06)
    put(a, t, 26, 50, "#FFC94D")
    t, w, h = fit("WITH GEESE", 200, track=.06)
    a.add(rect(36, 352 + 0, 228, 36, 8), "#1A3E3A")
    put(a, t, 50, 379, "#FFF3DC")
    return a


def brolly(a, x, y, r, c, turn):
    """An umbrella from above."""
    a.add(oval(x + 4, y + 9, r), "#0B1B26", .4, grow=False)
    for i in range(8):
        t0, t1 = math.radians(45 * i + turn), math.radians(45 * i + 45 + turn)
        m = (t0 + t1) / 2
        k = .5 + .5 * math.cos(m - math.radians(225))
        p = Path([("M", [(x, y)]), ("L", [(x + r * math.cos(t0), y + r * math.sin(t0))]), ("C", [(x + r * .9 * math.cos(t0 + .26), y + r * .9 * math.sin(t0 + .26)), (x + r * .9 * math.cos(t1 - .26), y + r * .9 * math.sin(t1 - .26)), (x + r * math.cos(t1), y + r * math.sin(t1))]), ("Z", [])])
        a.add(p, lift(mix(c, "#14264A", .34 * (1 - k)), .05 * k), grow=False)
    a.add(oval(x, y, 4.5), "#FFF3DC", grow=False)


# ---------------------------------------------------------------- weather as a career
def rain():
    a = Art()
    a.add(rect(0, 0, W, H), "#1D3A4C")
    rnd = random.Random(11)

    cols = ["#2F7C86", "#3E6A9A", "#4B8C84", "#5A5E96", "#2F6380"]
    k = 0
    for y in (14, 90, 250, 322, 398):
        for x in (18, 98, 182, 270) if k % 2 else (-12, 60, 142, 226, 304):
            brolly(a, x + rnd.uniform(-6, 6), y + rnd.uniform(-8, 8), rnd.uniform(44, 52), cols[(k * 3 + int(x / 60)) % 5], rnd.uniform(0, 45))
        k += 1
    brolly(a, 206, 316, 62, "#F0525A", 12)
    a.add(at(P("M-20 12L-24 -12L-11 -1L0 -18L11 -1L24 -12L20 12Z"), 206, 316, 1.05), "#FFC94D")
    for i in range(26):
        x, y = rnd.uniform(0, 300), rnd.uniform(0, 400)
        a.add(poly([(x, y), (x - 3, y + 16)], False), None, .55, "#DCEBF2", 2.4)
    a.add(rect(0, 130, W, 92), "#F7E8CA")
    a.add(rect(0, 130, W, 5), "#F0525A")
    a.add(rect(0, 217, W, 5), "#F0525A")
    t, w, h = fit("RAIN", 96, track=.2)
    put(a, t, 102, 170, "#F0525A")
    t, w, h = fit("EMPIRE", 240, track=.04, limit=33)
    put(a, t, (W - w) / 2, 209, "#1D3A4C")
    return a


def singer(a):
    """The robot that sings, in the middle of the cover."""
    col, lo = "#9FC0C4", "#5F828C"
    g = lambda x0, y0, x1, y1: lin(x0, y0, x1, y1, (0, "#D6E8E6"), (.5, col), (.505, lo), (1, lo))
    for x in (128, 172):
        a.add(rect(x - 9, 282, 18, 44, 4), lo)
        a.add(rect(x - 18, 316, 34, 16, (10, 10, 3, 3)), "#3A4A5A")
    a.add(P("M106 220C74 214 48 190 40 150"), None, 1, lo, 15)
    a.add(P("M194 220C228 210 250 180 254 138"), None, 1, lo, 15)
    a.add(P("M106 218C74 212 47 188 39 148"), None, 1, col, 8)
    for x, y in ((38, 140), (254, 128)):
        a.add(Path(arc(x, y - 2, 13, 120 if x < 150 else 130, 400)), None, 1, "#D6E8E6", 8)
    a.add(P("M100 196H200L210 286C180 298 120 298 90 286Z"), g(100, 200, 210, 270))
    a.add(rect(118, 222, 64, 40, 6), "#33424D")
    for i, h_ in enumerate((12, 26, 18, 30, 14)):
        a.add(rect(125 + i * 11, 257 - h_, 7, h_, 2), ("#57D3A2", "#FFC94D", "#FF8A3C", "#F0525A", "#FFC94D")[i])
    a.add(rect(140, 178, 20, 22), lo)
    a.add(rect(98, 86, 104, 98, 20), g(100, 90, 200, 170))
    a.add(P("M150 86V62"), None, 1, lo, 6)
    a.add(oval(150, 58, 9), "#F0525A")
    for x in (126, 174):                                       # eyes shut in feeling
        a.add(Path(arc(x, 122, 12, 190, 350)), None, 1, "#24303A", 6)
    a.add(oval(150, 156, 17, 19), "#24303A")
    a.add(oval(150, 166, 10, 7), "#F0525A")
    a.add(P("M92 196L150 212L208 196L204 214L150 224L96 214Z"), "#F0525A")
    a.add(oval(150, 214, 8), "#FFC94D")


# ---------------------------------------------------------------- a robot sings
def opera():
    a = Art()
    sky(a, (0, "#2A1034"), (1, "#5E1F4A"))
    a.add(poly([(120, -10), (180, -10), (262, 330), (38, 330)]), lin(0, 0, 0, 330, (0, "#FFE9B0", .75), (1, "#FFD98A", .35)), grow=False)
    a.add(oval(150, 330, 126, 26), "#FFD98A", .8)
    a.add(P("M0 322C80 344 220 344 300 322V400H0Z"), "#7A3B22")
    a.add(P("M0 322C80 344 220 344 300 322V336C220 358 80 358 0 336Z"), "#C4713A")
    singer(a)
    for s in (0, 1):                                           # the curtain
        for i in range(5):
            x = i * 13
            q = P("M%g -4L%g -4C%g 120 %g 250 %g 340L%g 340C%g 250 %g 120 %g -4Z" % (x - 2, x + 15, x + 12 - i * 3, x - i * 5 + 4, x - i * 4 + 14, x - i * 4, x - i * 5 - 8, x - i * 3 - 2, x - 2))
            a.add(q if not s else q.map(lambda u, v: (300 - u, v)), lift("#D93A4A", -.05 * (i % 2) - (.05 if s else 0)), grow=False)
    for i in range(6):
        a.add(P("M%d -6H%dC%d 44 %d 44 %d -6Z" % (i * 50, i * 50 + 50, i * 50 + 46, i * 50 + 4, i * 50)), cut("#F0525A", i * 50, 0, i * 50 + 50, 20, .6), grow=False)
        a.add(Path(arc(i * 50 + 25, -12, 42, 40, 140)), None, 1, "#FFC94D", 4, grow=False)
    t, w, h = fit("TIN OPERA", 248, track=-.01)
    put(a, bend(t, w, -10), 26, 380, "#FFE3A0", drop="#3A1024", dd=(0, 4))
    return a


def stars(full=True):
    """Five stars; the full ones are laid over the empty ones and cut at the rating."""
    a = Art()
    for i in range(5):
        pts = [((17 if j % 2 == 0 else 8) * math.cos(math.radians(36 * j - 90)) + 18 + i * 38, (17 if j % 2 == 0 else 8) * math.sin(math.radians(36 * j - 90)) + 19) for j in range(10)]
        c = "#FF9447" if full else "#DCC79E"
        a.add(poly(pts), c, stroke=c, sw=3)
    return a


# name of the sprite: title, genre, drawing
COVERS = {"hairpin": hairpin, "bakery": bakery, "kraken": kraken,
          "turnip": turnip, "tram": tram, "courier": courier,
          "teaspoon": teaspoon, "grumpf": grumpf, "lantern": lantern,
          "geese": geese, "rain": rain, "opera": opera}


def sprites():
    out = {"cover-" + k: f().crop(0, 0, 300, 400) for k, f in COVERS.items()}
    out.update({"rating": stars().crop(0, 0, 190, 38), "rating-empty": stars(False).crop(0, 0, 190, 38)})
    return out
