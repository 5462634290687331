#pragma once

#include "engine/scene/OwnNode.h"

#include <unordered_map>

/// The files of `data/templates`, by names such as "ui/Window". Each is read once, into a sleeping tree.
/// A name that has no file there is looked for in `data/templates/resources`.
class Templates {
public:
    /// Throws `DataError` for one that is missing or wrong.
    Ref<Node> Get(const std::string& name);
    /// Null for one that is missing.
    Ref<Node> Find(const std::string& name);

private:
    std::unordered_map<std::string, OwnNode> loaded;
    std::vector<std::string> beingRead;
};

/// A copy of a template or of any other node, named after it with "(Clone)". It keeps the local place; if it
/// is active, its components wake inside the call.
Ref<Node> Instantiate(const Ref<Node>& pattern, const Ref<Node>& parent = {});
/// The same at a place in the world.
Ref<Node> Instantiate(const Ref<Node>& pattern, Vec3 position, Quat rotation, const Ref<Node>& parent = {});
Ref<Node> Instantiate(const std::string& templateName, const Ref<Node>& parent = {});
