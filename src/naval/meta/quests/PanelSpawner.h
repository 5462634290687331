#pragma once

#include "engine/scene/Node.h"
#include "engine/scene/Templates.h"

namespace Tessaron {

/// Watches the world of quests, and puts a panel on its own node for the first object that needs one. It has
/// one panel at a time.
class PanelSpawner : public Component {
public:
    Ref<Node> prefab;

    void Fields(FieldVisitor& v) override;
    void Update() override;

protected:
    /// Calls `Spawn` where an object needs a panel.
    virtual void Pick() = 0;

    template <class Panel> Panel& Spawn(const Ref<Node>& pattern) {
        panel = Instantiate(pattern, GetNode());
        panel->SetActive(true);
        return *panel->Get<Panel>();
    }

    /// Whether a store and a server are there.
    static bool IsGameReady();

private:
    Ref<Node> panel;
};

/// The same for the stages of the turret mode's quest. Its node is a place that must be empty.
class TurretPanelSpawner : public PanelSpawner {
public:
    void Start() override;
    void Update() override;
};

} // namespace Tessaron
