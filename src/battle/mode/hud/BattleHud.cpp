/*
 * Keeps the houses and points on screen in step with the battle. `Watch` ties each house's health
 * to `OnHouses`, which redraws the signs and warns of a last house. Scores come in through
 * `ShowScore`, and once `HeedClock` has set `pointsCount`, each new score also decides which chip
 * is gold. Spoken lines go through `Tell`, which shares one bubble and one timer among them.
 */
#include "battle/mode/hud/BattleHud.h"

#include "battle/BattleTimer.h"
#include "battle/mode/lessons/FightTutorialRender.h"
#include "battle/sides/buildings/BuildingsManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/paint/Label.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Templates.h"
#include "engine/sound/Sounds.h"
#include "engine/time/Waits.h"
#include "engine/tweens/Tween.h"

COMPONENT(BattleScoreSettings, scoreSide1, scoreSide2, chipSide1, chipSide2, housesSide1, housesSide2, bubble,
          addScore, upScoreRed, upScoreYellow)

namespace {

constexpr float heightOverSource = 0.5f;
constexpr float growSeconds = 0.25f, riseSeconds = 3, rise = 50;
constexpr double secondsOfBubble = 2.5;
constexpr float secondsInWhichPointsCount = 60;
constexpr float sizeOfPointsThatCount = 1.4f;

} // namespace

BattleHud::BattleHud(const Ref<Node>& pattern) : ScreenOf(pattern, "CanvasUnscale") {
    ShowScore(Side::First, 0);
    ShowScore(Side::Second, 0);
}

void BattleHud::Watch(Side side, const BuildingsManager& colony) {
    // The callback holds the colony by a `Ref` and tests it, since a health change may come when
    // the colony is gone. Houses are subscribed to once, so one built later would not be watched.
    for (const auto& house : colony.Buildings())
        house->Health.Amount.Subscribe(*this, [this, side, colony = Ref(&colony)](float) {
            if (watching && colony)
                OnHouses(side, *colony);
        });
}

void BattleHud::OnHouses(Side side, const BuildingsManager& colony) {
    const auto& signs = side == Side::First ? settings->housesSide1 : settings->housesSide2;
    signs->Show(colony);
    if (colony.Count() == 0)
        settings->bubble->SetActive(false);
    // Fallen houses have a health of 0 and are left out, so with one house standing this is true
    // only if that house itself is damaged.
    const bool anyHurt = std::ranges::any_of(colony.Buildings(), [](const auto& house) {
        return house->Health.Amount01() > 0 && house->Health.Amount01() < 1;
    });
    if (colony.Count() != 1 || !anyHurt)
        return;
    signs->Alarm();
    // The alarm above goes off at each health change of a damaged last house, but the spoken line
    // comes once a battle for each side.
    if (!toldOfLastHouse.insert(side).second)
        return;
    side == Side::First ? Tell("Battle.OurLastHouse", "shop_bell")
                        : Tell("Battle.TheirLastHouse", "card_ready");
}

void BattleHud::Tell(std::string line, const std::string& sound) {
    // In a lesson the hints have the word.
    if (The<Scene>().Get<TutorialTipSettings>())
        return;
    The<Sounds>().Play(sound);
    settings->bubble->GetInChildren<Wording>(Among::All)->SetKey(std::move(line));
    settings->bubble->SetActive(true);
    // Without this, the timer of an earlier line would hide the new one too soon: a line told 2
    // seconds after another would vanish after half a second.
    hidingBubble.Cancel();
    hidingBubble = Timer::In(*this, secondsOfBubble, [this] { settings->bubble->SetActive(false); });
}

void BattleHud::ShowScore(Side side, int score) {
    (side == Side::First ? score1 : score2) = score;
    (side == Side::First ? settings->scoreSide1 : settings->scoreSide2)->SetText(std::to_string(score));
    if (pointsCount)
        GildLeader();
}

// With equal points neither chip is gilded.
void BattleHud::GildLeader() const {
    constexpr auto usual = "", leading = "gold";
    settings->chipSide1->overrideStyle = score1 > score2 ? leading : usual;
    settings->chipSide2->overrideStyle = score2 > score1 ? leading : usual;
}

Routine BattleHud::HeedClock(Ref<const BattleTimer> clock) {
    co_await Until([clock] { return !clock || clock->LeftSeconds() <= secondsInWhichPointsCount; });
    pointsCount = true;
    // Called at once, because the next change of score may be long in coming or never come.
    GildLeader();
    for (const auto& chip : {settings->chipSide1, settings->chipSide2})
        Tween::Scale(chip->GetNode(), Vec3(sizeOfPointsThatCount), growSeconds).Eased(Ease::BackOut);
    Tell("Battle.LastMinute", "clock_tick");
}

Routine BattleHud::ShowAddScore(int amount, Ref<Node> objSource, Side side) {
    const auto camera = Camera::Main();
    if (!settings->addScore || !objSource || !camera)
        co_return;
    // The routine owns this copy, which goes when the routine ends. The wait at the end must
    // therefore last as long as both tweens, 3.25 seconds in all.
    const OwnNode number = Instantiate(settings->addScore, settings->addScore->Parent());
    number->SetActive(true);
    number->GetInChildren<Wording>(Among::All)
        ->SetText((side == Side::Second ? "+" : "-") + std::to_string(amount));
    if (const auto look = number->Get<ClipPlayer>())
        look->Play(side == Side::Second ? "gain" : "loss");

    // The number is placed in screen space once and does not follow its source, which may be
    // destroyed while it rises.
    const Vec2 pixel = camera->WorldToScreenPoint(objSource->Position() + Math::up * heightOverSource);
    number->SetPosition({pixel, 0});
    number->SetLocalScale(Math::zero);
    Tween::Scale(number, Math::one, growSeconds).Eased(Ease::SineOut);
    // The target is reckoned from the local position, so the number must have been placed before
    // this.
    Tween::MoveLocal(number, Axis::Y, number->LocalPosition().y - rise, riseSeconds)
        .Eased(Ease::Linear)
        .Delay(growSeconds);
    co_await GameSeconds(growSeconds + riseSeconds);
}

void BattleHud::ShowUpScore(int amount, Side side) {
    const auto& look = side == Side::First ? settings->upScoreRed : settings->upScoreYellow;
    auto& effect = side == Side::First ? upScoreRed : upScoreYellow;
    // Created at the first score and used again after that, one for each side.
    if (!effect)
        effect = look->CreateEffect();
    effect->Execute();
    look->GetNode().GetInChildren<Wording>(Among::All)->SetText("+" + std::to_string(amount));
}
