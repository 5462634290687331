/*
 * Plays the lobby from outside through NavalGame: the cases press buttons by their names, let time
 * pass, and then look at hints, pages, settings and the player's record. Reload followed by
 * FinishLoading builds the lobby anew in the running game, while Reopen serves the cases that ask
 * what has really been stored. Many cases change the record or the race directly and then reload,
 * because the lobby reads much of it only while it loads. The helpers at the top reach into the
 * race of the current visit.
 */
#include "battle/mode/state/BattleVisit.h"
#include "engine/Display.h"
#include "engine/input/Picking.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/paint/Image.h"
#include "engine/render/passes/EdgeSmoothing.h"
#include "engine/render/textures/Textures.h"
#include "engine/text/Localization.h"
#include "engine/ui/controls/DropDown.h"
#include "engine/ui/controls/TextInput.h"
#include "naval/meta/base/BazaUpgrade.h"
#include "naval/meta/fleet/ShipShortInfo.h"
#include "naval/meta/fleet/UpgradeShipRender.h"
#include "naval/meta/race/RaceForChest.h"
#include "naval/states/StateBazaUpgrade.h"
#include "naval/states/StateLoadGame.h"
#include "naval/states/frame/DownmenuRender.h"
#include "naval/states/frame/LobbyRender.h"
#include "platform/storage/Services.h"
#include "player/ShipKind.h"
#include "screens/leaders/LeaderboardRender.h"
#include "screens/top/TopMenuUI.h"
#include "screens/turns/Speak.h"
#include "shop/Shop.h"
#include "shop/screen/ShopRender.h"
#include "testing/NavalGame.h"

#include <doctest/doctest.h>

using namespace Tessaron;

namespace {

// The reference belongs to the race of the current visit. Fetch it anew after a reload or a
// battle, which build another one.
Racers& FieldOf(NavalGame& game) {
    return game.Lobby().FirstPage()->RaceTrack()->currentsRacerData;
}

// Needs a player in the field, as the result of the search is not tested.
Racer::Data& OwnRacer(NavalGame& game) {
    return *FindIf(FieldOf(game), &Racer::Data::player);
}

/// Loads the lobby for a player who comes from the battle that brings him to the chest.
void ReturnWithLastStep(NavalGame& game) {
    // One step short of the chest; the win below adds the missing one, 4 + 1.
    OwnRacer(game).position = 4;
    // Stored by hand, because the reload builds the race from what is stored and would otherwise
    // lose the new position.
    game.Lobby().FirstPage()->RaceTrack()->SaveRaceData();
    // Stands in for a real battle: the lobby finds this result while it loads, and moves the racer
    // by it.
    The<Settings>().SetText(
        "LastFightForRaceTrack",
        ToSmallJson(ResultBattle{.idWinner = game.Me().ID, .verdict = Verdict::WIN, .duration = 60}));
    game.Reload();
}

// A count of one catches a page that is missing as well as one left over from the visit before.
void CheckEachPageStandsOnce() {
    CHECK(The<Scene>().GetAll<LobbyRenderSettings>().size() == 1);
    CHECK(The<Scene>().GetAll<DownmenuRenderSettings>().size() == 1);
    CHECK(The<Scene>().GetAll<TopMenuUISettings>().size() == 1);
    CHECK(The<Scene>().GetAll<UpgradeShipRenderSettings>().size() == 1);
    CHECK(The<Scene>().GetAll<BazaUpgradeRenderSettings>().size() == 1);
}

} // namespace

