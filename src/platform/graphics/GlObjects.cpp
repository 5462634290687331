/*
 * Wraps OpenGL buffers, textures, programs and framebuffers, making each name in a constructor and
 * deleting it in the destructor. A target draws into a texture or, with several samples, into a
 * renderbuffer that shaders cannot sample; depth kept beside colour is a renderbuffer too. Writing
 * to a buffer or texture, or setting a program's value, binds that object and leaves it bound. The
 * target's constructor, by contrast, puts the draw framebuffer back, so making one does not
 * redirect drawing.
 */
#include "platform/graphics/GlObjects.h"

#include "platform/graphics/DriverLeaks.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <stdexcept>

namespace {

// The driver keeps a texture as stored; given and number describe the layout of the bytes handed
// to it.
struct GlFormat {
    GLint stored;
    GLenum given, number;
};

/// Blue first, the only order for which the software driver has its short cuts.
constexpr GlFormat likeAWindow{GL_RGBA, GL_BGRA, GL_UNSIGNED_BYTE};

GlFormat ToGl(Gpu::Format format) {
    if (format == Gpu::Format::Depth)
        return {GL_DEPTH_COMPONENT16, GL_DEPTH_COMPONENT, GL_UNSIGNED_SHORT};
    if (format == Gpu::Format::Red)
        return {GL_R8, GL_RED, GL_UNSIGNED_BYTE};
    return {GL_RGBA8, GL_RGBA, GL_UNSIGNED_BYTE};
}

/// Answers what the compiler had to say.
std::string AttachShader(GLuint program, GLenum stage, std::string_view source) {
    // GLSL wants the version before all else. The line directive makes error messages count from
    // the first line of the caller's source.
    const std::string text = "#version 330 core\n#line 1\n" + std::string(source);
    const char* start = text.c_str();
    const GLuint shader = glCreateShader(stage);
    glShaderSource(shader, 1, &start, nullptr);
    glCompileShader(shader);
    char message[2048] = "";
    glGetShaderInfoLog(shader, sizeof message, nullptr, message);
    glAttachShader(program, shader);
    // This only marks the shader; it lives on while attached and is freed once DetachShaders
    // releases it.
    glDeleteShader(shader);
    return message;
}

/// A linked program needs them no longer, and the driver keeps megabytes for them.
void DetachShaders(GLuint program) {
    GLuint shaders[2] = {};
    glGetAttachedShaders(program, std::size(shaders), nullptr, shaders);
    for (GLuint shader : shaders)
        glDetachShader(program, shader);
}

} // namespace

GlBuffer::GlBuffer() {
    glGenBuffers(1, &id);
}

GlBuffer::~GlBuffer() {
    glDeleteBuffers(1, &id);
}

void GlBuffer::WriteBytes(std::span<const std::byte> bytes) {
    // Index data is uploaded through this binding point as well, because binding it as
    // GL_ELEMENT_ARRAY_BUFFER would change the bound vertex array.
    glBindBuffer(GL_ARRAY_BUFFER, id);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(bytes.size()), bytes.data(), GL_DYNAMIC_DRAW);
}

