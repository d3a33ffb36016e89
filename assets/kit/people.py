"""Busts of the city's people, 240 x 240: plain shapes, dot eyes, one big nose, one thing to remember them by.

Each shape has two tones with a hard border between them, so that everyone is lit from the upper left.
"""
from kit import *

P = parse


def two(c, x0=40, x1=205, at=.6, d=.0, lo=None):
    """Lit on the left, shaded on the right."""
    s = lo or lift(mix(c, "#5A2F45", .26), -.03)
    return lin(x0, 90, x1, 130, (0, lift(c, .03 + d)), (at, c), (at + .01, s), (1, s))


def face(a, skin, w=1.0, h=1.0, cx=120, cy=112, jaw=0, ears=True):
    a.off = (0, 0)
    W, H = 46 * w, 56 * h
    if ears:
        for s in (-1, 1):
            a.add(oval(cx + s * W * .98, cy + 4, 10, 14), two(skin) if s < 0 else lift(mix(skin, "#5A2F45", .3), -.04))
    p = Path([("M", [(cx - W, cy - 8)]), ("C", [(cx - W, cy - H), (cx + W, cy - H), (cx + W, cy - 8)]), ("L", [(cx + W - jaw, cy + H * .42)]),
              ("C", [(cx + W - jaw, cy + H * .98), (cx - W + jaw, cy + H * .98), (cx - W + jaw, cy + H * .42)]), ("Z", [])])
    a.add(p, two(skin, cx - W, cx + W, .64))


def neck(a, skin, cy=150, w=19):
    a.off = (0, -16)                                          # short necks, big heads
    s = lift(mix(skin, "#5A2F45", .34), -.05)
    a.add(rect(120 - w, cy, w * 2, 50, 10), s)


def body(a, col, shoulder=78, top=186):
    a.add(P("M%d 264C%d %d %d %d 96 %dL144 %dC%d %d %d %d %d 264Z" % (120 - shoulder, 120 - shoulder, top + 12, 120 - shoulder + 18, top, top - 2, top - 2, 120 + shoulder - 18, top, 120 + shoulder, top + 12, 120 + shoulder)), two(col, 120 - shoulder, 120 + shoulder, .66))


def eyes(a, y=112, d=18, cx=120, r=4.6, lid=None):
    for s in (-1, 1):
        a.add(oval(cx + s * d, y, r, r * 1.25), "#2A1C26")
        a.add(oval(cx + s * d - 1.4, y - 1.8, 1.4), "#FFFFFF")
        if lid:
            a.add(P("M%g %gL%g %g" % (cx + s * d - 7, y - 6, cx + s * d + 7, y - 6 + 0)), None, 1, lid, 3.5)


def nose(a, skin, y=122, w=9, h=20, cx=120, red=.35):
    c = mix(skin, "#E8604A", red)
    a.add(rect(cx - w, y - h, w * 2, h + 4, w), lin(cx - w, 0, cx + w, 0, (0, lift(c, .04)), (.6, c), (.61, lift(mix(c, "#5A2F45", .2), -.02)), (1, lift(mix(c, "#5A2F45", .2), -.02))))


def cheeks(a, y=130, d=28, col="#F07A5E", o=.38):
    for s in (-1, 1):
        a.add(oval(120 + s * d, y, 9, 6), col, o)


def tabbert():
    """Mrs Tabbert: a bun, round glasses, a kitten in the cardigan."""
    a = Art()
    a.add(oval(128, 36, 27, 24), two("#D9DEE0", 100, 158))
    a.add(P("M92 50L166 26"), None, 1, "#E8504A", 5)           # the needle in it
    a.add(oval(168, 25, 6), "#FFC94D")
    a.add(P("M66 122C56 60 88 42 120 42C154 42 184 62 174 122C168 100 150 82 120 82C92 82 72 100 66 122Z"), two("#D9DEE0", 60, 180, .64))
    neck(a, "#F2BE98")
    body(a, "#7A5EA8", 80)
    a.add(P("M96 184L120 264L144 184L134 180L106 180Z"), "#FFF3DC")
    face(a, "#F7C9A4", 1.02, .98)
    a.add(P("M72 106C72 70 92 60 120 60C148 60 168 72 168 106C158 84 142 78 132 78C122 84 92 80 72 106Z"), two("#E3E8E9", 66, 176, .64))
    cheeks(a, 134, 29)
    eyes(a, 114, 21, r=4.4)
    for s in (-1, 1):
        a.add(oval(120 + s * 21, 114, 17), "#FFFFFF", .22)
        a.add(oval(120 + s * 21, 114, 17), None, 1, "#E8504A", 4.5)
    a.add(P("M116 110C118 107 122 107 124 110"), None, 1, "#E8504A", 4)
    nose(a, "#F7C9A4", 130, 7.5, 14)
    a.add(P("M108 147C114 153 127 153 133 146"), None, 1, "#9C4A45", 3.6)
    # the kitten
    a.off = (0, -14)
    a.add(P("M150 264C146 214 150 206 154 204L151 184L165 194C170 192 178 192 183 194L197 185L194 206C200 214 198 232 196 264Z"), lin(150, 200, 198, 216, (0, "#F8A55C"), (.66, "#F2994E"), (.67, "#CE7440"), (1, "#CE7440")))
    a.add(P("M167 196L168 202M174 195L174 202M181 196L180 202M154 232L162 234M194 232L187 234M153 243L161 244M195 243L188 244"), None, 1, "#B8602E", 3)
    for s in (-1, 1):
        a.add(oval(173 + s * 9, 211, 3, 3.8), "#2A1C26")
    a.add(P("M170 218L176 218L173 221.5Z"), "#C75B55")
    return a


