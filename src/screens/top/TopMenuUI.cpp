/*
 * Shows gold, flags, army and the settlement's stock in counters, and passes taps on its buttons
 * on as events. While `Refresh` runs, it reads the records in each frame and hands the amounts to
 * the counters that are not counting, so a count started by a setter can reach its end.
 * `population` is built from `army` and shares its tween, so `army` has to be declared before it.
 */
#include "screens/top/TopMenuUI.h"

#include "app/user/User.h"
#include "engine/core/Reasons.h"
#include "engine/ui/Height.h"
#include "player/GameData.h"
#include "screens/registry/GameRegister.h"
#include "screens/top/ISettlementStock.h"

COMPONENT(TopMenuUISettings, gold, xp, totalArmy, wood, bread, populationSettlement, effctUpXp, effctUpGold,
          effctUpWood, effctUpBread, effctUpArmy, avatar, testCoin, sound, topUpGold, hoowerData)

namespace {

constexpr int restingSiblingIndex = 11, siblingIndexOverWindows = 100;
constexpr int tapsForTestCoin = 7;

// One set of reasons for all bars: while any is held, `Follow` leaves gold alone.
struct GoldRests : Reasons {};

// An amount refused during a count is not lost, because the refresh offers the current one again
// in the next frame.
void FollowUnlessCounting(ResourceCounter& counter, int amount, bool runEffect) {
    if (!counter.IsCounting())
        counter.Set(amount, runEffect);
}

} // namespace

TopMenuUI::TopMenuUI(const Ref<Node>& pattern)
    : ScreenOf(pattern, "Canvas"), gold(settings->gold, settings->effctUpGold, settings->hoowerData),
      flags(settings->xp, settings->effctUpXp, settings->hoowerData),
      army(settings->totalArmy, settings->effctUpArmy, settings->hoowerData),
      wood(settings->wood, settings->effctUpWood, settings->hoowerData),
      bread(settings->bread, settings->effctUpBread, settings->hoowerData),
      population(settings->populationSettlement, army) {
    UpdateSibling(restingSiblingIndex);
    if (settings->testCoin)
        settings->testCoin->onClick.Add(*this, [this] { Tap(); });
    if (settings->sound)
        settings->sound->onValueChanged.Add(*this, [this](bool on) { onSettings.Raise(on); });
    if (settings->topUpGold)
        settings->topUpGold->onClick.Add(*this, [this] { onTopUpGold.Raise(); });
}

void TopMenuUI::StopFlights() {
    std::ranges::for_each(Hoowers(), &ResourcesHoower::Deactivate);
}

void TopMenuUI::SetAvatar(const std::string& sprite) {
    if (settings->avatar && !sprite.empty())
        settings->avatar->sprite = sprite;
}

void TopMenuUI::SetSettingsOpen(bool open) {
    if (settings->sound)
        settings->sound->SetOnSilently(open);
}

void TopMenuUI::OfferSettings(bool offered) {
    if (settings->sound)
        settings->sound->GetNode().SetActive(offered);
}

void TopMenuUI::LiftOverWindows() {
    UpdateSibling(siblingIndexOverWindows);
}

void TopMenuUI::UpdateSibling(int index) {
    // The resting index 11 itself still has the height of the bar, and 12 is the first with that
    // of a window.
    Height::Set(root, index > restingSiblingIndex ? Heights::window : Heights::bar);
    root->SetSiblingIndex(index);
}

Owned<Tracked> TopMenuUI::RestGold() {
    return The<GoldRests>().Add();
}

void TopMenuUI::Follow(const CommanderInfo& profile) {
    // Flags are followed even while gold rests.
    if (!The<GoldRests>().Any())
        FollowUnlessCounting(gold, profile.MoneyPoint, true);
    FollowUnlessCounting(flags, profile.Experience, true);
}

Routine TopMenuUI::Refresh() {
    const auto user = The<GameData>().Objects.Get<User>();
    Ref<ISettlementStock> settlement;
    // The user is looked up once. If none is registered when the task starts, the routine ends at
    // once and has to be started again.
    while (user) {
        const auto& profile = user->Profile();
        Follow(profile);
        FollowUnlessCounting(army, profile.TotalArmySize, false);

        // Looked up again in each frame until a settlement with a state is found, so one that
        // registers later is picked up.
        if (!settlement || !settlement->Stock())
            settlement = The<GameRegister>().Objects.Get<ISettlementStock>();
        // Without a stock the labels keep the numbers they have.
        if (const auto stock = settlement ? settlement->Stock() : std::nullopt) {
            FollowUnlessCounting(wood, stock->wood, false);
            FollowUnlessCounting(bread, stock->bread, false);
            // `Set` would kill the tween that is shared with the army, so the number is written
            // directly.
            population.Write(stock->population);
        }
        co_await NextFrame();
    }
}

void TopMenuUI::Tap() {
    // Six taps count from 1 to 6. The seventh brings the count back to 0, which raises the event
    // and starts the next round.
    countTap = (countTap + 1) % tapsForTestCoin;
    if (countTap == 0)
        onGetTestCoin.Raise();
}

void TopMenuUI::SwitchTopUpGold(bool on) {
    if (settings->topUpGold)
        settings->topUpGold->GetNode().SetActive(on);
}

std::array<ResourcesHoower*, 5> TopMenuUI::Hoowers() {
    // Population is left out because its collector is that of the army.
    return {&HoowerGold(), &HoowerFlag(), &HoowerWood(), &HoowerBread(), &HoowerArmy()};
}
