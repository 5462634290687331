/*
 * Shows how far experience has come from one unlock score to the next. `Open` sets the bar and the
 * counters to the earlier experience and starts `Grow`, which waits for the entrance, moves them
 * to the current one and hands over to `Celebrate` if the item was passed. `Close` hides it all
 * through `Vanish`. These routines go into the one `playing` slot, and `isOpen` stays true until
 * `Vanish` has waited for the closing.
 */
#include "lobby/unlocks/ProgressUnlockItemRender.h"

#include "foundation/ui/elements/TextExtended.h"
#include "foundation/ui/progress/ProgressBar2D.h"
#include "screens/forms/NewShipRender.h"

namespace {

constexpr int scoreOfAFirstFight = 300;
constexpr float secondsOfGrowing = 1.5f;

} // namespace

float ProgressUnlockItemRender::Way::ShareAt(int experience) const {
    // Equal scores count as a full bar, which also avoids a division by zero.
    return to == from ? 1 : float(experience - from) / float(to - from);
}

ProgressUnlockItemRender::ProgressUnlockItemRender(const Ref<Node>& pattern)
    : ScreenOf(pattern, "Canvas"), progressBar2D(Make<ProgressBar2D>(settings->progressBar)) {}

void ProgressUnlockItemRender::Open(const ItemData& oldData, const ItemData& newData, int fightScore,
                                    int previewExp, int currentExp, std::function<void()> onOpened) {
    const Way way{oldData.unlockScore, newData.unlockScore, fightScore > 0 ? fightScore : scoreOfAFirstFight};
    progressBar2D->Reset();
    // A win may start below `from`: on the way from 300 to 900, an earlier 250 gives -50 / 600,
    // which is clamped to 0.
    progressBar2D->SetCurrentLenght(Math::Clamp01(way.ShareAt(previewExp)));
    // An item without a place or a picture ends it here: `isOpen` stays as it was and `onOpened`
    // is not called.
    if (!ShowItem(newData))
        return;
    ShowCounters(way, previewExp);
    // The bar starts from before the fight, but an item that is there already is no win away.
    if (currentExp >= way.to)
        settings->counterFights->GetNode().SetActive(false);
    Screen::Open();
    isOpen = true;
    playing = StartTask(Grow(way, currentExp, std::move(onOpened)));
}

void ProgressUnlockItemRender::Reopen() {
    if (isOpen)
        Screen::Open();
}

bool ProgressUnlockItemRender::ShowItem(const ItemData& item) {
    if (settings->picture)
        settings->picture->GetNode().SetActive(false);
    for (const auto& place : settings->previewsPlace)
        place.image->GetNode().SetActive(false);
    const auto* place = FindBy(settings->previewsPlace, &PreviewBinding::idItem, item.idItem);
    const auto* own = FindBy(settings->images, &ItemPreview::idItem, item.idItem);
    const auto kind = ShipPreview::Of(item.idItem);
    itemPreview = place ? place->image : settings->picture;
    if (!itemPreview || (!own && !kind))
        return false;
    itemPreview->GetNode().SetActive(true);
    itemPreview->overrideSprite = own ? own->sprite : kind->preview;
    settings->nameItem->AddValue(item.nameItem, true);
    return true;
}

void ProgressUnlockItemRender::ShowCounters(const Way& way, int experience) {
    const int missing = std::max(way.to - experience, 1);
    // Rounds up: 150 missing at 100 a fight gives (150 + 99) / 100 = 2. `perFight` must be above
    // 0, which `Open` sees to.
    settings->counterFights->AddValue((missing + way.perFight - 1) / way.perFight);
    settings->counterFights->GetNode().SetActive(experience < way.to);
    settings->counterScore->AddValue(std::max(std::min(experience, way.to) - way.from, 0), way.to - way.from,
                                     false);
}

Routine ProgressUnlockItemRender::Grow(Way way, int currentExp, std::function<void()> onOpened) {
    // Unless `Opened` answers true, the bar does not move and `onOpened` does not run.
    if (!co_await Opened())
        co_return;
    ShowCounters(way, currentExp);
    progressBar2D->SetCurrentLenght(way.ShareAt(currentExp), true, secondsOfGrowing, [=, this] {
        // Reaching the score exactly is not passing it, so `onOpened` then runs without the clip.
        if (way.to < currentExp)
            playing = StartTask(Celebrate(onOpened));
        else if (onOpened)
            onOpened();
    });
}

Routine ProgressUnlockItemRender::Celebrate(std::function<void()> onDone) {
    Trigger("Done");
    if (co_await Anim().Reported("done") && onDone)
        onDone();
}

void ProgressUnlockItemRender::Close(std::function<void()> onClosed) {
    if (root)
        playing = StartTask(Vanish(std::move(onClosed)));
    else if (onClosed)
        onClosed();
}

Routine ProgressUnlockItemRender::Vanish(std::function<void()> onClosed) {
    if (Screen::Close())
        co_await Closed();
    isOpen = false;
    if (itemPreview)
        itemPreview->GetNode().SetActive(false);
    if (onClosed)
        onClosed();
}
