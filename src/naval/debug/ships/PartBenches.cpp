// The benches of single parts of ships. Each is a scene of the same name.
#include "battle/strikes/ReceiveDisaster.h"
#include "battle/troops/capture/CapturerColony.h"
#include "battle/troops/components/EngineComponent.h"
#include "battle/troops/components/ProgressLineRenderComponent.h"
#include "battle/troops/weapons/Flame.h"
#include "engine/overlay/DebugPanel.h"
#include "engine/scene/Templates.h"
#include "naval/ships/bar/ShipsBuilderRender.h"
#include "naval/ships/bar/SlotShipRender.h"
#include "naval/ships/helm/Flight.h"
#include "naval/ships/views/EngineSteamRender.h"
#include "naval/weapons/harpoon/PullComponent.h"
#include "platform/Console.h"

namespace Tessaron {

/// Cards of ships that belong to no side.
class TestShipBuilder final : public DebugPanel {
public:
    Required<ShipsBuilderRenderSettings> settings;
    /// The template of a card.
    Required<SlotShipSettings> slotModel;
    float zPosSpawn = 1;

    void Fields(FieldVisitor& v) override;
    // Only this card exists from the start, so the buttons that change a card work on it without a
    // check; the other two wait for their own buttons.
    void Start() override { slotRender1 = MakeSlot(0, 100); }

    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Show Test Slot"))
            slotRender1->Show();
        if (overlay.Button("Test Slot - Change Icon"))
            slotRender1->SetShip(settings->icons.at(1));
        // The amount is a share of one: at 0.7 the card shows as too dear, at 1 it no longer does.
        if (overlay.Button("Test Slot - Change Resource 70%"))
            slotRender1->SetResource(0.7f);
        if (overlay.Button("Test Slot - Change Resource 100%"))
            slotRender1->SetResource(1);
        // Another press builds a new card and puts it in the place of the last one, so slotRender2
        // holds at most one.
        if (overlay.Button("Add Kamikaze"))
            slotRender2 = MakeSlot(1, 200);
        if (overlay.Button("Add Frig"))
            slotRender3 = MakeSlot(2, 200);
        overlay.Button("Show Slots");
    }

private:
    // Here `kind` is an index into the icons. The first card uses 0 and the added ones 1 and 2, so
    // the settings need at least three icons for all the buttons to work.
    Owned<SlotShipRender> MakeSlot(size_t kind, float price) {
        auto slot = Make<SlotShipRender>(Instantiate(slotModel->GetNode(), settings->GetNode()),
                                         settings->icons.at(kind), price, zPosSpawn);
        slot->onBuild.Add(*this, [](const TroopSpawnPlace&) { Console::Info("callback build"); });
        return slot;
    }

    Owned<SlotShipRender> slotRender1, slotRender2, slotRender3;
};
COMPONENT(TestShipBuilder, settings, slotModel, zPosSpawn)

/// Capture strikes, thrown by hand and by a capturer. The receiver logs their damage.
class TestCapturerColony final : public DebugPanel {
public:
    Required<Node> modelCapturer, modelDisaster;
    Required<ReceiveDisaster> receiverDisaster;
    // The disaster thrown by hand takes its numbers from the disasterData in here, and the
    // capturer is built from the same data, so one change shows in both ways of throwing.
    CapturerColonyData capturerData;

    void Fields(FieldVisitor& v) override;
    // The receiver gets its listener before anything can be thrown, so the first strike is logged
    // too. The two strikers are built apart: `disaster` answers to one button, `captureColony` to
    // the rest.
    void Start() override {
        receiverDisaster->onAttack.Add(
            *this, [](const DisasterAttack& attack) { Console::Info("{}", attack.amountDamage); });
        disaster =
            Make<Disaster>(Make<DisasterRender>(modelDisaster), capturerData.disasterData, Side::First);
        // Somebody has to want it back, or it could be thrown only once.
        disaster->onRelease.Add(*this, [] {});
        captureColony = Make<CapturerColony>(modelCapturer, capturerData, Side::First);
    }

