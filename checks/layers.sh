#!/usr/bin/env bash
# A header knows only its own floor and those below, and the libraries of the devices stay in the platform.
status=0
refuse() {
    local why=$1 found
    found=$(cat)
    [ -z "$found" ] || { printf '%s:\n%s\n' "$why" "$found"; return 1; }
}
includes() { grep -rnE --include='*.h' --include='*.cpp' "$@"; }
# hold FOLDER FLOOR...: the floors of a folder, from the ground up. The benches in naval/debug count as the floor "debug".
hold() {
    local folder=$1 floors=("${@:2}") above i
    for ((i = 0; i < ${#floors[@]} - 1; ++i)); do
        above=$(IFS='|'; echo "${floors[*]:i+1}|testing")
        grep -rnE --include='*.h' "#include \"$folder($above)/" "src/$folder${floors[i]}" |
            grep -vE '^src/naval/debug/.*#include "debug/' |
            refuse "A header of the floor $folder${floors[i]} includes a floor above it" || status=1
    done
}
hold "" platform engine foundation player app screens progression shop battle settlement lobby naval debug program
hold battle/ tokens strikes troops sides ai mode
hold naval/ weapons ships island combat meta server states debug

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
exit $status
