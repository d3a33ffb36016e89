"""What stands before a customer's wish on the paper of an order: written in brown ink, but for the signs of operating systems."""
from lettering import icon
from signs import *
from systems import koi, moth, pigeon

INK = "#A48763"
WINDOW = rect(2, 3, 20, 18, 2.6) + rect(4.3, 8, 15.4, 10.7, .8) + oval(5.4, 5.6, .9) + oval(8.2, 5.6, .9) + rect(6.4, 10.2, 7, 1.7, .5) + rect(6.4, 13.4, 10.4, 1.7, .5)
GAMEPAD = parse("M7 6L17 6C21 6 23 11 23 16C23 20 19.4 20.4 17.4 17.4L16.2 15.6L7.8 15.6L6.6 17.4C4.6 20.4 1 20 1 16C1 11 3 6 7 6Z") + \
    rect(4.6, 9.7, 5, 1.7, .4) + rect(6.25, 8.05, 1.7, 1.65, .3) + rect(6.25, 11.4, 1.7, 1.65, .3) + oval(15.4, 12, 1.15) + oval(18, 9.4, 1.15)
# By the names that conditions give.
WISHES = {"Power_Icon": icon("speedometer", 23).map(lambda x, y: (x + 12, y + 12)), "Program": WINDOW, "Game": GAMEPAD, "Case": SIGNS["case"], "Motherboard": SIGNS["board"], "CPU": SIGNS["processor"],
          "RAM": SIGNS["memory"], "GPU": SIGNS["card"], "SATA": SIGNS["drive"], "Drive": SIGNS["drive"], "M2": SIGNS["stick"], "Cooler": SIGNS["cooler"],
          "PowerSupply": SIGNS["supply"], "ThermalGrease": SIGNS["paste"]}


def wish(path):
    a = Art()
    a.add(path.map(lambda x, y: (x * 4, y * 4)), INK, eo=True)
    return a.crop(0, 0, 96, 96)


def perforation():
    """Where the stub of a card could be torn off."""
    a = Art()
    for y in range(4, 200, 20):
        a.add(rect(0, y, 4, 12, 2), "#D9C199")
    return a.crop(0, 0, 4, 204)


def sprites():
    out = {"requirement-" + name: wish(Path(path)) for name, path in WISHES.items()}
    out.update({"requirement-Moth": moth(), "requirement-Koi": koi(), "requirement-Pigeon": pigeon(False), "order-perforation": perforation()})
    return out
