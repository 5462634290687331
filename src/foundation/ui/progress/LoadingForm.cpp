/*
 * Runs the loading screen with the parts its binding names, a bar where the template has one, and
 * an animator for the fades. Show and Hide switch the node and change the form's state, while Open
 * and Close only set animation triggers and leave that state alone. The bar and the percentage are
 * driven separately, so during a gradual change the label does not follow the bar.
 */
#include "foundation/ui/progress/LoadingForm.h"

#include "engine/animation/Animator.h"
#include "engine/core/Random.h"
#include "foundation/log/Log.h"
#include "platform/Heap.h"

namespace {

constexpr int topmost = 1000;
constexpr float creepSeconds = 3;

} // namespace

LoadingForm::LoadingForm(const Ref<Node>& pattern, std::string_view canvasName, bool randomPicture)
    : Form(pattern, canvasName), Binding(Screen()->Get<LoadingFormBinding>()),
      anim(Screen()->GetInChildren<Animator>()), randomPicture(randomPicture) {
    if (!Binding) {
        Log::AddResponseError("Screen LoadingForm dont found binding component !");
        // Leaves before the bar, the animation listener and the message, which all build on the
        // binding.
        return;
    }
    if (const auto bar = Screen()->Get<ProgressBarBinding>())
        progressBar = Make<ProgressBar2D>(bar);
    if (anim)
        anim->onEvent.Add(*this, [this](const std::string& event) {
            if (event == "closed") // not sooner: the picture fades with the screen
                Binding->picture->sprite.clear();
        });
    HideMessage();
}

std::string LoadingForm::Name() const {
    // The log gets the template's name, without the suffix that a copy carries.
    return Strings::Replace(Screen()->name, "(Clone)", "");
}

void LoadingForm::Show() {
    Log::ShowScreen(Name());
    UpdateSibling();
    PickPicture();
    Form::Show();
}

void LoadingForm::Hide() {
    Log::HideScreen(Name());
    Form::Hide();
}

void LoadingForm::Open() {
    Animate("Open", "Close");
    // The "closed" event has emptied the picture, so a random one must be chosen again.
    PickPicture();
}

void LoadingForm::Close() {
    GiveBackFreedMemory(); // Loading leaves much of it, and nobody sees a long frame yet.
    Animate("Close", "Open");
}

void LoadingForm::Animate(const char* trigger, const char* opposite) {
    // An opposite trigger that has not been used up yet could otherwise still fire after this one.
    anim->ResetTrigger(opposite);
    anim->SetTrigger(trigger);
    UpdateSibling();
}

void LoadingForm::UpdateSibling() {
    Screen()->SetSiblingIndex(topmost);
}

void LoadingForm::PickPicture() {
    if (!randomPicture || Binding->pictures.empty())
        return;
    // The upper bound must be exclusive: three pictures allow the indexes 0, 1 and 2.
    const auto& name =
        Binding->pictures[The<Random>().Range(0, static_cast<int>(Binding->pictures.size()))].name;
    // Without such a sprite the picture stays as it was.
    if (The<Sprites>().Has(name))
        Binding->picture->sprite = name;
}

void LoadingForm::SetPicture(std::string_view name) {
    const auto entry = std::ranges::find(Binding->pictures, name, &PictureLoad::name);
    if (entry == Binding->pictures.end())
        throw Absent(Name() + " has no picture \"" + std::string(name) + "\"");
    Binding->picture->sprite = entry->texture;
}

void LoadingForm::Progress(float progress) {
    if (progressBar)
        progressBar->SetCurrentLenght(progress);
    ShowPercentage(progress);
}

void LoadingForm::Progress(float progress, float nextProgress) {
    // Progress(0.3, 0.6) puts the bar and the label at 30 percent, then moves only the bar towards
    // 0.6 over three seconds.
    Progress(progress);
    if (progressBar)
        progressBar->SetCurrentLenght(nextProgress, true, creepSeconds);
}

void LoadingForm::LerpProgress(float progress) {
    if (progressBar)
        progressBar->SetCurrentLenght(progress, true);
    // The label jumps to the new value at once, while the bar takes the default second to get
    // there.
    ShowPercentage(progress);
}

void LoadingForm::ShowPercentage(float progress) {
    // The rounded integer picks the overload for numbers: 0.426 shows as 43.
    if (Binding->labelPrecent)
        Binding->labelPrecent->AddValue(Math::RoundToInt(progress * 100));
}

void LoadingForm::SetVersion(const std::string& number) {
    if (Binding->version)
        Binding->version->AddValue(number);
}

void LoadingForm::ShowMessage(const std::string& text) {
    Binding->labelFailMessage->GetNode().SetActive(true);
    Binding->labelFailMessage->AddValue(text);
}

void LoadingForm::HideMessage() {
    if (Binding->labelFailMessage)
        Binding->labelFailMessage->GetNode().SetActive(false);
}

bool LoadingForm::IsShowAuthButton() const {
    // Asks for the button's own switch, so it counts as shown even while the screen around it is
    // off.
    return Binding->btnRepeatAuth && Binding->btnRepeatAuth->GetNode().ActiveSelf();
}

void LoadingForm::ShowAuthButton(const Tracked& owner, std::function<void()> callback) {
    if (IsShowAuthButton())
        return;
    Binding->btnRepeatAuth->GetNode().SetActive(true);
    Binding->btnRepeatAuth->onClick.Add(owner, std::move(callback));
}

void LoadingForm::HideAuthButton() {
    if (Binding->btnRepeatAuth)
        Binding->btnRepeatAuth->GetNode().SetActive(false);
}
