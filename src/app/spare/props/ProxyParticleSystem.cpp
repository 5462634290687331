/*
 * Plays an effect through a borrowed particle system instead of one of its own. Enabling only sets
 * a flag; the next `Update` borrows or reuses a system and plays it. A later `Update` returns it
 * when it has finished, and disabling returns it through a timer. Idle systems wait in a shared
 * pool under a common root node, listed by the name of the template.
 */
#include "app/spare/props/ProxyParticleSystem.h"

#include "engine/scene/Node.h"
#include "engine/scene/Templates.h"
#include "foundation/effects/pooling/PoolParticleSystems.h"

COMPONENT(ProxyParticleSystem, particleTemplate, withChildren)

namespace {

Ref<Node> RootPool() {
    // A reference, so that a newly made root is stored in the pool for the other proxies too.
    auto& root = The<PoolParticleSystems>().rootPool;
    if (!root)
        root = Node::Create("RootPool");
    return root;
}

} // namespace

void ProxyParticleSystem::Start() {
    // Templates whose nodes have the same name share one list of idle systems.
    keyParticle = particleTemplate->GetNode().name;
    RootPool();
}

void ProxyParticleSystem::OnEnable() {
    fire = true;
    // Enabled again before the timer fires, the proxy keeps the system it has.
    disable.Cancel();
}

void ProxyParticleSystem::Update() {
    // Clears the flag as it is read, so one enabling fires once.
    if (std::exchange(fire, false))
        Fire();
    else if (myInstanceSystem && !myInstanceSystem->IsPlaying())
        Release();
}

void ProxyParticleSystem::OnDisable() {
    if (myInstanceSystem)
        disable = Timer::InFrames(*this, 1, [this] { Release(); });
}

void ProxyParticleSystem::Fire() {
    if (myInstanceSystem) {
        if (!myInstanceSystem->IsPlaying())
            myInstanceSystem->Play();
        return;
    }
    myInstanceSystem = Borrow();
    myInstanceSystem->GetNode().SetParent(GetNode(), Keep::Local);
    myInstanceSystem->GetNode().SetLocalScale(GetNode().LocalScale());
    myInstanceSystem->Play(withChildren);
}

Ref<ParticleSystem> ProxyParticleSystem::Borrow() const {
    // The brackets create the list if it is missing, and `Release` relies on finding it.
    auto& idle = The<PoolParticleSystems>().pool[keyParticle];
    std::erase(idle, nullptr); // a change of scene takes them
    if (idle.empty())
        return Instantiate(particleTemplate->GetNode(), GetNode())->Get<ParticleSystem>();
    const auto system = idle.back();
    idle.pop_back();
    return system;
}

void ProxyParticleSystem::Release() {
    disable.Cancel();
    // Emptied first, so a second release finds nothing to hand back.
    const auto system = std::exchange(myInstanceSystem, nullptr);
    if (!system)
        return;
    auto& pool = The<PoolParticleSystems>().pool;
    // Looked up without creating: if the pool no longer has a list for this key, the system is
    // destroyed instead of kept.
    const auto idle = pool.find(keyParticle);
    if (idle == pool.end())
        return system->GetNode().Destroy();
    idle->second.push_back(system);
    system->GetNode().SetParent(RootPool(), Keep::Local);
    // Coming from a node that is off, whatever plays by itself has just begun anew.
    system->Stop();
    system->Clear();
}
