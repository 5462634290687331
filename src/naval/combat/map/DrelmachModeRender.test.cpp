/*
 * Drives the loaded sea map by keys, wheel, drag and buttons, and watches where the main camera
 * ends up and which colour the sea takes. The key checks look at the sign of the movement, so they
 * hold at other speeds. Colour checks turn a world point into a pixel through the axis node that
 * defines the map.
 */
#include "naval/combat/map/DrelmachModeRender.h"

#include <doctest/doctest.h>

#include "engine/input/Input.h"
#include "engine/render/Atmosphere.h"
#include "engine/render/Camera.h"
#include "naval/ships/factory/ShipTable.h"
#include "naval/ships/factory/SourceShips.h"
#include "testing/HeadlessGame.h"

using namespace Tessaron;

namespace {

struct SeaMap : HeadlessGame {
    SeaMap() { The<Scene>().Load("sea_map"); }

    static Vec3 Eye() { return Camera::Main()->GetNode().Position(); }

    /// How far the camera moves while the keys are held.
    Vec3 Hold(std::initializer_list<KeyCode> keys) {
        const Vec3 before = Eye();
        // The release is fed too, so no key stays held for the next check.
        for (const auto kind : {InputEvent::Kind::KeyDown, InputEvent::Kind::KeyUp}) {
            for (const KeyCode key : keys)
                The<Input>().Feed({.kind = kind, .key = key});
            Frames(6);
        }
        return Eye() - before;
    }

    /// The side whose colour the sea has there.
    static Side Holder(Vec3 point) {
        const auto zones = The<Scene>().Get<ColorZonesSettings>();
        // Local x and z run from 0 to 1 over the map, so multiplied by its size they give the
        // pixel.
        const Vec3 local = zones->zeroAxis->InverseTransformPoint(point);
        const auto color =
            zones->field->material.ownTexture->GetPixel(local.x * zones->sizeX, local.z * zones->sizeY);
        // Side one paints in `side2`; a different colour counts as side two's.
        return color.ToText() == zones->side2.ToText() ? Side::First : Side::Second;
    }
};

} // namespace

TEST_CASE_FIXTURE(SeaMap, "keys, wheel, finger and the two buttons move the camera over the map") {
    Frames(3);
    CHECK(The<Atmosphere>().fog);
    // With both keys held W wins, so the camera still goes forward.
    CHECK(glm::sign(Hold({KeyCode::W, KeyCode::S})) == Vec3(0, 0, 1));
    CHECK(glm::sign(Hold({KeyCode::S, KeyCode::D})) == Vec3(1, 0, -1));
    CHECK(glm::sign(Hold({KeyCode::A})) == Vec3(-1, 0, 0));

    const Vec3 before = Eye();
    The<Input>().Feed({.kind = InputEvent::Kind::Wheel, .position = {500, 900}, .wheel = -3});
    Frames(2);
    CHECK(Math::Same(Eye(), before - Math::forward));
    // Dragging 100 to the left pulls the map along, so the camera moves right.
    Drag({500, 900}, {400, 900}, 0.1);
    CHECK(Eye().x > before.x + 1);

    for (const auto& [button, point] : {std::pair{"Enemy base", "EnemyBasePointForCamera(S)"},
                                        std::pair{"Own base", "SelfBasePointForCamera(S)"}}) {
        Press(button);
        // The move takes 0.5 seconds, so 0.6 covers it.
        Seconds(0.6);
        CHECK(Math::Same(Eye(), The<Scene>().Find(point)->Position()));
    }
}

TEST_CASE_FIXTURE(SeaMap, "a ship paints while it is in play, and until the view is destroyed") {
    // With the bench gone, the view made here is the one under test.
    The<Scene>().Find("Bench")->Destroy();
    DrelmachModeRender view;
    SourceShips farBeach(view.BeachSide2, ShipTable::Standard().ships);
    const auto raider = farBeach.Spawn({3, 0, 0}, "shun", Side::First);
    const Vec3 raided = raider->Transform()->Position();
    // The place starts in side two's colour, so the change that follows is the raider's work.
    REQUIRE(Holder(raided) == Side::Second);
    REQUIRE(Until([&] { return Holder(raided) == Side::First; }));
    // The list follows the ship's side, not the beach it came from.
    CHECK(view.ColorZones->sideShip2.empty());

    raider->Destroy();
    CHECK(view.ColorZones->sideShip1.empty());

    view.Destroy();
    // This ship comes after `Destroy`, so it must leave no colour, while the raider's stays.
    const auto late = farBeach.Spawn({-3, 0, 0}, "shun", Side::First);
    Seconds(2);
    CHECK(Holder(raided) == Side::First);
    CHECK(Holder(late->Transform()->Position()) == Side::Second);
}

TEST_CASE_FIXTURE(SeaMap, "the view names what its scene lacks") {
    The<Scene>().Find("Ground")->Destroy();
    // `Ground` is asked for after the camera is set up, so this error also shows that the set-up
    // found what it needed.
    CHECK_THROWS_WITH(DrelmachModeRender(), "The scene lacks Ground.");
}
