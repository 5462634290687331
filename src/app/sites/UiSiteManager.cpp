/*
 * Keeps one list of sites in step with the registered placements and puts panels into them. The
 * constructor takes in the placements that already exist, then follows later ones through the
 * registry's events. A panel waits on the `free` flag of its site, which placing a panel clears
 * and removing the last child sets again.
 */
#include "app/sites/UiSiteManager.h"

#include "engine/core/Find.h"
#include "player/GameData.h"

REGISTER_COMPONENT(PlacementComponent);

// A placement that already has a child starts out taken.
UISite::UISite(const PlacementComponent& placement)
    : id(placement.ID), tag(placement.tag), free(placement.GetNode().ChildCount() == 0),
      pivot(placement.GetNode()) {}

void UISite::SetupElement(const Ref<Node>& element) {
    free = false;
    element->SetParent(pivot);
}

void UISite::RemoveElement(const Ref<Node>& element) {
    if (!pivot || !element)
        return;
    // The panel must leave before the children are counted, or the site would still see it and
    // stay taken.
    element->SetParent(nullptr);
    free = pivot->ChildCount() == 0;
}

UiSiteManager::UiSiteManager() {
    auto& objects = The<GameData>().Objects;
    // Placements already there go in before the events are followed, so they stay ahead of later
    // ones in the list.
    for (const auto& placement : objects.Gets<PlacementComponent>())
        AddSite(*placement);
    objects.Registry(*this);
    objects.onRegistry.Add(*this, [this](Tracked& object) {
        if (const auto* placement = dynamic_cast<PlacementComponent*>(&object))
            AddSite(*placement);
    });
    objects.onUnregistry.Add(*this, [this](Tracked& object) {
        if (const auto* placement = dynamic_cast<PlacementComponent*>(&object))
            RemoveSite(*placement);
    });
}

void UiSiteManager::AddSite(const PlacementComponent& placement) {
    sites.push_back(Make<UISite>(placement));
}

void UiSiteManager::RemoveSite(const PlacementComponent& placement) {
    // Sites are matched by the placement's ID, since a site keeps no link to the placement itself.
    std::erase_if(sites, [&](const auto& site) { return site->id == placement.ID; });
}

Ref<UISite> UiSiteManager::GetSite(const std::string& tag) const {
    const auto* found = FindIf(sites, [&](const auto& site) { return site->tag == tag; });
    return found ? Ref<UISite>(*found) : nullptr;
}

Routine UiSiteManager::SetupElement(Ref<UISite> site, Ref<Node> element) {
    // The lambda refers to the routine's own parameters, which live as long as it waits.
    co_await Until([&] { return !site || !element || site->free; });
    // The wait also ends when either side is gone, so both are checked again.
    if (site && element)
        site->SetupElement(element);
}

void UiSiteManager::RemoveElement(const Ref<UISite>& site, const Ref<Node>& element) {
    if (site)
        site->RemoveElement(element);
}
