#pragma once

#include "foundation/ui/forms/Form.h"
#include "foundation/ui/progress/LoadingFormBinding.h"
#include "foundation/ui/progress/ProgressBar2D.h"

class Animator;

/// The loading screen, over everything else on its canvas.
class LoadingForm : public Form {
public:
    Ref<LoadingFormBinding> Binding;

    LoadingForm(const Ref<Node>& pattern, std::string_view canvasName, bool randomPicture);

    void Show() override;
    void Hide() override;
    /// Opening and closing fade a screen that is shown in and out.
    void Open();
    void Close();
    /// For after other screens were added to the canvas.
    void UpdateSibling();

    void Progress(float progress);
    /// The bar then creeps on towards `nextProgress`.
    void Progress(float progress, float nextProgress);
    void LerpProgress(float progress);

    void SetVersion(const std::string& number);
    void SetPicture(std::string_view name);
    /// The text, not its key.
    void ShowMessage(const std::string& text);
    void HideMessage();

    bool IsShowAuthButton() const;
    /// Nothing happens while it is shown. The listeners of earlier showings stay.
    void ShowAuthButton(const Tracked& owner, std::function<void()> callback);
    void HideAuthButton();

private:
    void Animate(const char* trigger, const char* opposite);
    void PickPicture();
    void ShowPercentage(float progress);
    std::string Name() const;

    Owned<ProgressBar2D> progressBar;
    Ref<Animator> anim;
    bool randomPicture;
};
