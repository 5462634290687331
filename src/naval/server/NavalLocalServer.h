#pragma once

#include "player/local/FakeServerAPI.h"
#include "settlement/construction/UpgradeInfoData.h"

namespace Tessaron {

/// The server on this device for the naval game: the live one with ships for troops and an island for the
/// village. Its player and its ships stand in `tables/naval-player.json`.
class NavalLocalServer : public FakeServerAPI {
public:
    /// `upgrades` is all that can be built on the island.
    explicit NavalLocalServer(std::vector<UpgradeInfoData> upgrades);

    /// Adds one kind at a call. It joins the attack list if no ship of its class is there.
    Ref<RoutineTask> AddShip(Text userID, Reply<std::string> callback) override;
    /// Only saves: the page has raised the rank and taken the gold in the shared record.
    Request<bool> InstallPartShip(Text userID, Text tagShip, Text tagPart, int diffPrice) override;

    using FakeServerAPI::FinishFight;
    /// Pays what the windows of that outcome show, and pays it once. Without a fight it answers "No fight".
    Request<std::string> FinishFight(int idFight, Text idWinner, bool capitulation, bool draw,
                                     ModeBattle mode, const Statistics* statsPlayer1,
                                     const Statistics* statsPlayer2, bool repeat) override;

    Request<ShipQuest> LoadShipQuest() override;

private:
    const CommanderInfo& FirstProfile() const override;
    void AddLaterContent(CommanderInfo&) const override {}
    std::vector<Unit> Catalogue() const override;
    Parts EarnedBox(int type, int repeat) const override;
    Parts BoughtBox(int amount) const override;
    std::vector<Product> Assortment() const override;
    BuildTerms TermsOf(Text idStructure) const override;
    void Muster(CommanderInfo& player, CommanderInfo& opponent) const override;
    int ExperienceFor(const BazaInfo& base) const override;

    std::vector<UpgradeInfoData> upgrades;
};

} // namespace Tessaron
