/*
 * Each enabling finds the canvas by name, puts a copy of the template below the anchor and looks
 * up a camera; Update then places that copy over the target. Disabling drops the copy, so the next
 * enabling builds a new one.
 */
#include "foundation/spare/effects/AddObjectToCanvasComponent.h"

#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Canvas.h"
#include "foundation/ui/forms/OffsetUIElement.h"

COMPONENT(AddObjectToCanvasComponent, objectTemplate, nameAnchor, nameCanvas, target)

void AddObjectToCanvasComponent::OnEnable() {
    const auto page = The<Scene>().Find(nameCanvas);
    if (!page)
        throw Absent("there is no canvas \"" + nameCanvas + "\"");
    canvas = page->Get<Canvas>();
    ui = Instantiate(objectTemplate, page->Find(nameAnchor));
    cameraWorld = The<Scene>().Get<Camera>();
}

void AddObjectToCanvasComponent::Update() {
    // Once the target, the canvas or the copy is gone, nothing is moved.
    if (target && canvas && ui)
        OffsetUIElement::CalculateOffset(cameraWorld, *canvas, RectTransform::Of(*ui), target->Position());
}
