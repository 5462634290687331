#pragma once

#include "engine/animation/ClipPlayer.h"
#include "engine/input/PointerTargets.h"
#include "engine/paint/Box.h"
#include "engine/text/Localization.h"
#include "lobby/hexmap/HexTypes.h"
#include "screens/widgets/TextProExtended.h"

namespace Orvik::Hexmap {

/// The panel over a battle. It counts the time down, takes the tap of a player who wants to lead the battle
/// himself, and at the end tells the result.
class BattleInfoPanelController : public Component, public PressTarget {
public:
    Ref<Wording> timeText;
    Ref<ClipPlayer> anim;
    /// Where one cell lies to the side of the other, the board moves `lean` towards the nearer one, and its
    /// point stays; boards that would cover each other make room. The result stands between the numbers of
    /// both armies, or, where there is no room, `lift` above the point: the board kept that free.
    Ref<Node> board, point;
    float lean = 0, lift = 0;
    /// The bar of both armies: `strength` is the blue part of it.
    Ref<Box> strength;
    Ref<Wording> blueArmy, redArmy;
    Ref<Node> battleResultMessageObject;
    Ref<TextProExtended> battleResultText;
    NameIn<Localization> winLocalizationKey, failLocalizationKey, drawLocalizationKey, takenLocalizationKey;
    Color winColor, failColor, drawColor;

    Event<> OnPanelClicked;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void Update() override;
    void OnPointerDown(const PointerEvent&) override { OnPanelClicked.Raise(); }

    /// Whether it was shown with time left; that stays so when the time is over.
    bool InBattle() const { return countdownTime > 0; }
    Ref<BattleInfoPanelController> CloneInstance(const Ref<Node>& parent) const;
    /// Half-way between the two cells. The time also runs while the map is hidden.
    void ShowPanel(float time, const Ref<Node>& transformA, const Ref<Node>& transformB);
    /// Once the result stands there, the armies stay as the battle has left them.
    void ShowArmies(int blue, int red);
    /// Takes no more taps, shows the message, and goes. Where a draw has decided who holds the cell, it tells
    /// of the cell.
    void ShowBattleResult(BattleOutcome result, bool isByDraw = false);
    /// Goes after the length of the result's clip.
    void HidePanel();
    void DeactivateOrDestroy();

private:
    bool ShowsResult() const;
    void StandBetween(Vec3 a, Vec3 b);
    void StepAside() const;
    void ShiftBoard(Vec2 shift) const;
    void ShowTimeLeft();
    void AfterResultClip(void (BattleInfoPanelController::*step)());

    float leaning = 0; ///< What the board would shift if it were alone.
    float countdownTime = 0;
    std::optional<double> deadline; ///< In game time; none unless it counts.
    int secondsShown = -1;
    bool isClone = false;
};

} // namespace Orvik::Hexmap