def baz():
    """Baz from the night kitchen: a dotted scarf and a moustache like a handlebar."""
    a = Art()
    neck(a, "#B97A52", w=23)
    body(a, "#F2E8D5", 88)
    a.add(P("M78 186L120 236L162 186L150 182L120 214L90 182Z"), "#E8504A")
    face(a, "#CB8A5E", 1.12, 1.0, jaw=2)
    a.add(P("M66 100C62 52 92 42 122 42C156 42 180 56 174 100C168 88 150 78 120 78C92 78 74 86 66 100Z"), two("#2E2630", 60, 180, .66, lo="#1E1822"))
    a.add(P("M67 94C66 88 66 82 68 77C100 62 142 62 172 77C174 82 174 88 173 94C142 78 98 78 67 94Z"), two("#FFC23D", 66, 174, .66))
    for x, y in ((80, 80), (98, 74), (117, 71), (136, 73), (155, 79)):
        a.add(oval(x, y, 4.4), "#FFF3DC")
    a.add(P("M172 78L198 66L195 80L204 90L172 90Z"), "#C98A28")
    eyes(a, 112, 20)
    a.add(P("M91 100C96 95 104 95 109 99"), None, 1, "#2E2630", 5.5)
    a.add(P("M131 99C136 95 144 95 149 100"), None, 1, "#2E2630", 5.5)
    a.add(P("M120 134C104 128 88 136 78 130C74 150 104 156 120 144C136 156 166 150 162 130C152 136 136 128 120 134Z"), two("#2E2630", 76, 164, .6, lo="#1E1822"))
    nose(a, "#CB8A5E", 130, 12, 22, red=.25)
    return a


def quill():
    """Professor Quill: a tall head, hair like smoke, goggles pushed up."""
    a = Art()
    a.add(P("M58 118C30 108 36 74 54 70C44 44 74 26 92 36C104 16 140 16 150 36C172 26 200 46 188 72C206 80 208 110 182 118Z"), two("#F4F1E8", 40, 205, .64))
    neck(a, "#E8B08C", w=16)
    body(a, "#3B8C86", 74)
    a.add(P("M100 182L120 206L140 182L152 188L128 264L112 264L88 188Z"), "#FFF3DC")
    a.add(P("M113 204L127 204L130 264L110 264Z"), "#FF8A3C")
    face(a, "#F0BC97", .92, 1.16, cy=108)
    a.add(rect(72, 66, 96, 13, 6), "#5A3B2C")
    for s in (-1, 1):
        a.add(oval(120 + s * 22, 72, 19), "#8A5A42")
        a.add(oval(120 + s * 22, 72, 13.5), lin(100 + s * 22, 60, 134 + s * 22, 86, (0, "#BDEBE4"), (.5, "#5FC7BC"), (.51, "#3D9C98"), (1, "#3D9C98")))
        a.add(P("M%d 66L%d 66" % (113 + s * 22, 119 + s * 22)), None, .9, "#FFFFFF", 3.4)
    eyes(a, 116, 16)
    for s in (-1, 1):
        a.add(P("M%g 103C%g 98 %g 98 %g 104" % (120 + s * 8, 120 + s * 13, 120 + s * 21, 120 + s * 26)), None, 1, "#F4F1E8", 6)
    nose(a, "#F0BC97", 142, 8, 32)
    a.add(P("M110 156C116 159 125 159 131 154"), None, 1, "#9C4A45", 3.6)
    return a


def lina():
    """Lina, the courier: a cap turned round, headphones, a plaster."""
    a = Art()
    a.add(P("M64 108C58 150 52 178 62 196L98 190L92 110ZM176 108C182 150 188 178 178 196L142 190L148 110Z"), two("#A8453C", 56, 184, .64))
    neck(a, "#D9986E", w=16)
    body(a, "#FFC23D", 72)
    a.add(P("M86 190C98 206 142 206 154 190L146 182C136 192 104 192 94 182Z"), "#26414D")
    face(a, "#EDB086", .98, .98, jaw=5)
    a.add(P("M73 112C66 86 78 76 92 74C100 90 122 96 128 78C146 76 170 84 167 112C160 98 150 90 140 90C124 104 84 100 73 112Z"), two("#C4574A", 70, 172, .66))
    a.add(P("M70 86C66 50 94 36 120 36C148 36 174 50 170 86C140 72 100 72 70 86Z"), two("#2F8C86", 68, 172, .64))
    a.add(P("M96 62C104 58 136 58 144 62L143 74C132 70 108 70 97 74Z"), "#1D5A5C")
    a.add(P("M64 110C56 40 92 24 120 24C148 24 184 40 176 110"), None, 1, "#26313A", 8)
    for s in (-1, 1):
        a.add(rect(120 + s * 56 - 11, 94, 22, 38, 11), lin(120 + s * 56 - 11, 0, 120 + s * 56 + 11, 0, (0, "#FF9A55"), (.6, "#FF8A3C"), (.61, "#D9612A"), (1, "#D9612A")))
    eyes(a, 116, 19)
    cheeks(a, 132, 28)
    nose(a, "#EDB086", 130, 6.5, 11)
    a.add(P("M106 146C114 155 128 155 136 144"), None, 1, "#9C4A45", 3.8)
    a.add(P("M134 128L152 122L154 129L136 135Z"), "#FFF3DC")
    return a


