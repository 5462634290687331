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

    Timer hiding;
};
