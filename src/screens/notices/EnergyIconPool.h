#pragma once

#include "engine/scene/Node.h"

class Canvas;

/// Lends out the icons that fly from a house to the energy counter. It stands on the base page, and ends with
/// it.
class EnergyIconPool : public Component {
public:
    std::string iconTemplatePath = "UI/EnergyIcon";
    /// Without it the icons go on "CanvasBaza", or else on the first canvas of the scene.
    Ref<Canvas> canvasBazaUI;

    void Fields(FieldVisitor& v) override;
    void Awake() override;

    /// The pool of the page. A scene that has none gets one.
    static Ref<EnergyIconPool> Instance();

    /// An icon over that place of the world, behind all else on its canvas. Null without a canvas or a
    /// template.
    Ref<Node> GetIcon(Vec3 worldPos);
    /// The pixel at which the main camera shows that place.
    Vec3 WorldToCanvas(Vec3 world) const;
    void Release(const Ref<Node>& icon);

private:
    bool FindCanvasAndTemplate();

    Ref<Node> iconTemplate;
    std::vector<Ref<Node>> parked;
};
