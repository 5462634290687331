#pragma once

#include "engine/paint/Sprites.h"
#include "engine/scene/Component.h"

struct ImageItem {
    std::string key;
    SpriteName image;

    FIELDS(key, image)
};

/// The pictures of the loading screen's tips.
class StoreImagesTip : public Component {
public:
    std::vector<ImageItem> images;

    void Fields(FieldVisitor& v) override;
};
