#pragma once

#include "engine/paint/Image.h"
#include "engine/paint/Label.h"

/// A tile of the backpack, for a card or a part. With a `Button` on its node, a tap tells what it is for.
class CardItemView : public Component {
public:
    Required<Image> icon;
    Required<Label> countText;

    void Fields(FieldVisitor& v) override;
    void Init(const std::string& id, SpriteName picture, int count);
};

/// A part has the same tile as a card.
using EquipItemView = CardItemView;
