/*
 * Tests both ways of merging skins, and a collider that follows a skin, in a game without a
 * screen. Most cases start from the Knight fixture, whose two cubes differ in colour and height:
 * colours read back from an atlas tell whose texture a vertex shows, and bounds in world space
 * tell which bone moves it. The cases on faults and on timing change the fixture's materials or
 * let game time pass before they look.
 */
#include "engine/physics/Physics.h"
#include "foundation/spare/skinning/SkinMeshCombineHelper.h"
#include "foundation/spare/skinning/SkinMeshCombineUtility.h"
#include "platform/Console.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

using namespace Helpers;

namespace {

constexpr Color red{1, 0, 0}, blue{0, 0, 1};

// A slot filled with one colour, so that a single pixel of an atlas tells which part it came from.
TextureSlot Plain(Color color, int width = 8, int height = 8) {
    const auto texture = std::make_shared<Texture>(width, height);
    texture->Fill(color);
    return {.own = texture};
}

/// A red cube on the bone "Hip", and a blue one above it that brings a "Hip" and a "Plume" of its own.
struct Knight {
    Knight() {
        body->materials = {{.name = "Red", .slots = {{"_Diffuse", Plain(red)}, {"_Normal", Plain(red)}}}};
        hat->materials = {{.name = "Blue", .slots = {{"_Diffuse", Plain(blue)}, {"_Normal", Plain(blue)}}}};
    }

    // Bakes the skin in the present pose of its bones and answers the bounds in world space, so
    // that a moved bone shows in the numbers.
    static Bounds Pose(SkinnedMeshRenderer& skin) {
        Mesh baked;
        skin.BakeMesh(baked);
        return baked.bounds.Transformed(skin.GetNode().LocalToWorld());
    }

    /// What the first and the last vertex show.
    static std::vector<Color> Ends(SkinnedMeshRenderer& skin) {
        // Parts are appended in the order given, so the first vertex belongs to the body and the
        // last one to the hat. Coordinates run from 0 to 1 and are scaled by the atlas size to
        // find the pixel.
        const Texture& atlas = *skin.materials.at(0).slots.at("_Diffuse").Get();
        std::vector<Color> colors;
        for (const Vertex& vertex : {skin.Skin().shape.vertices.front(), skin.Skin().shape.vertices.back()})
            colors.push_back(
                atlas.GetPixel(int(vertex.uv.x * atlas.Width()), int(vertex.uv.y * atlas.Height())));
        return colors;
    }

    // Members are set up in the order they are declared, so the game must come before the nodes
    // built in it, and the constructor's body can rely on `body` and `hat`.
    HeadlessGame game;
    // Bones of one name stand at one place in the world: both "Hip" at (10, 0, 0), as the hat's is
    // 4 below a hat that is 4 up, and both "Plume" at (10, 4, 0). The "Plume" of the hands is
    // switched off, which the two ways of merging treat differently.
    Ref<Node> knight = game.Build(R"({"position": [10, 0, 0], "children": [
        {"name": "RootHands", "children": [{"name": "Hip"}, {"name": "Plume", "active": false, "position": [0, 4, 0]}]},
        {"name": "Body", "SkinnedMeshRenderer": {"model": "unitCube", "bones": ["../RootHands/Hip"]}},
        {"name": "Hat", "position": [0, 4, 0], "SkinnedMeshRenderer": {"model": "unitCube", "bones": ["Plume", "Hip"]},
         "children": [{"name": "Plume"}, {"name": "Hip", "position": [0, -4, 0]}]}]})");
    Ref<Node> root = knight->Find("RootHands");
    Ref<SkinnedMeshRenderer> body = knight->Find("Body")->Get<SkinnedMeshRenderer>();
    Ref<SkinnedMeshRenderer> hat = knight->Find("Hat")->Get<SkinnedMeshRenderer>();
    SkinMaterial base{.name = "Base", .slots = {{"_Normal", {}}, {"_Diffuse", {}}}};

    std::vector<std::string> warnings;
    // Declared after `warnings`, so that the listener goes before the list it writes to.
    Console::Listener listener{[this](const Console::Entry& entry) {
        if (entry.level == Console::Level::Warning)
            warnings.push_back(entry.text);
    }};
};

} // namespace

