/*
 * Builds the shader program for one kind of quad and describes how a `Quad` lies in memory. Each
 * program joins text that the kinds share with that kind's own declarations and bodies for `main`.
 * The vertex stage finds a corner of the quad from `gl_VertexID`, so the attributes must be the
 * same for all four corners, and it hands its values on in pixels where edges are to be softened.
 * The fragment stage turns these into coverage and multiplies the whole colour by it, alpha
 * included. Attribute locations in the shader text and in `Attributes` must change together.
 */
#include "engine/paint/painter/QuadShaders.h"

#include <string>

namespace {

// The two low bits of `gl_VertexID` choose the corner: 0 gives area.xy, 1 gives area.zy, 2 gives
// area.xw, 3 gives area.zw. Pixels count downwards while clip space goes up, hence the turned sign
// of y: on a screen of 800 by 600, pixel (200, 150) lands at (-0.5, 0.5). `PixelsPerUnit` is the
// root of the area that the axes span, so it is exact where both scale alike.
constexpr const char* vertexInputs = R"(
layout(location = 0) in vec4 axes;
layout(location = 1) in vec2 origin;
layout(location = 2) in vec4 area;
layout(location = 3) in vec4 shape;
layout(location = 4) in vec4 more;
layout(location = 5) in vec4 colors[6];
uniform vec2 screen;
#define PASS out

vec2 Place() {
    vec2 local = vec2((gl_VertexID & 1) == 0 ? area.x : area.z, (gl_VertexID & 2) == 0 ? area.y : area.w);
    vec2 pixel = origin + axes.xy * local.x + axes.zw * local.y;
    gl_Position = vec4((pixel / screen * 2.0 - 1.0) * vec2(1.0, -1.0), 0.0, 1.0);
    return local;
}
float PixelsPerUnit() { return sqrt(abs(axes.x * axes.w - axes.y * axes.z)); }
)";

// All lengths for `Cover` are in pixels, as its ramp is one pixel wide. With core (8, 3) and
// radius 2, the point (10, 0) gives q = (2, -3) and 2.5 - 2 = 0.5, so a pixel centred on the edge
// is half covered. The block takes the cover of a shifted box from that of its face to get the
// strips along its bottom and top.
constexpr const char* fragmentInputs = R"(
out vec4 result;
#define PASS in

// How much of the pixel a rounded box covers; `core` is its half size less the radius.
float Cover(vec2 p, vec2 core, float radius) {
    vec2 q = abs(p) - core;
    return clamp(radius + 0.5 - length(max(q, 0.0)) - min(max(q.x, q.y), 0.0), 0.0, 1.0);
}
)";

// `passed` is put into both stages, where `PASS` becomes `out` or `in`, so the two declarations
// cannot drift apart. The other two are the insides of `main`.
struct Source {
    const char *passed, *vertex, *fragment;
};

// shape: y of the two colours.
constexpr Source gradient{"PASS vec4 color;",
                          "color = mix(colors[0], colors[1], (Place().y - shape.x) / (shape.y - shape.x));",
                          "result = color;"};

// shape: half size, radius, outline. more: lip, edge, drop. colors: top, bottom, outline, lip, edge, shadow.
constexpr Source block{"PASS vec2 p; PASS vec4 face; flat PASS vec4 outer, inner, outline, lip, edge, "
                       "shadow; flat PASS float lipHeight;",
                       R"(
    vec2 local = Place();
    float scale = PixelsPerUnit();
    float faceRadius = max(shape.z - shape.w, 0.0);
    p = local * scale;
    face = mix(colors[0], colors[1], local.y / (2.0 * shape.y) + 0.5);
    outer = vec4(shape.xy - shape.z, shape.z, more.z) * scale;
    inner = vec4(shape.xy - shape.w - faceRadius, faceRadius, more.y) * scale;
    lipHeight = more.x * scale;
    outline = colors[2]; lip = colors[3]; edge = colors[4]; shadow = colors[5];
    )",
                       R"(
    float onFace = Cover(p, inner.xy, inner.z);
    float onLip = max(onFace - Cover(p + vec2(0.0, lipHeight), inner.xy, inner.z), 0.0);
    float onEdge = clamp(onFace - Cover(p - vec2(0.0, inner.w), inner.xy, inner.z), 0.0, onFace - onLip);
    float onBox = Cover(p, outer.xy, outer.z);
    float onShadow = max(Cover(p - vec2(0.0, outer.w), outer.xy, outer.z) - onBox, 0.0);
    result = face * (onFace - onLip - onEdge) + lip * onLip + edge * onEdge + outline * (onBox - onFace) +
             shadow * onShadow;
    )"};

