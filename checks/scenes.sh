#!/usr/bin/env bash
# Every scene starts without a window and runs for five seconds without an error.
set -euo pipefail
start() {
    local said
    said=$("$1" --scene "$2" --headless --seconds 5 --seed 1 2>&1) && return
    printf 'The scene %s failed:\n%s\n' "$2" "$(tail -n 20 <<<"$said")"
    return 1
}
export -f start
basename --suffix=.json data/scenes/*.json | xargs --max-procs="$(nproc)" -n 1 bash -c 'start "$@"' start "$1"
