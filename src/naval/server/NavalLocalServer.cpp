/*
 * Answers the naval game's requests on the device by filling in what the general local server
 * leaves open: the first profile, the ships on offer, the boxes, the building terms and the
 * opponent. The profile and the experience for buildings come from a data table, building times
 * and prices from the upgrades given to the constructor. Rewards are set on the current fight and
 * cut down to fit its outcome before the base class finishes it.
 */
#include "naval/server/NavalLocalServer.h"

#include "engine/core/Find.h"
#include "engine/core/Strings.h"
#include "engine/data/DataTable.h"
#include "naval/meta/fleet/RewardBox.h"
#include "player/ShipKind.h"
#include "player/local/Availability.h"
#include "player/parts/FleetData.h"
#include "player/server/KeptOnDevice.h"

namespace Tessaron {
namespace {

struct NavalPlayerTable {
    std::shared_ptr<const CommanderInfo> profile;
    OrderedMap<std::string, int> experienceFor;

    FIELDS(profile, experienceFor)
};

// The checks require a profile with at least one ship, and a known kind for each ship in it.
const DataTable<NavalPlayerTable> navalPlayer("tables/naval-player.json", [](const NavalPlayerTable& table) {
    RequireData(table.profile && !table.profile->Fleet.units.Units.empty(), "a \"profile\" with a ship");
    for (const auto& kind : table.profile->Fleet.units.Ids())
        RequireData(ShipKind::Find(kind), "a kind of ship, found \"" + kind + '"');
});

} // namespace

NavalLocalServer::NavalLocalServer(std::vector<UpgradeInfoData> upgrades) : upgrades(std::move(upgrades)) {
    The<ShopPage>().isInGame = true;
}

const CommanderInfo& NavalLocalServer::FirstProfile() const {
    return *navalPlayer->profile;
}

std::vector<GroupUnitInfo::Unit> NavalLocalServer::Catalogue() const {
    std::vector<Unit> ships;
    for (const auto& kind : ShipKind::All()) {
        auto& ship = ships.emplace_back(Unit{.id = kind.id, .expUnblock = kind.unlocksAt});
        // Each ship starts with a fresh slot for all five parts.
        ship.defence = ship.speed = ship.rotate = ship.attackSide = ship.capture = GroupUnitInfo::Slot();
    }
    return ships;
}

FakeServerAPI::Parts NavalLocalServer::EarnedBox(int type, int repeat) const {
    return RewardBox(type, RewardBox::GetRank(Me().Stats.FightsWin), repeat).parts;
}

FakeServerAPI::Parts NavalLocalServer::BoughtBox(int amount) const {
    return RewardBox(RewardBox::RankSplit, amount).parts;
}

// Left in, the goods for troops would count as the player's latest unlock, and push the boxes of parts out.
std::vector<Product> NavalLocalServer::Assortment() const {
    constexpr std::array placesForTroops{"market", "base", "doubleequip"};
    auto products = Products();
    std::erase_if(products, [&](const Product& product) { return Holds(placesForTroops, product.Place); });
    return products;
}

FakeServerAPI::BuildTerms NavalLocalServer::TermsOf(Text idStructure) const {
    // Both sides are compared in lower case, and the terms carry the lower-case id: "Building1" is
    // found and returned as "building1".
    const auto id = Strings::ToLower(idStructure);
    const auto* row = FindIf(upgrades, [&](const auto& each) { return Strings::ToLower(each.id) == id; });
    if (!row)
        throw std::out_of_range("Nothing on the island is named " + id);
    return {id, row->timeSec, row->costBoost};
}

void NavalLocalServer::Muster(CommanderInfo&, CommanderInfo& opponent) const {
    opponent.AttackShips = FleetData::RandomShips(opponent.Fleet.units.Ids());
    // Places without a finished structure go, and upgrades under way are dropped from the rest, so
    // the opponent has only what stands.
    std::erase_if(opponent.Baza.Structures, [](const auto& structure) { return structure.id.empty(); });
    for (auto& structure : opponent.Baza.Structures)
        structure.upgrade.reset();
}

int NavalLocalServer::ExperienceFor(const BazaInfo& base) const {
    int sum = 0;
    for (const auto& structure : base.Structures)
        for (const auto& [word, experience] : navalPlayer->experienceFor)
            if (Strings::Contains(structure.id, word))
                sum += experience;
    return sum;
}

Ref<RoutineTask> NavalLocalServer::AddShip(Text userID, Reply<std::string> callback) {
    auto& me = Me();
    const auto ships = Catalogue();
    // Takes the first kind in the catalogue's order that the experience unlocks and the fleet
    // lacks. If none is left, the answer is an empty text.
    const auto* due = FindIf(ships, [&](const Unit& ship) {
        return ship.expUnblock <= me.Experience && !me.Fleet.units.Find(ship.id);
    });
    if (!due)
        return callback.From(GET(""));

    // Compares classes, not ids: a second ship of a class already in the attack list joins the
    // fleet only.
    if (!FindBy(me.AttackShips, FleetData::GetTypeNumber, FleetData::GetTypeNumber(due->id)))
        me.AttackShips.push_back(due->id);
    return AddTroop(userID, due->id, std::move(callback));
}

Request<bool> NavalLocalServer::InstallPartShip(Text, Text, Text, int) {
    Save();
    return GET(true);
}

Request<std::string> NavalLocalServer::FinishFight(int idFight, Text idWinner, bool capitulation, bool draw,
                                                   ModeBattle mode, const Statistics* statsPlayer1,
                                                   const Statistics* statsPlayer2, bool repeat) {
    if (!fight)
        return GET("No fight");

    const bool won = idWinner == Me().ID && !draw, lost = idWinner != Me().ID && !draw;
    // Gold and the box of the winner are left only for a win in the classic mode. A win in another
    // mode and a draw still keep the experience.
    if (!won || mode != ModeBattle::Classic) {
        fight->RewardPoint = 0;
        fight->RewardPartsWin.clear();
    }
    if (lost)
        fight->RewardExp = 0;
    // The box for the loser stays only after a defeat that was fought out.
    if (!lost || capitulation)
        fight->RewardPartsFail.clear();

    auto answer = FakeServerAPI::FinishFight(idFight, idWinner, capitulation, draw, mode, statsPlayer1,
                                             statsPlayer2, repeat);
    // Letting go of the fight makes a second call answer "No fight" and pay nothing.
    fight.reset();
    return answer;
}

Request<ShipQuest> NavalLocalServer::LoadShipQuest() {
    return KeptOnDevice::Load(ShipQuest{"shun", "kamikaze", "frig", 1});
}

} // namespace Tessaron
