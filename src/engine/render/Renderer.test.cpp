/*
 * Builds small scenes, draws them for real and checks the colour at chosen spots of the ground.
 * The fixture sets up camera, light and window, and Seen draws a new picture at each call, so a
 * change shows at once without any game time passing. The cases without the fixture count draw
 * calls or loaded textures instead.
 */
#include "engine/render/Renderer.h"

#include "engine/Devices.h"
#include "engine/Display.h"
#include "engine/render/Camera.h"
#include "engine/render/DrawList.h"
#include "engine/render/drawables/Livery.h"
#include "engine/render/drawables/MeshRenderer.h"
#include "engine/ui/UiGroup.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

constexpr Color black{0, 0, 0}, white, red{1, 0, 0}, blue{0, 0, 1};

/// A camera that looks straight down on 8 by 8 units and really draws.
struct FromAbove {
    // The game is a member, so it exists before the window is provided. The camera shows 4 units
    // to each side of the middle, which makes 8 pixels a unit. The sun stands at 45 degrees on the
    // side of negative x, so what is 2 high throws its shadow 2 towards positive x.
    FromAbove() {
        ProvideWindow({.offScreen = true});
        The<Display>().size = {64, 64};
        game.Build(R"({ "position": [0, 10, 0], "rotation": [90, 0, 0], "Light": { "toSun": [-1, 1, 0] },
                        "Camera": { "orthographicSize": 4, "background": "#000000" } })");
    }

    // In the picture x runs to the right and z upwards. The spot is worked out from the present
    // display size, so a case may change that.
    Color Seen(float x, float z) {
        const Vec3 at = Camera::Main()->WorldToScreenPoint({x, 0, z});
        return Texture(The<Renderer>().Shot()).GetPixel(int(at.x), int(at.y));
    }

    HeadlessGame game;
};

bool Alike(Color a, Color b) {
    // Over all four channels, alpha included; in a single one it allows about 10 steps of 255.
    return glm::distance(a.AsVec4(), b.AsVec4()) < .04f;
}

} // namespace

// The body runs once for each subcase, with the same colours expected of each quality.
TEST_CASE_FIXTURE(FromAbove, "sun and sky light the ground, and a shadow follows its caster after any rest") {
    SUBCASE("fine") {
        The<Renderer>().SetQuality(Quality::Fine());
    }
    SUBCASE("fast") {
        The<Renderer>().SetQuality(Quality::Fast());
    }
    SUBCASE("fast, and too large to be smoothed") {
        The<Renderer>().SetQuality(Quality::Fast());
        The<Display>().size = {960, 960};
    }
    game.Build(R"({ "scale": 8, "MeshRenderer": { "model": "unitPlane", "color": "#808080" } })");
    // From height 2 at x -2 the shadow falls on x 0, at the cube's own z. Seen from above the cube
    // does not hide that spot.
    const auto cube = game.Build(R"({ "position": [-2, 2, 2], "MeshRenderer": { "model": "unitCube" } })");
    const Color sunny = Color::Hex(0x7E7C78), shaded = Color::Hex(0x464F5C);
    CHECK(Alike(Seen(0, 2), shaded));
    CHECK(Alike(Seen(0, -2), sunny));

    // The first round moves the cube from z 2 to -2, the second back. Each time it has rested for
    // five seconds, and the shadow must be at the new place in the very next picture.
    for (float z : {-2.f, 2.f}) {
        game.Seconds(5);
        CHECK(Alike(Seen(0, -z), shaded));
        cube->SetPosition({-2, 2, z});
        CHECK(Alike(Seen(0, z), shaded));
        CHECK(Alike(Seen(0, -z), sunny));
    }
    cube->Destroy();
    CHECK(Alike(Seen(0, 2), sunny));
}

TEST_CASE_FIXTURE(FromAbove, "a mesh that cast a shadow may be freed before the next picture") {
    // The mesh lives inside the component and goes with it. Only a shadow is submitted, as a still
    // one, so its batch is kept by mesh address.
    struct OwnMesh : Drawable {
        Mesh mesh = The<Models>().Get("unitCube").mesh;
        void Submit(DrawList& list) override { list.AddShadow(mesh, GetNode().LocalToWorld(), true); }
    };
    game.Build(R"({ "scale": 8, "MeshRenderer": { "model": "unitPlane", "color": "#808080" } })");
    const auto caster = game.Build(R"({ "position": [-2, 2, 2] })");
    caster->Add<OwnMesh>();
    CHECK(!Alike(Seen(0, 2), Seen(0, -2)));
    // The list drawn above still has a batch that points to this mesh. The next Clear leaves it
    // there without instances, so whoever goes through the batches must not follow the mesh of an
    // empty one.
    caster->Destroy();
    game.Frames();
    CHECK(Alike(Seen(0, 2), Seen(0, -2)));
}

TEST_CASE_FIXTURE(FromAbove, "a livery colours, flashes and fades what is below it") {
    // The livery sits on the parent and the mesh on the child, so the colours have to be handed
    // down.
    const auto tent = game.Build(R"({ "Livery": { "side": "red" }, "children": [
        { "scale": 6, "MeshRenderer": { "model": "tent", "unlit": true } } ] })");
    CHECK(Seen(1, 0).r > Seen(1, 0).b + .4f);
    tent->Get<Livery>()->SetSide("blue");
    const Color plain = Seen(1, 0);
    CHECK(plain.b > plain.r + .4f);

    tent->Get<Livery>()->Flash(.1f);
    CHECK(Alike(Seen(1, 0), white));
    // Longer than the flash of .1 seconds, so the plain colour must be back.
    game.Seconds(.2);
    CHECK(Alike(Seen(1, 0), plain));
    tent->Get<Livery>()->Flash(.1f, white.WithAlpha(.3f));
    // A flash covers by its alpha: at .3 a red of .2 would rise to .2 + .3 * .8 = .44, which is
    // brighter but far from white.
    CHECK((Seen(1, 0).r > plain.r + .1f && Seen(1, 0).r < .8f));
    game.Seconds(.2);
    tent->Get<Livery>()->SetTint(white.WithAlpha(.5f));
    // Behind the tent is only the black background, so half the alpha leaves half the colour.
    CHECK(Alike(Seen(1, 0), Color::Lerp(black, plain, .5f)));
}

