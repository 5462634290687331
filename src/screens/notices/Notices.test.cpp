/*
 * Runs both pools in a game without a screen. The first case follows texts, positions and the
 * number of children through two rounds of notices; the second swaps cameras and pages under the
 * energy icons.
 */
#include "engine/render/Camera.h"
#include "engine/text/Wording.h"
#include "screens/notices/EnergyIconPool.h"
#include "screens/notices/FloatingNotifyPool.h"
#include "testing/HeadlessGame.h"
#include "testing/LoggedErrors.h"
#include "testing/Near.h"

TEST_CASE_FIXTURE(HeadlessGame, "notices rise with their amounts, and the pool grows only when all are out") {
    Data("templates/Notice.json",
         R"({"FloatingNotify": {}, "WorldLabel": {}, "TextExtended": {"defaultText": "Costs {0}"}})");
    const auto root =
        Build(R"({"FloatingNotifyPool": {"notifyTemplate": "@Notice", "initialPoolCount": 3}})");
    const auto pool = root->Get<FloatingNotifyPool>();
    const auto shown = [&] {
        std::string texts;
        for (const auto& label : root->GetAllInChildren<Wording>())
            texts += label->Text() + " ";
        return texts;
    };

    for (const int amount : {5, -5, 0})
        pool->SpawnNotify({1, 0, 0}, amount);
    // The three pooled notices are out by now, so this one is created as the fourth child.
    pool->SpawnNotifyAddValue({1, 0, 0}, 7);
    Seconds(1);
    CHECK(shown() == "+5 -5 0 Costs 7 ");
    // The default offset lifts it from 0 to 2, and one second at speed 1 brings it to 3.
    CHECK(root->Child(0)->Position() == Near({1, 3, 0}, 0.02f));

    // That makes 2.1 seconds in all, past the default life of 2, so all four are back in the pool.
    Seconds(1.1);
    CHECK(shown() == "");
    for (int i = 0; i < 4; ++i)
        pool->SpawnNotify({}, i);
    // Just short of their life, so all four must still be seen.
    Seconds(1.9);
    CHECK(shown() == "0 +1 +2 +3 ");
    // The second round found four notices at rest and had to create none.
    CHECK(root->ChildCount() == 4);
}

TEST_CASE_FIXTURE(HeadlessGame, "energy icons follow the camera of the moment, and end with their page") {
    Data("templates/Bolt.json", R"({"size": 50})");
    const char* pageJson =
        R"({"Canvas": {}, "EnergyIconPool": {"iconTemplatePath": "Bolt", "canvasBazaUI": "."}})";
    // This camera stands 50 units to the side, so an icon placed through it would be far from the
    // expected pixel.
    Build(R"({"position": [50, 0, -9], "Camera": {}})");
    auto page = Build(pageJson);
    Frames();
    const auto camera = Build(R"({"position": [0, 0, -9], "Camera": {}})")->Get<Camera>();

    const auto icon = EnergyIconPool::Instance()->GetIcon({1, 1, 0});
    CHECK(Vec2(icon->Position()) == Near({Vec2(camera->WorldToScreenPoint({1, 1, 0})), 0}, 0.1f));
    EnergyIconPool::Instance()->Release(icon);
    CHECK(!icon->ActiveSelf());
    // The icon just released is lent again instead of a second one being made.
    CHECK(EnergyIconPool::Instance()->GetIcon({}) == icon);

    // The pool and its icons go with the page; the new page's pool must lend an icon on its own
    // canvas.
    page->Destroy();
    page = Build(pageJson);
    CHECK(EnergyIconPool::Instance()->GetIcon({})->Parent() == page);

    page->Destroy();
    // With no page left, `Instance` makes a pool on a bare node, which finds no canvas, logs that
    // once and returns null.
    CHECK(!EnergyIconPool::Instance()->GetIcon({}));
    CHECK(TakeErrors("EnergyIconPool: no Canvas.") == 1);
}
