#pragma once

#include "engine/render/Atmosphere.h"
#include "engine/scene/Component.h"

/// The sun of the cameras that name it, and of the others until another light is enabled. Its node's place
/// does not matter.
class Light : public Component, public Sunlight {
public:
    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void OnDisable() override;
};

/// Puts its ambient light and fog in force when it is enabled, and the former ones back when it is disabled.
/// In between, code changes `The<Atmosphere>()`.
class Ambience : public Component {
public:
    Atmosphere atmosphere;

    void Fields(FieldVisitor& v) override { atmosphere.Fields(v); }
    void OnEnable() override;
    void OnDisable() override;
};
