"""Pictures of parts, drawn from data: parts.json says for each part which function of parts.py draws it, and with what."""
import json
import os
import parts

LIGHTS = {"aqua": ("#43E6C8", "#FF6FB0"), "sunset": ("#FFC531", "#FF7A3D"), "iris": ("#8FA4FF", "#E68BFF"), "honey": ("#FFBE55", "#FF8A3C")}


def picture(draw, light=None, **looks):
    """draw: the kind of part; light: the name of a pair; the rest as the function of that kind takes it."""
    return getattr(parts, draw)(**looks, **({"light": LIGHTS[light]} if light else {}))


def sprites():
    with open(os.path.join(os.path.dirname(os.path.abspath(__file__)), "parts.json"), encoding="utf-8") as f:
        return {"part-" + id_: picture(**looks) for id_, looks in json.load(f).items()}
