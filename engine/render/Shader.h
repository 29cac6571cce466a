#pragma once

#include <glm/glm.hpp>

#include <cstdint>
#include <map>
#include <span>
#include <string>
#include <string_view>

namespace engine {

// A small program for the graphics card: how corners are placed and pixels coloured.
class Shader {
public:
	// The variants are names that the sources may ask for with #ifdef.
	Shader(std::string_view vertexSource, std::string_view pixelSource,
		   std::span<const std::string_view> variants = {});
	~Shader();
	Shader(const Shader&) = delete;
	Shader& operator=(const Shader&) = delete;

	void Use() const;
	// For the shader in use; names that it doesn't have are passed over.
	void Set(const char* name, const glm::mat4& value);
	void Set(const char* name, const glm::vec4& value);
	void Set(const char* name, const glm::vec3& value);
	void Set(const char* name, const glm::vec2& value);
	void Set(const char* name, float value);
	void Set(const char* name, int value);

private:
	int Place(const char* name);

	uint32_t program_ = 0;
	int generation_;
	std::map<std::string, int, std::less<>> places_;
};

}  // namespace engine
