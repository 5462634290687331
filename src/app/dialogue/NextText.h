#pragma once

#include "engine/animation/ClipPlayer.h"
#include "engine/time/RoutineTask.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/elements/TextExtended.h"

/// Pages through the lines of a dialogue, by itself or at a press, and then registers `messageFinish` as a
/// `RegisteredText`. Its node needs a `ClipPlayer`; "forms/Dialogue" is one to start from.
class NextText : public Component {
public:
    std::string openDialogue = "Open";
    std::string closeDialogue = "Hide2";
    float seconds = 0; ///< How long a line stays, as far as it can be read.
    std::vector<NameIn<Localization>> args;
    Ref<TextExtended> text;
    Ref<Button> nextButton;
    std::string messageFinish = "HelloDialogueFinish"; ///< An empty one is not registered.

    /// After the last line.
    Event<> onFinish;

    void Fields(FieldVisitor& v) override;
    void Start() override { Begin(); }

    /// Opens the first line.
    void Begin();
    /// Turns no more pages until the next `Begin`.
    void Stop();
    void Open();
    void Close();
    void NextButtonInit();

protected:
    virtual bool CanBeRead() const { return true; }

private:
    Routine CloseOnceRead();

    Ref<ClipPlayer> anim;
    size_t currIndex = 0;
    Task reading;
    Timer pause, deafness;
};
