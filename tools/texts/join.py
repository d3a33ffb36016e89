"""Joins the features' texts to a file a language: join.py FOLDER TARGET"""
import json
import sys
from pathlib import Path

folder, target = map(Path, sys.argv[1:])
languages = json.loads((folder / "Languages.json").read_text())
texts = {language["code"]: {} for language in languages}
homes = {}


def once(pairs):
    """An object whose keys stand there once each: of two, one would be lost without a word."""
    keys = [key for key, _ in pairs]
    for key in keys:
        if keys.count(key) > 1:
            sys.exit(f"{file.name}: {key} stands there twice")
    return dict(pairs)


for file in sorted(folder.glob("*.json")):
    if file.name == "Languages.json":
        continue
    for key, versions in json.loads(file.read_text(), object_pairs_hook=once).items():
        if key in homes:
            sys.exit(f"{key} stands in {homes[key]} and in {file.name}")
        homes[key] = file.name
        if set(versions) != set(texts):
            sys.exit(f"{file.name}: {key} has texts in {sorted(versions)}, not in {sorted(texts)}")
        for code, text in versions.items():
            texts[code][key] = text

target.mkdir(parents=True, exist_ok=True)
for code, table in texts.items():
    (target / f"{code}.json").write_text(json.dumps(table, ensure_ascii=False, indent=1))
# Last, since the build takes it as the sign that all are there.
(target / "Languages.json").write_text(json.dumps(languages, ensure_ascii=False, indent=1))
