"""Draws every sprite into a folder, as SVG, and writes what the packer must know of them to its index.txt.

Run: /usr/bin/python3 make.py FOLDER   (signs and covers need python3-fonttools and the Inter fonts)

A line of the index is one of
  sprite NAME  left top width height round the pivot  borders  bleed   (each from the left, top, right and bottom)
  scene NAME, followed by its sprites from back to front:
  place SPRITE  x y of its pivot
A file whose picture is as before isn't touched.
"""
import importlib
import multiprocessing
import os
import sys

sys.dont_write_bytecode = True
HERE = os.path.dirname(os.path.abspath(__file__))


def jobs():
    """What all modules here draw, as (module, function). Those called sprites, or something_sprites, return drawings by name;
    scenes returns scenes by name: their layers from back to front, (name, drawing, x, y), or (name, x, y) of a sprite drawn
    elsewhere."""
    found = []
    for file in sorted(os.listdir(HERE)):
        name, ending = os.path.splitext(file)
        if ending != ".py" or name == "make":
            continue
        for function, value in vars(importlib.import_module(name)).items():
            own = getattr(value, "__module__", "") == name
            if own and (function in ("sprites", "scenes") or function.endswith("_sprites")):
                found.append((name, function))
    return found


def draw(job):
    """The sprites that a function draws, as (name, text, line of the index), and the lines that tell of its scenes."""
    module, function = job
    drawn = getattr(importlib.import_module(module), function)()
    sprites, lines = [], []

    def add(name, art):
        text = art.svg()
        sprites.append((name, text, "sprite %s  %d %d %d %d  %d %d %d %d  %d %d %d %d" % (name, *art.view, *art.borders, *art.bleed)))

    if function != "scenes":
        for name, art in drawn.items():
            add(name, art)
        return sprites, lines
    for scene, layers in drawn.items():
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
        groups = pool.map(draw, jobs(), 1)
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
