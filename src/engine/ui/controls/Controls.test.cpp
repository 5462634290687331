/*
 * Plays the part of a player on controls that are built from JSON under one canvas. Taps, drags,
 * keys and waits go in, and the checks read back states, positions and a log of what the controls
 * raised. Handlers append words to that log and reading empties it, so a comparison covers just
 * what came since the last reading, in the order it came. Many taps aim at fixed positions, so the
 * sizes and places in the JSON are part of what is tested.
 */
#include "engine/input/EventTrigger.h"
#include "engine/input/Input.h"
#include "engine/input/PointerRouter.h"
#include "engine/paint/Label.h"
#include "engine/ui/TextHolder.h"
#include "engine/ui/UiGroup.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/DropDown.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/controls/TextInput.h"
#include "engine/ui/controls/Toggle.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

// Each case gets a fresh canvas and an empty log. Helpers that build nodes hang them below the
// canvas unless another parent is given.
struct Desk : HeadlessGame {
    Ref<Node> canvas = Build(R"({"Canvas": {}})");
    std::string heard;

    Ref<Node> Put(const std::string& json) { return Build(json, canvas); }
    Ref<Button> AddButton(const std::string& caption, const Ref<Node>& parent) {
        const auto button =
            Build(fmt::format(R"({{"size": [300, 100], "Button": {{}}, "Label": {{"literal": "{}"}}}})",
                              caption),
                  parent)
                ->Get<Button>();
        // The caption is captured by copy, since the handler runs long after this call has
        // returned. It stays what the button was built with, even when the label is changed later.
        button->onClick.Add(*this, [=, this] { heard += caption + " "; });
        return button;
    }
    // Logs the name and the value with a space behind them: "A=" and false give "A=false ". An
    // empty name leaves the value alone.
    template <class T> void Listen(Event<T>& event, std::string name = "") {
        event.Add(*this, [=, this](T value) { heard += fmt::format("{}{} ", name, value); });
    }
    // Hands out the log and leaves it empty, so two checks in a row do not see the same words.
    std::string Heard() { return std::exchange(heard, ""); }
};

} // namespace

TEST_CASE_FIXTURE(Desk, "a button acts when it is released over itself, and only while it can be used") {
    const auto button = AddButton("Ok", canvas);
    button->onRefused.Add(*this, [this] { heard += "refused "; });

    FingerDown(button->GetNode());
    CHECK(button->State() == ControlState::Pressed);
    CHECK(The<PointerRouter>().IsOverButton());
    // The finger is still down when it leaves the button. The button is back to normal at once,
    // and letting go out here must not count as a click.
    FingerTo({0, 0});
    CHECK(button->State() == ControlState::Normal);
    FingerUp();
    CHECK(Heard() == "");

    Click(button->GetNode());
    // The group sits on the canvas, above the button, and still locks it. The first click was
    // heard as "Ok", the second only as "refused".
    canvas->Add<UiGroup>()->interactable = false;
    Click(button->GetNode());
    CHECK(Heard() == "Ok refused ");
}

TEST_CASE_FIXTURE(Desk, "pressing by caption waits until a player could") {
    const auto row = Put(R"({"Row": {}})");
    AddButton("Buy", row);
    // Both buttons log the same word, so the row tells them apart: it outlives a press of the
    // first and is gone after a press of the second.
    AddButton("Buy", row)->onClick.Add(*this, [&] { row->Destroy(); });
    // Added after the row and filling the canvas, it lies over both buttons, so no player could
    // reach them.
    const auto cover = Put(R"({"at": "fill", "Box": {}})");

    CHECK_THROWS_WITH(Press("Buy", 1), doctest::Contains("\"Buy\" did not come to its end"));
    // The same press succeeds now, because the cover disappears while it is still waiting.
    cover->DestroyIn(0.5);
    Press("Buy");
    CHECK(row);
    Press("Buy#2");
    CHECK(!row);
    CHECK(Heard() == "Buy Buy ");
}

