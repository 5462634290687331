#pragma once

#include "app/states/LoadStateBase.h"

class TopMenuUI;

/// The loading of this game. A beginner may play it without a network.
class StateOrvikLoadGame : public LoadStateBase {
public:
    using LoadStateBase::LoadStateBase;

    void StartFirstFight(const std::string& idUserEnemy, const std::string& nameEnemy) override;

private:
    Routine WaitForInternet() override;
    std::string StoredID() const override;
    const std::vector<UpgradeInfoData>& Upgrades() const override;

    /// The top bar of the first fight, which has no lobby to bring one.
    Owned<TopMenuUI> topMenu;
};
