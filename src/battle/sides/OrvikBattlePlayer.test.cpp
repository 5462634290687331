/*
 * Plays one side on a colony field, by finger through its cards and by code through `BuyTroop`.
 * `Table::Seat` puts together a side with chosen kinds and people; the tests then drag or tap
 * cards, let time pass and read the troops, the signs, the hand and the people left. Troops
 * dropped by finger go to lanes at x = -2.25, -0.75, 0.75 and 2.25, on which many expected numbers
 * rest.
 */
#include "battle/sides/OrvikBattlePlayer.h"

#include "battle/sides/cards/ShownDrag.h"
#include "battle/sides/cards/TroopsBuilderRender.h"
#include "battle/troops/SourceTroops.h"
#include "engine/core/Find.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Templates.h"
#include "platform/audio/RecordingAudio.h"
#include "testing/ColonyField.h"
#include "testing/LoggedErrors.h"
#include "testing/Near.h"

#include <doctest/doctest.h>

namespace {

using Kinds = std::vector<std::string>;
const Kinds threeKinds{"troop1", "troop2", "troop3"};

struct Table : ColonyField {
    Owned<OrvikBattlePlayer> player;

    // The data has to be complete before `Make`, because the constructor deals the hand from the
    // kinds and prices. No people come in by themselves afterwards, so tests can compare exact
    // amounts.
    void Seat(Kinds kinds, float people, Side side = Side::First) {
        auto data = SideTables::Player();
        data.kindUnits = std::move(kinds);
        data.priceUnits = SideTables::Prices();
        data.side = side;
        data.counterPeopleData.counterData = {people, 5000, 0};
        data.builderData.sourceData = SourceTroopsData::Standard();
        player = Make<OrvikBattlePlayer>(Spawn("sides/Player"), data, nullptr, 0, false);
        player->Activate();
        Seconds(0.5);
    }

    Ref<Node> Card(int index) const { return player->Builder->Render()->Slots().at(index)->Transform(); }
    Ref<CardLook> Look(int index) const { return Card(index)->Get<CardLook>(); }
    Kinds Hand() const { return player->Builder->AllAvailableTroops(); }
    static Vec2 Ground(float x, float z = 1) { return Camera::Main()->WorldToScreenPoint({x, 0, z}); }

    std::vector<float> TroopLanes() const {
        std::vector<float> xs;
        for (const auto& troop : player->Builder->Troops())
            xs.push_back(troop->Transform()->Position().x);
        return xs;
    }
};

} // namespace

// Drops at 0.9 go to 0.75 first. The next nearest is 2.25, 1.35 away, but an enemy stands there,
// so -0.75 follows at 1.65, then -2.25. The fourth drop finds no place and costs nothing.
TEST_CASE("a dropped card sends its troop from the nearest free place, until all are taken") {
    Table game;
    game.Seat(threeKinds, 1000);
    game.player->Builder->Source().Spawn({2.25f, 0, -3}, "troop6", Side::Second);
    for (int drop = 0; drop < 4; ++drop)
        game.Drag(game.Card(0), game.Ground(0.9f), 0.05);

    // The last value is the enemy, which the list gives after the side's own troops though it was
    // posted first.
    CHECK(game.TroopLanes() == std::vector{0.75f, -0.75f, -2.25f, 2.25f});
    CHECK(game.player->Builder->Troops().front()->Transform()->Position().z == doctest::Approx(-3));
    CHECK(game.player->People->Amount() == 1000 - 3 * game.player->CostTroop("troop1"));
    CHECK(game.player->StatisticsFight.troopsCreate == 3);
    CHECK(game.Hand() == threeKinds);
    CHECK_FALSE(game.Look(0)->taken);

    const auto mark = game.player->Builder->Render()->SpawnPlaceRender().at(2);
    // With all places taken the mark goes off and on by turns; hiding the bar must leave it off.
    CHECK(game.Until([&] { return !mark->ActiveSelf(); }, 0.6));
    CHECK(game.Until([&] { return mark->ActiveSelf(); }));
    game.player->Builder->Hide();
    CHECK_FALSE(mark->ActiveSelf());
}

