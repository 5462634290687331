/*
 * Reports names against the achievements of the spawned store, with a profile filled by hand.
 * Trophies sets the store before Load, which reads it, and a platform for completed achievements
 * to be reported to.
 */
#include "app/achievements/AchievmentTessaron.h"

#include "app/social/LocalPlatform.h"
#include "app/store/Store.h"
#include "testing/WholeGame.h"

#include <doctest/doctest.h>

namespace {

struct Trophies : HeadlessGame {
    Game game;
    User user;

    Trophies() {
        game.Store = Spawn("start/Store")->Get<OrvikStore>();
        game.SocialPlatform = Make<LocalPlatform>(std::nullopt);
        AchievmentTessaron::Load(game);
    }

    // Expects a name that Load has made an achievement for.
    const AchievmentSimple& Named(const std::string& name) const {
        return **std::ranges::find(game.Achievments, name, [](const auto& one) { return one->Name(); });
    }
};

} // namespace

TEST_CASE_FIXTURE(Trophies, "each reported name finds its rule") {
    user.Profile().Stats.FightsWin = 5;
    // Two wall1 give Wall a score of 2, the lack of a wall2 leaves Wall2 at 0, and all three
    // structures count for FirstUpgradeCastle.
    user.Profile().Baza.Structures = {{"wall1"}, {"wall1"}, {"wall3"}};
    user.friends.resize(3);

    struct Case {
        const char *reported, *name;
        float score;
        bool completed;
    };
    for (const auto& [reported, name, score, completed] :
         {Case{"Win5", "Win5", 5, true},
          {"Win50", "Win50", 5, false},
          {"Friend5", "Friend5", 3, false},
          {"Wall1", "Wall", 2, true},
          {"Wall2", "Wall2", 0, false},
          {"FirstUpgradeIsland", "FirstUpgradeCastle", 3, false},
          {"FirstUpgradeTroop", "FirstUpgradeTroop", 0, false},
          {"FirstUpgradeShip", "FirstUpgradeShip", 0, false}}) {
        CAPTURE(reported);
        AchievmentTessaron::Update(reported, user);
        CHECK(Named(name).CurrentScore() == score);
        CHECK(Named(name).IsCompleted() == completed);
    }
    AchievmentTessaron::Update("Dragon", user);
    CHECK(TakeErrors("Don't found achievment Dragon") == 1);
}

TEST_CASE_FIXTURE(Trophies,
                  "a completed achievement is saved though the platform never answers, and stays as it was") {
    user.Profile().Stats.FightsWin = 1;
    AchievmentTessaron::Update("FirstWin", user);
    // Loading anew drops the achievements in memory, so the score of 1 below has to come from the
    // settings.
    AchievmentTessaron::Load(game);
    // Nine wins would show as a score of 9 if a completed achievement still took updates.
    user.Profile().Stats.FightsWin = 9;
    AchievmentTessaron::Update("FirstWin", user);
    CHECK(Named("FirstWin").IsCompleted());
    CHECK(Named("FirstWin").CurrentScore() == 1);
}
