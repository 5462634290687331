/*
 * Builds a sleeping node tree from a JSON file in three passes. The first walks the JSON, makes
 * nodes and components and reads the nodes' own fields, while the component fields wait in
 * `fieldSteps` and the requirements in `checks`. Those two lists then run in that order, so that a
 * reference finds its target wherever it stands in the file. The one `reader` collects the faults,
 * and they are refused together at the end of a pass.
 */
#include "engine/scene/TemplateReader.h"

#include "engine/core/Strings.h"
#include "engine/data/DataFolder.h"
#include "engine/scene/Cloner.h"
#include "engine/scene/Templates.h"

#include <cctype>

namespace {

/// Ends the reading of a file: without what it starts from, all its further faults would follow from that
/// one.
struct BaseRefused {};

/// A component's fields together with its switch.
struct Switchable {
    Component& component;

    void Fields(FieldVisitor& v) {
        // Goes through the setter instead of a reference to the member. Where the visitor leaves
        // the value alone, the old one is simply set again.
        bool enabled = component.Enabled();
        v("enabled", enabled);
        component.SetEnabled(enabled);
        component.Fields(v);
    }
};

/// "clips[0].length" and 2 give {"clips": {"[0]": {"length": 2}}}.
Json Nest(std::string_view path, const Json& value) {
    if (path.empty())
        return value;
    if (path.starts_with('.'))
        path.remove_prefix(1);
    // The search starts at 1, so that an index keeps its own bracket: "[0].length" gives the key
    // "[0]" and leaves ".length", whose point the next call drops.
    const auto key = path.substr(0, path.find_first_of(".[", 1));
    auto object = Json::Object();
    // Each layer takes the line of the value, so that a fault inside it still points into the
    // file.
    object.line = value.line;
    object.Set(key, Nest(path.substr(key.size()), value));
    return object;
}

void CheckFields(Component& component) {
    if (const auto missing = RecordView(component).Missing(); !missing.empty())
        throw DataError(
            fmt::format("{} needs \"{}\"", TypeName(typeid(component)), fmt::join(missing, "\", \"")));
    component.Check();
}

void ExpectObject(const Json& json) {
    if (!json.IsObject())
        throw DataError("expected an object");
}

} // namespace

OwnNode TemplateReader::Read(const std::string& path) {
    const auto json = The<DataFolder>().ReadJson(path);
    TemplateReader file(path);
    OwnNode root;
    try {
        // `BaseRefused` is no `std::runtime_error`, so it passes through each `Try` on its way
        // here, even from a child deep in the tree.
        root = OwnNode(file.Begin(json));
        // Set before `Fill`, so that a "name" in the file wins.
        root->name = std::filesystem::path(path).stem();
        file.Fill(*root, json);
    } catch (const BaseRefused&) {
        RefuseFaults(file.reader);
    }
    for (const auto& step : file.fieldSteps)
        step();
    // The checks would only repeat what went wrong while reading, so faulty fields are refused
    // before them.
    RefuseFaults(file.reader);
    for (const auto& check : file.checks)
        check();
    RefuseFaults(file.reader);
    return root;
}

Node& TemplateReader::Begin(const Json& json) {
    if (const auto* base = json.Find("from")) {
        try {
            // This may read another file first, with a `TemplateReader` of its own.
            return Cloner::Clone(*The<Templates>().Get(base->AsText()));
        } catch (const std::runtime_error& error) {
            // There is no node yet whose path could be named, and the reader may still hold the
            // place of the last one.
            reader.place.clear();
            reader.Fault(*base, error.what());
            throw BaseRefused();
        }
    }
    // Nobody owns the node yet: `Read` puts the root into an `OwnNode`, and `AddChildren` hangs a
    // child under its holder.
    return *new Node();
}

void TemplateReader::Fill(Node& node, const Json& json) {
    Try(node, json, [&] { ExpectObject(json); });
    // "from" is done in `Begin`, "into" belongs to `AddChildren`, and the other two follow below.
    // Each key has its own `Try`, so that one fault does not hide the next.
    for (const auto& key : json.Keys())
        if (key != "from" && key != "into" && key != "children" && key != "set")
            Try(node, json[key], [&] { FillKey(node, key, json[key]); });

    if (const auto* children = json.Find("children"))
        Try(node, *children, [&] { AddChildren(node, json); });

    // Last, so that it has the last word over the children too.
    if (const auto* set = json.Find("set")) {
        Try(node, *set, [&] { ExpectObject(*set); });
        for (const auto& path : set->Keys())
            Try(node, (*set)[path], [&] { Set(node, path, (*set)[path]); });
    }
}

void TemplateReader::FillKey(Node& node, const std::string& key, const Json& value) {
    if (std::isupper(static_cast<unsigned char>(key[0])))
        return AddComponent(node, key, value);
    // The node's own fields go before those of components, and are read at once.
    if (RecordView(node).Has(key))
        return ReadFields(node, nullptr, "", Nest(key, value));

    // A key such as "heft" may stand directly on the node and bring its component along. A
    // throwaway sample tells whether a type has such a field. The capture calls `ComponentOf` now,
    // so the component exists before any field step runs.
    for (const auto* type : ComponentType::NodeKeyed()) {
        const std::unique_ptr<Component> sample(type->create());
        if (RecordView(*sample).Has(key))
            return Later(node, value,
                         [this, &node, &component = ComponentOf(node, *type), fields = Nest(key, value)] {
                             ReadFields(node, &component, "", fields);
                         });
    }
    throw DataError("unknown key \"" + key +
                    "\"; expected a key of the node or, with a capital letter, a component");
}

