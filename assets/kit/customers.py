"""The twenty customers who bring orders, 240 x 240, each on a colour of their own, in the manner of people.py."""
from people import *

LIP = "#9C4A45"


# ---------------------------------------------------------------- what several of them have
def locks(a, c, down=196, out=0, lo=None):
    """Long hair behind the head; it comes before the neck."""
    a.add(P("M%g %gC%g 60 78 32 120 32C162 32 %g 60 %g %gC160 %g 80 %g %g %gZ" % (56 - out, down, 46 - out, 194 + out, 184 + out, down, down + 14, down + 14, 56 - out, down)),
          two(c, 54, 188, .64, lo=lo))


def short(a, c, top=42, lo=None):
    """Short hair over the forehead."""
    a.add(P("M66 104C58 %g 90 %g 122 %gC156 %g 182 %g 174 104C168 90 152 78 120 78C90 78 74 90 66 104Z" % (top + 14, top, top, top, top + 14)), two(c, 60, 180, .66, lo=lo))


def parted(a, c, lo=None):
    """Hair that falls to both sides of a parting."""
    a.add(P("M68 120C58 66 86 44 120 44C154 44 182 66 172 120C168 98 152 84 132 70C118 88 84 92 68 120Z"), two(c, 62, 178, .64, lo=lo))


def brows(a, c, y=101, d=20, up=4, w=5):
    for s in (-1, 1):
        a.add(P("M%g %gC%g %g %g %g %g %g" % (120 + s * (d - 9), y, 120 + s * (d - 4), y - up, 120 + s * (d + 5), y - up, 120 + s * (d + 10), y)), None, 1, c, w)


def glasses(a, c, y=114, d=20, r=16, w=4.6, square=False):
    for s in (-1, 1):
        lens = rect(120 + s * d - r, y - r * .8, 2 * r, 1.6 * r, 7) if square else oval(120 + s * d, y, r)
        a.add(lens, "#FFFFFF", .24)
        a.add(lens, None, 1, c, w)
    a.add(P("M%g %gC118 %g 122 %g %g %g" % (120 - d + r, y - 3, y - 6, y - 6, 120 + d - r, y - 3)), None, 1, c, w - .6)


def smile(a, y=146, w=14, c=LIP):
    a.add(P("M%g %gC%g %g %g %g %g %g" % (120 - w, y, 120 - w / 2, y + 8, 120 + w / 2, y + 8, 120 + w, y - 1)), None, 1, c, 3.8)


def laugh(a, y=143, w=15, teeth=True):
    a.add(P("M%g %gC%g %g %g %g %g %gZ" % (120 - w, y, 120 - w * .7, y + 15, 120 + w * .7, y + 15, 120 + w, y)), "#7A3034")
    if teeth:
        a.add(P("M%g %gL%g %gL%g %gL%g %gZ" % (120 - w + 3, y, 120 + w - 3, y, 120 + w - 6, y + 4.5, 120 - w + 6, y + 4.5)), "#FFF6E4")


def shirt(a, c, w=16, deep=28):
    """What is seen between the lapels."""
    a.add(P("M%g 184L120 %gL%g 184L%g 180L%g 180Z" % (120 - w - 6, 184 + deep, 120 + w + 6, 120 + w, 120 - w)), c)


# ---------------------------------------------------------------- men
def alexander():
    """Has played the same game of chess for eleven years, by post: a beard in two points, a king on the lapel."""
    a = Art()
    neck(a, "#D9A27A", w=18)
    body(a, "#4A3F78", 82)
    shirt(a, "#FFF3DC")
    a.add(P("M68 112C62 168 84 200 106 212L120 198L134 212C156 200 178 168 172 112Z"), two("#8E9AA0", 66, 176, .62))
    face(a, "#EDB992", 1.0, 1.02, cy=108)
    a.add(P("M70 122C76 140 92 134 104 134C114 138 126 138 136 134C148 134 164 140 170 122L172 146C166 184 134 190 120 178C106 190 74 184 68 146Z"), two("#A9B4B8", 68, 174, .62))
    short(a, "#A9B4B8", 36)
    brows(a, "#7D898F", 103, 20, 5, 7)
    eyes(a, 114, 19)
    nose(a, "#EDB992", 134, 9, 22)
    a.add(P("M109 152C115 156 125 156 131 152"), None, 1, "#7A4A42", 3.6)
    a.add(P("M164 206L164 218M158 211L170 211"), None, 1, "#FFC94D", 3.4)
    a.add(P("M155 222L173 222L169 238L159 238ZM155 241L173 241L173 246L155 246Z"), "#FFC94D")
    return a