// Each subcase runs the drag anew from the top, then breaks it off in its own way. The marker must
// go out while the finger is still down, and lifting it then sends nobody.
TEST_CASE("a dragged card shows its marker over the field, and costs nothing when it is brought back") {
    Table game;
    game.Seat(threeKinds, 100);
    const auto handle = game.Card(1)->FindBelow("Handle");
    const Vec3 home = handle->Position();

    game.FingerDown(game.Card(1));
    game.FingerTo(game.Ground(-2), 0.1);
    game.Seconds(0.2);
    const auto marker = The<Scene>().Find("Legion(Clone)");
    CHECK(game.Look(1)->taken);
    CHECK(marker->Position() == Near({-2.25f, 0.05f, -3}));

    SUBCASE("back to the bar") {
        game.FingerTo(game.Card(2), 0.1);
        CHECK(handle->Find("Troop")->ActiveSelf());
    }
    SUBCASE("the battle ends") {
        game.player->Deactivate();
    }
    SUBCASE("the bar is hidden") {
        game.player->Builder->Hide();
    }
    CHECK_FALSE(marker->ActiveSelf());
    game.FingerUp();
    CHECK(handle->Position() == home);
    CHECK_FALSE(game.Look(1)->taken);
    CHECK(game.player->People->Amount() == 100);
}

// An enemy's place carries its sign for as long as a card is held. The side's own squad shuts a
// place too, but its sign shows only while the finger is there. With no card held the signs appear
// only when all four places are taken.
TEST_CASE("a held card keeps to the free places, and shows which ones are shut") {
    Table game;
    game.Seat(threeKinds, 1000);
    auto& troops = game.player->Builder->Source();
    const auto post = [&](float x, Side side) { return troops.Spawn({x, 0, -3}, "troop6", side); };
    // One character for each place from -2.25 to 2.25, so "x---" means that just the first is
    // shut.
    const auto shut = [&] {
        std::string lanes;
        for (const auto& place : ViewBattlefield().PlacesSpawnZone1)
            lanes += place->Find("Shut")->ActiveSelf() ? 'x' : '-';
        return lanes;
    };
    const auto enemy = post(-2.25f, Side::Second);
    const auto friendly = post(-0.75f, Side::First);
    game.Seconds(0.6);
    CHECK(shut() == "----");

    game.FingerDown(game.Card(1));
    game.FingerTo(game.Ground(-2), 0.1);
    game.Seconds(0.2);
    const auto marker = The<Scene>().Find("Legion(Clone)");
    CHECK(shut() == "x---");
    // From -2 the places at -2.25 and -0.75 are nearer, but both are taken, which leaves 0.75.
    CHECK(marker->Position().x == doctest::Approx(0.75));
    game.FingerTo(game.Ground(-0.9f), 0.1);
    CHECK(shut() == "xx--"); // his own squad keeps this card out, too
    game.FingerTo(game.Card(2), 0.1);
    CHECK(shut() == "x---");
    game.FingerTo(game.Ground(-2), 0.1);

    // Under the resting finger.
    friendly->Die();
    // The finger has not moved, so the marker has to find the freed place by itself.
    game.Seconds(0.2);
    CHECK(marker->Position().x == doctest::Approx(-0.75));
    for (const float x : {-0.75f, 0.75f, 2.25f})
        post(x, Side::Second);
    game.Seconds(0.2);
    CHECK(shut() == "xxxx");
    // With nowhere to go the marker loses its ring and stays under the finger instead of at a
    // place.
    CHECK(!marker->Find("Ring")->ActiveSelf());
    CHECK(marker->Position().x == doctest::Approx(-2).epsilon(0.01));

    game.FingerUp();
    game.Frames(2);
    CHECK(game.Hand().size() == 3);

    // Nobody can be sent now, whatever he costs, and the signs go on telling why.
    CHECK(game.Look(0)->progress == 0);
    CHECK(game.Look(0)->affordable);
    CHECK(shut() == "xxxx");
    enemy->Die();
    CHECK(game.Until([&] { return game.Look(0)->progress >= 1; }, 0.2));
    CHECK(shut() == "----");
}