TEST_CASE("tips and tabs go by the player's progress") {
    // The ships open with the first win and the island with the second, while the button to fight
    // needs just one finished battle, won or not: the second row has one finished and none won.
    // The hints are compared as one string, so their order counts too.
    const struct {
        int wins, finished, builds;
        const char* tips;
        bool ships, island;
    } stages[] = {{0, 0, 0, "Tip.Hello Tip.SelectBuilding ", false, false},
                  {0, 1, 0, "Tip.TryEnterFight Tip.SelectBuilding ", false, false},
                  {1, 1, 0, "Tip.EnterUpgradeShip Tip.SelectBuilding ", true, false},
                  {2, 2, 0, "Tip.EnterBaza Tip.SelectBuilding ", true, true},
                  {2, 2, 1, "Tip.OneMoreBattleFrigate ", true, true},
                  {3, 3, 1, "", true, true}};
    NavalGame game;
    game.Enter(0, 1);
    for (const auto& stage : stages) {
        // Replaces the whole record of fights; counters not named here fall back to their
        // defaults, so nothing is carried over from the row before.
        game.Me().Stats = {
            .FightsFinish = stage.finished, .FightsWin = stage.wins, .BazaUpgradesStart = stage.builds};
        game.Reload();
        game.FinishLoading();
        game.Seconds(0.5);
        CHECK(game.Tips() == stage.tips);
        CHECK(game.Lobby().Tabs()->OpenShipUpgrader()->interactable == stage.ships);
        CHECK(game.Lobby().Tabs()->OpenBaza()->interactable == stage.island);
        CHECK(game.CanPress("Fight") == (stage.finished > 0));
    }
}

TEST_CASE("a hint makes room for the leaderboard, and comes back after it") {
    NavalGame game;
    game.Enter(1, 300);
    const auto hint = StoreTips::Find("Tip.EnterUpgradeShip");
    // Three ways to leave the board: its own button again, its cross, and the tab of the sea.
    for (const std::string wayBack : {"Board", "Close", "Sea"}) {
        INFO(wayBack);
        game.Press("Board");
        CHECK_FALSE(hint->GetNode().ActiveInHierarchy());
        game.Press(wayBack);
        CHECK(hint->GetNode().ActiveInHierarchy());
    }
}

TEST_CASE("a locked tab says so") {
    NavalGame game;
    game.Enter(1, 300);
    // Makes sure that the words are not there before the tap.
    CHECK_FALSE(game.Shows("Not yet!"));
    // Tapped by its node, since with one win the island's tab is not interactable.
    game.Click(game.Lobby().Tabs()->OpenBaza()->GetNode());
    CHECK(game.Shows("Not yet!"));
}

TEST_CASE("a newcomer is led to a new rank only while he can pay it, and his button says why not") {
    // One coin on either side of the price of the first rank, 400.
    for (const int gold : {399, 400}) {
        CAPTURE(gold);
        NavalGame game;
        game.Enter(1, 300);
        game.Me().MoneyPoint = gold;
        // Five parts are enough for the lesson, which asks for four, so the gold alone tells the
        // two rounds apart.
        game.Me().FindPart("attack")->Count = 5;
        game.Reload();
        game.FinishLoading();
        CHECK(Strings::Contains(game.Tips(), "Tip.EnterUpgradeShip") == (gold == 400));
        game.Press("Ships");
        for (int part = 0; part < 2; ++part)
            game.Press("attack");
        game.Seconds(1);
        CHECK(Strings::Contains(game.Tips(), "Tip.SetupDetailToShip") == (gold == 400));
        CHECK(Strings::Contains(game.Tips(), "Tip.CanEnterLeaderboad") == (gold == 399));
        const auto buy = The<Scene>().Find("shun")->Find("Rows/Attack/Buy");
        CHECK(buy->Find("Ready")->ActiveSelf() == (gold == 400));
        game.Click(buy);
        game.Frames(3);
        // With a single win OfferGold opens no window, so these words have to stand on the page
        // itself.
        CHECK(game.Shows("Not enough gold") == (gold == 399));
        // The comparison gives 1 or 0, which is just the rank expected: one for 400 gold, none for
        // 399.
        CHECK(game.Me().Fleet.units.Find("shun")->attackSide->currentRank == (gold == 400));
    }
}

TEST_CASE("until the first rank is bought, the ships' page opens on the schooner, whom its lesson is about") {
    NavalGame game;
    game.Enter(1, 300);
    game.Me().FindPart("attack")->Count = 5;
    // The stored id of the ship that the page showed last.
    const auto shown = [] { return The<Settings>().GetText("LastSelectShipForUpgrade"); };
    game.Press("Ships");
    game.Press("Next");
    CHECK(shown() == "kamikaze");
    game.Reload();
    game.FinishLoading();
    game.Press("Ships");
    // The ship looked at last was another one, but its memory gives way while the schooner still
    // has rank 0.
    CHECK(shown() == "shun");
    game.Press("attack");
    game.Press("attack");
    // The button is found by the price written on it. From this purchase on the page returns to
    // the ship seen last, as the final check shows.
    game.Press("400");
    game.Press("Next");
    game.Press("Sea");
    game.Press("Ships");
    CHECK(shown() == "kamikaze");
}

