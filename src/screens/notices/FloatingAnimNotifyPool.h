#pragma once

#include "engine/scene/Node.h"

#include <deque>

class FloatingAnimNotify;

/// Lets animated notices, such as damage numbers, rise from points of the world, and uses them again.
class FloatingAnimNotifyPool : public Component {
public:
    /// Carries a `FloatingAnimNotify`.
    Ref<Node> notifyTemplate;
    int initialPoolCount = 10;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnDestroy() override;

    void SpawnNotifyAnim(Vec3 position) { Launch(Take(), position); }
    /// A notice with a `TextExtended` puts the text into its pattern.
    void SpawnNotifyAnim(Vec3 position, const std::string& text);
    void ReturnToPool(FloatingAnimNotify& notice);

private:
    FloatingAnimNotify& Create();
    FloatingAnimNotify& Take();
    void Launch(FloatingAnimNotify& notice, Vec3 position);

    std::deque<Ref<FloatingAnimNotify>> parked;
};
