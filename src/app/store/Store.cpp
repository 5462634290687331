/*
 * Finds screen templates by name, first in the scene's own list and then among the files of
 * `templates/screens`. Both ways end in the same check, which logs a missing template and still
 * hands back null, so callers must expect one.
 */
#include "app/store/Store.h"

#include "engine/core/Find.h"
#include "engine/scene/Templates.h"
#include "platform/Console.h"

#include <filesystem>

COMPONENT(StoreBase, user, bazaUpgradeData, modeData, gridLevel, screens, post, achievments, loadingTips)
REGISTER_COMPONENT(Store);
COMPONENT_AFTER(OrvikStore, StoreBase, colonyUpgradeData, orvikModeData)

namespace {

Ref<Node> LoggedIfMissing(Ref<Node> pattern, const std::string& name) {
    if (!pattern)
        Console::Error("Dont found prefab of the screen {}!", name);
    return pattern;
}

} // namespace

Ref<Node> StoreBase::Screen(const std::string& name) const {
    // An entry listed with a null prefab ends the search: the folder is not tried for it.
    if (const auto* listed = FindBy(screens, &ScreenData::name, name))
        return LoggedIfMissing(listed->prefab, name);
    return LoggedIfMissing(The<Templates>().Find("screens/" + name), name);
}

std::vector<ScreenData> StoreBase::Screens() const {
    auto all = screens;
    // A name that is both listed and a file appears twice, with the listed template both times,
    // since `Screen` prefers the list.
    for (const std::filesystem::path file : The<DataFolder>().List("templates/screens"))
        if (file.parent_path() == "templates/screens")
            all.push_back({file.stem(), Screen(file.stem())});
    return all;
}