TEST_CASE("whoever has given up is not told that he has won parts") {
    NavalGame game;
    game.Enter(1, 300);
    CHECK(Strings::Contains(game.Tips(), "Tip.EnterUpgradeShip"));
    // Back in the lobby, Greet finds the surrender in lastFight and holds the hint back, even if
    // the number of wins still fits.
    game.Round(Verdict::CAPITULATION);
    CHECK_FALSE(Strings::Contains(game.Tips(), "Tip.EnterUpgradeShip"));
}

TEST_CASE("the island's tutorial points at the button to build only while there is one") {
    NavalGame game;
    game.Enter(2, 600);
    game.Press("Island");
    // Waits before the tap, so that the page has come to rest, and after it, so that the next hint
    // has had time to appear.
    const auto tipsAfterTap = [&](int place) {
        game.Seconds(1.5);
        const Spot spot(game.Lobby().BasePage()->Page()->SlotOf(place)->Marker());
        // clamp returns its input unchanged only if that lies between 0 and the width, so this
        // fails for a marker beside the window, which a tap could not reach.
        CHECK(std::clamp(spot.pixel.x, 0.f, The<Display>().size.x) == spot.pixel.x);
        game.Click(spot);
        game.Seconds(1.5);
        return game.Tips();
    };
    CHECK(tipsAfterTap(20) == "Tip.SelectBuilding "); // Its next level is locked.
    CHECK(tipsAfterTap(8) == "Tip.Build ");           // Far from the empty place that the hand shows.
    game.Press("Close");
    CHECK(tipsAfterTap(25) == "Tip.Build ");
    game.Press("Close");
    game.Seconds(1);
    CHECK(game.Tips() == "Tip.SelectBuilding ");
    // The same place again: a window closed without building must not use the lesson up.
    CHECK(tipsAfterTap(25) == "Tip.Build ");
    game.Press("Build");
    game.Seconds(3);
    CHECK(game.Tips() == "Tip.Boost ");
    // The hint's text has to carry a time that starts with 0, and not an unfilled gap.
    CHECK(StoreTips::Find("Tip.Boost")->text->Text()->Text().starts_with("The builders need 0"));
}

TEST_CASE("each page has the camera and the sounds exactly while its tab is on") {
    NavalGame game;
    game.Enter();
    // The order holds five of the six moves from one tab to another; the sixth, from the sea to
    // the island, is the first press if the lobby opens on the sea.
    for (const std::string tab : {"Island", "Ships", "Sea", "Ships", "Island", "Sea"}) {
        INFO(tab);
        game.Press(tab);
        game.Seconds(1);
        const auto camera = Camera::Main()->GetNode().Parent()->name;
        CHECK(camera.starts_with(tab == "Island" ? "BaseCamera"
                                 : tab == "Sea"  ? "RaceCamera"
                                                 : "CameraRoot"));
        CHECK(The<Sounds>().IsPlaying("ambientTavern") == (tab == "Sea"));
        CHECK(The<Sounds>().IsPlaying("ambientWork") == (tab == "Ships"));
    }
}

TEST_CASE("the captain's greeting takes every touch, also beside the page") {
    NavalGame game;
    game.Enter(0, 0);
    // Wider than the page, so there is room on both sides of it.
    The<Display>().size = {1024, 768};
    game.Seconds(1);
    REQUIRE(game.Tips().starts_with("Tip.Hello"));
    // The outermost columns of the window. Both must hit the shade of the hint, or a tap there
    // would reach what lies behind it.
    for (const float x : {1.f, 1023.f})
        CHECK(Picking::At({x, 400}).node == StoreTips::Find("Tip.Hello")->GetNode().Find("Shade"));
}

TEST_CASE("beside the board the harbour goes on, but only while the board is in view") {
    NavalGame game;
    game.Enter();
    The<Display>().size = {1024, 768};
    // False both for a harbour that is absent and for one narrower than the window.
    const auto goesOn = [] {
        const auto harbour = The<Scene>().Find("BoardSurroundings(Clone)");
        return harbour && harbour->Get<RectTransform>()->ScreenRect().Size().x >= 1024;
    };
    CHECK_FALSE(goesOn());
    game.Press("Board");
    CHECK(goesOn());
    game.Press("Island");
    CHECK_FALSE(goesOn());
    game.Press("Sea");
    CHECK_FALSE(goesOn()); // It has closed the board.
}

