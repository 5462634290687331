#pragma once

#include "engine/scene/Node.h"

/// In order; those that are gone are passed over.
void SetAllActive(const std::vector<Ref<Node>>& nodes, bool active);

/// Switches a list of nodes: when its scene starts, and on the messages "TurnOn" and "TurnOff".
class Activator : public Component {
public:
    std::vector<Ref<Node>> super_parents;
    bool autorun = true;
    bool turn_on = false;
    bool on = false; ///< For the scene's author; nothing reads it.

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void Start() override;

    void TurnOn();
    void TurnOff();
};

/// Keeps a list of nodes on or off as another one is.
class CopyActivateState : public Component {
public:
    Ref<Node> mainObject;
    std::vector<Ref<Node>> objectsToSet;

    void Fields(FieldVisitor& v) override;
    void Update() override;

private:
    std::optional<bool> previousState;
};
