"""The rest of the story's people, as busts beside those in cast.py: two who matter to it, with all feelings, and the neighbours,
whom one meets in passing and who keep one face.

Each is drawn on a sheet that it is given, once as the large bust and once as the small face.
"""
from cast import FEELINGS, Sheet, collar_shadow, cut, dark, drop, half, hand, kitten, look, mouth, sleeve, snout, torso
from customers import glasses, locks, portrait, short
from kit import *
from people import baz, cheeks, face, lina, neck, ostrow, quill, tabbert, two

P = parse


def stand(a, skin, coat, w=82, throat=17):
    """Neck, shoulders and chest; what is worn comes on top, and then the head."""
    low = dark(skin, .14)
    neck(a, low, w=throat)
    a.off = (0, 0)
    collar_shadow(a, low, throat)
    torso(a, coat, w)


def lapels(a, coat, inner, deep=236, w=30):
    """An open jacket, and what is seen of the shirt."""
    a.add(P("M%g 166L%g 166L120 %gZ" % (120 - w + 4, 120 + w - 4, deep)), cut(inner, 100, 170, 140, 200, .55))
    for s in (-1, 1):
        a.add(P("M%g 164L%g 172L%g 214L%g 212L%g %gL%g 190Z" % (120 + s * (w - 6), 120 + s * (w + 16), 120 + s * (w + 12), 120 + s * (w + 2), 120, deep + 6, 120 + s * (w - 8))),
              lift(coat, .08) if s < 0 else dark(coat, .12))


def apron(a, col, top=212, w=40):
    a.add(P("M%g 176L%g 174L%g %gL%g %gZM%g 176L%g 174L%g %gL%g %gZ" % (120 - w - 10, 120 - w + 1, 120 - w + 8, top + 4, 120 - w - 2, top + 4, 120 + w + 10, 120 + w - 1, 120 + w - 8, top + 4, 120 + w + 2, top + 4)), dark(col, .14))
    a.add(P("M%g %gL%g %gL%g 330L%g 330Z" % (120 - w, top, 120 + w, top, 120 + w + 10, 120 - w - 10)), two(col, 120 - w, 120 + w, .62))


# ---------------------------------------------------------------- two who matter
def even(a, f="neutral"):
    """Ms Even from the Tidy Company: not a hair out of place, and shadows under her eyes. When nobody looks there is a kitten."""
    skin, hair, suit = "#F1C7AE", "#46505E", "#5C7488"
    with a.head(f, .5):
        a.add(oval(120, 32, 21, 19), two(hair, 98, 142, .6, lo="#333B47"))
        a.add(P("M66 118C58 62 86 42 120 42C154 42 182 62 174 118C170 132 70 132 66 118Z"), two(hair, 62, 178, .64, lo="#333B47"))
    stand(a, skin, suit, 78)
    lapels(a, suit, "#FFFDF6")
    a.add(P("M111 172L129 172L126 184L132 236L120 250L108 236L114 184Z"), cut("#57B8A8", 108, 180, 132, 190, .55))
    a.add(rect(58, 226, 42, 27, 4), "#FFFDF6")                 # her badge says what is left to say
    a.add(rect(58, 226, 42, 8, (4, 4, 0, 0)), "#57B8A8")
    for y, w in ((239, 22), (245, 28)):
        a.add(rect(64, y, w, 3, 1.4), "#8FA3AE")
    with a.head(f, .5):
        face(a, skin, .92, 1.04, jaw=6)
        a.add(P("M72 108C68 76 92 60 120 60C148 60 172 76 168 108C164 92 152 80 120 78C88 80 76 92 72 108Z"), two(hair, 66, 176, .64, lo="#333B47"))
        a.add(P("M90 70C102 63 112 62 120 62M120 62C134 62 146 66 154 74"), None, .45, lift(hair, .16), 2.6)
        for s in (-1, 1):
            a.add(oval(120 + s * 47, 129, 3.6), "#FFFDF6")
            a.add(P("M%g 125C%g 131 %g 131 %g 125" % (120 + s * 18 - 8, 120 + s * 18 - 4, 120 + s * 18 + 4, 120 + s * 18 + 8)), None, .4, "#8A5A78", 3)
        if f == "happy":
            cheeks(a, 134, 27, "#E2604A", .42)
        look(a, f, skin, "#333B47", 114, 18, 15, 4.4, 20, 4.4)
        snout(a, skin, 134, 6.4, 17, .2)
        mouth(a, f, 150, .86)
    if f == "happy":                                           # the kitten has a form of its own
        sleeve(a, 1, (196, 276), suit, 34, "#FFFDF6", (234, 296), 78)
        with a.pose(160, 236, 5, 1.15):
            a.add(P("M-24 -10C-32 46 32 46 24 -10Z"), cut("#C3CDD1", -24, 0, 24, 6, .6))
            kitten(a, f, "#C3CDD1")
        hand(a, 180, 272, -80, skin, "hold", 1, .95)
    elif f != "neutral":                                       # the form
        x, y, turn = {"worried": (206, 226, 10), "surprised": (214, 214, 14)}.get(f, (204, 232, -4))
        sleeve(a, 1, (x + 4, y + 24), suit, 34, "#FFFDF6", (232, 290), 78)
        with a.pose(x, y, turn):
            a.add(rect(-34, -82, 68, 88, 6), "#7A4A32")
            a.add(rect(-30, -76, 60, 78, 3), "#FFF6E4")
            a.add(rect(-12, -88, 24, 11, 4), cut("#C3CDD1", -12, -88, 12, -82, .55))
            for i, row in enumerate((-64, -48, -16)):          # one, two, four
                a.add(rect(-24, row, 9, 9, 2), None, 1, "#85695A", 2)
                a.add(rect(-10, row + 3, 32 - i * 5, 3.4, 1.6), "#C9B189")
                a.add(P("M-23 %gL-20 %gL-14 %g" % (row + 4, row + 8, row - 2)), None, 1, "#23886A", 3)
        hand(a, x + 2, y + 8, turn, skin, "hold")
    if f == "worried":
        drop(a, 58, 88)


