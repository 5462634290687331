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
    /// Throws `DataError` for a name that the table lacks.
    Color Get(std::string_view name) const;

private:
    std::map<std::string, Color, std::less<>> colors;
};
