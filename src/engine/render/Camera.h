#pragma once

#include "engine/render/Viewpoint.h"
#include "engine/scene/Component.h"

class Ambience;
class Light;
class Texture;

/// The shape of the picture that the game is made for.
inline constexpr float portraitAspect = 9.f / 16;

/// Looks ahead from its node. Points on the screen are pixels of the `Display` from its upper left corner,
/// points of the viewport the same as 0…1; the z of either is the distance ahead of the camera.
class Camera : public Component {
public:
    /// From the bottom to the top. A picture narrower than `leastAspect` sees more of that, and as much
    /// across.
    float fieldOfView = 30;
    float orthographicSize = 0; ///< Half the height seen without perspective; 0 for perspective.
    float leastAspect = portraitAspect;
    float nearClip = 1;
    float farClip = 300;
    Color background = Color::Hex(0xD3ECEF);
    bool main = true; ///< Whether it may draw the screen.
    int order = 0;    ///< Of the enabled main cameras the highest draws it, and among equals the youngest.

    /// Where several worlds are alive: the root of the one that it shows and picks from. Without one, all.
    Ref<Node> world;
    /// Without them, the ones that were enabled last.
    Ref<Light> light;
    Ref<Ambience> ambience;

    /// While there is one, every picture is drawn into this as well.
    std::shared_ptr<Texture> targetTexture;

    /// The one that draws the screen and takes the pointer. Null without any.
    static Ref<Camera> Main();

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void OnDisable() override;

    Vec3 WorldToScreenPoint(Vec3 world) const;
    Vec3 WorldToViewportPoint(Vec3 world) const { return View().ToViewport(world); }
    Vec3 ScreenToWorldPoint(Vec3 screen) const;
    Vec3 ViewportToWorldPoint(Vec3 viewport) const { return View().FromViewport(viewport); }
    Vec2 ScreenToViewportPoint(Vec2 screen) const;
    Ray ScreenPointToRay(Vec2 screen) const { return ViewportPointToRay(ScreenToViewportPoint(screen)); }
    Ray ViewportPointToRay(Vec2 viewport) const { return View().RayThrough(viewport); }
    /// Whether any of the box may be in the picture.
    bool Sees(const Bounds& bounds) const { return View().Sees(bounds); }

    /// Whether the node belongs to its world.
    bool Shows(const Node& node) const;

    Viewpoint View() const;
    Viewpoint View(Vec2 pictureSize) const;
};
