#pragma once

#include "app/states/StateGameBase.h"

class SignIn;
class SimpleFormYesNoRender;
struct UpgradeInfoData;

/// The first state of a game: behind the loading screens it finds the player and their record, then leads on
/// to the lobby or the very first battle. Entering it again loads everything anew.
class LoadStateBase : public StateGameBase {
public:
    using StateGameBase::StateGameBase;

    void OnEnter() override;
    void OnLeave() override;

    virtual void StartFirstFight(const std::string& idUserEnemy, const std::string& nameEnemy) = 0;

protected:
    static constexpr auto where = "LoadGame", music = "ambientStart";
    static constexpr double timeToReadFailure = 3;

    // What each game brings to the loading, in the order of its steps.
    /// Whether the text names this version, so that no update is offered.
    virtual bool IsAmong(const std::string& releaseVersions) const;
    virtual Routine WaitForInternet() = 0;
    /// The id by which this device has known its player so far.
    virtual std::string StoredID() const = 0;
    /// Those that the player has passed before he came to this device are not announced there.
    virtual const std::vector<UpgradeInfoData>& Upgrades() const = 0;
    virtual Routine ReportOpenFight() { return {}; }
    virtual Routine TellStory() { return {}; }

private:
    Routine LoadUserData();
    Routine Loading();

    Routine OfferNewerVersion();
    Routine FindPlayer();
    void StartAdvertising();
    void MarkUpgradesAsShown();
    void ScheduleReminders();
    Routine ApplyConsent();

    Task loading;
    Owned<SignIn> signIn;
    Owned<SimpleFormYesNoRender> updateGameForm;
};
