#pragma once

#include "battle/Side.h"
#include "engine/scene/Node.h"

/// What bursts out of an item of people when it is taken.
class PeopleResourceSettings : public Component {
public:
    /// The rising "+10" of the player's side.
    Ref<Node> scoreText;
    float scoreTextOffsetY = 1;
    float durationScoreText = 1;

    Ref<Node> subPeoplePrefab;
    /// How far the tokens are scattered.
    float radiusMinEmitSubPeople = 0;
    float radiusMaxEmitSubPeople = 0, timeEmitSubPeople = 0, speedMax = 0, speedMin = 0;
    /// How many tokens share the amount.
    int count = 1;
    /// Whose counter they fly to.
    Side side = Side::None;

    void Fields(FieldVisitor& v) override;
};
