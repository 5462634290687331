/*
 * Looks for a target at every interval and throws a strike from a pool at it. The derived class
 * supplies the view and the target, while this one keeps the task, the perk and the capturing
 * state. `Activate` starts the view before the task, since the task asks for a target in its loop.
 */
#include "battle/troops/capture/Capturer.h"

#include "battle/ISpace.h"
#include "battle/UnitContracts.h"
#include "engine/scene/Templates.h"
#include "foundation/impact/PartObject.h"
#include "platform/Console.h"

namespace {
constexpr int mostStrikes = 30;
} // namespace

Capturer::Capturer(Ref<Node> rootCapturer, CapturerColonyData given, Side captureSide)
    : data(std::move(given)), viewPoint(std::move(rootCapturer)), captureSide(captureSide),
      disasterPool([this] { return CreateDisaster(); }, mostStrikes) {}

// A part without an owner is never foreign.
bool Capturer::IsForeign(const Ref<PartObject>& part) const {
    return part && part->Owner && OpponentsOf(captureSide)(*part->Owner);
}

void Capturer::Activate(Side side) {
    // This also drops the perk, so `AddPerk` has to come after `Activate`.
    Deactivate();
    captureSide = side;
    StartLooking();
    task = StartTask(Capture());
}

void Capturer::Deactivate() {
    StopLooking();
    task.reset();
    disasterPerk.reset();
}

void Capturer::AddPerk(const PerkData& dataPerk) {
    if (const auto* record = std::any_cast<DisasterPowerPerk::Data>(&dataPerk))
        disasterPerk.emplace(*record);
    else
        Console::Error("Invalid perk data type for Disaster");
}

Routine Capturer::Capture() {
    while (true) {
        const auto target = Target();
        // The old state is swapped for the new one, so an event is raised only on a change and not
        // at every strike.
        if (std::exchange(isCapturing, target.has_value()) != target.has_value())
            (target ? onStartCapture : onFinishCapture).Raise();
        if (target)
            SpawnDisaster(viewPoint->Position(), *target);
        // The wait comes without a target too, so a new one may go unnoticed for up to a whole
        // interval.
        co_await GameSeconds(data.intervalDisaster);
    }
}

void Capturer::SpawnDisaster(Vec3 startPos, Vec3 endPos) {
    const auto strike = disasterPool.GetObject();
    if (!strike)
        return;
    strike->Activate(startPos, captureSide);
    // The perk is handed over at launch, and the strike deactivates on arrival.
    strike->MoveTo(endPos, [strike] { strike->Deactivate(); }, disasterPerk);
}

Owned<Disaster> Capturer::CreateDisaster() const {
    if (!data.modelDisaster)
        return {};
    return Make<Disaster>(Make<DisasterRender>(Instantiate(data.modelDisaster)), data.disasterData,
                          captureSide);
}

bool Capturer::CanCapture(const Tracked* entity) const {
    const auto* sided = As<ISide>(entity);
    const auto* space = As<ISpace>(entity);
    return sided && space && sided->GetSide() == captureSide &&
           glm::distance(viewPoint->Position(), NearColonyPos(*space)) < data.distanceView;
}

Vec3 Capturer::NearColonyPos(const ISpace& enemy) const {
    const Vec3 ahead = captureSide == Side::Second ? -Math::forward : Math::forward;
    // The first direction that crosses the box wins, right before left before ahead, even if a
    // later one would meet it nearer.
    for (const Vec3 direction : {Math::right, -Math::right, ahead})
        if (const auto point = enemy.Dimensions().FirstCrossing({viewPoint->Position(), direction}))
            return *point;
    return Vec3(9000);
}
