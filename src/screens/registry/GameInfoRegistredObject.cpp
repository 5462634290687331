/*
 * Looks up markers by tag in the `Objects` collection, the same one that `Registry` names for
 * them, and switches the nodes they list.
 */
#include "screens/registry/GameInfoRegistredObject.h"

#include "screens/registry/GameRegister.h"

COMPONENT_AFTER(GameInfoRegistredObject, TaggedMarker, gameObjectsForActivate)

Ref<GameInfoRegistredObject> GameInfoRegistredObject::Find(std::string_view markerTag) {
    return The<GameRegister>().Objects.Get<GameInfoRegistredObject>(
        [&](const GameInfoRegistredObject& marker) { return marker.tag == markerTag; });
}

void GameInfoRegistredObject::Active(bool on) {
    // Empty references are skipped, and the rest still switch.
    for (const auto& node : gameObjectsForActivate)
        if (node)
            node->SetActive(on);
}

Collection& GameInfoRegistredObject::Registry() const {
    return The<GameRegister>().Objects;
}
