/*
 * Tests the way of the pointer and the keys from Input through Picking and PointerRouter to the
 * components on nodes. The events are fed by a scripted finger or directly, frames are run by
 * hand, and the listeners write what they hear into one string, so that a single comparison checks
 * the targets, the kinds and their order. The cases cover the pace of taps, who is hit, drags and
 * drops, and presses that are cut short.
 */
#include "engine/input/Input.h"

#include "engine/input/EventTrigger.h"
#include "engine/input/Picking.h"
#include "engine/input/PointerRouter.h"
#include "engine/input/ScriptedFinger.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

using Kind = EventTrigger::Kind;

class Basket : public Component, public DropTarget {
public:
    Ref<Node> caught;

    void OnDrop(const PointerEvent& event) override { caught = event.dragged; }
};

// The camera stands at z = -20 on the axis of the cubes, so cubes and a card at x = 0 all lie
// under the middle of the screen, (540, 960).
struct Table : HeadlessGame {
    Ref<Node> canvas = Build(R"({"Canvas": {}})");
    Ref<Node> camera = Build(R"({"Camera": {}, "position": [0, 0, -20]})");
    std::string heard;

    Ref<Node> Listening(Ref<Node> node, std::vector<Kind> kinds) {
        // Writes entries such as "A.Click ", each with a space behind it, which is why the
        // expected texts end in one.
        const auto trigger = node->Add<EventTrigger>();
        for (const auto kind : kinds)
            trigger->Add(kind, *this, [=, this](auto&) { heard += node->name + "." + EnumName(kind) + " "; });
        return node;
    }
    Ref<Node> Card(const std::string& name, float x) {
        return Build(fmt::format(R"({{"name": "{}", "at": "center", "pos": [{}, 0], "size": 200}})", name, x),
                     canvas);
    }
    Ref<Node> Cube(const std::string& name, float z, const char* layer = "Default") {
        return Build(
            fmt::format(R"({{"name": "{}", "position": [0, 0, {}], "layer": "{}", "BoxCollider": {{}}}})",
                        name, z, layer));
    }
    // Empties the log, so that each check sees what came after the one before.
    std::string Heard() { return std::exchange(heard, ""); }
};

} // namespace

TEST_CASE("a tap that comes in at once still begins in one frame and ends in the next") {
    HeadlessGame game;
    auto& input = The<Input>();
    // All three wait before the first frame. That frame stops at the press; the second takes the
    // move and the release, whose steps of 10 pixels add up to the delta of 20.
    ScriptedFinger::Down({10, 10});
    ScriptedFinger::MoveTo({20, 10});
    ScriptedFinger::Up({30, 10});

    game.Frames();
    CHECK(input.FirstTouch()->phase == TouchPhase::Began);
    CHECK(input.FirstTouch()->position == Vec2(10, 10));
    game.Frames();
    CHECK(input.FirstTouch()->phase == TouchPhase::Ended);
    CHECK(input.FirstTouch()->delta == Vec2(20, 0));
    game.Frames();
    CHECK(!input.FirstTouch());
    CHECK(!input.HasPointer());
}

TEST_CASE_FIXTURE(Table,
                  "on a slow machine old taps fall on no later page, and a finger that is down is felt") {
    const auto card = Listening(Card("A", 0), {Kind::PointerDown, Kind::Click});
    const auto tap = [](float y = 960) {
        ScriptedFinger::Down({540, y});
        ScriptedFinger::Up({540, y});
    };
    step = 0.2;
    // Sixty taps come in ten frames, but one tap needs two frames, so the queue grows faster than
    // it is emptied.
    for (int frame = 0; frame < 10; ++frame) {
        for (int taps = 0; taps < 6; ++taps)
            tap();
        Frames();
    }
    ScriptedFinger::Down({540, 960});
    Heard();
    // Counting the loop's frames from 0, the first of these five finds the taps of frame 8 only
    // 0.4 seconds old and begins one, which ends in the second. In the third the remaining taps
    // are at least 0.6 old and dropped, and the press of the finger, which has no release waiting,
    // is taken.
    Frames(5);
    CHECK_MESSAGE(Heard() == "A.PointerDown A.Click A.PointerDown ", "one of the last taps, and the finger");
    CHECK(The<Input>().ButtonHeld());
    FingerUp();
    CHECK(Heard() == "A.Click ");

    step = 1;
    tap();
    tap(300); // The release before it still ends the first.
    // The second frame comes a whole second later, yet takes the release, because only presses go
    // stale. It stops there, so the tap at 300 is not reached.
    Frames(2);
    CHECK(Heard() == "A.PointerDown A.Click ");
}

