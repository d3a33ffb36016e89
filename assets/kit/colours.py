"""The colours that parts come in, each as a small cap to choose it by."""
from catalogue import COLOURS
from widgets import flat, mix


def sprites():
    return {"colour-" + name: flat(col, 18, 68, 68, rim=mix(col, "#0E2440", .3), sw=4) for name, col in COLOURS.items()}
