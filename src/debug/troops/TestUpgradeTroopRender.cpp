/*
 * Shows the troop upgrade page for lists of troops and parts that come from the component's
 * fields, and plays the part of the server behind it. The page raises `onSetupPart` and
 * `onUsePart`; `SetUpPart` and `UsePart` answer by changing `units`, `parts` and `amountGold` here
 * and then pushing the new state back into the page. The overlay's buttons log the contents of
 * reward boxes and start the tutorial.
 */
#include "app/config/RemoteConfig.h"
#include "battle/troops/SourceTroopsData.h"
#include "debug/TestConfig.h"
#include "engine/core/Strings.h"
#include "engine/overlay/DebugPanel.h"
#include "naval/meta/fleet/RewardBox.h"
#include "platform/Console.h"
#include "player/TroopKind.h"
#include "player/local/FakeServerAPI.h"
#include "player/parts/OrvikRewardBox.h"
#include "player/parts/TroopParametersUtils.h"
#include "progression/troops/UpgradeTroopRender.h"

/// The troop page for the made-up troops and parts of its scene. It answers the page itself, without a
/// server.
class TestUpgradeTroopRender : public DebugPanel {
public:
    using Unit = GroupUnitInfo::Unit;

    Required<Node> screen;
    int amountGold = 200;
    SourceTroopsData troops = SourceTroopsData::Standard();
    /// Lets a rank be bought without gold.
    bool rewardAds = false;
    std::vector<Unit> units;
    std::vector<PartShipData> parts;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        InstallLobbyTestConfig();
        page = Make<UpgradeTroopRender>(screen, units, units);
        page->UpdateParts(parts);
        for (const auto& troop : units)
            Refresh(troop);
        page->onSetupPart.Add(*this, [this](const auto& kind, const auto& tag) { SetUpPart(kind, tag); });
        page->Dock().onUsePart.Add(*this, [this](const auto& id) { UsePart(id); });
    }

    void OnOverlay(Overlay& overlay) override {
        // The second button feeds this to two rank functions: one result is logged, the other
        // picks the box.
        constexpr int wins = 40;
        if (overlay.Button("RewardBox Rank 0"))
            LogCount(OrvikRewardBox(OrvikRewardBox::Loss, 1));
        if (overlay.Button("RewardBox Rank 1")) {
            Console::Info("{}", Tessaron::RewardBox::GetRank(wins));
            LogCount(OrvikRewardBox(OrvikRewardBox::Win, OrvikRewardBox::GetRank(wins)));
        }
        if (overlay.Button("Start Tutorial")) {
            Unit recruit{.id = TroopKind::TROOP1};
            recruit.attackSide = recruit.speed = recruit.rotate = recruit.capture = recruit.defence = {0, 0};
            page->StartTutorial(recruit);
        }
    }

private:
    static constexpr int priceOfARank = 200;

    static void LogCount(const OrvikRewardBox& box) {
        int sum = 0;
        for (const auto& stack : box.parts)
            sum += stack.Count;
        Console::Info("{}", sum);
    }

    // Points into `units`, so it holds only while that vector keeps its size. Null if the page
    // shows a kind that is not in the list; both callers check for that.
    Unit* CurrentTroop() {
        return FindIf(units, [&](const Unit& unit) {
            return Strings::EqualsIgnoringCase(unit.id, page->GetCurrentKindTroop());
        });
    }

    void Refresh(const Unit& troop) {
        using enum AbilitySlotRender::Way;
        page->UpgradeSlots(troop, troops, amountGold, rewardAds ? Video : None);
    }

    void SetUpPart(const std::string& kind, const std::string& tag) {
        auto* troop = CurrentTroop();
        auto* slot = troop ? troop->GetSlot(tag) : nullptr;
        if (!slot)
            return;
        // Without gold or ads the slot keeps its rank, and the page opens its window for missing
        // gold instead.
        if (amountGold <= 0 && !rewardAds) {
            Refresh(*troop);
            return page->NoMoney().Open(false, RemoteConfig::Int("RewardAdsGoldAmount_int"), {});
        }
        *slot = {slot->currentRank + 1, 0};
        // The slot has its new rank by now, and `troop` carries it into `UpRank`.
        page->SetupDetailToTroop(kind, tag, FakeServerAPI::UpRank(troop, tag));
        Refresh(*troop);
        if (amountGold > priceOfARank)
            amountGold -= priceOfARank;
        Console::Info("{} {}: rank {}, gold {}", kind, tag, slot->currentRank, amountGold);
    }

    void UsePart(const std::string& id) {
        auto* part =
            FindIf(parts, [&](const auto& stack) { return Strings::EqualsIgnoringCase(stack.ID, id); });
        auto* troop = CurrentTroop();
        if (!part || !troop)
            return;
        // Takes the stack by a pointer into `parts`, which is why that whole list is handed to the
        // page again below.
        const int put = TroopParametersUtils::Instance().SetupPart2(part, *troop);
        if (const auto row = page->GetUsePartRect(id); row && put > 0)
            page->Dock().RenderUsePart(id, row->PartsBar());
        page->UpdateParts(parts);
        Refresh(*troop);
    }

    Owned<UpgradeTroopRender> page;
};

COMPONENT(TestUpgradeTroopRender, screen, amountGold, troops, rewardAds, units, parts)
