#include "app/markers/TaggedMarker.h"

#include "player/GameData.h"

void TaggedMarker::Fields(FieldVisitor& v) {
    v.All("tag", tag);
}

void TaggedMarker::Start() {
    The<GameData>().Objects.Registry(*this);
}

void TaggedMarker::OnDestroy() {
    if (auto* data = TheIfAny<GameData>())
        data->Objects.Unregistry(*this);
}
