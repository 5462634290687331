/*
 * Plays the troop page as a player would: parts are pressed into rows, ranks are bought, pages
 * turned, and the resulting texts compared. TroopGame boils rows, tips and dock down to short
 * strings, so that one check covers a whole state. Records such as gold, parts and ranks are
 * mostly set before OpenTroops, which then shows the page for them. The server and the video are
 * replaced where a case needs a refusal or has to decide when the video ends.
 */
#include "platform/storage/Settings.h"
#include "player/local/FakeServerAPI.h"
#include "player/parts/TroopParametersUtils.h"
#include "screens/tips/RefusalTip.h"
#include "screens/tips/Tip.h"
#include "testing/FramedGame.h"

#include <doctest/doctest.h>

namespace {

struct TroopGame : FramedGame {
    /// What a row of the shown page reads: its rank, its value, the missing parts and its button.
    std::string Row(const std::string& tag) const {
        const auto row = Page().GetUsePartRect(tag)->Root().Get<AbilityUnitSlotSettings>();
        const Node& buy = row->setup->GetNode();
        const auto counter = row->counterParts->GetNode().Get<Label>();
        // Count and tick are joined, so a row that showed both at once would read wrong and fail
        // the check.
        const auto parts =
            (counter->Enabled() ? counter->Text() : "") + (row->tick->ActiveSelf() ? "full" : "");
        // The first state that fits wins, and "too dear" is what remains when nothing else
        // explains a dead button. A row that waits and still shows its button gets words of its
        // own, so that the mix cannot pass for plain waiting.
        const char* button = row->waits->ActiveSelf() ? (buy.ActiveSelf() ? "waits, and sells" : "waits")
                             : !buy.ActiveSelf()      ? "none"
                             : row->playAdsLabel->ActiveSelf() ? "video"
                             : row->setup->interactable        ? "buy"
                             : row->lock->ActiveSelf()         ? "locked"
                                                               : "too dear";
        return Strings::Format("{0}, {1}, {2}, {3}", row->rank->Text()->Text(),
                               row->parameter->Text()->Text(), parts, button);
    }
    std::string WaitsFor(const std::string& tag) const {
        return Page().GetUsePartRect(tag)->Root().Get<AbilityUnitSlotSettings>()->waitsFor->Text();
    }
    // Joins the tags of all tips in view. Two at once would give a longer string than expected,
    // and none gives "".
    std::string Tips() {
        Seconds(0.8); // each waits for its turn
        std::string tags;
        for (const auto& tip : Page().Root()->GetAllInChildren<Tip>(Among::All))
            tags += tip->IsShown() ? tip->tag : "";
        return tags;
    }
    // Each name is followed by a space, the last one too.
    std::string Dock() const {
        std::string names;
        for (const auto& button : Page().Root()->GetAllInChildren<PartRenderSettings>())
            names += button->GetNode().name + " ";
        return names;
    }
    bool Plays(const std::string& effect) const {
        return Page().Root()->Find(effect + "/Pieces")->ActiveSelf();
    }
};

// Refuses in two ways, by answering no and by not answering at all, because the page has to give
// the parts back in both.
struct RefusingServer : FakeServerAPI {
    bool fails = false;

    Request<bool> UsePartShip2(Text, Text, Text) override {
        return fails ? Request<bool>::Failed("no line") : Request<bool>::Ready(false);
    }
};

/// A video that lasts until the test ends it.
struct HeldVideo : Tracked, IMyAdvertisement {
    // Kept from Show, so that the test can end the video with or without having watched it.
    Callback finish, close;

    bool IsOpen() const override { return false; }
    bool IsLoading(const std::string&) const override { return false; }
    bool IsLoaded(const std::string&) const override { return true; }
    bool IsCanShow(const std::string&) const override { return true; }
    void Load(const std::string&, const std::string&, Callback, OnFail) override {}
    void Show(const std::string&, const std::string&, Callback onFinished, Callback onClosed) override {
        finish = std::move(onFinished);
        close = std::move(onClosed);
    }
    void Update() override {}
};

} // namespace

