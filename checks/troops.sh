#!/usr/bin/env bash
# The fight of the scene "troops" comes to an end without an error, and its seed tells how.
set -euo pipefail
fight() { "$1" --scene troops --headless --seconds 180 --seed "$2" > "$3"; }

folder=$(mktemp -d)
trap 'rm -r "$folder"' EXIT
fight "$1" 1 "$folder/again" &
fight "$1" 1 "$folder/first"
wait $!

cat "$folder/first"
grep -qE '^duration: [0-9.]+ s$' "$folder/first"
cmp "$folder/first" "$folder/again"
