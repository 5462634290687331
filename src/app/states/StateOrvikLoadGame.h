#pragma once

#include "app/states/StateGameBase.h"

class SignIn;
class SimpleFormYesNoRender;
class TopMenuUI;

/// The first state: behind the loading screens it finds the player and their record, then leads on to the
/// lobby or the very first battle. Entering it again loads everything anew.
class StateOrvikLoadGame : public StateGameBase {
public:
    using StateGameBase::StateGameBase;

    void OnEnter() override;
    void OnLeave() override;

    void StartFirstFight(const std::string& idUserEnemy, const std::string& nameEnemy);

private:
    Routine LoadUserData();
    Routine Loading();

    Routine Reach(float progress, float nextProgress);
    Routine OfferNewerVersion();
    Routine WaitForInternet();
    Routine FindPlayer();
    void StartAdvertising();
    void MarkUpgradesAsShown();
    void ScheduleReminders();
    Routine ApplyConsent();

    Task loading;
    Owned<SignIn> signIn;
    Owned<SimpleFormYesNoRender> updateGameForm;
    /// That of the first fight, which has no lobby to bring one.
    Owned<TopMenuUI> topMenu;
};