    void OnOverlay(Overlay& overlay) override {
        constexpr Vec3 landing{-1, 0, 0};
        // There is one disaster for all presses. It starts at this node, and the callback of its
        // move deactivates it, which readies it for the next throw.
        if (overlay.Button("Disaster Move")) {
            disaster->Activate(GetNode().Position(), Side::First);
            disaster->MoveTo(landing, [this] { disaster->Deactivate(); });
        }
        // The button is asked before the pointer, so it stays on the panel once the capturer is
        // gone; a press then does nothing. The two buttons below keep the same order.
        if (overlay.Button("Spawn Disaster") && captureColony)
            captureColony->SpawnDisaster(GetNode().Position(), landing);
        if (overlay.Button("Capturer Activate") && captureColony)
            captureColony->Activate(Side::First);
        if (overlay.Button("Capturer Deactivate") && captureColony)
            captureColony->Deactivate();
        // Nothing but Start builds a capturer, so after this press its buttons stay idle until the
        // scene is loaded again. The disaster thrown by hand is held apart and still works.
        if (overlay.Button("Destroy"))
            captureColony.reset();
    }

private:
    Owned<Disaster> disaster;
    Owned<CapturerColony> captureColony;
};
COMPONENT(TestCapturerColony, modelCapturer, modelDisaster, receiverDisaster, capturerData)

/// One dose of flame, straight ahead.
class TestRaycast final : public Component {
public:
    Required<Node> prefabFlame;
    FlameData data;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        const Vec3 from = GetNode().Position();
        flame = Make<Flame>(prefabFlame);
        flame->Setup(data, GetNode());
        // The end point is the node's place plus its forward vector: from (0, 0, 0) with a forward
        // of (0, 0, 1) it is (0, 0, 1). Turning the node in the scene therefore turns the flame.
        flame->StartForce(1, from, from + GetNode().Forward(), 1, Math::zero, {});
    }

private:
    // Held by the bench because the flame has to outlive Start; a local would be destroyed as soon
    // as the method returned.
    Owned<Flame> flame;
};
COMPONENT(TestRaycast, prefabFlame, data)

/// Drives a node to `moveTo` at the speed `power`.
class TestEngine final : public Component {
public:
    EngineData dataBase;
    Vec3 moveTo{0};
    float power = 0;
    // The first is the node to be driven. The second may be left empty, and then the bench makes
    // no steam.
    Ref<Node> transformData, renderEngine;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        const auto engine = AddEngineTo(*entity, entity->Add<TransformData>(transformData));
        if (renderEngine)
            entity->Add<EngineSteamRender>(renderEngine)->Run([engine](auto& smoke) {
                // The smoke follows the engine's own isMove, not the distance to `moveTo`, so it
                // shows what the engine believes it is doing.
                smoke.Update(engine->State.isMove);
            });
    }

    /// An engine that follows the fields of this bench.
    Ref<EngineComponent> AddEngineTo(Entity& owner, const Ref<TransformData>& place) {
        // The target and the speed are copied in whenever the component runs, before its Update,
        // so a change to the fields of the bench reaches a running engine. The bench is held by a
        // Ref because `owner` may belong to another component, as it does when TestHarpoon calls
        // this.
        return owner.Add<EngineComponent>(dataBase)->Run([bench = Ref(this), place](EngineComponent& engine) {
            engine.State.moveTo = bench->moveTo;
            engine.State.speedMove = bench->power;
            engine.Update(place.Get());
        });
    }

private:
    Owned<Entity> entity = Make<Entity>();
};
COMPONENT(TestEngine, dataBase, moveTo, power, transformData, renderEngine)