TEST_CASE("the harbour behind the leaders is smooth in every window in which the world is") {
    NavalGame game;
    game.Enter();
    // A tall window of 870,800 pixels. The picture has to match its height of 1244 and still stay
    // within the number of pixels that the smoothing takes on.
    The<Display>().size = {700, 1244};
    game.Press("Board");
    const auto page = The<Scene>().Find("Leaderboard")->Get<Image>();
    const Texture& harbour = The<Textures>().Get(page->ShownSprite());
    CHECK(harbour.Height() == 1244);
    CHECK(harbour.Width() * harbour.Height() <= EdgeSmoothing::mostPixelsToSmooth);
}

TEST_CASE("the last step of a race and its prize are stored at once, and paid once") {
    NavalGame game;
    game.Enter();
    // Kept as an id and not as a reference, because the race it belongs to is replaced below.
    const auto rival = FindIf(FieldOf(game), [](const auto& racer) { return !racer.player; })->id;
    ReturnWithLastStep(game);
    // Once the setting is gone the lobby has used the result. The game is reopened right then,
    // before anyone has taken the chest.
    REQUIRE(game.Until([] { return !The<Settings>().Has("LastFightForRaceTrack"); }));

    game.Reopen();
    // The prize is in the record before Take is pressed.
    CHECK(game.Me().MoneyPoint == 1600);
    CHECK(game.Me().Stats.CountWinRace == 1);
    game.Press("Take");
    game.Press("Continue");
    // A new race has begun: the player is at its start, the field is full again with five racers,
    // and the old rival is not among them.
    CHECK(OwnRacer(game).position == 0);
    CHECK(FieldOf(game).size() == 5);
    CHECK(!FindBy(FieldOf(game), &Racer::Data::id, rival));

    // A result that cannot be read must neither stop the loading nor move the racer.
    The<Settings>().SetText("LastFightForRaceTrack", "{ broken");
    game.Reload();
    game.FinishLoading();
    CHECK(OwnRacer(game).position == 0);
}

TEST_CASE("a rank is paid once, and too little gold is told from the third win on") {
    NavalGame game;
    game.Enter();
    game.Me().FindPart("attack")->Count = 5;
    The<Settings>().SetInt("NumStepCircleBattle", 3);
    // Looks the slot up at each call, because reopening the game loads the record anew and a kept
    // reference would be stale.
    const auto& slot = [&]() -> auto& { return *game.Me().Fleet.units.Find("shun")->attackSide; };
    game.Press("Ships");
    for (int part = 0; part < 2; ++part)
        game.Press("attack");
    game.Seconds(1);

    // One coin short: the tap brings up the window that Close then shuts, and the rank stays at 0.
    game.Me().MoneyPoint = 399;
    game.Press("Buy");
    game.Press("Close");
    CHECK(slot().currentRank == 0);

    game.Me().MoneyPoint = 450;
    game.Press("Buy");
    game.Frames(3);
    // One bought rank takes one step off the counter, 3 - 1.
    CHECK(The<Settings>().GetInt("NumStepCircleBattle") == 2);
    game.Reopen();
    CHECK(slot().currentRank == 1);
    // 450 - 400, read after reopening, so both the payment and the rank have been stored.
    CHECK(game.Me().MoneyPoint == 50);
}

TEST_CASE("the list of ships shows a rank that has just been bought") {
    NavalGame game;
    // FillList leaves the list empty below four ships, so the case needs a player who owns at
    // least that many.
    game.Enter(5, 2000);
    game.Press("Ships");
    for (const char* button : {"attack", "attack", "Buy"})
        game.Press(button);
    game.Frames(3);
    // The list is hidden while a ship's page stands open, hence the search among all nodes.
    const auto card = game.Lobby().ShipList()->Root()->FindBelow("shun", Among::All);
    CHECK(card->Get<ShipShortInfoRender>()->rank->Text() == "1");
}

