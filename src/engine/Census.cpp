/*
 * Counts what is alive: nodes and components by walking the scene from its roots, the rest by
 * asking each kind's own counter. The result is a plain value that can be compared or printed.
 */
#include "engine/Census.h"

#include "engine/scene/Scene.h"
#include "engine/tweens/Tweens.h"

#include <ostream>

#include <fmt/format.h>

Census Census::Take() {
    Census census;
    for (const Node& root : The<Scene>().Roots())
        root.Search(Among::All, [&](const Node& node) {
            ++census.nodes;
            census.components += static_cast<int>(node.Components().size());
            // False keeps the search going, so that no node is left out of the count.
            return false;
        });
    census.tasks = RoutineTask::CountRunning();
    census.timers = Timer::CountPending();
    if (const auto* tweens = TheIfAny<Tweens>())
        census.tweens = tweens->CountActive();
    census.handlers = HandlerList::CountLiving();
    return census;
}

std::string Census::ToString() const {
    return fmt::format("nodes {}, components {}, tasks {}, timers {}, tweens {}, handlers {}", nodes,
                       components, tasks, timers, tweens, handlers);
}

std::ostream& operator<<(std::ostream& out, const Census& census) {
    return out << census.ToString();
}
