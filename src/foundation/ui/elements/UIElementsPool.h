#pragma once

#include "engine/input/EventTrigger.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"

/// Gives a control a tag by which the full-game tester finds it.
class UIElementBaseInfo : public Component {
public:
    std::string tag;

    void Fields(FieldVisitor& v) override;
    void Awake() override { Register(); }
    void OnDestroy() override;
    /// Harmless twice, and outside the tester's runs.
    void Register();

protected:
    /// Takes the control of its own node where none is set, and answers whether there is one.
    virtual bool Bind() { return false; }

private:
    bool registered = false;
};

template <class T> class ControlInfo : public UIElementBaseInfo {
public:
    Ref<T> button;

    void Fields(FieldVisitor& v) override {
        UIElementBaseInfo::Fields(v);
        v("button", button);
    }

private:
    bool Bind() override { return button || (button = GetNode().template Get<T>()); }
};

class ButtonInfo : public ControlInfo<Button> {};
class ToggleInfo : public ControlInfo<Toggle> {};
class TriggerInfo : public ControlInfo<EventTrigger> {};

/// The tagged controls that are in play, as `The<UIElementsPool>()`. In a normal game it stays empty.
class UIElementsPool {
public:
    bool integrationTest = false;
    std::vector<Ref<UIElementBaseInfo>> collection;
    Event<UIElementBaseInfo&> onRegistry, onUnregistry;

    void Registry(UIElementBaseInfo& element);
    void Unregistry(UIElementBaseInfo& element);
    /// Also drops the listeners.
    void Clear();

    /// All with that tag; null in the place of one that is no `T`.
    template <class T> std::vector<Ref<T>> Gets(std::string_view tag) const {
        std::vector<Ref<T>> found;
        for (const auto& element : collection)
            if (element && element->tag == tag)
                found.push_back(element.template As<T>());
        return found;
    }

    template <class T> Ref<T> Get(std::string_view tag) const {
        const auto all = Gets<T>(tag);
        return all.empty() ? nullptr : all.front();
    }

    /// The last `T` with that tag that is shown, else the last, also if it has never been shown.
    template <class T> Ref<T> Latest(std::string_view tag) {
        RegisterSleepers();
        Ref<T> latest;
        for (const auto& element : Gets<T>(tag))
            if (element &&
                (!latest || element->GetNode().ActiveInHierarchy() || !latest->GetNode().ActiveInHierarchy()))
                latest = element;
        return latest;
    }

private:
    /// A control that was never switched on has not woken, and so has not registered by itself.
    static void RegisterSleepers();
};
