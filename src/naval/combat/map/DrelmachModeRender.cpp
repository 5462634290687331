/*
 * Builds the strategy map's view from named nodes of the scene and keeps it running. The
 * constructor sets up camera and fog first, then splits the sea, starts the endless painting and
 * listens for ships that come and go. From there the painter lists of `ColorZones` are the shared
 * state: the registry's events fill and empty them, and the painting routine reads them. Keys and
 * wheel are read in `Update`, once a frame.
 */
#include "naval/combat/map/DrelmachModeRender.h"

#include "engine/input/Input.h"
#include "engine/input/Picking.h"
#include "engine/physics/Collider.h"
#include "engine/render/Atmosphere.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "foundation/registry/ObjectCollect.h"
#include "foundation/scene/RtsManagerData.h"
#include "naval/combat/map/DrelmachRts.h"
#include "naval/ships/IShip.h"

namespace Tessaron {
namespace {

constexpr float secondsToBase = 0.5f;

// Passes the found thing through, so a lookup can be checked and used in one expression.
template <class T> Ref<T> Needed(Ref<T> found, std::string_view name) {
    if (!found)
        throw Absent(fmt::format("The scene lacks {}.", name));
    return found;
}

Ref<Node> NeededNode(std::string_view name) {
    return Needed(The<Scene>().Find(name), name);
}

void MakeCurrent(const Ref<Camera>& camera) {
    camera->main = true;
    camera->SetEnabled(true);
    // Asked after this camera is enabled: if another is still the main one, this goes one above
    // it, so an order of 4 there gives 5 here.
    if (const auto current = Camera::Main(); current && current != camera)
        camera->order = current->order + 1;
}

} // namespace

DrelmachModeRender::DrelmachModeRender() {
    SetUpCamera(Needed(RtsManagerData::FindNode<DrelmachRts>("Drelmach"), "Drelmach")->cameraSettings);
    Ground = Make<InputInfo<Ref<Node>>>(nullptr, NeededNode("Ground")->Get<EventTrigger>());
    BeachSide2 = NeededNode("SpawnZonePlayer2(Special)");

    ColorZones =
        Make<Tessaron::ColorZones>(Needed(The<Scene>().Get<ColorZonesSettings>(), "ColorZonesSettings"));
    ColorZones->Create();
    // Holding the task keeps the painting alive; `Destroy` drops it and the painting stops.
    colorZonesUpdate = StartTask(ColorZones->CalcZoneElementsAsync());
    The<ObjectCollect>().onRegistry.Add(*this, [this](Tracked& object) { AddPainter(object); });
    The<ObjectCollect>().onUnregistry.Add(*this, [this](Tracked& object) { RemovePainter(object); });
}

void DrelmachModeRender::SetUpCamera(const CameraGodViewSettings& settings) {
    const auto area = NeededNode(CameraDrelmachController::areaName)->Get<Collider>();
    View = Make<CameraDrelmachController>(Make<CameraGodView>(settings));
    const auto camera = View->Cam().GetCamera();
    MakeCurrent(camera);
    camera->GetNode().GetOrAdd<PointerLayers>()->layers = LayerMask::Of("Props");
    View->SetupLocation(NeededNode("CameraStart(S)")->Position(), area->WorldBounds());

    // Our fog always thickens evenly, whichever mode the settings name.
    Atmosphere& air = The<Atmosphere>();
    air.fog = settings.fog;
    air.fogStart = settings.fogStart;
    air.fogEnd = settings.fogEnd;
}

void DrelmachModeRender::MoveCameraTo(std::string_view pointName) const {
    // The point is looked up at each call, so a scene without it throws only then, not in the
    // constructor.
    View->MoveTo(NeededNode(pointName)->Position(), secondsToBase);
}

void DrelmachModeRender::Update() const {
    const Input& input = The<Input>();
    // W wins over S, and A over D, when both are held, but the two pairs combine into a diagonal.
    if (input.KeyHeld(KeyCode::W))
        View->MoveForward(1);
    else if (input.KeyHeld(KeyCode::S))
        View->MoveBackward(1);

    if (input.KeyHeld(KeyCode::A))
        View->MoveLeft(1);
    else if (input.KeyHeld(KeyCode::D))
        View->MoveRight(1);

    // Only the sign of the wheel counts: a turn of -3 moves back by one unit, just as -1 does.
    if (input.Wheel() != 0)
        View->MoveTo(input.Wheel() > 0 ? Math::forward : -Math::forward);
}

void DrelmachModeRender::AddPainter(Tracked& object) const {
    const auto* ship = As<IShip>(&object);
    // The side is read once, as the ship registers, and a ship of side `None` is left out.
    if (ship && ship->GetSide() != Side::None)
        (ship->GetSide() == Side::First ? ColorZones->sideShip1 : ColorZones->sideShip2)
            .push_back(ship->Transform());
}

// A boarded ship leaves under another flag than it came with, so both lists are searched.
void DrelmachModeRender::RemovePainter(Tracked& object) const {
    const auto* ship = As<IShip>(&object);
    if (!ship)
        return;
    // Refs whose node is gone are swept out along the way, since they can no longer match a ship.
    for (auto* painters : {&ColorZones->sideShip1, &ColorZones->sideShip2})
        std::erase_if(*painters, [&](const Ref<Node>& each) { return !each || each == ship->Transform(); });
}

} // namespace Tessaron