GlTexture::GlTexture(const Gpu::TextureSettings& settings, bool ofTarget) : format(settings.format) {
    const auto [stored, given, number] = ofTarget && format == Gpu::Format::Rgba ? likeAWindow : ToGl(format);
    glGenTextures(1, &id);
    glBindTexture(GL_TEXTURE_2D, id);
    glTexImage2D(GL_TEXTURE_2D, 0, stored, settings.width, settings.height, 0, given, number, nullptr);
    // OpenGL's default minifying filter expects mipmaps, and a texture without them would be
    // incomplete, so the filter is set even for plain use.
    for (GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glTexParameteri(GL_TEXTURE_2D, filter, settings.smooth ? GL_LINEAR : GL_NEAREST);
    for (GLenum axis : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D, axis, settings.repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE);
    // Sampling now yields the outcome of a depth comparison, which a sampler2DShadow relies on.
    if (format == Gpu::Format::Depth)
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
}

GlTexture::~GlTexture() {
    glDeleteTextures(1, &id);
}

void GlTexture::Write(Gpu::Area area, const void* pixels) {
    const GlFormat gl = ToGl(format);
    glBindTexture(GL_TEXTURE_2D, id);
    glTexSubImage2D(GL_TEXTURE_2D, 0, area.x, area.y, area.width, area.height, gl.given, gl.number, pixels);
}

void GlTexture::MakeMipmaps() {
    const DriverLeaks notOurs{};
    glBindTexture(GL_TEXTURE_2D, id);
    glGenerateMipmap(GL_TEXTURE_2D);
    // From here on shrinking blends between levels, even if smooth was false. A later Write alters
    // level 0 only, so the smaller copies stay old until this runs again.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
}

GlProgram::GlProgram(std::string_view vertex, std::string_view fragment) : id(glCreateProgram()) {
    // Compile errors are not checked one by one: a broken shader makes the link fail, and the
    // remarks of both stages then go into one exception.
    std::string remarks = AttachShader(id, GL_VERTEX_SHADER, vertex);
    remarks += AttachShader(id, GL_FRAGMENT_SHADER, fragment);
    glLinkProgram(id);
    DetachShaders(id);
    GLint linked = GL_FALSE;
    glGetProgramiv(id, GL_LINK_STATUS, &linked);
    if (linked)
        return;
    char message[2048] = "";
    glGetProgramInfoLog(id, sizeof message, nullptr, message);
    // No destructor runs for an object whose constructor throws, so the program must be deleted
    // here.
    glDeleteProgram(id);
    throw std::runtime_error("A shader does not compile: " + remarks + message);
}

GlProgram::~GlProgram() {
    glDeleteProgram(id);
}

// Makes the program current, since glUniform calls write to the one in use, and looks each name up
// in OpenGL only once. An unused name is remembered as -1, which glUniform ignores.
int GlProgram::Select(const char* name) {
    glUseProgram(id);
    auto known = locations.find(std::string_view(name));
    if (known == locations.end())
        known = locations.emplace(name, glGetUniformLocation(id, name)).first;
    return known->second;
}

void GlProgram::Set(const char* name, int value) {
    glUniform1i(Select(name), value);
}

void GlProgram::Set(const char* name, float value) {
    glUniform1f(Select(name), value);
}

void GlProgram::Set(const char* name, glm::vec2 value) {
    glUniform2fv(Select(name), 1, &value.x);
}

void GlProgram::Set(const char* name, glm::vec3 value) {
    glUniform3fv(Select(name), 1, &value.x);
}

void GlProgram::Set(const char* name, glm::vec4 value) {
    glUniform4fv(Select(name), 1, &value.x);
}

void GlProgram::Set(const char* name, const glm::mat4& value) {
    // GLM stores matrices column by column, as OpenGL expects, so nothing is transposed.
    glUniformMatrix4fv(Select(name), 1, GL_FALSE, &value[0].x);
}

GlTarget::GlTarget(const Gpu::TargetSettings& settings) : Target(settings) {
    GLint current = 0;
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &current);
    glGenFramebuffers(1, &id);
    glBindFramebuffer(GL_FRAMEBUFFER, id);
    if (settings.samples > 1) {
        AttachStorage(GL_COLOR_ATTACHMENT0, GL_RGBA8, colorStorage);
    } else {
        const auto format = settings.color ? Gpu::Format::Rgba : Gpu::Format::Depth;
        content.emplace(Gpu::TextureSettings{settings.width, settings.height, format}, true);
        glFramebufferTexture2D(GL_FRAMEBUFFER, settings.color ? GL_COLOR_ATTACHMENT0 : GL_DEPTH_ATTACHMENT,
                               GL_TEXTURE_2D, content->id, 0);
    }
    if (!settings.color) {
        // With no colour attachment, OpenGL 3.3 treats the framebuffer as incomplete unless both
        // buffers are set to none.
        glDrawBuffer(GL_NONE);
        glReadBuffer(GL_NONE);
    } else if (settings.depth) {
        AttachStorage(GL_DEPTH_ATTACHMENT, GL_DEPTH_COMPONENT24, depthStorage);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, current);
}

// OpenGL ignores the name 0 of storage that was not made, and content deletes its own texture
// after this body. Deleting the framebuffer that is bound makes the window current.
GlTarget::~GlTarget() {
    glDeleteFramebuffers(1, &id);
    glDeleteRenderbuffers(1, &colorStorage);
    glDeleteRenderbuffers(1, &depthStorage);
}

void GlTarget::AttachStorage(unsigned attachment, unsigned format, unsigned& storage) {
    GLint most = 0;
    glGetIntegerv(GL_MAX_SAMPLES, &most);
    // Asking for more than the driver's limit is an error: 8 samples with a limit of 4 become 4.
    // One sample becomes 0, plain storage. Colour and depth get the same count, without which the
    // framebuffer would be incomplete.
    const int samples = settings.samples > 1 ? std::min(settings.samples, most) : 0;
    glGenRenderbuffers(1, &storage);
    glBindRenderbuffer(GL_RENDERBUFFER, storage);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, settings.width, settings.height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, attachment, GL_RENDERBUFFER, storage);
}
