#pragma once

#include "engine/data/DataFolder.h"
#include "engine/fields/NameIn.h"

/// The files of `data/templates`, for fields that name one without reading it.
struct TemplateFiles {
    static constexpr const char* entryKind = "template";

    static bool Has(const std::string& name) { return The<DataFolder>().Has("templates/" + name + ".json"); }
};

using TemplateName = NameIn<TemplateFiles>;
