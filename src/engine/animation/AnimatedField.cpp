/*
 * Lets animation read and write a field as up to four floats without knowing its C++ type.
 * `FieldPath` splits a text into nodes, key and part, and resolves it from a root into
 * `AnimatedField`s. Each of these binds to a field of the node itself or to a component's member,
 * found by letting `Component::Fields` visit a `MemberFinder`. After that `Get` and `Set` switch
 * on the kind alone. They go straight to the bound node or address, so a caller tests the field as
 * a bool first.
 */
#include "engine/animation/AnimatedField.h"

#include "engine/data/DataFolder.h"
#include "engine/scene/Node.h"

#include <cstring>

namespace {

// Remembers the address and type of the field with the wanted key. Both stay null when no key
// matches.
struct MemberFinder final : FieldVisitor {
    std::string_view wanted;
    void* member = nullptr;
    const FieldType* type = nullptr;

    void Visit(std::string_view key, void* visited, const FieldType& visitedType) override {
        if (key != wanted)
            return;
        member = visited;
        type = &visitedType;
    }
};

/// A `Fields` written by hand may show a local variable in place of a member.
bool LiesWithin(const void* member, const Component& component) {
    constexpr uintptr_t largestComponent = 4096;
    // The cast to `const void*` gives the start of the whole object, even where `Component` is not
    // its first base.
    const auto start = reinterpret_cast<uintptr_t>(dynamic_cast<const void*>(&component));
    // Unsigned subtraction checks both ends at once: a member 24 bytes in gives 24 and passes,
    // while an address below the start wraps round to a huge number and fails.
    return reinterpret_cast<uintptr_t>(member) - start < largestComponent;
}

bool IsCalled(const Component& component, std::string_view name) {
    // The leading "::" on both sides makes whole names match: "Lamp" finds `ui::Lamp` but not
    // `TestLamp`. An empty name fits every component.
    return name.empty() || ("::" + TypeName(typeid(component))).ends_with("::" + std::string(name));
}

} // namespace

// A colour text fills r, g, b and a. A list of two to four numbers leaves the missing parts at 0,
// so [2, 0] gives (2, 0, 0, 0). A single number goes to all parts, 4 giving (4, 4, 4, 4), and a
// switch becomes 1 or 0.
void FieldCodec<AnimatedValue>::Read(AnimatedValue& value, const Json& json, FieldReader& reader) {
    if (json.IsText()) {
        Color color;
        FieldCodec<Color>::Read(color, json, reader);
        value.parts = color.AsVec4();
    } else if (json.IsList() && json.Size() >= 2 && json.Size() <= 4) {
        value.parts = Vec4(0);
        for (int i = 0; const auto& part : json.Items())
            value.parts[i++] = static_cast<float>(part.AsNumber());
    } else {
        value.parts = Vec4(static_cast<float>(json.IsBool() ? json.AsBool() : json.AsNumber()));
    }
}

Json FieldCodec<AnimatedValue>::Write(const AnimatedValue& value, Dialect) {
    return FieldCodec<Vec4>::Write(value.parts, Dialect::Data);
}

// The node's own fields win when no component is named. Otherwise the first fitting component that
// has a usable field is taken; if none has, `holder` stays empty and the field is false.
AnimatedField::AnimatedField(Node& target, std::string_view componentName, std::string_view key)
    : node(&target) {
    if (componentName.empty() && TakeFromNode(key))
        return;
    for (auto* component : target.Components())
        if (IsCalled(*component, componentName) && TakeFrom(*component, key))
            return;
}

bool AnimatedField::TakeFromNode(std::string_view key) {
    // The index found here is cast to `Kind`, so these names must keep the order of its first four
    // values: "scale" at 2 becomes `Kind::Scale`.
    constexpr std::array<std::string_view, 4> keys{"position", "rotation", "scale", "active"};
    const auto found = std::ranges::find(keys, key == "pos" ? "position" : key);
    if (found == keys.end())
        return false;
    kind = static_cast<Kind>(found - keys.begin());
    // A rotation counts three parts, as angles do, although `Get` returns the four of a
    // quaternion. A path that ends in "rotation.w" is therefore passed over by `Resolve`.
    parts = kind == Kind::Active ? 1 : 3;
    holder = Watch(node);
    return true;
}

bool AnimatedField::TakeFrom(Component& component, std::string_view key) {
    const auto take = [&](void* found, Kind foundKind, int count) {
        holder = Watch(&component);
        aware = As<AnimationAware>(&component);
        std::tie(member, kind, parts) = std::tie(found, foundKind, count);
        return true;
    };
    // Comes before the visit, so a member with the key "enabled" is never looked for. The
    // component itself is kept as `member`, and `Get` and `Set` cast it back.
    if (key == "enabled")
        return take(&component, Kind::Enabled, 1);

    MemberFinder finder;
    finder.wanted = key;
    component.Fields(finder);
    // Types are told apart by the address of their `fieldTypeOf`. `Color` has a kind of its own
    // because its relative values multiply, though it is stored as four floats like `Vec4`.
    constexpr std::array<std::tuple<const FieldType*, Kind, int>, 7> animatable{
        {{&fieldTypeOf<float>, Kind::Floats, 1},
         {&fieldTypeOf<Vec2>, Kind::Floats, 2},
         {&fieldTypeOf<Vec3>, Kind::Floats, 3},
         {&fieldTypeOf<Vec4>, Kind::Floats, 4},
         {&fieldTypeOf<Color>, Kind::Color, 4},
         {&fieldTypeOf<int>, Kind::Int, 1},
         {&fieldTypeOf<bool>, Kind::Bool, 1}}};
    for (const auto& [type, typeKind, count] : animatable)
        if (type == finder.type && LiesWithin(finder.member, component))
            return take(finder.member, typeKind, count);
    // Also reached when the key exists but has another type, such as a text; the constructor then
    // tries the next component.
    return false;
}

