#pragma once

#include "engine/core/Owned.h"
#include "engine/scene/Component.h"

class UiSiteManager;

/// Does for a bench what `StartGame` does for the game: it keeps the sites of the interface, and steps the
/// objects of `GameData` every frame. In a scene that has a `StartGame` it does neither.
class InitTestGameData : public Component {
public:
    std::string url; ///< Nothing reads it.

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void Update() override;

private:
    Owned<UiSiteManager> siteManager;
};
