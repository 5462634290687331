/*
 * Plays the roll button as a player would, by presses and waits on a scene bench, and checks what
 * the screen and the user's energy then show. The fixture finds the button, remembers the id of
 * the last card the user got, and reads the card, the counter and the hint from the scene. The
 * cases follow one roll through its stages: payment, recharge, the card's flight, its description,
 * and the clearing up when the button is switched off or rolled many times.
 */
#include "progression/cards/GachaButton.h"

#include "player/cards/GachaConfig.h"
#include "progression/cards/CardInfoPopupUI.h"
#include "progression/heroes/CardSpriteDB.h"
#include "screens/registry/GameInfoRegistredObject.h"
#include "testing/CardsBench.h"

namespace {

struct Rolling : CardsBench {
    Ref<GachaButton> roller = GachaButton::Instance();
    std::string lastId;

    Rolling() {
        user->OnGetCard().Add(*this, [this](const std::string& id) { lastId = id; });
    }

    Ref<Node> Card() const {
        // Searched anew at each call, so it gives null as soon as no card rests below the spawn
        // point.
        const auto view = roller->spawnPoint->GetInChildren<CardView>();
        return view ? Ref<Node>(view->GetNode()) : nullptr;
    }
    bool NoEnergy() const { return roller->button->GetNode().Find("Why")->ActiveSelf(); }
    // The counter's text goes on with markup after the number, so only the part before the first
    // '<' is compared.
    std::string Energy() const { return Strings::Split(TextOf(roller->energyCounter->GetNode()), '<')[0]; }
};

} // namespace

TEST_CASE_FIXTURE(Rolling, "every card of the lottery has a picture, a name and a description") {
    for (const auto& [rarity, pool] : GachaConfig::Pools())
        for (const auto& [id, weight] : pool) {
            const std::string card = id;
            CAPTURE(card);
            CHECK(!CardSpriteDB::GetSprite(card).empty());
            CHECK(The<Localization>().Has(card));
            CHECK(The<Localization>().Has(card + "Dsc"));
        }
}

TEST_CASE_FIXTURE(Rolling, "the button recharges for two seconds, and stays off while the energy is short") {
    CHECK(Energy() == std::to_string(user->Energy()));
    // 29 pays for two rolls, 29 to 19 to 9, and the 9 left over is one short of a third.
    user->SetEnergy(29);
    Press("ROLL");
    CHECK(Energy() == "19");
    Seconds(1);
    CHECK(roller->progressFill->fill == doctest::Approx(0.5).epsilon(0.06));
    // A click during the recharge neither pays nor shows the hint, since energy is not what is
    // lacking.
    Click(roller->button->GetNode());
    CHECK(user->Energy() == 19);
    CHECK(!NoEnergy());

    // Held across the second press: the handle turns null once the first card's node is destroyed.
    const auto first = Card();
    Press("ROLL", 1.2);
    CHECK(!first);
    // By now the recharge is long over, so only the 9 energy keeps the button off, with its fill
    // back at 0.
    Seconds(3);
    CHECK(!CanPress("ROLL"));
    CHECK(roller->progressFill->fill == 0);
    Click(roller->button->GetNode());
    CHECK(NoEnergy());

    user->AddEnergy(1);
    roller->ForceUpdateEnergy();
    Frames();
    CHECK(Energy() == "10");
    CHECK(CanPress("ROLL"));
}

TEST_CASE_FIXTURE(Rolling, "a card flies to where its target is seen at that moment, or shrinks in place") {
    // Markers already in the scene could claim the drawn card, so the only one left is the one
    // added below.
    for (const auto& marker : The<Scene>().GetAll<GameInfoRegistredObject>())
        marker->Destroy();
    Press("ROLL");
    Ref<Node> target;
    // The case runs from the start for each subcase, with a new fixture; the empty one leaves the
    // target null.
    SUBCASE("in the world") {
        target = Find("Castle");
    }
    SUBCASE("in the interface") {
        target = Find("Hero3");
    }
    SUBCASE("nowhere") {}
    // Tagged only after the press, so the target has to be looked up when the card leaves, not
    // when it is drawn.
    if (target)
        target->Add<GameInfoRegistredObject>()->tag = lastId;
    // An interface node's position is in pixels already, while a world node's must be projected
    // first.
    const Vec2 expected = target
                              ? (target->Get<RectTransform>() ? Vec2(target->Position()) : Spot(target).pixel)
                              : Vec2(Card()->Position());

    Vec2 lastSeen{0};
    // The comma stores the position and yields false, so the wait ends when the card is gone and
    // keeps its last place.
    CHECK(Until([&] { return !Card() || (lastSeen = Card()->Position(), false); }, 2.8));
    CHECK(glm::distance(lastSeen, expected) < 1);
}

TEST_CASE_FIXTURE(Rolling, "a tap on the drawn card opens its description") {
    Press("ROLL");
    Seconds(1);
    Click(Card());
    CHECK(The<Scene>().Get<CardInfoPopupUI>()->txtDescription->Text() == Localized(lastId + "Dsc"));
    CloseWindow();
    CHECK(!The<Scene>().Get<CardInfoPopupUI>());

    CHECK(!CardInfoPopupUI::Create("worker", "Attic"));
    CHECK(TakeErrors("Attic not found") == 1);
}

TEST_CASE_FIXTURE(
    Rolling, "hidden for a reason it takes no roll, and switched off it drops its card and recharges anew") {
    GachaButton::ShowButton(false, BlockerType::Wall);
    CHECK(!CanPress("ROLL"));
    CHECK(!Find("Energy"));
    GachaButton::ShowButton(true, BlockerType::Wall);

    Press("ROLL");
    Seconds(1.5);
    // Had the old recharge gone on, 0.5 seconds would finish it; a new one is still running after
    // 1.8 and done after 2.1.
    roller->GetNode().SetActive(false);
    roller->GetNode().SetActive(true);
    CHECK(!Card());
    Seconds(1.8);
    CHECK(!CanPress("ROLL"));
    Seconds(0.3);
    CHECK(CanPress("ROLL"));
}

TEST_CASE_FIXTURE(Rolling, "a thousand rolls leave as many nodes as one") {
    step = The<Clock>().longestStep = 0.7;
    const auto roll = [&](int times) {
        for (int i = 0; i < times; ++i) {
            // Energy for exactly one roll, so that 0 afterwards proves the click was taken.
            user->SetEnergy(10);
            roller->OnClick();
            REQUIRE(user->Energy() == 0);
            // Four to six frames of 0.7 seconds outlast the recharge, and the changing count lets
            // rolls meet earlier cards at different stages.
            Frames(4 + i % 3);
        }
        Seconds(10);
        return The<Scene>().Top().Descendants(Among::All).size();
    };
    const size_t once = roll(1);
    CHECK(roll(1000) == once);
}
