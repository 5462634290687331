#!/usr/bin/env bash
# A file includes only its own floor and those below, but for the source files that are listed here. The libraries of the
# devices stay in the platform.
status=0
refuse() {
    local why=$1 found
    found=$(cat)
    [ -z "$found" ] || { printf '%s:\n%s\n' "$why" "$found"; return 1; }
}
includes() { grep -rnE --include='*.h' --include='*.cpp' "$@"; }
# upward FOLDER FLOOR...: the includes of a floor above, by the floors of a folder, from the ground up: FILE INCLUDE.
# The benches in naval/debug count as the floor "debug", and tests and benchmarks may start from any game.
upward() {
    local folder=$1 floors=("${@:2}") above i
    for ((i = 0; i < ${#floors[@]} - 1; ++i)); do
        above=$(IFS='|'; echo "${floors[*]:i+1}|testing")
        includes --exclude='*.test.cpp' --exclude='*.bench.cpp' "#include \"$folder($above)/" "src/$folder${floors[i]}" |
            sed -E 's/:[0-9]+:#include "(.*)"/ \1/' | grep -vE '^src/naval/debug/.* (debug|start)/'
    done
}
# Only these source files look upward. Nothing is added here without need, and what no longer does so is struck out.
diff - <({
    upward "" platform engine foundation player app screens progression shop battle settlement lobby naval start debug program
    upward battle/ tokens strikes troops sides ai mode
    upward naval/ weapons ships island combat meta server states debug
} | LC_ALL=C sort) <<END || { echo 'Above, ">" marks a file that includes a floor above its own, "<" one that no longer does'; status=1; }
src/app/analytics/AppMetricController.cpp shop/ads/AdmobWrapper.h
src/app/analytics/ConsentedAnalytics.cpp shop/ads/AdmobWrapper.h
src/app/states/LoadStateBase.cpp screens/forms/SimpleFormYesNoRender.h
src/app/states/LoadStateBase.cpp screens/loading/LoadTipUI.h
src/app/states/LoadStateBase.cpp settlement/construction/UpgradeInfoData.h
src/app/user/User.cpp screens/draw/Magnet.h
src/app/user/User.cpp shop/rewards/RewardMaster.h
src/lobby/StateOrvikLobby.cpp start/StateOrvikLoadGame.h
src/naval/weapons/harpoon/HarpoonComponent.cpp naval/ships/IShip.h
src/naval/weapons/harpoon/PullComponent.cpp naval/ships/IShip.h
src/player/GameData.cpp app/store/Store.h
src/player/local/Account.cpp app/user/User.h
src/progression/troops/TroopPageRender.cpp battle/troops/SourceTroopsData.h
src/progression/troops/TroopPartActions.cpp battle/mode/BattleTroopsModeData.h
src/progression/troops/TroopPartActions.cpp shop/rewards/RewardVideo.h
src/progression/troops/UpgraderTroop.cpp battle/troops/TroopData.h
src/settlement/page/StateOrvikBazaUpgrade.cpp lobby/StateOrvikLobby.h
src/shop/offers/OffersArmyUI.cpp settlement/base/CameraBaseSwipe.h
END

includes --exclude='*.test.cpp' '#include "settlement/page/' src/settlement | grep -v '^src/settlement/page/' |
    refuse "The settlement's page is its roof, and nothing below includes it" || status=1
includes --exclude='*.test.cpp' --exclude='*.bench.cpp' '#include "(foundation|app)/spare/' src |
    grep -vE '^src/((naval/)?debug|testing|(foundation|app)/spare)/' |
    refuse "Only tests and debug include what is spare" || status=1
spare=$(grep -rhoP --include='*.cpp' '^(REGISTER_)?COMPONENT(_AFTER)?\(\K\w+' src/{foundation,app}/spare | paste -sd'|')
grep -rnoE "\"($spare)\":|\"@?gallery/" data/{scenes,templates} |
    grep -vE '^data/(templates/gallery/|scenes/(gallery|effects)\.json)' |
    refuse "Only the gallery and the library of effects are made of what is spare" || status=1
includes --exclude='*.test.cpp' --exclude='*.bench.cpp' '#include "' src/platform | grep -v '#include "platform/' |
    refuse "The platform includes something above it" || status=1
includes '#include "' src/engine | grep -vE '#include "(platform|engine|testing)/' |
    refuse "The engine includes the game" || status=1
includes '#include <(SDL|epoxy/|GL/|AL/|curl/|openssl/|nlohmann/)' src | grep -v '^src/platform/' |
    refuse "Only the platform includes the libraries of the devices" || status=1
includes --exclude='*.test.cpp' --exclude='*.bench.cpp' '(system|steady|high_resolution)_clock|random_device|\brand\(\)' src |
    grep -v '^src/platform/' | refuse "Time comes from the Clock and chance from Random" || status=1
# Who looks for what may be missing keeps the answer and tests it. (Where a line ends with the search, the next goes on.)
includes --exclude='*.test.cpp' --exclude='*.bench.cpp' '(\.|->)Find(Below)?\("[^"]*"[^()]*\)(->|$)' src |
    grep -vE '^src/(engine|testing|debug|naval/debug)/' |
    refuse "A part that the code needs is a Required field, so that ./play --check knows it" || status=1
exit $status
