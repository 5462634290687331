/*
 * Waits for one loaded session, builds its level with visible places, and then launches ships from
 * both beaches in an endless loop. `Start` makes the view and sets the routine going; `Update` has
 * to pass on the frames, as the view is an owned object and not a component of the scene.
 */
#include "engine/core/Random.h"
#include "engine/overlay/DebugPanel.h"
#include "engine/scene/Scene.h"
#include "engine/time/Next.h"
#include "naval/combat/level/LevelLayout.h"
#include "naval/combat/map/DrelmachModeRender.h"
#include "naval/debug/map/PlaceLooks.h"
#include "naval/debug/map/TestDrelmach.h"
#include "naval/ships/factory/ShipTable.h"
#include "naval/ships/factory/SourceShips.h"

namespace Tessaron {
namespace {

/// Shows the strategy map over the level that a `TestDrelmach` loads, and keeps a few ships of both sides
/// sailing on it.
class SeaMapBench : public DebugPanel {
public:
    Required<TestDrelmach> loader;
    Required<LevelSettings> level; ///< The places are put up below its node, which has the `PlaceLooks`.
    Required<Node> beach1;
    std::vector<std::string> kinds;
    float secondsBetweenShips = 4;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        view = Make<DrelmachModeRender>();
        // The scene must hold a node named "Ground" with an `EventTrigger`, which the view listens
        // to.
        view->View->AddListeners({The<Scene>().Find("Ground")->Get<EventTrigger>()});
        Run(LayOutAndSail());
    }

    void Update() override {
        if (view)
            view->Update();
    }

    void OnOverlay(Overlay& overlay) override {
        overlay.Label("W A S D, the wheel or a drag");
        if (overlay.Button("Own base"))
            view->MoveCameraToSelfBase();
        if (overlay.Button("Enemy base"))
            view->CampeteMission();
    }

private:
    Routine LayOutAndSail() {
        // The routine rests here until the loader raises its event. An empty result ends it before
        // anything is laid out or launched.
        const auto session = co_await Next(loader->onLoaded);
        if (!session)
            co_return;
        LayOut(session->levelData);
        // Both fleets exist before the loop, because each one sails for the centre of the other's
        // beach.
        const auto first = Make<SourceShips>(beach1, ShipTable::Standard().ships);
        const auto second = Make<SourceShips>(view->BeachSide2, ShipTable::Standard().ships);
        while (true) {
            Relieve(*first, Side::First, second->Area().center.z);
            Relieve(*second, Side::Second, first->Area().center.z);
            co_await GameSeconds(secondsBetweenShips);
        }
    }

    void LayOut(const LevelData& levelData) const {
        Node& root = level->GetNode();
        // The places must stand below `root` before `DressAll` looks for them there.
        Util::LoadRigLevel(levelData, level->startWorldGrid, level->sizeCell, root);
        root.Get<PlaceLooks>()->DressAll();
    }

    /// Scuttles the ships that have crossed the sea, and launches a new one.
    void Relieve(SourceShips& fleet, Side side, float goalZ) {
        // The ratio works for goals on either side of z = 0. With a goal at -50, a ship at -41
        // gives 0.82 and dies, while one still at +45 gives -0.9 and sails on.
        for (const auto& ship : fleet.GetShips())
            if (ship->Transform()->Position().z / goalZ > 0.8f)
                ship->Die();
        const Bounds beach = fleet.Area();
        Random& random = The<Random>();
        const float x = random.Range(beach.Min().x, beach.Max().x);
        fleet.Spawn({x, 0, 0}, random.Pick(kinds), side);
    }

    Owned<DrelmachModeRender> view;
};

COMPONENT(SeaMapBench, loader, level, beach1, kinds, secondsBetweenShips)

} // namespace
} // namespace Tessaron
