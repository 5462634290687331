#include "app/store/Store.h"

#include "engine/core/Find.h"
#include "engine/scene/Templates.h"
#include "platform/Console.h"

#include <filesystem>

COMPONENT(StoreBase, user, bazaUpgradeData, modeData, gridLevel, screens, post, achievments, loadingTips)
REGISTER_COMPONENT(Store);
COMPONENT_AFTER(OrvikStore, StoreBase, colonyUpgradeData, orvikModeData)

Ref<Node> StoreBase::Screen(const std::string& name) const {
    if (const auto* listed = FindBy(screens, &ScreenData::name, name))
        return listed->prefab;
    return The<Templates>().Find("screens/" + name);
}

Ref<Node> Store::Screen(const std::string& name) const {
    const auto pattern = StoreBase::Screen(name);
    if (!pattern)
        Console::Error("The store has no screen \"{}\".", name);
    return pattern;
}

std::vector<ScreenData> StoreBase::Screens() const {
    auto all = screens;
    for (const std::filesystem::path file : The<DataFolder>().List("templates/screens"))
        if (file.parent_path() == "templates/screens")
            all.push_back({file.stem(), Screen(file.stem())});
    return all;
}