TEST_CASE_FIXTURE(Knight, "combined parts share bones of one name, and stay where they were") {
    CHECK(!SkinMeshCombineHelper::Combine(root, {}, {}, false, 64, false));
    // Looked up beforehand, because the merge moves this bone away from the hat. It is the one
    // that gets used, as the "Plume" of the hands is switched off and passed over.
    const auto plume = knight->Find("Hat/Plume");
    const auto skin = SkinMeshCombineHelper::Combine(root, {body, hat}, {}, false, 64, false);

    CHECK(skin->GetNode().Path() == root->Path() + "/CombinedSkin");
    CHECK((!body && !hat));
    CHECK(skin->bones == std::vector{root->Find("Hip"), plume});
    CHECK(plume->Parent() == root);
    CHECK(skin->Skin().subMeshEnds.size() == 2);
    CHECK(skin->materials.at(1).name == "Blue");
    // The body spans -0.5 to 0.5 in height and the hat, 4 higher, 3.5 to 4.5; together that is
    // -0.5 to 4.5.
    CHECK(Pose(*skin).Min() == Near({9.5f, -0.5f, -0.5f}));
    CHECK(Pose(*skin).Max() == Near({10.5f, 4.5f, 0.5f}));

    // The bone rises from 4 to 6 and takes the top from 4.5 to 6.5, while the lower edge stays
    // with "Hip".
    plume->SetPosition({10, 6, 0});
    CHECK(Pose(*skin).Min() == Near({9.5f, -0.5f, -0.5f}));
    CHECK(Pose(*skin).Max() == Near({10.5f, 6.5f, 0.5f}, 0.02f));

    SkinMeshCombineHelper::RemoveCombinedTextures(*knight);
    CHECK(skin->materials.empty());
}

TEST_CASE_FIXTURE(Knight, "an atlas keeps each part's texture, and folds coordinates into one tile") {
    body->Skin().shape.vertices[1].uv = {1, 1.25f};
    const auto skin = SkinMeshCombineHelper::Combine(root, {body, hat}, base, false, 64, true);
    REQUIRE(skin->materials.size() == 1);
    CHECK(Ends(*skin) == std::vector{red, blue});
    const auto& slots = skin->materials[0].slots;
    // The base material has no "_FresnelColor", yet the result has that slot, filled with the
    // diffuse atlas.
    CHECK(slots.at("_FresnelColor").Get() == slots.at("_Diffuse").Get());
    CHECK(slots.at("_Normal").Get() != slots.at("_Diffuse").Get());
    const Vec2 uv = skin->Skin().shape.vertices[1].uv; // the atlas is two textures wide
    // A tile is half the atlas wide, so the remainder by 0.5 leaves out which tile it is. The u of
    // 1 folds to 0 and the v of 1.25 to 0.25.
    CHECK(Vec2(std::fmod(uv.x, 0.5f), uv.y) == Near({0, 0.25f, 0}));
    CHECK(warnings.empty());
}

TEST_CASE_FIXTURE(Knight, "faults of the parts' textures are told, and shift nobody else's") {
    // "_Diffuse" is missing altogether while "_Normal" is there but empty: two faults with a
    // warning each.
    body->materials[0].slots = {{"_Normal", {}}};
    hat->materials[0].slots["_Normal"] = Plain(blue, 16, 8);
    const auto skin = SkinMeshCombineHelper::Combine(root, {body, hat}, base, false, 64, true);
    // The body's tile stays blank and the hat still finds its blue, so a missing texture keeps its
    // place in the atlas.
    CHECK(Ends(*skin) == std::vector{Color(), blue});
    CHECK(warnings == std::vector<std::string>{
                          "SkinMeshCombineHelper: material 'Red' should have texture slot '_Diffuse'",
                          "SkinMeshCombineHelper: texture in slot '_Normal' not assigned (material 'Red')",
                          "SkinMeshCombineHelper: texture in slot '_Normal' should have size 8x8 (material "
                          "'Blue'), object Hat"});
}