def benjamin():
    """Is nine and has questions: a cowlick, round glasses, a missing tooth."""
    a = Art()
    neck(a, "#E0A27E", w=14)
    body(a, "#FFC23D", 64, 194)
    a.add(P("M64 212L176 212L179 221L61 221ZM59 233L181 233L183 242L57 242Z"), two("#2F8C86", 56, 184, .66))
    face(a, "#F7C9A4", 1.02, .96, cy=116)
    a.add(P("M112 50C104 30 118 20 132 26C124 32 126 42 132 50Z"), "#C9683A")
    short(a, "#D9763F", 46)
    for x, y in ((88, 134), (95, 139), (85, 141), (152, 134), (145, 139), (155, 141)):
        a.add(oval(x, y, 2.2), "#C9683A", .8)
    eyes(a, 118, 20)
    glasses(a, "#2F4F86", 118, 20, 17)
    nose(a, "#F7C9A4", 134, 6, 9)
    laugh(a, 146, 15)
    a.add(rect(121, 146, 7, 5.5), "#7A3034")
    return a


def daniel():
    """Digs up the street and finds things: a yellow helmet, a plaster, dust."""
    a = Art()
    neck(a, "#B97A52", w=23)
    body(a, "#FF8A3C", 92)
    for s in (-1, 1):
        a.add(P("M%g 186L%g 184L%g 264L%g 264Z" % (120 + s * 40, 120 + s * 54, 120 + s * 54, 120 + s * 40)), "#FFF3A8")
    shirt(a, "#33505A", 18, 20)
    face(a, "#D9986E", 1.12, 1.0, jaw=2)
    a.add(P("M68 124C70 176 92 176 120 176C148 176 170 176 172 124C164 146 148 140 120 138C92 140 76 146 68 124Z"), "#5A3A3E", .34)
    eyes(a, 114, 20)
    brows(a, "#5A3A3E", 103, 20, 3, 6)
    nose(a, "#D9986E", 134, 11, 18)
    smile(a, 150, 15)
    a.add(P("M62 92C58 48 88 30 120 30C152 30 182 48 178 92Z"), two("#FFC400", 60, 180, .64, lo="#D99A12"))
    a.add(P("M108 30C112 26 128 26 132 30L136 90L104 90Z"), "#FFE07A", .85)
    a.add(P("M52 90C80 80 160 80 188 90C190 96 188 102 182 102C150 92 90 92 58 102C52 102 50 96 52 90Z"), two("#FFC400", 52, 188, .64, lo="#C98A12"))
    a.add(rect(142, 122, 24, 10, 5).map(lambda x, y: (x, y + (x - 154) * .35)), "#FFF3DC")
    return a


def matthew():
    """Keeps bees on the roof of the bank: a straw hat, and one that came along."""
    a = Art()
    neck(a, "#E0A27E", w=16)
    body(a, "#FFF3DC", 76)
    for s in (-1, 1):
        a.add(P("M%g 186L%g 182L%g 264L%g 264Z" % (120 + s * 36, 120 + s * 26, 120 + s * 22, 120 + s * 40)), "#3F6FA0")
    a.add(rect(94, 216, 52, 60, 6), "#3F6FA0")
    face(a, "#F2BE98", .96, 1.04, jaw=4)
    for s in (-1, 1):
        a.add(P("M%g 96C%g 118 %g 132 %g 138L%g 108Z" % (120 + s * 46, 120 + s * 50, 120 + s * 46, 120 + s * 38, 120 + s * 38)), "#B8863C")
    eyes(a, 116, 18)
    brows(a, "#B8863C", 105, 18, 3, 4.6)
    cheeks(a, 132, 27)
    nose(a, "#F2BE98", 134, 7.5, 16)
    smile(a, 148, 12)
    a.add(P("M78 82C74 40 94 30 120 30C146 30 166 40 162 82Z"), two("#EBC878", 74, 166, .64, lo="#C79A48"))
    a.add(P("M76 70L164 70L164 84L76 84Z"), "#E8504A")
    a.add(P("M36 92C60 74 180 74 204 92C196 106 150 98 120 98C90 98 44 106 36 92Z"), two("#F2D48C", 40, 200, .64, lo="#CFA350"))
    a.add(oval(188, 54, 11, 8), "#FFC400")
    a.add(P("M184 47L184 61M191 47L191 61"), None, 1, "#33241C", 3.6)
    for x, y in ((183, 42), (193, 42)):
        a.add(oval(x, y, 5, 6.5), "#FFFFFF", .8)
    return a


