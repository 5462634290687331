#pragma once

#include "engine/animation/Animator.h"
#include "engine/scene/OwnNode.h"

/// The cross of a window. It dismisses the innermost screen that it stands in.
class CloseButton : public Component {};

/// A page, bar or window: a copy of a template on a canvas, which ends with this object. The animator on its
/// root takes "Open" and "Close", and reports "opened" and "closed".
class Screen : public Tracked {
public:
    /// Raised by the first `Destroy`, not when the owner lets go.
    Event<> onDestroyed;

    /// Throws `Absent` without the template or the canvas.
    Screen(const Ref<Node>& pattern, std::string_view canvasName);
    Screen(const Ref<Node>& pattern, const Ref<Node>& parent);
    /// Takes over one that stands already, such as a panel inside a page.
    explicit Screen(OwnNode standing);

    /// For one that belongs to nobody: it lives until it is destroyed, or until `DestroyLeft`.
    template <class T> static Ref<T> Leave(Owned<T> screen) {
        const Ref<T> left = screen;
        LeaveToItself(std::move(screen));
        return left;
    }
    /// Makes one from that path of `data/templates` and leaves it to itself. Null, with an error in the log,
    /// where the template or the canvas is missing.
    template <class Kind = Screen>
    static Ref<Kind> PutUp(const std::string& path, const std::string& canvasName) {
        const auto [pattern, canvas] = FindPlace(path, canvasName);
        return canvas ? Leave(Make<Kind>(pattern, canvas)) : nullptr;
    }
    /// Whoever clears the canvas takes away those too that were left to themselves.
    static void DestroyLeft();

    /// Null once it is destroyed.
    const Ref<Node>& Root() const { return root; }
    void Show() { root->SetActive(true); }
    void Hide() { root->SetActive(false); }
    /// Orders it among the screens at its `Height`.
    void SetSiblingIndex(int index) { root->SetSiblingIndex(index); }

    /// Also forgets the callback of a closing that is under way.
    void Open();
    /// Does nothing, and answers false, while it is closing already or is destroyed.
    bool Close();
    /// Calls back that many game seconds later, if this call began the closing.
    void CloseThen(double seconds, std::function<void()> onFinish);
    void CloseAndDestroy(double seconds = 1);
    /// From the start of a closing until the next opening.
    bool IsClosing() const { return isClosing; }
    /// Takes the nodes away. Harmless twice.
    virtual void Destroy();
    /// The player wants it gone. One that is kept for the next time only hides or closes.
    virtual void Dismiss();

    // Each waits for the next such report, and yields nothing where the screen is destroyed first.
    Next<const std::string&> Opened() const { return Anim().Reported("opened"); }
    Next<const std::string&> Closed() const { return Anim().Reported("closed"); }

    void Trigger(std::string_view name) { Anim().SetTrigger(name); }

protected:
    /// The first animator of the template, from its root down.
    Animator& Anim() const { return *root->GetInChildren<Animator>(Among::All); }

    OwnNode root;

private:
    static void LeaveToItself(Owned<Screen> screen);
    /// The canvas is null where either is missing.
    static std::pair<Ref<Node>, Ref<Node>> FindPlace(const std::string& path, const std::string& canvasName);
    void TakeCloseButtons();

    Timer closing;
    bool isClosing = false;
};

/// A screen whose template names the parts that the code needs, in a component `Settings` on its root.
template <class Settings> class ScreenOf : public Screen {
public:
    using Screen::Screen;

protected:
    const Ref<Settings> settings = FindSettings();

private:
    Ref<Settings> FindSettings() const {
        if (const auto found = root->template GetInChildren<Settings>(Among::All))
            return found;
        throw Absent("the screen " + root->name + " has no " + TypeName(typeid(Settings)));
    }
};
