/*
 * Builds a program from a corner and a pixel source and hands values to it by name. The
 * constructor compiles both stages behind a common head and links them, or throws with the
 * driver's log. After that, Use has to come before Set, as the values go to whichever program is
 * in use. Where a name lies is asked of the driver once and then remembered.
 */
#include "engine/render/Shader.h"

#include <epoxy/gl.h>

#include <stdexcept>

#include "engine/window/Window.h"

namespace engine {
namespace {

// The source goes into the message as well, since the line numbers in the log count from the head
// that was put before it.
uint32_t Compile(GLenum stage, const std::string& source) {
	const uint32_t shader = glCreateShader(stage);
	const char* text = source.c_str();
	glShaderSource(shader, 1, &text, nullptr);
	glCompileShader(shader);
	GLint sound = 0;
	glGetShaderiv(shader, GL_COMPILE_STATUS, &sound);
	if (sound) return shader;
	std::array<char, 2000> fault{};
	glGetShaderInfoLog(shader, fault.size(), nullptr, fault.data());
	throw std::runtime_error(fault.data() + ("\n" + source));
}

}  // namespace

Shader::Shader(std::string_view vertexSource, std::string_view pixelSource, std::span<const std::string_view> variants)
	: generation_(Window::Generation()) {
	std::string head = "#version 300 es\nprecision highp float;\nprecision highp int;\n";
	// The version has to stand first, so the names follow it: BONES and SOFT become "#define
	// BONES" and "#define SOFT", each on its own line, ahead of the source.
	for (const auto variant : variants) head += fmt::format("#define {}\n", variant);
	program_ = glCreateProgram();
	for (const auto& [stage, source] : {std::pair{GL_VERTEX_SHADER, vertexSource}, {GL_FRAGMENT_SHADER, pixelSource}}) {
		const uint32_t shader = Compile(static_cast<GLenum>(stage), head + std::string(source));
		glAttachShader(program_, shader);
		// While it is attached, this only marks the stage; it goes together with the program.
		glDeleteShader(shader);
	}
	glLinkProgram(program_);
	GLint sound = 0;
	glGetProgramiv(program_, GL_LINK_STATUS, &sound);
	if (sound) return;
	std::array<char, 2000> fault{};
	glGetProgramInfoLog(program_, fault.size(), nullptr, fault.data());
	throw std::runtime_error(fault.data());
}

Shader::~Shader() {
	// The number of a program means something only in the context that made it. In another
	// generation it might belong to a different program, so it is left alone.
	if (Window::Current() && generation_ == Window::Generation()) glDeleteProgram(program_);
}

void Shader::Use() const {
	glUseProgram(program_);
}

// A name that the program lacks gives -1, which is remembered too; OpenGL passes over values sent
// there.
int Shader::Place(const char* name) {
	const auto found = places_.find(std::string_view(name));
	if (found != places_.end()) return found->second;
	return places_[name] = glGetUniformLocation(program_, name);
}

void Shader::Set(const char* name, const glm::mat4& value) {
	glUniformMatrix4fv(Place(name), 1, GL_FALSE, &value[0][0]);
}
void Shader::Set(const char* name, const glm::vec4& value) {
	glUniform4fv(Place(name), 1, &value[0]);
}
void Shader::Set(const char* name, const glm::vec3& value) {
	glUniform3fv(Place(name), 1, &value[0]);
}
void Shader::Set(const char* name, const glm::vec2& value) {
	glUniform2fv(Place(name), 1, &value[0]);
}
void Shader::Set(const char* name, float value) {
	glUniform1f(Place(name), value);
}
void Shader::Set(const char* name, int value) {
	glUniform1i(Place(name), value);
}

}  // namespace engine