TEST_CASE("the first visit: two parts and 400 gold buy a rank, with a tip at every step") {
    TroopGame game;
    // Has to differ from the 4 that is checked after the purchase.
    The<Settings>().SetInt("NumStepCircleBattle", 5);
    std::string events;
    The<Log>().onEvent.Add(game, [&](const auto& where, const auto& what, const Log::Parameters& values) {
        // Collects only spending, each value as "place.key=value ".
        for (const auto& [key, value] : values)
            events += what == "spend" ? where + "." + key + "=" + value + " " : "";
    });
    game.OpenTroops();
    // 136 is the value at rank 0, and the next rank makes it 148.
    CHECK(game.Row("attack") == "Rank 0, 136, 2 more, locked");
    const auto attackRow = game.Page().GetUsePartRect("attack")->Root().Get<AbilityUnitSlotSettings>();
    CHECK(attackRow->nextParameter->Text()->Text() == "→ 148");
    CHECK(game.Row("defence") == "Rank 0, 310, 2 more, locked");
    CHECK(game.Row("captured") == "Rank 0, 130, 2 more, locked");
    CHECK(game.Row("armormilitia") == "Rank 0, 0, 2 more, locked");
    const auto whyLocked = [&](const char* tag) {
        return game.TextAt(game.Page().GetUsePartRect(tag)->Root(), "Buy/Why/Label");
    };
    CHECK(whyLocked("attack") == "Tap the gear below. Battles bring more.");
    CHECK(whyLocked("captured") == "Battles bring new gear, and wins bring more");
    CHECK_FALSE(game.CanPress("defence"));
    CHECK(game.Tips() == "Tip.UsePartShip");

    game.Press("attack");
    CHECK(game.Page().Root()->Find("Flyer")->ActiveSelf());
    CHECK(game.Tips() == "Tip.MorePartShip");
    CHECK_FALSE(game.frame->tabs->Root()->Find("Tabs/Troops/Badge")->ActiveSelf());
    game.Press("attack");
    // The stack began with 6, and two presses took one each.
    CHECK(game.Me().FindPart("attack")->Count == 4);
    // The row is full now, so a further tap takes nothing and answers with a hint instead.
    game.Click(game.Page().Root()->Find("Dock/attack"));
    CHECK(game.Me().FindPart("attack")->Count == 4);
    CHECK(game.TextAt(game.Page().Root(), "Dock/attack/Why/Label") == "Now buy the next rank.");
    CHECK(game.Row("attack") == "Rank 0, 136, full, buy");
    CHECK(game.Tips() == "Tip.SetupDetailToShip");

    game.Press("Buy");
    CHECK(game.Tips() == "Tip.UpgradedShip");
    CHECK(game.Plays("RankUp"));
    // The other three parts are still at rank 0, so the rank rises but the troop's level does not.
    CHECK_FALSE(game.Plays("LevelUp"));
    // The next rank asks for 4 parts, and the row waits until the others have caught up.
    CHECK(game.Row("attack") == "Rank 1, 148, 4 more, waits");
    CHECK(game.WaitsFor("attack") == "Raise the others first");
    CHECK_FALSE(game.CanPress("attack"));
    CHECK(game.TextAt(game.Page().Root(), "Dock/attack/Why/Label") == "Raise the others first");
    // 600 gold less the 400 of the rank.
    CHECK(game.Me().MoneyPoint == 200);
    CHECK(The<Settings>().GetInt("NumStepCircleBattle") == 4);
    // The two parts are reported together as one spend of 2, after the gold.
    CHECK(events == "ShipUpgrade.value=400 ShipUpgrade.currency=gold ShipUpgrade.itemName=troop1_attack "
                    "Leaderboads.value=2 Leaderboads.currency=partship_attack Leaderboads.itemName=troop1 ");
    CHECK(Strings::Contains(game.screensLogged, "shipsup_usedpart_attack"));

    // No tip comes up behind a window.
    const auto window = game.Spawn("ui/Window", game.canvas);
    game.Seconds(3);
    CHECK(game.Tips() == "");
    window->Destroy();
    CHECK(game.Tips() == "Tip.CanEnterLeaderboad");
    CHECK_FALSE(game.Page().Root()->Find("Flyer")->ActiveSelf());
}

TEST_CASE("the tutorial heeds only the bar it speaks of, and passes what was done on an earlier visit") {
    TroopGame game;
    // Enough parts to fill a bar, but not the one that the tip speaks of, so the lesson stays
    // where it is.
    game.Me().FindPart("defence")->Count = 2;
    game.OpenTroops();
    game.Press("defence");
    CHECK(game.Tips() == "Tip.UsePartShip");
    // The bar is already full when the page opens, so the step of filling it is skipped.
    game.Militia().attackSide->countDetails = 2;
    game.OpenTroops();
    CHECK(game.Tips() == "Tip.SetupDetailToShip");
    // Without a video only gold can pay, so the tip to buy must not come up at 0 gold.
    game.frame->game->Advertisement.reset();
    for (const int gold : {0, 400}) {
        game.Me().MoneyPoint = gold;
        game.OpenTroops();
        CHECK(game.Tips() == (gold == 0 ? "Tip.CanEnterLeaderboad" : "Tip.SetupDetailToShip"));
    }
    // The pair is the rank and the parts in hand. A rank bought earlier leaves nothing to teach
    // here.
    game.Militia().attackSide = {1, 0};
    game.OpenTroops();
    CHECK(game.Tips() == "");
}

