/*
 * Keeps the map as a list of colours, row by row, paints discs around ships and colonies into it,
 * and copies the list to the texture of `field`. The discs are gathered as pixel numbers first and
 * coloured together afterwards, either over many frames by `CalcZoneElementsAsync` or at once by
 * `CalcZoneElements`. `Side::First` is painted in the colour `side2`, and `Side::Second` in
 * `side1`. Old discs are not wiped: a pixel keeps its colour until something paints over it.
 */
#include "naval/combat/map/ColorZones.h"

#include "battle/sides/ViewBattlefield.h"
#include "engine/data/DataTable.h"

namespace Tessaron {

COMPONENT(ColorZonesSettings, side1, side2, startDeriveColor01, field, radiusShip, radiusColony, sizeX, sizeY,
          zeroAxis, sizeDist)

void ColorZonesSettings::Check() const {
    // The constructor divides by both sizes.
    RequireData(sizeX > 0 && sizeY > 0, "a map of at least one pixel");
}

ColorZones::ColorZones(const Ref<ColorZonesSettings>& settings)
    : settings(settings), colorMap(std::make_shared<Texture>(settings->sizeX, settings->sizeY)),
      colors(settings->sizeX * settings->sizeY, Color{0, 0, 0, 0}), sizePixelX(1.f / settings->sizeX),
      sizePixelY(1.f / settings->sizeY) {
    MeshRenderer& field = *settings->field;
    field.material.ownTexture = colorMap;
    if (!field.mesh && field.model.empty())
        field.mesh = std::make_shared<Mesh>(Mesh::Square());
}

void ColorZones::Create() {
    // Pixels count row by row, so the border runs along the rows: in a map of 10 by 10 with a
    // share of 0.5, pixels 0 to 50 get `side2`, which is five rows and one pixel.
    const float lastNear = settings->startDeriveColor01 * colors.size();
    for (size_t i = 0; i < colors.size(); ++i)
        colors[i] = i <= lastNear ? settings->side2 : settings->side1;
    Apply();
}

Routine ColorZones::CalcZoneElementsAsync() {
    while (true) {
        // The ships of both sides are read together, before the painting spreads over many frames.
        const auto ships1 = ::ViewBattlefield::PositionsOf(sideShip1),
                   ships2 = ::ViewBattlefield::PositionsOf(sideShip2);
        co_await PaintSide(Side::First, ships1);
        co_await PaintSide(Side::Second, ships2);
        if (!listPixelsSide1.empty() || !listPixelsSide2.empty())
            Apply();
        // With no ships and no colonies this is the only wait for a frame in the whole pass.
        co_await NextFrame();
    }
}

Routine ColorZones::PaintSide(Side side, std::vector<Vec3> ships) {
    const bool first = side == Side::First;
    auto& pixels = first ? listPixelsSide1 : listPixelsSide2;
    pixels.clear();
    for (const Vec3 position : ships) {
        AddDisc(pixels, position, settings->radiusShip);
        co_await NextFrame();
    }
    for (const Vec3 position : ::ViewBattlefield::PositionsOf(first ? sideColony1 : sideColony2)) {
        AddDisc(pixels, position, settings->radiusColony);
        co_await NextFrame();
    }
    ChangeColor(pixels, first ? settings->side2 : settings->side1);
}

void ColorZones::CalcZoneElements(const Transforms& sideOne, const Transforms& sideTwo) {
    const auto paint = [this](const Transforms& ships, std::vector<int>& pixels, Color color) {
        pixels.clear();
        for (const Vec3 position : ::ViewBattlefield::PositionsOf(ships))
            AddDisc(pixels, position, settings->radiusShip);
        ChangeColor(pixels, color);
    };
    paint(sideOne, listPixelsSide1, settings->side2);
    // Painted second, so it wins where the discs of both sides overlap.
    paint(sideTwo, listPixelsSide2, settings->side1);
    Apply();
}

void ColorZones::AddDisc(std::vector<int>& pixels, Vec3 position, float radius) {
    const Vec3 local = settings->zeroAxis->InverseTransformPoint(position);
    // The list behind `disc` is cleared by the next call of `RadiusPixel`, so its pixels are
    // copied out here.
    const auto& disc = RadiusPixel(local.x, local.z, radius, sizePixelX, sizePixelY);
    pixels.insert(pixels.end(), disc.begin(), disc.end());
}

const std::vector<int>& ColorZones::RadiusPixel(float x, float y, float radius, float pixelX, float pixelY) {
    pixelsR.clear();
    const int width = colorMap->Width(), height = colorMap->Height();
    const int64_t firstRow = Math::Truncate((y - radius) / pixelY);
    const int64_t firstColumn = Math::Truncate((x - radius) / pixelX);
    for (int k = 0; k < 2 * radius / pixelY; ++k) {
        for (int j = 0; j < 2 * radius / pixelX; ++j) {
            // Both are tested against the map below; without the column test, a disc over the side
            // edge would go on in a neighbouring row.
            const int64_t row = firstRow + k, column = firstColumn + j;
            // With a radius of 0.5, pixels of 0.25 and a centre at 0.5, 0.5, `dx` runs through
            // 0.5, 0.25, 0 and -0.25. The first is not below the radius and drops out, which
            // leaves columns and rows 1 to 3.
            const float dx = radius - j * pixelX, dy = radius - k * pixelY;
            if (row >= 0 && row < height && column >= 0 && column < width &&
                std::sqrt(dx * dx + dy * dy) < radius)
                pixelsR.push_back(static_cast<int>(row * width + column));
        }
    }
    return pixelsR;
}

void ColorZones::ChangeColor(const std::vector<int>& pixels, Color color) {
    for (const int pixel : pixels)
        colors.at(pixel) = color;
}

void ColorZones::Apply() {
    // The list has the order `y * width + x`, the same as the pixel numbers from `RadiusPixel`, so
    // one running pointer is enough.
    const Color* next = colors.data();
    for (int y = 0, width = colorMap->Width(); y < colorMap->Height(); ++y)
        for (int x = 0; x < width; ++x)
            colorMap->SetPixel(x, y, *next++);
}

void ColorZones::Apply(const std::vector<int>& pixels, Color color) {
    ChangeColor(pixels, color);
    Apply();
}

} // namespace Tessaron
