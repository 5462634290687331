/*
 * GLSL for the meshes, their shadows, contact shadows, ribbons and the copy to the screen. The
 * mesh pair expects `TEXTURED`, `UNLIT` and `SOFT_SHADOWS` to be defined in front of it as needed.
 * Its vertex stage places and sways a corner, dyes it and mixes in flash and fog. Finishes 0 to 4
 * pick a dye, 5 keeps the plain colour, and from 6 on less shading is mixed with a fixed light.
 * Attribute locations must agree with the tables beside the draw calls.
 */
#include "engine/render/passes/WorldShaders.h"

// All shading is done for the vertex, once in the sun and once out of it. The pixel only looks the shadow up
// and darkens by the difference, which is what makes drawing in software bearable.
const char* const WorldShaders::meshVertex = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normalAndSway;
layout(location = 2) in vec4 colorAndFinish;
layout(location = 3) in vec2 uv;
layout(location = 4) in vec4 rowX;
layout(location = 5) in vec4 rowY;
layout(location = 6) in vec4 rowZ;
layout(location = 7) in vec3 side;
layout(location = 8) in vec3 sideDark;
layout(location = 9) in vec3 sideLight;
layout(location = 10) in vec3 accent;
layout(location = 11) in vec3 hair;
layout(location = 12) in vec4 tint;
layout(location = 13) in vec4 flash;

uniform mat4 toClip, toShadow;
uniform vec4 toFog, fogColor, uvPlacement;
uniform vec3 toSun, sun, sky, equator;
uniform float wind, worldScale, shadowOffset;

out vec4 lit;
#ifndef UNLIT
out vec4 shadow; // where in the map, and how much of its green a shadow takes
#endif
#ifdef TEXTURED
out vec2 texel;
#endif

vec3 Lighted(vec3 color, vec3 light) {
    vec3 root = sqrt(light);
    vec3 bent = root * (1.27 + root * (-.366 + root * .096)); // light to the power of 1 / 2.4
    return clamp((color + .055) * bent - .055, 0., 1.);
}

void main() {
    vec4 local = vec4(position, 1.);
    vec3 world = vec3(dot(rowX, local), dot(rowY, local), dot(rowZ, local));
    float phase = abs(fract(wind + (world.x * .19 + world.z * .07) / worldScale) * 2. - 1.);
    float bend = (phase * phase * (3. - 2. * phase) * 2. - 1.) * normalAndSway.w * .1 * worldScale;
    gl_Position = toClip * vec4(world + bend * vec3(1., 0., .3), 1.);

    float finish = colorAndFinish.a * 255.;
    vec3 dye = finish < .5 ? side : finish < 1.5 ? sideDark : finish < 2.5 ? sideLight : finish < 3.5 ? accent : hair;
    vec3 color = colorAndFinish.rgb * (finish < 4.5 ? dye / .8 : vec3(1.)) * tint.rgb;
    float fog = smoothstep(0., 1., dot(toFog, vec4(world, 1.))) * fogColor.a;
    float kept = (1. - flash.a) * (1. - fog);
    vec3 cover = mix(flash.rgb * flash.a, fogColor.rgb, fog);
#ifdef UNLIT
    lit = vec4(color * kept + cover, tint.a);
#else
    // Dividing by the squared scales keeps normals upright on what is stretched.
    vec3 given = normalAndSway.xyz / (rowX.xyz * rowX.xyz + rowY.xyz * rowY.xyz + rowZ.xyz * rowZ.xyz + 1e-12);
    vec3 normal = normalize(vec3(dot(rowX.xyz, given), dot(rowY.xyz, given), dot(rowZ.xyz, given)));
    float shading = finish < 5.5 ? 1. : finish < 6.5 ? .4 : .15;
    vec3 ambient = mix(equator, sky, .5 + .5 * normal.y) * shading +
                   (finish < 5.5 ? vec3(0.) : finish < 6.5 ? vec3(.46, .53, .61) : vec3(.9));
    vec3 direct = sun * max(dot(normal, toSun), 0.) * shading;
    lit = vec4(Lighted(color, ambient + direct) * kept + cover, tint.a);
    float shaded = Lighted(color, ambient).g * kept + cover.g;
    shadow = vec4((toShadow * vec4(world + normal * shadowOffset, 1.)).xyz, 1. - (shaded + .01) / (lit.g + .01));
#endif
#ifdef TEXTURED
    texel = uv * uvPlacement.xy + uvPlacement.zw;
#endif
}
)";

