#pragma once

#include "engine/animation/AnimationAware.h"
#include "engine/core/Math.h"
#include "engine/core/Ref.h"
#include "engine/fields/FieldVisitor.h"

class Component;

/// A value for any animated field. Data files write a number (for all parts), a list, a colour or a switch.
struct AnimatedValue {
    Vec4 parts{0};
};

template <> struct FieldCodec<AnimatedValue> {
    static void Read(AnimatedValue& value, const Json& json, FieldReader& reader);
    static Json Write(const AnimatedValue& value, Dialect dialect);
};

/// One field of one node or component, read and written as up to four numbers. False once that is gone.
class AnimatedField {
public:
    AnimatedField() = default;
    /// Empty where there is no such field, or it is no number, vector, colour or switch. Without the name of
    /// a component it is the node's own, or that of the first component that has it.
    AnimatedField(Node& node, std::string_view component, std::string_view key);

    explicit operator bool() const { return holder.Target() != nullptr; }
    bool operator==(const AnimatedField& other) const;

    Node& Target() const { return *node; }
    int Parts() const { return parts; }
    /// Its four numbers are those of a quaternion.
    bool IsRotation() const { return kind == Kind::Rotation; }
    /// Writing it runs the callbacks of components.
    bool IsSwitch() const { return kind == Kind::Active || kind == Kind::Enabled; }
    /// Whether a relative value is a factor, as for scales and colours, or is added.
    bool Multiplies() const { return kind == Kind::Scale || kind == Kind::Color; }
    Vec4 Shifted(Vec4 rest, Vec4 by) const { return Multiplies() ? rest * by : rest + by; }

    Vec4 Get() const;
    void Set(Vec4 value) const;

    static Vec4 Turn(Vec3 angles);
    static Vec4 FromQuat(Quat turn) { return {turn.x, turn.y, turn.z, turn.w}; }
    static Quat ToQuat(Vec4 turn) { return {turn.w, turn.x, turn.y, turn.z}; }

private:
    enum class Kind : uint8_t { Position, Rotation, Scale, Active, Enabled, Floats, Color, Int, Bool };

    bool TakeFromNode(std::string_view key);
    bool TakeFrom(Component& component, std::string_view key);

    Watch holder;
    Node* node = nullptr;
    void* member = nullptr;
    AnimationAware* aware = nullptr;
    Kind kind = Kind::Position;
    int parts = 0;
};

/// Names fields from a node on, as `set` does in a template: ".scale", "Body/Arm.rotation.x",
/// "Title/Label.color". A last name "*" stands for every child.
struct FieldPath {
    std::string nodes;
    std::string key;
    int part = -1; ///< x, y, z, w or r, g, b, a; -1 for all.

    /// Throws `DataError`.
    static FieldPath Parse(std::string_view text);

    bool MeansChildren() const { return nodes.ends_with('*'); }
    /// Nothing where it leads nowhere; for children, the fields of those that are on and have one.
    std::vector<AnimatedField> Resolve(Node& root) const;
    /// Throws `DataError` where it leads nowhere.
    AnimatedField ResolveOne(Node& root) const;
};
