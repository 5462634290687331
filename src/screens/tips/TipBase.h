#pragma once

#include "engine/animation/ClipPlayer.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/elements/TextExtended.h"

/// What `Tip` and `Dialogue` share: a word of advice that waits hidden in its page until it is shown by its
/// tag. It must be active in its template; it hides itself as it wakes, and is found from then on.
class TipBase : public Component {
public:
    std::string tag;
    std::string textKey;  ///< Without one, the tag is the key of its text.
    Ref<ClipPlayer> anim; ///< Without one, the player of its own node.
    std::string showenClip = "Show";
    /// Played forwards it leaves the tip active, so it must end unseen and let the pointer through.
    std::string hidenClip = "Hide";
    bool rewind = false;    ///< Plays `hidenClip` backwards, and then switches the tip off.
    Ref<TextExtended> text; ///< Without one, the first text below the tip.
    std::vector<Ref<Node>> activateObjects;
    /// While it shows, the tip stands on the main canvas, `siblingIndexOffset` places after the node of that
    /// name, or last.
    bool detachTheTip = false;
    std::string siblingIndexAfter;
    int siblingIndexOffset = 1;
    Ref<Button> skip, skip2;

    /// At each `Hide`, before the callback of `Show`.
    Event<> onHidden;
    /// The turn in which `Speak` shows it, from the beginning of the wait for it.
    Ref<const Tracked> speaker;

    void Fields(FieldVisitor& v) override;
    void Check() const override;
    void Awake() override;
    void OnEnable() override;

    /// Switches on every node of the tip. `onFinish` is called at each `Hide` until the next `Show`.
    void Show(std::function<void()> onFinish = {});
    void Hide();
    /// Switches off every node of the tip.
    void Off();
    /// From `Show` until `Hide`, also while its page is switched off or it stands aside.
    bool IsShown() const { return shown; }
    /// Takes the shown tip out of the view, and brings it back. It goes on waiting for its end.
    void StandAside(bool aside);
    /// Whether it stands until the player has done something, and not only until he has read it.
    virtual bool WaitsForDeed() const { return true; }

protected:
    /// Enters the list in which its kind is looked up.
    virtual void Register() = 0;
    virtual void OnShow() {}
    /// The shown tip comes into view: at `Show`, and whenever its page is switched on again.
    virtual void OnAppear() {}
    virtual void OnHide() {}
    /// What belongs to the tip and stands elsewhere.
    virtual void SwitchCompanions(bool on);

private:
    const std::string& KeyOfText() const { return textKey.empty() ? tag : textKey; }
    void Appear();
    void Vanish();
    void PlayClip(const std::string& clip, float speed);
    void On();
    void Detach();

    std::vector<Ref<Node>> childs; ///< Its own node first.
    Ref<Node> sourceParent;
    std::function<void()> finished;
    Timer pendingOff;
    bool shown = false, isAside = false;
};
