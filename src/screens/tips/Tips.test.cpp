/*
 * Plays through tips, dialogues, tap hints, the camera offset and refusal tips in a headless game
 * whose time moves only as the cases ask. `TipPage` builds a canvas and a page with the given
 * children. The cases then show, tap or hide them, let some time run, and look at the nodes, the
 * labels and the number of callbacks.
 */
#include "app/markers/RegisteredText.h"
#include "screens/registry/GameInfoRegistredObject.h"
#include "screens/registry/GameRegister.h"
#include "screens/tips/CameraOffset.h"
#include "screens/tips/Dialogue.h"
#include "screens/tips/IDialogueCamera.h"
#include "screens/tips/TapHint.h"
#include "screens/tips/Tip.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

#include <doctest/doctest.h>

namespace {

// The canvas is built before the constructor's body puts the page in it. `count` holds `this`, so
// the fixture has to stay where it was made.
struct TipPage : HeadlessGame {
    Ref<Node> canvas = Build(R"({"name": "Canvas", "Canvas": {}})");
    Ref<Node> page;
    int finished = 0;
    std::function<void()> count = [this] { ++finished; };

    explicit TipPage(const std::string& children) {
        // The keys have to be there before the page is built, because a tip whose text key is
        // unknown is refused.
        Data("texts/English/tips.json", R"({"A": "", "B": ""})");
        page = Build(R"({"name": "Page", "at": "fill", "children": [)" + children + "]}", canvas);
    }
};

struct ShiftedCamera : Component, IDialogueCamera {
    // Differs from the offset the dialogue asks for, so a camera that is never told fails the
    // test.
    Vec3 offset{9};

    void ApplyDialogueOffset(Vec3 next) override { offset = next; }
};

} // namespace

TEST_CASE("a tip is never seen before it is shown, lets touches through, and ends at its cross") {
    TipPage game(R"({"name": "Under", "at": "top", "pos": [0, 260], "size": 100, "Button": {}},
        {"from": "tips/Hand", "Tip": {"tag": "Common.Continue", "skip": "Bubble/Skip"},
         "into": "Bubble", "children": [{"from": "tips/Skip"}]})");
    // The letter case of the tag does not matter, and the tip has switched itself off in `Awake`.
    CHECK(!StoreTips::Find("common.continue")->GetNode().ActiveSelf());
    CHECK(!StoreTips::Show("Tip.Unknown"));
    // Each kind has a list of its own, so a `Tip` is not found among the dialogues.
    CHECK(!DialogueManager::Find("Common.Continue"));

    const auto tip = StoreTips::Show("common.continue", game.count);
    game.Seconds(0.5);
    CHECK(tip->text->Text()->Text() == "Continue");
    // The button lies beneath the tip, which has to let the press through.
    CHECK(game.CanPress("Under"));
    game.Press("Skip");
    game.Seconds(0.5);
    CHECK(game.finished == 1);
    CHECK(!game.CanPress("Skip"));
}

TEST_CASE("a tip that has no text is refused") {
    // Without a `textKey` the tag is the key, and there is no text "C". The second page passes
    // because its `textKey` is "A".
    CHECK_THROWS_WITH_AS(TipPage(R"({"from": "tips/Bubble", "Tip": {"tag": "C"}})"),
                         doctest::Contains("\"C\""), DataError);
    CHECK_NOTHROW(TipPage(R"({"from": "tips/Bubble", "Tip": {"tag": "C", "textKey": "A"}})"));
}

TEST_CASE("a tip follows its page: shown while it is off, and cut off while it fades") {
    TipPage game(R"({"from": "tips/Bubble", "Tip": {"tag": "A", "skip": "Bubble/Skip"},
                     "into": "Bubble", "children": [{"from": "tips/Skip"}]})");
    // `Show` can only record its state while the page is off. The clip starts when the page
    // returns, however long that takes.
    game.page->SetActive(false);
    const auto tip = StoreTips::Show("A");
    game.Seconds(1);
    game.page->SetActive(true);
    game.Seconds(0.5);
    CHECK(game.CanPress("Skip"));

    tip->Hide();
    // Cuts the hide clip off half way. `shown` is false by now, so `OnEnable` switches the tip off
    // instead of leaving it half faded.
    game.page->SetActive(false);
    game.page->SetActive(true);
    CHECK(!tip->GetNode().ActiveSelf());
}

