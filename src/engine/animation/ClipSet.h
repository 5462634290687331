#pragma once

#include "engine/animation/AnimatedField.h"
#include "engine/animation/Clip.h"

#include <optional>
#include <unordered_map>

/// A value that code sets and the transitions of an `Animator` look at.
struct AnimatorParameter {
    std::string name;
    float initial = 0;
    bool isTrigger = false;
};

/// When an `Animator` goes from one clip to another.
struct ClipTransition {
    struct Condition {
        enum class Test { Equal, Unequal, Less, Greater, AtMost, AtLeast };

        int parameter = 0;
        Test test = Test::Unequal;
        float value = 0;

        bool Holds(float now) const;
    };

    int to = 0;
    std::vector<Condition> conditions;
    std::optional<float> exit; ///< Not before this share of the clip is played.
    float fade = 0;
};

/// One file of `data/clips`: clips that belong together and the ways between them, shared by all who name it.
struct ClipSet {
    std::string name;
    bool cosmetic = false;
    std::vector<Clip> clips;
    int start = 0;
    std::vector<FieldPath> fields;
    std::vector<std::string> optional; ///< Paths that a template may lack.
    std::vector<AnimatorParameter> parameters;
    std::vector<std::vector<ClipTransition>> waysOut; ///< For each clip; the first that is open is taken.

    /// The look-ups by name answer -1 where there is none.
    int FindClip(std::string_view name) const;
    int FindParameter(std::string_view name) const;

    /// Throws `DataError` where a track leads nowhere from that node.
    void CheckAgainst(Node& root) const;
};

/// The files of `data/clips`, by names such as "ui/Window". Each is read once.
class ClipSets {
public:
    static constexpr auto entryKind = "file of clips";

    bool Has(const std::string& name) const;
    /// An empty name gives an empty set. Throws `DataError`.
    const ClipSet& Get(const std::string& name);

private:
    std::unordered_map<std::string, ClipSet> loaded;
};