TEST_CASE_FIXTURE(Knight, "a base material without a diffuse slot leaves the skin without a material") {
    base.slots.erase("_Diffuse");
    // The meshes are merged all the same: a skin is answered, with an empty list of materials.
    CHECK(SkinMeshCombineHelper::Combine(root, {body, hat}, base, false, 64, true)->materials.empty());
    CHECK(TakeErrors("Material 'Base' does not contain slot MainTex") == 1);
}

TEST_CASE_FIXTURE(Knight, "atlases are built one at a time") {
    const auto skin = SkinMeshCombineHelper::Combine(root, {body, hat}, base, true, 64, true);
    const auto notifier = skin->GetNode().Get<SkinMeshCombineNotifier>();
    int completions = 0;
    notifier->onMaterialsCombineComplete.Add(game, [&] { ++completions; });
    CHECK(skin->materials.empty());

    SUBCASE("to the end") {
        // The wait before an atlas is at most 0.1 seconds, so 0.12 is enough for the first. Until
        // returns as soon as it is there, which leaves the second slot still empty.
        REQUIRE(game.Until([&] { return !skin->materials.empty(); }, 0.12));
        CHECK(Ends(*skin) == std::vector{red, blue});
        CHECK(!skin->materials[0].slots.at("_Normal").Get());
        // Covers the wait for the second atlas, after which the notifier raises its event once and
        // is destroyed.
        game.Seconds(0.12);
        CHECK(skin->materials[0].slots.at("_Normal").Get());
        CHECK(completions == 1);
        CHECK(!notifier);
    }
    SUBCASE("or until the skin goes") {
        knight->Destroy();
        // Longer than the two waits of at most 0.1 seconds together, so the silence isn't merely a
        // completion that is late.
        game.Seconds(0.3);
        CHECK(completions == 0);
    }
}

TEST_CASE_FIXTURE(Knight, "an added part keeps its material and rides on the bones of the hands") {
    // The null in the list is passed over, and the answer is the main skin itself.
    CHECK(SkinMeshCombineUtility::AddSkines(body, {nullptr, hat}) == body);
    CHECK(!hat);
    // Here the switched-off "Plume" of the hands is used, not the one the hat brought. It also
    // stands at height 4, so the top of the hat is still at 4.5.
    CHECK(body->bones == std::vector{root->Find("Hip"), root->Find("Plume")});
    CHECK(body->rootBone == root);
    CHECK(body->Skin().subMeshEnds.size() == 2);
    CHECK(body->materials.at(1).name == "Blue");
    CHECK(Pose(*body).Max() == Near({10.5f, 4.5f, 0.5f}, 0.02f));
}

TEST_CASE("a skin's collider follows its bones") {
    HeadlessGame game;
    const auto skin = game.Build(R"({"SkinnedMeshRenderer": {"model": "unitCube", "bones": ["Bone"]},
        "MeshCollider": {}, "ComponentSkinCollider": {}, "children": [{"name": "Bone"}]})");
    // The cube reaches 0.5 to each side of its bone, so rays at x 0 and x 3 can't both hit it. The
    // answers must swap once the bone has moved by 3.
    const auto isHit = [](float x) { return The<Physics>().Ray({x, 0, -5}, Math::forward).has_value(); };
    game.Frames();
    CHECK((isHit(0) && !isHit(3)));
    skin->Find("Bone")->SetPosition({3, 0, 0});
    game.Frames();
    CHECK((!isHit(0) && isHit(3)));
}
