#pragma once

#include "engine/scene/Component.h"

class CitizenController;
class ClipPlayer;
class GateButton;
class SettlementManager;
enum class BlockerType;

/// The gate. A crowd gathers outside, and is let in every so often, or at once for a key.
class CitizenWaveSpawner : public Component {
public:
    static constexpr const char* keyCard = "gateKey";

    Ref<SettlementManager> settlement;
    int waveSize = 7;
    float spawnInterval = 0.2f;
    float gatePeriodOpen = 60;
    /// How long the gate stays open after the last of a wave has set out.
    float gateDurationOpen = 5;
    float enterInterval = 0.56f;
    float gateKeyCd = 7;
    /// How far from the spawn area, along x and z, the crowd stands.
    Vec2 crowdSpread{0.3f};
    Ref<ClipPlayer> gateAnim;
    /// Stands on the page's canvas, so the template of the page sets it.
    Ref<GateButton> button;

    /// The key button is hidden while any reason for that holds.
    static void ShowButton(bool on, BlockerType blocker);

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void Start() override;
    void OnEnable() override;

    /// Does nothing while the gate is open, the last key cools down, or the player has none.
    void UseGateKey();
    bool IsOpen() const { return stateOpenGate; }
    /// The citizens who wait outside, the first to come first.
    const std::vector<Ref<CitizenController>>& Waiting() const { return buffer; }

private:
    bool IsSettled() const;
    bool HasRoomToWait() const;
    Ref<CitizenController> SpawnCitizen();
    void PlayGate(std::string_view clip);
    Routine AutoCycle();
    Routine LetWaveIn();
    Routine KeepButtonCurrent();

    std::vector<Ref<CitizenController>> buffer;
    float nextAutoTime = 0;
    float nextKeyReadyTime = 0;
    bool stateOpenGate = false;
};
