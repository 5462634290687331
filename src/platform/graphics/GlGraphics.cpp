/*
 * Carries out draw calls with OpenGL, using one vertex array that stays bound from the constructor
 * on. Draw sets the program, blending, depth, culling, scissor, attributes and given textures from
 * each call, so callers need not restore them. Only the set of enabled attribute arrays is
 * remembered between draws, to switch just those that differ. DrawInto, or Copy, which ends in it,
 * picks the framebuffer and viewport for the Clear and Draw calls that follow.
 */
#include "platform/graphics/GlGraphics.h"

#include "platform/graphics/DriverLeaks.h"
#include "platform/graphics/GlObjects.h"

#include <epoxy/gl.h>

namespace {

void Switch(GLenum feature, bool on) {
    on ? glEnable(feature) : glDisable(feature);
}

// Framebuffer 0 is the window, which is how a null target comes to mean it.
GLuint IdOf(const Gpu::Target* target) {
    return target ? static_cast<const GlTarget*>(target)->id : 0;
}

GLuint IdOf(const Gpu::Buffer* buffer) {
    return static_cast<const GlBuffer*>(buffer)->id;
}

void ApplyState(const Gpu::DrawCall& call) {
    Switch(GL_BLEND, call.blend != Gpu::Blend::Off);
    // Add keeps the target's alpha (source times 0 plus target times 1). Alpha builds up coverage
    // instead: 0.5 drawn over 0.5 gives 0.5 + 0.5 * (1 - 0.5) = 0.75.
    if (call.blend == Gpu::Blend::Add)
        glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE, GL_ZERO, GL_ONE);
    else if (call.blend == Gpu::Blend::Alpha)
        glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    else
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    Switch(GL_DEPTH_TEST, call.depth != Gpu::Depth::Off);
    // With Test, hidden pixels are still rejected but the depth buffer stays as it was.
    glDepthMask(call.depth == Gpu::Depth::TestAndWrite);
    Switch(GL_CULL_FACE, call.cull != Gpu::Cull::Off);
    glCullFace(call.cull == Gpu::Cull::Front ? GL_FRONT : GL_BACK);
    Switch(GL_SCISSOR_TEST, call.scissor.has_value());
    if (const auto& area = call.scissor)
        glScissor(area->x, area->y, area->width, area->height);
}

/// Answers a bit for each location that the stream feeds.
unsigned Bind(const Gpu::Stream& stream, GLuint divisor) {
    if (!stream.buffer)
        return 0;
    unsigned locations = 0;
    // glVertexAttribPointer records the buffer bound at that moment, so this must come first.
    glBindBuffer(GL_ARRAY_BUFFER, IdOf(stream.buffer));
    for (const Gpu::Attribute& attribute : stream.attributes) {
        constexpr GLenum numbers[] = {GL_FLOAT, GL_UNSIGNED_BYTE, GL_BYTE};
        // Bytes to the first record's attribute: first 10, stride 16 and offset 12 give 172.
        // Moving the pointer also lets instances start late, as OpenGL 3.3 draws have no base
        // instance.
        const size_t offset = stream.first * stream.stride + attribute.offset;
        glVertexAttribPointer(attribute.location, attribute.count, numbers[int(attribute.number)],
                              attribute.number != Gpu::Number::Float, GLsizei(stream.stride),
                              reinterpret_cast<const void*>(offset));
        // Divisor 0 steps once per vertex, 1 once per instance.
        glVertexAttribDivisor(attribute.location, divisor);
        locations |= 1u << attribute.location;
    }
    return locations;
}

} // namespace

GlGraphics::GlGraphics() {
    glGenVertexArrays(1, &vertexArray);
    glBindVertexArray(vertexArray);
    // Rows arrive without padding; under the default alignment of 4, a Red row 3 pixels wide would
    // be read as 4 bytes.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glDepthFunc(GL_LEQUAL);
    glDisable(GL_DITHER);
    const std::string_view driver = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    for (const char* name : {"llvmpipe", "softpipe", "Software"})
        software = software || driver.find(name) != driver.npos;
}

GlGraphics::~GlGraphics() {
    glDeleteVertexArrays(1, &vertexArray);
}

std::unique_ptr<Gpu::Buffer> GlGraphics::MakeBuffer() {
    return std::make_unique<GlBuffer>();
}

std::unique_ptr<Gpu::Texture> GlGraphics::MakeTexture(const Gpu::TextureSettings& settings) {
    return std::make_unique<GlTexture>(settings);
}