def ottilie(a, f="neutral"):
    """Ottilie Vane left with one suitcase. A coat for long journeys, red gloves, a soldering iron where others wear a pin."""
    skin, hair, coat, red = "#EDBE9C", "#EDE6DA", "#3F7F72", "#E8504A"
    with a.head(f):
        a.add(P("M62 120C44 60 84 36 122 38C164 36 198 62 178 122C184 138 176 150 164 148L76 148C64 150 56 138 62 120Z"), two(hair, 54, 184, .64, lo="#C9BDB4"))
    stand(a, skin, coat, 84)
    for s in (-1, 1):                                          # a high collar and big buttons
        a.add(P("M%g 158L%g 176L%g 226L%g 206Z" % (120 + s * 24, 120 + s * 62, 120 + s * 50, 120 + s * 4)), lift(coat, .07) if s < 0 else dark(coat, .14))
    a.add(P("M120 206L120 330"), None, .5, dark(coat, .55), 3)
    for y in (232, 264, 296):
        a.add(oval(136, y, 8), dark(coat, .5))
        a.add(oval(135, y - 1, 6.8), "#E9B44C")
        a.add(oval(133.4, y - 2.6, 2), "#FFE9B0")
    a.add(P("M94 176L124 182L116 262L84 256Z"), cut("#D99A28", 84, 190, 120, 198, .6))
    for i in range(5):
        a.add(P("M%g %gL%g %g" % (87 + i * 6.4, 254 + i * 1.4, 85 + i * 6.4, 268 + i * 1.4)), None, 1, "#E9B44C" if i < 3 else "#B87A1E", 3.6)
    a.add(P("M82 154C80 166 160 166 158 154L170 180C154 204 86 204 70 182Z"), two("#E9B44C", 70, 170, .62))
    a.add(P("M82 172C98 186 142 186 158 172M78 184C98 198 142 198 162 184"), None, .5, "#FFE3A8", 2.6)
    with a.head(f):
        face(a, skin, 1.0, 1.02, jaw=3)
        a.add(P("M70 112C62 74 90 54 124 56C154 56 178 76 170 112C164 92 156 86 140 78C120 92 90 88 70 112Z"), two(hair, 64, 178, .64, lo="#CFC3BA"))
        a.add(P("M84 84C96 78 110 76 126 72M142 70C154 74 160 82 164 92"), None, .8, "#D3C7BC", 2.8)
        with a.pose(173, 82, 10):                              # the soldering iron
            a.add(rect(-5.4, -46, 10.8, 42, 4), cut(red, -5, -44, 5, -40, .55))
            a.add(rect(-2.4, -6, 4.8, 24, 1), "#C3CDD1")
            a.add(P("M-2.4 18L2.4 18L0 26Z"), "#8FA3AE")
        cheeks(a, 134, 29, o=.5 if f == "happy" else .36)
        look(a, f, skin, "#CFC3BA", 115, 20, 15, 5, 21, 4.6)
        for s in (-1, 1):                                      # she has laughed a good deal
            x = 120 + s * 37
            a.add(P("M%g 112L%g 108M%g 117L%g 118" % (x, x + s * 6, x, x + s * 6)), None, .5, dark(skin, .35), 2.2)
        snout(a, skin, 133, 8, 15)
        mouth(a, f, 150)
        a.add(P("M93 146C90 151 90 155 92 159M147 146C150 151 150 155 148 159"), None, .4, dark(skin, .35), 2.2)
    if f in ("happy", "sly"):                                  # a wave, or the cup that she asked for
        sleeve(a, 1, (220, 208), coat, 38, lift(coat, .08), None, 84)
        if f == "sly":
            with a.pose(222, 168, 4):
                a.add(rect(-20, -34, 40, 36, (3, 3, 12, 12)), cut("#FFF3DC", -20, -30, 20, -20, .6))
                a.add(oval(0, -34, 20, 5), "#6E3A24")
                a.add(oval(27, -18, 9, 10), None, 1, "#E6CDA6", 5)
                a.add(P("M-7 -48C-13 -58 -1 -62 -7 -74M7 -48C1 -58 13 -62 7 -74"), None, .5, "#FFFFFF", 4)
        hand(a, 224, 190, 8, red, "open" if f == "happy" else "hold")
    elif f in ("surprised", "worried"):
        sleeve(a, -1, (48, 200), coat, 38, lift(coat, .08), (10, 258), 84)
        hand(a, 56, 183, 22, red, "open", -1, .94)
    elif f == "cross":
        sleeve(a, -1, (18, 212), coat, 38, lift(coat, .08), None, 84)
        hand(a, 15, 194, -6, red, "point", -1)
    if f == "worried":
        drop(a, 190, 84)


