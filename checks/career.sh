#!/usr/bin/env bash
# A career depends on its seed and on nothing else, and it gets to do all that it is meant to.
set -euo pipefail
program=$1
career() { "$program" --scene career --headless --seconds 600 --seed "$1"; }
fail() { echo "$1"; exit 1; }

first=$(career 1)
again=$(career 1)
other=$(career 2)
[ "$first" = "$again" ] || fail "The same seed printed another text"
[ "$first" != "$other" ] || fail "Another seed printed the same text"
grep -q '"FightsFinish": 100,' <<<"$first" || fail "The career did not finish 100 fights"
for counter in FightsWin FightsFail FightsDraw BazaUpgradesFinish BazaUpgradesUseBoost ViewRewardAds currentRank; do
    grep -q "\"$counter\": [1-9]" <<<"$first" || fail "$counter stayed at 0"
done
