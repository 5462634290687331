#include "screens/tips/Dialogue.h"

#include "engine/scene/Scene.h"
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

void PlayMarker(GameInfoRegistredObject& marker) {
    marker.Active(true);
    if (const auto player = marker.GetNode().Get<ClipPlayer>(); player && !player->DefaultClip().empty())
        player->Play();
}

void PutMarkerAway(GameInfoRegistredObject& marker) {
    marker.Active(false);
    Node& node = marker.GetNode();
    if (const auto player = node.Get<ClipPlayer>())
        player->Stop();
    node.SetActive(false);
    for (const auto& below : node.Descendants(Among::All))
        below->SetActive(false);
}

} // namespace

void Dialogue::Awake() {
    if (!messageManager)
        messageManager = GetNode().GetInChildren<NextMessage>(Among::All);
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
    for (const auto& marker : MarkersTagged(placementObjects))
        PlayMarker(*marker);
    subscriptions.push_back(The<GameRegister>().Messages.onRegistry.Add(
        *this, [this](Tracked& posted) { WaitCompleteAction(posted); }));
}

void Dialogue::OnAppear() {
    if (messageManager)
        messageManager->Begin();
}

void Dialogue::OnHide() {
    for (const auto& marker : MarkersTagged(placementObjects))
        PutMarkerAway(*marker);
    if (messageManager)
        messageManager->Stop();
    if (subscriptions.empty())
        return;
    The<GameRegister>().Messages.onRegistry.Remove(subscriptions.back());
    subscriptions.pop_back();
}

void Dialogue::WaitCompleteAction(Tracked& posted) {
    if (const auto* post = As<TutorialPost>(&posted); post && post->action == actionCompleted)
        Hide();
}

Routine DialogueManager::ShowTip(std::string tipTag, float delay) {
    co_await GameSeconds(delay);
    // Shared, because the tip keeps its callback for longer than this routine lives.
    const auto finished = std::make_shared<bool>(false);
    const auto tip = Show(tipTag, [finished] { *finished = true; });
    co_await Until([&] { return *finished || !tip || !tip->IsShown(); });
}