def christopher():
    """Was a captain until the river was built over: a white beard, a cap, one earring."""
    a = Art()
    neck(a, "#C98B62", w=22)
    body(a, "#26414D", 88)
    shirt(a, "#FFF3DC", 20, 26)
    for s in (-1, 1):
        for y in (222, 244):
            a.add(oval(120 + s * 22, y, 5), "#FFC94D")
    face(a, "#DDA077", 1.08, 1.0, cy=110)
    a.add(P("M66 106C68 132 88 130 104 130C114 135 126 135 136 130C152 130 172 132 174 106C184 158 160 196 120 196C80 196 56 158 66 106Z"), two("#F4F1E8", 62, 178, .62, lo="#CFCBC6"))
    eyes(a, 112, 20)
    brows(a, "#F4F1E8", 101, 20, 4, 7)
    nose(a, "#DDA077", 132, 11, 19, red=.5)
    a.add(P("M106 150C113 157 127 157 134 149"), None, 1, "#8A3F2C", 4)
    a.add(P("M58 74C48 34 88 28 120 28C152 28 192 34 182 74C150 64 90 64 58 74Z"), two("#FFF9EC", 54, 186, .64, lo="#D3CBC0"))
    a.add(P("M66 74C96 62 144 62 174 74L173 90C146 78 94 78 67 90Z"), "#26414D")
    a.add(P("M70 88C98 76 142 76 170 88C172 98 166 102 160 100C134 90 106 90 80 100C74 102 68 98 70 88Z"), "#15262E")
    a.add(P("M120 52L120 70M112 57L128 57M109 64C112 73 128 73 131 64"), None, 1, "#E0B45A", 3.6)
    a.add(oval(178, 134, 6), None, 1, "#FFC94D", 3.6)
    return a


def michael():
    """Guards the museum at night and knits: a bald head, a red beard, a scarf that isn't finished."""
    a = Art()
    neck(a, "#E0A27E", w=26)
    body(a, "#33505A", 96)
    a.add(P("M62 102C52 158 74 194 120 194C166 194 188 158 178 102Z"), two("#C4521F", 60, 180, .62))
    face(a, "#F7C9A4", 1.14, 1.04, cy=104)
    a.add(P("M66 112C70 136 90 130 104 128C114 133 126 133 136 128C150 130 170 136 174 112L176 142C168 186 72 186 64 142Z"), two("#E0703A", 62, 178, .62))
    a.add(P("M82 78C88 70 98 66 108 65"), None, .6, "#FFFFFF", 5)
    eyes(a, 106, 21)
    brows(a, "#C4521F", 94, 21, 4, 7)
    nose(a, "#F7C9A4", 125, 11, 17, red=.45)
    smile(a, 146, 12, "#7A2F1C")
    a.add(P("M66 186C92 210 148 210 174 186L184 204C152 236 88 236 56 204Z"), two("#57B39A", 58, 182, .62))
    for x in (76, 94, 112, 130, 148, 164):
        a.add(P("M%g %gL%g %g" % (x, 204 + 10 * math.sin((x - 60) / 120 * math.pi), x + 5, 216 + 12 * math.sin((x - 60) / 120 * math.pi))), None, .55, "#FFF3DC", 4)
    a.add(P("M150 208L198 168M168 214L206 184"), None, 1, "#EBC878", 5.4)
    a.add(oval(198, 168, 5.4), "#E8504A")
    a.add(oval(206, 184, 5.4), "#E8504A")
    return a


def james():
    """Serves a house in which nobody has lived for years: a bow tie, a moustache like a pencil line."""
    a = Art()
    neck(a, "#5E3A2B", w=15)
    body(a, "#1F2A36", 72)
    a.add(P("M92 182L120 264L148 182L138 180L102 180Z"), "#FFF3DC")
    a.add(P("M120 194L98 184L98 206ZM120 194L142 184L142 206Z"), "#E8504A")
    a.add(oval(120, 195, 5.4), "#A82B3A")
    face(a, "#7E4F38", .9, 1.14, cy=108)
    a.add(P("M76 98C70 54 92 40 120 40C148 40 170 54 164 98C160 82 152 72 148 66C130 74 106 72 92 66C88 72 80 82 76 98Z"), two("#2A1C26", 72, 168, .66, lo="#191018"))
    a.add(P("M96 48L92 66"), None, .6, "#7E4F38", 3)
    eyes(a, 112, 16, lid="#5E3A2B")
    brows(a, "#2A1C26", 98, 16, 5, 4)
    nose(a, "#7E4F38", 136, 8, 27, red=.2)
    a.add(P("M102 147C110 141 116 142 120 145C124 142 130 141 138 147"), None, 1, "#2A1C26", 4)
    a.add(P("M113 157L128 157"), None, 1, "#4A2620", 3.6)
    return a


