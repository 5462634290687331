/*
 * Runs one screen at a time, each by a script that opens it and feeds it. Open makes the form and
 * connects its clip events to OnClipEvent, which logs them and takes the form to shown when it has
 * opened, and to hidden when it is closing. Buttons and scripts therefore only start a close, and
 * a later clip event completes it. The story and the dialogue skip the closing state: their
 * scripts destroy the form as soon as they have finished.
 */
#include "app/dialogue/NextText.h"
#include "app/markers/RegisteredText.h"
#include "debug/gallery/GalleryPage.h"
#include "engine/animation/Animator.h"
#include "engine/scene/Templates.h"
#include "foundation/spare/ui/WindowForm.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "foundation/ui/story/StorytellerForm.h"
#include "platform/device/Device.h"

namespace {

/// Opens one form of each kind, and runs it as its owner in the game would.
class GalleryScreens : public GalleryPage {
public:
    Ref<Node> cube; ///< What the sign stands on.

    void Fields(FieldVisitor& v) override;
    void Start() override;

private:
    Routine Load();
    Routine Ask();
    Routine TellStory();
    Routine Talk();
    Routine ShowSign();

    /// One at a time: it takes the place of the one before.
    template <class Kind, class... A> Kind& Open(std::string name, const std::string& pattern, A... more);
    void OnClipEvent(const std::string& event);
    void CloseAt(const Ref<Button>& button, std::string answer);
    void Close();

    Owned<Form> form;
    std::string exhibit;
    Task running;
};

COMPONENT(GalleryScreens, cube)

void GalleryScreens::Start() {
    for (const auto& [button, script] : {std::pair{"Loading", &GalleryScreens::Load},
                                         {"Question", &GalleryScreens::Ask},
                                         {"Story", &GalleryScreens::TellStory},
                                         {"Dialogue", &GalleryScreens::Talk},
                                         {"Sign", &GalleryScreens::ShowSign}})
        OnPress(button, [this, script] { running = StartTask((this->*script)()); });
}

template <class Kind, class... A>
Kind& GalleryScreens::Open(std::string name, const std::string& pattern, A... more) {
    // Set before the form exists, since its clip events are logged under this name.
    exhibit = std::move(name);
    // This replaces the former form, so references got from an earlier Open must not be used any
    // more.
    form = Make<Kind>(The<Templates>().Get(pattern), "Canvas", more...);
    form->Screen()->GetInChildren<ClipHost>()->onEvent.Add(
        *this, [this](const std::string& event) { OnClipEvent(event); });
    form->Show();
    return static_cast<Kind&>(*form);
}

void GalleryScreens::OnClipEvent(const std::string& event) {
    GalleryLog::Report(exhibit, event);
    if (event == "opened")
        form->SetState(ScreenState::Shown);
    else if (form->State() == ScreenState::Closing)
        form->Hide();
}

void GalleryScreens::CloseAt(const Ref<Button>& button, std::string answer) {
    button->onClick.Add(*this, [this, answer] {
        GalleryLog::Report(exhibit, answer);
        Close();
    });
}

void GalleryScreens::Close() {
    // The state goes first: a clip event hides the form only if it finds it Closing, and is
    // otherwise just logged.
    form->SetState(ScreenState::Closing);
    form->Screen()->Get<Animator>()->SetTrigger("Close");
}

Routine GalleryScreens::Load() {
    auto& loading = Open<LoadingForm>("Loading", "screens/Loading", false);
    loading.SetPicture("GameStart");
    loading.SetVersion(The<Device>().version);
    loading.Screen()->Get<Animator>()->Play("open");
    // Four waits of 0.7 seconds and a last one of 1 make 3.8 seconds, and the full bar stays in
    // view the longest.
    for (const float progress : {0.15f, 0.45f, 0.72f, 0.9f, 1.f}) {
        loading.LerpProgress(progress);
        co_await GameSeconds(progress < 1 ? 0.7 : 1);
    }
    loading.SetState(ScreenState::Closing);
    loading.Close();
}

Routine GalleryScreens::Ask() {
    const auto dialog = Open<WindowForm>("Question", "gallery/Dialog").Binding.As<DialogBinding>();
    dialog->label->SetKey("Gallery.Question.Text");
    CloseAt(dialog->buttonOk, "yes");
    CloseAt(dialog->No, "no");
    // Closing the question without an answer counts as a no.
    CloseAt(dialog->buttonClose, "no");
    // The buttons do the rest. The hidden form stays in place until the next Open.
    co_return;
}

Routine GalleryScreens::TellStory() {
    auto& story = Open<StorytellerForm>("Story", "screens/Storyteller");
    story.Play();
    co_await Until([&] { return story.completed; });
    // No clip event is awaited here; the script logs the close itself.
    GalleryLog::Report(exhibit, "closed");
    form.reset();
}

Routine GalleryScreens::Talk() {
    const auto finish =
        Open<Form>("Dialogue", "gallery/Dialogue").Screen()->GetInChildren<NextText>()->messageFinish;
    co_await Until([&] { return RegisteredText::Find(finish); });
    // Left registered, the text would be found at once on the next visit, and the dialogue would
    // be destroyed before its first line was read.
    RegisteredText::Unregistry(finish);
    GalleryLog::Report(exhibit, finish);
    form.reset();
}

Routine GalleryScreens::ShowSign() {
    auto& sign = Open<WindowForm>("Sign", "gallery/Popup");
    sign.Show(cube->Position());
    sign.Binding->label->SetKey("Gallery.Sign.Text");
    CloseAt(sign.Binding->buttonOk, "ok");
    CloseAt(sign.Binding->buttonClose, "no");
    // Keeps the sign at the cube, frame by frame, until a button has closed it and OnClipEvent has
    // hidden it, or the page is gone.
    while (sign.State() != ScreenState::Hidden && IsLive()) {
        sign.Update(cube->Position());
        co_await NextFrame();
    }
    form.reset();
}

} // namespace
