#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/SoundLibrary.h"

class CitizenController;
class FloatingNotifyPool;
class TextExtended;
class Workshop;

/// The sign over a workshop that hires for it: a tap sends the nearest free citizen to work there. In every
/// frame it counts the workshop's workers and gives each his speed and his load. Its node is a child of the
/// workshop, and lies on the ground where the workers load.
class RecruitCollider : public Component {
public:
    float recruitRange = 30;
    /// Takes the number of workers and their limit.
    Ref<TextExtended> workerCountText;
    /// Shown while a worker place is vacant.
    std::vector<Ref<Node>> vacantLooks;
    Ref<Node> recruitLineEffectTemplate;
    /// The line ends when the new worker has come this near.
    float lineEndDistance = 0.5f;
    Ref<FloatingNotifyPool> notifyPool, notifyPoolNoFreeCitizen;
    SoundName soundNameAddWorker, soundNameNoWorker;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void Update() override { LeadWorkers(); }

    bool IsCanRecruitWorkers() const;
    /// How many times his usual load a worker carries now.
    int AddCarryIfUseBoost() const;
    void RecruitIfPossible();

private:
    Ref<CitizenController> NearestFreeCitizen() const;
    void LeadWorkers();

    Ref<Workshop> workshop;
    int workerCount = -1;
    int shownLimit = 0;
};
