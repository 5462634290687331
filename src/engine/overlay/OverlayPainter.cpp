/*
 * Draws the triangle lists of Dear ImGui through the engine's graphics layer. The constructor
 * builds the shaders and uploads the font atlas once, so the fonts must have been added before.
 * Paint writes each list into the same two buffers and issues its commands before the next list
 * overwrites them.
 */
#include "engine/overlay/OverlayPainter.h"

#include <vector>

#include <imgui.h>

namespace {

// Positions count from the upper left, clip space from the middle with y upwards: 0, 0 becomes -1,
// 1.
constexpr const char* vertexShader = R"(
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 glyph;
layout(location = 2) in vec4 color;
uniform vec2 size;
out vec2 uv;
out vec4 tint;
void main() {
    uv = glyph;
    tint = color;
    gl_Position = vec4((position / size * 2.0 - 1.0) * vec2(1.0, -1.0), 0.0, 1.0);
})";

// The one channel is coverage and scales just the alpha. Plain shapes work too, as the library
// points them at a white texel of the atlas.
constexpr const char* fragmentShader = R"(
uniform sampler2D glyphs;
in vec2 uv;
in vec4 tint;
out vec4 result;
void main() { result = vec4(tint.rgb, tint.a * texture(glyphs, uv).r); })";

constexpr Gpu::Attribute attributes[] = {{0, 2, Gpu::Number::Float, offsetof(ImDrawVert, pos)},
                                         {1, 2, Gpu::Number::Float, offsetof(ImDrawVert, uv)},
                                         {2, 4, Gpu::Number::Byte, offsetof(ImDrawVert, col)}};

// Clip boxes are in units from the top, scissors in pixels from the bottom. On a 720 by 1280
// display drawn 540 wide, a box from 0, 0 to 436, 200 gets y = (1280 - 200) * 0.75 = 810 and a
// size of 327 by 150.
Gpu::Area Scissor(ImVec4 clip, ImVec2 size, Gpu::Area area) {
    glm::vec4 pixels =
        glm::vec4(clip.x, size.y - clip.w, clip.z - clip.x, clip.w - clip.y) * (area.width / size.x);
    glm::ivec4 whole = glm::max(glm::round(pixels), 0.f);
    return {area.x + whole.x, area.y + whole.y, whole.z, whole.w};
}

} // namespace

OverlayPainter::OverlayPainter(Graphics& graphics, ImFontAtlas& fonts)
    : graphics(graphics), program(graphics.MakeProgram(vertexShader, fragmentShader)),
      vertices(graphics.MakeBuffer()), indices(graphics.MakeBuffer()) {
    unsigned char* pixels = nullptr;
    int width = 0, height = 0;
    fonts.GetTexDataAsAlpha8(&pixels, &width, &height);
    glyphs = graphics.MakeTexture({width, height, Gpu::Format::Red});
    glyphs->Write({0, 0, width, height}, pixels);
}

void OverlayPainter::Paint(const ImDrawData& picture, Gpu::Area area) {
    program->Set("size", glm::vec2(picture.DisplaySize.x, picture.DisplaySize.y));
    for (const ImDrawList* list : std::span(picture.CmdLists, picture.CmdListsCount)) {
        vertices->Write(std::span(list->VtxBuffer.begin(), list->VtxBuffer.end()));
        // The library's indices are 16 bits wide by default and are widened one by one.
        indices->Write(std::vector<uint32_t>(list->IdxBuffer.begin(), list->IdxBuffer.end()));
        for (const ImDrawCmd& command : list->CmdBuffer) {
            graphics.Draw({.program = program.get(),
                           .vertices = {vertices.get(), sizeof(ImDrawVert), attributes, command.VtxOffset},
                           .indices = indices.get(),
                           .first = static_cast<int>(command.IdxOffset),
                           .count = static_cast<int>(command.ElemCount),
                           .textures = {glyphs.get()},
                           .blend = Gpu::Blend::Alpha,
                           .scissor = Scissor(command.ClipRect, picture.DisplaySize, area)});
        }
    }
}
