#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "engine/sound/SoundLibrary.h"

class Camera;
class FloatingNotifyPool;
class House;
class MaterialCutoffTimer;
class TextExtended;
class UIHouseInfo;
class WorldTap;

/// A house as the player meets it: a tap calls for a settler, a clock over the roof counts him in, and the
/// level badge opens the house's panel.
class HouseRenderer : public Component {
public:
    Ref<Node> productionMarker;
    Ref<TextExtended> textCountdown;
    Ref<MaterialCutoffTimer> cutoffTimer;
    /// The yellow marker that asks for a tap.
    Ref<Node> marker;
    /// Pops up a few seconds after the camera has turned to the house.
    Ref<Node> levelIndicator;
    /// How many times a second the badge could grow to its size.
    float animationSpeed = 3;
    Ref<TextExtended> textLevel;
    Ref<Node> upgradeMarker;
    /// The taps that open the panel.
    std::vector<Ref<WorldTap>> panelTaps;
    Ref<Node> uiHouseInfoTemplate;
    Vec3 offsetForCameraTarget{0.2f, 0, 2};
    /// Tells that the settlement is full.
    Ref<FloatingNotifyPool> maxSettlementSpawnNotifyPool;
    Vec3 maxSettlementSpawnNotifyOffset{0};
    SoundName soundNameStartProduction, soundNameFinishProduction, soundNameRefused;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void Start() override;
    void Update() override;

    void OnHouseClicked();
    /// With 0 this is a new call; anything else resumes one.
    void StartProducingCitizen(float partialElapsed);
    bool IsProducing() const { return isProducingCitizen; }
    /// Not in a full settlement.
    void ShowAttentionMarker();
    void HideAttentionMarker();
    void ShowHouseUI();
    /// For a control that buys the next level without the panel.
    void OnUpgradeButtonPressed() const;

    static bool IsInView(const Camera& camera, const Bounds& bounds);

private:
    void ShowCountdown();
    void FinishProduction();
    void TellFull() const;
    bool IsSeen() const;
    Routine ShowBadgeWhileSeen();

    Ref<House> house;
    Ref<UIHouseInfo> uiInstance;
    bool isProducingCitizen = false;
    float spawnTimer = 0;
};
