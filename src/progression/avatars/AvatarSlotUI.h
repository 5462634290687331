#pragma once

#include "engine/paint/Image.h"
#include "engine/paint/Label.h"

/// One avatar of the grid: a tap chooses it, or buys it. Its node has a `Button`, which refuses while the
/// gold is short.
class AvatarSlotUI : public Component {
public:
    Required<Image> icon;
    Required<Node> lockOverlay;
    /// Its parent is shown and hidden with it.
    Required<Label> priceText;
    Required<Node> selectedBorder;

    void Fields(FieldVisitor& v) override;

    void Init(std::string avatarId);
    void Refresh();
    void SetSelected(bool selected) { selectedBorder->SetActive(selected); }

private:
    std::string id;
};
