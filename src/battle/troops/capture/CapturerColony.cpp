#include "battle/troops/capture/CapturerColony.h"

#include "battle/ISpace.h"
#include "battle/UnitContracts.h"
#include "engine/scene/Templates.h"
#include "platform/Console.h"

namespace {

constexpr int mostStrikes = 30;

std::vector<ViewPoint> RightLeftAndAhead(const Ref<Node>& node, float length) {
    return {{node, Math::right * length}, {node, -Math::right * length}, {node, Math::forward * length}};
}

} // namespace

CapturerColony::CapturerColony(const Ref<Node>& rootCapturer, CapturerColonyData given, Side captureSide)
    : data(std::move(given)), viewPoint(rootCapturer), captureSide(captureSide),
      view(RightLeftAndAhead(viewPoint, data.distanceView), data.viewParts),
      disasterPool([this] { return CreateDisaster(); }, mostStrikes) {}

void CapturerColony::Activate(Side side) {
    Deactivate();
    captureSide = side;
    view.Activate();
    task = StartTask(Capture());
}

void CapturerColony::Deactivate() {
    view.Deactivate();
    task.reset();
    disasterPerk.reset();
}

void CapturerColony::AddPerk(const PerkData& dataPerk) {
    if (const auto* record = std::any_cast<DisasterPowerPerk::Data>(&dataPerk))
        disasterPerk.emplace(*record);
    else
        Console::Error("Invalid perk data type for Disaster");
}

Routine CapturerColony::Capture() {
    while (viewPoint) {
        const auto target = ForeignGround();
        if (std::exchange(isCapturing, target.has_value()) != target.has_value())
            (target ? onStartCapture : onFinishCapture).Raise();
        if (target && viewPoint)
            SpawnDisaster(viewPoint->Position(), *target);
        co_await GameSeconds(data.intervalDisaster);
    }
}

std::optional<Vec3> CapturerColony::ForeignGround() const {
    const auto isForeign = OpponentsOf(captureSide);
    for (const auto& [part, hit] : view.Objects())
        if (part && part->Owner && isForeign(*part->Owner))
            return hit.point;
    return {};
}

void CapturerColony::SpawnDisaster(Vec3 startPos, Vec3 endPos) {
    const auto strike = disasterPool.GetObject();
    if (!strike)
        return;
    strike->Activate(startPos, captureSide);
    strike->MoveTo(endPos, [strike] { strike->Deactivate(); }, disasterPerk);
}

Owned<Disaster> CapturerColony::CreateDisaster() const {
    if (!data.modelDisaster)
        return {};
    return Make<Disaster>(Make<DisasterRender>(Instantiate(data.modelDisaster)), data.disasterData,
                          captureSide);
}

bool CapturerColony::CanCapture(const Tracked* entity) const {
    const auto* sided = As<ISide>(entity);
    const auto* space = As<ISpace>(entity);
    return sided && space && sided->GetSide() == captureSide &&
           glm::distance(viewPoint->Position(), NearColonyPos(*space)) < data.distanceView;
}

Vec3 CapturerColony::NearColonyPos(const ISpace& enemy) const {
    const Vec3 ahead = captureSide == Side::Second ? -Math::forward : Math::forward;
    for (const Vec3 direction : {Math::right, -Math::right, ahead})
        if (const auto point = enemy.Dimensions().FirstCrossing({viewPoint->Position(), direction}))
            return *point;
    return Vec3(9000);
}
