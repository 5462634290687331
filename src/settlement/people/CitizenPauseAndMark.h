#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/OwnNode.h"
#include "engine/sound/SoundLibrary.h"

class Castle;

/// The call to arms: the citizens stop one after another, each under a mark, and then the castle recruits as
/// many as it can pay for. A `WorldTap` on the same node sounds it.
class CitizenPauseAndMark : public Component {
public:
    Ref<Node> markTemplate;
    SoundName nameItem; ///< Played for each mark.
    Ref<Castle> castle;
    float timeMarkerAndPauses = 1.2f;

    void Fields(FieldVisitor& v) override;
    void Awake() override;

    void ShowMark() { PauseAllCitizens(timeMarkerAndPauses); }
    /// Does nothing while the last call is still being answered.
    void PauseAllCitizens(float duration);

private:
    Routine CallToArms(float duration);

    Ref<RoutineTask> call;
};
