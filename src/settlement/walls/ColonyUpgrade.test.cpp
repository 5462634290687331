/*
 * Plays the walls of the base page through taps, presses and passing time, and checks what the
 * player sees, what he pays and who works. The Site fixture reads the wood, the builders and the
 * models on a place, and its Wait skips most of a build in one long frame. Cases start builds at
 * one or two places, then let them run out, boost them, or hide and reopen the page meanwhile.
 * Place 4 serves as a sink that keeps citizens busy, so that a case can set how many builders are
 * free.
 */
#include "battle/sides/walls/Wall.h"
#include "debug/monkey/CoveredControls.h"
#include "engine/paint/TextFaults.h"
#include "engine/render/drawables/MeshRenderer.h"
#include "engine/text/Localization.h"
#include "foundation/sound/SoundPlayer.h"
#include "player/WallKind.h"
#include "progression/heroes/HeroTeamPanel.h"
#include "settlement/base/CameraBaseSwipe.h"
#include "settlement/people/CitizenResourceWorker.h"
#include "settlement/people/UnitSpawner.h"
#include "settlement/walls/WallBuilders.h"
#include "testing/BaseBench.h"

#include <doctest/doctest.h>

namespace {

struct Site : BaseBench {
    int& Wood() const { return State().woodStorage->currentWood; }
    static int Builders(int place) {
        return std::ssize(CitizenResourceWorker::WorkingOn("Wall" + std::to_string(place)));
    }
    /// The model that is seen on the place, with a question mark while it is see-through.
    std::string Seen(int place) const {
        // Each model adds its name and a closing space, so the expected strings end in one. A
        // preview above an empty plot reads "wallRank1? wallPlot ".
        std::string seen;
        for (const auto& mesh : Slot(place).Transform->GetAllInChildren<MeshRenderer>())
            if (mesh->model.starts_with("wall"))
                seen += mesh->model + (mesh->material.color.a < 1 ? "? " : " ");
        return seen;
    }
    void StartBuild(int place) {
        TapPlace(place);
        Press("Build");
        Seconds(1);
    }
    /// Lets that much real time pass in one frame, and then the countdowns tick.
    void Wait(double seconds) {
        // One frame takes the whole time as its step. The usual step then returns for 1.2 seconds,
        // enough for a countdown to tick at least once, so Wait(90) lasts 91.2 seconds in all.
        const double usual = std::exchange(step, seconds);
        Frames();
        step = usual;
        Seconds(1.2);
    }
};

} // namespace

TEST_CASE_FIXTURE(Site, "a wall is previewed, paid with wood and builders, and stands when its time is up") {
    const float height = Walls().View()->GetNode().Position().y;
    CHECK(Seen(2) == "wallPlot ");
    TapPlace(1);
    TapPlace(2);
    CHECK(Walls().View()->GetNode().Position().y == doctest::Approx(height));
    // The second tap has to take the first place's preview away again.
    CHECK(Seen(1) == "wallPlot ");
    CHECK(Seen(2) == "wallRank1? wallPlot ");
    CHECK(Shows("Palisade"));
    CHECK(Shows("00:03:00"));
    CHECK(!CanPress("Roll"));

    Press("Build");
    CHECK(!CanPress("Boost"));
    CHECK(Wood() == 50);
    CHECK(Builders(2) == 3);
    CHECK(Me().Baza.At(2)->upgrade->id == "wall1");
    Wait(88.5);
    CHECK(Walls().CountWall() == 0);
    // About 180 - 88.5 - 1.2 = 90.3 seconds are left, so either reading can be right. Adding the
    // two bools demands exactly one of them.
    CHECK(Shows("01:30") + Shows("01:31") == 1);

    // Together with the first wait this makes 180.9 seconds, just past the three minutes of the
    // build.
    Wait(90);
    CHECK(Seen(2) == "wallRank1 ");
    CHECK(Me().Baza.At(2)->id == "wall1");
    // A build that runs its full time costs no gold.
    CHECK(Me().MoneyPoint == 3000);
    CHECK(Builders(2) == 0);
    CHECK(!Shows("Palisade"));
    CHECK(Shows("ROLL"));

    TapPlace(2);
    // The preview of the next level takes the place of the standing wall, which returns when the
    // drag closes the panel.
    CHECK(Seen(2) == "wallRank2? ");
    Drag({540, 600}, {540, 900}, 0.1);
    CHECK(Seen(2) == "wallRank1 ");
    CHECK(!Shows("Bound palisade"));
}

