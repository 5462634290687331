#pragma once

#include "engine/render/drawables/MeshRenderer.h"
#include "engine/scene/Node.h"

class CitizenController;
class Collider;

/// Lets a citizen be seen for what he does: the hat and the tool of his job, his load, and steps in pace with
/// his speed. Only a worker can be tapped, so that nobody else swallows a tap.
class CitizenLook : public Component {
public:
    struct Outfit {
        std::string layer; ///< For the routes whose names begin so.
        ModelName torso, toolArm;

        FIELDS(layer, torso, toolArm)
    };

    Required<CitizenController> citizen;
    Required<MeshRenderer> torso, arm, load;
    Required<Collider> tapArea;
    /// Each citizen keeps one of these for his free time.
    std::vector<ModelName> freeTorsos;
    std::vector<Outfit> outfits;
    /// By the number of the carrying pose, from 1 on.
    std::vector<ModelName> loads;
    /// The speed that the walking clips were made for.
    float clipSpeed = 0.6f;
    float mostPace = 3;
    /// Citizens pass through each other, so each figure stands up to this far beside its node.
    float sidestep = 0.12f;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void LateUpdate() override;

private:
    void Dress();

    ModelName freeTorso, bareArm;
    std::string shownLayer;
    float shownVariant = -1;
};
