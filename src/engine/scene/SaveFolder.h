#pragma once

#include "engine/scene/Component.h"

/// Stands at the top of a scene that keeps its saves apart from the game's.
class SaveFolder : public Component {
public:
    /// A folder inside the player's.
    std::string name;

    void Fields(FieldVisitor& v) override;

    /// Where a start with that scene keeps its saves. It puts nothing up, and so can be asked before there
    /// are any services. Throws `DataError`.
    static std::string Of(const std::string& sceneName, const std::string& playersFolder);
};
