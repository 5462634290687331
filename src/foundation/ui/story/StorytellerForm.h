#pragma once

#include "engine/paint/Image.h"
#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/forms/Form.h"

/// One picture of a story, and the lines that are told over it.
struct StoryAct {
    std::string namePicture;
    std::vector<NameIn<Localization>> keyOfText;

    FIELDS(namePicture, keyOfText)
};

/// A story, and the parts of the screen that tells it.
class StorytellerBinding : public Component {
public:
    std::vector<StoryAct> stories;
    Ref<Button> nextAct;
    Ref<Image> imageComponent1, imageComponent2;
    Ref<Label> textComponent;
    Ref<Node> tipForNextButton;

    void Fields(FieldVisitor& v) override;
};

/// Tells a story in pictures, line by line, going on by itself or at a tap. Its owner waits for `completed`.
class StorytellerForm : public Form {
public:
    bool completed = false;
    Ref<StorytellerBinding> Binding;

    StorytellerForm(const Ref<Node>& pattern, std::string_view canvasName);

    void Play();
    void RenderAct(const StoryAct& act);
    /// To the next line, or after an act's last to the next act.
    void NextAct();
    void Close();

private:
    void Tap();
    void ShowLine(const StoryAct& act);
    Routine CrossFade();
    Routine TellLines(StoryAct act);

    Ref<Image> currentImage, nextImage;
    size_t currentTextIndex = 0;
    size_t currentAct = 0;
    bool takesTaps = true;
};
