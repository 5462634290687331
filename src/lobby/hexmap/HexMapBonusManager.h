#pragma once

#include "lobby/hexmap/views/HexBonusObject.h"

namespace Orvik::Hexmap {

/// Puts the bonuses of a level on their cells.
class HexMapBonusManager : public Component {
public:
    struct HexBonusTemplateEntry {
        HexBonusType type = HexBonusType::None;
        Ref<Node> pattern;

        void Fields(FieldVisitor& v) {
            v("type", type);
            v("template", pattern);
        }
    };

    /// Besides the kinds of troops.
    std::vector<HexBonusTemplateEntry> bonusTemplates;

    void Fields(FieldVisitor& v) override;

    void InitializeBonuses(const CellViews& cellRenders, HexMapManager& manager);
    /// Draws every bonus again.
    void RefreshBonuses();
    void Clear();
    /// The bonuses that have not been taken, in the order of their cells.
    std::vector<Ref<HexBonusObject>> Bonuses() const;

    /// The first cell that has a bonus left, or null.
    static Ref<Node> GetNextTypeBonusForCamera(const CellViews& cellRenders);
    /// The bonus on that cell, or `None`.
    static HexBonusType GetNextTypeBonusForShowTip(const CellViews& cellRenders);

private:
    /// Null for a bonus that does not lie on the map.
    Ref<Node> PatternOf(HexBonusType type) const;

    std::vector<Ref<HexBonusObject>> placed;
};

} // namespace Orvik::Hexmap