TEST_CASE("a key is pressed once however often it repeats, and released when the focus goes") {
    HeadlessGame game;
    auto& input = The<Input>();
    // In the second round the key is still held from the first, so another KeyDown changes
    // nothing. Input does not look at `repeat` itself.
    for (const bool repeat : {false, true}) {
        input.Feed({.kind = InputEvent::Kind::KeyDown, .key = KeyCode::P, .repeat = repeat});
        game.Frames();
        CHECK(input.KeyHeld(KeyCode::P));
        CHECK(input.KeyPressed(KeyCode::P) == !repeat);
    }
    The<Loop>().onFocus.Raise(false);
    game.Frames();
    CHECK(input.KeyReleased(KeyCode::P));
    CHECK(!input.KeyHeld(KeyCode::P));
}

TEST_CASE_FIXTURE(Table,
                  "the interface gets the pointer first, then the nearest collider on the camera's layers") {
    const auto card = Listening(Card("Card", 0), {Kind::Click});
    Listening(Cube("Far", 5, "Props"), {Kind::Click});
    Listening(Cube("Near", 0), {Kind::Click});

    Click(card);
    // A card without extent no longer stops the pointer, which now reaches the cubes behind it.
    card->SetLocalScale(Vec3(0));
    Seconds(1);
    Click({540, 960});
    // Near is on the layer "Default" and is now passed over, although it stands in front of Far.
    camera->Add<PointerLayers>()->layers = LayerMask::Of("Props");
    Click({540, 960});
    CHECK(Heard() == "Card.Click Near.Click Far.Click ");
}

TEST_CASE_FIXTURE(Table, "the pressed node keeps drag and release, and a drag is no click") {
    const auto card =
        Listening(Card("A", 0), {Kind::PointerEnter, Kind::PointerExit, Kind::PointerDown, Kind::PointerUp,
                                 Kind::Click, Kind::BeginDrag, Kind::Drag, Kind::EndDrag});
    const auto basket = Card("B", 300)->Add<Basket>();

    FingerDown(card);
    // Five pixels are within the slip of a tap. The exit comes last, since the pointer goes away
    // only after the release has been routed.
    FingerTo({545, 960});
    FingerUp();
    CHECK(Heard() == "A.PointerEnter A.PointerDown A.PointerUp A.Click A.PointerExit ");

    FingerDown(card);
    // Hover runs before Continue, so the exit is heard before the drag begins. The frames after it
    // bring no second Drag, because the pointer rests.
    FingerTo(basket->GetNode());
    Frames(3);
    CHECK(Heard() == "A.PointerEnter A.PointerDown A.PointerExit A.BeginDrag A.Drag ");

    SUBCASE("the dragged node does not hide what it is dropped on") {
        // Puts the card in front of the basket at the same place; the drop still finds the basket
        // because the router passes the dragged node as `apart`.
        card->SetAsLastSibling();
        card->SetPosition(basket->GetNode().Position());
        FingerUp();
        CHECK(Heard() == "A.PointerUp A.EndDrag ");
        CHECK(basket->caught == card);
    }
    SUBCASE("one that is switched off still hears the end") {
        // OnDrag and OnClick go to live targets alone, but the release and the end of the drag go
        // to all that were told of the start.
        card->SetActive(false);
        FingerTo({0, 0});
        FingerUp();
        CHECK(Heard() == "A.PointerUp A.EndDrag ");
    }
    SUBCASE("one that is destroyed hears nothing") {
        // The references to its components become empty and are skipped, while the router still
        // closes the press.
        card->Destroy();
        FingerTo({0, 0});
        FingerUp();
        CHECK(Heard() == "");
        CHECK(!The<PointerRouter>().IsDragging());
    }
}

TEST_CASE_FIXTURE(Table, "a press that the system ends does nothing, and everybody hears that it is over") {
    const auto card = Listening(
        Card("A", 0), {Kind::PointerDown, Kind::PointerUp, Kind::Click, Kind::BeginDrag, Kind::EndDrag});
    const auto basket = Card("B", 300)->Add<Basket>();
    const auto loseFocus = [this] {
        The<Loop>().onFocus.Raise(false);
        Frames(2);
    };
    FingerDown(card);
    loseFocus();
    // The release is heard without a click, since CallOff has marked the press by the time it
    // ends.
    CHECK(Heard() == "A.PointerDown A.PointerUp ");

    FingerDown(card);
    FingerTo(basket->GetNode());
    loseFocus();
    CHECK(Heard() == "A.PointerDown A.BeginDrag A.PointerUp A.EndDrag ");
    CHECK(!basket->caught);
}

TEST_CASE_FIXTURE(Table, "a finger that wanders over the world clicks nothing") {
    const auto cube = Listening(Cube("Cube", 0), {Kind::PointerUp, Kind::Click});
    // The cube has no entry for drags, so this never becomes one. Having strayed 40 pixels is what
    // denies the click, and does so in the world alone.
    Drag(cube, {580, 960});
    CHECK(Heard() == "Cube.PointerUp ");
}
