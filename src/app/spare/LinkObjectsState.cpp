/*
 * Copies one node's active state to a list of nodes, at the start and then only when it changes.
 */
#include "app/spare/LinkObjectsState.h"

#include "foundation/spare/scene/Switches.h"

COMPONENT(LinkObjectsState, mainObject, objectsToSet, invert)

void LinkObjectsState::Start() {
    if (!mainObject)
        mainObject = GetNode();
    Take(mainObject->ActiveInHierarchy());
}

void LinkObjectsState::Follow() {
    const bool state = mainObject && mainObject->ActiveInHierarchy();
    // Does nothing before `Start` has set a first state.
    if (previousState && previousState != state)
        Take(state);
}

void LinkObjectsState::Take(bool state) {
    previousState = state;
    // With `invert`, an active main node gives true != true, so the list goes off.
    SetAllActive(objectsToSet, state != invert);
}