TEST_CASE_FIXTURE(FromAbove, "a thing looks the same merged with others and as one of many copies") {
    const auto put = [&](Vec3 at) {
        // Turned and unevenly stretched, so that a wrong normal would show as a wrong shade.
        game.Build(R"({ "scale": [3, 2, 4], "rotation": [0, 30, 0],
                        "MeshRenderer": { "model": "tent", "side": "red", "color": "#C0FF80" } })")
            ->SetPosition(at);
    };
    // One spot on either side of the tent's middle at x -2. The two must differ, or the later
    // comparison would say nothing about the light.
    const auto seen = [&] { return std::array{Seen(-1.3f, 2), Seen(-2.7f, 2)}; };
    put({-2, 0, 2});
    const auto alone = seen();
    CHECK(alone[0].r > .2f);
    CHECK_FALSE(Alike(alone[0], alone[1]));
    // The copies stand well away from the two spots; only their number matters.
    for (int i = 0; i < 20; ++i)
        put({2, 0, -2});
    const auto amongMany = seen();
    CHECK(Alike(alone[0], amongMany[0]));
    CHECK(Alike(alone[1], amongMany[1]));
}

TEST_CASE_FIXTURE(FromAbove, "a texture shows what code wrote last, top row furthest ahead") {
    // Over 8 units of ground, a pixel of this texture is half a unit wide.
    const auto texture = std::make_shared<Texture>(16, 16);
    const auto plane =
        game.Build(R"({ "scale": 8, "MeshRenderer": { "model": "unitPlane", "unlit": true } })");
    Material& material = plane->Get<MeshRenderer>()->material;
    material.ownTexture = texture;
    texture->Fill(blue.WithAlpha(.5f));
    // Blue at half alpha over black.
    CHECK(Alike(Seen(-3, 3), {0, 0, .5f}));

    // The first four pixels of the first four rows, which cover x from -4 to -2 and z from 2 to 4.
    // The texture has been drawn before, so this also shows that later writing arrives.
    for (int i = 0; i < 16; ++i)
        texture->SetPixel(i % 4, i / 4, red);
    // The blue has an alpha of only .5 and is left out, the red stays.
    material.cutoff = .7f;
    CHECK(Alike(Seen(-3, 3), red));
    CHECK(Alike(Seen(-3, -3), black));
    // At x 3 the plane is at 7/8 of its width; .875 - .75 = .125 is pixel 2 of 16, which is red.
    material.offset = {-.75f, 0};
    CHECK(Alike(Seen(3, 3), red));
}

