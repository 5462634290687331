#!/usr/bin/env bash
# The program itself gets from a first start through the consent to the lobby within six seconds, and a second
# start finds the same player without asking again.
set -euo pipefail
program=$1
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
start() { "$program" --headless --seconds 6 --data-folder "$folder" "$@" 2>&1; }
fail() { printf '%s\n%s\n' "$1" "$2"; exit 1; }
player() { sed -n 's/^Loaded the player //p' <<<"$1"; }

first=$(start --press Accept) || fail "The first start failed" "$first"
[ -n "$(player "$first")" ] || fail "The first start did not get through the loading" "$first"
second=$(start) || fail "The second start failed" "$second"
[ "$(player "$second")" = "$(player "$first")" ] || fail "The second start did not find the same player" "$second"
