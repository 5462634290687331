/*
 * Builds one grove in which each cube stands for a rule of the combiner, then moves the camera
 * away and reads which renderers are enabled. The names and the collider of the merged mesh are
 * checked as well.
 */
#include "foundation/spare/skinning/LODCombine.h"

#include "engine/physics/MeshCollider.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

TEST_CASE("meshes are merged by level and material, and one level shows at a time") {
    HeadlessGame game;
    const auto camera = game.Build(R"({"Camera": {"fieldOfView": 90}})");
    const auto grove = game.Build(R"({"LODCombine": {}, "children": [
        {"name": "A_LOD0", "position": [-4, 0, 0], "scale": 2, "MeshRenderer": {"model": "unitCube"}},
        {"name": "B_LOD1", "MeshRenderer": {"model": "unitCube"}},
        {"name": "C_LOD0", "position": [4.5, 0, 0], "MeshRenderer": {"model": "unitCube"}, "MeshCollider": {"convex": true}},
        {"name": "Red_LOD0", "MeshRenderer": {"model": "unitCube", "color": "red"}},
        {"name": "Off_LOD0", "active": false, "MeshRenderer": {"model": "unitCube"}},
        {"name": "D_LOD2", "MeshRenderer": {"model": "unitCube"}},
        {"name": "_LOD2", "MeshRenderer": {"model": "unitCube"}}]})");
    const auto shownFrom = [&](float distance) {
        camera->SetPosition({0, 0, -distance});
        game.Frames();
        std::string names;
        for (const auto& mesh : grove->GetAllInChildren<MeshRenderer>())
            names += mesh->Enabled() ? mesh->GetNode().name + " " : "";
        return names;
    };

    // The grove is 10 wide, and so fills the picture's height from a distance of 5.
    CHECK(shownFrom(6) == "Red_LOD0 _LOD2 Combined_A_LOD0 ");
    // With a field of view of 90 degrees the picture is twice as high as the distance: 10 / 14 =
    // 0.71 lies between the limits 0.8 and 0.5, while 10 / 12 = 0.83 before it was still level 0.
    CHECK(shownFrom(7) == "B_LOD1 _LOD2 ");
    // 10 / 98 = 0.102, just above the last limit of 0.1.
    CHECK(shownFrom(49) == "D_LOD2 _LOD2 ");
    // 10 / 102 = 0.098 is below every limit, so only the mesh outside the group is left.
    CHECK(shownFrom(51) == "_LOD2 ");
    // Of seven children the inactive one and the two merged ones are gone, and the merged copy has
    // been added.
    CHECK(grove->ChildCount() == 5);
    CHECK(grove->Get<Helpers::LODCombine>()->FindIgnoreLODMeshes().size() == 1);

    // Only the second member had a collider, so its settings were copied, but the bounds span both
    // cubes: -5 is the left side of the first and 5 the right side of the second.
    const auto collider = grove->Find("Combined_A_LOD0")->Get<MeshCollider>();
    CHECK(collider->convex);
    CHECK(collider->WorldBounds().Min() == Near({-5, -1, -1}));
    CHECK(collider->WorldBounds().Max() == Near({5, 1, 1}));
}
