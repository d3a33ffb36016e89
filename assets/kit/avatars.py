"""The player's picture: eight busts of the city's people and animals, six backgrounds, six frames, all for a 240 x 240 field.

Busts follow people.py: two tones with a hard slanting border, dot eyes, a real nose, one thing to remember them by.
"""
import random
from people import *
from bits import MARKS



def at(p, x, y, k=1, flip=1):
    return p.map(lambda u, v: (x + u * k * flip, y + v * k))


# ---------------------------------------------------------------- people
def dora():
    """Dora, who drives the last tram: a peaked cap with a brass lamp, two buns, a whistle."""
    a = Art()
    for s in (-1, 1):
        a.add(oval(120 + s * 58, 112, 25, 25), two("#2E2432", 40, 200, .62, lo="#1E1722") if s < 0 else "#211926")
    neck(a, "#7E4F38", w=17)
    body(a, "#2F4F86", 78)
    a.add(P("M92 184L120 222L148 184L158 188L120 244L82 188Z"), "#FFF3DC")
    a.add(P("M100 186C112 198 128 198 140 186L146 196C132 212 108 212 94 196Z"), "#E8504A")
    for y in (236, 256):
        a.add(oval(120, y - 6, 4.4), "#FFC94D")
    face(a, "#99623F", 1.0, 1.0, jaw=4)
    a.add(P("M70 100C66 76 80 66 120 66C160 66 174 76 170 100C150 86 90 86 70 100Z"), two("#2E2432", 66, 176, .64, lo="#1E1722"))
    a.add(P("M62 84C54 50 76 30 120 30C164 30 186 50 178 84C146 70 94 70 62 84Z"), two("#2F4F86", 60, 180, .64))
    a.add(P("M64 82C92 67 148 67 176 82L174 92C148 80 92 80 66 92Z"), two("#E0B45A", 60, 180, .64))
    a.add(P("M66 92C92 79 148 79 174 92C176 98 172 102 166 102C140 92 100 92 74 102C68 102 64 98 66 92Z"), "#1B2A44")
    a.add(oval(120, 52, 13), "#E0B45A")
    a.add(oval(120, 52, 8.5), "#FFF3CF")
    eyes(a, 119, 19)
    cheeks(a, 136, 28, "#D9503F", .34)
    nose(a, "#99623F", 134, 9, 15, red=.22)
    a.add(P("M103 147C112 158 129 158 137 146Z"), "#FFF3DC")
    return a


def olek():
    """Olek bakes while the city sleeps: a soft white hat, a beard like a loaf, flour on the nose."""
    a = Art()
    neck(a, "#E0A27E", w=24)
    body(a, "#F2E8D5", 92)
    a.add(P("M70 190L88 184L96 264L66 264ZM170 190L152 184L144 264L174 264Z"), "#5FA3B0")
    a.add(rect(92, 216, 56, 60, 6), "#5FA3B0")
    a.add(P("M62 100C50 150 70 192 120 192C170 192 190 150 178 100Z"), two("#C9683A", 62, 178, .62))
    face(a, "#F2BE98", 1.1, .92, cy=106)
    a.add(P("M70 116C70 136 88 130 104 128C114 133 126 133 136 128C152 130 170 136 170 116L174 140C168 182 72 182 66 140Z"), two("#D9763F", 64, 176, .62))
    a.add(P("M64 92C62 80 70 74 120 74C170 74 178 80 176 92L174 100C140 88 100 88 66 100Z"), two("#EFE6D6", 64, 176, .64))
    a.add(P("M62 84C34 74 40 38 72 42C78 20 118 14 128 32C150 14 184 28 178 48C204 48 204 78 178 84C140 74 100 74 62 84Z"), two("#FFF9EC", 44, 198, .64, lo="#D3CBC0"))
    eyes(a, 108, 20)
    for s in (-1, 1):
        a.add(P("M%g 97C%g 92 %g 92 %g 97" % (120 + s * 10, 120 + s * 16, 120 + s * 24, 120 + s * 30)), None, 1, "#C9683A", 6)
    cheeks(a, 123, 33)
    nose(a, "#F2BE98", 126, 11, 17, red=.4)
    a.add(oval(114, 114, 5.4, 3.4), "#FFF9EC", .9)
    a.add(P("M107 147C114 153 126 153 133 147"), None, 1, "#8A3F2C", 4)
    return a