TEST_CASE("the settings' cross leaves their toggle ready for the next tap") {
    NavalGame game;
    game.Enter();
    // If the cross left the toggle on, the third press would switch it off and the settings would
    // stay closed.
    for (const char* button : {"Settings", "Close", "Settings"})
        game.Press(button);
    CHECK(game.StateIfIn<StateLobby>()->ShowsSettings());
}

TEST_CASE("a cancelled attack leaves the lobby usable, and a row of the board starts the next") {
    NavalGame game;
    game.Enter();
    game.Press("Fight");
    game.Press("Cancel");
    // Gives an attack that was not really stopped the time to leave the lobby after all.
    game.Seconds(3);
    REQUIRE(game.IsIn<StateLobby>());

    // Records whom the tapped row stands for, to compare with the opponent in the battle that
    // follows.
    std::string attacked;
    game.Lobby().FirstPage()->Leaderboard().AttackAtPlayer.Add(
        game, [&](const std::string& id, const std::string&) { attacked = id; });
    game.Press("Board");
    game.Press("Attack");
    game.AwaitBattle();
    CHECK(game.StateIfIn<StateBattle>()->Visit()->Fight->Player2ID == attacked);
}

TEST_CASE("the window of an attack that was cancelled late may outlive its lobby") {
    NavalGame game;
    game.Enter();
    game.Press("Fight");
    game.Seconds(1);
    // The reload follows at once, so the window of the attack may still be there when its lobby is
    // taken down.
    game.Press("Cancel");
    game.Reload();
    game.FinishLoading();
    CHECK(game.CanPress("Fight"));
}

TEST_CASE("after whatever loads the lobby anew, each page stands once") {
    // doctest runs the case from its start for each subcase, so each begins with a fresh game and
    // ends with the count of pages at the bottom.
    NavalGame game;
    game.Enter();

    SUBCASE("another language") {
        game.Press("Settings");
        game.Press("Languages");
        game.Press("Русский");
        CHECK(game.Reaches<StateLoadGame>());
        game.FinishLoading();
        CHECK(The<Localization>().Language() == "Russian");
        // The way leads through the loading of the whole game, which must bring back the same
        // player.
        CHECK(game.Me().Experience == 900);
    }
    SUBCASE("a deleted account") {
        game.Press("Settings");
        game.Press("Delete");
        game.Press("Yes");
        game.Press("Accept");
        game.Seconds(1);
        game.FinishLoading();
        // The fleet of a new player, so nothing of the old one has survived.
        CHECK(game.Me().Fleet.units.Ids() == std::vector<std::string>{"shun"});
        CHECK(game.Until([&] { return game.Tips().starts_with("Tip.Hello"); }, 1));

        // What he wins from then on is kept.
        game.Lobby().FirstPage()->StartFight().onClick.Raise();
        game.AwaitBattle()->Decide(Verdict::WIN);
        game.FinishLoading();
        game.Reopen();
        // The 300 of this one win. If the old account's 900 had come back, it would be 1200.
        CHECK(game.Me().Experience == 300);
        CHECK(OwnRacer(game).position == 1);
    }
    SUBCASE("the testers' name") {
        // Something for this name to wipe; the reload that follows has to find it gone, while the
        // name itself is kept like an ordinary one.
        The<Settings>().SetText("LimitedOfferShownToday", "3");
        game.Lobby().FirstPage()->Leaderboard().onCallChangeNickname.Raise();
        The<Scene>().Get<TextInput>()->SetText("TrialHand_GateKey");
        game.Press("Confirm");
        game.FinishLoading();
        CHECK(!The<Settings>().Has("LimitedOfferShownToday"));
        CHECK(game.Me().Name == "TrialHand_GateKey");
        CHECK(OwnRacer(game).name == "TrialHand_GateKey");
    }
    SUBCASE("the race switched off") {
        game.Shortcut("Race off");
        game.FinishLoading();
        // Without a race the leaderboard takes its place on the page, so there is no button to
        // open it, but its rows can be attacked.
        CHECK(!game.CanPress("Board"));
        CHECK(game.CanPress("Attack"));
    }
    CheckEachPageStandsOnce();
}