bool AnimatedField::operator==(const AnimatedField& other) const {
    // Fields of a node have no `member`, so there the kind tells position from scale.
    return holder.Target() == other.holder.Target() && member == other.member && kind == other.kind;
}

Vec4 AnimatedField::Get() const {
    switch (kind) {
    case Kind::Position:
        return {node->Offset(), 0};
    case Kind::Rotation:
        return FromQuat(node->LocalRotation());
    case Kind::Scale:
        return {node->LocalScale(), 0};
    case Kind::Active:
        return Vec4(node->ActiveSelf());
    case Kind::Enabled:
        return Vec4(static_cast<Component*>(member)->Enabled());
    case Kind::Int:
        return Vec4(static_cast<float>(*static_cast<int*>(member)));
    case Kind::Bool:
        return Vec4(*static_cast<bool*>(member));
    default:
        Vec4 value(0);
        // Copies only as many floats as the field has; the others stay 0. A lone float v gives (v,
        // 0, 0, 0), whereas an int or a switch fills all four.
        std::memcpy(&value, member, sizeof(float) * static_cast<size_t>(parts));
        return value;
    }
}

// Switches turn on from 0.5 upwards, so blended values have a clear side. The cases of the node
// and of `Enabled` return at once; only a write to a member goes on to tell `aware`.
void AnimatedField::Set(Vec4 value) const {
    switch (kind) {
    case Kind::Position:
        return node->SetOffset(value);
    case Kind::Rotation:
        return node->SetLocalRotation(ToQuat(value));
    case Kind::Scale:
        return node->SetLocalScale(value);
    case Kind::Active:
        return node->SetActive(value.x >= 0.5f);
    case Kind::Enabled:
        return static_cast<Component*>(member)->SetEnabled(value.x >= 0.5f);
    case Kind::Int:
        *static_cast<int*>(member) = Math::RoundToInt(value.x);
        break;
    case Kind::Bool:
        *static_cast<bool*>(member) = value.x >= 0.5f;
        break;
    default:
        std::memcpy(member, &value, sizeof(float) * static_cast<size_t>(parts));
    }
    if (aware)
        aware->OnAnimated();
}

// Most joints turn about one axis, which takes a third of the work.
Vec4 AnimatedField::Turn(Vec3 angles) {
    if ((angles.x != 0) + (angles.y != 0) + (angles.z != 0) > 1)
        return FromQuat(Math::Euler(angles));
    // With at most one angle other than 0, the sum is that angle. (0, 90, 0) gives a half of 45
    // degrees and so (0, 0.707, 0, 0.707); no turn at all gives (0, 0, 0, 1).
    const float half = glm::radians(angles.x + angles.y + angles.z) / 2;
    return {Vec3(glm::notEqual(angles, Math::zero)) * std::sin(half), std::cos(half)};
}

// The first point parts nodes from key: "Body/Arm.rotation.x" gives "Body/Arm", "rotation" and
// part 0.
FieldPath FieldPath::Parse(std::string_view text) {
    const size_t point = text.find('.');
    if (point == std::string::npos)
        throw DataError(
            fmt::format("expected a field such as \"Body.scale\" or \".scale\", found \"{}\"", text));
    FieldPath path{std::string(text.substr(0, point)), std::string(text.substr(point + 1))};
    // A size above 2 makes sure that something is left of the key once the point and the letter
    // are cut off.
    if (const size_t size = path.key.size(); size > 2 && path.key[size - 2] == '.') {
        if (const size_t letter = std::string_view("xyzwrgba").find(path.key.back()); letter < 8) {
            // The colour letters follow the axes, so the remainder maps both: "g" is at 5 and
            // gives 1, like "y". Any other letter leaves the key whole.
            path.part = static_cast<int>(letter % 4);
            path.key.resize(size - 2);
        }
    }
    return path;
}

// Reads the names as a path to a node first. Only if there is no such node is the last name taken
// for a component of the node before it, or for its children. A node that is found but lacks the
// field ends the search with nothing.
std::vector<AnimatedField> FieldPath::Resolve(Node& root) const {
    std::vector<AnimatedField> fields;
    const auto take = [&](Node& node, std::string_view component) {
        // A part beyond the field's own, such as the z of a `Vec2`, is left out; -1 always passes.
        if (AnimatedField field(node, component, key); field && part < field.Parts())
            fields.push_back(std::move(field));
    };
    if (const auto node = root.Find(nodes)) {
        take(*node, "");
        return fields;
    }
    const size_t slash = nodes.rfind('/');
    // Without a slash the outer node is looked up by an empty path. Below, `npos + 1` wraps to 0,
    // so the whole text then names the component.
    const auto outer = root.Find(nodes.substr(0, slash == std::string::npos ? 0 : slash));
    if (outer && !MeansChildren())
        take(*outer, nodes.substr(slash + 1));
    else if (outer)
        for (Node& child : outer->Children())
            if (child.ActiveSelf())
                take(child, "");
    return fields;
}

AnimatedField FieldPath::ResolveOne(Node& root) const {
    const auto fields = Resolve(root);
    if (fields.empty())
        throw DataError(fmt::format("\"{}.{}\" leads to no field that can be animated", nodes, key));
    return fields.front();
}
