/*
 * Shows the stock controls at work on one gallery page. Start connects each control to its effect,
 * and OnEnable and OnDisable make and drop the health bar that floats by the cube. ShowBar reads
 * the slider and the toggle afresh, so every path that affects the bar can simply call it. The
 * gold counter keeps its true value in gold, apart from the number being animated.
 */
#include "debug/gallery/GalleryPage.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/render/Camera.h"
#include "engine/scene/Templates.h"
#include "engine/ui/controls/DropDown.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/controls/TextInput.h"
#include "engine/ui/controls/Toggle.h"
#include "foundation/sound/SoundPlayer.h"
#include "foundation/spare/ui/ExtensioElemetsUI.h"
#include "foundation/ui/progress/ProgressBarForm.h"

namespace {

constexpr int goldStep = 250;
const std::vector<std::string> languages{"English", "Russian"};

/// Switches, a counter and a slider; the cube and the bar that follows it obey them.
class GalleryControls : public GalleryPage {
public:
    Ref<ClipPlayer> cube;
    Ref<Label> greeting;
    Ref<TextExtended> counter;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void OnEnable() override;
    void OnDisable() override { bar.reset(); }

private:
    void ShowBar();
    void AddGold();
    void OfferLanguages() const;

    Owned<ProgressBarForm> bar;
    int gold = 0;
    Tween counting;
};

COMPONENT(GalleryControls, cube, greeting, counter)

void GalleryControls::OnEnable() {
    bar =
        Make<ProgressBarForm>(The<Templates>().Get("gallery/Bar"), cube->GetNode(), Camera::Main(), "Canvas");
    // A new bar knows nothing of the controls, and their events come only with a change, so their
    // present state is applied here.
    ShowBar();
}

void GalleryControls::Start() {
    // The switch serves as the speed: off is 0 and halts the clip, on is 1.
    Part("Move").Get<Toggle>()->onValueChanged.Add(*this,
                                                   [this](bool on) { cube->State("stroll").speed = on; });
    Part("ShowBar").Get<Toggle>()->onValueChanged.Add(*this, [this](bool) { ShowBar(); });
    Part("Health").Get<Slider>()->onValueChanged.Add(*this, [this](float) { ShowBar(); });
    Part("Name").Get<TextInput>()->onValueChanged.Add(
        *this, [this](const std::string& name) { greeting->ShowPlainText(name); });
    OnPress("Plus", [this] { AddGold(); });
    counter->AddValue(gold);
    OfferLanguages();
}

void GalleryControls::ShowBar() {
    // Needs the bar, which exists from OnEnable until OnDisable.
    bar->SetCurrentLenght(Part("Health").Get<Slider>()->Value());
    if (Part("ShowBar").Get<Toggle>()->IsOn())
        bar->Show();
    else
        bar->Hide();
}

void GalleryControls::AddGold() {
    // Ends a count that is still running. On two quick presses the first jumps to 250 and the
    // second counts from 250 to 500, so two tweens never write to the label at once.
    counting.Complete();
    counting = ExtensioElemetsUI::LerpNumberChange(*counter, gold, gold + goldStep, 0.6f);
    // Raised at once, without waiting for the animation, so the next press starts from the right
    // sum.
    gold += goldStep;
    Part("Gold").GetInChildren<Animator>()->SetTrigger("Jump");
    SoundPlayer::PlaySound("counter");
}

void GalleryControls::OfferLanguages() const {
    const auto choice = Part("Language").Get<DropDown>();
    // The options are added in the order of languages, because the handler below uses the chosen
    // index to look up the same list: 1 is Russian. The drop-down must therefore have no options
    // of its own beforehand.
    for (const auto& language : languages)
        choice->AddOptions({The<Localization>().OwnName(language)});
    choice->onValueChanged.Add(*this,
                               [](int index) { The<Localization>().SetLanguage(languages.at(index)); });
}

} // namespace
