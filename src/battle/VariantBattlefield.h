#pragma once

#include "engine/scene/Node.h"

/// The ways in which towers may stand on a battlefield; a battle draws one.
class VariantBattlefield : public Component {
public:
    struct Field {
        std::vector<Ref<Node>> objects; ///< Switched off in the scene.
        FIELDS(objects)
    };

    std::vector<Field> fields; ///< "Fields" in a file.

    void Fields(FieldVisitor& v) override { v("Fields", fields); }
};
