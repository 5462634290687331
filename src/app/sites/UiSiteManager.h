#pragma once

#include "app/sites/PlacementComponent.h"

/// A slot of a screen that holds one panel at a time.
struct UISite : Tracked {
    int id;
    std::string tag;
    bool free;
    Ref<Node> pivot;

    explicit UISite(const PlacementComponent& placement);

    /// Does not ask whether the site is free.
    void SetupElement(const Ref<Node>& element);
    /// The site is free again once nothing is left in it.
    void RemoveElement(const Ref<Node>& element);
};

/// Keeps a site for every `PlacementComponent` in `GameData::Objects`, where it is itself to be found.
class UiSiteManager : public Tracked {
public:
    UiSiteManager();

    void AddSite(const PlacementComponent& placement);
    void RemoveSite(const PlacementComponent& placement);
    /// The oldest of that tag, or null.
    Ref<UISite> GetSite(const std::string& tag) const;
    /// Waits until the site is free; it gives up when the site or the element goes.
    static Routine SetupElement(Ref<UISite> site, Ref<Node> element);
    static void RemoveElement(const Ref<UISite>& site, const Ref<Node>& element);

private:
    OwnedList<UISite> sites;
};
