#pragma once

#include "engine/paint/Image.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/elements/TextExtended.h"

struct PictureLoad {
    /// What `SetPicture` asks for; a random picture is the sprite of this very name.
    std::string name;
    SpriteName texture;

    FIELDS(name, texture)
};

/// The parts of a loading screen.
class LoadingFormBinding : public Component {
public:
    Ref<Image> picture;
    Ref<TextExtended> labelPrecent, labelFailMessage, version;
    std::vector<PictureLoad> pictures;
    /// For panels that owners put over the screen.
    Ref<Node> topPanel;
    Ref<Button> btnRepeatAuth;

    void Fields(FieldVisitor& v) override;
};