/// Tows a node, against an engine that would drive it elsewhere.
class TestHarpoon final : public Component {
public:
    PullData linkData;
    // The starting state of the tow, copied into the component once, before it first runs; later
    // changes to this field do not reach it.
    PullComponent::State linkState;
    Required<Node> rootTarget, targetFix, sourceFix;
    Ref<TestEngine> testEngine;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        // The tow and the engine work on this one TransformData, so their pulls meet on the same
        // node. Giving each its own would take away the contest that this bench shows.
        const auto place = entity->Add<TransformData>(rootTarget);
        const auto tow = entity->Add<PullComponent>(linkData);
        tow->linkState = linkState;
        tow->Run([this, place](PullComponent& self) { self.Update(place, targetFix, sourceFix); });
        // Without a testEngine the tow has the node to itself. With one, the engine lives in this
        // bench's entity but takes its target and speed from the fields of the other bench.
        if (testEngine)
            testEngine->AddEngineTo(*entity, place);
    }

private:
    Owned<Entity> entity = Make<Entity>();
};
COMPONENT(TestHarpoon, linkData, linkState, rootTarget, targetFix, sourceFix, testEngine)

/// With `bomb` the flyer makes for the point above its target, else for its platform.
class TestHelicopter final : public Component {
public:
    Required<Node> rootHelicopter;
    EngineData engineData;
    Navigator::Data navData;
    HelicopterData::Data baseData;
    bool bomb = false;
    Ref<Node> targetForAttack, platform;

    void Fields(FieldVisitor& v) override;
    // Three components pass the course along: the flight data holds the current leg, the navigator
    // turns it into a toPoint, and the engine drives the node there. Each callback reads the state
    // of the one before it, which is why they are added in this order.
    void Start() override {
        auto& entity = *helicopterEntity;
        const auto place = entity.Add<TransformData>(rootHelicopter);
        // Takes x and z from the wanted rotation but keeps the current y: from (0, 90, 0) towards
        // (10, 45, 5) the result is (10, 90, 5). The engine can tilt the model but not turn it
        // about y.
        place->filtersRot = [](Vec3 current, Vec3 wanted) { return Vec3(wanted.x, current.y, wanted.z); };

        const auto flight =
            entity
                .Add<HelicopterData>(baseData,
                                     HelicopterData::State{rootHelicopter, targetForAttack, platform})
                ->Run(&HelicopterData::Update);
        const auto navigator = entity.Add<Navigator>(navData)->Run([this, flight](Navigator& self) {
            // Without a fromPoint the navigator is not updated, and the engine goes on with the
            // toPoint it finds there. `bomb` counts only while the leg has a toPoint as well;
            // otherwise the flyer heads for fromPoint.
            if (const auto& leg = flight->state; leg.fromPoint)
                self.Update(rootHelicopter,
                            bomb && leg.toPoint ? leg.targetPointWithY : leg.fromPoint->Position());
        });
        entity.Add<EngineComponent>(engineData)->Run([navigator, place](EngineComponent& engine) {
            engine.State.moveTo = navigator->state.toPoint;
            engine.Update(place.Get());
        });
    }

private:
    Owned<Entity> helicopterEntity = Make<Entity>();
};
COMPONENT(TestHelicopter, rootHelicopter, engineData, navData, baseData, bomb, targetForAttack, platform)

/// A bar over this node.
class TestProgressLineRender final : public Component {
public:
    struct Amounts {
        float currentAmount = 0, maxAmount = 0, minAmount = 0;

        FIELDS(currentAmount, maxAmount, minAmount)
    };

    ProgressLineRenderComponent::Data data;
    Amounts counterData;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        entity->Add<ProgressLineRenderComponent>(data)->Run([this](ProgressLineRenderComponent& bar) {
            // The amounts are read again at each run, so the bar follows changes to counterData
            // while the scene plays.
            bar.Update(GetNode(), counterData.currentAmount, counterData.maxAmount, counterData.minAmount,
                       true);
        });
    }

private:
    Owned<Entity> entity = Make<Entity>();
};
COMPONENT(TestProgressLineRender, data, counterData)

} // namespace Tessaron