# ---------------------------------------------------------------- the neighbours
def pell(a):
    """Mr Pell, the grocer who once believed a calculator. It is still in his pocket."""
    skin = "#EDB992"
    stand(a, skin, "#FFF3DC", 88, 20)
    apron(a, "#3F8F6A", 206, 46)
    for x in (88, 108, 128, 148):
        a.add(P("M%g 208L%g 330" % (x, x + (x - 120) * .2)), None, .35, "#D8F0DC", 5)
    a.add(rect(102, 232, 36, 56, 6), "#33505A")
    a.add(rect(107, 238, 26, 12, 2), "#B8F0C8")
    for i in range(9):
        a.add(rect(107 + i % 3 * 9.4, 254 + i // 3 * 9.4, 7, 7, 2), "#FF8A3C" if i == 8 else "#FFF6E4")
    a.add(P("M96 268L144 268L146 300L94 300Z"), two("#347A5B", 94, 146, .62))
    face(a, skin, 1.08, 1.02, jaw=2)
    for s in (-1, 1):
        a.add(P("M%g 84C%g 98 %g 118 %g 128L%g 96Z" % (120 + s * 46, 120 + s * 64, 120 + s * 60, 120 + s * 48, 120 + s * 42)), two("#B8A89A", 60, 180, .64))
    a.add(P("M98 74C108 62 130 62 144 73M104 69C116 57 132 60 138 68"), None, 1, "#B8A89A", 3)
    with a.pose(176, 94, 62):
        a.add(rect(-26, -3, 46, 6, 1), "#FFC23D")
        a.add(P("M20 -3L28 0L20 3Z"), "#33241C")
    cheeks(a, 132, 31, o=.44)
    look(a, "neutral", skin, "#8E7F74", 114, 20, 15, 6)
    snout(a, skin, 134, 11, 20)
    a.add(P("M120 138C108 134 96 142 88 150C104 156 114 152 120 146C126 152 136 156 152 150C144 142 132 134 120 138Z"), two("#B8A89A", 86, 154, .6))
    mouth(a, "neutral", 158, .7)


def wick(a):
    """Ms Wick, the city's last lamplighter. The lamps have come on by themselves for years; she goes round and says thank you."""
    skin, hair, coat = "#C98B62", "#2E2630", "#3E4C78"
    with a.pose(206, 150, 5):
        a.add(rect(-3.6, -118, 7.2, 320, 2), cut("#8A5A42", -4, 0, 4, 2, .5))
        a.add(oval(0, -124, 46), rad(0, -124, 46, (0, "#FFD58A", .75), (1, "#FFB25E", 0)))
        a.add(P("M0 -146C9 -132 9 -120 0 -116C-9 -120 -9 -132 0 -146Z"), "#FFC94D")
        a.add(P("M0 -134C4 -127 4 -121 0 -118C-4 -121 -4 -127 0 -134Z"), "#FFF6D0")
    locks(a, hair, 172, 4, lo="#1E1822")
    stand(a, skin, coat, 80)
    for s in (-1, 1):
        a.add(P("M%g 166L%g 176L%g 214L%g 200Z" % (120 + s * 20, 120 + s * 52, 120 + s * 44, 120 + s * 4)), lift(coat, .08) if s < 0 else dark(coat, .14))
        for y in (226, 258, 290):
            a.add(oval(120 + s * 20, y, 5.6), "#FFC94D" if s < 0 else "#D99A28")
    face(a, skin, .98, 1.0, jaw=4)
    a.add(P("M70 112C66 84 84 74 104 72C120 84 152 84 170 112C176 84 160 66 120 66C82 66 64 84 70 112Z"), two(hair, 66, 176, .64, lo="#1E1822"))
    a.add(P("M74 80C76 40 92 30 120 30C148 30 164 40 166 80Z"), two("#33406A", 74, 166, .62))
    a.add(P("M72 66L168 66L168 80L72 80Z"), cut("#FF8A3C", 72, 66, 168, 78, .62))
    a.add(rect(56, 76, 128, 13, 6), two("#46557F", 56, 184, .62))
    cheeks(a, 132, 27, "#E2604A", .3)
    look(a, "neutral", skin, hair, 116, 19, 14)
    snout(a, skin, 132, 7, 12)
    mouth(a, "neutral", 149)
    hand(a, 203, 246, 5, skin, "hold")


def milo(a):
    """Milo beat the arcade once, on the last level. He wears the evening round his neck, and still says "good game"."""
    skin, hood = "#E0A27E", "#7A5EA8"
    a.add(oval(120, 176, 60, 32), two(dark(hood, .2), 60, 180, .64))
    stand(a, skin, hood, 80)
    a.add(P("M84 172C96 204 144 204 156 172L166 180C154 222 86 222 74 180Z"), two(lift(hood, .06), 74, 166, .62))
    for s in (-1, 1):
        a.add(P("M%g 206L%g 246" % (120 + s * 15, 120 + s * 17)), None, 1, "#FFF3DC", 4.4)
    a.add(P("M98 200L120 262L142 200"), None, 1, "#FFC23D", 5)
    a.add(oval(120, 270, 17), "#B8651A")
    a.add(oval(119, 268, 15), cut("#FFC94D", 104, 256, 134, 276, .6))
    a.add(P("M112 262L116 262L116 266L124 266L124 262L128 262L128 272L124 276L116 276L112 272Z"), "#9A5A14")
    a.add(oval(120, 94, 50, 46), dark("#3F2C33"))
    face(a, skin, .98, 1.0, jaw=5)
    a.add(P("M66 104C56 60 74 58 82 46C92 54 96 38 110 38C118 46 128 32 142 42C150 48 164 46 166 62C180 74 178 90 174 104C166 90 156 92 148 82C136 92 128 80 116 86C104 78 92 92 84 86C76 92 72 96 66 104Z"), two("#3F2C33", 60, 180, .64, lo="#2A1C26"))
    a.add(P("M92 152C100 164 140 164 148 152C146 170 94 170 92 152Z"), "#3F2C33", .34)
    look(a, "neutral", skin, "#3F2C33", 115, 19, 14)
    snout(a, skin, 132, 7.6, 14)
    mouth(a, "neutral", 149)


def little_milo(a):
    """The same Milo when he was nine: one coin, three lives."""
    skin, top = "#E8AC88", "#5FB39A"
    stand(a, skin, top, 68, 14)
    for y in (214, 238, 262, 286):
        a.add(rect(54, y, 132, 11), two("#FFF3DC", 54, 186, .64), .85)
    a.add(oval(120, 96, 52, 46), dark("#4A343C"))
    face(a, skin, 1.04, .96, cy=116)
    a.add(P("M64 108C54 66 78 60 88 48C100 56 110 40 124 44C136 38 150 50 158 52C180 62 182 88 176 108C168 92 156 96 146 86C132 96 122 84 108 90C94 84 80 96 64 108Z"), two("#4A343C", 60, 180, .64, lo="#33222A"))
    a.add(P("M126 44C122 28 134 20 146 26C138 32 138 40 140 46Z"), "#4A343C")
    cheeks(a, 136, 30, o=.44)
    look(a, "neutral", skin, "#4A343C", 120, 20, 13, 4.6, 18, 5)
    snout(a, skin, 134, 6, 9)
    mouth(a, "happy", 148, .8)
    a.add(rect(121, 144, 6, 5), "#6E2A30")
    sleeve(a, 1, (206, 222), top, 32, "#FFF3DC", None, 68)
    a.add(oval(210, 164, 15), "#B8651A")
    a.add(oval(209, 162, 13.4), cut("#FFC94D", 196, 152, 222, 168, .6))
    hand(a, 208, 206, 4, skin, "hold", 1, .9)


def rufus(a):
    """Rufus punches tickets on line 9. Since a fat cat travelled without one he punches hearts."""
    skin, coat = "#D9986E", "#2F5563"
    stand(a, skin, coat, 86, 19)
    lapels(a, coat, "#FFF3DC", 222, 28)
    a.add(P("M112 172L128 172L125 184L120 222L115 184Z"), "#E8504A")
    for s in (-1, 1):
        for y in (246, 276):
            a.add(oval(120 + s * 20, y, 5.8), "#FFC94D" if s < 0 else "#D99A28")
    a.add(rect(150, 222, 42, 28, 3), "#FFF3DC")
    a.add(P("M171 243C160 235 164 227 171 232C178 227 182 235 171 243Z"), "#E8504A")
    face(a, skin, 1.04, 1.04, jaw=2)
    for s in (-1, 1):
        a.add(P("M%g 92L%g 92L%g 140C%g 146 %g 140 %g 130Z" % (120 + s * 42, 120 + s * 50, 120 + s * 44, 120 + s * 34, 120 + s * 36, 120 + s * 38)), "#B5532E")
    a.add(P("M72 80C70 48 94 40 120 40C146 40 170 48 168 80Z"), two(coat, 70, 170, .62))
    a.add(P("M72 68L168 68L168 82L72 82Z"), cut("#FFC94D", 72, 68, 168, 78, .62))
    a.add(P("M70 82C90 76 150 76 170 82C170 96 150 92 120 92C90 92 70 96 70 82Z"), two("#1E333C", 70, 170, .62))
    a.add(rect(107, 46, 26, 24, 7), "#FFF6E4")
    a.add(oval(120, 55, 5.4), None, 1, "#33241C", 3.6)
    a.add(P("M125 56C125 62 122 65 117 66"), None, 1, "#33241C", 3.6)
    cheeks(a, 134, 30)
    look(a, "neutral", skin, "#B5532E", 116, 20, 12, 6)
    snout(a, skin, 136, 10, 20)
    a.add(P("M120 142C106 138 92 144 84 138C84 154 106 158 120 148C134 158 156 154 156 138C148 144 134 138 120 142Z"), two("#C9683A", 84, 156, .6))


def sam(a):
    """Sam bakes from two in the morning, and used to ring the radio for a song. There is always flour somewhere."""
    skin, hair = "#F2BE98", "#D9A04A"
    stand(a, skin, "#F6EBD6", 86, 17)
    apron(a, "#C9707A", 214, 42)
    a.add(P("M88 170L120 196L152 170L164 178L120 214L76 178Z"), two("#E98A8A", 76, 164, .62))
    with a.pose(176, 262, -12):                                # what she brought
        a.add(P("M-34 12C-44 -6 -28 -26 0 -26C28 -26 44 -6 34 12C20 4 -20 4 -34 12Z"), cut("#E8A24C", -34, -20, 34, -4, .6))
        a.add(P("M-18 -20L-12 4M0 -25L0 3M18 -20L12 4"), None, .7, "#B8722A", 4)
    face(a, skin, 1.08, .98)
    a.add(P("M66 112C62 84 82 74 100 72C112 84 148 84 174 112C180 84 158 66 120 66C82 66 60 84 66 112Z"), two(hair, 62, 178, .64))
    a.add(P("M74 78C48 66 58 36 82 40C88 18 118 16 126 30C142 16 168 26 164 44C188 44 188 70 166 78Z"), two("#FFFDF6", 56, 184, .64, lo="#DCCFC2"))
    a.add(rect(72, 70, 96, 15, 6), two("#FFF3DC", 72, 168, .64, lo="#D3C4B4"))
    cheeks(a, 134, 31, o=.5)
    look(a, "neutral", skin, "#B8863C", 116, 20, 14)
    snout(a, skin, 133, 8.4, 13)
    a.add(oval(118, 127, 6.4, 4.4), "#FFFFFF", .85)
    a.add(P("M146 138C152 134 160 136 160 142C154 146 148 144 146 138Z"), "#FFFFFF", .7)
    mouth(a, "happy", 150, .8)


def bell(a):
    """Mr Bell, the headmaster. Two watches, since the morning when all were wrong at once."""
    skin, suit = "#E8C4A6", "#7A5A3E"
    stand(a, skin, suit, 78, 15)
    lapels(a, suit, "#FFF3DC", 240)
    a.add(P("M100 184L120 330L140 184L120 206Z"), cut("#C9983C", 100, 190, 140, 200, .55))
    a.add(P("M74 262C88 276 104 276 118 262"), None, 1, "#FFC94D", 4)
    a.add(oval(72, 262, 15), "#9A6A1E")
    a.add(oval(71, 260, 13), "#FFF6E4")
    a.add(P("M71 260L71 251M71 260L77 263"), None, 1, "#33241C", 3)
    face(a, skin, .88, 1.18, cy=110, jaw=5)
    for s in (-1, 1):
        a.add(P("M%g 76C%g 92 %g 116 %g 126L%g 90Z" % (120 + s * 38, 120 + s * 56, 120 + s * 52, 120 + s * 40, 120 + s * 36)), two("#6E655C", 60, 180, .64))
    a.add(P("M82 80C78 52 108 44 140 48C158 52 162 68 158 80C146 66 112 62 82 80Z"), two("#7E746A", 78, 162, .64))
    look(a, "neutral", skin, "#6E655C", 114, 17, 17, 5, 20)
    glasses(a, "#33241C", 114, 17, 14, 4, square=True)
    snout(a, skin, 142, 7.6, 26, .2)
    mouth(a, "neutral", 160, .8)
    sleeve(a, 1, (204, 214), suit, 34, "#FFF3DC", None, 78)
    hand(a, 207, 196, 4, skin, "point")


def tomas(a):
    """Tomas, nurse on the night shift. He asked the radio for songs for his wife. He has no wife."""
    skin, top = "#A86E4C", "#5FA8C9"
    stand(a, skin, top, 90, 22)
    a.add(P("M92 166L148 166L120 212Z"), dark(skin, .2))
    a.add(P("M88 166L120 218L152 166L160 172L120 232L80 172Z"), two(lift(top, .08), 80, 160, .62))
    a.add(P("M84 176C78 220 92 246 104 250M156 176C164 214 158 232 150 244"), None, 1, "#33404A", 6)
    a.add(oval(106, 256, 11), cut("#C3CDD1", 96, 248, 116, 260, .55))
    a.add(rect(150, 232, 34, 40, 5), two(dark(top, .1), 150, 186, .6))
    a.add(P("M161 222L173 222L173 240L161 240Z"), "#FFC94D")
    face(a, skin, 1.08, 1.02, jaw=1)
    short(a, "#2A2028", 46, lo="#1A1218")
    a.add(P("M72 122C72 176 94 174 120 174C146 174 168 176 168 122C162 140 150 142 120 140C90 142 78 140 72 122Z"), two("#2A2028", 70, 170, .62, lo="#1A1218"))
    a.add(P("M102 148C110 142 130 142 138 148C134 160 106 160 102 148Z"), skin)
    look(a, "neutral", skin, "#2A2028", 113, 20, 13, 6)
    snout(a, skin, 134, 10.6, 18, .22)
    mouth(a, "neutral", 151, .74, "#5A2A2A")


def chen(a):
    """Ms Chen and her cello. They are never late any more; the timetable gave in first."""
    skin, hair, dress = "#F0C9A0", "#26222E", "#8A3A4A"
    with a.pose(182, 210, 12):                                 # the cello looks over her shoulder
        a.add(rect(-7, -150, 14, 200, 3), cut("#5A2F22", -7, -100, 7, -98, .5))
        a.add(P("M-10 -150C-16 -166 -8 -178 2 -176C14 -174 14 -158 4 -158C0 -158 -2 -162 0 -166"), None, 1, "#8A4A2A", 8)
        for s in (-1, 1):
            for y in (-146, -132):
                a.add(rect(s * 14 - 7, y, 14, 5, 2.4), "#33241C")
        a.add(P("M-34 60C-46 20 -30 0 0 0C30 0 46 20 34 60L34 140L-34 140Z"), cut("#C9723A", -36, 20, 36, 40, .6))
        a.add(P("M-3 -140L-3 130M3 -140L3 130"), None, .8, "#FFE9C0", 1.6)
    locks(a, hair, 176, 0, lo="#16141C")
    stand(a, skin, dress, 72, 15)
    a.add(P("M94 166C100 196 140 196 146 166L156 172C148 212 92 212 84 172Z"), two("#FFF3DC", 84, 156, .62))
    a.add(oval(120, 206, 7), "#FFC94D")
    face(a, skin, .94, .98, jaw=7)
    a.add(P("M70 118C62 70 88 58 120 58C152 58 178 70 170 118C166 96 160 92 156 90L84 90C80 92 74 96 70 118Z"), two(hair, 64, 176, .64, lo="#16141C"))
    cheeks(a, 132, 27, o=.36)
    look(a, "neutral", skin, None, 114, 18)
    snout(a, skin, 131, 6, 10, .22)
    mouth(a, "neutral", 148, .84, "#B03A44")


def nell(a):
    """Nell lived beyond the canal and ran to school with one shoe. She has run the post ever since, and kept the other one."""
    skin, hair, top = "#B97A52", "#5A2F2A", "#F2A23C"
    a.add(P("M150 66C188 46 214 70 204 112C196 96 184 96 168 100Z"), two(hair, 150, 206, .6, lo="#3F2020"))
    stand(a, skin, top, 74, 15)
    a.add(P("M46 232L194 232L195 248L45 248Z"), two("#FFF6D0", 46, 194, .62))
    a.add(P("M88 172L116 262M152 172L126 262"), None, 1, "#FFF3DC", 4)
    with a.pose(121, 280, -8):                                 # the shoe
        a.add(P("M-30 12L-30 -16L-8 -16C-2 -4 14 -4 28 4C34 8 34 12 32 16L-30 16Z"), cut("#E8504A", -30, -8, 32, 4, .6))
        a.add(rect(-31, 12, 64, 8, 4), "#FFF6E4")
        a.add(P("M-6 -12L2 -16M0 -7L8 -11M7 -3L14 -7"), None, 1, "#FFF6E4", 3)
    face(a, skin, .96, 1.0, jaw=5)
    a.add(P("M70 108C60 62 90 44 122 44C156 44 180 62 172 106C160 84 142 76 120 76C96 76 80 88 70 108Z"), two(hair, 62, 178, .64, lo="#3F2020"))
    a.add(P("M68 96C67 90 68 84 70 78C100 62 142 62 171 78C173 84 173 90 172 96C142 80 98 80 68 96Z"), two("#57D3A2", 68, 172, .64))
    cheeks(a, 132, 27, "#E2604A", .34)
    look(a, "neutral", skin, hair, 116, 19, 13)
    snout(a, skin, 131, 7, 12)
    mouth(a, "happy", 148, .8)


def soyeon(a):
    """Soyeon has the ramen place. Her hair is held by chopsticks, and everybody by the soup."""
    skin, hair, top = "#EDC096", "#2E2630", "#33507A"
    a.add(P("M86 40L172 8M84 20L170 44"), None, 1, "#C9723A", 6)
    a.add(oval(124, 30, 25, 22), two(hair, 98, 150, .6, lo="#1E1822"))
    stand(a, skin, top, 78, 16)
    a.add(P("M90 166L120 240L150 166L164 174L128 330L112 330L76 174Z"), two(lift(top, .08), 76, 164, .62))
    a.add(P("M98 166L120 222L142 166Z"), "#FFF3DC")
    for x, y in ((64, 214), (78, 250), (60, 284), (176, 214), (164, 250), (182, 284)):
        a.add(P("M%g %gC%g %g %g %g %g %g" % (x - 9, y, x - 5, y - 8, x + 5, y - 8, x + 9, y)), None, .5, "#BFE0FF", 3)
    a.add(oval(120, 94, 50, 44), dark(hair))
    face(a, skin, .98, .98, jaw=6)
    a.add(P("M70 116C62 68 88 50 120 50C152 50 178 68 170 116C166 90 150 80 128 64C112 84 84 86 70 116Z"), two(hair, 64, 176, .64, lo="#1E1822"))
    cheeks(a, 132, 28, o=.44)
    look(a, "neutral", skin, hair, 115, 19, 14, 4.4)
    snout(a, skin, 131, 6.6, 11, .24)
    mouth(a, "neutral", 148, .9)
    sleeve(a, 1, (204, 272), top, 34, lift(top, .08), (234, 300), 78)
    hand(a, 200, 264, -30, skin, "hold", 1, .95)
    with a.pose(178, 246, -3):
        a.add(P("M-22 -40C-28 -52 -16 -56 -22 -70M2 -40C-4 -52 8 -56 2 -70M24 -40C18 -52 30 -56 24 -70"), None, .5, "#FFFFFF", 4.4)
        a.add(P("M-42 -30C-40 14 40 14 42 -30Z"), cut("#E8504A", -42, -26, 42, -8, .6))
        a.add(oval(0, -30, 42, 9), "#FFE3A8")
        a.add(P("M-28 -30C-16 -24 -4 -36 8 -30C16 -26 24 -34 30 -30"), None, 1, "#E9A23C", 4)
        a.add(oval(-14, -32, 8, 4), "#FFFDF6")
        a.add(oval(-14, -32, 4, 2.2), "#FF8A3C")


def bobby(a):
    """Bobby the carpenter measures twice. His beard measures along."""
    skin, hair = "#E8AC88", "#8A5A38"
    stand(a, skin, "#B5432F", 94, 23)
    for x in (52, 84, 156, 188):
        a.add(P("M%g 196L%g 330" % (x, x)), None, .3, "#3A1A1A", 12)
    for y in (224, 262, 300):
        a.add(P("M28 %gL212 %g" % (y, y)), None, .26, "#3A1A1A", 12)
    a.add(P("M70 176L84 172L96 330L74 330ZM170 176L156 172L144 330L166 330Z"), "#4A5A66")
    with a.pose(178, 250, 8):
        for i, t in enumerate((-24, 24, -24)):
            with a.pose(0, -34 + i * 24, t, cx=0, cy=0):
                a.add(rect(-26, -5, 52, 10, 3), cut("#FFD65C", -26, -5, 26, 0, .6))
                for x in range(-20, 24, 7):
                    a.add(P("M%g -4L%g 0" % (x, x)), None, .8, "#7A5A1A", 1.8)
    a.add(P("M66 118C58 190 86 214 120 222C154 214 182 190 174 118Z"), two(hair, 62, 178, .62))
    face(a, skin, 1.1, 1.0, jaw=1)
    a.add(P("M68 112C70 146 90 138 104 138C114 144 126 144 136 138C150 138 170 146 172 112L176 140C174 190 142 200 120 204C98 200 66 190 64 140Z"), two(lift(hair, .04), 64, 176, .62))
    a.add(P("M92 172C98 182 96 190 102 196M120 176C120 186 124 192 120 200M146 170C142 180 146 188 138 196"), None, .45, lift(hair, .16), 3)
    a.add(P("M66 100C60 54 92 42 120 42C150 42 180 54 174 100C166 84 148 76 120 76C92 76 74 84 66 100Z"), two(hair, 62, 178, .64))
    look(a, "neutral", skin, hair, 113, 20, 13, 7)
    snout(a, skin, 135, 11, 19)
    mouth(a, "neutral", 156, .78)
    for x, y in ((84, 158), (150, 184), (108, 190)):
        a.add(P("M%g %gC%g %g %g %g %g %g" % (x, y, x + 4, y - 7, x + 11, y - 4, x + 8, y + 2)), None, 1, "#FFE3A8", 3.4)


def berg(a):
    """Coach Berg guards the gym. He lifts whatever is there, mostly cats."""
    skin, top = "#C98B62", "#57B8A8"
    stand(a, skin, top, 100, 27)
    a.add(P("M92 168C98 190 142 190 148 168L158 172C150 204 90 204 82 172Z"), two("#FFF3DC", 82, 158, .62))
    a.add(P("M92 176L116 240M148 176L124 240"), None, 1, "#E8504A", 5)
    a.add(rect(104, 236, 32, 17, 8), cut("#C3CDD1", 104, 236, 136, 246, .6))
    a.add(oval(128, 246, 11), cut("#DCE5E6", 118, 238, 138, 250, .6))
    a.add(oval(128, 246, 3.6), "#33404A")
    sleeve(a, 1, (208, 214), top, 44, None, (246, 280), 100)
    hand(a, 206, 204, 0, skin, "hold", 1, 1.1)
    with a.pose(210, 148, 6, .95):                             # today's weight
        a.add(P("M20 22C42 22 40 0 34 -8"), None, 1, "#4A4350", 8)
        a.add(P("M-20 -14C-36 38 36 38 20 -14Z"), cut("#4A4350", -24, 0, 24, 6, .6))
        kitten(a, "happy", "#5A5262")
    face(a, skin, 1.06, 1.08, jaw=-3)
    for s in (-1, 1):
        a.add(P("M%g 90C%g 96 %g 108 %g 114L%g 92Z" % (120 + s * 46, 120 + s * 52, 120 + s * 52, 120 + s * 49, 120 + s * 43)), "#3F2C33", .5)
    a.add(P("M69 86C68 80 69 76 71 72C100 58 142 58 169 72C171 76 172 80 171 86C142 72 98 72 69 86Z"), two("#FFF3DC", 69, 171, .64))
    a.add(P("M70 80C98 66 142 66 170 80"), None, 1, "#E8504A", 4)
    a.add(P("M88 146C96 170 144 170 152 146C150 176 90 176 88 146Z"), "#3F2C33", .3)
    look(a, "neutral", skin, "#3F2C33", 114, 20, 11, 7)
    snout(a, skin, 136, 11, 20, .3)
    mouth(a, "neutral", 155, .9)


def pepe(a):
    """Old Pepe puts chilli on everything, also on cake. Black coffee, no sugar, same as always."""
    skin, coat = "#D98E68", "#E9B44C"
    stand(a, skin, coat, 76, 15)
    lapels(a, coat, "#FFF3DC", 226, 28)
    a.add(P("M104 178L120 190L136 178L138 198L120 190L102 198Z"), cut("#3F8F6A", 102, 180, 138, 192, .55))
    with a.pose(72, 226, 24):                                  # a chilli in the buttonhole
        a.add(P("M-6 -12C10 -14 14 10 -4 30C-2 14 -14 2 -6 -12Z"), cut("#E8504A", -8, -8, 10, 2, .55))
        a.add(P("M-2 -12C-2 -20 4 -22 8 -22"), None, 1, "#3F8F6A", 4.4)
    face(a, skin, .94, 1.1, cy=110, jaw=5)
    a.add(P("M76 80C70 46 98 34 122 36C148 34 172 46 166 80Z"), two("#F6EBD6", 74, 168, .62, lo="#D9C4A4"))
    a.add(P("M76 66L166 66L166 80L76 80Z"), cut("#B5432F", 76, 66, 166, 78, .62))
    a.add(P("M46 84C70 70 172 70 196 84C188 96 150 90 120 90C90 90 54 96 46 84Z"), two("#FFF3DC", 46, 196, .62, lo="#DCC8A8"))
    cheeks(a, 134, 28, "#E8302A", .5)
    look(a, "neutral", skin, "#F4F1E8", 114, 18, 11, 6)
    snout(a, skin, 140, 9.4, 24, .6)
    a.add(P("M120 144C108 140 94 146 80 154C98 162 112 158 120 150C128 158 142 162 160 154C146 146 132 140 120 144Z"), two("#F4F1E8", 80, 160, .6, lo="#CFC6C2"))
    a.add(P("M84 132C80 138 80 144 84 148M156 132C160 138 160 144 156 148"), None, .5, dark(skin, .35), 2.4)


LEADS = {"even": even, "ottilie": ottilie}
NEIGHBOURS = {"pell": pell, "wick": wick, "milo": milo, "little-milo": little_milo, "rufus": rufus, "sam": sam, "bell": bell, "tomas": tomas,
              "chen": chen, "nell": nell, "soyeon": soyeon, "bobby": bobby, "berg": berg, "pepe": pepe}


def bust(draw, *feeling):
    a = Sheet()
    draw(a, *feeling)
    return a.crop(-450, -960, 450, 0)


def small(draw):
    a = Sheet((1, 0, 0, 1, 0, 0))
    draw(a)
    return a.crop(0, 0, 240, 240)


def sprites():
    out = {"cast-%s-%s" % (n, f): bust(p, f) for n, p in LEADS.items() for f in FEELINGS}
    out |= {"cast-%s-neutral" % n: bust(p) for n, p in NEIGHBOURS.items()}
    out |= {"face-" + n: small(p) for n, p in (LEADS | NEIGHBOURS).items()}
    # They have computers mended as well.
    out |= {"customer-" + n: portrait(p, c) for n, p, c in (("Tabbert", tabbert, "#E9B44C"), ("Quill", quill, "#F2A08C"), ("Lina", lina, "#6FA8DC"),
                                                             ("Ostrow", ostrow, "#9C86D9"), ("Baz", baz, "#E98A6B"))}
    return out