def sana():
    """Sana reads circuits as others read tea: a mustard scarf, square glasses, a pencil."""
    a = Art()
    a.add(P("M56 132C46 52 84 24 120 24C156 24 194 52 184 132C186 170 176 200 150 206L90 206C64 200 54 170 56 132Z"), two("#E9B44C", 54, 186, .64))
    body(a, "#4A3F78", 78, 190)
    a.add(P("M70 176C92 200 148 200 170 176L180 198C150 232 100 236 62 200Z"), two("#DDA23C", 62, 180, .62))
    a.add(P("M66 196C88 220 118 226 134 222L128 236C100 238 78 226 62 206Z"), "#F2C873", .8)
    a.add(oval(120, 116, 47, 56), two("#D9A27A", 73, 167, .64))
    a.add(P("M72 122C66 74 88 54 120 54C152 54 174 74 168 122C164 88 148 72 120 72C92 72 76 88 72 122Z"), two("#C98F2E", 68, 172, .64))
    cheeks(a, 140, 28, "#E2604A", .3)
    eyes(a, 116, 20)
    for s in (-1, 1):
        a.add(P("M%g 97C%g 93 %g 93 %g 98" % (120 + s * 11, 120 + s * 17, 120 + s * 24, 120 + s * 29)), None, 1, "#3A2A30", 4.4)
        a.add(rect(120 + s * 21 - 17, 102, 34, 28, 9), "#BFEAF2", .28)
        a.add(rect(120 + s * 21 - 17, 102, 34, 28, 9), None, 1, "#2F8C86", 5)
    a.add(P("M115 112C118 109 122 109 125 112"), None, 1, "#2F8C86", 4.4)
    nose(a, "#D9A27A", 140, 7.5, 20)
    a.add(P("M107 153C114 160 127 160 134 152"), None, 1, "#8C3F3C", 3.8)
    m = lambda u, v: (178 + u * .94 + v * .26, 84 - u * .26 + v * .94)
    a.add(rect(-5, -40, 10, 50, 2).map(m), lin(172, 60, 186, 64, (0, "#FF9A55"), (.5, "#FF8A3C"), (.51, "#D9612A"), (1, "#D9612A")))
    a.add(rect(-5, -50, 10, 11, 4).map(m), "#FF9CC4")
    a.add(poly([m(-5, 10), m(5, 10), m(0, 21)]), "#FFE3C2")
    return a


def pip():
    """Pip is a computer today: a box with a window, one knob, one coat hanger for reception."""
    a = Art()
    neck(a, "#DDA077", w=15, cy=166)
    body(a, "#E8604A", 68, 196)
    for i in range(3):
        a.add(P("M%d %dC96 %d 144 %d %d %d" % (56 - i * 3, 226 + i * 15, 218 + i * 15, 218 + i * 15, 184 + i * 3, 226 + i * 15)), None, .9, "#FFF3DC", 5)
    for s in (-1, 1):
        a.add(poly([(120 + s * 10, 40), (120 + s * 32, 21)], False), None, 1, "#5D707C", 5)
        a.add(oval(120 + s * 32, 21, 7), "#FF8A3C" if s < 0 else "#43E6C8")
    a.add(rect(46, 38, 148, 138, 10), two("#C98F5C", 46, 194, .7))
    a.add(P("M46 48C46 42 50 38 56 38L184 38C190 38 194 42 194 48L194 56L46 56Z"), "#E0B07C", .75)
    a.add(rect(106, 38, 28, 18), "#F2E0BF", .85)
    a.add(rect(60, 66, 106, 94, 16), "#4A2F2A")
    a.add(P("M66 84C66 76 72 72 80 72L146 72C154 72 160 76 160 84L160 142C160 150 154 154 146 154L80 154C72 154 66 150 66 142Z"), two("#EDB086", 66, 160, .64))
    a.add(P("M66 104L66 84C66 76 72 72 80 72L146 72C154 72 160 76 160 84L160 100C150 84 136 92 126 82C112 96 84 86 66 104Z"), two("#5A3A3E", 66, 160, .64, lo="#40272E"))
    for s in (-1, 1):
        a.add(oval(113 + s * 18, 115, 5, 6.2), "#2A1C26")
        a.add(oval(113 + s * 18 - 1.5, 113, 1.5), "#FFFFFF")
        a.add(oval(113 + s * 29, 129, 8, 5.5), "#F07A5E", .42)
    nose(a, "#EDB086", 128, 6, 10, cx=113)
    a.add(P("M100 137C106 147 120 147 126 137Z"), "#7A3034")
    a.add(rect(109, 137, 8, 5, 1.5), "#FFF6E4")
    a.add(oval(180, 84, 8), "#33424D")
    a.add(poly([(180, 84), (184, 79)], False), None, 1, "#FFF3DC", 3)
    for i, c in enumerate(("#57D3A2", "#FFC94D", "#E8504A")):
        a.add(rect(174, 104 + i * 15, 12, 8, 3), c)
    return a


