/*
 * Joins the settings window to the stored preferences, the device and the player's record, and
 * runs the two dialogs that need an answer. WireSettings reads the present state of each setting
 * and hands over what a change does; reloading and deleting are left to the effects of the caller.
 * AskForName returns its window, which the caller must keep for as long as the question is open.
 */
#include "lobby/settings/SettingsWiring.h"

#include "app/Game.h"
#include "app/config/Preferences.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/sound/Sounds.h"
#include "engine/text/Localization.h"
#include "lobby/settings/SettingsWindow.h"
#include "platform/device/Device.h"
#include "platform/device/Vibrator.h"
#include "platform/storage/Services.h"
#include "platform/storage/Settings.h"
#include "player/server/IServerAPI.h"
#include "screens/forms/ChangeNicknameRender.h"
#include "screens/forms/ReviewRender.h"

namespace {

// The arguments are taken by value because the routine goes on after the call that launched it has
// returned.
Routine ConfirmDeleting(Ref<SettingsWindow> window, Ref<Node> pattern, std::function<void()> onConfirmed) {
    const auto question = Make<ReviewRender>(pattern);
    question->Root()->SetAsLastSibling();
    bool confirmed = false;
    // A yes counts only if Close returns true as well, so an answer that fails to close the
    // question confirms nothing.
    question->Open([&](bool yes) { confirmed = question->Close() && yes; });
    // Hiding or destroying the settings window also ends the wait. The question then goes with
    // this routine, and the account stays.
    co_await Until([&] { return question->IsClosing() || !window || !window->IsShown(); });
    if (confirmed)
        onConfirmed();
    else if (question->IsClosing())
        co_await GameSeconds(2);
}

} // namespace

void WireSettings(SettingsWindow& window, const Ref<Game>& game, SettingsEffects effects) {
    Preferences::ApplySound();
    // The toggle takes its state from the volume, so the stored preference has to be applied
    // before this line.
    window.SubcribeSound(The<Sounds>().GlobalVolume() > 0, Preferences::SwitchSound);
    window.SubcribeVibration(The<Vibrator>().enabled, Preferences::SwitchVibration);

    const auto& player = game->User->Profile();
    window.AddContact(The<Services>().Get("supportMail"), player.Name,
                      fmt::format("id user : {} skill : {} ver : {} name : {}", player.ID, player.Experience,
                                  The<GameInfo>().versionClient, The<Device>().productName));

    window.AddLanguages(window.Languages(), The<Localization>().Language(),
                        [effects](const std::string& language) {
                            // Choosing the language that is already in use must not reload the
                            // game.
                            if (language == The<Localization>().Language())
                                return;
                            // The language is switched and remembered before the reload, which
                            // ends what is on the screen.
                            The<Localization>().SetLanguage(language);
                            Preferences::ChooseLanguage(language);
                            effects.onReload();
                        });
    window.SubcribeDeleteAccount([&window, game, effects] {
        Launch(ConfirmDeleting(window, game->Store->Screen("MessageYesNo"), effects.onDeleteAccount));
    });
}

Owned<ChangeNicknameRender> AskForName(const Ref<Game>& game, const std::string& nameKey,
                                       std::function<void(const std::string&)> onRenamed) {
    auto window = Make<ChangeNicknameRender>(game->Store->Screen("ChangeNickname"));
    window->Root()->SetAsLastSibling();
    window->Open(game->User->Profile().Name,
                 [game, nameKey, onRenamed, window = Ref(window.get())](const std::string& name) {
                     auto& player = game->User->Profile();
                     // The name is stored and put into the record before onRenamed runs, so
                     // whoever redraws there finds the new one. The server is told last, and
                     // nothing here waits for its reply.
                     The<Settings>().SetText(nameKey, name);
                     player.Name = name;
                     window->Close();
                     onRenamed(name);
                     game->Server->ChangeNickname(player.ID, name).Run();
                 });
    return window;
}
