#pragma once

#include "engine/scene/OwnNode.h"

/// Turns a template or scene file into a sleeping tree: first all nodes and components, then their fields,
/// so that a reference may point anywhere in the file.
class TemplateReader {
public:
    /// Throws `DataError` with every fault of the file.
    static OwnNode Read(const std::string& path);

private:
    explicit TemplateReader(const std::string& path) : reader{Dialect::Data, path} {}

    Node& Begin(const Json& json);
    void Fill(Node& node, const Json& json);
    void FillKey(Node& node, const std::string& key, const Json& value);
    void AddComponent(Node& node, const std::string& key, const Json& fields);
    void AddChildren(Node& node, const Json& json);
    void Set(Node& node, const std::string& path, const Json& value);
    void ReadFields(Node& node, Component* component, const std::string& place, const Json& fields);
    static Component& ComponentOf(Node& node, const ComponentType& type, int ordinal = 1);

    /// Runs a step for a place in the file, and notes what it throws as a fault there.
    void Try(const Node& node, const Json& at, const std::function<void()>& step);
    void Later(const Node& node, const Json& at, std::function<void()> step);

    FieldReader reader;
    std::vector<std::function<void()>> fieldSteps;
    std::vector<std::function<void()>> checks;
};