def william():
    """Has the allotment by the tracks: a flat cap, large ears, a carrot for later."""
    a = Art()
    neck(a, "#D9986E", w=17)
    body(a, "#7A8A4A", 80)
    shirt(a, "#F2E0BF", 16, 22)
    for s in (-1, 1):
        a.add(oval(120 + s * 52, 118, 15, 20), two("#EDB086") if s < 0 else "#BF7F62")
    face(a, "#F0BC97", 1.0, 1.04, ears=False)
    for s in (-1, 1):
        a.add(P("M%g 88C%g 102 %g 116 %g 122L%g 100Z" % (120 + s * 47, 120 + s * 52, 120 + s * 50, 120 + s * 44, 120 + s * 40)), "#E3E8E9")
        a.add(P("M%g 126L%g 129M%g 133L%g 134" % (120 + s * 32, 120 + s * 39, 120 + s * 31, 120 + s * 38)), None, .5, "#B8684A", 3)
    eyes(a, 114, 19)
    brows(a, "#E3E8E9", 103, 19, 4, 6.4)
    nose(a, "#F0BC97", 137, 11, 22, red=.5)
    smile(a, 152, 13)
    a.add(P("M60 84C54 52 84 38 122 38C162 38 190 58 180 82C146 70 96 70 60 84Z"), two("#8A6A52", 58, 184, .64))
    a.add(P("M58 82C74 68 120 66 150 76C132 86 90 84 66 94C56 96 52 88 58 82Z"), two("#6E523F", 54, 150, .7))
    a.add(P("M84 46L92 70M110 39L112 66M138 40L134 68M162 50L154 74"), None, .28, "#FFF3DC", 4)
    a.add(P("M150 264L156 226C160 216 174 218 174 228L170 264Z"), two("#FF8A3C", 150, 176, .6))
    a.add(P("M162 222L156 200M165 221L167 196M168 222L178 204"), None, 1, "#4FAE6E", 5)
    return a


def david():
    """Plays the bass in a band that rehearses more than it plays: long hair, dark glasses at night."""
    a = Art()
    locks(a, "#4A3A3E", 204, 2, lo="#33262C")
    neck(a, "#D9986E", w=17)
    body(a, "#2A2430", 78)
    a.add(P("M104 206L126 206L116 224L132 224L106 252L113 232L98 232Z"), "#FFC23D")
    face(a, "#EDB086", .96, 1.08, jaw=4)
    a.add(P("M74 130C78 176 100 178 120 178C140 178 162 176 166 130C158 150 146 146 120 142C94 146 82 150 74 130Z"), "#4A3A3E", .4)
    parted(a, "#5A474B", lo="#3D2F35")
    for s in (-1, 1):
        a.add(rect(120 + s * 21 - 19, 102, 38, 25, 10), lin(90, 100, 150, 128, (0, "#4A3F78"), (.5, "#2E2756"), (.51, "#221C40"), (1, "#221C40")))
        a.add(P("M%g 108L%g 108" % (120 + s * 21 - 10, 120 + s * 21 - 2)), None, .8, "#FFFFFF", 3.6)
    a.add(P("M112 108L128 108"), None, 1, "#221C40", 4.6)
    nose(a, "#EDB086", 138, 8, 16)
    a.add(P("M108 152C114 154 126 155 134 149"), None, 1, LIP, 3.8)
    return a


def lucas():
    """Studies something with nights in it: curls, a hood, eyes that are nearly open."""
    a = Art()
    a.add(P("M52 206C40 150 70 130 120 130C170 130 200 150 188 206Z"), two("#B03A48", 50, 190, .64))
    neck(a, "#8A5638", w=16)
    body(a, "#E8504A", 76, 190)
    a.add(P("M100 186L104 222M140 186L136 222"), None, 1, "#FFF3DC", 4.6)
    face(a, "#A86B48", .98, 1.0, jaw=4)
    for x, y, r in ((72, 90, 17), (82, 66, 19), (102, 50, 20), (126, 46, 20), (150, 56, 20), (166, 76, 18), (170, 96, 14), (96, 74, 16), (120, 68, 17), (144, 74, 16)):
        a.add(oval(x, y, r), two("#3A2A30", x - r, x + r, .6, lo="#281C22"))
    for s in (-1, 1):
        a.add(P("M%g 128C%g 132 %g 132 %g 128" % (120 + s * 12, 120 + s * 16, 120 + s * 23, 120 + s * 27)), None, .5, "#5A2F45", 3.4)
    eyes(a, 117, 19)
    for s in (-1, 1):
        a.add(rect(120 + s * 19 - 8, 108, 16, 8, 2), "#A86B48" if s < 0 else "#A0654A")
        a.add(P("M%g 116L%g 116" % (120 + s * 19 - 8, 120 + s * 19 + 8)), None, 1, "#3A2A30", 3.4)
    nose(a, "#A86B48", 136, 8, 14, red=.25)
    a.add(P("M110 151C116 154 126 153 131 150"), None, 1, "#5A2A28", 3.8)
    return a


