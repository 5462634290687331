#include "app/store/Store.h"
#include "battle/mode/BattleTroopsModeData.h"
#include "engine/data/DataCheck.h"
#include "naval/combat/GridLevel.h"
#include "naval/combat/TessaronModeData.h"
#include "naval/meta/BazaUpgradeData.h"
#include "settlement/walls/ColonyUpgradeData.h"

// The one file that knows all tuning records, so that a change to one rebuilds only those who use it.

namespace {

/// A variant of a record stands beside it, in a file whose name begins the same.
template <class T> DataKind FilesOf(const std::string& name) {
    return {"tuning/" + name, [](const std::string& path) { The<DataFolder>().Read<T>(path); }};
}

const DataKind kinds[] = {
    FilesOf<BazaUpgradeData>("bazaUpgradeData"),    FilesOf<Tessaron::TessaronModeData>("modeData"),
    FilesOf<Tessaron::GridLevel>("gridLevel"),      FilesOf<ColonyUpgradeData>("colonyUpgradeData"),
    FilesOf<BattleTroopsModeData>("orvikModeData"),
};

} // namespace

BazaUpgradeData& StoreBase::BazaUpgradeData() {
    return *bazaUpgradeData;
}

Tessaron::TessaronModeData& StoreBase::ModeData() {
    return *modeData;
}

Tessaron::GridLevel& StoreBase::GridLevel() {
    return *gridLevel;
}
