/*
 * Shows the bonus on a cell and answers taps on it. A tap collects a free bonus and removes its
 * node; a locked one answers with a message and marks on the red cells in the way, until a timer
 * or another bonus's refusal ends that. The lock is not stored but worked out from the neighbours
 * on each question, while the pictures change only in RefreshVisual, which has to run after the
 * neighbours change hands. Init needs ownCellRender to be set.
 */
#include "lobby/hexmap/views/HexBonusObject.h"

#include "engine/Display.h"
#include "engine/render/Camera.h"
#include "engine/scene/Templates.h"
#include "engine/ui/RectTransform.h"
#include "foundation/sound/SoundPlayer.h"
#include "lobby/hexmap/HexMapManager.h"

namespace Orvik::Hexmap {

namespace {

constexpr double secondsOfRefusal = 5;
constexpr float edgeOfTheScreen = 13;
/// In the units of the interface: from the middle of a cell to its end, with the number on it.
constexpr float roomOfACell = 96;
/// The share of the screen under the top bar.
constexpr float barsAtTheTop = 0.1f;

/// One bonus at a time says what is in its way, or the marks of two would mix.
struct Refusing {
    Ref<HexBonusObject> bonus;
};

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

// Without a map or a cell the list is empty, and the bonus counts as free.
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
    // A locked bonus has a hexManager, or Obstacles would be empty, so the short-circuit also
    // guards the pointer.
    const bool isNext =
        locked && cell.bonusType == HexMapBonusManager::GetNextTypeBonusForShowTip(hexManager->Cells());
    // Set back to the clip's start before the player is switched off, or the bonus would stay in
    // mid-hop.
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
    // Kept in a local, so that nothing after the manager's call reads a member; the node may be
    // gone by then.
    const Ref<Node> node = GetNode();
    if (hexManager && ownCellRender)
        hexManager->OnBonusCollected(*ownCellRender);
    if (node)
        node->Destroy();
}

void HexBonusObject::Refuse() {
    if (cooldown.IsInvoking())
        return;
    // Must come before the new timer: where the last refusal was this bonus's own, EndRefusal
    // would clear the cooldown just set.
    if (const auto before = std::exchange(The<Refusing>().bonus, Ref(this)))
        before->EndRefusal();
    cooldown = Timer::In(*this, secondsOfRefusal, [this] { EndRefusal(); });
    wasRefused = true;
    SoundPlayer::PlaySound(clickBonus_Locked);
    // Switches the message on, so it must run after cooldown is set and before the message is
    // placed and played.
    RefreshVisual();
    const auto marked = Obstacles();
    if (lockedMessageChild) {
        PlaceMessage(marked);
        PlayIfThere(*lockedMessageChild, "showCardTipUnlock");
    }
    if (!highlightTemplate)
        return;
    for (const auto& cell : marked) {
        const auto& mark = marks.emplace_back(Instantiate(highlightTemplate, cell->GetNode()));
        PlayIfThere(*mark, "showCardTipUnlockHex");
    }
}

void HexBonusObject::EndRefusal() {
    // Emptied first, because RefreshVisual reads it to choose between message and tip.
    cooldown = {};
    marks.clear();
    RefreshVisual();
}

void HexBonusObject::PlaceMessage(const CellViews& marked) const {
    const auto camera = Camera::Main();
    if (!camera)
        return;
    auto& sign = RectTransform::Of(*lockedMessageChild->Parent());
    float top = 0, bottom = 0;
    for (const auto& cell : marked) {
        const float y = sign.ToLocal(camera->WorldToScreenPoint(cell->Position())).y;
        top = std::min(top, y);
        bottom = std::max(bottom, y);
    }
    const float height = RectTransform::Of(*lockedMessageChild).Size().y;
    // The offset is the message's lower edge, and y grows downwards. Marks at -80 and 40 with a
    // height of 120 give -176 above, or 40 + 96 + 120 = 256 below.
    const float above = top - roomOfACell, below = bottom + roomOfACell + height;
    // On a screen 1920 high the upper edge must lie below pixel 192.
    const bool fits =
        sign.ToScreen({{0, above - height}, {0, above}}).min.y > The<Display>().size.y * barsAtTheTop;
    // The camera has +x on its left.
    const float x = ownCellRender->Position().x;
    const float shift = std::abs(x) < edgeOfTheScreen ? 0 : lean * glm::sign(x);
    lockedMessageChild->SetOffset({shift, fits ? above : below, 0});
}

} // namespace Orvik::Hexmap