# ---------------------------------------------------------------- animals
def tom():
    """Tom, the workshop's cat: a torn ear, a collar with a nut, no sense of guilt."""
    a = Art()
    c = "#F08A45"
    body(a, c, 70, 178)
    a.add(P("M96 182C104 214 112 240 120 264C130 240 138 214 144 182Z"), "#FFE3C2")
    for s in (-1, 1):
        for i in range(2):
            a.add(P("M%g %gC%g %g %g %g %g %g" % (120 + s * (58 - i * 2), 214 + i * 22, 120 + s * 48, 214 + i * 22, 120 + s * 42, 217 + i * 22, 120 + s * 38, 222 + i * 22)), None, .9, "#B8501F" if s > 0 else "#D9612A", 7)
    for s in (-1, 1):
        ear = at(P("M-4 14L10 -44L46 -4Z"), 120 + s * 62, 74, 1, -s)
        a.add(ear, two(c, 56, 184, .6) if s < 0 else lift(mix(c, "#5A2F45", .26), -.03))
        a.add(at(P("M5 8L12 -26L34 -3Z"), 120 + s * 62, 74, 1, -s), "#F2A08C" if s < 0 else "#C97A72")
    a.add(P("M46 116C42 62 82 50 120 50C158 50 198 62 194 116C198 160 158 176 120 176C82 176 42 160 46 116Z"), two(c, 46, 194, .64))
    for x, L in ((100, 22), (120, 30), (140, 22)):
        a.add(P("M%d 54C%d 62 %d 70 %d %d" % (x, x + 1, x + 1, x, 54 + L)), None, .95, "#C4521F", 8)
    for s in (-1, 1):
        for i in range(2):
            a.add(P("M%g %gL%g %g" % (120 + s * 72, 112 + i * 18, 120 + s * 54, 114 + i * 14)), None, .9, "#C4521F", 6)
    a.add(P("M120 120C96 120 84 136 90 152C98 168 142 168 150 152C156 136 144 120 120 120Z"), two("#FFE9CF", 86, 154, .6, lo="#E8C4A4"))
    for s in (-1, 1):
        a.add(oval(120 + s * 31, 110, 11, 12.5), "#8FD68A")
        a.add(oval(120 + s * 31, 110, 5, 10.5), "#1E2A24")
        a.add(oval(120 + s * 31 - 2.4, 105, 2.3), "#FFFFFF")
    a.add(P("M110 126C112 122 128 122 130 126C130 132 122 137 120 137C118 137 110 132 110 126Z"), "#D9606A")
    a.add(P("M120 137L120 143M120 143C116 151 106 151 102 146M120 143C124 151 134 151 138 146"), None, 1, "#7A3A30", 3.6)
    a.add(P("M70 168C92 188 148 188 170 168L174 180C150 202 90 202 66 180Z"), two("#2F8C86", 66, 174, .62))
    hexa_ = poly([(120 + 15 * math.cos(math.radians(60 * i)), 199 + 15 * math.sin(math.radians(60 * i))) for i in range(6)])
    a.add(hexa_, lin(106, 186, 134, 212, (0, "#F2F6F6"), (.5, "#C3D2D6"), (.51, "#93A8B0"), (1, "#7E98A0")))
    a.add(oval(120, 199, 6.4), "#33505A")
    return a


