/*
 * Steps the enabled components of each phase from one handler on the loop. `OnEnable` joins a
 * component to the roster of its phase, where `listed` keeps it from standing twice. `StepAll`
 * runs the roster when that phase is raised, then drops those no longer live.
 */
#include "engine/animation/Stepped.h"

#include "platform/graphics/Graphics.h"

/// The stepped components of each phase, in the order they were enabled.
class SteppedRosters : public Tracked {
public:
    void Join(Stepped& component) {
        if (std::exchange(component.listed, true))
            return;
        const auto [entry, isNew] = rosters.try_emplace(component.phase);
        auto& roster = entry->second;
        // The handler holds a reference into the map, which stays valid while other phases are
        // added.
        if (isNew)
            The<Loop>().On(component.phase).Add(*this, [&roster] { StepAll(roster); });
        roster.emplace_back(component);
    }

private:
    static void StepAll(std::vector<Ref<Stepped>>& roster) {
        const double scaled = The<Clock>().Step(Clock::Kind::Game);
        const double unscaled = The<Clock>().Step(Clock::Kind::Unscaled);
        bool anyLeft = false;
        // By index: a step enables more.
        for (size_t i = 0; i < roster.size(); ++i) {
            if (auto* member = roster[i].Get(); member && member->IsLive())
                TakeTurn(*member, [&] { member->Step(member->unscaled ? unscaled : scaled); });
            else
                anyLeft = true;
        }
        if (!anyLeft)
            return;
        // Clearing `listed` here lets a component join again when it is next enabled.
        std::erase_if(roster, [](const Ref<Stepped>& member) {
            return !member || !(member->listed = member->IsLive());
        });
    }

    std::map<Phase, std::vector<Ref<Stepped>>> rosters;
};

bool AnythingIsDrawn() {
    const auto* graphics = TheIfAny<Graphics>();
    return graphics && graphics->Draws();
}

void Stepped::OnEnable() {
    The<SteppedRosters>().Join(*this);
}
