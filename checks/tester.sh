#!/usr/bin/env bash
# The full-game tester gets through each of its scenarios without an error, and the scenes that wipe
# their saves keep out of the player's own folder.
set -euo pipefail
program=$1
play() {
    local said
    said=$("$program" --scene "tester$1" --headless --seconds 300 --seed 1 2>&1) &&
        grep -qx "Scenario finish session$1" <<<"$said" && return
    printf 'Scenario %s failed:\n%s\n' "$1" "$(tail -n 30 <<<"$said")"
    return 1
}
runs=()
for scenario in 1 2 3; do
    play $scenario &
    runs+=($!)
done
status=0
for run in "${runs[@]}"; do
    wait "$run" || status=1
done

home=$(mktemp -d)
trap 'rm -r "$home"' EXIT
XDG_DATA_HOME=$home "$program" --headless --seconds 6 --press Accept --data-folder "$home/orvik" >/dev/null 2>&1
saves=$(cksum "$home"/orvik/*)
for scene in tester1 TestFakeServerAPI; do
    if XDG_DATA_HOME=$home "$program" --scene $scene --headless --seconds 3 --data-folder "$home/orvik/../orvik" >/dev/null 2>&1 ||
        [ "$(cksum "$home"/orvik/*)" != "$saves" ]; then
        echo "$scene did not refuse the player's own folder"
        status=1
    fi
done
exit $status
