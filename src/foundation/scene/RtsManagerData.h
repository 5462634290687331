#pragma once

#include "foundation/scene/SceneItems.h"

#include <map>

/// Finds the components below it by path or by the name of their node. A path starts below the top of the
/// scene: "Menu/Play". Without a registry nothing is found.
class RtsManagerData : public Component {
public:
    static Ref<RtsManagerData> Instance();

    void Awake() override { Init(); }
    /// Makes this the registry, and notes the items that are active now.
    void Init();

    template <class T> static Ref<T> Find(const std::string& nameCategory) {
        return First(FindChilds<T>(nameCategory));
    }

    template <class T> static std::vector<Ref<T>> FindChilds(const std::string& nameCategory) {
        std::vector<Ref<T>> found;
        for (const auto& item : ItemsAt(nameCategory))
            if (const auto typed = item.template As<T>())
                found.push_back(typed);
        return found;
    }

    template <class T> static std::vector<Ref<T>> FindAllOfTypes() {
        return Instance() ? Instance()->GetNode().GetAllInChildren<T>() : std::vector<Ref<T>>();
    }

    template <class T> static std::vector<Ref<T>> FindNodeChilds(std::string_view nodeName) {
        auto found = FindAllOfTypes<T>();
        std::erase_if(found, [&](const Ref<T>& each) {
            return As<Component>(each.Body())->GetNode().name != nodeName;
        });
        return found;
    }

    template <class T> static Ref<T> FindNode(std::string_view nodeName) {
        return First(FindNodeChilds<T>(nodeName));
    }
    template <class T> static Ref<T> FindNodeComponent(std::string_view nodeName) {
        return FindNode<T>(nodeName);
    }

private:
    template <class T> static Ref<T> First(const std::vector<Ref<T>>& all) {
        return all.empty() ? nullptr : all.front();
    }
    static std::vector<Ref<IRtsItem>> ItemsAt(const std::string& path);

    std::map<std::string, std::vector<Ref<IRtsItem>>> rtsData;
};