TEST_CASE("every ship, house and cannon is announced once, and has its picture") {
    NavalGame game;
    game.Enter();
    // Enough to unlock everything at one stroke. The first loading announces one window of each
    // sort, the second must stay silent.
    game.Me().Experience = 100'000;
    for (const std::string expected : {"NewBuilding NewCannon NewShip ", ""}) {
        game.windows.clear();
        game.Reload();
        game.FinishLoading();
        CHECK(game.windows == expected);
    }
    CHECK(game.Me().Fleet.units.Units.size() == ShipKind::All().size());
}

TEST_CASE("a new ship is presented again to who quits before he has confirmed it") {
    NavalGame game;
    game.Enter();
    // Takes one ship away, so that the loading has one to give and to present.
    game.Me().Fleet.units.Units.pop_back();
    game.Reload();
    REQUIRE(game.Until([&] { return game.CanPress("Ok"); }, 20));
    // The first reopening comes with Ok still untouched and has to present the ship again; the
    // second must not.
    for (const std::string expected : {"NewShip ", ""}) {
        game.Reopen();
        CHECK(game.windows == expected);
        game.windows.clear();
    }
}

TEST_CASE("the shop opens from the fifth win on, pays its gold once, and stays behind when a battle begins") {
    NavalGame game;
    game.Enter(4);
    CHECK(!game.CanPress("Plus"));
    // The button depends on the wins that the loading finds, so the lobby has to be loaded again.
    game.Me().Stats.FightsWin = 5;
    game.Reload();
    game.FinishLoading();

    game.Press("Plus");
    game.Seconds(1);
    CHECK(!game.CanPress("Ships"));
    // The shop belongs to the game and not to the lobby, so the reference still holds once the
    // battle has begun.
    const auto& shop = *game.GetGame()->Shop;
    // Raises the purchase directly instead of finding the product on the screen.
    shop.render->onBuyItem.Raise(*FindBy(shop.Products, &Product::ID, "gold1"));
    game.Press("OkOnly");
    CHECK(game.Until([&] { return game.Shows("2600"); }));
    // The bar has reached this sum above; the record must hold the same, or the gold was paid
    // twice or not at all.
    CHECK(game.Me().MoneyPoint == 2600);

    game.Shortcut("Turret fight");
    game.AwaitBattle();
    CHECK(!shop.render->IsOpen());
}

TEST_CASE("a race that ends as the player leaves is planned once") {
    NavalGame game;
    game.Enter();
    const auto race = [&]() -> RaceRecord& { return game.Lobby().FirstPage()->RaceTrack()->data; };
    race().SetStartRaceDate(The<Clock>().UtcNow() - TimeSpan::FromMinutes(30));
    ReturnWithLastStep(game);
    game.FinishLoading();
    // The start date is emptied when the race is closed, which is the sign that the next duration
    // has been planned.
    REQUIRE(game.Until([&] { return race().startRaceStringDate == ""; }, 30));
    const float planned = race().durationLastRace;
    // 0.8 * 31 is 24.8, and the tolerance lets it differ by a little under 0.8.
    CHECK(planned == doctest::Approx(0.8 * 31).epsilon(0.03));
    game.Reload();
    game.FinishLoading();
    // Compared exactly, since the stored plan has to be read back and not worked out again.
    CHECK(race().durationLastRace == planned);
}

TEST_CASE(
    "a rival's victory is told while a hint stands, and after the next start if the player has left before") {
    NavalGame game;
    game.Enter();
    ::Launch(Speak(Page::Race, StoreTips::Find("Tip.EnterFight")));
    auto& rival = *FindIf(FieldOf(game), [](const auto& racer) { return !racer.player; });
    rival.position = Racer::finish;
    OwnRacer(game).position = 1;
    // Made before the subcases, as the reload in one of them replaces the race that rival points
    // into.
    const auto winner = "1.  " + Racer::ShortName(rival.name);
    SUBCASE("he stays") {
        // The lobby has to notice the victory by itself in the course of play, so it gets up to a
        // minute.
        REQUIRE(game.Until([&] { return game.CanPress("Continue"); }, 60));
    }
    SUBCASE("he leaves") {
        // Without this the reload would bring back the positions from before the change.
        game.Lobby().FirstPage()->RaceTrack()->SaveRaceData();
        game.Reload();
        game.FinishLoading();
        REQUIRE(game.Until([&] { return game.CanPress("Continue"); }));
    }
    CHECK(game.Shows(winner));
    CHECK(game.Shows("This time your rivals were quicker."));
}

