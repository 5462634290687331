/*
 * Checks how the enemy's army is derived from the player's wins and losses, and how battles and
 * gathering speed are kept. Each case starts its own headless game, and the settings carry the
 * state between calls.
 */
#include "engine/core/Globals.h"
#include "platform/storage/Settings.h"
#include "progression/difficulty/BalanceTroopManager.h"
#include "progression/difficulty/CircleComplexyManager.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

using namespace BalanceTroopManager;

// One unit with only its attack slot filled, so draws of other slots cost nothing.
Units Militia(int attackRank) {
    return {{.id = "troop1", .attackSide = GroupUnitInfo::Slot{attackRank, 3}}};
}

int EnemyRankAgainst(const Units& current) {
    Units enemy;
    CopyPreviousRanksUnits(current, enemy);
    return enemy.at(0).attackSide->currentRank;
}

} // namespace

TEST_CASE("the enemy fights with the army that the player last won with") {
    HeadlessGame game;
    CHECK(EnemyRankAgainst(Militia(4)) == 4);
    SaveLastUnitsToPref(Militia(4), true);
    // The lost battle must not replace the army of rank 4.
    SaveLastUnitsToPref(Militia(7), false);
    CHECK(EnemyRankAgainst(Militia(9)) == 4);

    // Some of these are no list of units at all, others leave none of a known kind; each must fall
    // back to the present army.
    for (const char* unreadable : {"null", "[{", "[]", "7", "[{}]", R"([{"id":"dragon"}])"}) {
        The<Settings>().SetText("LastUnitsP1", unreadable);
        CHECK(EnemyRankAgainst(Militia(9)) == 9);
    }
}

TEST_CASE("losses cost the enemy ranks, a quarter of them in attack, and never more than it has") {
    HeadlessGame game;
    const auto after = [](int rank, int losses) {
        auto enemy = Militia(rank);
        Complexity({}, enemy, losses);
        CHECK(enemy[0].attackSide->countDetails == 3);
        return enemy[0].attackSide->currentRank;
    };
    CHECK(after(5, 1) == 5);
    CHECK(after(2, 400) == 0);
    // Two of the eight slot names lead to the attack, so about 4000 / 4 = 1000 ranks go.
    CHECK(after(2000, 4000) == doctest::Approx(1000).epsilon(0.1));
    Units none;
    CHECK_NOTHROW(Complexity({}, none, 12));
}

TEST_CASE("battles are counted up to two, and the gathering speed has two defaults") {
    HeadlessGame game;
    CHECK(CircleComplexyManager::My().SpeedCollectResourceUser() == 2);
    CHECK(BalanceTroopManager::SpeedCollectResourceUser() == 0);
    // The third battle goes past the limit of 2.
    for (int battle = 0; battle < 3; ++battle)
        CircleComplexyManager::My().SaveWin();
    CHECK(The<Settings>().GetText("CircleComplexy_troop3") ==
          R"({"attackWins":2,"speedWins":2,"rotateWins":2,"defenceWins":2,"capturedWins":2})");
}