void TemplateReader::AddComponent(Node& node, const std::string& key, const Json& fields) {
    // "Tween#2" is the second of its class on the node.
    const auto parts = Strings::Split(key, '#');
    // "Tween" and "Tween#x" both mean the first, "Tween#0" is raised to 1 and "Tween#500" lowered
    // to 99.
    const int ordinal = parts.size() > 1 ? std::clamp(Strings::ParseInt(parts[1]).value_or(1), 1, 99) : 1;
    auto& component = ComponentOf(node, ComponentType::Named(parts[0]), ordinal);
    Later(node, fields,
          [this, &node, &component, key, &fields] { ReadFields(node, &component, key, fields); });
    checks.emplace_back(
        [this, &node, &component, &fields] { Try(node, fields, [&] { CheckFields(component); }); });
}

Component& TemplateReader::ComponentOf(Node& node, const ComponentType& type, int ordinal) {
    // Counts down over the components of exactly this type. One that came with the "from" template
    // is found here and changed, not doubled. If the count is not reached, one new component is
    // attached.
    for (auto* component : node.components)
        if (&component->Type() == &type && --ordinal == 0)
            return *component;
    node.Attach(type.create(), type);
    return *node.components.back();
}

void TemplateReader::AddChildren(Node& node, const Json& json) {
    const auto* into = json.Find("into");
    Node& holder = into ? ResolveReference(into->AsText(), &node) : node;
    if (!json["children"].IsList())
        throw DataError("expected a list of children");
    // Such a path leads to the root of a loaded template, and children put there would show up in
    // its later clones.
    if (into && into->AsText().starts_with('@'))
        throw DataError("expected an inner node to put the children into");
    for (const auto& description : json["children"].Items()) {
        Node& child = Begin(description);
        // Hung up before it is filled, so that paths from the root and the places in faults are
        // already right.
        child.MoveUnder(holder);
        Fill(child, description);
    }
}

// "Ribbon/Title.text" sets a field, on whichever component of that node has it. The last name before the
// point may be that of a component instead ("Ribbon/Title/Label.text"). A path without a field takes what a
// node takes.
void TemplateReader::Set(Node& node, const std::string& path, const Json& value) {
    const size_t point = path.find('.');
    const auto names = path.substr(0, point);
    auto target = node.Find(names);
    const auto nowhere = DataError("the path \"" + path + "\" leads nowhere");
    if (point == std::string::npos)
        return target ? Fill(*target, value) : throw nowhere;

    const auto fields = Nest(path.substr(point), value);
    const auto& field = fields.Keys().front();
    // For "TestGate.hinges[0].length" no node "TestGate" is found, so the last name is taken for a
    // component. Without a slash, `slash + 1` wraps round to 0 and the whole of `names` is that
    // name, on the node itself.
    const size_t slash = names.rfind('/');
    const auto componentName = target ? "" : names.substr(slash + 1);
    if (!target && !(target = node.Find(names.substr(0, slash == std::string::npos ? 0 : slash))))
        throw nowhere;

    // "Node" as the last name picks the node's own field and passes over the components.
    if ((componentName.empty() || componentName == "Node") && RecordView(*target).Has(field))
        return ReadFields(*target, nullptr, "", fields);
    // The first component that has the field gets it. The "::" on both sides lets "Label" match
    // "ui::Label" but not "RichLabel". `Switchable` makes "enabled" a field like the others.
    for (auto* component : target->components) {
        const bool named =
            componentName.empty() || ("::" + TypeName(typeid(*component))).ends_with("::" + componentName);
        if (Switchable whole{*component}; named && RecordView(whole).Has(field)) {
            checks.emplace_back(
                [this, target, component, value] { Try(*target, value, [&] { CheckFields(*component); }); });
            return Later(*target, value,
                         [this, target, component, fields] { ReadFields(*target, component, "", fields); });
        }
    }
    if (!componentName.empty())
        throw nowhere;
    // No component has the field so far, but a node-keyed type may still be added for it;
    // otherwise this ends in the fault for an unknown key.
    FillKey(*target, field, fields[field]);
}

void TemplateReader::ReadFields(Node& node, Component* component, const std::string& place,
                                const Json& fields) {
    // The reader serves the whole file, so holder and place are set anew before each reading.
    reader.holder = &node;
    reader.place = place.empty() ? node.Path() : node.Path() + "/" + place;
    if (!component)
        return RecordView(node).Read(fields, reader);
    Switchable whole{*component};
    RecordView(whole).Read(fields, reader);
}

void TemplateReader::Try(const Node& node, const Json& at, const std::function<void()>& step) {
    try {
        step();
    } catch (const std::runtime_error& error) {
        // The step may have left the place of a field or of another node behind.
        reader.place = node.Path();
        reader.Fault(at, error.what());
    }
}

void TemplateReader::Later(const Node& node, const Json& at, std::function<void()> step) {
    // Only the line is kept, because `at` may be part of a temporary that is gone when the step
    // runs.
    Json place;
    place.line = at.line;
    fieldSteps.emplace_back([this, &node, place, step = std::move(step)] { Try(node, place, step); });
}
