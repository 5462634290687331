#pragma once

#include "engine/ui/controls/Button.h"

/// A window of the cards that owns itself: it stays until its close button is pressed.
class CardWindow : public Component {
public:
    Required<Button> btnClose;

    void Fields(FieldVisitor& v) override { v("btnClose", btnClose); }
    void Awake() override;

    /// Plays the closing clip and then destroys the window.
    virtual void Close();

protected:
    /// Puts the template up under the active node of that name. Where either is missing, it logs the text
    /// for that and answers null.
    static Ref<Node> PutUp(const std::string& templateName, const std::string& templateMissing,
                           const std::string& canvasName, const std::string& canvasMissing);
};
