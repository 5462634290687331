/*
 * Lays a few fields of the wall archers' own record over upgraded troop data. Everything else,
 * such as what ranks have raised, passes through from the argument.
 */
#include "battle/troops/WallArchers.h"

#include "battle/troops/SourceTroopsData.h"
#include "engine/data/DataTable.h"

namespace {

/// The file says only what their high place changes: their views and their aim.
struct WallArchers {
    // The default is the standard data of TROOP3, the same kind on foot.
    SharedTroopData unlikeArchers = SourceTroopsData::Standard().GetData(TroopKind::TROOP3);

    FIELDS(unlikeArchers)
};

const DataTable<WallArchers> table("tables/wall-archers.json");

} // namespace

const SharedTroopData& WallArchersData() {
    return table->unlikeArchers;
}

TroopData WallArchersData(const TroopData& upgraded) {
    const TroopData& posted = *WallArchersData();
    TroopData data = upgraded;
    data.capitanData = posted.capitanData;
    data.capturerData = posted.capturerData;
    data.warriorData.viewBoundData = posted.warriorData.viewBoundData;
    data.Missile().offsetTarget = posted.Missile().offsetTarget;
    return data;
}