TEST_CASE("the chest that the player has won waits until he sees the race, and its gold for a tap") {
    NavalGame game;
    game.Enter();
    ReturnWithLastStep(game);
    game.FinishLoading();
    // Waits up to 20 seconds, so where it is expected to fail, the chest has stayed away for all
    // of that time.
    const auto chestOpens = [&] {
        return game.Until([] { return bool(The<Scene>().Get<RewardGoldChestSettings>()); }, 20);
    };
    game.Press("Ships");
    CHECK_FALSE(chestOpens());
    game.Press("Sea");
    game.Press("Board");
    CHECK_FALSE(chestOpens());
    game.GetGame()->Shop->Open();
    // The board is gone now, but the open shop still covers the race.
    game.Lobby().FirstPage()->Leaderboard().Hide();
    CHECK_FALSE(chestOpens());
    game.GetGame()->Shop->Close();
    ::Launch(Speak(Page::Race, StoreTips::Find("Tip.EnterFight")));
    // The race is in view at last. The hint launched just before must not hold the chest back.
    REQUIRE(chestOpens());

    // The record has the prize already, while the bar keeps it back until the player has tapped.
    CHECK(game.Me().MoneyPoint == 1600);
    CHECK_FALSE(game.Shows("1600"));
    // Kept as a point on the screen, because the second tap must land where the first one did,
    // whatever window stands there by then.
    const Vec2 spot = ScriptedFinger::Find("Take")->pixel;
    game.Click(spot);
    REQUIRE(game.Until([&] { return game.Shows("Continue"); }));
    game.Click(spot);
    game.Seconds(1);
    CHECK_MESSAGE(game.CanPress("Continue"), "a second tap has closed the next window unread");
    CHECK(game.Until([&] { return game.Shows("1600"); }));
}

TEST_CASE("the gold that lies in the closed chest buys nothing") {
    NavalGame game;
    game.Enter();
    ReturnWithLastStep(game);
    game.FinishLoading();
    game.Me().FindPart("attack")->Count = 5;
    game.Press("Ships");
    for (int part = 0; part < 2; ++part)
        game.Press("attack");
    // The rank expected is also the coin added: 1399 leaves 399 outside the chest and buys
    // nothing, 1400 leaves 400 and buys rank 1. The chest holds the other 1000.
    for (const int rank : {0, 1}) {
        game.Me().MoneyPoint = 1399 + rank; // The rank costs 400.
        game.Press("Buy");
        game.Frames(3);
        CHECK(game.Me().Fleet.units.Find("shun")->attackSide->currentRank == rank);
        // The failed purchase has opened the window about missing gold, which would be in the way
        // of the next tap.
        if (rank == 0)
            game.Press("Close");
    }
}

TEST_CASE("the question for a rating comes before the chest of a race, and not after a race that was lost") {
    for (const bool won : {true, false}) {
        CAPTURE(won);
        NavalGame game;
        // Set before the game is entered, so that there is a place to rate it when the question is
        // due.
        The<Services>().Set("reviewUrl", "https://example.org/review");
        game.Enter(9, 3000);
        // The battle below is won in both rounds. From 4 that win completes the race, while from 1
        // it does not, and a rival is at the finish already.
        OwnRacer(game).position = won ? 4 : 1;
        if (!won)
            FindIf(FieldOf(game), [](const auto& racer) { return !racer.player; })->position = Racer::finish;
        game.Lobby().FirstPage()->RaceTrack()->SaveRaceData();
        game.Press("Fight");
        game.Press("Fight"); // in the window of the two fleets
        game.AwaitBattle()->Decide(Verdict::WIN);
        game.FinishLoading();
        const auto comes = [&](const char* button) {
            return game.Until([&] { return game.CanPress(button); }, 20);
        };
        if (won) {
            // The question stands in front, so the chest must not come for 20 seconds; it follows
            // once the question has been answered.
            CHECK_FALSE(comes("Take"));
            game.Press("Already");
            CHECK(comes("Take"));
        } else {
            REQUIRE(comes("Continue"));
            // Closes the news of the lost race, so that a question, if one were waiting behind it,
            // could appear.
            game.Press("Continue");
            CHECK_FALSE(comes("Already"));
        }
    }
}
