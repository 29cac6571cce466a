#pragma once

#include <glm/glm.hpp>

#include <cstdint>
#include <map>
#include <memory>

namespace engine {

class Shader;
struct QuadList;

// Brings quads to the graphics card and draws them in their order, over what is there.
class InterfaceRenderer {
public:
	InterfaceRenderer();
	~InterfaceRenderer();

	void Draw(const QuadList& list, const glm::vec2& screen);
	// The last quad that hides all before it, and the world too.
	static constexpr std::size_t NothingHidden = ~std::size_t{0};
	static std::size_t FirstSeen(const QuadList& list, const glm::vec2& screen);
	// What it keeps on the card is still there.
	bool IsCurrent() const;

private:
	static void PointAt(std::size_t first);
	Shader& ShaderFor(int needs);

	std::map<int, std::unique_ptr<Shader>> shaders_;  // by what a quad needs
	int generation_;
	uint32_t quads_ = 0;  // what the card calls the buffer and its description
	uint32_t layout_ = 0;
};

}  // namespace engine
