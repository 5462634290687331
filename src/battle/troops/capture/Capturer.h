#pragma once

#include "battle/Side.h"
#include "battle/strikes/Disaster.h"
#include "battle/troops/capture/CapturerColonyData.h"
#include "battle/troops/damage/Perks.h"
#include "engine/time/RoutineTask.h"
#include "foundation/pool/CacherObjects.h"

class ISpace;
class PartObject;

/// Throws a capture strike at every interval, as long as its view shows something of another side.
class Capturer : public Tracked {
public:
    Event<> onStartCapture, onFinishCapture;

    bool IsCapturing() const { return isCapturing; }

    /// Activating and deactivating take its perk away, and neither changes `IsCapturing`.
    void Activate(Side side);
    void Deactivate();
    void AddPerk(const PerkData& dataPerk);

    /// Nothing while all its strikes are in the air.
    void SpawnDisaster(Vec3 startPos, Vec3 endPos);

    /// Whether something that stands on the side it captures for is within reach.
    bool CanCapture(const Tracked* entity) const;
    /// Where it would meet the box looking right, left or ahead; far away where it would not.
    Vec3 NearColonyPos(const ISpace& enemy) const;

protected:
    Capturer(Ref<Node> rootCapturer, CapturerColonyData data, Side captureSide);

    virtual void StartLooking() = 0;
    virtual void StopLooking() = 0;
    /// Where the next strike goes.
    virtual std::optional<Vec3> Target() = 0;
    bool IsForeign(const Ref<PartObject>& part) const;

    const CapturerColonyData data;
    const Ref<Node> viewPoint;

private:
    Routine Capture();
    Owned<Disaster> CreateDisaster() const;

    Side captureSide;
    CacherObjects<Disaster> disasterPool;
    Disaster::Perk disasterPerk;
    bool isCapturing = false;
    Task task;
};
