#pragma once

#include "battle/Side.h"
#include "engine/scene/OwnNode.h"
#include "engine/tweens/Tween.h"

class ProgressBarBinding;
class TextExtended;

/// Holds the bars of both sides. Each bar shares a parent of its own with its icon, "IconSide1" or
/// "IconSide2".
class PeopleCounterRenderSettings : public Component {
public:
    Ref<TextExtended> currentAmountSide1, maxAmountSide1, currentAmountSide2, maxAmountSide2;
    Ref<Node> progressBarSide1, progressBarSide2;
    /// Where tokens fly to.
    Ref<Node> pointHoowerPeopleSide1, pointHoowerPeopleSide2;

    void Fields(FieldVisitor& v) override;
};

/// The people of one side as a bar with two numbers, and an icon that jumps with every change.
class PeopleCounterRender : public Tracked {
public:
    /// Takes over the model. For no side it shows nothing.
    PeopleCounterRender(Ref<Node> model, Side side);

    const Ref<Node>& Transform() const { return model; }
    Ref<Node> Bar() const;
    const Ref<Node>& HoowerWorldPoint() const { return hoowerPoint; }

    void SetCurrent(int amount);
    void SetMax(int amount);
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }

private:
    void SetShown(bool shown);
    void Pulse(float by);
    void Refill();

    OwnNode model;
    Ref<ProgressBarBinding> progressBar;
    Ref<TextExtended> currentText, maxText;
    Ref<Node> icon, hoowerPoint;
    Tween filling;
    int lastAmount = 0, maxAmount = 0;
};