TEST_CASE_FIXTURE(FromAbove, "what a camera draws into a texture comes out the right way up") {
    const auto texture = std::make_shared<Texture>(32, 32);
    // Far off at x 100, so that the main camera sees nothing of this corner. It shows x from 99 to
    // 101 and y from -1 to 1.
    game.Build(R"({ "position": [100, 0, -5], "Camera": { "orthographicSize": 1, "main": false } })")
        ->Get<Camera>()
        ->targetTexture = texture;
    // Fills the upper left quarter of that view, which lands on negative x and positive z of the
    // plane. Upside down, the red would be at z -2.
    game.Build(
        R"({ "position": [99.5, 0.5, 0], "MeshRenderer": { "model": "unitCube", "unlit": true, "color": "#FF0000" } })");
    game.Build(R"({ "scale": 8, "MeshRenderer": { "model": "unitPlane", "unlit": true } })")
        ->Get<MeshRenderer>()
        ->material.ownTexture = texture;
    CHECK(Alike(Seen(-2, 2), red));
    CHECK(Alike(Seen(-2, -2), Camera().background));
}

TEST_CASE_FIXTURE(FromAbove, "sprites keep their sorting order, lines join their points, trails fade") {
    The<DataFolder>().Put("textures/disc.svg",
                          R"(<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64">
        <circle cx="32" cy="32" r="31" fill="#FFF"/></svg>)");
    // The blue disc is higher and so nearer to the camera, yet the red one has the higher order
    // and is drawn over it. At x 1 only the larger blue one reaches.
    game.Build(R"({ "children": [
        { "position": [0, 1, 0], "SpriteRenderer": { "sprite": "disc", "billboard": true, "color": "#FF0000", "sortingOrder": 1 } },
        { "position": [0, 2, 0], "SpriteRenderer": { "sprite": "disc", "billboard": true, "color": "#0000FF", "size": 3 } },
        { "LineRenderer": { "points": [[-3, 0, 3], [3, 0, 3]], "width": 0.6 } } ] })");
    CHECK(Alike(Seen(0, 0), red));
    CHECK(Alike(Seen(1, 0), blue));
    CHECK(Alike(Seen(2, 3), white));

    const auto arrow =
        game.Build(R"({ "position": [-3, 0, -3], "TrailRenderer": { "seconds": 1, "width": 0.6 } })");
    // A frame at each end gives the trail its two points; the spot checked lies halfway between
    // them.
    game.Frames();
    arrow->SetPosition({3, 0, -3});
    game.Frames();
    CHECK(Seen(0, -3).r > .7f);
    // Just over the second that the trail lasts.
    game.Seconds(1.1);
    CHECK(Alike(Seen(0, -3), black));
}

TEST_CASE_FIXTURE(FromAbove,
                  "a portrait is taken in the middle of a picture, and leaves its background free") {
    // The sprite is as large as the view, so the corner checked lies within it and must be clear.
    game.Build(R"({ "SpriteRenderer": { "sprite": "portraits/militia", "billboard": true, "size": 8 } })");
    CHECK(Seen(.5f, -1).b > Seen(.5f, -1).r + .4f);
    CHECK(Alike(Seen(3.5f, 3.5f), black));
}

TEST_CASE("behind an opaque page a world is drawn only once, and behind a window always") {
    HeadlessGame game;
    const auto calls = [] {
        The<Renderer>().Draw();
        return The<Graphics>().drawCalls;
    };
    game.Spawn("pictures/Battle");
    const auto page = game.Build(R"({ "Canvas": {}, "children": [
        { "at": "center", "size": [100, 100], "Box": {} },
        { "name": "Sky", "Backdrop": { "style": "daylight" }, "UiGroup": {} }, { "Backdrop": {} } ] })");
    // The drawables are new, so the world is drawn this once in spite of the cover. After that a
    // single call remains.
    CHECK(calls() > 10);
    CHECK(calls() == 1);
    // Even slightly faded, the page no longer hides the world.
    page->Find("Sky")->Get<UiGroup>()->alpha = .9f;
    CHECK(calls() > 10);
    // What is left of the page, a small box and a backdrop without a style, does not count as a
    // cover.
    page->Find("Sky")->Destroy();
    CHECK(calls() > 10);
}

