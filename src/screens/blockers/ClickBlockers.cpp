/*
 * Keeps a shared set of names and switches the blockers by whether it is empty. The first name
 * puts them up, and the last to go takes them down.
 */
#include "screens/blockers/ClickBlockers.h"

#include "screens/registry/GameInfoRegistredObject.h"

#include <set>

namespace {

constexpr std::array blockerTags{"Block3DHexMap", "Block3D"};

struct HeldBlockers {
    std::set<std::string> names;
};

void SwitchBlockers(bool on) {
    for (const char* tag : blockerTags)
        if (const auto blocker = GameInfoRegistredObject::Find(tag))
            blocker->Active(on);
}

} // namespace

void ClickBlockers::EnableBlockClick3D(const std::string& nameBlocker) {
    const auto missing = [](const char* tag) { return !GameInfoRegistredObject::Find(tag); };
    // Checked before the name is stored, so a refused call leaves nothing behind to release.
    if (nameBlocker.empty() || std::ranges::any_of(blockerTags, missing))
        return;
    auto& names = The<HeldBlockers>().names;
    // Neither a repeated name nor a second one switches the blockers again.
    if (names.insert(nameBlocker).second && names.size() == 1)
        SwitchBlockers(true);
}

void ClickBlockers::DisableBlockClick3D(const std::string& nameBlocker) {
    if (nameBlocker.empty())
        return;
    auto& names = The<HeldBlockers>().names;
    names.erase(nameBlocker);
    // Also reached when nothing was held, which just switches them off again.
    if (names.empty())
        SwitchBlockers(false);
}

void ClickBlockers::Clear() {
    The<HeldBlockers>().names.clear();
    SwitchBlockers(false);
}
