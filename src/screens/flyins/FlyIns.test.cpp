/*
 * Checks the life of a token, from the burst through the flight and back to its source.
 * `BurstGame` sets up a source, a landing point and a collector, and notes each token that is
 * spawned. The cases cover the limit of the pool and the ways in which a flight can end.
 */
#include "screens/flyins/ChestCoins.h"
#include "screens/flyins/ResourcesHoower.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

namespace {

struct BurstGame : StagedGame {
    Ref<Node> source = Spawn("rewards/CoinSource", canvas);
    Ref<Node> goal = Build(R"({"at": "top-left", "pos": [100, 50], "size": 1})", canvas);
    // Equal bounds take the chance out of the duration: each flight is planned for one second.
    Owned<ResourcesHoower> hoower = Make<ResourcesHoower>(
        goal, ResourcesHoower::ResourcesHoowerData{.speedMin = 1, .speedMax = 1, .curveChangePos = {}});
    std::vector<Ref<ResourceRender2D>> tokens;
    Owned<ChestCoins> coins;

    explicit BurstGame(int limit) {
        ChestCoins::ChestCoinsData data;
        data.sourceData.limitCurrentObjectSpawn = limit;
        coins = Make<ChestCoins>(source, data, "gold");
        coins->onSpawn.Add(*this, [this](ResourceRender2D& token) { tokens.emplace_back(token); });
    }

    void Burst() {
        coins->Spawn();
        // Longer than the 1.1 seconds of a burst, so its last token is out.
        Seconds(1.3);
    }
};

} // namespace

TEST_CASE("every wave has a token, and no more than 30 are out until some come back") {
    BurstGame game(0);
    game.Burst();
    // Limit 0 gives four waves of one token, and the single one at the end.
    CHECK(game.tokens.size() == 5);
    // Eight bursts ask for 40 tokens, but the pool stops at 30.
    for (int burst = 0; burst < 7; ++burst)
        game.Burst();
    REQUIRE(game.tokens.size() == 30);

    game.hoower->AddResource(game.tokens[0]);
    game.Seconds(1.1);
    game.Burst();
    REQUIRE(game.tokens.size() == 31);
    // Only one token came back, so the burst got just that one, and it is the same object.
    CHECK(game.tokens[30] == game.tokens[0]);
    CHECK(glm::distance(game.tokens[0]->Transform()->Position(), game.source->Position()) < 171);
}

TEST_CASE("a flight ends on its landing point, or early, and always hands its token back") {
    BurstGame game(20);
    game.Burst();
    const auto token = game.tokens[0];
    std::string heard;
    game.hoower->onHoowered.Add(game, [&](ResourceRender2D&) { heard += "arrived "; });
    token->onRelease.Add(game, [&] { heard += "released"; });
    game.hoower->AddResource(token);
    // A flight counts as arrived at 0.99 of its second, so nothing may be heard yet.
    game.Seconds(0.9);
    CHECK(heard == "");

    std::string expected = "arrived released";
    SUBCASE("left alone") {
        game.Seconds(0.15);
        CHECK(glm::distance(token->Transform()->Position(), game.goal->Position()) < 15);
    }
    SUBCASE("stopped") {
        game.hoower->Deactivate();
    }
    SUBCASE("the window is gone") {
        game.source->Destroy();
    }
    SUBCASE("the collector is gone") {
        game.hoower.reset();
        // The collector's own event dies with it, but the release hangs on the token and still
        // comes.
        expected = "released";
    }
    game.Frames();
    CHECK(heard == expected);
    CHECK((!game.hoower || game.hoower->Flights() == 0));
}
