#!/usr/bin/env bash
# A battle that the machine plays against itself comes to an end, and depends on its seed and on nothing else.
set -euo pipefail
program=$1
battle() { "$program" --scene "$scene" --headless --seconds 300 --seed "$1" 2>/dev/null; }
fail() { echo "$scene: $1"; exit 1; }

for kind in battle:troops sea_battle:ships; do
    scene=${kind%:*} units=${kind#*:}
    first=$(battle 1) || fail "The battle logged an error"
    [ "$first" = "$(battle 1)" ] || fail "The same seed printed another text"
    [ "$first" != "$(battle 2)" ] || fail "Another seed printed the same text"
    for line in 'winner: (First|Second|none)$' 'scores: [0-9]+ [0-9]+$' 'duration: [1-9]' "$units First: [1-9]" "$units Second: [1-9]"; do
        grep -qE "^$line" <<<"$first" || fail "No line \"$line\" in: $first"
    done
done
