#include "lobby/hexmap/views/HexBonusObject.h"

#include "engine/scene/Templates.h"
#include "foundation/sound/SoundPlayer.h"
#include "lobby/hexmap/HexMapManager.h"

namespace Orvik::Hexmap {

namespace {

constexpr double secondsOfRefusal = 5;
constexpr float edgeOfTheScreen = 13;

void ShowIfThere(const Ref<Node>& node, bool shown) {
    if (node)
        node->SetActive(shown);
}

void PlayIfThere(const Node& node, std::string_view clip) {
    if (const auto player = node.Get<ClipPlayer>())
        player->Restart(clip);
}

} // namespace

COMPONENT(HexBonusObject, stoneTower, mill, woodTower, house, tipForUserWhenBonusIsLock,
          tipForUserWhenBonusUnlocked, hop, counter, lockedMessageChild, lean, highlightTemplate,
          clickBonus_Locked, clickBonus_Taken)

void HexBonusObject::Init() {
    if (const auto progress = ownCellRender->State().bonusState)
        progress->OnProgressChanged.Add(*this, [this](const auto&) { RefreshVisual(); });
    RefreshVisual();
}

CellViews HexBonusObject::Obstacles() const {
    return hexManager && ownCellRender ? NeighboursOf(hexManager->Cells(), *ownCellRender, HexOwner::Red)
                                       : CellViews();
}

void HexBonusObject::RefreshVisual() {
    const auto& cell = ownCellRender->State();
    const auto progress = cell.bonusState ? *cell.bonusState : HexBonusBuildingState();
    ShowIfThere(stoneTower, progress.requiredBuilding == BuildingType::StoneGuardTower);
    ShowIfThere(mill, progress.requiredBuilding == BuildingType::Mill);
    ShowIfThere(woodTower, progress.requiredBuilding == BuildingType::WoodGuardTower);
    ShowIfThere(house, progress.requiredBuilding == BuildingType::House);

    const bool locked = IsBonusLocked();
    const bool counted = progress.currentAmount >= progress.targetAmount;
    if (counter) {
        counter->AddValue(fmt::format("{}/{}", progress.currentAmount, progress.targetAmount));
        // Red neighbours lock the bonus, not the count: a full one would promise what a tap refuses.
        ShowIfThere(counter->GetNode().Parent(), locked && !counted);
    }
    const bool refusing = locked && cooldown.IsInvoking();
    const bool isNext =
        locked && cell.bonusType == HexMapBonusManager::GetNextTypeBonusForShowTip(hexManager->Cells());
    if (hop && locked && hop->IsPlaying())
        hop->Sample(hop->DefaultClip(), 0);
    if (hop)
        hop->SetEnabled(!locked);
    ShowIfThere(tipForUserWhenBonusUnlocked, !locked);
    ShowIfThere(tipForUserWhenBonusIsLock, locked && (isNext || wasRefused || counted) && !refusing);
    ShowIfThere(lockedMessageChild, refusing);
}

void HexBonusObject::OnPointerDown(const PointerEvent&) {
    if (IsBonusLocked())
        return Refuse();
    Take();
}

void HexBonusObject::Take() {
    SoundPlayer::PlaySound(clickBonus_Taken);
    const Ref<Node> node = GetNode();
    if (hexManager && ownCellRender)
        hexManager->OnBonusCollected(*ownCellRender);
    if (node)
        node->Destroy();
}

void HexBonusObject::Refuse() {
    if (cooldown.IsInvoking())
        return;
    cooldown = Timer::In(*this, secondsOfRefusal, [this] {
        cooldown = {};
        RefreshVisual();
    });
    wasRefused = true;
    SoundPlayer::PlaySound(clickBonus_Locked);
    RefreshVisual();
    if (lockedMessageChild) {
        // The camera has +x on its left.
        const float x = ownCellRender->Position().x;
        const float shift = std::abs(x) < edgeOfTheScreen ? 0 : lean * glm::sign(x);
        lockedMessageChild->SetOffset({shift, lockedMessageChild->Offset().y, 0});
        PlayIfThere(*lockedMessageChild, "showCardTipUnlock");
    }
    if (!highlightTemplate)
        return;
    for (const auto& cell : Obstacles()) {
        const auto mark = Instantiate(highlightTemplate, cell->GetNode());
        PlayIfThere(*mark, "showCardTipUnlockHex");
        mark->DestroyIn(secondsOfRefusal);
    }
}

} // namespace Orvik::Hexmap