TEST_CASE_FIXTURE(FromAbove, "the world is left out behind a bar at the foot, unless it could show through") {
    The<Renderer>().SetQuality(Quality::Fast());
    const auto plane =
        game.Build(R"({ "scale": 8, "MeshRenderer": { "model": "unitPlane", "unlit": true } })");
    const auto page = game.Build(R"({ "Canvas": {}, "children": [{ "name": "Bar", "at": "bottom",
        "pos": [0, 100], "size": [3000, 700], "Box": { "style": "panel" }, "UiGroup": {} }] })");
    const auto bar = page->Find("Bar");
    // Asks as the renderer does before it draws the world.
    const auto hiddenRows = [] {
        int rows = 0;
        The<Renderer>().onAskForHiddenRows.Raise(rows);
        return rows;
    };
    CHECK(hiddenRows() > 15);
    const Pixels spared = The<Renderer>().Shot();
    // Sets the rows back to 0, so that the world is drawn whole. Both shots must agree to the
    // byte: rows may be spared only where it cannot be seen.
    const auto hidingNothing = The<Renderer>().onAskForHiddenRows.Add(*plane, [](int& rows) { rows = 0; });
    CHECK(The<Renderer>().Shot().bytes == spared.bytes);
    The<Renderer>().onAskForHiddenRows.Remove(hidingNothing);

    SUBCASE("fading") {
        bar->Get<UiGroup>()->alpha = .9f;
    }
    SUBCASE("slid aside") {
        bar->SetPosition(bar->Position() + Vec3(30, 0, 0));
    }
    SUBCASE("lifted") {
        bar->SetPosition(bar->Position() - Vec3(0, 10, 0));
    }
    // Each of the three changes must by itself be enough to have the whole world drawn.
    CHECK(hiddenRows() == 0);
}

TEST_CASE("a photograph grows with the display, and makes way for the next when it is out of use") {
    HeadlessGame game;
    game.Data("templates/Tripod.json", R"({ "Camera": {} })");
    for (std::string name : {"first", "second", "third"})
        game.Data("views/" + name + ".json", R"({ "from": "Tripod" })");
    The<Display>().size = {180, 320};
    // A photograph is never higher than the display, so it has to be taken again once that has
    // grown.
    CHECK(The<Textures>().Get("views/first").Height() == 320);
    The<Display>().size = {360, 640};
    CHECK(The<Textures>().Get("views/first").Height() == 640);
    The<Textures>().Get("views/second");
    The<Textures>().Get("glow");
    // The two photographs and the glow.
    CHECK(The<Textures>().LoadedCount() == 3);
    game.Seconds(2);
    The<Textures>().Get("views/third");
    // After two seconds without use both photographs go when the third is taken, and the glow
    // stays: 3 - 2 + 1.
    CHECK(The<Textures>().LoadedCount() == 2);
}

TEST_CASE("a battle is drawn in few calls, and more figures add hardly any") {
    HeadlessGame game;
    game.Spawn("pictures/Battle");
    // Six seconds let things come to rest. The picture after that may still have to draw the still
    // shadows anew, so only the one following it is counted.
    const auto settledCalls = [&] {
        The<Renderer>().Draw();
        game.Seconds(6);
        The<Renderer>().Draw();
        The<Renderer>().Draw();
        return The<Graphics>().drawCalls;
    };
    const int calls = settledCalls();
    CHECK(calls < 36);
    // Twenty of one kind share their batches, so they add instances rather than calls.
    for (int i = 0; i < 20; ++i)
        game.Spawn("figures/Militia");
    The<Renderer>().Draw();
    CHECK(The<Graphics>().drawCalls <= calls + 3);
}

TEST_CASE_FIXTURE(FromAbove, "a skin shows its texture where its bone has taken it") {
    game.Data("textures/blue.svg", R"(<svg width="8" height="8"><path d="M0 0h8v8H0z" fill="#00F"/></svg>)");
    // The cube hangs on its one bone, which starts at the middle of the view.
    const auto skin = game.Build(R"({ "children": [{ "name": "Bone" }], "SkinnedMeshRenderer":
        { "model": "unitCube", "bones": ["Bone"], "materials": [{ "slots": { "_Diffuse": "blue" } }] } })");
    CHECK(Seen(0, 0).b > .5f);
    // Only the bone moves, not the node with the skin, and the cube must follow it.
    skin->Find("Bone")->SetPosition({2, 0, 0});
    CHECK(Alike(Seen(0, 0), black));
    CHECK(Seen(2, 0).b > .5f);
    // Hardly any red, so it is the blue texture that shows and not a white cube.
    CHECK(Seen(2, 0).r < .1f);
}