def soot():
    """Soot keeps the night's accounts: a monocle, a white bib, a red bow."""
    a = Art()
    c, lo = "#3A4753", "#26313B"
    body(a, c, 68, 180)
    a.add(P("M94 184C100 220 110 246 120 264C132 246 140 220 146 184Z"), "#FFF3DC")
    for s in (-1, 1):
        a.add(at(P("M-2 16L6 -54L44 -2Z"), 120 + s * 60, 72, 1, -s), two(c, 56, 184, .6, lo=lo) if s < 0 else lo)
        a.add(at(P("M6 8L10 -34L32 -1Z"), 120 + s * 60, 72, 1, -s), "#B98088" if s < 0 else "#8A5A66")
    a.add(P("M50 114C46 62 84 50 120 50C156 50 194 62 190 114C194 156 156 174 120 174C84 174 46 156 50 114Z"), two(c, 50, 190, .64, lo=lo))
    a.add(P("M120 60L112 96C114 112 126 112 128 96Z"), "#FFF3DC", .95)
    a.add(P("M120 118C98 118 86 134 92 150C100 166 140 166 148 150C154 134 142 118 120 118Z"), two("#FFF3DC", 88, 152, .6, lo="#CFC6BA"))
    for s in (-1, 1):
        a.add(oval(120 + s * 31, 110, 12, 12.5), "#FFC94D")
        a.add(oval(120 + s * 31, 110, 4.2, 10.5), "#1B2530")
        a.add(oval(120 + s * 31 - 2.6, 105, 2.3), "#FFFFFF")
        a.add(P("M%g 97L%g 97" % (120 + s * 19, 120 + s * 43)), None, 1, lo, 7)
    a.add(oval(151, 110, 20), "#DDF3F6", .22)
    a.add(oval(151, 110, 20), None, 1, "#E0B45A", 5)
    a.add(P("M168 122C180 146 176 170 166 190"), None, 1, "#E0B45A", 2.6)
    a.add(P("M111 125C113 121 127 121 129 125C129 131 122 135 120 135C118 135 111 131 111 125Z"), "#E59A94")
    a.add(P("M120 135L120 141M120 141C116 148 107 148 104 143M120 141C124 148 133 148 136 143"), None, 1, "#4A4048", 3.4)
    for s in (-1, 1):
        a.add(P("M120 188L%g 172C%g 176 %g 202 %g 206L120 192Z" % (120 + s * 38, 120 + s * 44, 120 + s * 44, 120 + s * 38)), "#E8504A" if s < 0 else "#B8353F")
    a.add(oval(120, 189, 9, 9.5), two("#E8504A", 111, 129, .55))
    return a


def pigeon():
    """Number 9, air mail: goggles, a leather strap, always on time, never on purpose."""
    a = Art()
    c = "#8FA3B5"
    a.add(P("M48 264C44 214 66 172 96 158L144 158C174 172 196 214 192 264Z"), two(c, 48, 192, .64))
    a.add(P("M84 172C96 186 144 186 156 172L164 196C146 214 94 214 76 196Z"), two("#5FB39A", 76, 164, .62))
    a.add(P("M78 190C98 206 142 206 162 190L166 204C144 222 96 222 74 204Z"), two("#A77BC4", 74, 166, .62))
    a.add(P("M70 120C66 66 90 44 120 44C150 44 174 66 170 120C172 150 160 176 120 176C80 176 68 150 70 120Z"), two(c, 70, 170, .64))
    a.add(P("M72 88C68 48 96 34 120 34C144 34 172 48 168 88C140 74 100 74 72 88Z"), two("#9A6A4E", 70, 170, .64))
    a.add(P("M72 86C68 108 70 130 76 146L88 140C84 122 82 102 86 82ZM168 86C172 108 170 130 164 146L152 140C156 122 158 102 154 82Z"), two("#8A5A42", 66, 174, .5))
    a.add(rect(66, 62, 108, 13, 6), "#5A3B2C")
    for s in (-1, 1):
        a.add(oval(120 + s * 23, 68, 20), "#E0B45A")
        a.add(oval(120 + s * 23, 68, 14), lin(100 + s * 23, 56, 136 + s * 23, 82, (0, "#FFE3B0"), (.5, "#FFB25E"), (.51, "#E8823E"), (1, "#E8823E")))
        a.add(P("M%d 62L%d 62" % (113 + s * 23, 119 + s * 23)), None, .9, "#FFFFFF", 3.4)
    for s in (-1, 1):
        a.add(oval(120 + s * 27, 112, 13), "#FFF3DC")
        a.add(oval(120 + s * 27, 112, 9.5), "#FF8A3C")
        a.add(oval(120 + s * 27, 112, 5), "#2A1C26")
        a.add(oval(120 + s * 27 - 1.8, 110, 1.6), "#FFFFFF")
    a.add(P("M108 124C108 114 132 114 132 124C132 130 124 131 120 131C116 131 108 130 108 124Z"), "#FFF6E4")
    a.add(P("M107 127C114 132 126 132 133 127C134 142 126 156 120 160C114 156 106 142 107 127Z"), two("#E9B44C", 107, 133, .55, lo="#B8782E"))
    a.add(P("M56 196L172 264L150 264L50 210Z"), two("#8A5A42", 56, 172, .6))
    m = lambda u, v: (158 + u * .98 - v * .16, 232 + u * .16 + v * .98)
    a.add(rect(-26, -17, 52, 36, 5).map(m), "#FFF3DC")
    a.add(P("M-26 -15L0 6L26 -15").map(m), None, 1, "#D3BFA0", 3.6)
    a.add(oval(0, 4, 6).map(m), "#E8504A")
    return a