TEST_CASE("what a button answers lies clear of the lesson's words") {
    TroopGame game;
    game.OpenTroops();
    const auto area = [](const Ref<Node>& node) { return RectTransform::Of(*node).ScreenRect(); };
    int answers = 0;
    // Walks through the lesson by filling the bar and buying. An empty step only lets time pass,
    // and each stop needs a tip in view, since it is read without a check.
    for (const std::string step : {"", "attack", "attack", "Buy", ""}) {
        step.empty() ? game.Seconds(3) : game.Press(step);
        game.Seconds(0.8);
        const auto tip = *FindIf(StoreTips::Tips(), [](const auto& each) { return each && each->IsShown(); });
        CAPTURE(tip->tag);
        for (const auto& refusal : game.Page().Root()->GetAllInChildren<RefusalTip>()) {
            // Only a locked control answers with a bubble.
            if (refusal->GetNode().Get<Control>()->IsInteractable())
                continue;
            game.Click(refusal->GetNode());
            game.Seconds(0.2);
            // The other troops are out of view.
            if (!refusal->bubble->ActiveInHierarchy())
                continue;
            ++answers;
            CHECK(area(refusal->bubble).Intersection(area(tip->GetNode().Find("Bubble"))).IsEmpty());
        }
    }
    // Without this the case would also pass if no bubble had ever opened.
    CHECK(answers > 0);
}

TEST_CASE("armour fills its own row, and the last slot of a rank raises the level") {
    TroopGame game;
    auto& militia = game.Militia();
    // Leaves armour as the only slot below rank 1, so its purchase completes the rank. This
    // reference must not be used after the resize below, which may move the record it names.
    militia.attackSide = militia.defence = militia.capture = {1, 0};
    // Exactly what the first rank asks for.
    game.Me().FindPart("armorMilitia")->Count = 2;
    game.OpenTroops();
    // A card that is found meanwhile moves all records.
    game.Me().Fleet.units.Units.resize(40, TroopParametersUtils::Catalogue()[2]);
    CHECK(game.WaitsFor("attack") == "Raise Armour first");
    game.Press("armorMilitia");
    CHECK(game.Page().Root()->Find("Flyer")->ActiveSelf());
    game.Press("armorMilitia");
    game.Press("Buy");
    game.Frames(3);
    CHECK(game.Plays("LevelUp"));
    // The record is looked up anew, because the units have been moved since.
    CHECK(game.Militia().armor->currentRank == 1);
    CHECK(game.TextAt(game.Page().Root(), "Pages/Kinds/troop1/Stand/Level") == "Level 2");
    // All four slots are level again, so the row no longer waits for others and merely lacks
    // parts.
    CHECK(game.Row("attack") == "Rank 1, 148, 4 more, locked");
}

TEST_CASE("gold that is spent on one troop is missing on the others, and the top rank is the end") {
    TroopGame game;
    auto& militia = game.Militia();
    // At this rank the row offers no button, and its part in the dock cannot be pressed.
    militia.attackSide = militia.defence = militia.capture = militia.armor = {140, 0};
    auto& legion = *game.Me().Fleet.units.Find("troop2");
    // One press completes this bar, while the bar of defence is already full.
    legion.attackSide = {0, 1};
    legion.defence = {0, 2};
    game.OpenTroops();
    CHECK(game.Row("attack").ends_with("full, none"));
    CHECK_FALSE(game.CanPress("attack"));
    game.Press("Next");
    game.Seconds(0.5);
    game.Press("attack");
    game.Press("Buy");
    game.Frames(3);
    // 200 gold are left of 600, so a full bar alone is not enough.
    CHECK(game.Row("defence").ends_with("full, too dear"));
    // Goes past the locked buttons and asks for the ranks directly: one lacks the gold, the other
    // the parts as well. Neither may change the record.
    game.Page().onSetupPart.Raise("troop2", "defence");
    game.Page().onSetupPart.Raise("troop2", "captured");
    game.Frames(3);
    CHECK(game.Me().MoneyPoint == 200);
    CHECK(legion.defence->currentRank == 0);
}

TEST_CASE("with too little gold a video pays for the rank, if it is watched to its end") {
    for (const bool watched : {true, false}) {
        TroopGame game;
        game.frame->game->Advertisement = Make<HeldVideo>();
        const auto video = game.frame->game->Advertisement.As<HeldVideo>();
        // One short of the price, which is what brings the video up.
        game.Me().MoneyPoint = 399;
        game.Militia().attackSide->countDetails = 2;
        game.OpenTroops();
        CHECK(game.Row("attack") == "Rank 0, 136, full, video");
        game.Press("Buy");
        game.Seconds(1);
        // Starting the video must not grant anything yet.
        CHECK(game.Militia().attackSide->currentRank == 0);
        if (watched)
            video->finish();
        // Closing comes in both rounds, so only the finish can be what grants the rank.
        video->close();
        game.Seconds(6);
        CHECK(game.Row("attack") == (watched ? "Rank 1, 148, 4 more, waits" : "Rank 0, 136, full, video"));
        // The video replaces the whole price, so the 399 stay untouched either way.
        CHECK(game.Me().MoneyPoint == 399);
    }
}

