#!/usr/bin/env bash
# The program among other processes: it ends in order when told to, and is brief about devices that it lacks.
set -euo pipefail
program=$1
log=$(mktemp)
folder=$(mktemp -d)
trap 'rm -r "$log" "$folder"' EXIT
fail() { echo "$1"; cat "$log"; exit 1; }

"$program" --headless --press Accept --press Never --data-folder "$folder" 2>"$log" &
game=$!
until grep -q 'Loaded the player' "$log"; do
    kill -0 $game || fail "The game ended by itself"
    sleep 0.1
done
second=$("$program" --headless --seconds 0 --data-folder "$folder" 2>&1) && secondStatus=0 || secondStatus=$?
"$program" --headless --seconds 0 --data-folder "$folder" 2>/dev/null &
next=$!
sleep 0.5
kill $game
wait $game && status=0 || status=$?
wait $next || fail "A game that was started while the last one ended did not wait for it"
[ $secondStatus = 1 ] && grep -q 'running already' <<<"$second" || fail "A second game on the folder said: $second"
[ $status = 143 ] || fail "A killed game ended with $status"
grep -q '"Never" was never pressed' "$log" || fail "A killed game did not leave its loop"

env -u DISPLAY -u WAYLAND_DISPLAY -u XDG_RUNTIME_DIR ALSOFT_DRIVERS=alsa ALSA_CONFIG_PATH=/dev/null \
    "$program" --scene figures --seconds 0 2>"$log"
[ "$(grep -vc 'no network' "$log")" = 2 ] && grep -q 'no display' "$log" && grep -q 'no sound card' "$log" ||
    fail "Expected a line for the display and one for the sound card"

! env -u DISPLAY -u WAYLAND_DISPLAY -u XDG_RUNTIME_DIR "$program" --scene figures 2>"$log" || fail "A game that nobody sees went on"
grep -q "no display" "$log" || fail "Expected a line for the display"

! "$program" --headless --seconds 0 --data-folder '' 2>"$log" || fail "An empty folder name was taken"