// shape: factor and offset from its coordinates to the field's. more: units across the field's range, growth.
constexpr Source glyph{"PASS vec2 uv; flat PASS vec2 ramp; flat PASS vec4 color; uniform sampler2D field;",
                       R"(
    uv = Place() * shape.xy + shape.zw;
    ramp = vec2(more.x, more.y - more.x * 128.0 / 255.0) * PixelsPerUnit() + vec2(0.0, 0.5);
    color = colors[0];
    )",
                       "result = color * clamp(texture(field, uv).r * ramp.x + ramp.y, 0.0, 1.0);"};

// shape: as for a glyph. more: half size and radius of its frame. colors: tint, the darkest that a tint may
// give.
constexpr Source picture{
    "PASS vec2 uv, p; flat PASS vec3 frame, darkest; flat PASS vec4 tint; uniform sampler2D picture;",
    R"(
    vec2 local = Place();
    uv = local * shape.xy + shape.zw;
    p = local * PixelsPerUnit();
    frame = vec3(more.xy - more.z, more.z) * PixelsPerUnit();
    tint = colors[0];
    darkest = colors[1].rgb;
    )",
    R"(
    vec4 texel = texture(picture, uv);
    vec4 tinted = texel * tint;
    tinted.rgb = max(tinted.rgb, min(texel.rgb * tint.a, darkest * texel.a));
    result = tinted * Cover(p, frame.xy, frame.z);
    )"};

// A triangle from the origin down. shape: half width at the end, length.
constexpr Source ray{"PASS vec2 across; PASS vec4 color;",
                     R"(
    vec2 local = Place();
    across = vec2(local.x, local.y / shape.y * shape.x) * PixelsPerUnit();
    color = colors[0] * (1.0 - local.y / shape.y);
    )",
                     "result = color * clamp(across.y - abs(across.x) + 0.5, 0.0, 1.0);"};

} // namespace

// `kind` indexes the array unchecked, so it must be one of the five.
std::unique_ptr<Gpu::Program> QuadShaders::Make(Graphics& graphics, QuadKind kind) {
    // The order here must be that of the values of `QuadKind`. A new kind needs its entry at the
    // same place.
    const Source source = std::array{gradient, block, glyph, picture, ray}[size_t(kind)];
    // The inputs come first because they define `PASS`, which the declarations after them use.
    const auto join = [&](const char* inputs, const char* body) {
        return std::string(inputs) + source.passed + "\nvoid main() {\n" + body + "\n}\n";
    };
    return graphics.MakeProgram(join(vertexInputs, source.vertex), join(fragmentInputs, source.fragment));
}

// The first number of each entry is the location that the vertex text declares.
std::span<const Gpu::Attribute> QuadShaders::Attributes() {
    constexpr auto number = Gpu::Number::Float, byte = Gpu::Number::Byte;
    // A colour is four bytes, so the six follow at steps of 4. In the shader they are one array,
    // which takes a location for each element: 5 to 10.
    constexpr size_t colors = offsetof(Quad, colors);
    // Static, since the span returned points into it. The first entry reads four floats from
    // `axisX` on, so `Quad` must keep its second axis right behind the first.
    static constexpr Gpu::Attribute attributes[] = {{0, 4, number, offsetof(Quad, axisX)},
                                                    {1, 2, number, offsetof(Quad, origin)},
                                                    {2, 4, number, offsetof(Quad, area)},
                                                    {3, 4, number, offsetof(Quad, shape)},
                                                    {4, 4, number, offsetof(Quad, more)},
                                                    {5, 4, byte, colors},
                                                    {6, 4, byte, colors + 4},
                                                    {7, 4, byte, colors + 8},
                                                    {8, 4, byte, colors + 12},
                                                    {9, 4, byte, colors + 16},
                                                    {10, 4, byte, colors + 20}};
    return attributes;
}
