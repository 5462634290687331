/*
 * Runs the versus screen as a chain of timers that all start at `Open`. The search shuffles faces,
 * its end reveals the opponent, and the attack follows two seconds after that. A trainer is found
 * in half a second, others in 1.2 to 4 seconds, so an attack comes 2.5 seconds after opening or
 * between 3.2 and 6. The timers hang on the settings rather than on the closing of the screen, so
 * `Close` stops only the shuffle.
 */
#include "screens/prematch/StartMatchRender.h"

#include "engine/core/Random.h"
#include "engine/text/Localization.h"
#include "foundation/sound/SoundPlayer.h"
#include "screens/prematch/AvatarPictures.h"

COMPONENT(StartMatchRenderSettings, namePlayer1, namePlayer2, avatarPlayer1, avatarPlayer2, avatarSearch,
          scoreP1, scoreP2, cancel, bonusUI, opponentsAvatarsFileNames)

namespace {
constexpr float shortestSearch = 1.2f, longestSearch = 4, searchForTrainer = 0.5f, secondsFaceToFace = 2;
constexpr float secondsPerFace = 0.12f;
constexpr int leadOfTrainer = 100;
} // namespace

std::string NameOfOpponent(const std::string& name) {
    return name == "Trainer" ? Localized("Versus.Trainer") : name;
}

void StartMatchRender::Open(std::function<void()> cancel, std::function<void()> attack,
                            const std::string& name1, const std::string& name2,
                            const std::string& player1AvatarName, int scoreP1, int scoreP2) {
    // Looser than `NameOfOpponent`, which translates only the exact "Trainer": "Old TRAINER" keeps
    // its name, yet has the short search and the lead.
    const bool isTrainer = Strings::Contains(Strings::ToLower(name2), "trainer");
    settings->namePlayer1->ShowPlainText(name1);
    settings->namePlayer2->ShowPlainText(NameOfOpponent(name2));
    settings->scoreP1->AddValue(scoreP1);
    // The score passed in for a trainer is ignored: against 70 he shows 170.
    settings->scoreP2->AddValue(isTrainer ? scoreP1 + leadOfTrainer : scoreP2);
    settings->avatarPlayer1->sprite = AvatarPictures::Known(player1AvatarName);
    settings->avatarPlayer2->sprite =
        AvatarPictures::OfOpponent(name2, scoreP1, settings->opponentsAvatarsFileNames);
    The<Sprites>().Prepare(settings->avatarPlayer1->sprite);
    for (const auto& face : settings->opponentsAvatarsFileNames)
        The<Sprites>().Prepare(face);
    Screen::Open();

    const float search = isTrainer ? searchForTrainer : The<Random>().Range(shortestSearch, longestSearch);
    shuffle = StartTask(ShuffleFaces());
    reveal.Cancel();
    reveal = Timer::In(*settings, search, [this] {
        // The faces stop even on a closing screen, but such a screen must not go on to the reveal.
        shuffle.reset();
        if (IsClosing())
            return;
        Trigger("ShowOpponent");
        SoundPlayer::PlaySound("soldier_start");
    });
    // Cancelled even if no new `attack` is given, so that one from an earlier opening cannot still
    // fire.
    onDelayShow.Cancel();
    if (attack)
        onDelayShow = Timer::In(*settings, search + secondsFaceToFace, std::move(attack));
    settings->cancel->onClick.Replace(*this, [this, cancel = std::move(cancel)] {
        Close();
        if (cancel)
            cancel();
    });
}

void StartMatchRender::OpenBonus(int currentGold, bool free,
                                 std::function<void(const ChooseBonusEvent&)> onApply) {
    const auto choice = settings->bonusUI;
    if (!choice)
        return;
    choice->GetNode().SetActive(true);
    choice->SetPrice(BonusType::AutoRecruit, 90);
    choice->SetPrice(BonusType::Castle50, 70);
    choice->SetPrice(BonusType::AddSpawn, 50);
    choice->SetCurrency(currentGold);
    choice->onApply.Add(*this, std::move(onApply));
    if (free)
        choice->SetAllFree();
}

void StartMatchRender::Close() {
    shuffle.reset();
    if (Screen::Close())
        settings->cancel->onClick.RemoveAllOf(*this);
}

// Ends with the settings, or at once if there are no faces. With 12 faces the order is 0, 5, 10,
// 3, 8, 1 and so on through all of them; a count divisible by 5 would show only every fifth.
Routine StartMatchRender::ShuffleFaces() {
    // Steps of five mix peasants, soldiers and lords.
    for (size_t turn = 0; settings && settings->avatarSearch; turn += 5) {
        const auto& faces = settings->opponentsAvatarsFileNames;
        if (faces.empty())
            break;
        settings->avatarSearch->sprite = faces[turn % faces.size()];
        SoundPlayer::PlaySound("counter_tick");
        co_await GameSeconds(secondsPerFace);
    }
}
