#pragma once

#include "engine/scene/OwnNode.h"

class Camera;
class Canvas;

/// While it is enabled, keeps a piece of the interface over something in the world.
class AddObjectToCanvasComponent : public Component {
public:
    Ref<Node> objectTemplate;
    std::string nameAnchor; ///< The path from the canvas to the piece's parent.
    std::string nameCanvas;
    Ref<Node> target;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void Update() override;
    void OnDisable() override { ui.reset(); }

private:
    OwnNode ui;
    Ref<Camera> cameraWorld;
    Ref<Canvas> canvas;
};
