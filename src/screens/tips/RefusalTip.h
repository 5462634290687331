#pragma once

#include "engine/scene/Node.h"
#include "engine/time/Timer.h"

/// Tells for a moment why the control on its node cannot be used, when the player tries it all the same. The
/// next answer closes it. Switch it off while the reason is another.
class RefusalTip : public Component {
public:
    /// Switched off in the template, such as "tips/Why".
    Required<Node> bubble;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnDisable() override { bubble->SetActive(false); }

private:
    void Tell();
    /// The bubble of a control at the page's edge moves inside, and its pointer stays over the control.
    void KeepInPage();
    void MoveAside(float way);

    Timer hiding;
    /// How far the bubble stands from its place.
    float aside = 0;
};
