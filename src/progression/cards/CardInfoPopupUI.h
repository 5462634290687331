#pragma once

#include "progression/cards/CardView.h"

/// The window that shows one card and says what it is for.
class CardInfoPopupUI : public Component {
public:
    Required<CardView> imgCard;
    Required<Label> txtRarity, txtDescription;

    /// Opens one more on the canvas of that name. Null, with an error, where there is no such canvas.
    static Ref<CardInfoPopupUI> Create(const std::string& cardId, const std::string& canvasName);

    void Fields(FieldVisitor& v) override;
    void Init(const std::string& cardId);
};
