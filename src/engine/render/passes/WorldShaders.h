#pragma once

/// The GLSL of the world. Colours stay in sRGB throughout: only the amount of light is bent into it.
namespace WorldShaders {

/// May be preceded by definitions of TEXTURED, UNLIT and SOFT_SHADOWS.
extern const char* const meshVertex;
extern const char* const meshFragment;
extern const char* const shadowVertex;
extern const char* const shadowFragment;
extern const char* const contactVertex;
extern const char* const contactFragment;
extern const char* const ribbonVertex;
extern const char* const ribbonFragment;
extern const char* const screenVertex;
extern const char* const copyFragment;

} // namespace WorldShaders