TEST_CASE("parts that the server does not take go back to their stack") {
    for (const bool fails : {false, true}) {
        TroopGame game;
        auto server = Make<RefusingServer>();
        // Set before the server is handed over, since the move empties this pointer.
        server->fails = fails;
        game.frame->game->Server = std::move(server);
        game.OpenTroops();
        game.Press("attack");
        game.Frames(3);
        // The part left the stack with the press and is back after the refusal, in the record as
        // well as on the dock's label.
        CHECK(game.Me().FindPart("attack")->Count == 6);
        CHECK(game.Row("attack") == "Rank 0, 136, 2 more, locked");
        CHECK(game.TextAt(game.Page().Root(), "Dock/attack/Count/Label") == "×6");
    }
}

TEST_CASE("arrows and swipes turn one page at a time, and the last page shown is remembered") {
    TroopGame game;
    int offers = 0;
    game.OpenTroops();
    game.Page().ShowButtonShop([&] { ++offers; });
    // The second offer replaces the first, so the press further down counts once and not twice.
    game.Page().ShowButtonShop([&] { ++offers; });
    CHECK_FALSE(game.CanPress("Previous"));
    game.Press("Next");
    // Comes while the page is still turning and must not turn another one.
    game.Press("Next");
    game.Seconds(0.5);
    CHECK(game.Page().GetCurrentKindTroop() == "troop2");
    CHECK(game.screensLogged.ends_with("shipsup_opened shipsup_showship "));
    CHECK(game.Dock() == "attack defence captured armorLegion ");
    game.Press("Button");
    CHECK(offers == 1);

    // Gear that is dragged onto the troop turns no page.
    game.Drag({640, 1600}, {540, 500});
    game.Seconds(0.5);
    CHECK(game.Page().GetCurrentKindTroop() == "troop2");
    // The same short way to the left, but begun on the troop itself, does turn the page.
    game.Drag({700, 500}, {600, 500});
    game.Seconds(0.5);
    CHECK(game.Page().GetCurrentKindTroop() == "troop3");
    // This troop is not owned yet, so there is nothing to upgrade and no part in the dock.
    CHECK(game.Dock() == "");
    CHECK_FALSE(game.CanPress("Button"));
    CHECK(game.Page().Root()->Find("Pages/Kinds/troop3/Locked")->Position().x == 540);

    game.OpenTroops();
    // The page is remembered even though its troop is still locked.
    CHECK(game.Page().GetCurrentKindTroop() == "troop3");
    CHECK(game.Dock() == "");
    game.Page().OpenShip(TroopKind::All().back().id);
    CHECK_FALSE(game.CanPress("Next"));

    // With this name stored there must be no way back, and Next has to lead to troop1.
    The<Settings>().SetText("LastSelectShipForUpgrade", "dragon");
    game.OpenTroops();
    CHECK_FALSE(game.CanPress("Previous"));
    game.Press("Next");
    CHECK(game.Page().GetCurrentKindTroop() == "troop1");
}

TEST_CASE("every kind has a row for each part of its dock") {
    TroopGame game;
    // Owning the whole catalogue gives every kind a dock, which a locked one does not have.
    game.Me().Fleet.units.Units = TroopParametersUtils::Catalogue();
    game.OpenTroops();
    for (const auto& unit : game.Me().Fleet.units.Units) {
        game.Page().OpenShip(unit.id);
        if (unit.id == "troop3")
            CHECK(game.Row("speed").starts_with("Rank 0, 0%"));
        const auto parts = Strings::Split(Strings::Trim(game.Dock()), ' ');
        CHECK(parts.size() == 4);
        for (const auto& part : parts)
            CHECK(game.Page().GetUsePartRect(Strings::ToLower(part))->Root().ActiveSelf());
    }
    // The page's sound must end with it, for which two seconds are allowed.
    game.frame->troopPage.reset();
    game.Seconds(2);
    CHECK_FALSE(The<Sounds>().IsPlaying("ambientWork"));
}

TEST_CASE("the top bar counts the price of a rank off, also while it does not follow the record") {
    TroopGame game;
    // The bar no longer reads the record, so its 200 can only come from counting the 400 off the
    // 600 it showed.
    game.frame->bar->StopUpdate();
    game.Militia().attackSide->countDetails = 2;
    game.OpenTroops();
    game.Press("Buy");
    // Leaves the counting time to reach its end.
    game.Seconds(2.5);
    CHECK(game.frame->bar->Root()->Get<TopMenuUISettings>()->gold->Text() == "200");
}
