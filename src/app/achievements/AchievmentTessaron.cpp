/*
 * Turns the player's profile into achievement scores and keeps completed achievements in the
 * settings. Load makes the achievements from the store and their saved states, then Init indexes
 * them by name. Update finds the rule for a reported name, reads the score from the user and
 * passes it on; when that completes the achievement, its handler saves the state and tells the
 * social platform. The index is shared by the run and refers to achievements that the game owns,
 * so it has to be filled before Update can find one.
 */
#include "app/achievements/AchievmentTessaron.h"

#include "app/Game.h"
#include "app/social/ISocialPlatformExt.h"
#include "app/store/Store.h"
#include "app/user/User.h"
#include "engine/core/Strings.h"
#include "platform/Console.h"
#include "platform/device/Device.h"
#include "platform/storage/Settings.h"

namespace {

using Score = std::optional<int>;
using Rule = Score (*)(const User&);

Score FightsWon(const User& user) {
    return user.Profile().Stats.FightsWin;
}

Score Friends(const User& user) {
    return std::ssize(user.friends);
}

Score Structures(const User& user) {
    return std::ssize(user.Profile().Baza.Structures);
}

template <int level> Score Walls(const User& user) {
    return std::ranges::count_if(user.Profile().Baza.Structures, [](const auto& structure) {
        return Strings::Contains(structure.id, "wall" + std::to_string(level));
    });
}

Score Troops(const User& user) {
    return std::ssize(user.Profile().Fleet.units.Units);
}

// Gives no score rather than 0 until the ship has a ranked attack or defence slot, so that Update
// leaves the achievement alone. Higher ranks still give 1.
Score FirstShipUpgraded(const User& user) {
    const auto ranked = [](const auto& slot) { return slot && slot->currentRank > 0; };
    const auto* ship = user.Profile().Fleet.units.Find("shun");
    return ship && (ranked(ship->attackSide) || ranked(ship->defence)) ? Score(1) : std::nullopt;
}

// Rules measure and don't judge: Win5 and Win50 get the same number of wins, and the goal belongs
// to the achievement. Keys are the names after OwnName, so a reported Wall1 is found under Wall.
const std::map<std::string_view, Rule> rules{
    {"FirstWin", FightsWon},
    {"Win5", FightsWon},
    {"Win50", FightsWon},
    {"Win100", FightsWon},
    {"Win1000", FightsWon},
    {"Friend1", Friends},
    {"Friend5", Friends},
    {"Friend10", Friends},
    {"Wall", Walls<1>},
    {"Wall2", Walls<2>},
    {"Wall3", Walls<3>},
    {"Wall4", Walls<4>},
    {"FirstUpgradeCastle", Structures},
    {"BigFleet", Troops},
    {"FirstUpgradeTroop", FirstShipUpgraded},
};

/// The base screen knows two achievements by other names.
std::string_view OwnName(std::string_view reported) {
    return reported == "Wall1" ? "Wall" : reported == "FirstUpgradeIsland" ? "FirstUpgradeCastle" : reported;
}

std::string SettingOf(const std::string& key) {
    return "achievment" + key;
}

AchievmentSimpleState SavedState(const std::string& key) {
    // Text that can't be read as a state starts the achievement at 0.
    auto state = FromJson<AchievmentSimpleState>(The<Settings>().GetText(SettingOf(key)))
                     .value_or(AchievmentSimpleState{.currentScore = 0});
    state.id = key;
    return state;
}

void Complete(Game& game, const AchievmentSimple& achievment) {
    // Saved before it is reported: the local platform never answers.
    The<Settings>().SetText(SettingOf(achievment.ID()), ToJson(achievment.StateData));
    game.SocialPlatform->ReportProgress(achievment.ID(), 100, [](bool saved) {
        Console::Info("Achievment is status save : {}", Strings::ToText(saved));
    });
}

} // namespace

void AchievmentTessaron::Load(Game& game) {
    game.Achievments.clear();
    for (const auto& data : game.Store->Achievments()) {
        // Saved progress is looked up by this key, so choosing another one here would lose sight
        // of it.
        const auto& key = The<Device>().platform == PlatformKind::IOS ? data.name : data.id;
        const auto& made = game.Achievments.emplace_back(Make<AchievmentSimple>(SavedState(key), data));
        made->onComplete.Add(game, [&game](const AchievmentSimple& done) { Complete(game, done); });
    }
    Init(game.Achievments);
}

void AchievmentTessaron::Init(const OwnedList<AchievmentSimple>& achievments) {
    auto& byName = The<AchievmentTessaron>().byName;
    byName.clear();
    // A name that is already there is refused, and the index keeps the achievements entered before
    // it.
    for (const auto& achievment : achievments)
        if (!byName.emplace(achievment->Name(), achievment).second)
            throw std::invalid_argument("two achievements are named " + achievment->Name());
}

void AchievmentTessaron::Update(std::string_view nameAchievment, const User& user) {
    const auto& byName = The<AchievmentTessaron>().byName;
    const auto name = OwnName(nameAchievment);
    const auto achievment = byName.find(name);
    if (achievment == byName.end())
        return Console::Error("Don't found achievment {}", nameAchievment);
    // A known name without a rule, such as FirstUpgradeShip, passes in silence, as does a rule
    // that gives no score.
    if (const auto rule = rules.find(name); rule != rules.end())
        if (const auto score = rule->second(user))
            achievment->second->Update(*score);
}