TEST_CASE_FIXTURE(Site, "the panel names what is short, and exactly enough will do") {
    Walls().AddWall(1, "wall1");
    // Sets the means, opens the panel and returns all it says. The texts are joined, so an equal
    // result also proves that no second reason is shown. On the way it checks that the marker is
    // gone while the panel is open, and is back after closing only if the level can be built.
    const auto offer = [&](int experience, int wood) {
        Me().Experience = experience;
        Wood() = wood;
        TapPlace(1);
        std::string said = CanPress("Build") ? "Build" : "";
        for (const char* text : {"Opens at 1400 flags", "Need wood", "Need builders"})
            said += Shows(text) ? text : "";
        const auto isMarked = [&] { return static_cast<bool>(Slot(1).Transform->FindBelow("Marker")); };
        CHECK_FALSE(isMarked());
        Press("Close");
        CHECK(isMarked() == (said == "Build"));
        return said;
    };
    CHECK(offer(1399, 300) == "Opens at 1400 flags");
    CHECK(offer(1400, 299) == "Need wood");
    // Leaves exactly three citizens free, which is just enough. The next call takes one more and
    // leaves two.
    WallBuilders::Send(4, WallBuilders::CountFree() - 3);
    CHECK(offer(1400, 300) == "Build");
    WallBuilders::Send(4, 1);
    CHECK(offer(1400, 300) == "Need builders");

    TapPlace(1);
    // From here the panel stays open, so the changes have to reach it by the frame update and not
    // by a new tap.
    WallBuilders::Release(4);
    Frames();
    CHECK(CanPress("Build"));
    Wood() = 299;
    Frames();
    CHECK(!CanPress("Build"));
    CHECK(Shows("Need wood"));

    // The last kind has no next level, so the panel has nothing to offer and says so.
    Walls().AddWall(1, WallKind::All().back().id);
    TapPlace(1);
    CHECK(Shows("The mightiest wall"));
    Press("Close");
    CHECK(!Shows("The mightiest wall"));
}

TEST_CASE_FIXTURE(Site, "a locked level stays locked to the eye while wood and people come and go") {
    Walls().AddWall(1, "wall1");
    TapPlace(1);
    REQUIRE(Until([&] { return Shows("Opens at 1400 flags"); }));
    // Turns the wood to the opposite of what it was, so that the shortage really changes whatever
    // amount the bench starts with.
    Wood() = Wood() > 0 ? 0 : 500;
    WallBuilders::Send(4, WallBuilders::CountFree());
    Frames();
    CHECK(Shows("Opens at 1400 flags"));
    Me().Experience = 1400;
    Frames();
    CHECK(Shows("Need wood") + Shows("Need builders") > 0);
}

TEST_CASE_FIXTURE(Site, "the panel of every level reads well in every language") {
    Wood() = 0;
    WallBuilders::Send(4, WallBuilders::CountFree());
    for (const auto& language : The<Localization>().Languages()) {
        The<Localization>().SetLanguage(language);
        for (const auto& kind : WallKind::All()) {
            // Switches between none and plenty from one kind to the next, so that both locked and
            // unlocked panels are laid out. Wood and builders are short throughout, which brings
            // up those texts too.
            Me().Experience = Me().Experience ? 0 : 1'000'000;
            Walls().AddWall(1, kind.id);
            Walls().SelectWall(1, "Wall");
            Frames(2);
            for (const auto& fault : TextFaults())
                FAIL_CHECK(fault);
        }
    }
}

TEST_CASE_FIXTURE(Site, "a boost finishes its own place and no other, and needs more gold than its price") {
    // Pays for three builds: 50 wood for the first level on place 1, 300 for its second and 50 for
    // place 2. The second level also needs the 1400 flags.
    Wood() = 600;
    Me().Experience = 1400;
    StartBuild(1);
    Press("Boost");
    Seconds(0.5);
    // The boost costs about 3000 - 2603 = 397 gold. The tolerance of some 5 gold allows for the
    // price sinking while the build runs.
    CHECK(Me().MoneyPoint == doctest::Approx(2603).epsilon(0.002));
    CHECK(Seen(1) == "wallRank1 ");
    StartBuild(1);
    Press("Close");
    StartBuild(2);

    Me().MoneyPoint = 390;
    REQUIRE(Until([&] { return Slot(2).Upgradestate->costBoost < 390; }));
    // Gold equal to the price is not enough. The price sinks with the time left, so the same gold
    // suffices a little later and the press below goes through.
    Me().MoneyPoint = Slot(2).Upgradestate->costBoost;
    Walls().SelectWall(2, "Wall");
    Seconds(0.85);
    CHECK(Shows("Finish now"));
    CHECK(!CanPress("Boost"));
    CHECK(Shows("Not enough gold"));
    Press("Boost");
    Seconds(0.5);
    CHECK(Me().Baza.At(2)->id == "wall1");
    CHECK(Builders(2) == 0);
    CHECK(Me().Baza.At(1)->upgrade);
    CHECK(Builders(1) == 3);
}

TEST_CASE_FIXTURE(Site, "a boost that the server refuses leaves the build running") {
    StartBuild(1);
    Me().MoneyPoint = 0;
    // Raises the event directly, because the button would not let a player without gold get this
    // far.
    Walls().onBoost.Raise(*Slot(1).Upgradestate);
    Seconds(2);
    CHECK(Walls().CountWall() == 0);
    CHECK(Slot(1).Build);
    CHECK(Shows("Not enough gold"));
}

