#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// The names of an `enum class` with values from -1 to 99, as the compiler spells them: no second list to
/// keep.
class EnumNames {
public:
    template <class E> static const EnumNames& Of() {
        static const EnumNames names(SpellAll<E>(std::make_integer_sequence<int, 101>()));
        return names;
    }

    /// The number as text where it has no name.
    std::string Name(int value) const;
    bool Has(int64_t value) const;
    /// Neither case nor hyphens count: "top-right" finds `TopRight`.
    std::optional<int> Value(std::string_view name) const;
    std::string All() const;

private:
    static constexpr int lowest = -1;

    template <auto... values> static const char* Spell() { return __PRETTY_FUNCTION__; }
    template <class E, int... index> static const char* SpellAll(std::integer_sequence<int, index...>) {
        return Spell<static_cast<E>(lowest + index)...>();
    }
    explicit EnumNames(std::string_view spelled);

    std::vector<std::pair<int, std::string>> names;
};

template <class E> std::string EnumName(E value) {
    return EnumNames::Of<E>().Name(static_cast<int>(value));
}
