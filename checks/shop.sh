#!/usr/bin/env bash
# A video pays once, and an offer is granted and counted as a payment, in the real program.
set -euo pipefail
program=$1
ends_with() {
    local expected=$1 last
    shift
    last=$("$program" --scene shop --headless --seconds 30 "$@" | tail -n 1)
    [ "$last" = "$expected" ] || { echo "After $*: \"$last\" instead of \"$expected\""; exit 1; }
}

ends_with "gold: 3800, payments: 0, videos: 1" --press Video
ends_with "gold: 5000, payments: 1, videos: 0" --press "Remove ads" --press Take