TEST_CASE_FIXTURE(Desk, "a second tap presses only what the player has seen") {
    const auto button = AddButton("Open", canvas);
    const auto label = button->GetNode().Get<Label>();
    // Taken once, before any tap: some handlers destroy the button, and the later taps must still
    // land on the same place.
    const Vec2 spot = Spot(button->GetNode()).pixel;
    const auto tapTwiceAndAgain = [&] {
        Click(spot);
        Click(spot);
        // Lets 50 ticks pass before the third tap. A label that no longer says "Open" is rewritten
        // on each of them, "0 s", "1 s" and so on, so it never comes to rest. The label is tested
        // first because the button may be gone by then.
        for (int tick = 0; tick < 50; ++tick) {
            if (label && label->Text() != "Open")
                label->SetText(fmt::format("{} s", tick));
            Frames();
        }
        Click(spot);
        return Heard();
    };
    SUBCASE("the same button is as quick as the finger, whatever its badge counts") {
        // The badge is a label below the button and grows by one "!" with each click. The button's
        // own label stays "Open", so all three taps count.
        const auto badge = Spawn("ui/Badge", button->GetNode())->GetInChildren<Label>();
        button->onClick.Add(*this, [=] { badge->SetText(badge->Text() + "!"); });
        CHECK(tapTwiceAndAgain() == "Open Open Open ");
    }
    SUBCASE("a window that has come up") {
        // The new button comes up on the same spot, over the old one. The second tap falls on it
        // too early and is dropped; the third is heard as "Pay".
        button->onClick.Add(*this, [&] { AddButton("Pay", canvas); });
        CHECK(tapTwiceAndAgain() == "Open Pay ");
    }
    SUBCASE("what came up elsewhere answers at once") {
        // At 340 to the side, two buttons that are 300 wide do not overlap. The second tap goes to
        // a place where the player did not just tap, so it is not held back.
        button->onClick.Add(*this, [&] { AddButton("Pay", Put(R"({"pos": [340, 0]})")); });
        Click(spot);
        Click(spot + Vec2(340, 0));
        CHECK(Heard() == "Open Pay ");
    }
    SUBCASE("the world that a window has uncovered") {
        // The house stands in the world behind the button. Once the first tap has destroyed the
        // button, the second would fall through to the house and must not; the third may.
        Build(R"({"Camera": {}, "position": [0, 0, -20]})");
        const auto house = Build(R"({"BoxCollider": {}})")->Add<EventTrigger>();
        house->Add(EventTrigger::Kind::Click, *this, [this](auto&) { heard += "House "; });
        button->onClick.Add(*this, [&] { button->GetNode().Destroy(); });
        CHECK(tapTwiceAndAgain() == "Open House ");
    }
    SUBCASE("a price that has changed, also one that runs on") {
        // The first click changes the price, so the second is dropped. The third counts although
        // the text is still running, which shows that a countdown does not lock its button for
        // good. The log says "Open" because that caption was captured at the start.
        button->onClick.Add(*this, [=] { label->SetText("200"); });
        CHECK(tapTwiceAndAgain() == "Open Open ");
    }
    SUBCASE("a toggle that is on now") {
        // The toggle covers the button, so the taps reach it alone. Dropping the second keeps it
        // from being switched straight off again: true, then false from the third.
        Listen(Put(R"({"size": [300, 100], "Toggle": {}})")->Get<Toggle>()->onValueChanged);
        CHECK(tapTwiceAndAgain() == "true false ");
    }
    SUBCASE("what comes up by itself, later than a second tap would, needs only a glance") {
        Click(spot);
        // By now the first tap is too long ago for the next to be its double. The new button still
        // refuses a tap in the moment it appears, but takes one 0.1 seconds later.
        Seconds(0.8);
        AddButton("Pay", canvas);
        Click(spot);
        Seconds(0.1);
        Click(spot);
        CHECK(Heard() == "Open Pay ");
    }
}

TEST_CASE_FIXTURE(Desk, "a button that comes and goes where a tap has missed it takes the next ones") {
    const auto button = AddButton("Go", canvas);
    // Measured before the button starts to move, so that the taps stay in place while it comes and
    // goes.
    const Rect home = button->GetRect().ScreenRect();
    const auto missAndTap = [&](float miss) {
        for (int tick = 0; tick < 100; ++tick) {
            // The button changes place every ten ticks: home during 0 to 9, shifted left by twice
            // the miss during 10 to 19, home again from 20.
            button->GetRect().SetAnchoredPosition({tick / 10 % 2 ? -2 * miss : 0, 0});
            // Taps fall on ticks 0, 24, 48, 72 and 96. The first lands left of the button by the
            // miss, the others 10 inside its home edge, which the button covers in either place.
            if (tick % 24 == 0)
                Click({home.min.x + (tick == 0 ? -miss : 10), home.Center().y});
            else
                Frames();
        }
        return Heard();
    };
    const float breath = 4, leap = 40;
    // A sway of 8 costs none of the four taps that hit. A jump of 80 costs one of them.
    CHECK(missAndTap(breath) == "Go Go Go Go ");
    CHECK(missAndTap(leap) == "Go Go Go ");
}