def lama():
    """The owner of the café: a knitted hat, a wide view of things, something to chew."""
    a = Art()
    c, lo = "#F2E3CC", "#CDB79A"
    a.add(P("M66 264C62 210 74 176 84 150L156 150C166 176 178 210 174 264Z"), two(c, 66, 174, .64, lo=lo))
    for s in (-1, 1):
        a.add(at(P("M-10 10C-16 -20 -6 -44 12 -50C20 -32 18 -8 8 14Z"), 120 + s * 52, 92, 1, s), two(c, 50, 190, .6, lo=lo) if s < 0 else lo)
        a.add(at(P("M-2 4C-5 -16 1 -32 11 -38C15 -26 12 -8 6 8Z"), 120 + s * 52, 92, 1, s), "#E8A08C", .9 if s < 0 else .6)
    a.add(P("M68 104C64 70 90 58 120 58C150 58 176 70 172 104C172 140 156 176 120 176C84 176 68 140 68 104Z"), two(c, 68, 172, .64, lo=lo))
    a.add(P("M88 142C88 122 104 116 120 116C136 116 152 122 152 142C152 162 138 174 120 174C102 174 88 162 88 142Z"), two("#FFF6E4", 88, 152, .6, lo="#DCC7AA"))
    a.add(P("M62 90C56 44 88 26 120 26C152 26 184 44 178 90C150 76 90 76 62 90Z"), two("#D9503F", 60, 180, .64))
    a.add(P("M63 76C82 60 158 60 177 76L178 90C150 76 90 76 62 90Z"), two("#FFC76B", 60, 180, .64))
    for i in range(7):
        x = 74 + i * 15.4
        y = 74 - 7.5 * (1 - ((i - 3) / 3.4) ** 2)
        a.add(poly([(x - 6, y + 5), (x, y - 5), (x + 6, y + 5)]), "#2F8C86")
    a.add(P("M84 48C100 38 140 38 156 48"), None, .9, "#FFF3DC", 6)
    a.add(oval(120, 20, 17), two("#FFF3DC", 103, 137, .6, lo="#D9C8AE"))
    for s in (-1, 1):
        a.add(oval(120 + s * 31, 108, 6.2, 7.6), "#2A1C26")
        a.add(oval(120 + s * 31 - 2, 105, 2), "#FFFFFF")
        a.add(P("M%g 98C%g 94 %g 94 %g 100" % (120 + s * 22, 120 + s * 28, 120 + s * 36, 120 + s * 42)), None, 1, "#6B4A3A", 4.4)
        a.add(oval(120 + s * 9, 138, 3.4, 2.4), "#8C5A4A")
    a.add(P("M106 152C112 160 130 160 138 148"), None, 1, "#8C5A4A", 4)
    a.add(poly([(134, 152), (164, 146)], False), None, 1, "#7FA84E", 4)
    a.add(at(P("M0 0C4 -10 16 -10 20 -2C14 6 4 6 0 0Z"), 162, 146, 1), "#9CC46A")
    a.add(P("M70 196C94 212 146 212 170 196L174 218C146 236 94 236 66 218Z"), two("#2F8C86", 66, 174, .62))
    for i in range(4):
        a.add(rect(78 + i * 24, 206 + (3 if i in (1, 2) else 0), 11, 13, 3), "#FFC76B")
    return a


