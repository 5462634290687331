#pragma once

#include "app/states/LoadStateBase.h"
#include "screens/loading/LoadTipUI.h"

namespace Tessaron {

using LoadTipRender = LoadTipUI;

/// The loading of the naval game. It looks for a server that answers, reports a win that none has accepted
/// yet, and tells a new player the story.
class StateLoadGame : public LoadStateBase {
public:
    using LoadStateBase::LoadStateBase;

    void StartFirstFight(const std::string& idUserEnemy, const std::string& nameEnemy) override;

private:
    bool IsAmong(const std::string& releaseVersions) const override;
    Routine WaitForInternet() override;
    std::string StoredID() const override;
    const std::vector<UpgradeInfoData>& Upgrades() const override;
    Routine ReportOpenFight() override;
    Routine TellStory() override;

    /// Each of the two sets `connected` once the loading may go on.
    Routine FollowRedirect();
    Routine TryListedServers();
    void ShowConnectionError() const;

    bool connected = false;
};

/// Holds a place among the naval states; nothing switches to it.
class StateMain : public StateOrvikMain {
public:
    using StateOrvikMain::StateOrvikMain;
};

} // namespace Tessaron
