#pragma once

#include "engine/scene/Component.h"

class Wording;

/// Counts a percentage up on its label.
class TweenText : public Component {
public:
    float delay = 0.5f;
    int from = 0;
    int to = 0;
    float speed = 50; ///< Percent a second.

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void Update() override;

private:
    float current = 0;
    Ref<Wording> text;
};

/// Does nothing; templates may carry it.
class TweenWidth : public Component {};
