#pragma once

#include "engine/paint/painter/Looks.h"

#include <map>
#include <string>

/// The looks of `data/ui/styles.json`, by name.
class BoxStyles {
public:
    static constexpr const char* entryKind = "style";

    BoxStyles();

    bool Has(const std::string& name) const { return styles.contains(name); }
    /// Plain white for a name that the table lacks.
    const BlockLook& Get(const std::string& name) const;

private:
    std::map<std::string, BlockLook> styles;
};