# ---------------------------------------------------------------- women
def sophia():
    """Sings at the opera, and on the stairs: red hair piled high, pearls, a mouth that is never quite shut."""
    a = Art()
    a.add(oval(120, 34, 40, 34), two("#D9512C", 80, 160, .64))
    locks(a, "#C4451F", 150, -4)
    neck(a, "#E8B494", w=16)
    body(a, "#6A2F6E", 80)
    a.add(P("M86 186C98 206 142 206 154 186L146 182C136 192 104 192 94 182Z"), "#F7C9A4")
    for x, y in ((92, 186), (101, 193), (111, 197), (121, 198), (131, 197), (141, 192), (149, 185)):
        a.add(oval(x, y, 5), "#FFF9EC")
    face(a, "#F9D3B2", .98, 1.0, jaw=3)
    parted(a, "#E0602F")
    for s in (-1, 1):
        a.add(oval(120 + s * 48, 134, 6), "#FFF9EC")
        a.add(P("M%g 107C%g 104 %g 104 %g 108" % (120 + s * 11, 120 + s * 16, 120 + s * 24, 120 + s * 29)), None, 1, "#57B39A", 5)
    eyes(a, 116, 20)
    brows(a, "#A83A1C", 99, 20, 6, 4)
    cheeks(a, 134, 30, "#E8504A", .4)
    nose(a, "#F9D3B2", 131, 6.5, 12)
    a.add(oval(120, 150, 10, 8.4), "#C7303C")
    a.add(oval(120, 151, 5.6, 4.6), "#5A1C24")
    return a


def emma():
    """Brings the post, including what has no address: a blue cap with a horn, a letter behind the strap."""
    a = Art()
    for s in (-1, 1):
        a.add(oval(120 + s * 50, 146, 17, 22), two("#EBC05A", 54, 90, .7) if s < 0 else "#C2913A")
    neck(a, "#D9986E", w=16)
    body(a, "#2F5F9E", 76)
    a.add(P("M62 200L146 264L166 264L70 188Z"), "#8A5A3A")
    a.add(rect(126, 208, 44, 30, 3).map(lambda x, y: (x + (y - 220) * .16, y - (x - 148) * .16)), "#FFF6E4")
    a.add(P("M129 214L150 226L166 208"), None, 1, "#D2BA90", 3)
    face(a, "#F2BE98", 1.0, .98, jaw=4)
    a.add(P("M70 116C66 86 82 76 100 72C124 84 154 78 170 116C174 78 152 66 120 66C88 66 66 80 70 116Z"), two("#F2CC6A", 66, 174, .66))
    eyes(a, 117, 19)
    brows(a, "#C2913A", 106, 19, 3, 4)
    cheeks(a, 132, 28)
    nose(a, "#F2BE98", 131, 6.5, 11)
    laugh(a, 144, 13)
    a.add(P("M64 82C60 46 86 36 120 36C154 36 180 46 176 82C146 70 94 70 64 82Z"), two("#3F78BE", 60, 180, .64))
    a.add(P("M66 84C96 70 144 70 174 84C176 94 170 96 164 95C136 86 104 86 76 95C70 96 64 94 66 84Z"), "#1E3E6A")
    a.add(P("M108 62C104 50 122 46 126 54C128 60 118 64 114 58M124 56L136 50L136 64Z"), None, 1, "#FFC94D", 4)
    return a


def olivia():
    """Runs the greenhouse that nobody ordered: a green bun, a leaf that grows where it likes."""
    a = Art()
    a.add(oval(120, 34, 25, 22), two("#4FAE6E", 95, 145, .64))
    neck(a, "#B97A52", w=15)
    body(a, "#E9B44C", 72)
    a.add(P("M86 186L96 183L100 264L82 264ZM154 186L144 183L140 264L158 264Z"), "#3F7A52")
    a.add(rect(96, 214, 48, 60, 5), "#3F7A52")
    face(a, "#CB8A5E", .96, 1.0, jaw=4)
    a.add(P("M70 118C62 62 90 48 120 48C150 48 178 62 170 118C166 94 148 80 120 76C92 80 74 94 70 118Z"), two("#62C282", 64, 176, .64, lo="#3F8F5E"))
    a.add(P("M126 30C130 6 150 2 166 8C164 26 148 38 126 30Z"), two("#A6DC6A", 126, 166, .5, lo="#7DB84A"))
    a.add(P("M128 29C138 22 148 16 158 12"), None, .8, "#4F8A3A", 3)
    eyes(a, 116, 19)
    brows(a, "#3F7A52", 104, 19, 4, 4.4)
    cheeks(a, 133, 28, "#D9503F", .34)
    nose(a, "#CB8A5E", 132, 7, 12, red=.25)
    smile(a, 145, 14, "#7A3430")
    for x, y in ((146, 126), (152, 131)):
        a.add(oval(x, y, 3), "#5A3B2C", .7)
    return a


