#!/usr/bin/env bash
# The shared screens can be played through with the pointer, and pay and charge what they show.
set -euo pipefail
played=$("$1" --scene screens --headless --seconds 120)
diff - <(echo "$played") <<'LINES'
upgrade: troop1 attack rank 1 value 148 parts 4 gold 200
draw: pieces 11 flags 100
chest: gold 600
box: kinds 3 parts 8
avatar: user_avatar5 gold 200
versus: attack
LINES
