#pragma once

#include "lobby/hexmap/HexMapLoader.h"
#include "player/fights/ResultBattle.h"
#include "player/profile/CommanderInfo.h"

class FakeServerAPI;
class Turn;
class User;

namespace Orvik::Hexmap {

/// The player's way over the levels. While a level stands, its map owns the number of soldiers, and each
/// change goes into the player's record at once; without a level the record alone counts.
class Campaign : public Tracked {
public:
    using Battle = HexMapManager::Battle;

    /// A level stands, at the start or after a change. The record has been counted and saved.
    Event<HexMapManager&> onLevel;
    /// There is no further level.
    Event<> onOver;

    /// The server is null where another keeps the player's record.
    Campaign(HexMapLoader& loader, Ref<User> player, Ref<FakeServerAPI> server);

    /// Puts up the level that the record names, as it was left. False where there is none.
    bool SetupHexMap();
    /// Puts up the next one, behind clouds.
    void ChangeLevel();
    bool IsChangingLevel() const { return loader->LoadingNewMap(); }
    /// Null without a level.
    Ref<HexMapManager> Map() const { return loader->mapManager; }

    /// Sends the opponent's general against a player who has won often enough.
    void CallGeneral();
    /// Takes soldiers in at home whom the record has counted already.
    void TakeIn(int recruits);
    /// Whether there is something to fight about.
    bool MayFight() const;
    /// The player leads a battle himself. That is stored, so that it counts however it ends, also by a quit.
    static void BeginFight(int idFight);
    /// Ends the battle that the player's last fight was about, with the verdict of that fight. One that was
    /// given up or cut off goes on. All that go on get their time anew, for nobody looked after them.
    void SettleLastFight();
    /// Has the map saved together with the player's record. After each change of the record that belongs to
    /// the map.
    void Save();

private:
    CommanderInfo& Me() const;
    void Listen(HexMapManager& map);
    /// Nothing else comes until he has seen it.
    Routine ShowOutcome(Owned<Turn> turn);
    void Count(const HexBattle& battle);
    /// Into the record: at once, for whoever reads it in this frame; and again when it is stored, since one
    /// from the cloud may have taken its place.
    void CountArmy() const;
    void WriteMap() const;

    Ref<HexMapLoader> loader;
    Ref<User> player;
    Ref<FakeServerAPI> server;
    /// Of the level that stands. The record is ahead of it while the clouds close.
    int level = 0;
    /// Until it is settled.
    std::optional<ResultBattle> lastFight;
    /// Taken at once, for its outcome comes before all that the loading brings.
    Owned<Turn> turnOfLastFight;
};

} // namespace Orvik::Hexmap
