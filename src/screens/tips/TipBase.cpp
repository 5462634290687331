/*
 * Switches the nodes of a tip on and off, plays its clips and, if asked, moves it to the main
 * canvas and back. `shown` records what was asked for, apart from whether the nodes are active, so
 * `OnEnable` can restore the tip when its page returns. `Awake` has to come first, because it
 * collects the nodes that `On` and `Off` switch.
 */
#include "screens/tips/TipBase.h"

#include "engine/data/DataCheck.h"
#include "foundation/scene/DestroyNotificator.h"
#include "foundation/ui/forms/CanvasUtility.h"

#include <ranges>

void TipBase::Fields(FieldVisitor& v) {
    v.All("tag, anim, showenClip, hidenClip, rewind, text, activateObjects", tag, anim, showenClip, hidenClip,
          rewind, text, activateObjects);
    v.All("textKey, detachTheTip, siblingIndexAfter, siblingIndexOffset, skip, skip2", textKey, detachTheTip,
          siblingIndexAfter, siblingIndexOffset, skip, skip2);
}

void TipBase::Check() const {
    // A tip without a key, or without a text to put it in, has nothing to look up and passes.
    const auto& key = KeyOfText();
    if (!key.empty() && (text || GetNode().GetInChildren<TextExtended>(Among::All)))
        RequireData(The<Localization>().Has(key), fmt::format("a text \"{}\"", key));
}

void TipBase::Awake() {
    Node& node = GetNode();
    // Collected once, so a node added below the tip later is not switched with it.
    childs = node.Descendants(Among::All);
    childs.insert(childs.begin(), node);
    if (!anim)
        anim = node.Get<ClipPlayer>();
    if (!text)
        text = node.GetInChildren<TextExtended>(Among::All);
    if (text)
        text->AddValue(KeyOfText(), true);
    for (const auto& button : {skip, skip2})
        if (button)
            button->onClick.Add(*this, [this] { Hide(); });
    // A detached tip no longer stands below its page, so the end of the page has to be passed on
    // to it.
    if (detachTheTip && node.Parent())
        node.Parent()->Add<DestroyNotificator>()->onDestroy.Add(*this, [this] { GetNode().Destroy(); });
    Register();
    Off();
}

// Switching a page off stops its clips half way, so the tip takes up its state anew when the page returns.
void TipBase::OnEnable() {
    shown ? Appear() : Off();
}

void TipBase::Show(std::function<void()> onFinish) {
    finished = std::move(onFinish);
    // A rewinding hide may still be waiting to switch the tip off, and would otherwise hide the
    // one just shown.
    pendingOff.Cancel();
    shown = true;
    isAside = false;
    // A tip that comes into view through `On` gets its `Appear` from `OnEnable`, which needs
    // `shown` to be set by then. One that was in view already gets no such call, so it is made
    // here.
    const bool wasInView = IsLive();
    On();
    if (wasInView)
        Appear();
    SwitchCompanions(true);
    if (detachTheTip)
        Detach();
    OnShow();
}

void TipBase::Hide() {
    Vanish();
    SwitchCompanions(false);
    // Set only while the tip is detached, so a second `Hide` leaves the parent alone.
    if (const auto parent = std::exchange(sourceParent, nullptr))
        GetNode().SetParent(parent);
    OnHide();
    onHidden.Raise();
    // A copy, because the callback may show the tip again with another one.
    if (const auto callback = finished)
        callback();
}

void TipBase::StandAside(bool aside) {
    // For a hidden tip the exchange is not reached, so `isAside` changes only while the tip is
    // shown.
    if (!shown || std::exchange(isAside, aside) == aside)
        return;
    aside ? Off() : On();
    SwitchCompanions(!aside);
}

// The tip's own node comes last, so that all of the tip is there when it appears.
void TipBase::On() {
    for (const auto& node : childs | std::views::reverse)
        if (node)
            node->SetActive(true);
}

void TipBase::Off() {
    for (const auto& node : childs)
        if (node)
            node->SetActive(false);
}

void TipBase::Appear() {
    if (anim && anim->HasClip(showenClip))
        PlayClip(showenClip, 1);
    OnAppear();
}

void TipBase::Vanish() {
    // `shown` is cleared even when the tip is out of view, so that it stays off when its page
    // returns.
    const bool wasInView = std::exchange(shown, false) && IsLive();
    if (!wasInView || !anim || !anim->HasClip(hidenClip) || anim->DefaultClip() == hidenClip)
        return Off();
    PlayClip(hidenClip, rewind ? -1 : 1);
    if (rewind)
        pendingOff = Timer::In(*this, anim->ClipLength(hidenClip), [this] { Off(); });
}

// A negative speed starts from the end: a clip of 0.5 seconds is sampled at 0.5 when it is
// rewound, and at 0 otherwise.
void TipBase::PlayClip(const std::string& clip, float speed) {
    anim->State(clip).speed = speed;
    anim->Restart(clip);
    // The first picture may be drawn before the clip takes its first step.
    anim->Sample(clip, speed < 0 ? anim->ClipLength(clip) : 0);
}

void TipBase::SwitchCompanions(bool on) {
    for (const auto& node : activateObjects)
        if (node)
            node->SetActive(on);
}

void TipBase::Detach() {
    Node& node = GetNode();
    Node& canvas = CanvasUtility::Get("Canvas")->GetNode();
    // When the tip is shown again while detached, its parent is the canvas, which must not replace
    // the page it returns to.
    if (!sourceParent)
        sourceParent = node.Parent();
    node.SetParent(canvas);
    node.SetAsLastSibling();
    // With the neighbour at place 0 and an offset of 1 the tip goes to place 1. Without a
    // neighbour it stays last.
    if (const auto neighbour = canvas.FindBelow(siblingIndexAfter, Among::All);
        neighbour && !siblingIndexAfter.empty())
        node.SetSiblingIndex(neighbour->SiblingIndex() + siblingIndexOffset);
}
