#pragma once

#include "player/TroopKind.h"
#include "player/profile/GroupUnitInfo.h"
#include "progression/upgrades/AbilitySlotRender.h"
#include "progression/upgrades/ShipSlotRender.h"

class SourceTroopsData;

class UpgradePageRenderSettings : public Component {
public:
    std::string kindShip; ///< Set by `Present`.
    Required<Label> title;
    /// Shown while the player lacks the kind.
    Required<Node> lockImage;
    Ref<Label> amountExp;
    Required<TextExtended> rank;
    /// Jumps for joy at a new rank.
    Ref<Node> figure;
    std::vector<Ref<Image>> portraits;

    void Fields(FieldVisitor& v) override;
    /// Makes the page that of this kind.
    void Present(const TroopRecord& kind);
};

/// The page of one kind of troop: its level, a row and a badge for each slot. It starts locked.
class TroopPageRender : public Tracked {
public:
    using Unit = GroupUnitInfo::Unit;

    /// With the kind and the row's tag.
    Event<const std::string&, const std::string&> onSetupPart;

    TroopPageRender(const Node& page, int requireExp);

    static const std::string& KindOf(const Node& page) {
        return page.Get<UpgradePageRenderSettings>()->kindShip;
    }
    const std::string& Kind() const { return settings->kindShip; }
    bool Active() const { return active; }
    void SetActive(bool on);
    /// A copy of the record that was shown last.
    const std::optional<Unit>& InfoUnit() const { return infoUnit; }
    /// By its exact tag; null where there is none.
    Ref<AbilitySlotRender> GetPartSlot(std::string_view id) const;
    int GetRank(std::string_view id) const;

    void Update(const Unit& troop, const SourceTroopsData& troopsData, int gold,
                AbilitySlotRender::Way otherwise, bool animate);
    /// Whether all slots stand at one rank, once the slot of this tag has reached `rank`.
    bool AllRankEqual(std::string_view tagSlot, int rank) const;
    void Celebrate(std::string_view tagSlot);

private:
    void UpdateRow(AbilitySlotRender& row, const SourceTroopsData& troopsData, int lowestRank, int gold,
                   AbilitySlotRender::Way otherwise);

    Ref<UpgradePageRenderSettings> settings;
    OwnedList<AbilitySlotRender> slotRenders;
    OwnedList<ShipSlotRender> shipSlotRenders;
    std::optional<Unit> infoUnit;
    bool active = false;
};
