#pragma once

#include "engine/paint/Box.h"
#include "engine/paint/Image.h"
#include "engine/paint/Label.h"
#include "engine/paint/looks/Follower.h"
#include "engine/paint/looks/Look.h"

/// A card that fills with colour from below until it can be played, then rises in a gold frame. Code sets the
/// first four members; the rest are the parts of "ui/Card".
class CardLook : public Look {
public:
    SpriteName sprite;
    /// How much of its price is there, 0…1.
    float progress = 1;
    /// While it is being dragged only its silhouette stays behind.
    bool taken = false;
    /// It can be paid for, also where `progress` is held back because it cannot be played now.
    bool affordable = false;

    Ref<Box> dusk, sky, gold;
    Ref<Image> darkPicture, picture;
    Ref<Node> line, shine;
    Ref<Label> price;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    Pose OwnPose() override;
    Pose PoseOf(const Node& child) override;

private:
    void ShowFilling(bool ready);

    Follower rise, level;
    Moment becameReady, refusal;
    bool wasReady = true;
    float height = 0;
};
