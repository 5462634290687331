/*
 * Makes a token's picture from a template and switches it on or off, as long as it exists.
 */
#include "screens/flyins/ResourceRender2D.h"

#include "engine/scene/Templates.h"

ResourceRender2D::ResourceRender2D(const Ref<Node>& pattern, std::string tag, const Ref<Node>& parent)
    : Tag(std::move(tag)), model(Instantiate(pattern, parent)) {}

void ResourceRender2D::SetShown(bool shown) {
    if (model)
        model->SetActive(shown);
}
