#pragma once

#include "engine/scene/OwnNode.h"
#include "engine/time/RoutineTask.h"

namespace Tessaron {

class BazaUpgrade;

/// Leads the player through his first build: choosing a place, starting it, and finishing it for gold. The
/// camera cannot be dragged meanwhile, and comes back from the other places that he looks at.
class BazaTutorial : public Tracked {
public:
    /// `tips` is the template of the four tips.
    BazaTutorial(const Ref<Node>& tips, BazaUpgrade& page);

    /// A hand that follows a place of the island would otherwise stay on the screen when the page has left
    /// it.
    void SetInView(bool inView) { tips->SetActive(inView); }

private:
    Routine Teach();
    Routine ShowUntil(std::string tip, std::function<bool()> done);

    Ref<BazaUpgrade> page;
    OwnNode tips;
    bool started = false, finished = false;
    Task teaching;
};

} // namespace Tessaron
