#pragma once

#include "app/Game.h"
#include "app/social/SocialRecords.h"
#include "engine/scene/Component.h"

class AnalyticsRoutes;
class FacebookActivator;
class SimpleFormRender;
class UiSiteManager;

/// Starts the game when its scene starts, and is its main loop from then on. Others ask it for sign-in,
/// advertising and consent by sending its node a message.
class StartGame : public Component {
public:
    /// Who plays when the sign-in type is `Develop`.
    std::string LocalID, localUserName;
    ConnectDataForServer connectAdress = ConnectDataForServer::Local;
    /// Whether a player who has signed in through a platform before does so again.
    bool useAuthPlatform = false;
    bool verboseLog = false;
    /// The language of the interface while `Device::insideEditor` is set.
    std::string testLanguage = "Polish";
    bool clearLocalData = false;
    /// What is seen until the loading screen takes over, and behind the terms.
    Ref<Node> splash;

    TypeAuthorization AuthorizationID = TypeAuthorization::None;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void Start() override;
    void Update() override;
    void OnDestroy() override;

    /// Null until consent is settled and the platform's services have answered.
    Ref<Game> GetGame() const { return game; }
    /// Null unless the game is in that state.
    template <class State> Ref<State> StateIfIn() const {
        return GetGame() ? GetGame()->StateControllerGame.State().As<State>() : nullptr;
    }

protected:
    /// Makes the services and the states, and enters the first.
    virtual void InitGame();

    // What another game that starts in the same way brings itself.
    /// In a language that it lacks, a game would mix English with the texts that it shares with others.
    virtual bool Speaks(const std::string& /*language*/) const { return true; }
    virtual Owned<IServerAPI> MakeServer();
    virtual Ref<ITessaronStore> FindStore() const;
    /// Gives the state machine its states, tells the game which is the lobby, and enters the first.
    virtual void EnterStates(Game& started);

private:
    Routine Begin();
    void ChooseLanguage() const;
    Routine AskConsent();
    Routine CheckDependencies();
    void FillGameInfo() const;
    Routine WelcomeNewPlayer();
    /// What the analytics have counted belongs to the player before.
    void CountAnew();
    /// Nothing where the page around the game has to tell.
    std::optional<TypeAuthorization> ChooseAuthorization() const;
    void SetUpStatistics();
    void SetUpRemoteConfig();
    void StartFromWeb(const std::string& json);
    void WatchBackKey() const;
    /// Tells the player when nothing can be saved, and when it works again.
    Routine WatchSaving();
    /// Tries again, until it has worked for a while.
    Routine UntilSavingLasts();
    void OnPause(bool paused);

    void AnswerMessages();
    void SignInWith(TypeAuthorization type);

    Owned<Game> game;
    Owned<UiSiteManager> siteManager;
    Owned<FacebookActivator> socialNetwork;
    Owned<AnalyticsRoutes> analytics;
    Owned<SimpleFormRender> savingNews;
};
