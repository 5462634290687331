/*
 * Switches lists of nodes through SetAllActive. Activator does so at Start if autorun is set, and
 * on two messages; CopyActivateState polls another node on Update.
 */
#include "foundation/spare/scene/Switches.h"

COMPONENT(Activator, super_parents, autorun, turn_on, on)
COMPONENT(CopyActivateState, mainObject, objectsToSet)

void SetAllActive(const std::vector<Ref<Node>>& nodes, bool active) {
    for (const auto& node : nodes)
        if (node)
            node->SetActive(active);
}

void Activator::Awake() {
    Answer("TurnOn", [this] { TurnOn(); });
    Answer("TurnOff", [this] { TurnOff(); });
}

void Activator::Start() {
    if (autorun)
        SetAllActive(super_parents, turn_on);
}

void Activator::TurnOn() {
    SetAllActive(super_parents, true);
}

void Activator::TurnOff() {
    SetAllActive(super_parents, false);
}

void CopyActivateState::Update() {
    // An empty previousState equals neither on nor off, so the first Update with a mainObject
    // writes the list. After that only a change of mainObject does, and nodes switched by other
    // code in between stay as they are.
    if (!mainObject || previousState == mainObject->ActiveSelf())
        return;
    previousState = mainObject->ActiveSelf();
    SetAllActive(objectsToSet, *previousState);
}
