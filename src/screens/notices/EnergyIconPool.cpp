/*
 * Lends icons from a list of parked nodes and makes a new one on the canvas when none is parked.
 * The current pool is kept in one shared place, which `Awake` fills and `Instance` reads. A
 * borrower gives its icon back through `Release`, which hides it until it is lent again.
 */
#include "screens/notices/EnergyIconPool.h"

#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Canvas.h"
#include "platform/Console.h"

namespace {

struct TheEnergyIconPool {
    Ref<EnergyIconPool> pool;
};

} // namespace

COMPONENT(EnergyIconPool, iconTemplatePath, canvasBazaUI)

void EnergyIconPool::Awake() {
    auto& instance = The<TheEnergyIconPool>().pool;
    // The first pool stays; a later one removes itself while that one lives.
    if (instance)
        return Destroy();
    instance = this;
}

Ref<EnergyIconPool> EnergyIconPool::Instance() {
    if (const auto pool = The<TheEnergyIconPool>().pool)
        return pool;
    return Node::Create("[EnergyIconPool]")->Add<EnergyIconPool>();
}

bool EnergyIconPool::FindCanvasAndTemplate() {
    // What was found is kept, so the search runs again only while the reference is null.
    if (!canvasBazaUI)
        canvasBazaUI = Canvas::Named("CanvasBaza");
    if (!canvasBazaUI)
        canvasBazaUI = The<Scene>().Get<Canvas>();
    if (!canvasBazaUI) {
        Console::Error("EnergyIconPool: no Canvas.");
        return false;
    }
    if (!iconTemplate)
        iconTemplate = The<Templates>().Find(iconTemplatePath);
    if (!iconTemplate)
        Console::Error("EnergyIconPool: there is no template \"{}\".", iconTemplatePath);
    return static_cast<bool>(iconTemplate);
}

Ref<Node> EnergyIconPool::GetIcon(Vec3 worldPos) {
    if (!FindCanvasAndTemplate())
        return {};
    // Parked icons are children of the canvas and can be destroyed from outside; their references
    // then read as null.
    std::erase(parked, nullptr);
    if (parked.empty())
        parked.push_back(Instantiate(iconTemplate, canvasBazaUI->GetNode()));
    // The icon released last is lent first.
    const auto icon = parked.back();
    parked.pop_back();

    icon->SetActive(true);
    icon->SetAsFirstSibling();
    // A borrower may have left it at another scale.
    icon->SetLocalScale(Math::one);
    icon->SetPosition(WorldToCanvas(worldPos));
    return icon;
}

Vec3 EnergyIconPool::WorldToCanvas(Vec3 world) const {
    const auto camera = Camera::Main();
    // The depth is dropped, as the canvas needs only the pixel.
    return camera ? Vec3(Vec2(camera->WorldToScreenPoint(world)), 0) : Math::zero;
}

void EnergyIconPool::Release(const Ref<Node>& icon) {
    if (!icon)
        return;
    icon->SetActive(false);
    parked.push_back(icon);
}