def ostrow():
    """Mr Ostrow: a long coat, a long face, a hat that knows more than he says. In the cast one sees more of him."""
    a = Art()
    skin, scarf = "#E6CBAE", "#E8504A"
    neck(a, "#CDB296", w=15)
    body(a, "#37474F", 80, 180)
    a.add(P("M72 190L104 172L120 200L136 172L168 190L150 214L120 206L90 214Z"), two("#4B5F6A", 70, 170, .62))
    face(a, skin, .84, 1.22, cy=112, jaw=4)
    a.add(P("M82 100C78 112 80 124 83 130M158 100C162 112 160 124 157 130"), None, 1, "#8E8478", 6)
    eyes(a, 116, 15, r=4.4, lid="#C4B29C")
    a.add(P("M95 104C99 98 107 98 113 102M145 104C141 98 133 98 127 102"), None, 1, "#6E655C", 5)
    nose(a, skin, 143, 8.8, 33, red=.2)
    a.add(P("M108 159C113 165 127 165 132 158"), None, 1, "#7A4A45", 3.6)
    a.add(P("M95 136C92 142 92 148 94 152M145 136C148 142 148 148 146 152"), None, .4, "#8A6450", 2.2)
    a.add(P("M78 160C76 186 164 186 162 160L172 182C158 212 86 214 68 184Z"), two(scarf, 72, 168, .6))
    a.add(P("M88 196L118 204L106 250L76 242Z"), lin(80, 200, 116, 212, (0, lift(scarf, .03)), (.6, scarf), (.61, "#B83A40"), (1, "#B83A40")))
    a.add(P("M86 213L113 220M83 226L110 233"), None, .8, "#FFC9BF", 4)
    a.add(P("M70 79C74 18 98 12 120 20C142 12 166 18 170 79Z"), two("#33424D", 70, 170, .62, lo="#22303A"))
    a.add(P("M120 20C116 30 116 40 120 48"), None, .6, "#1B262D", 3.4)
    a.add(P("M71 79C73 66 75 59 77 54C106 63 134 63 163 54C165 59 167 66 169 79Z"), two("#9A6BF0", 70, 170, .62))
    a.add(P("M148 58L160 30L166 34L156 60Z"), "#E9B44C")       # a ticket for the last tram
    a.add(rect(46, 73, 148, 14, 7), two("#46586A", 46, 194, .62, lo="#26343E"))
    a.add(P("M80 87L160 87L159 99C140 92 100 92 81 99Z"), DUSK, .26)
    return a


def mina():
    """The player's first picture: sleeves up, a screwdriver behind the ear."""
    a = Art()
    a.add(P("M66 116C50 60 84 38 122 38C162 38 190 62 174 118C180 146 172 160 160 160L80 160C66 160 60 144 66 116Z"), two("#5A3A3E", 60, 180, .64, lo="#40272E"))
    neck(a, "#C98B62", w=16)
    body(a, "#2F8C86", 74)
    a.add(P("M84 186L96 182L102 264L84 264ZM156 186L144 182L138 264L156 264Z"), "#FF8A3C")
    a.add(rect(98, 214, 44, 60, 5), "#FF8A3C")
    face(a, "#DDA077", .98, .98, jaw=4)
    a.add(P("M72 112C68 78 88 64 108 64C122 80 154 80 166 110C176 70 152 54 120 54C88 54 64 74 72 112Z"), two("#6E474A", 66, 174, .66, lo="#4C2F36"))
    a.add(rect(160, 58, 9, 46, 4), "#FFC23D")
    a.add(rect(162.5, 100, 4, 22, 1), "#C3CDD1")
    eyes(a, 116, 18)
    cheeks(a, 132, 27, "#E2604A", .3)
    nose(a, "#DDA077", 130, 7, 13)
    a.add(P("M106 145C114 153 128 153 135 145"), None, 1, "#8C3F3C", 3.8)
    return a


PEOPLE = {"tabbert": tabbert, "baz": baz, "quill": quill, "lina": lina, "ostrow": ostrow, "mina": mina}


def sprites():
    return {"face-" + k: f().crop(0, 0, 240, 240) for k, f in PEOPLE.items()}
