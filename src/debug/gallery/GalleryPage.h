#pragma once

#include "debug/gallery/GalleryLog.h"
#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"

/// What the pages of the gallery share.
class GalleryPage : public Component {
protected:
    /// The node of that name at any depth in the page.
    Node& Part(std::string_view name) const { return *GetNode().FindBelow(name, Among::All); }
    void OnPress(std::string_view buttonName, std::function<void()> action) const;
    /// Adds a button for one entry of a library to the part "Shelf".
    void Shelve(const std::string& name, std::function<void()> action) const;
};
