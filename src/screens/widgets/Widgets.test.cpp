/*
 * Builds small interfaces from JSON in a headless game and checks four widgets on them: the masked
 * bar, the label with translated keys, the visibility gate and the components for the safe area.
 * Where a widget acts in a later frame or after a delay, the case lets that time pass before it
 * checks.
 */
#include "engine/Display.h"
#include "screens/widgets/ProgressBarRectMask2D.h"
#include "screens/widgets/TextProExtended.h"
#include "screens/widgets/VisibilityGate.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("a masked bar keeps its fill when its width changes, and writes its counter") {
    HeadlessGame game;
    const auto node =
        game.Build(R"({"from": "ui/BarMasked", "size": [408, 60]})", game.Build(R"({"Canvas": {}})"));
    const auto bar = node->Get<ProgressBarRectMask2D>();
    const auto counter = [&] { return bar->counter->Text()->Text(); };

    // A need of zero counts as full and is never divided by, while the counter still shows both
    // numbers.
    bar->SetProgress(3, 0);
    CHECK((bar->Amount() == 1 && counter() == "3 / 0"));
    bar->SetProgress(1, 4);
    // A quarter is filled, so three quarters of the mask's 400 are cut off: 300. The mask is 8
    // narrower than its node.
    CHECK(bar->mask->inset.z == 300);
    RectTransform::Of(*node).SetWidth(808);
    // The new width reaches the mask in LateUpdate, so a frame has to run: 0.75 of 800 is 600.
    game.Frames();
    CHECK(bar->mask->inset.z == 600);

    bar->counter->SetDefaultText("{0}");
    bar->SetProgress01(0.256f, true);
    // 1.5 is clamped to a full bar. Without showPercent the counter is left alone and keeps the
    // 26% of the call before.
    bar->SetProgress01(1.5f, false);
    CHECK((bar->Amount() == 1 && counter() == "26%"));
}

TEST_CASE("keys that are put in as a pattern are translated one by one, and then take values") {
    HeadlessGame game;
    const auto text = game.Build(R"({"Label": {}, "TextProUIExtended": {}})")->Get<TextProUIExtended>();
    text->AddValue(3);
    text->SetDefaultText("Upgrade.Rank^NoSuchKey");
    text->Localize();
    // An unknown key stands for itself, and the 3 that was added before is not filled in.
    CHECK(text->Text()->Text() == "Rank {0}NoSuchKey");
    text->AddValue(3);
    CHECK(text->Text()->Text() == "Rank 3NoSuchKey");
}

TEST_CASE("a gate shows its target only when every reason is gone") {
    HeadlessGame game;
    const auto gate =
        game.Build(R"({"VisibilityGate": {"target": "Button"}, "children": [{"name": "Button"}]})")
            ->Get<VisibilityGate>();
    gate->Hide(BlockerType::None);
    CHECK(gate->target->ActiveSelf());
    gate->Hide(BlockerType::Wall);
    gate->Visible(false, BlockerType::Store);
    // Store is still held, so the target stays hidden.
    gate->Show(BlockerType::Wall);
    CHECK(!gate->target->ActiveSelf());
    gate->Visible(true, BlockerType::Store);
    CHECK(gate->target->ActiveSelf());
}

TEST_CASE("rectangles give way to the display's inset") {
    HeadlessGame game;
    // The fourth margin is the lower inset, which all three rectangles give way to.
    The<Display>().unsafeMargins = {0, 0, 0, 60};
    const auto canvas = game.Build(R"({"name": "Canvas", "Canvas": {}, "children": [
        {"name": "Root", "at": "center", "RootSafeAreaRect": {}},
        {"name": "Bar", "at": "top", "size": 100, "SetterSafeAreaRect": {"withoutWaiting": true}},
        {"name": "Page", "at": "fill", "SetterSafeAreaRect": {}}]})");
    const auto rect = [&](const char* name) { return RectTransform::Of(*canvas->Find(name)).ScreenRect(); };
    game.Seconds(1);
    CHECK(rect("Root").Size() == Vec2(1080, 1860));
    CHECK(rect("Bar").min.y == 60);
    // The page waits two seconds, and only one has passed. At 2.1 its upper edge has moved and its
    // lower edge is still at 1920.
    CHECK(rect("Page").min.y == 0);
    game.Seconds(1.1);
    CHECK((rect("Page").min.y == 60 && rect("Page").max.y == 1920));
}