TEST_CASE("a rewinding tip is switched off after its clip, unless it is shown again") {
    TipPage game(R"({"from": "tips/Bubble", "Tip": {"tag": "A", "hidenClip": "Hide", "rewind": true}})");
    const auto tip = StoreTips::Show("A");
    tip->Hide();
    // The clip is still running backwards, and the nodes stay on until its timer ends.
    CHECK(tip->GetNode().ActiveSelf());
    // Comes before the timer of the hide has run out and cancels it, so the tip is still on a
    // second later.
    tip->Show();
    game.Seconds(1);
    CHECK(tip->GetNode().ActiveSelf());
    tip->Hide();
    game.Seconds(1);
    CHECK(!tip->GetNode().ActiveSelf());
}

TEST_CASE("a detached tip stands after its neighbour or last, returns, and ends with its page") {
    TipPage game(
        R"({"from": "tips/Bubble", "Tip": {"tag": "A", "detachTheTip": true, "siblingIndexAfter": "Page"}},
                    {"from": "tips/Bubble", "Tip": {"tag": "B", "detachTheTip": true, "siblingIndexAfter": "None"}})");
    game.Build(R"({"name": "Window"})", game.canvas);
    // The canvas holds the page at 0 and the window at 1. B finds no neighbour and goes last, to
    // 2. A then moves in after the page, to 1, which pushes the window to 2 and B to 3.
    const auto b = StoreTips::Show("B"), a = StoreTips::Show("A");
    CHECK(a->GetNode().SiblingIndex() == 1);
    CHECK(b->GetNode().SiblingIndex() == 3);
    // Shown a second time while it is detached, A must still remember the page as its parent, and
    // not the canvas.
    a->Show();
    a->Hide();
    CHECK(a->GetNode().Parent() == game.page);
    // A is back in the page and goes with it. B stands on the canvas and is destroyed through the
    // page's notificator, so only the window is left.
    game.page->Destroy();
    CHECK(!b);
    CHECK(game.canvas->ChildCount() == 1);
}

TEST_CASE("a dialogue switches its markers, shifts the camera, and ends by the deed that it waits for") {
    TipPage game(
        R"({"name": "Marker", "GameInfoRegistredObject": {"tag": "Hand", "gameObjectsForActivate": [".", "Hand"]},
                     "children": [{"name": "Hand", "active": false}]},
        {"name": "Glow", "active": false},
        {"from": "tips/Bubble", "Dialogue": {"tag": "A", "placementObjects": ["Hand"], "activateObjects": ["../Glow"],
                                             "actionCompleted": "MoveArmy1", "cameraOffset": [1, 2, 3]}})");
    const auto camera = Node::Create("Camera")->Add<ShiftedCamera>();
    const auto hand = game.page->Find("Marker/Hand"), glow = game.page->Find("Glow");
    // The second round proves that the first left nothing behind that would keep the dialogue from
    // being shown again.
    for (int round = 0; round < 2; ++round) {
        const auto waiting = StartTask(DialogueManager::ShowTip("a", 0.5f));
        // The wait is 0.5 seconds, so nothing shows at 0.4, and the dialogue is there at 0.8.
        game.Seconds(0.4);
        CHECK(!hand->ActiveInHierarchy());
        game.Seconds(0.4);
        // Another deed than the one in `actionCompleted` must not end the dialogue.
        The<GameRegister>().Post(TutorialActions::MoveArmy2);
        game.Frames();
        CHECK((hand->ActiveInHierarchy() && glow->ActiveSelf() && waiting->Running()));
        CHECK(camera->offset == Vec3(1, 2, 3));

        The<GameRegister>().Post(TutorialActions::MoveArmy1);
        game.Frames();
        CHECK((!hand->ActiveSelf() && !glow->ActiveSelf() && waiting->Finished()));
        // A finished wait has to take its listener away, or they would pile up with every
        // dialogue.
        CHECK(!The<GameRegister>().Messages.onRegistry.Any());
    }
}

TEST_CASE("the pages begin each time the tip is shown, and never before") {
    TipPage game(R"({"from": "tips/King", "Dialogue": {"tag": "A"},
                     "set": {"Pages.args": ["Common.Yes", "Common.No"], "Pages.seconds": 2}})");
    // Longer than both pages of two seconds together. Had they begun before the tip was shown, the
    // first line would no longer be "Yes".
    game.Seconds(6);
    for (int round = 1; round <= 2; ++round) {
        const auto tip = DialogueManager::Show("A", game.count);
        const auto line = [&] { return tip->text->Text()->Text(); };
        game.Seconds(0.5);
        CHECK(line() == "Yes");
        game.Press("Next");
        game.Seconds(0.5);
        CHECK(line() == "No");
        // Nobody presses "Next" on the second page. Its two seconds run out, which ends the
        // dialogue and calls back once in each round.
        game.Seconds(3);
        CHECK(game.finished == round);
        CHECK(!game.CanPress("Next"));
    }
    CHECK(!RegisteredText::Find(""));
}