TEST_CASE_FIXTURE(Desk, "toggles of a group take turns") {
    const auto tabs = Put(R"({"Row": {}, "ToggleGroup": {}, "children": [
        {"name": "A", "size": 100, "Toggle": {"isOn": true, "whenOn": "Mark"}, "children": [{"name": "Mark"}]},
        {"name": "B", "size": 100, "Toggle": {}}]})");
    const auto a = tabs->Find("A")->Get<Toggle>(), b = tabs->Find("B")->Get<Toggle>();
    Listen(a->onValueChanged, "A=");
    Listen(b->onValueChanged, "B=");

    // A is on and the group does not let the player switch it off, so the press does nothing.
    // Setting it on again is no change either.
    Press("A");
    a->SetOn(true);
    CHECK(Heard() == "");
    Press("B");
    CHECK(Heard() == "A=false B=true ");
    CHECK(!tabs->Find("A/Mark")->ActiveSelf());
    // Silence carries over to the toggle that is pushed out: B goes off without a word.
    a->SetOnSilently(true);
    CHECK(!b->IsOn());
    CHECK(Heard() == "");

    // While the tabs are locked, only one that would lead elsewhere refuses.
    tabs->Add<UiGroup>()->interactable = false;
    // A is on again since the silent change, so a click on it would do nothing and is not refused.
    // B would take over, so it refuses.
    for (const auto& tab : {a, b}) {
        tab->onRefused.Add(*this, [=, this] { heard += tab->GetNode().name + " refused "; });
        Click(tab->GetNode());
    }
    CHECK(Heard() == "B refused ");
}

TEST_CASE_FIXTURE(Desk, "a slider follows the finger between its ends") {
    const auto node = Put(R"({"at": "top-left", "size": [400, 80], "Slider": {"fill": "Fill"},
                              "children": [{"name": "Fill", "at": "fill-left"}]})");
    Listen(node->Get<Slider>()->onValueChanged);
    FingerDown({100, 40});
    // The finger is at 100 of 400, which makes the value 0.25 and the fill 100 wide.
    CHECK(node->Find("Fill")->Get<RectTransform>()->Size() == Vec2(100, 80));
    // Far outside, the drag still holds and the value stops at 1. The next move leaves it at 1, so
    // nothing more is raised.
    FingerTo({900, 500});
    FingerTo({950, 500});
    CHECK(Heard() == "0.25 1 ");
}

TEST_CASE_FIXTURE(Desk, "a list scrolls") {
    const auto pager =
        Put(R"({"at": "fill", "ScrollView": {"content": "Pages", "horizontal": true, "vertical": false},
        "children": [{"name": "Pages", "at": "fill-left", "size": [2160, 0], "children": [
            {"name": "List", "at": "top-left", "size": [400, 1000], "Mask": {}, "ScrollView": {"content": "Rows"},
             "children": [{"name": "Rows", "at": "fill-top", "Column": {}}]}]}]})");
    const auto list = pager->FindBelow("List")->Get<ScrollView>();
    const auto rows = list->content;
    // At 100 each, fifty rows come to 5000 in a view of 1000, which leaves about 4000 to scroll.
    for (int i = 0; i < 50; ++i)
        AddButton(std::to_string(i), rows->GetNode());

    SUBCASE("by a drag that presses no row, and glides on while the game is paused") {
        // Stops game time, so whatever moves after the drag runs on unscaled time.
        The<Clock>().timeScale = 0;
        Drag({200, 650}, {200, 250});
        Seconds(3);
        const float rest = rows->AnchoredPosition().y;
        // The finger covers 400, so the rest of the way is gliding. The glide must then end for
        // good: a second later the position is exactly the same.
        CHECK(rest < -600);
        Seconds(1);
        CHECK(rows->AnchoredPosition().y == rest);
        CHECK(Heard() == "");
    }
    SUBCASE("and springs back from beyond its end") {
        Drag({200, 100}, {200, 700});
        // Dragging down from the top pulls the rows past their beginning, which is at 0. The
        // spring must bring them back to exactly 0, not just near it.
        CHECK(rows->AnchoredPosition().y > 0);
        Seconds(1);
        CHECK(rows->AnchoredPosition().y == 0);
    }
    SUBCASE("but leaves a sideways drag to the pager around it") {
        // 300 across against 10 down makes this a horizontal drag, which the vertical list does
        // not take.
        Drag({350, 100}, {50, 110});
        CHECK(list->NormalizedPosition().y == 0);
        CHECK(pager->Get<ScrollView>()->NormalizedPosition().x > 0.25f);
    }
    SUBCASE("by wheel and by code, and its mask hides rows from the pointer") {
        // Far more than the list is long, so it also shows that the wheel stops at the end.
        The<Input>().Feed({.kind = InputEvent::Kind::Wheel, .position = {200, 200}, .wheel = -100});
        Frames();
        CHECK(list->NormalizedPosition().y == 1);
        list->SetVerticalPosition(0.25f);
        // A quarter of 4000 puts the view at 1000 to 2000, where row 19 is the last one in sight.
        CHECK(CanPress("19"));
        // Just below the list, which is 1000 high. Rows go on there, but the mask cuts them off.
        Click({200, 1050});
        CHECK(Heard() == "");
    }
}

