#pragma once

#include "engine/scene/Node.h"

namespace Tessaron {

/// On the root of a sea: the templates of all that a battle puts up.
class TessaronModeRenderSettings : public Component {
public:
    Required<Node> bazaModelSide1, bazaModelSide2, playerModel;
    Required<Node> pauseModel, battleHUD, advisorModel, battleTimer;
    Ref<Node> tutorialModelStage1, tutorialModelStage2, canvasForTutorial;
    Ref<Node> bonus1, bonus2, bonus3;

    void Fields(FieldVisitor& v) override;

    const Ref<Node>& LessonOverlay(int lesson) const {
        return lesson == 1 ? tutorialModelStage1 : tutorialModelStage2;
    }
};

} // namespace Tessaron
