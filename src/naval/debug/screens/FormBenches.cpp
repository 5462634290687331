#include "engine/overlay/DebugPanel.h"
#include "engine/time/Waits.h"
#include "platform/Console.h"
#include "screens/forms/ChangeNicknameRender.h"
#include "screens/forms/NewShipRender.h"
#include "screens/forms/ReviewRender.h"

namespace Tessaron {

/// Asks for a new name after two seconds, and logs it.
class TestChangeNickname : public Component {
public:
    Required<Node> prefab;
    std::string oldNickname;

    void Fields(FieldVisitor& v) override;
    void Start() override { Run(Ask()); }

private:
    Routine Ask() {
        co_await GameSeconds(2);
        screen = Make<ChangeNicknameRender>(prefab);
        screen->Open(oldNickname, [](const std::string& name) { Console::Info("{}", name); });
    }

    Owned<ChangeNicknameRender> screen;
};
COMPONENT(TestChangeNickname, prefab, oldNickname)

/// Asks whether the player likes the game and whether he will rate it, and logs his answers.
class TestReviewRender : public DebugPanel {
public:
    Required<Node> prefab;

    void Fields(FieldVisitor& v) override;
    void Start() override { screen = Make<ReviewRender>(prefab); }
    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Quest1"))
            screen->OpenNiceGame([this](bool yes) {
                LogVote(yes);
                AskForRating();
            });
        if (overlay.Button("Quest2"))
            AskForRating();
    }

private:
    static void LogVote(bool yes) { Console::Info("{}", Strings::ToText(yes)); }

    void AskForRating() {
        screen->OpenVoiceGame(LogVote, [] { Console::Info("alredy"); });
    }

    Owned<ReviewRender> screen;
};
COMPONENT(TestReviewRender, prefab)

/// Presents a new ship after a second.
class TestNewShipRender : public Component {
public:
    Required<Node> prefab;
    std::string kindShip;

    void Fields(FieldVisitor& v) override;
    void Start() override { Run(Present()); }

private:
    Routine Present() {
        co_await GameSeconds(1);
        render = Make<NewShipRender>(prefab);
        render->Show();
        if (!render->Open(kindShip))
            Console::Warning("The window has no preview of \"{}\"", kindShip);
        // The second closing shows that the window can take one.
        render->Ok().Add(*this, [this] { render->Close([this] { render->Close(); }); });
    }

    Owned<NewShipRender> render;
};
COMPONENT(TestNewShipRender, prefab, kindShip)

} // namespace Tessaron