TEST_CASE_FIXTURE(Desk, "an open drop-down lies over its neighbours, and a click beside it only closes it") {
    const auto column = Put(R"({"Column": {}, "children": [
        {"name": "Head", "size": [300, 100], "Label": {},
         "DropDown": {"options": ["One", "Two"], "label": ".", "list": "List", "item": "List/Item"}, "children": [
            {"name": "List", "active": false, "at": "fill-bottom", "pivot": [0.5, 0], "Column": {}, "children": [
                {"name": "Item", "active": false, "size": [0, 50], "Button": {}, "Label": {}}]}]}]})");
    AddButton("Under", column);
    AddButton("Beside", column);
    const auto choice = column->GetInChildren<DropDown>();
    Listen(choice->onValueChanged);

    // Half of the head, 50, and half of a row, 25, lead from the middle of one to the middle of
    // the other.
    const Vec2 head = Spot(choice->GetNode()).pixel, firstRow = head + Vec2(0, 75);
    // The head shows the chosen text, so pressing "One" opens the list, and "Two" is then found
    // among its rows.
    Press("One");
    Press("Two");
    CHECK(choice->label->ShownText() == "Two");
    Click(head);
    // The list has just come up under the finger, so this quick second tap is dropped instead of
    // closing it.
    Click(head);
    CHECK(choice->IsOpen());
    Click(firstRow);
    CHECK(choice->label->ShownText() == "One");
    Press("One");
    // Child 2 is "Beside". Its own click must not be heard, since the press goes to the open list.
    Click(column->Child(2));
    CHECK(!choice->IsOpen());
    CHECK(Heard() == "1 0 ");

    choice->SetValueSilently(-1);
    CHECK(choice->label->ShownText() == "");
}

TEST_CASE_FIXTURE(Desk, "a text input edits whole characters") {
    const auto input = Put(R"({"name": "Name", "size": [300, 100], "Label": {},
                               "TextInput": {"label": ".", "characterLimit": 4}})")
                           ->Get<TextInput>();
    Listen(input->onEndEdit, "end:");
    Type("unheard");
    Press("Name");
    // Only "Ярос" fits the limit. Left and Backspace then remove the "о" before the last letter,
    // and of "ус" only "у" still fits, which makes "Ярус".
    Type("Ярослав");
    Key(KeyCode::LeftArrow);
    Key(KeyCode::Backspace);
    Type("ус");
    Click({0, 0});
    CHECK(Heard() == "end:Ярус ");

    Listen(input->onValueChanged);
    // This handler changes the text while the change is being told. The text is taken and shown,
    // but the log gets "a" only.
    input->onValueChanged.Add(*this, [&](const std::string& text) { input->SetText(text + "!"); });
    input->SetText("a");
    CHECK(Heard() == "a ");
    CHECK(input->label->ShownText() == "a!");
}

TEST_CASE_FIXTURE(Desk, "what is pasted into a text input becomes one line") {
    const auto input =
        Put(R"({"name": "Name", "size": [300, 100], "Label": {}, "TextInput": {"label": "."}})")
            ->Get<TextInput>();
    Press("Name");
    // The line break at the end is dropped, while the tab and the inner break each become a space.
    Type("Sir\tJohn\nthe Bold\r\n");
    CHECK(input->Text() == "Sir John the Bold");
}