const char* const WorldShaders::meshFragment = R"(
in vec4 lit;
out vec4 pixel;
#ifdef TEXTURED
in vec2 texel;
uniform sampler2D picture;
uniform float cutoff;
#endif
#ifndef UNLIT
in vec4 shadow;
uniform vec3 shadowHue;
uniform sampler2DShadow shadowMap;
uniform float shadowTexel;

float Sunshine() {
#ifdef SOFT_SHADOWS
    float sum = 0.;
    for (int x = -1; x <= 1; ++x)
        for (int y = -1; y <= 1; ++y)
            sum += texture(shadowMap, shadow.xyz + vec3(x, y, 0.) * shadowTexel);
    return sum / 9.;
#else
    return texture(shadowMap, shadow.xyz);
#endif
}
#endif

void main() {
#ifdef UNLIT
    pixel = lit;
#else
    pixel = vec4(lit.rgb * (1. - shadowHue * (shadow.w * (1. - Sunshine()))), lit.a);
#endif
#ifdef TEXTURED
    vec4 drawn = texture(picture, texel);
    if (drawn.a < cutoff)
        discard;
    pixel *= vec4(drawn.rgb / max(drawn.a, .001), drawn.a);
#endif
}
)";

// Places corners as the mesh shader does but without the sway, so shadows keep still in the wind.
// The rows have the same locations there, which lets `MeshDrawer` feed both programs from one
// layout.
const char* const WorldShaders::shadowVertex = R"(
layout(location = 0) in vec3 position;
layout(location = 4) in vec4 rowX;
layout(location = 5) in vec4 rowY;
layout(location = 6) in vec4 rowZ;
uniform mat4 toClip;

void main() {
    vec4 local = vec4(position, 1.);
    gl_Position = toClip * vec4(dot(rowX, local), dot(rowY, local), dot(rowZ, local), 1.);
}
)";

// The map holds depth alone, which is written without any colour output.
const char* const WorldShaders::shadowFragment = "void main() {}";

// Corner numbers 0 to 3 become (-1, -1), (1, -1), (-1, 1) and (1, 1), in the order a strip needs.
// The two halves of `axes` are directions on the ground, in x and z, so the patch can be turned
// and stretched while it stays level.
const char* const WorldShaders::contactVertex = R"(
layout(location = 0) in vec3 center;
layout(location = 1) in vec4 axes;
layout(location = 2) in vec4 color;
uniform mat4 toClip;
out vec2 fromMiddle;
flat out vec4 tone;

void main() {
    fromMiddle = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2. - 1.;
    vec2 offset = axes.xy * fromMiddle.x + axes.zw * fromMiddle.y;
    gl_Position = toClip * vec4(center + vec3(offset.x, 0., offset.y), 1.);
    tone = color;
}
)";

// Darkest in the middle at .42 of the tone's alpha, .315 halfway out and nothing at the rim. In
// the corners the squared distance exceeds 1, and the bound keeps alpha from going negative.
const char* const WorldShaders::contactFragment = R"(
in vec2 fromMiddle;
flat in vec4 tone;
out vec4 pixel;

void main() {
    pixel = vec4(tone.rgb, tone.a * .42 * max(1. - dot(fromMiddle, fromMiddle), 0.));
}
)";

// Points arrive in world space. The tone is interpolated between them, which makes the fading
// along a ribbon gradual.
const char* const WorldShaders::ribbonVertex = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 color;
uniform mat4 toClip;
out vec4 tone;

void main() {
    gl_Position = toClip * vec4(position, 1.);
    tone = color;
}
)";

const char* const WorldShaders::ribbonFragment = R"(
in vec4 tone;
out vec4 pixel;

void main() {
    pixel = tone;
}
)";

// Two triangles over the whole target, made from the vertex number alone, so a draw needs a count
// of 6 and no buffers. The corners from 0 to 1 serve as texture coordinates too.
const char* const WorldShaders::screenVertex = R"(
const vec2 corners[6] = vec2[](vec2(0, 0), vec2(1, 0), vec2(0, 1), vec2(0, 1), vec2(1, 0), vec2(1, 1));
out vec2 at;

void main() {
    at = corners[gl_VertexID];
    gl_Position = vec4(at * 2. - 1., 0., 1.);
}
)";

// Looks up once for each pixel; how texels mix when the sizes differ is up to the texture's
// filter.
const char* const WorldShaders::copyFragment = R"(
in vec2 at;
uniform sampler2D picture;
out vec4 pixel;

void main() {
    pixel = texture(picture, at);
}
)";
