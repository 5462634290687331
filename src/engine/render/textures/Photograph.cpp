/*
 * Takes a still picture of a template with the template's own camera. ReadSet reads a copy of it
 * and insists on a camera, which is all that Check needs. Take then places the camera, gathers the
 * drawables into a list, and draws them into a texture with the light and ambience of the set.
 */
#include "engine/render/textures/Photograph.h"

#include "engine/Display.h"
#include "engine/data/DataFolder.h"
#include "engine/render/Camera.h"
#include "engine/render/Drawable.h"
#include "engine/render/Light.h"
#include "engine/render/Renderer.h"
#include "engine/render/drawables/Livery.h"
#include "engine/scene/TemplateReader.h"

namespace {

OwnNode ReadSet(const Photograph& photograph) {
    const NumberedApart apart;
    const auto file = "templates/" + photograph.from;
    auto set = TemplateReader::Read(file + ".json");
    if (!set->GetInChildren<Camera>())
        throw DataError("expected a camera in \"" + file + "\"");
    return set;
}

} // namespace

void Photograph::Check() const {
    ReadSet(*this);
}

// Reads the template anew each time, so moving the camera changes nothing outside this picture.
Texture Photograph::Take() const {
    const OwnNode set = ReadSet(*this);
    const auto camera = set->GetInChildren<Camera>();
    Node& tripod = camera->GetNode();
    tripod.SetPosition(position.value_or(tripod.Position()));
    tripod.SetRotation(rotation.value_or(tripod.Rotation()));
    camera->fieldOfView = fieldOfView.value_or(camera->fieldOfView);

    // Nothing wakes in a set that is not put up, so the figures are dressed by hand.
    for (const auto& livery : set->GetAllInChildren<Livery>())
        livery->Awake();
    DrawList list;
    // The view is made after the camera has been moved and its field of view set, and with the
    // full size, whose proportions the smaller texture keeps.
    list.Begin(camera->View(size));
    for (const auto& drawable : set->GetAllInChildren<Drawable>())
        if (drawable->Enabled())
            drawable->Submit(list);

    WorldPass::Setting setting{.background = camera->background};
    if (const auto light = set->GetInChildren<Light>())
        setting.sun = *light;
    if (const auto ambience = set->GetInChildren<Ambience>())
        setting.atmosphere = ambience->atmosphere;
    // One share for both sides: 1080 by 1920 on a display 960 high becomes 540 by 960. A higher
    // display does not enlarge it.
    const Vec2 taken = size * std::min(The<Display>().size.y / size.y, 1.f);
    Texture texture(Math::CeilToInt(taken.x), Math::CeilToInt(taken.y));
    texture.mipmaps = false;
    The<Renderer>().DrawInto(texture, list, setting);
    return texture;
}
