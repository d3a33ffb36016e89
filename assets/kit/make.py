"""Draws every sprite into a folder, as SVG, and writes what the packer must know of them to its index.txt.

Run: /usr/bin/python3 make.py FOLDER   (signs and covers need python3-fonttools and the Inter fonts)

A line of the index is one of
  sprite NAME  left top width height round the pivot  borders  bleed   (each from the left, top, right and bottom)
  scene NAME, followed by its sprites from back to front:
  place SPRITE  x y of its pivot
A file whose picture is as before isn't touched.
"""
import multiprocessing
import os
import sys

sys.dont_write_bytecode = True
import account, attic, avatars, bios, catalogue, city, covers, grease, home, hud, icons, interior, office, party, people, rewards, room, shop, signs, start, systems, town, widgets

# What is drawn beside the others: functions that return drawings by name, and functions that return scenes by name: their
# layers from back to front, (name, drawing, x, y), or (name, x, y) of a sprite drawn elsewhere.
GROUPS = (
    ((widgets.sprites, icons.sprites, signs.sprites, hud.sprites), ()),
    ((town.sprites,), (lambda: {"town": town.scene()},)),
    ((), (lambda: {"attic": attic.scene()},)),
    ((), (lambda: {"office": office.scene()},)),
    ((home.sprites, start.sprites, city.sprites), (lambda: {"window": start.scene()},)),
    ((people.sprites, avatars.sprites), ()),
    ((shop.sprites,), ()),
    ((party.sprites, account.sprites), ()),
    ((room.sprites, grease.sprites, bios.sprites, systems.sprites), ()),
    ((covers.sprites,), ()),
    ((catalogue.sprites,), ()),
    ((catalogue.seats, catalogue.isometric), (catalogue.scenes,)),
    ((interior.sprites, rewards.sprites), ()),
)


def draw(number):
    """The sprites of a group, as (name, text, line of the index), and the lines that tell of its scenes."""
    drawings, scenes = GROUPS[number]
    sprites, lines = [], []

    def add(name, art):
        text = art.svg()
        sprites.append((name, text, "sprite %s  %d %d %d %d  %d %d %d %d  %d %d %d %d" % (name, *art.view, *art.borders, *art.bleed)))

    for function in drawings:
        for name, art in function().items():
            add(name, art)
    for function in scenes:
        for scene, layers in function().items():
            lines.append("scene " + scene)
            for name, *art, x, y in layers:
                if art:
                    add(name, *art)
                lines.append("place %s  %.1f %.1f" % (name, x, y))
    return sprites, lines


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
    with multiprocessing.Pool() as pool:
        groups = pool.map(draw, range(len(GROUPS)), 1)
    for sprites, scenes in groups:
        for name, text, line in sprites:
            if name not in texts:
                index.append(line)
            if texts.setdefault(name, text) != text:
                raise ValueError("Two different pictures are called %s." % name)
        index += scenes
    for name, text in texts.items():
        write(folder, name + ".svg", text)
    for name in os.listdir(folder):
        if name.endswith(".svg") and name[:-4] not in texts:
            os.remove(os.path.join(folder, name))
    write(folder, "index.txt", "\n".join(index) + "\n")


if __name__ == "__main__":
    main(sys.argv[1])
