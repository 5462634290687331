#pragma once

#include "naval/combat/CameraGodView.h"
#include "naval/combat/map/ColorZones.h"

namespace Tessaron {

/// The view of the strategy map: a camera for keys, wheel and finger, and a sea that the registered ships
/// paint in the colours of their sides.
class DrelmachModeRender : public Tracked {
public:
    Owned<InputInfo<Ref<Node>>> Ground;
    Owned<CameraDrelmachController> View;
    Ref<Node> BeachSide2;
    Event<int, Side, float> onTakePeople; ///< No people are taken on the map, so it is never raised.
    Owned<Tessaron::ColorZones> ColorZones;

    /// Throws `Absent` with the name of what the scene lacks.
    DrelmachModeRender();

    /// The colours stay as they are.
    void Destroy() { colorZonesUpdate.reset(); }
    void Pause() {}
    void Resume() {}

    void MoveCameraToSelfBase() const { MoveCameraTo("SelfBasePointForCamera(S)"); }
    void CampeteMission() const { MoveCameraTo("EnemyBasePointForCamera(S)"); }
    void FailMission() const { MoveCameraToSelfBase(); }

    /// The owner calls it once a frame.
    void Update() const;

private:
    void SetUpCamera(const CameraGodViewSettings& settings);
    void MoveCameraTo(std::string_view pointName) const;
    void AddPainter(Tracked& object) const;
    void RemovePainter(Tracked& object) const;

    Task colorZonesUpdate;
};

} // namespace Tessaron
