"""Writes the season passes of years ahead as one file: make.py FILE

It is published, and the game ships it too. Players' records know seasons and rewards by the IDs that are made here. So for a season that
has begun they must stay, and so must the place of each reward; what comes later can be changed freely.
"""
import json
import sys
from pathlib import Path

FIRST, LAST = (2026, 11), 2032
PRICE = 300                                                    # gems

# A season lasts for two months. These are the parts that only first class gets: a graphics card, a cooler, and at the last stop a case.
SEASONS = {1: ("blanket", "GP-14", "CL-07", "CS-14"), 3: ("umbrella", "GP-12", "CL-08", "CS-12"), 5: ("balcony", "GP-06", "CL-23", "CS-13"),
           7: ("ice", "GP-07", "CL-10", "CS-11"), 9: ("carton", "GP-08", "CL-09", "CS-16"), 11: ("lantern", "GP-06", "CL-02", "CS-05")}

# What each of the 30 stops gives to everybody, and to first class.
FREE = ("300 SOFT", "1 Common", "1 SparkKey", "500 SOFT", "5 HARD", "1 Common", "30 Reputation", "600 SOFT", "1 SparkKey", "800 SOFT",
        "10 HARD", "1 Common", "1000 SOFT", "40 Reputation", "1 Common", "1200 SOFT", "2 SparkKey", "10 HARD", "1500 SOFT", "1 Rare",
        "1700 SOFT", "1 Common", "60 Reputation", "2000 SOFT", "15 HARD", "2 Common", "2400 SOFT", "3 SparkKey", "3000 SOFT", "20 HARD")
FIRST_CLASS = ("800 SOFT", "1 Rare", "10 HARD", "2 SparkKey", "1000 SOFT", "1 Rare", "card", "1500 SOFT", "15 HARD", "1 Rare",
               "5 ArcadeToken", "1800 SOFT", "1 Unique", "20 HARD", "2000 SOFT", "1 Rare", "3 SparkKey", "2500 SOFT", "25 HARD", "cooler",
               "3000 SOFT", "1 Unique", "8 ArcadeToken", "30 HARD", "3400 SOFT", "1 Epic", "5 SparkKey", "4000 SOFT", "50 HARD", "case")
BOXES = ("Basic", "Common", "Rare", "Unique", "Epic", "Legendary")


def points(stop):
    """The stars to a stop from the one before: two or three orders at first, a new computer or two in the end."""
    return 5 + 3 * stop // 2


def reward(what, parts):
    if what in parts:
        return {"$t": "ComputerItemsReward", "_itemId": parts[what], "_quantity": 1, "_source": "tech_pass"}
    amount, name = what.split()
    if name in BOXES:
        return {"$t": "LootBoxReward", "type": BOXES.index(name), "count": int(amount)}
    if name == "Reputation":
        return {"$t": "ReputationReward", "rep": int(amount)}
    return {"$t": "CurrencyReward", "transaction": {"currency": name, "value": int(amount)}}


def season(year, month):
    name, *prizes = SEASONS[month]
    parts = dict(zip(("card", "cooler", "case"), prizes))
    own = "%s-%d" % (name, year)
    end = (year, month + 2) if month < 11 else (year + 1, 1)
    steps = [{"free": {"id": "%s.%d" % (own, n), "reward": reward(free, parts)}, "advanced": {"id": "%s.%d+" % (own, n), "reward": reward(first, parts)},
              "points": points(n)} for n, (free, first) in enumerate(zip(FREE, FIRST_CLASS, strict=True), 1)]
    return {"id": own, "premiumPrice": {"$t": "CurrencyCost", "_currencyTransaction": {"currency": "HARD", "value": PRICE}},
            "startDate": "%d-%02d-01T00:00:00Z" % (year, month), "endDate": "%d-%02d-01T00:00:00Z" % end, "steps": steps}


seasons = [season(year, month) for year in range(FIRST[0], LAST + 1) for month in SEASONS if (year, month) >= FIRST]
target = Path(sys.argv[1])
target.parent.mkdir(parents=True, exist_ok=True)
target.write_text(json.dumps(seasons, separators=(",", ":")))
