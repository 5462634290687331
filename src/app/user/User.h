#pragma once

#include "engine/core/Reactive.h"
#include "engine/time/RoutineTask.h"
#include "player/fights/ResultBattle.h"
#include "player/profile/CommanderInfo.h"
#include "player/profile/Friends.h"
#include "player/profile/ResourcePackage.h"

#include <set>

class FlyFlagState;
class Game;
class Magnet;

/// The player in this run, and all that is known of him only there: it ends with him when another takes his
/// place. It is registered in `GameData` for as long as it lives.
class User : public Tracked {
public:
    /// The kind of resource that has reached its counter, or "" at the end, and the whole reward.
    using OnUpdateResource = std::function<void(const std::string& kind, const ResourcePackage&)>;

    /// The experience above which each rank begins.
    static constexpr std::array levels{0,         100,       500,        1'000,   2'000,   5'000,
                                       10'000,    15'000,    20'000,     50'000,  100'000, 150'000,
                                       200'000,   250'000,   300'000,    500'000, 750'000, 1'000'000,
                                       2'000'000, 3'000'000, 100'000'000};

    /// Never null: an empty record until the player's is loaded.
    Reactive<std::shared_ptr<CommanderInfo>> Info{std::make_shared<CommanderInfo>()};
    /// A quest pays gold (raised before it is added) or parts (after).
    Event<CommanderInfo&> onChangedInfo;

    std::vector<FriendData> friends;
    bool isConnectSocialPlatform = false;
    std::shared_ptr<ResultBattle> lastFight;
    /// The troops that the lobby shows.
    std::vector<GroupUnitInfo::Unit> allships;
    /// The next sign-in is not to be silent.
    bool tryChangeUser = false;
    /// The king greets him once in each run.
    bool isGreeted = false;
    /// The village's lessons that he has closed without doing what they ask for: they rest until the next
    /// start.
    std::set<std::string> refusedLessons;
    /// Troops made in the battles of this run.
    int BuildShips = 0;
    /// How often the shop was opened in this run.
    int OpenShop = 0;

    User();

    CommanderInfo& Profile() const { return *Info.Get(); }
    bool IsLoaded() const { return !Profile().ID.empty(); }
    bool IsPaying() const { return Profile().Payments > 0; }
    /// He has paid to be spared the videos.
    bool HasEndedVideos() const;
    /// From 1 to 21.
    int GetRank() const;

    void ActivateMagnet();
    /// Its flags become experience when it arrives.
    void Take(FlyFlagState& flyFlag);

    /// From now on, what the quest player collects goes into the record.
    void Load();

    /// Pays the gold for a video that was watched, and shows it.
    Routine Gold(Ref<Game> game, int amount, OnUpdateResource onUpdateResource);

private:
    Owned<Magnet> magnet;
};