def isabella():
    """Teaches tango in the old ticket hall: black hair drawn back, a red flower, one raised eyebrow."""
    a = Art()
    a.add(oval(160, 150, 24, 22), two("#2A1C26", 136, 184, .5, lo="#1A1018"))
    neck(a, "#B97A52", w=14)
    body(a, "#C7303C", 70)
    a.add(P("M84 186C98 216 142 216 156 186L146 182C136 192 104 192 94 182Z"), "#CB8A5E")
    face(a, "#D9986E", .92, 1.06, jaw=5)
    a.add(P("M72 124C60 62 88 42 120 42C152 42 182 62 168 124C166 96 150 76 112 66C96 78 76 92 72 124Z"), two("#33222E", 64, 176, .64, lo="#1E131C"))
    a.add(P("M84 66C94 54 108 50 118 50"), None, .35, "#8E7FA8", 4.6)
    for i in range(5):
        t = math.radians(72 * i)
        a.add(oval(76 + 12 * math.cos(t), 78 + 12 * math.sin(t), 10.5), "#E8504A" if i % 2 else "#F0686A")
    a.add(oval(76, 78, 6), "#FFC94D")
    eyes(a, 116, 18)
    a.add(P("M90 105C96 101 104 101 110 105M130 99C136 92 146 92 151 99"), None, 1, "#33222E", 4.4)
    nose(a, "#D9986E", 134, 6.5, 16)
    a.add(P("M108 147C114 143 118 144 120 146C122 144 126 143 132 147C126 155 114 155 108 147Z"), "#C7303C")
    a.add(oval(140, 142, 2.2), "#5A2F2A")
    return a


def mia():
    """Is seven and a half and owns two hamsters: pigtails, a star on the cheek, a lollipop."""
    a = Art()
    for s in (-1, 1):
        a.add(P("M%g 96C%g 78 %g 96 %g 124C%g 146 %g 150 %g 138Z" % (120 + s * 50, 120 + s * 84, 120 + s * 98, 120 + s * 92, 120 + s * 86, 120 + s * 66, 120 + s * 62)),
              two("#7A4A38", 24, 70, .7) if s < 0 else "#54302A")
        a.add(oval(120 + s * 55, 98, 9), "#FF9CC4")
    neck(a, "#D9986E", w=13)
    body(a, "#FF7FAE", 60, 196)
    for x, y in ((86, 222), (108, 212), (132, 226), (152, 214), (112, 236)):
        a.add(oval(x, y, 5), "#FFF3DC")
    face(a, "#F2BE98", 1.06, .98, cy=116)
    a.add(P("M66 118C60 68 90 50 120 50C150 50 180 68 174 118C170 100 160 92 152 90C140 94 100 94 88 90C80 92 70 100 66 118Z"), two("#8A5642", 62, 178, .64, lo="#633A30"))
    eyes(a, 120, 22, r=5.4)
    cheeks(a, 137, 32)
    star = [(148 + (8.5 if i % 2 == 0 else 4) * math.sin(math.pi * i / 5), 136 - (8.5 if i % 2 == 0 else 4) * math.cos(math.pi * i / 5)) for i in range(10)]
    a.add(poly(star), "#FFC400")
    nose(a, "#F2BE98", 134, 5.5, 7)
    laugh(a, 146, 13)
    a.add(P("M188 264L176 214"), None, 1, "#FFF3DC", 6)
    a.add(oval(172, 200, 19), two("#57D3A2", 153, 191, .6))
    a.add(P("M172 200C178 196 182 204 174 208C164 212 158 200 166 192C176 184 190 194 186 206"), None, .85, "#FFF3DC", 4.4)
    return a


