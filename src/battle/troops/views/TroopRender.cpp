/*
 * Shows a troop as a whole by driving the parts that its settings name, and passes side, kind,
 * hits and cheers on to its single figures. The figures are gathered once, in the constructor, and
 * may go later, so each loop tests them. `Spawn` marks the place from which `UpdateTrailScale`
 * then measures the trail, and `Dead` takes the trail, the fire and the bar away.
 */
#include "battle/troops/views/TroopRender.h"

#include "battle/troops/views/TroopRenderSettings.h"
#include "battle/troops/warriors/GroupWarriorsController.h"
#include "foundation/ui/progress/ProgressBarForm.h"

COMPONENT(TroopRenderSettings, destroy, spawn, fire, shoot, rootTrailForScale, rendererTrail,
          matTrailBlueSide, matTrailRedSide, progressBar, progressBarRedSide, crewHealthLine, healthRender,
          power)

namespace {

constexpr double spawnSeconds = 1;
constexpr float wayWithoutTrail = 1.4f;

} // namespace

// The body must have both the settings and the formation below it, as they are used here untested.
// The effects read `settings`, so that member has to stay declared before them.
TroopRender::TroopRender(const Ref<Node>& body, Side side)
    : body(body), settings(body->GetInChildren<TroopRenderSettings>()),
      formation(body->GetInChildren<GroupWarriorsController>()), effectDestroy(settings->destroy),
      effectSpawn(settings->spawn), effectFire(settings->fire) {
    for (const auto& node : FindChildObjectsByName(formation->rootTroop, formation->keyNameWarrior))
        if (const auto figure = node->GetInChildren<WarriorRender>())
            figures.push_back(figure);
    SetSide(side);
}

// Defined here because `ProgressBarForm`, which `healthBar` owns, is only declared in the header.
TroopRender::~TroopRender() = default;

void TroopRender::SetKind(const std::string& kind) {
    for (const auto& figure : figures)
        if (figure)
            figure->kindTroop = kind;
}

void TroopRender::SetSide(Side side) {
    for (const auto& figure : figures)
        if (figure)
            figure->SetSide(side);
    const bool blue = side == Side::First;
    // The other side falls back on the common bar when it has none of its own.
    barPattern = blue || !settings->progressBarRedSide ? settings->progressBar : settings->progressBarRedSide;
    if (settings->rendererTrail)
        settings->rendererTrail->material = blue ? settings->matTrailBlueSide : settings->matTrailRedSide;
}

void TroopRender::Spawn(std::function<void()> onFinishRespawn) {
    formation->Spawn();
    effectSpawn.Play();
    startPosition = body->Position();
    // The trail may still have its length from an earlier life.
    SetTrailLength(0);
    Timer::In(*this, spawnSeconds, std::move(onFinishRespawn));
}

void TroopRender::Dead(std::function<void()> onDead) {
    SetTrailLength(0);
    effectDestroy.PlayAt(*body);
    Putout();
    if (healthBar)
        healthBar->Hide();
    // `LifeTime` reads the settings untested, so `IsGiven` must be asked first.
    if (onDead && effectDestroy.IsGiven())
        Timer::In(*this, effectDestroy.LifeTime(), std::move(onDead));
}

void TroopRender::Health(float amount01) {
    // The bar goes to the rear mark of the formation, or to the body where there is no mark.
    if (settings->healthRender)
        ShowLossOnBar(healthBar, amount01, formation->rearMark ? formation->rearMark : body,
                      {"Canvas", barPattern});
}

void TroopRender::Cheer() {
    for (const auto& figure : figures)
        if (figure && figure->IsAlive())
            figure->Cheer();
}

void TroopRender::Hit(Vec3 point) {
    WarriorRender* nearest = nullptr;
    float least = std::numeric_limits<float>::max();
    for (const auto& figure : figures) {
        if (!figure || !figure->IsAlive())
            continue;
        // Squared distances put the figures in the same order and need no root.
        if (const float distance = Math::SqrLength(figure->GetNode().Position() - point); distance < least) {
            least = distance;
            nearest = figure.Get();
        }
    }
    if (nearest)
        nearest->Flinch();
}

void TroopRender::UpdateTrailScale() {
    // The first 1.4 units leave no trail: 5 units from the start it is 3.6 long, and at 1 unit it
    // is 0.
    SetTrailLength(std::max(glm::distance(startPosition, body->Position()) - wayWithoutTrail, 0.f));
}

void TroopRender::SetTrailLength(float length) {
    if (const auto& trail = settings->rootTrailForScale)
        trail->SetLocalScale({1, 1, length});
}

void TroopRender::ShowPower(float amount) {
    if (!settings->power)
        return;
    settings->power->GetNode().Parent()->SetActive(true);
    settings->power->SetText(std::to_string(Math::RoundToInt(amount)));
}

void TroopRender::HidePower() {
    if (settings->power)
        settings->power->GetNode().Parent()->SetActive(false);
}
