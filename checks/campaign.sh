#!/usr/bin/env bash
# A scripted finger plays all levels of the map, takes every bonus, and does the same again with the same seed.
set -euo pipefail
program=$1
campaign() { "$program" --scene campaign --headless --seconds 1200 --seed 1 2>/dev/null; }
fail() { echo "$1"; exit 1; }

first=$(campaign) || fail "The campaign logged an error"
[ "$first" = "$(campaign)" ] || fail "The same seed printed another text"
[ "$(grep -cE '^level [0-9]+: [0-9]+ battles, ([0-9]) of \1 bonuses, army [0-9]+$' <<<"$first")" = "$(ls data/templates/hexmap_*_v2.json | wc -l)" ] &&
    [ "$(tail -n 1 <<<"$first")" = "campaign: won" ] || fail "The campaign was not won with every bonus: $first"
