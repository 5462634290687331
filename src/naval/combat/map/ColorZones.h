#pragma once

#include "battle/Side.h"
#include "engine/render/drawables/MeshRenderer.h"
#include "engine/render/textures/Texture.h"
#include "engine/scene/Node.h"

namespace Tessaron {

/// The look of the territory map. A length in map units is a share of the map's side.
class ColorZonesSettings : public Component {
public:
    Color side1;                  ///< Of the far part, and of what side two paints.
    Color side2;                  ///< Of the near part, and of what side one paints.
    float startDeriveColor01 = 0; ///< The share of the map that starts in `side2`.
    Required<MeshRenderer> field; ///< Without a model or a mesh it shows the map on a square of side 1.
    float radiusShip = 0, radiusColony = 0;
    int sizeX = 256, sizeY = 128;
    Required<Node> zeroAxis; ///< Its local x and z, from 0 to 1, are the map.
    int sizeDist = 64;

    void Fields(FieldVisitor& v) override;
    void Check() const override;
};

/// Paints the sea in the colours of the two sides: ships and colonies paint a disc around themselves, which
/// stays until the other side paints it over. No rule reads it.
class ColorZones : public Tracked {
public:
    using Transforms = std::vector<Ref<Node>>;

    /// The owner keeps these up to date.
    Transforms sideShip1, sideShip2, sideColony1, sideColony2;

    explicit ColorZones(const Ref<ColorZonesSettings>& settings);

    /// Splits the map between the two colours.
    void Create();
    /// Paints for ever: one object a frame, and the texture once a round.
    Routine CalcZoneElementsAsync();
    /// Paints for these ships at once.
    void CalcZoneElements(const Transforms& sideOne, const Transforms& sideTwo);

    /// The pixels of a disc that lie on the map. The list is good until the next call.
    const std::vector<int>& RadiusPixel(float x, float y, float radius, float pixelX, float pixelY);
    void ChangeColor(const std::vector<int>& pixels, Color color);
    /// Writes the colours into the texture.
    void Apply();
    void Apply(const std::vector<int>& pixels, Color color);

private:
    Routine PaintSide(Side side, std::vector<Vec3> ships);
    void AddDisc(std::vector<int>& pixels, Vec3 position, float radius);

    Ref<ColorZonesSettings> settings;
    std::shared_ptr<Texture> colorMap;
    std::vector<Color> colors;
    std::vector<int> listPixelsSide1, listPixelsSide2, pixelsR;
    float sizePixelX, sizePixelY;
};

} // namespace Tessaron
