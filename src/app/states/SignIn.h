#pragma once

#include "app/Game.h"

struct CommanderInfo;

/// One attempt to learn who is playing and to load their record. Its steps run in the order in which they
/// stand here; the answers to an attempt that was given up reach nobody.
class SignIn : public Tracked {
public:
    /// `storedID` goes into error reports, and is linked to the account of a platform.
    SignIn(Ref<Game> game, std::string storedID) : game(std::move(game)), storedID(std::move(storedID)) {}

    /// Falls back to the local user where the platform refuses, or the player has waited long enough.
    Routine Authenticate();
    /// Also makes the game's `User` anew.
    Routine LoadSocialProfile();
    Routine LoadPlayerRecord();

    /// After a failure the loading screen says why, and no later step may run.
    bool Failed() const { return failed; }

private:
    using OnAnswer = void (SignIn::*)(const std::optional<AuthorizationInfo>&);

    void OnAuthenticated(const std::optional<AuthorizationInfo>& answer);
    void Complete(const std::optional<AuthorizationInfo>& answer);
    void TakeAnswer(const std::optional<AuthorizationInfo>& answer);
    void OnPatienceLost();
    void TurnToLocalUser(const std::string& messageKey, OnAnswer next);
    void OnProfile(const std::optional<UserData>& profile);
    void LinkAccount(const UserData& profile);
    void OnRecord(const std::shared_ptr<CommanderInfo>& record);
    void OnRecordError();
    void Fail(const std::string& messageKey);
    bool IsLocal() const;
    template <class Answer> auto Then(void (SignIn::*next)(const Answer&));

    Ref<Game> game;
    std::string storedID;
    std::optional<AuthorizationInfo> auth;
    std::optional<UserData> userData;
    bool tryAutorize = false;
    bool responsedServerAuth = false;
    bool failed = false;
};
