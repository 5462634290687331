#include "foundation/entity/ComponentEntity.h"

void ComponentEntity::Run(std::function<void()> update) {
    if (update)
        RunEvery(wait, std::move(update));
}

void ComponentEntity::RunEvery(float pause, std::function<void()> update) {
    std::erase_if(steps, [](const Task& step) { return step->Finished(); });
    steps.push_back(StartTask(Repeat(pause, std::move(update))));
}

Routine ComponentEntity::Repeat(float pause, std::function<void()> update) {
    while (IsUpdate) {
        update();
        if (pause > 0)
            co_await GameSeconds(pause);
        co_await NextFrame();
    }
}

void ComponentEntity::Stop() {
    IsUpdate = false;
    steps.clear();
}

void ComponentEntity::Destroy() {
    Stop();
    if (const auto left = std::exchange(entity, nullptr))
        left->RemoveComponent(*this);
}
