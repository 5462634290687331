/*
 * Controls enter the pool as they wake, but only in an integration test and only once a control is
 * bound. The pool lists each and tells its listeners; an element remembers that it was taken in,
 * so a second call does nothing and its destruction takes it out.
 */
#include "foundation/ui/elements/UIElementsPool.h"

#include "engine/scene/Scene.h"

#include <algorithm>

COMPONENT(UIElementBaseInfo, tag)
REGISTER_COMPONENT(ButtonInfo);
REGISTER_COMPONENT(ToggleInfo);
REGISTER_COMPONENT(TriggerInfo);

void UIElementBaseInfo::Register() {
    if (registered)
        return;
    registered = Bind() && The<UIElementsPool>().integrationTest;
    if (registered)
        The<UIElementsPool>().Registry(*this);
}

void UIElementBaseInfo::OnDestroy() {
    if (registered)
        The<UIElementsPool>().Unregistry(*this);
}

void UIElementsPool::Registry(UIElementBaseInfo& element) {
    collection.emplace_back(element);
    onRegistry.Raise(element);
}

void UIElementsPool::Unregistry(UIElementBaseInfo& element) {
    if (const auto found = std::ranges::find(collection, Ref(&element)); found != collection.end())
        collection.erase(found);
    onUnregistry.Raise(element);
}

void UIElementsPool::RegisterSleepers() {
    // Those already registered return at once, so going through the whole scene adds no
    // duplicates.
    for (const auto& element : The<Scene>().GetAll<UIElementBaseInfo>(Among::All))
        element->Register();
}

void UIElementsPool::Clear() {
    collection.clear();
    onRegistry.Clear();
    onUnregistry.Clear();
}
