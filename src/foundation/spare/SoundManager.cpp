/*
 * Each entity from GetSoundEntity is wired to AddController, so its Init brings a controller
 * pattern to the manager. The manager copies the pattern below its master node, once for each
 * name, and lets the copies go with that node. The two source switches keep no state: they act on
 * the sources the scene holds at that moment.
 */
#include "foundation/spare/SoundManager.h"

#include "engine/scene/Scene.h"
#include "engine/scene/Templates.h"
#include "foundation/sound/SoundComponents.h"
#include "foundation/spare/scene/AntiUnloader.h"

void SoundEntity::Init(const Ref<Node>& controller) {
    ControllerName = controller->name;
    Initialize.Raise(controller);
}

SoundManager::SoundManager() : master(Node::Create("MasterAudioControllers")) {
    master->Add<AntiUnloader>();
}

Ref<SoundEntity> SoundManager::GetSoundEntity() {
    const auto& entity = entities.emplace_back(Make<SoundEntity>());
    entity->Initialize.Add(*this, [this](const Ref<Node>& pattern) { AddController(pattern); });
    return entity;
}

void SoundManager::AddController(const Ref<Node>& pattern) {
    const auto controller = pattern->Get<AudioController>();
    // An additional controller turned away here is not recorded, so a later call can still bring
    // it in.
    if (controller->isAdditional && !Sounds::Available())
        return;
    // The name alone decides: another pattern with a known name gets no copy.
    if (controllers.try_emplace(pattern->name, controller).second)
        Instantiate(pattern, master);
}

void SoundManager::EnableAllSoundsSource() {
    for (const auto& source : The<Scene>().GetAll<SoundSource>())
        source->CreateInstance();
}

void SoundManager::DisableAllSoundSource() {
    for (const auto& source : The<Scene>().GetAll<SoundSource>())
        source->ReamoveInstance();
}

void SoundManager::Destroy() {
    controllers.clear();
    entities.clear();
    master.reset();
}
