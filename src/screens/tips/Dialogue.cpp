/*
 * Runs a tutorial tip on top of `TipBase`, whose hooks start and end the extras. Showing shifts
 * the camera and subscribes to the posts in `GameRegister`, appearing starts the pages, and hiding
 * undoes the subscription and stops the pages. Either the last page or the awaited post leads to
 * `Hide`.
 */
#include "screens/tips/Dialogue.h"

#include "engine/scene/Scene.h"
#include "engine/time/Next.h"
#include "screens/registry/GameInfoRegistredObject.h"
#include "screens/registry/GameRegister.h"
#include "screens/tips/IDialogueCamera.h"

COMPONENT_AFTER(Dialogue, TipBase, placementObjects, messageManager, actionCompleted, cameraOffset)
REGISTER_COMPONENT(NextMessage);

namespace {

std::vector<Ref<GameInfoRegistredObject>> MarkersTagged(const std::vector<std::string>& tags) {
    return The<GameRegister>().Objects.Gets<GameInfoRegistredObject>(
        [&](const GameInfoRegistredObject& marker) { return Holds(tags, marker.tag); });
}

void PlayAnimation(const Node& node) {
    // A player without a default clip is left alone.
    if (const auto player = node.Get<ClipPlayer>(); player && !player->DefaultClip().empty())
        player->Play();
}

/// Also switches the node off, with all below it.
void StopAnimation(Node& node) {
    if (const auto player = node.Get<ClipPlayer>())
        player->Stop();
    node.SetActive(false);
    // The nodes below are switched off one by one, not merely hidden with their parent.
    for (const auto& below : node.Descendants(Among::All))
        below->SetActive(false);
}

} // namespace

void Dialogue::Awake() {
    if (!messageManager)
        messageManager = GetNode().GetInChildren<NextMessage>(Among::All);
    // Holds for pages set in the fields as well as for those just found below the tip.
    if (messageManager)
        messageManager->onFinish.Add(*this, [this] { Hide(); });
    TipBase::Awake();
}

void Dialogue::Register() {
    DialogueManager::Reg(*this);
}

void Dialogue::OnShow() {
    if (const auto camera = The<Scene>().Get<IDialogueCamera>())
        camera->ApplyDialogueOffset(cameraOffset);
    // The id is kept so that `OnHide` can remove this very listener.
    subscriptions.push_back(The<GameRegister>().Messages.onRegistry.Add(
        *this, [this](Tracked& posted) { WaitCompleteAction(posted); }));
}

void Dialogue::SwitchCompanions(bool on) {
    TipBase::SwitchCompanions(on);
    // The markers are looked up by tag at each switch, so those registered since the last one are
    // included.
    for (const auto& marker : MarkersTagged(placementObjects)) {
        marker->Active(on);
        on ? PlayAnimation(marker->GetNode()) : StopAnimation(marker->GetNode());
    }
}

void Dialogue::OnAppear() {
    if (messageManager)
        messageManager->Begin();
}

void Dialogue::OnHide() {
    if (messageManager)
        messageManager->Stop();
    // A hide that no show came before has nothing to remove; `back` on an empty vector would be
    // undefined.
    if (subscriptions.empty())
        return;
    The<GameRegister>().Messages.onRegistry.Remove(subscriptions.back());
    subscriptions.pop_back();
}

void Dialogue::WaitCompleteAction(Tracked& posted) {
    // Posts of another type give null and are passed over, as are those with another action.
    if (const auto* post = As<TutorialPost>(&posted); post && post->action == actionCompleted)
        Hide();
}

Routine DialogueManager::ShowTip(std::string tipTag, float delay) {
    co_await GameSeconds(delay);
    // Waits only for a tip that is showing: for one that is not, the signal of its hiding might
    // never come.
    if (const auto tip = Show(tipTag); tip && tip->IsShown())
        co_await Next(tip->onHidden);
}