TEST_CASE_FIXTURE(Site, "a build that ends leaves the panel of another place alone") {
    StartBuild(1);
    Press("Close");
    TapPlace(2);
    // Finish closes the panel only if its own place is selected, so the preview on place 2 has to
    // survive this.
    Wait(180);
    CHECK(Seen(1) == "wallRank1 ");
    CHECK(Seen(2) == "wallRank1? wallPlot ");
    Press("Build");
    CHECK(Builders(2) == 3);
}

// The lines before and after the subcases run anew with each of them, so all four ways of being
// away must lead to the same two walls, empty stock and free builders.
TEST_CASE_FIXTURE(Site, "builds outlast a hidden page and an absence") {
    StartBuild(1);
    Press("Close");
    StartBuild(2);
    CHECK(!Slot(3).Transform->FindBelow("Marker"));
    const int people = State().currentPopulation;

    SUBCASE("running builds go on with their builders, and are not offered again") {
        Away(100);
        CHECK(!CanPress("Roll"));
        CoveredControls covered;
        covered.Look();
        Seconds(2);
        CHECK(fmt::format("{}", fmt::join(covered.Look(), " ")) == "");
        CHECK(Builders(1) + Builders(2) == 6);
        Press("Close");
        TapPlace(1);
        CHECK(!Shows("Build"));
        // Of 180 seconds 100 went by in the absence and a few more in the steps around it. The
        // tolerance is just under 4 seconds.
        CHECK(Slot(1).Upgradestate->timeLeft == doctest::Approx(75).epsilon(0.05));
        Wait(80);
    }
    SUBCASE("builds that ran out during the absence stand") {
        Away(200);
        Seconds(1);
    }
    SUBCASE("a minimised window stops no builder") {
        LookAway(200);
        Seconds(1.5);
    }
    SUBCASE("nothing is finished while the page is hidden") {
        bench->Page()->Hide();
        Wait(200);
        // The time is long up, but the walls may only stand once the page is open again, when the
        // sound can be heard.
        CHECK(Walls().CountWall() == 0);
        bench->Reopen();
        Seconds(0.3);
        CHECK(SoundPlayer::IsSoundPlaying("finishedBuilding"));
    }
    CHECK(Seen(1) + Seen(2) == "wallRank1 wallRank1 ");
    CHECK(Me().Baza.At(1)->id + Me().Baza.At(2)->id == "wall1wall1");
    // Each build takes 50 wood, so two use up the 100 at the start.
    CHECK(Wood() == 0);
    CHECK(WallBuilders::CountFree() >= people);
}

TEST_CASE_FIXTURE(Site, "a build that the server has completed while the page was hidden stands, too") {
    Me().Experience = 1400;
    Wood() = 600;
    Walls().AddWall(1, "wall1");
    StartBuild(1);
    Press("Close");
    StartBuild(2);
    // Only the UTC clock jumps. Place 2 still gets its three minutes from the wait below, while
    // place 1 is looked at after the page has been reopened.
    The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromHours(5));
    Wait(180);
    CHECK(Seen(2) == "wallRank1 ");
    bench->Reopen();
    Seconds(1);
    CHECK(Seen(1) == "wallRank2 ");
    CHECK(Builders(1) == 0);
}

TEST_CASE_FIXTURE(HeadlessGame, "a sound waits, once, until the page is heard again") {
    BaseSounds sounds;
    sounds.PlayOrQueue("finishedBuilding");
    CHECK(!SoundPlayer::IsSoundPlaying("finishedBuilding"));
    sounds.Switch(true);
    CHECK(SoundPlayer::IsSoundPlaying("finishedBuilding"));
    sounds.Switch(false);
    // Lets the first sound run out, so that hearing it after the next switch could only mean that
    // it was played twice.
    Seconds(5);
    CHECK(!SoundPlayer::IsSoundPlaying("ambientBaza"));
    sounds.Switch(true);
    CHECK(SoundPlayer::IsSoundPlaying("ambientBaza"));
    CHECK(!SoundPlayer::IsSoundPlaying("finishedBuilding"));
}

TEST_CASE_FIXTURE(BaseBench, "the panel of a wall and that of a building are never open together") {
    TapPlace(3);
    Press("Build");
    Seconds(1);
    REQUIRE(Shows("Palisade"));
    Click(Village().GetNode().Find("BreadStorage/Stock/Face/Board"));
    Seconds(1);
    CHECK(Shows("Bread storage"));
    CHECK(!Shows("Palisade"));

    // The wall is still being built at this point, yet reopening the page must not bring its panel
    // back.
    bench->Reopen();
    Frames();
    CHECK(!Shows("Palisade"));
}

TEST_CASE_FIXTURE(Site,
                  "offers and heroes leave the view of a panel free, but a workshop can call the heroes") {
    Seconds(1);
    CHECK(CanPress("KeysButton"));
    TapPlace(2);
    // Longer than the fade at the edges needs, so the check sees its end.
    Seconds(1);
    CHECK(!CanPress("KeysButton"));
    const auto heroes = The<Scene>().Get<HeroTeamPanel>();
    heroes->OpenSelectMode(*heroes, {});
    Frames(2);
    CHECK(CanPress("CloseSelect"));
    heroes->CloseSelectMode();
    Press("Close");
    Seconds(1);
    CHECK(CanPress("KeysButton"));
}
