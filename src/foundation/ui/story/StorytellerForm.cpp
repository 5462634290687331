/*
 * Tells a story act by act with two routines that run on the binding: one fades the new picture
 * in, the other shows the lines and times the hint. A tap and the end of an act's last line both
 * lead to NextAct, which stops these routines before it moves the shared line and act indexes.
 * After the last act the screen is switched off and `completed` is set.
 */
#include "foundation/ui/story/StorytellerForm.h"

#include "engine/sound/Sounds.h"
#include "platform/Console.h"

COMPONENT(StorytellerBinding, stories, nextAct, imageComponent1, imageComponent2, textComponent,
          tipForNextButton)

namespace {

constexpr float fadeSeconds = 0.6f, restAfterFade = 0.8f;
constexpr float secondsToHint = 3, secondsAfterHint = 8;

} // namespace

StorytellerForm::StorytellerForm(const Ref<Node>& pattern, std::string_view canvasName)
    : Form(pattern, canvasName), Binding(Screen()->Get<StorytellerBinding>()) {
    if (!Binding) {
        Console::Warning("Screen WindowForm don't found binding component!");
        return;
    }
    Binding->tipForNextButton->SetActive(false);
    Binding->nextAct->onClick.Add(*this, [this] { Tap(); });
}

void StorytellerForm::Play() {
    if (Binding)
        RenderAct(Binding->stories.at(0));
}

void StorytellerForm::Tap() {
    if (!takesTaps)
        return;
    NextAct();
    Binding->tipForNextButton->SetActive(false);
    The<Sounds>().Play("click");
}

void StorytellerForm::RenderAct(const StoryAct& act) {
    if (The<Sprites>().Has(act.namePicture)) {
        // The two images swap roles with each picture. At first currentImage is null, so the first
        // image leaves and the second comes in; next time the second leaves.
        const bool firstLeaves = currentImage != Binding->imageComponent1;
        currentImage = firstLeaves ? Binding->imageComponent1 : Binding->imageComponent2;
        nextImage = firstLeaves ? Binding->imageComponent2 : Binding->imageComponent1;
        nextImage->sprite = act.namePicture;
        Binding->Run(CrossFade());
    } else {
        // The old picture stays, and the lines of the act are told all the same.
        Console::Warning("Failed to load sprite: {}", act.namePicture);
    }
    Binding->Run(TellLines(act));
}

Routine StorytellerForm::CrossFade() {
    const auto blend = [this](float share) {
        currentImage->color = Color().WithAlpha(1 - share);
        nextImage->color = Color().WithAlpha(share);
    };
    // Taps are ignored through the fade and the rest after it, 1.4 seconds in all.
    takesTaps = false;
    for (float elapsed = 0; elapsed < fadeSeconds; elapsed += The<Clock>().Delta()) {
        blend(elapsed / fadeSeconds);
        co_await NextFrame();
    }
    blend(1);
    currentImage->sprite.clear();
    co_await GameSeconds(restAfterFade);
    takesTaps = true;
}

// The act is taken by value because the routine goes on after its caller has returned.
Routine StorytellerForm::TellLines(StoryAct act) {
    // An act without lines ends here and does not move on by itself; a tap still leads on.
    if (currentTextIndex >= act.keyOfText.size())
        co_return;
    for (;; ++currentTextIndex) {
        co_await NextFrame();
        ShowLine(act);
        co_await GameSeconds(secondsToHint);
        Binding->tipForNextButton->SetActive(true);
        co_await GameSeconds(secondsAfterHint);
        if (currentTextIndex + 1 >= act.keyOfText.size())
            break;
    }
    NextAct();
}

void StorytellerForm::ShowLine(const StoryAct& act) {
    Binding->textComponent->SetKey(act.keyOfText[currentTextIndex]);
}

void StorytellerForm::NextAct() {
    Binding->StopRoutines();
    takesTaps = true; // a fade that is cut short must not leave the story deaf
    const auto& acts = Binding->stories;
    if (++currentTextIndex < acts.at(currentAct).keyOfText.size())
        return ShowLine(acts[currentAct]);

    currentTextIndex = 0;
    if (++currentAct < acts.size())
        return RenderAct(acts[currentAct]);
    // Both indexes are back at 0 now, in line with Play, which starts from the first act.
    currentAct = 0;
    Close();
}

void StorytellerForm::Close() {
    completed = true;
    Screen()->SetActive(false);
}
