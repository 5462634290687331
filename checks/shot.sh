#!/usr/bin/env bash
# Each of the worlds can be photographed without a display, at the size asked for.
set -euo pipefail
folder=$(mktemp -d)
trap 'rm -r "$folder"' EXIT
for scene in battle village_life campaign figures; do
    "$1" --scene $scene --headless --size 180x320 --shot "$folder/$scene.png"
    size=$(od -An -tu1 -j16 -N8 "$folder/$scene.png" | xargs)
    [ "$size" = "0 0 0 180 0 0 1 64" ] || { echo "$scene has the wrong size: $size"; exit 1; }
    # A picture of one colour would pack into next to nothing.
    [ "$(stat -c %s "$folder/$scene.png")" -gt 20000 ] || { echo "$scene shows nothing"; exit 1; }
done