def ava():
    """Swims in the harbour every morning: a bathing cap with flowers, a towel, no explanation."""
    a = Art()
    neck(a, "#E0A27E", w=19)
    body(a, "#F7C9A4", 84)
    a.add(P("M54 190C84 214 156 214 186 190L200 264L40 264Z"), two("#5FC7D6", 44, 196, .62))
    a.add(P("M50 226C90 242 150 242 190 226M46 246C90 262 150 262 194 246"), None, .8, "#FFF3DC", 6)
    face(a, "#F7C9A4", 1.04, 1.02)
    a.add(P("M66 116C54 58 84 36 120 36C156 36 186 58 174 116C168 90 150 80 120 80C90 80 72 90 66 116Z"), two("#FF8A7A", 58, 182, .64, lo="#D95F5A"))
    for x, y, c in ((84, 72, "#FFF3DC"), (106, 52, "#FFC94D"), (136, 52, "#FFF3DC"), (158, 74, "#FFC94D"), (120, 72, "#FFF3DC")):
        for i in range(5):
            t = math.radians(72 * i - 90)
            a.add(oval(x + 6.5 * math.cos(t), y + 6.5 * math.sin(t), 5), c)
        a.add(oval(x, y, 3.6), "#E8504A")
    eyes(a, 114, 20)
    for s in (-1, 1):
        a.add(P("M%g 112L%g 108M%g 118L%g 118" % (120 + s * 32, 120 + s * 38, 120 + s * 33, 120 + s * 39)), None, .5, "#B8684A", 2.8)
    brows(a, "#B89A8A", 103, 20, 4, 4.6)
    cheeks(a, 134, 30, "#F07A5E", .5)
    nose(a, "#F7C9A4", 134, 8, 16, red=.5)
    smile(a, 149, 16)
    return a


def emily():
    """Minds the library and what is whispered there: pointed glasses, a pencil in her hair."""
    a = Art()
    a.add(P("M142 64L196 14L202 20L150 72Z"), "#FFC23D")
    a.add(P("M196 14L208 6L202 20Z"), "#FFE3C2")
    a.add(oval(148, 46, 24, 21), two("#5A6EA8", 124, 172, .6))
    neck(a, "#C9A084", w=14)
    body(a, "#8FA85A", 70)
    a.add(P("M92 184L120 204L148 184L156 196L122 216L118 216L84 196Z"), "#FFF3DC")
    for y in (226, 244):
        a.add(oval(120, y, 4.6), "#FFF3DC")
    face(a, "#EFC7A6", .94, 1.04, jaw=4)
    a.add(P("M72 118C62 62 90 44 120 44C150 44 178 62 168 118C164 92 154 80 146 72C128 84 90 78 72 118Z"), two("#6E84C2", 64, 176, .64, lo="#4A5C94"))
    eyes(a, 117, 19)
    for s in (-1, 1):
        lens = P("M%g 109C%g 104 %g 104 %g 99C%g 124 %g 130 %g 130C%g 130 %g 122 %g 109Z" % (120 + s * 6, 120 + s * 14, 120 + s * 28, 120 + s * 41, 120 + s * 39, 120 + s * 30, 120 + s * 20, 120 + s * 10, 120 + s * 5, 120 + s * 6))
        a.add(lens, "#FFFFFF", .28)
        a.add(lens, None, 1, "#A82B3A", 4.6)
    a.add(P("M114 110L126 110"), None, 1, "#A82B3A", 4.4)
    nose(a, "#EFC7A6", 138, 6.5, 15)
    a.add(P("M111 150C116 153 124 153 129 150"), None, 1, LIP, 4)
    return a


def charlotte():
    """Is a judge, of cakes as well: white curls that aren't hers, a chain, a fork."""
    a = Art()
    for s in (-1, 1):
        for i in range(4):
            a.add(oval(120 + s * (56 + (i % 2) * 3), 96 + i * 25, 18, 15), two("#EFEAE0", 44, 84, .64) if s < 0 else "#C3BDB8")
    neck(a, "#6A4232", w=17)
    body(a, "#2A2430", 86)
    a.add(P("M106 184L134 184L142 226L120 218L98 226Z"), "#FFF9EC")
    face(a, "#8E5B40", 1.04, 1.0)
    a.add(P("M66 104C56 54 86 34 120 34C154 34 184 54 174 104C166 90 150 82 120 82C90 82 74 90 66 104Z"), two("#F7F3EA", 60, 180, .64, lo="#CFC9C2"))
    for x, y in ((80, 70), (100, 62), (120, 60), (140, 62), (160, 70), (92, 48), (112, 44), (132, 44), (150, 50)):
        a.add(P("M%g %gC%g %g %g %g %g %g" % (x - 8, y + 3, x - 5, y - 7, x + 6, y - 7, x + 8, y + 3)), None, .5, "#A8A09E", 3.6)
    eyes(a, 116, 20)
    brows(a, "#3A2A30", 104, 20, 5, 5)
    cheeks(a, 135, 30, "#D9503F", .3)
    nose(a, "#8E5B40", 135, 9.5, 16, red=.2)
    smile(a, 150, 13, "#4A2024")
    a.add(P("M172 264L172 214M162 190L162 206C162 216 182 216 182 206L182 190M172 190L172 212"), None, 1, "#E0E8EA", 5)
    return a


