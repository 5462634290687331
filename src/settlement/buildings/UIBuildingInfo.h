#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Node.h"
#include "engine/scene/OwnNode.h"
#include "engine/sound/SoundLibrary.h"

class Animator;
class Button;
class SettlementManager;
class TextExtended;

/// The panel that tells of a building and offers its next level for gold. While it is open, a blocker in
/// front of the camera swallows the taps on the village. Its template is switched off until `ShowInfo`.
class UIBuildingInfo : public Component {
public:
    /// Takes the trigger "Close" and reports "closed".
    Ref<Animator> animator;
    /// Jumps at an upgrade.
    Ref<Node> portrait;
    Required<TextExtended> textLevel, textUpgradeCost;
    /// What is shown only while there is a next level.
    std::vector<Ref<Node>> nextLevelParts;
    Required<Button> buttonUpgrade, buttonClose;
    Ref<Node> blockerTemplate;
    float blockerDistanceFromCamera = 2;
    Vec3 blockerScale{10, 10, 0.1f};
    SoundName soundNameOpen, soundNameClose, soundNameUpgrade, soundNameNoResourcesForUpgrade;

    Ref<SettlementManager> manager; ///< Set by whoever opens the panel.

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;
    void Update() override;

    virtual void ShowInfo();
    virtual void HideInfo();
    /// Brings that point of the ground to the middle of the view, until the panel closes.
    void LookAt(Vec3 point) const;

protected:
    virtual int Level() const = 0;
    /// None at the highest level.
    virtual std::optional<int> NextLevelCost() const = 0;
    virtual bool Upgrade() = 0;
    /// Writes what the building does now and at its next level.
    virtual void ShowValues() = 0;

private:
    void UpdateUI();
    void CreateBlocker();
    void OnUpgradeClicked();
    void OnUpgradeSuccess();
    void OnCloseClicked() { HideInfo(); }
    void OnAnimationHideComplete() { GetNode().SetActive(false); }

    OwnNode blockerInstance;
    bool isClosing = false;
};
