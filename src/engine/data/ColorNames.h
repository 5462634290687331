#pragma once

#include "engine/core/Color.h"

#include <map>
#include <string>

/// The colours of `data/ui/colors.json` by their roles ("paper", "gain", "lack"). Any colour in a data file,
/// and the colour tag of a text, may be such a name.
class ColorNames {
public:
    ColorNames();

    std::optional<Color> Find(std::string_view name) const;

    /// Throws `DataError` for colours that neither code nor another file names.
    void RefuseUnread() const;

private:
    std::map<std::string, Color, std::less<>> colors;
};

/// A colour that code names.
class NamedColor {
public:
    explicit NamedColor(const char* name);

    /// Throws `DataError` for a name that the table lacks.
    operator Color() const;

private:
    const char* name;
};

namespace Colors {

inline const NamedColor outline{"outline"}, shadow{"shadow"}, rays{"rays"}, paper{"paper"}, dim{"dim"},
    lack{"lack"}, mutedTint{"mutedTint"}, disabledTint{"disabledTint"};

} // namespace Colors
