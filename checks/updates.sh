#!/usr/bin/env bash
# After an update of a system header, which bears an old date, a change still builds.
set -euo pipefail
folder=$(mktemp -d)
trap 'rm -r "$folder"' EXIT

mkdir -p "$folder"/{system,game/src/{game,program,testing}}
cp -r CMakeLists.txt CMakePresets.json tools "$folder/game"
cd "$folder/game"
export CPATH=$folder/system
echo '#include <header.h>' >src/Precompiled.h
touch src/{PrecompiledEngine.h,game/Game.cpp,testing/{Game.cpp,Game.bench.cpp}}
echo 'int main() { return number; }' >src/program/Main.cpp

install_header() {
    echo "constexpr int number = $1;" >../system/header.h
    touch -d "$2" ../system/header.h
}
install_header 7 2020-01-01
tools/build release orvik
install_header 11 2021-01-01
echo '// changed' >>src/program/Main.cpp
tools/build release orvik
build/release/orvik && number=0 || number=$?
[ $number = 11 ] || { echo "The program was built with the old header"; exit 1; }
