#!/usr/bin/env bash
# Presses are made in their order, and one that could not be made fails the run.
set -euo pipefail
program=$1
gallery() { "$program" --scene gallery --headless --seconds 3 "$@" 2>&1; }

gallery --press Toys --press Reset
if said=$(gallery --press Reset --press Toys); then
    echo "A button on a page that was never opened counted as pressed"
    exit 1
fi
grep -q '"Reset" was never pressed' <<<"$said"