AVATARS = {"tom": tom, "dora": dora, "soot": soot, "sana": sana, "pigeon": pigeon, "olek": olek, "llama": lama, "pip": pip}


# ---------------------------------------------------------------- backgrounds
S = 240


def bg_roofs():
    """The city at the hour of supper."""
    a = Art()
    a.add(rect(0, 0, S, S), lin(0, 0, 0, S, (0, "#2E6C8A"), (.6, "#7FB5B0"), (1, "#F2B48A")))
    a.add(oval(184, 56, 26), "#FFF0CC")
    a.add(oval(195, 48, 22), "#43819B")
    for x, y in ((40, 36), (96, 22), (70, 74), (140, 40), (214, 98)):
        a.add(oval(x, y, 2.4), "#FFF0CC")
    a.add(poly([(0, 150), (30, 126), (60, 150), (60, 134), (104, 134), (104, 158), (150, 158), (178, 132), (206, 158), (206, 146), (240, 146), (240, 240), (0, 240)]), "#3E7C88")
    a.add(poly([(0, 186), (44, 186), (44, 170), (84, 170), (84, 192), (120, 192), (150, 168), (180, 192), (240, 192), (240, 240), (0, 240)]), "#27566A")
    for x, y in ((18, 150), (76, 146), (166, 158), (216, 164), (14, 202), (62, 186), (146, 190), (206, 206), (98, 206)):
        a.add(rect(x, y, 8, 11, 1), "#FFD07A")
    return a


def bg_rays():
    """Ginger, and nothing but."""
    a = Art()
    a.add(rect(0, 0, S, S), "#FF8A3C")
    p = Path()
    for i in range(9):
        t0, t1 = math.radians(i * 40 + 4), math.radians(i * 40 + 24)
        p += poly([(120, 134), (120 + 190 * math.cos(t0), 134 + 190 * math.sin(t0)), (120 + 190 * math.cos(t1), 134 + 190 * math.sin(t1))])
    q = Path()
    for c, pts in p:                                           # keep the rays inside the field
        q.append((c, [(min(S, max(0, x)), min(S, max(0, y))) for x, y in pts]))
    a.add(q, "#FFA45E")
    return a


def bg_board():
    """A board without parts, full of hope."""
    a = Art()
    a.add(rect(0, 0, S, S), lin(0, 0, S, S, (0, "#2C8076"), (1, "#1F5F62")))
    for d in ("M-4 40L52 40L78 66L78 110", "M-4 62L42 62L58 78L58 150L30 178L30 244", "M244 34L196 34L170 60L170 96", "M244 58L206 58L192 72L192 140L214 162L214 244", "M-4 204L10 204M244 206L230 206", "M78 244L78 214L92 200M164 244L164 214L150 200"):
        a.add(parse(d), None, .75, "#5FC0A8", 5)
    for x, y in ((78, 110), (170, 96), (92, 200), (150, 200), (10, 204), (230, 206)):
        a.add(oval(x, y, 8), "#E9B44C")
        a.add(oval(x, y, 3.4), "#1F5F62")
    return a


def bg_tank():
    """Where the water cooler comes from."""
    a = Art()
    a.add(rect(0, 0, S, S), lin(0, 0, 0, S, (0, "#8FE0E8"), (.5, "#4FA8C4"), (1, "#2B6F96")))
    a.add(poly([(30, 0), (84, 0), (44, 240), (0, 240), (0, 160)]), "#FFFFFF", .12)
    a.add(poly([(120, 0), (150, 0), (118, 240), (74, 240)]), "#FFFFFF", .1)
    for x, h in ((22, 92), (40, 66), (212, 104), (194, 70), (226, 60)):
        a.add(parse("M0 0C-14 -%d 14 -%d 0 -%d" % (h * .33, h * .66, h)).map(lambda u, v: (x + u, 244 + v)), None, .9, "#2F8C7A", 10)
    for x, y, k, f, c in ((196, 58, 1, 1, "#FF9A55"), (40, 104, .8, -1, "#FFD07A")):
        a.add(at(P("M-20 0C-12 -13 8 -13 16 0C8 12 -12 12 -20 0ZM13 0L28 -11L28 11Z"), x, y, k, f), c)
        a.add(oval(x - f * 11 * k, y - 2, 2.6), "#24485E")
    for x, y, r in ((76, 40, 6), (88, 20, 4), (66, 62, 3.4), (168, 100, 4), (176, 84, 2.8)):
        a.add(oval(x, y, r), "#FFFFFF", .65)
    return a


