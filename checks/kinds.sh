#!/usr/bin/env bash
# A copied file is a new kind of troop, and another a new kind of wall: both fight. A copy that lacks something is named,
# and so is a ship that no class sails.
set -euo pipefail
folder=$(mktemp -d)
trap 'rm -r "$folder"' EXIT
cp "$1" "$folder/orvik"
cp -r data "$folder"
cd "$folder/data"

sed '2s/"troop5"/"troop97"/; s/"saved": 4/"saved": 97/' kinds/troops/spearmen.json >kinds/troops/guards.json
sed '1s/"wall14"/"wall97"/; s/"fromExperience": [0-9]*/"fromExperience": 800000/' kinds/walls/wall14.json >kinds/walls/rampart.json
cat >scenes/new_kinds.json <<END
{ "children": [ { "name": "Bench", "from": "battle/Bench", "BattleTroopsModeTest": {
    "listTestTroops": [ { "kindShipsAviablePlayer1": ["troop97"], "kindShipsAviablePlayer2": ["troop97"] } ],
    "spawnColonyData": [ { "name": "Walled", "use": true, "spawnData": {
      "buildingPlaces": [ { "numePlace": 20, "nameKey": "Building1" } ], "wallPlaces": [ { "numePlace": 1, "nameKey": "wall97" } ] } } ] } } ] }
END
../orvik --check
battle=$(../orvik --scene new_kinds --headless --seconds 240 --seed 1)
echo "$battle"
grep -qE '^troops First: [1-9][0-9]* troop97=' <<<"$battle"
grep -qE '^troops Second: [1-9][0-9]* troop97=' <<<"$battle"

sed -i '/"portrait"/s/"portrait": "[^"]*",//' kinds/troops/guards.json
sed -i 's/"Walls.Name.wall14"/"Walls.Name.rampart"/' kinds/walls/rampart.json
sed '1s/"corvette"/"galosh"/' kinds/ships/corvette.json >kinds/ships/galosh.json
faults=$(../orvik --check 2>&1) && { echo "--check finds nothing wrong"; exit 1; }
echo "$faults"
grep -q 'data/kinds/troops/guards.json: expected a "portrait"' <<<"$faults"
grep -q 'data/kinds/walls/rampart.json:1: name: there is no text "Walls.Name.rampart"' <<<"$faults"
grep -q 'data/kinds/ships/galosh.json: expected the "id" of a ship that `ShipRecipe` builds' <<<"$faults"