// Starts with 10 people, below the price, so the card is filled to 10 / price. A tap and a drag
// must both end without a troop and show the reason for less than three seconds.
TEST_CASE("a card that is too dear fills up, and can be dragged once it is paid for") {
    Table game;
    game.Seat(threeKinds, 10);
    const float price = game.player->CostTroop("troop1");
    CHECK(game.Look(0)->progress == 10 / price);
    CHECK_FALSE(game.Look(0)->affordable);
    for (const bool dragged : {false, true}) {
        dragged ? game.Drag(game.Card(0), game.Ground(0)) : game.Click(game.Card(0));
        CHECK(game.TroopLanes().empty());
        const auto why = game.Card(0)->FindBelow("Why", Among::All);
        CHECK(why->ActiveSelf());
        game.Seconds(3);
        CHECK_FALSE(why->ActiveSelf());
    }

    game.player->Deactivate();
    game.player->Activate();
    CHECK(The<RecordingAudio>().Count("card_ready") == 0);
    // Fills up exactly to the price, so the purchase below leaves nothing and the progress returns
    // to 0.
    game.player->People->Counter.Increase(price - 10);
    CHECK(The<RecordingAudio>().Count("card_ready") == 1);
    game.Drag(game.Card(0), game.Ground(0));
    CHECK(game.TroopLanes().size() == 1);
    CHECK(game.Look(0)->progress == 0);
}

// The hint comes after a tap, goes within two seconds and comes again. A drag that ends on the bar
// sends nobody, yet counts as tried and stops the hint for the ten seconds watched.
TEST_CASE("a player who only taps a card, or does nothing, is shown the drag until he has tried it") {
    Table game;
    game.Seat({"troop6", "troop1"}, 50);
    const auto hinting = [&] { return game.Card(1)->Find("Hint")->Get<Animator>()->StateName() == "show"; };
    game.Click(game.Card(1));
    CHECK(game.Until(hinting, 0.1));
    CHECK(game.Until([&] { return !hinting(); }, 2));
    CHECK(game.Until(hinting, 2));

    game.Drag(game.Card(1), game.Card(0));
    CHECK_FALSE(game.Until(hinting, 10));
}

// Each row gives the tapped card, the lanes held by enemies and the lane that the shown drag has
// to reach. The outer cards point to the outer lanes; with 2.25 taken the right one falls back to
// 0.75.
TEST_CASE("whoever copies the drag that a card shows sends its troop down the nearest free lane") {
    struct Shown {
        int card;
        std::vector<float> taken;
        float lane;
    };
    const std::vector<Shown> shown{{0, {}, -2.25f},      {2, {}, 2.25f},
                                   {2, {2.25f}, 0.75f},  {1, {-0.75f}, 0.75f},
                                   {1, {0.75f}, -0.75f}, {1, {-0.75f, 0.75f, 2.25f}, -2.25f}};
    for (const auto& [card, taken, lane] : shown) {
        CAPTURE(card);
        CAPTURE(lane);
        Table game;
        game.Seat(threeKinds, 1000);
        for (const float x : taken)
            game.player->Builder->Source().Spawn({x, 0, -3}, "troop6", Side::Second);
        game.Click(game.Card(card));
        const Vec2 end = game.Card(card)->GetInChildren<ShownDrag>(Among::All)->LetsGoAt();
        CHECK(end.x == doctest::Approx(game.Ground(lane, -3).x).epsilon(0.01));
        // Repeating the drag to the point where the hint lets go checks that the picture and a
        // real drop agree.
        game.Drag(game.Card(card), end, 0.05);
        const auto sent = ViewBattlefield::Troops(Side::First);
        REQUIRE(sent.size() == 1);
        CHECK(sent.front()->Transform()->Position().x == lane);
    }
}

// The two cards left move up and the new one comes last, while the slots keep their places. The
// new kind is compared with the hand before the drop, so neither the used card nor one still held
// may be drawn.
TEST_CASE("with more than three kinds a used card makes way for one that was not in the hand") {
    Table game;
    game.Seat(TroopKind::Ids(), 1000);
    for (int turn = 0; turn < 4; ++turn) {
        const Kinds before = game.Hand();
        const Vec3 firstPlace = game.Card(0)->Position();
        game.Drag(game.Card(0), game.Ground(ColonyField::lanes[turn]));
        game.Seconds(0.3);

        const Kinds after = game.Hand();
        REQUIRE(after.size() == 3);
        CHECK(Kinds{after[0], after[1]} == Kinds{before[1], before[2]});
        CHECK_FALSE(Holds(before, after[2]));
        CHECK(game.Card(0)->Position() == firstPlace);
        CHECK(game.Card(2)->ActiveSelf());
    }
}

