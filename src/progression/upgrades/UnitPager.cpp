/*
 * Slides a strip of pages to the kind that is wanted. Arrows and swipes go through `Step`, `Open`
 * names a kind, and both end in `TurnTo`, which stores the choice, starts the slide and tells the
 * listeners.
 */
#include "progression/upgrades/UnitPager.h"

#include "foundation/log/Log.h"
#include "foundation/sound/SoundPlayer.h"
#include "platform/storage/Settings.h"

// The order of the members matters: `kind` falls back on the first of `kinds`, and `currentPage`
// is looked up from both.
UnitPager::UnitPager(Parts givenParts, std::vector<std::string> givenKinds)
    : parts(std::move(givenParts)), kinds(std::move(givenKinds)),
      kind(The<Settings>().GetText(storedKindKey, kinds.empty() ? "" : kinds.front())),
      currentPage(PageOf(kind)) {
    Slide();
    parts.left->onClick.Add(*this, [this] { Step(-1); });
    parts.right->onClick.Add(*this, [this] { Step(1); });
    if (parts.swipe)
        parts.swipe->onEndDrag.Add(*this, [this](Vec2 end) { Swiped(end - parts.swipe->pos); });
}

void UnitPager::Open(const std::string& nextKind) {
    if (const int page = PageOf(nextKind); page >= 0 && page != currentPage)
        TurnTo(page);
}

int UnitPager::PageOf(const std::string& wanted) const {
    const auto found = std::ranges::find(kinds, wanted);
    return found == kinds.end() ? -1 : static_cast<int>(found - kinds.begin());
}

void UnitPager::Step(int direction) {
    // Steps are ignored while the strip moves and past either end. `Open` does not wait for the
    // strip.
    if (const int page = currentPage + direction; !move.IsPlaying() && page >= 0 && page < std::ssize(kinds))
        TurnTo(page);
}

// Whoever drags gear onto his troop does not want to leave it.
void UnitPager::Swiped(Vec2 way) {
    // Only a mostly level swipe turns the page: (-80, 30) goes one page on, (-30, 80) does
    // nothing.
    if (std::abs(way.x) > std::abs(way.y))
        Step(way.x > 0 ? -1 : 1);
}

void UnitPager::TurnTo(int page) {
    SoundPlayer::PlaySound("paperFlip");
    // Page and kind are set before `onTurned`, whose listeners ask for `Kind`.
    currentPage = page;
    kind = kinds[page];
    The<Settings>().SetText(storedKindKey, kind);
    Slide().OnComplete(*this, [] { Log::ShowScreen("shipsup_showship"); });
    onTurned.Raise();
}

Tween UnitPager::Slide() {
    parts.left->GetNode().SetActive(currentPage > 0);
    parts.right->GetNode().SetActive(currentPage + 1 < std::ssize(kinds));
    const auto strip = parts.strip;
    move.Kill();
    // Starts from where the strip is now, so a slide that was cut short goes on without a jump.
    // Page 2 at a width of 1096 lies at -2192.
    move = Tween::Value(*strip, strip->AnchoredPosition().x, -parts.widthPage * float(currentPage), 0.4f,
                        [strip](float x) { strip->SetAnchoredPosition({x, strip->AnchoredPosition().y}); });
    return move.Eased(Ease::CubicOut).Snapping();
}