TEST_CASE("a tap on a thing puts up one bubble inside the borders, and a drag none") {
    TipPage game("");
    game.Build(R"({"Camera": {}})");
    const auto thing = game.Build(R"({"position": [0, 2.4, 10], "BoxCollider": {"size": [6, 6, 1]},
        "TapHint": {"localKey": "Common.Continue", "hintBubblePrefab": "@tips/TapHint"}})");
    thing->Get<TapHint>()->uiCanvas = game.canvas->Get<Canvas>();
    const auto bubbles = [&] { return game.canvas->GetAllInChildren<TapHintBubble>(); };

    // A move of 11 is a drag and puts up nothing. After one of 9 and a click on the same spot
    // there is one bubble, not two.
    game.Drag({540, 600}, {551, 600});
    CHECK(bubbles().empty());
    game.Drag({540, 600}, {549, 600});
    game.Click({540, 600});
    game.Seconds(0.3);
    REQUIRE(bubbles().size() == 1);
    const auto first = bubbles()[0];
    CHECK(first->GetNode().Position().y == doctest::Approx(200));

    // The first tap is away from the thing and the second on it. The old bubble must be gone by
    // the end, so the one counted is new.
    game.Click({540, 100});
    game.Click({540, 600});
    game.Seconds(0.3);
    CHECK(!first);
    CHECK(bubbles().size() == 1);
}

TEST_CASE("a camera eases to an offset from its start, and a long frame does not overshoot") {
    HeadlessGame game;
    const auto camera = game.Build(R"({"position": [0, 10, 0], "CameraOffset": {}})");
    game.step = 0.1;
    game.Frames();
    camera->Get<CameraOffset>()->ApplyOffset({8, 0, 0});
    // Two frames of 0.1 seconds cover 6 of the 8, as when each frame takes half of what is left:
    // 0, 4, 6.
    game.Frames(2);
    CHECK(camera->Position() == Near({6, 10, 0}));

    // At that rate a frame of 0.3 seconds would go one and a half times the way, from 6 to -3. The
    // camera has to stop at 0.
    game.step = 0.3;
    camera->Get<CameraOffset>()->ApplyOffset(Math::zero);
    game.Frames();
    CHECK(camera->Position() == Near({0, 10, 0}));
}

TEST_CASE("a control that refuses says why for a moment, or until another one does") {
    const std::string refusing = R"("from": "ui/Button", "Button": {"interactable": false},
        "RefusalTip": {"bubble": "Why"},
        "children": [{"from": "tips/Why", "set": {"Label.text": "Common.Continue"}}]})";
    TipPage game(R"({"name": "Locked", "at": "center", )" + refusing +
                 R"(, {"name": "Other", "at": "bottom", )" + refusing);
    const auto why = game.page->Find("Locked/Why");
    CHECK(!why->ActiveSelf());
    game.Click(game.page->Find("Locked"));
    CHECK(why->ActiveSelf());
    game.Seconds(2);
    // Starts the moment anew: the answer is still there four seconds after the first click, though
    // three seconds without a click end it below.
    game.Click(game.page->Find("Locked"));
    game.Seconds(2);
    CHECK(why->ActiveSelf());
    // Only one answer shows at a time, so this click also ends that of the first control.
    game.Click(game.page->Find("Other"));
    CHECK(!why->ActiveSelf());
    CHECK(game.page->Find("Other/Why")->ActiveSelf());
    game.Seconds(3);
    CHECK(!game.page->Find("Other/Why")->ActiveSelf());
}

TEST_CASE("the answer of a control at the edge stays within the page, and points at the control") {
    TipPage game(R"({"name": "Locked", "from": "ui/Button", "at": "right", "size": 100, "min": 0,
        "Button": {"interactable": false}, "RefusalTip": {"bubble": "Why"},
        "children": [{"from": "tips/Why", "set": {"Label.text": "Common.Continue"}}]})");
    const auto locked = game.page->Find("Locked");
    const auto pointer = locked->Find("Why/Pointer");
    // The second tap must give the same place as the first, so the shift into the page may not add
    // up.
    for (int taps = 0; taps < 2; ++taps) {
        game.Click(locked);
        game.Seconds(1);
        // The button is 100 wide with its middle at 1030, so the page ends at 1080. An answer over
        // 200 wide would cross that edge if it were centred on the button. It is moved to end at
        // 1068, while its pointer stays at 1030.
        const Rect answer = RectTransform::Of(*locked->Find("Why")).ScreenRect();
        CHECK(answer.max.x == doctest::Approx(1068));
        CHECK(answer.Size().x > 200);
        CHECK(pointer->Position().x == doctest::Approx(1030));
    }
}
