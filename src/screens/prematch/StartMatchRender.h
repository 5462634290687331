#pragma once

#include "engine/paint/Image.h"
#include "foundation/ui/Screen.h"
#include "foundation/ui/elements/TextExtended.h"
#include "screens/prematch/HelpsBonusUIRender.h"

class StartMatchRenderSettings : public Component {
public:
    Required<Label> namePlayer1, namePlayer2;
    Required<Image> avatarPlayer1, avatarPlayer2;
    /// Shows one face after another while the opponent is searched for.
    Ref<Image> avatarSearch;
    Required<TextExtended> scoreP1, scoreP2;
    Required<Button> cancel;
    Ref<HelpsBonusUIRender> bonusUI;
    /// The humble ones first: low scores draw only from the front.
    std::vector<SpriteName> opponentsAvatarsFileNames;

    void Fields(FieldVisitor& v) override;
};

/// As the player reads it: that of the trainer is a word of his language.
std::string NameOfOpponent(const std::string& name);

/// The versus screen before a battle: it searches for a while, reveals the opponent, and attacks two seconds
/// later.
class StartMatchRender : public ScreenOf<StartMatchRenderSettings> {
public:
    explicit StartMatchRender(const Ref<Node>& pattern) : ScreenOf(pattern, "Canvas") {}

    /// A cancel closes the screen and does not stop the attack; destroying the screen does.
    void Open(std::function<void()> cancel, std::function<void()> attack, const std::string& name1,
              const std::string& name2, const std::string& player1AvatarName, int scoreP1, int scoreP2);
    /// Does nothing where the template has no choice of bonuses.
    void OpenBonus(int currentGold, bool free, std::function<void(const ChooseBonusEvent&)> onApply);
    void Close();

private:
    Routine ShuffleFaces();

    Task shuffle;
    Timer reveal, onDelayShow;
};
