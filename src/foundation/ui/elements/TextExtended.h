#pragma once

#include "engine/scene/Node.h"
#include "engine/text/Wording.h"

/// Fills values into a pattern such as "{0} / {1}", and shows that on the label of its node, in the interface
/// or in the world.
class TextExtended : public Component {
public:
    std::string defaultText = "{0}";
    /// Whether the pattern is a key, or several joined by "^". It is then replaced by their text, and
    /// follows a change of language, as do values that were given as keys.
    bool localize = false;

    void Fields(FieldVisitor& v) override;
    void Check() const override;
    void Start() override { Text(); }

    /// Null where the node has no label; nothing is written then.
    Ref<Wording> Text();

    /// With `asKeys` the values are looked up as texts first.
    void AddValue(std::string arg, bool asKeys = false) { Write({std::move(arg)}, asKeys); }
    void AddValue(std::string arg, std::string arg2, bool asKeys) {
        Write({std::move(arg), std::move(arg2)}, asKeys);
    }
    void AddValue(std::string arg, std::string arg2, std::string arg3, bool asKeys) {
        Write({std::move(arg), std::move(arg2), std::move(arg3)}, asKeys);
    }
    void AddValue(std::string arg, std::string arg2, std::string arg3, std::string arg4, bool asKeys) {
        Write({std::move(arg), std::move(arg2), std::move(arg3), std::move(arg4)}, asKeys);
    }
    /// Cheap when nothing has changed. The second number stays what it was.
    void AddValue(int arg, bool = false) { AddValue(arg, numbers ? numbers->y : 0, false); }
    void AddValue(int arg, int arg2, bool);
    /// A second value must not be taken for the flag.
    void AddValue(int, int) = delete;
    void AddValue(std::string, const char*) = delete;

    /// Replaces the pattern that the next `AddValue` fills. It is taken as it stands, not as a key.
    void SetDefaultText(std::string pattern);
    /// Takes what is shown as a key, and shows its text.
    void Localize();

protected:
    void Write(std::vector<std::string> next, bool asKeys);

private:
    std::string Filled() const;
    void FollowLanguage();
    void Translate();

    Ref<Wording> label;
    std::string keys, textOfKeys;
    std::vector<std::string> values;
    bool valuesAreKeys = false;
    std::string written;
    bool followsLanguage = false;
    std::optional<glm::ivec2> numbers; ///< While they are what is shown.
};
