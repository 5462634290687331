#pragma once

#include "engine/paint/Image.h"
#include "foundation/animation/AnimationEventReciever.h"

class ProgressBarBinding;
class TextExtended;

/// The place where a window shows one item.
struct PreviewBinding {
    Ref<Image> image;
    std::string idItem;

    FIELDS(image, idItem)
};

/// The picture of one item.
struct ItemPreview {
    std::string idItem;
    SpriteName sprite;

    FIELDS(idItem, sprite)
};

/// The parts of the window that shows how far it is to the next item that experience unlocks.
class ProgressUnlockItemSettigs : public AnimationEventReciever {
public:
    Ref<TextExtended> counterScore, counterFights, nameItem;
    Ref<ProgressBarBinding> progressBar;
    std::string nameRootGo;
    /// Shows whatever has no place of its own.
    Ref<Image> picture;
    /// Items with a place of their own, and pictures of those that are no kind of `data/kinds`.
    std::vector<PreviewBinding> previewsPlace;
    std::vector<ItemPreview> images;

    void Fields(FieldVisitor& v) override;
};
