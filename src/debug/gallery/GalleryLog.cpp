/*
 * Turns a report into one text that is both kept and shown.
 */
#include "debug/gallery/GalleryLog.h"

#include "engine/scene/Scene.h"

COMPONENT(GalleryLog, line)

void GalleryLog::Report(const std::string& exhibit, const std::string& what) {
    const auto log = The<Scene>().Get<GalleryLog>();
    // emplace_back returns the stored string, so the line shows exactly what is kept.
    log->line->AddValue(log->reports.emplace_back(exhibit + ": " + what));
}
