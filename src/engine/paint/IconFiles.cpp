/*
 * Registers a check for icon files that rasterizes the SVG at 8 by 8.
 */
#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"
#include "platform/images/Svg.h"

namespace {

const DataKind icons("ui/icons/",
                     [](const std::string& path) { Svg::Rasterize(The<DataFolder>().ReadText(path), 8, 8); });

} // namespace
