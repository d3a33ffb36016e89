"""Draws every sprite into a folder, as SVG, and writes what the packer must know of them to its index.txt.

Run: /usr/bin/python3 make.py FOLDER   (signs and covers need python3-fonttools and the Inter fonts)

A line of the index is one of
  sprite NAME  left top width height round the pivot  borders  bleed   (each from the left, top, right and bottom)
  scene NAME, followed by its sprites from back to front:
  place SPRITE  x y of its pivot
A file whose picture is as before isn't touched.
"""
import os
import sys

sys.dont_write_bytecode = True
import account, attic, avatars, bench, bios, catalogue, city, covers, grease, home, hud, icons, office, party, people, room, shop, signs, start, systems, town, widgets

# Each has sprites(), which returns drawings by name. Pictures that are seen together stand together, and so share pages; the
# city comes first, since later ones fill what room is left on earlier pages.
SPRITES = (town, widgets, icons, signs, hud, catalogue, people, avatars, room, home, start, city, shop, party, account, grease, bios, covers, systems)
# Each returns its layers from back to front: (name, drawing, x, y), or (name, x, y) of a sprite drawn above.
SCENES = {"attic": attic.scene, "office": office.scene, "bench": bench.scene, "gloam": bench.gloam, "town": town.scene, "window": start.scene}


def write(folder, name, text):
    path = os.path.join(folder, name)
    if os.path.exists(path):
        with open(path, encoding="utf-8") as f:
            if f.read() == text:
                return
    with open(path, "w", encoding="utf-8") as f:
        f.write(text)


def main(folder):
    os.makedirs(folder, exist_ok=True)
    texts, index = {}, []

    def save(name, art):
        text = art.svg()
        if texts.setdefault(name, text) != text:
            raise ValueError("Two different pictures are called %s." % name)
        return "sprite %s  %d %d %d %d  %d %d %d %d  %d %d %d %d" % (name, *art.view, *art.borders, *art.bleed)

    for module in SPRITES:
        index += [save(name, art) for name, art in module.sprites().items()]
    for scene, layers in SCENES.items():
        places = ["scene " + scene]
        for name, *art, x, y in layers():
            if art and name not in texts:
                index.append(save(name, *art))
            elif art:
                save(name, *art)
            places.append("place %s  %.1f %.1f" % (name, x, y))
        index += places
    for name, text in texts.items():
        write(folder, name + ".svg", text)
    for name in os.listdir(folder):
        if name.endswith(".svg") and name[:-4] not in texts:
            os.remove(os.path.join(folder, name))
    write(folder, "index.txt", "\n".join(index) + "\n")


if __name__ == "__main__":
    main(sys.argv[1])
