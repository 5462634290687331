/*
 * Paints into an off-screen target of 400 by 400 pixels and reads the colours back, so the shaders
 * and the graphics beneath are tested along with the painter. Each case has an Easel of its own,
 * which begins a picture on black. A case paints, calls Finish and only then looks at pixels.
 */
#include "engine/paint/painter/Painter.h"

#include "engine/core/Globals.h"
#include "platform/graphics/GlGraphics.h"
#include "platform/window/SdlWindow.h"

#include <doctest/doctest.h>

namespace {

constexpr Color red{1, 0, 0}, green{0, 1, 0}, blue{0, 0, 1}, yellow{1, 1, 0}, white, black{0, 0, 0};
constexpr Rect whole{Vec2(0), Vec2(400)};

struct Easel {
    // Runs before the members are destroyed, so window and graphics still exist while the globals
    // are reset.
    ~Easel() { ResetGlobals(); }

    SdlWindow window{{.offScreen = true}};
    GlGraphics graphics;
    std::unique_ptr<Gpu::Target> target = graphics.MakeTarget({400, 400});
    Painter painter{graphics, blue};
    Pixels pixels;

    Easel() {
        graphics.DrawInto(target.get(), target->Whole());
        graphics.Clear(black.AsVec4(), false);
        painter.Begin(target->Whole());
    }

    void Finish() {
        painter.Flush();
        pixels = graphics.Read(*target);
    }

    std::string At(int x, int y) const {
        const uint8_t* pixel = pixels.At(x, y);
        return Color::Hex(pixel[0] << 16 | pixel[1] << 8 | pixel[2]).ToText();
    }

    int Count(Color color) const {
        int count = 0;
        // Looks at each seventh pixel, 22858 in all, so a count is about a seventh of the area.
        for (int i = 0; i < 400 * 400; i += 7)
            count += At(i % 400, i / 400) == color.ToText();
        return count;
    }
};

} // namespace

TEST_CASE_FIXTURE(Easel,
                  "a block has outline, edge, face, lip and shadow from top to bottom, and round corners") {
    const BlockLook look{red, red, white, blue, yellow, green, 40, 5, 10, 6, 8};
    painter.Block({}, {{50, 50}, {350, 350}}, whole, look);
    Finish();
    // From 50 down: outline to 55, edge to 61, face to 335, lip to 345, outline to 350, shadow to
    // 358.
    const std::pair<int, Color> column[] = {{48, black},  {52, white}, {58, yellow}, {64, red},
                                            {200, red},   {333, red},  {340, blue},  {347, white},
                                            {354, green}, {360, black}};
    for (const auto& [y, color] : column)
        CHECK_MESSAGE(At(200, y) == color.ToText(), y);
    CHECK(At(52, 200) == white.ToText());
    CHECK(At(54, 54) == black.ToText());
}

TEST_CASE_FIXTURE(Easel, "a large block that is half transparent shows no seams") {
    const Color veil = white.WithAlpha(0.4f);
    // Large enough to be split into a frame and a middle, with a scale that puts their borders
    // between pixels. White at 0.4 over black is 102, or 66 in hex; a gap or an overlap would
    // differ.
    painter.Block({.axisX = {1.03f, 0}, .axisY = {0, 1.03f}}, {{10.3f, 10.5f}, {380, 380}}, whole,
                  {.top = veil, .bottom = veil, .radius = 30});
    Finish();
    for (int i = 13; i < 388; ++i) {
        REQUIRE(At(200, i) == "#666666");
        REQUIRE(At(i, 200) == "#666666");
    }
}

TEST_CASE_FIXTURE(Easel, "a clip counts from the upper left") {
    painter.Gradient({.clip = {{0, 0}, {100, 50}}}, whole, red, red);
    Finish();
    CHECK(At(99, 49) == red.ToText());
    CHECK(At(100, 49) == black.ToText());
    CHECK(At(99, 50) == black.ToText());
}

TEST_CASE_FIXTURE(Easel, "text has its outline, and tags colour the letters they enclose") {
    const auto text = ShapedText(RichText::Parse("H<color=#FF0000>H</color>", 200)).Set({});
    painter.Text({}, text, {white, true});
    Finish();
    CHECK(Count(white) > 500);
    // The same letter twice, once in the look's white and once in the tag's red, so their areas
    // should nearly match.
    CHECK(Count(red) == doctest::Approx(Count(white)).epsilon(0.1));
    CHECK(Count(blue) > 1000);
}

TEST_CASE_FIXTURE(Easel, "drawings stay right when they are more or larger than the atlas holds") {
    const auto colorOf = [](int i) { return Color::Hex(i * 6 << 16).ToText(); };
    std::vector<std::string> drawings;
    // All are made before the first is painted: the painter knows drawings by address, and a
    // growing vector would move them.
    for (int i = 0; i < 40; ++i)
        drawings.push_back(fmt::format(
            R"(<svg width="8" height="8"><rect width="8" height="8" fill="{}"/></svg>)", colorOf(i)));
    // The atlas holds four of these at side 1024 and 25 at 2048, so it is renewed twice, once
    // growing and once not. The eighth drawing takes a texture of its own.
    for (int i = 0; i < 40; ++i)
        painter.Picture({}, Rect::At({i * 10, 0}, {10, 10}), whole,
                        painter.Drawing(drawings[i], i == 7 ? 1000 : 384));
    Finish();
    for (int i = 0; i < 40; ++i)
        CHECK(At(i * 10 + 5, 5) == colorOf(i));
}
