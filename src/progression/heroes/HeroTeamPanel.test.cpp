/*
 * Plays the hero column through a running scene: heroes are won as cards, faces are tapped, and
 * workshop screens choose among them. The fixture's helpers share one player and one panel, and go
 * through the same clicks as a player would. Faces turns the live rows into a short string, so
 * that a check can compare the whole column at once. The cards that Win returns are the ones in
 * the player's team, so their Place shows what a click has changed.
 */
#include "progression/heroes/HeroTeamPanel.h"

#include "progression/heroes/CardSpriteDB.h"
#include "progression/heroes/InfoHeroCardUI.h"
#include "testing/CardsBench.h"

namespace {

struct Heroes : CardsBench {
    Ref<HeroTeamPanel> panel = The<GameData>().Objects.Get<HeroTeamPanel>();

    std::shared_ptr<HeroCard> Win(const std::string& id, int cards = 1) {
        user->AddCard(id, cards);
        return user->Heroes().Get(id);
    }

    // The prefix length comes from the literal, less 1 for its closing null: "portraits/heroJudge"
    // at level 1 becomes "Judge1 ".
    std::string Faces() const {
        std::string faces;
        for (const auto& row : panel->cardButtons)
            if (row->icon->IsLive())
                faces += row->imgIcon->sprite.substr(std::size("portraits/hero") - 1) +
                         row->txtLevel->Text() + " ";
        return faces;
    }

    // Scene time passes on both sides of the click, so that what runs over time is done before the
    // next step. The row counts places in the list and must lie below its size.
    void TapFace(size_t row) {
        Seconds(0.3);
        Click(panel->cardButtons[row]->icon->GetNode());
        Seconds(0.5);
    }

    // The row is counted among the faces offered while choosing, where posted heroes are left out.
    void Post(const char* workshop, size_t row) {
        Open(workshop);
        Press("Choose");
        TapFace(row);
        CloseWindow();
    }
};

} // namespace

TEST_CASE_FIXTURE(Heroes, "a hero joins the column, and rises in his window for five cards") {
    CHECK(Faces() == "");
    Win("heroJudge");
    Win("heroRobin", 9);
    CHECK(Faces() == "Judge1 Robin1 ");

    TapFace(1);
    const auto window = The<Scene>().Get<InfoHeroCardUI>();
    CHECK(window->txtTitle->Text() == "Robin");
    CHECK(!window->abilityRows[3]->GetNode().ActiveSelf());
    CHECK(!CanPress("Dismiss"));
    Press("Upgrade");
    // The card that brought Robin into the team still counts: 9 - 5 = 4, too few for a second
    // upgrade.
    CHECK(user->GetCardCount("heroRobin") == 4);
    CHECK(window->abilityRows[0]->amount->Text() == "15.1%");
    CHECK(window->abilityRows[1]->amount->Text() == "2");
    CHECK(Faces() == "Judge1 Robin2 ");
    CHECK(!CanPress("Upgrade"));
    CloseWindow();
    // The reference turns empty once the window is gone.
    CHECK(!window);
}

TEST_CASE_FIXTURE(Heroes,
                  "a workshop chooses among the free heroes, and the one who is replaced is free again") {
    const auto general = Win("heroGeneral"), judge = Win("heroJudge");
    const auto screen = Open("Mill");
    Press("Choose");
    TapFace(0);
    CHECK(general->Place == HeroPlace::Mill);
    CHECK(screen->txtHeroSpeed->Text() == "10%");
    // The level 1 tool leaves 99% of the cycle and the hero takes 10% of that: a base of 3 seconds
    // gives 3 x 0.99 x 0.9 = 2.673.
    CHECK(screen->txtInterval->Text() == "2.67");

    // The column has sunk beneath the screen again.
    TapFace(1);
    CHECK(!The<Scene>().Get<InfoHeroCardUI>());

    Press("Choose");
    // The General holds the mill and is not offered, so the Judge moves up to row 0.
    CHECK(Faces() == "Judge1 ");
    TapFace(0);
    CHECK(general->Place == HeroPlace::None);
    CHECK(judge->Place == HeroPlace::Mill);

    // Leaving the choice must keep the post as it is and bring the posted hero back into the
    // column.
    Press("Choose");
    Press("CloseSelect");
    CHECK(Faces() == "General1 Judge1 ");
    CHECK(judge->Place == HeroPlace::Mill);
}

TEST_CASE_FIXTURE(Heroes, "who may choose a hero is pointed to the faces, or told that there is none") {
    Open("Mill");
    Press("Choose");
    CHECK(panel->tipNobodyFree->ActiveInHierarchy());
    CHECK_FALSE(panel->pointerToFaces->ActiveInHierarchy());
    // The hint has to change while the choice is already open, without choosing again.
    Win("heroJudge");
    CHECK_FALSE(panel->tipNobodyFree->ActiveInHierarchy());
    CHECK(panel->pointerToFaces->ActiveInHierarchy());
}

TEST_CASE_FIXTURE(Heroes, "a hero who has moved on keeps his new post when the old workshop is looked at") {
    const auto judge = Win("heroJudge");
    Post("Mill", 0);
    TapFace(0);
    CHECK(The<Scene>().Get<InfoHeroCardUI>()->txtPlace->Text() == "Mill");
    // Dismissing changes only the card's Place; the mill's slot may hold the card until it is next
    // compared with that Place.
    Press("Dismiss");
    CloseWindow();
    Post("Field", 0);

    CHECK(Open("Mill")->txtHeroSpeed->Text() == "-");
    CHECK(Workshop("Mill")->Slots()->Hero.Empty());
    // Emptying the old slot with Clear would set this to None, so the slot has to be dropped
    // without touching the card.
    CHECK(judge->Place == HeroPlace::Field);
}

TEST_CASE_FIXTURE(Heroes, "stored heroes that the game does not know get no picture and no extra row") {
    for (const char* id : {"hero/../key", "hero2", "hero3", "hero4", "hero5", "hero6"})
        Win(id);
    // More heroes than rows must end in one logged message, not in a read past the list.
    CHECK(TakeErrors("HeroTeamPanel: not enough CardButtons in list!") == 1);
    CHECK(CardSpriteDB::GetSprite("hero/../key").empty());
}
