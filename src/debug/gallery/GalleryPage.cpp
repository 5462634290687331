/*
 * Connects actions to buttons, either ones that the page already has or ones made from a template
 * for its shelf.
 */
#include "debug/gallery/GalleryPage.h"

#include "engine/scene/Templates.h"

void GalleryPage::OnPress(std::string_view buttonName, std::function<void()> action) const {
    // The page must have a part of this name that carries a Button.
    Part(buttonName).Get<Button>()->onClick.Add(*this, std::move(action));
}

void GalleryPage::Shelve(const std::string& name, std::function<void()> action) const {
    const auto entry = Instantiate("gallery/Entry", Part("Shelf"));
    entry->GetInChildren<Label>()->ShowPlainText(name);
    entry->Get<Button>()->onClick.Add(*this, std::move(action));
}