def bg_paws():
    """Somebody has walked across."""
    a = Art()
    a.add(rect(0, 0, S, S), "#9C86D9")
    for x, y, t in ((30, 214, 20), (70, 168, 20), (36, 112, 12), (82, 66, 16), (54, 14, 10), (206, 226, 24), (172, 176, 20), (214, 128, 18), (176, 78, 14), (212, 30, 12)):
        r = math.radians(t)
        m = lambda u, v: (x + (u * math.cos(r) - v * math.sin(r)), y + (u * math.sin(r) + v * math.cos(r)))
        a.add(MARKS["Pawlonia"]().map(lambda p, q: m((p - .5) * 34, (q - .5) * 34)), "#B8A4EC")
    return a


def bg_paper():
    """The attic's wallpaper, bought by the roll."""
    a = Art()
    a.add(rect(0, 0, S, S), "#8FBBA8")
    p = Path()
    for i in range(6):
        p += rect(8 + i * 40, 0, 18, S)
    a.add(p, "#A5CBB6")
    for i in range(5):
        for j in range(5):
            x, y = 37 + i * 40, 20 + j * 56 + (28 if i % 2 else 0)
            a.add(poly([(x, y - 8), (x + 5, y), (x, y + 8), (x - 5, y)]), "#F2E0BF", .8)
    return a


def bg_plain():
    """Everybody starts somewhere."""
    a = Art()
    a.add(rect(0, 0, S, S), "#FF8A3C")
    return a


BACKS = {"plain": bg_plain, "roofs": bg_roofs, "rays": bg_rays, "board": bg_board, "tank": bg_tank, "paws": bg_paws, "paper": bg_paper}


# ---------------------------------------------------------------- frames
R = 60


def hoop(o, i, r=R):
    """The band between two rounded squares: o outside the field, i inside it."""
    return rect(-o, -o, S + 2 * o, S + 2 * o, r + o) + rect(i, i, S - 2 * i, S - 2 * i, r - i)


def along(t):
    """A point on the field's edge; t runs from 0 to 1, clockwise from the top left."""
    pts = rect(0, 0, S, S, R).flat(14)
    L = [math.dist(pts[k], pts[(k + 1) % len(pts)]) for k in range(len(pts))]
    d = (t % 1) * sum(L)
    for k, l in enumerate(L):
        if d <= l:
            p, q = pts[k], pts[(k + 1) % len(pts)]
            u = d / (l or 1)
            return p[0] + (q[0] - p[0]) * u, p[1] + (q[1] - p[1]) * u, math.atan2(q[1] - p[1], q[0] - p[0])
        d -= l
    return (*pts[0], 0)


def fr_key():
    """A key cap round a face."""
    a = Art()
    a.add(rect(-12, -8, S + 24, S + 30, R + 12) + rect(8, 8, S - 16, S - 16, R - 8), "#C9B189", eo=True)
    a.add(hoop(12, 8), lin(0, -12, 0, S + 12, (0, "#FFF6E4"), (1, "#F3E2C2")), eo=True)
    a.add(rect(8, 8, S - 16, S - 16, R - 8), None, .5, "#A98F64", 3)
    return a


def fr_ears():
    """The city's own."""
    a = Art()
    for s in (-1, 1):
        m = lambda u, v: (120 + s * (64 + u), v)
        a.add(P("M-30 3L30 -44C36 -48 42 -44 43 -38L52 38L38 20L21 8L1 3Z").map(m), lin(0, -40, 0, 30, (0, "#FFA45E"), (1, "#F27A30")) if s < 0 else lin(0, -40, 0, 30, (0, "#F2742A"), (1, "#D9612A")))
        a.add(P("M-4 -2L28 -26L35 2L24 -2Z").map(m), "#FFC4A8" if s < 0 else "#E8977E")
    a.add(hoop(11, 8), lin(0, 0, S, S, (0, "#FFA45E"), (.62, "#FF8A3C"), (.63, "#D9612A"), (1, "#C4521F")), eo=True)
    for s in (-1, 1):
        for i in range(3):
            a.add(poly([(120 + s * 113, 104 + i * 20), (120 + s * 129, 102 + i * 20)], False), None, .8, "#8F3A14", 6)
    return a