std::unique_ptr<Gpu::Program> GlGraphics::MakeProgram(std::string_view vertex, std::string_view fragment) {
    return std::make_unique<GlProgram>(vertex, fragment);
}

std::unique_ptr<Gpu::Target> GlGraphics::MakeTarget(const Gpu::TargetSettings& settings) {
    return std::make_unique<GlTarget>(settings);
}

void GlGraphics::DrawInto(Gpu::Target* target, Gpu::Area area) {
    glBindFramebuffer(GL_FRAMEBUFFER, IdOf(target));
    glViewport(area.x, area.y, area.width, area.height);
}

void GlGraphics::Clear(std::optional<glm::vec4> color, bool depth) {
    // A scissor or a closed depth mask left by the last draw would also limit glClear. The next
    // Draw sets both again.
    glDisable(GL_SCISSOR_TEST);
    glDepthMask(GL_TRUE);
    if (color)
        glClearColor(color->r, color->g, color->b, color->a);
    glClear((color ? GL_COLOR_BUFFER_BIT : 0) | (depth ? GL_DEPTH_BUFFER_BIT : 0));
}

void GlGraphics::BindStreams(const Gpu::DrawCall& call) {
    const unsigned wanted = Bind(call.vertices, 0) | Bind(call.instances, 1);
    // A bit in changed marks a location whose state differs: enabled 0b0111 and wanted 0b0101 give
    // 0b0010, so only location 1 is switched off. The loop ends past the highest such bit.
    for (unsigned location = 0, changed = wanted ^ enabledAttributes; changed >> location; ++location)
        if (changed >> location & 1)
            wanted >> location & 1 ? glEnableVertexAttribArray(location)
                                   : glDisableVertexAttribArray(location);
    enabledAttributes = wanted;
}

void GlGraphics::Draw(const Gpu::DrawCall& call) {
    // An empty draw is not counted and touches no OpenGL state.
    if (call.count == 0 || call.instanceCount == 0)
        return;
    const DriverLeaks notOurs{};
    ++drawCalls;
    glUseProgram(static_cast<GlProgram*>(call.program)->id);
    ApplyState(call);
    BindStreams(call);
    for (GLenum unit = 0; unit < call.textures.size(); ++unit) {
        // A unit without a texture keeps its earlier binding.
        if (!call.textures[unit])
            continue;
        glActiveTexture(GL_TEXTURE0 + unit);
        glBindTexture(GL_TEXTURE_2D, static_cast<const GlTexture*>(call.textures[unit])->id);
    }
    const GLenum shape = call.shape == Gpu::Shape::Triangles ? GL_TRIANGLES : GL_TRIANGLE_STRIP;
    if (!call.indices)
        return glDrawArraysInstanced(shape, call.first, call.count, call.instanceCount);
    // Indices are 32 bits wide, so a first of 6 starts at byte 24.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, IdOf(call.indices));
    glDrawElementsInstanced(shape, call.count, GL_UNSIGNED_INT,
                            reinterpret_cast<const void*>(call.first * sizeof(uint32_t)), call.instanceCount);
}

void GlGraphics::Copy(Gpu::Target& from, Gpu::Target* to, Gpu::Area area) {
    const DriverLeaks notOurs{};
    const Gpu::TargetSettings& source = from.settings;
    // OpenGL accepts only GL_NEAREST for depth, so smoothing is kept for colours that change size.
    // With several samples it refuses to stretch at all, so the area must then have the source's
    // size.
    const bool stretched = source.width != area.width || source.height != area.height;
    // The scissor would clip the blit too.
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, IdOf(&from));
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, IdOf(to));
    glBlitFramebuffer(0, 0, source.width, source.height, area.x, area.y, area.x + area.width,
                      area.y + area.height, source.color ? GL_COLOR_BUFFER_BIT : GL_DEPTH_BUFFER_BIT,
                      stretched && source.color ? GL_LINEAR : GL_NEAREST);
    // Read and draw framebuffers differ after the blit; this binds both to the destination and
    // sets its viewport.
    DrawInto(to, area);
}

Pixels GlGraphics::Read(Gpu::Target& target) {
    Pixels pixels(target.settings.width, target.settings.height);
    // Only the read binding moves, so drawing goes on into the same target afterwards.
    glBindFramebuffer(GL_READ_FRAMEBUFFER, IdOf(&target));
    glReadPixels(0, 0, pixels.width, pixels.height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.bytes.data());
    // OpenGL delivers the bottom row first, while Pixels keeps the top row first.
    pixels.FlipRows();
    return pixels;
}

void GlGraphics::Flush() {
    glFlush();
}

void GlGraphics::Finish() {
    glFinish();
}
