#pragma once

#include "app/sharing/PostData.h"
#include "app/store/ITessaronStore.h"
#include "app/store/Tuning.h"

struct BattleTroopsModeData;
struct ColonyUpgradeData;

/// What the two kinds of asset store have in common.
class StoreBase : public Component, public ITessaronStore {
public:
    LobbyUserData user;
    Tuning<::BazaUpgradeData> bazaUpgradeData{"tuning/bazaUpgradeData.json"};
    Tuning<Tessaron::TessaronModeData> modeData{"tuning/modeData.json"};
    Tuning<Tessaron::GridLevel> gridLevel{"tuning/gridLevel.json"};
    /// Only for a scene that wants another template than the one of that name in `templates/screens`.
    std::vector<ScreenData> screens;
    std::vector<PostData> post;
    std::vector<AchievmentSimpleData> achievments;
    std::vector<LoadTipRenderData> loadingTips;

    void Fields(FieldVisitor& v) override;

    LobbyUserData& User() override { return user; }
    ::BazaUpgradeData& BazaUpgradeData() override;
    Tessaron::TessaronModeData& ModeData() override;
    Tessaron::GridLevel& GridLevel() override;
    const std::vector<AchievmentSimpleData>& Achievments() const override { return achievments; }
    const std::vector<LoadTipRenderData>& LoadingTips() const override { return loadingTips; }
    Ref<Node> Screen(const std::string& name) const override;
    std::vector<ScreenData> Screens() const override;
};

/// The asset store of the naval game's scenes.
class Store : public StoreBase {};

/// The asset store of this game.
class OrvikStore : public StoreBase {
public:
    Tuning<ColonyUpgradeData> colonyUpgradeData{"tuning/colonyUpgradeData.json"};
    Tuning<BattleTroopsModeData> orvikModeData{"tuning/orvikModeData.json"};

    void Fields(FieldVisitor& v) override;
};