def amelia():
    """Paints signs and never measures: short dark curls, a brush, paint where it shouldn't be."""
    a = Art()
    a.add(oval(120, 88, 68, 62), two("#3A2A30", 52, 188, .64, lo="#261A20"))
    neck(a, "#7A4A34", w=15)
    body(a, "#F2E8D5", 74)
    a.add(P("M84 188L94 184L102 264L82 264ZM156 188L146 184L138 264L158 264Z"), "#5F7FC2")
    a.add(rect(98, 216, 44, 60, 5), "#5F7FC2")
    a.add(oval(110, 236, 7, 5), "#FFC400")
    a.add(oval(128, 248, 6), "#E8504A")
    face(a, "#99623F", .96, 1.0, jaw=4)
    a.add(P("M72 110C72 78 92 70 120 70C148 70 168 78 168 110C160 94 146 88 120 88C94 88 80 94 72 110Z"), "#33242A")
    a.add(P("M60 78C84 54 156 54 180 78L176 92C150 70 90 70 64 92Z"), two("#57D3A2", 60, 180, .64))
    for s in (-1, 1):
        a.add(oval(120 + s * 49, 138, 8), None, 1, "#FFC94D", 4)
    eyes(a, 118, 19)
    brows(a, "#33242A", 106, 19, 4, 4.4)
    nose(a, "#99623F", 135, 8.5, 13, red=.22)
    laugh(a, 147, 14)
    a.add(P("M80 128L96 124L94 132Z"), "#5FC7D6")
    a.add(oval(90, 136, 4), "#5FC7D6")
    return a


def grace():
    """Has mended the trams' seats since they had any: a bright headscarf, gold rings, pins in the collar."""
    a = Art()
    neck(a, "#4E3226", w=17)
    body(a, "#2F8C86", 82)
    a.add(P("M88 186L120 222L152 186L162 194L122 240L118 240L78 194Z"), "#E9B44C")
    face(a, "#6E4532", 1.02, 1.02)
    a.add(P("M62 102C48 44 78 8 124 12C176 16 196 56 178 102C160 78 146 72 120 72C94 72 80 78 62 102Z"), two("#FF8A3C", 56, 184, .64, lo="#C4521F"))
    a.add(P("M66 92C84 46 130 24 178 46C184 52 186 60 186 66C140 44 96 62 70 96Z"), "#FFC94D", .95)
    a.add(P("M82 36C104 40 128 62 146 74L162 80C150 54 122 24 100 20Z"), "#A6408A", .9)
    for s in (-1, 1):
        a.add(oval(120 + s * 50, 144, 11), None, 1, "#FFC94D", 4.6)
        a.add(P("M%g 126L%g 123" % (120 + s * 31, 120 + s * 38)), None, .6, "#4A2A20", 3)
    eyes(a, 114, 20)
    brows(a, "#C9C3C0", 102, 20, 4, 4.6)
    cheeks(a, 134, 30, "#C7402F", .3)
    nose(a, "#6E4532", 135, 10, 17, red=.18)
    smile(a, 149, 16, "#35181A")
    for x, y in ((92, 206), (98, 212), (104, 218)):
        a.add(oval(x, y, 3.4), "#FFF9EC")
    return a


# By the names under which they order, with the colour behind them.
CUSTOMERS = {
    "Alexander": (alexander, "#E9B44C"), "Benjamin": (benjamin, "#6FA8DC"), "Daniel": (daniel, "#5D8FA8"), "Matthew": (matthew, "#8FC26A"),
    "Christopher": (christopher, "#5FB8C2"), "Michael": (michael, "#E8A23C"), "James": (james, "#C9B48E"), "William": (william, "#8CB8D9"),
    "David": (david, "#B58AD9"), "Lucas": (lucas, "#7FB5B0"), "Sophia": (sophia, "#5FB39A"), "Emma": (emma, "#F2A08C"), "Olivia": (olivia, "#F2A6B8"),
    "Isabella": (isabella, "#F0C05A"), "Mia": (mia, "#7CC8E0"), "Ava": (ava, "#4E8FBF"), "Emily": (emily, "#F2B46A"), "Charlotte": (charlotte, "#D9707A"),
    "Amelia": (amelia, "#FF9A6A"), "Grace": (grace, "#9C86D9"),
}


def portrait(draw, colour):
    a = Art()
    a.add(rect(0, 0, 240, 240), colour)
    a.add(P("M150 0L240 0L240 240L60 240Z"), lift(mix(colour, "#5A2F45", .1), -.02))
    a.merge(draw())
    return a.crop(0, 0, 240, 240)


def sprites():
    return {"customer-" + name: portrait(*how) for name, how in CUSTOMERS.items()}
