/*
 * Enters a marker in its collection at the start and takes it out at destruction.
 */
#include "app/markers/TaggedMarker.h"

#include "player/GameData.h"

void TaggedMarker::Fields(FieldVisitor& v) {
    v.All("tag", tag);
}

void TaggedMarker::Start() {
    registeredIn = &Registry();
    registeredIn->Registry(*this);
}

void TaggedMarker::OnDestroy() {
    // Still null if the marker never started.
    if (registeredIn)
        registeredIn->Unregistry(*this);
}

Collection& TaggedMarker::Registry() const {
    return The<GameData>().Objects;
}
