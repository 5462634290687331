#pragma once

#include "engine/core/Event.h"
#include "lobby/settings/SettingsWiring.h"
#include "player/profile/CommanderInfo.h"

class ChangeNicknameRender;
class GameSettingsRender;
class TopMenuUI;

/// The top bar and the settings behind its gear. They outlive the visits to the lobby: the battle shows its
/// rewards in the same bar.
class LobbyHeader : public Tracked {
public:
    Event<const std::string&> onRenamed;

    LobbyHeader(Ref<Game> game, SettingsEffects effects);

    Ref<TopMenuUI> Bar() const { return bar; }

    /// The counters show at once what the record has.
    void Show();
    /// Takes its windows and the tokens in flight away, too.
    void Hide();
    void ShowSettings(bool shown);
    /// Asks the player for a new name.
    void Rename();
    /// Counts to the record's gold, over the windows that are up.
    void ShowGold();

private:
    void WireProfile();
    void SignInForCloudSave() const;
    CommanderInfo& Me() const;

    Ref<Game> game;
    SettingsEffects effects;
    const Owned<TopMenuUI> bar;
    const Owned<GameSettingsRender> settings;
    Owned<ChangeNicknameRender> naming;
};