TEST_CASE("a purchase counts only when its troop was built") {
    Table game;
    game.Seat(TroopKind::Ids(), 0, Side::Second);
    auto& player = *game.player;
    Kinds bought;
    player.onBuyShip.Add(game, [&](const std::string& kind) { bought.push_back(kind); });
    const Kinds hand = game.Hand(), all = TroopKind::Ids();
    const std::string absent = *FindIf(all, [&](const auto& kind) { return !Holds(hand, kind); });

    // For a price of 30 this makes 29.2 people: `CanBuyTroop` rounds up to 30 and agrees, but the
    // purchase fails.
    player.People->Counter.Increase(player.CostTroop(hand[0]) - 0.8f);
    CHECK(player.CanBuyTroop(hand[0]));
    CHECK_FALSE(player.BuyTroop(hand[0], {0, 0, 3}));
    player.People->Counter.Increase(500.8f);
    // One kind has a price but no card in the hand, the other no price at all, and neither attempt
    // may change the hand.
    CHECK_FALSE(player.BuyTroop(absent, {0, 0, 3}));
    CHECK_FALSE(player.BuyTroop("dragon", {0, 0, 3}));
    CHECK(game.Hand() == hand);

    CHECK(player.BuyTroop(hand[0], {0, 0, 3}));
    CHECK(player.BuyTroop(hand[1], {0, 0, 3})); // the enemy may stand on his own troops
    CHECK(bought == Kinds{hand[0], hand[1]});
    // Only the second kind is certain to be gone: the first was out of the hand at the second draw
    // and may have come back.
    CHECK_FALSE(player.isHaveTroop(hand[1]));

    CHECK(player.StatisticsFight.troopsCreate == 2);
    CHECK(player.StatisticsFight.resourceCollect == doctest::Approx(player.CostTroop(hand[0]) + 500));
    game.player.reset();
    CHECK(ViewBattlefield::Troops().empty());
}

// A purchase box is 1.3 times the walking size. For a troop about 0.7 wide it reaches 0.35 * 1.3 =
// 0.455 from the point, so 0.45 beyond the edge still touches and 0.46 does not. The height of 50
// has no effect, as the box is put at the height of the beach.
TEST_CASE("the player's purchases need more room than a drop, at whatever height") {
    Table game;
    game.Seat(threeKinds, 1000);
    REQUIRE(game.player->BuyTroop("troop1", {0, 0, -3}));
    const float edge = game.player->Builder->Troops().front()->WalkSize().Max().x;
    CHECK_FALSE(game.player->BuyTroop("troop1", {edge + 0.45f, 50, -3}));
    CHECK(game.player->BuyTroop("troop1", {edge + 0.46f, 50, -3}));
}

TEST_CASE("kinds without a price or a picture do not spoil the hand") {
    Table game;
    game.Seat({"Troop2", "dragon", "troop2", "troop1"}, 100);
    CHECK(TakeErrors("dragon") == 1);
    CHECK(game.Hand() == Kinds{"troop2", "troop1"});

    // Given straight to the builder with a price, the kind without a picture is logged once for
    // two calls, can be removed, and gets no slot.
    game.player->Builder->AddTroop("dragon", 5);
    game.player->Builder->AddTroop("dragon", 5);
    CHECK(TakeErrors("dragon") == 1);
    CHECK(game.player->Builder->Remove("dragon"));
    CHECK(game.player->Builder->Render()->Slots().size() == 2);
}

TEST_CASE("where the bar asks for it, a drag shows the power against each lane's enemy") {
    Table game;
    // The template has to be changed before `Seat`, which builds the bar from it.
    The<Templates>().Get("sides/cards/Bar")->Get<TroopsBuilderRenderSettings>()->showPower = true;
    game.Seat(threeKinds, 100);
    auto& source = game.player->Builder->Source();
    const auto enemy = source.Spawn({ColonyField::lanes[0], 0, 2}, "troop5", Side::Second);
    const auto& marks = game.player->Builder->Render()->SpawnPlaceRender();

    game.FingerDown(game.Card(0));
    game.FingerTo(game.Ground(0), 0.1);
    CHECK(marks[0]->GetInChildren<Wording>()->Text() ==
          std::to_string(Math::RoundToInt(source.CalculatePower("troop1", enemy->AttackMaterial()))));
    CHECK(marks[1]->GetInChildren<Wording>()->Text() == "???");
    game.FingerUp();
    CHECK_FALSE(marks[0]->GetInChildren<Wording>());
}
