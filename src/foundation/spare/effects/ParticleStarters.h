#pragma once

#include "engine/scene/Component.h"

/// Starts the particles on its node part of the way through their run: a chimney that is smoking already.
class ParticleRewind : public Component {
public:
    float startTime = 0;
    bool withChildren = false;
    bool restart = true;

    void Fields(FieldVisitor& v) override;
    void Start() override;
};

/// Plays the particles in and below its node again and again, each time after a random wait.
class ParticleIntervalPlay : public Component {
public:
    float minInterval = 0;
    float maxInterval = 0;

    void Fields(FieldVisitor& v) override;
    void Start() override { PlayLater(); }

private:
    void PlayLater();
};
