#include "battle/troops/WallArchers.h"

#include "battle/troops/SourceTroopsData.h"
#include "engine/data/DataTable.h"

namespace {

/// The file says only how they differ from archers on foot.
struct WallArchers {
    SharedTroopData unlikeArchers = SourceTroopsData::Standard().GetData(TroopKind::TROOP3);

    FIELDS(unlikeArchers)
};

const DataTable<WallArchers> table("tables/wall-archers.json");

} // namespace

const SharedTroopData& WallArchersData() {
    return table->unlikeArchers;
}

TroopData WallArchersData(const TroopData& upgraded) {
    TroopData data = *WallArchersData();
    data.Missile().mass *=
        upgraded.Missile().mass / SourceTroopsData::Standard().GetData(TroopKind::TROOP3)->Missile().mass;
    data.warriorData.warriorControllData.degreeRotatatePerSecond =
        upgraded.warriorData.warriorControllData.degreeRotatatePerSecond;
    return data;
}
