#pragma once

#include "app/store/LoadTipRenderData.h"
#include "app/user/LobbyUserData.h"
#include "engine/scene/Node.h"
#include "foundation/achievements/AchievmentSimple.h"

struct BazaUpgradeData;

struct ScreenData {
    std::string name;
    Ref<Node> prefab;

    FIELDS(name, prefab)
};

namespace Tessaron {
struct GridLevel;
struct TessaronModeData;
} // namespace Tessaron

/// The screens, tuning records, achievements and tips of a scene.
class ITessaronStore {
public:
    virtual LobbyUserData& User() = 0;
    virtual ::BazaUpgradeData& BazaUpgradeData() = 0;
    virtual Tessaron::TessaronModeData& ModeData() = 0;
    virtual Tessaron::GridLevel& GridLevel() = 0;
    virtual const std::vector<AchievmentSimpleData>& Achievments() const = 0;
    virtual const std::vector<LoadTipRenderData>& LoadingTips() const = 0;

    /// The template of a screen: the scene's first entry of that name, else `templates/screens/NAME.json`,
    /// else null, with an error in the log.
    virtual Ref<Node> Screen(const std::string& name) const = 0;
    /// All of them, which reads every one.
    virtual std::vector<ScreenData> Screens() const = 0;

protected:
    ~ITessaronStore() = default;
};
