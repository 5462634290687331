#!/usr/bin/env bash
# Presses are made in their order, and one that could not be made fails the run.
set -euo pipefail
program=$1
sheet() { "$program" --scene ui_sheet --headless --seconds 3 "$@" 2>&1; }

sheet --press Windows --press Accept
if said=$(sheet --press Accept --press Windows); then
    echo "A button on a page that was never opened counted as pressed"
    exit 1
fi
grep -q '"Accept" was never pressed' <<<"$said"