def fr_lights():
    """For those who never take the lights down."""
    a = Art()
    a.add(hoop(7, 6), "#2A4A55", eo=True)
    n = 20
    for i in range(n):
        x, y, t = along(i / n + .012)
        nx, ny = math.sin(t), -math.cos(t)
        x, y = x + nx * 5, y + ny * 5
        glow(a, x, y, 24, "#FFD27A", .75)
        a.add(oval(x, y, 7.5), ["#FFF2CC", "#FFC9A0", "#FFE08A", "#BFF0E2"][i % 4])
    return a


def fr_tube():
    """A light bar, bent by somebody patient."""
    a = Art()
    a.add(hoop(12, 9), "#26313A", eo=True)
    ring_ = rect(-1.5, -1.5, S + 3, S + 3, R + 1.5)
    g = lin(0, 0, S, S, (0, "#43E6C8"), (.5, "#A8AEE0"), (1, "#FF6FB0"))
    a.add(ring_, None, .35, g, 17)
    a.add(ring_, None, 1, g, 9)
    a.add(ring_, None, .7, "#FFFFFF", 2.4)
    return a


def fr_brass():
    """Off a ship that nobody misses."""
    a = Art()
    a.add(hoop(14, 10), lin(0, 0, S, S, (0, "#FFE3A0"), (.4, "#E0B45A"), (.7, "#B8833A"), (1, "#8A5A28")), eo=True)
    a.add(rect(-8, -8, S + 16, S + 16, R + 8), None, .5, "#FFF3CF", 2.6)
    a.add(rect(9, 9, S - 18, S - 18, R - 9), None, .55, "#5A3A1C", 3)
    for i in range(12):
        x, y, t = along(i / 12 + .042)
        x, y = x + math.sin(t) * 2, y - math.cos(t) * 2
        a.add(oval(x + 1, y + 1.6, 6.4), "#5A3A1C", .5)
        a.add(oval(x, y, 6), lin(x - 5, y - 5, x + 5, y + 5, (0, "#FFF3CF"), (.6, "#D9A24A"), (1, "#9A6A2C")))
    return a


def fr_ivy():
    """Water once a week."""
    a = Art()
    rnd = random.Random(4)
    a.add(rect(-2, -2, S + 4, S + 4, R + 2), None, 1, "#6B4A38", 9)
    a.add(rect(-3, -3, S + 6, S + 6, R + 3), None, .6, "#9A7354", 3)
    n = 34
    for i in range(n):
        x, y, t = along(i / n)
        s = 1 if i % 2 else -1
        d = t + s * (1.0 + rnd.uniform(-.2, .3)) - .2
        k = rnd.uniform(.85, 1.2)
        c = ["#57B07A", "#3F8F6B", "#7FC58A"][i % 3]
        leaf = P("M0 0C4 -11 16 -13 25 -3C18 8 6 9 0 0Z").map(lambda u, v: (x + (u * math.cos(d) - v * math.sin(d)) * k, y + (u * math.sin(d) + v * math.cos(d)) * k))
        a.add(leaf, c)
        a.add(P("M3 -1L19 -3").map(lambda u, v: (x + (u * math.cos(d) - v * math.sin(d)) * k, y + (u * math.sin(d) + v * math.cos(d)) * k)), None, .5, "#D6F0C0", 2)
    for t in (.06, .19, .46, .6, .88):
        x, y, _ = along(t)
        for k in range(5):
            b = math.radians(72 * k)
            a.add(oval(x + 6.5 * math.cos(b), y + 6.5 * math.sin(b), 5), "#FF9CC4")
        a.add(oval(x, y, 4), "#FFD27A")
    return a


FRAMES = {"key": fr_key, "ears": fr_ears, "lights": fr_lights, "tube": fr_tube, "brass": fr_brass, "ivy": fr_ivy}


def sprites():
    """Faces and their backs on one square, and frames that lie over both."""
    out = {"ava-" + k: f().crop(0, 0, 240, 240) for k, f in AVATARS.items()}
    out.update({"back-" + k: f().crop(0, 0, 240, 240) for k, f in BACKS.items()})
    out.update({"frame-" + k: f().crop(-30, -50, 270, 270) for k, f in FRAMES.items()})
    return out
