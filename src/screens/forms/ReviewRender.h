#pragma once

#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/Screen.h"

class ReviewRenderSettings : public Component {
public:
    Required<Label> text;
    Required<Button> yes, no, alredy;

    void Fields(FieldVisitor& v) override;
};

/// A question of yes or no, with a third answer for one who has rated the game already. Only its cross closes
/// it by itself, and every opening replaces the callbacks of the last.
class ReviewRender : public ScreenOf<ReviewRenderSettings> {
public:
    using OnVote = std::function<void(bool yes)>;

    explicit ReviewRender(const Ref<Node>& pattern);

    /// Asks what the template asks.
    void Open(OnVote onVote, std::function<void()> onAlredyVoice = {});
    /// Asks whether the player likes the game.
    void OpenNiceGame(OnVote onNiceGame);
    /// Asks for a rating.
    void OpenVoiceGame(OnVote onVoiceGame, std::function<void()> onAlredyVoice);

    using Screen::Destroy;
    void Destroy(double gameSeconds);
    void Dismiss() override { Close(); }

private:
    void Ask(const std::string& key, bool offersAlredy);
};
