#pragma once

#include "battle/Side.h"
#include "battle/sides/strikes/Disaster.h"
#include "battle/troops/capture/CapturerColonyData.h"
#include "battle/troops/damage/Perks.h"
#include "battle/troops/sight/ViewRays.h"
#include "foundation/pool/CacherObjects.h"

class ISpace;

/// How a unit takes the enemy's buildings: as long as one of its three short rays meets another side's
/// colony, it throws a capture strike there at every interval.
class CapturerColony : public Tracked {
public:
    Event<> onStartCapture, onFinishCapture;

    CapturerColony(const Ref<Node>& rootCapturer, CapturerColonyData data, Side captureSide);

    bool IsCapturing() const { return isCapturing; }

    /// Both take away its perk, and neither changes `IsCapturing`.
    void Activate(Side side);
    void Deactivate();
    void AddPerk(const PerkData& dataPerk);

    /// Nothing while all its strikes are in the air.
    void SpawnDisaster(Vec3 startPos, Vec3 endPos);

    /// Whether something that stands on the side it captures for is within reach.
    bool CanCapture(const Tracked* entity) const;
    /// Where it would meet the box looking right, left or ahead; far away where it would not.
    Vec3 NearColonyPos(const ISpace& enemy) const;

private:
    Routine Capture();
    std::optional<Vec3> ForeignGround() const;
    Owned<Disaster> CreateDisaster() const;

    CapturerColonyData data;
    Ref<Node> viewPoint;
    Side captureSide;
    ViewRays view;
    CacherObjects<Disaster> disasterPool;
    Disaster::Perk disasterPerk;
    bool isCapturing = false;
    Task task;
};
