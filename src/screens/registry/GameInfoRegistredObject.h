#pragma once

#include "app/markers/TaggedMarker.h"

/// A marker in `GameRegister::Objects` by which tips and screens switch parts of another scene or template.
class GameInfoRegistredObject : public TaggedMarker {
public:
    std::vector<Ref<Node>> gameObjectsForActivate;

    /// The first registered marker with exactly that tag, or null.
    static Ref<GameInfoRegistredObject> Find(std::string_view markerTag);

    void Fields(FieldVisitor& v) override;

    /// Switches the listed nodes on or off.
    void Active(bool on);
    void ActiveRecursively(bool on) { Active(on); }

private:
    Collection& Registry() const override;
};
