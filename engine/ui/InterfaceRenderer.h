#pragma once

#include <glm/glm.hpp>

#include <cstdint>
#include <map>
#include <memory>
#include <vector>

#include "engine/render/Texture.h"

namespace engine {

class Backstage;
class Shader;
struct QuadList;

// Brings quads to the graphics card and draws them in their order, over what is there.
class InterfaceRenderer {
public:
	InterfaceRenderer();
	~InterfaceRenderer();

	// A part of the screen that a quad hides from all that is drawn before it.
	struct Solid {
		glm::ivec2 from, to;  // pixels
		float depth;          // what is hidden lies deeper
	};
	// Puts a list in order for drawing: without what is hidden, and quads of one kind together where that changes
	// nothing. Large opaque ones get a simple quad for their inner part, so that only their edge is worked out as a
	// rounded shape; these are the solids.
	static std::vector<Solid> Arrange(QuadList& list, const glm::vec2& screen);

	// Where the depth buffer has the solids.
	void Draw(const QuadList& list, const glm::vec2& screen);
	// The last quad that hides all before it, and the world too.
	static constexpr std::size_t NothingHidden = ~std::size_t{0};
	static std::size_t FirstSeen(const QuadList& list, const glm::vec2& screen);
	// Makes its usual shaders ready while the game begins.
	static void Prepare(Backstage& backstage);
	// What it keeps on the card is still there.
	bool IsCurrent() const;

private:
	static void PointAt(std::size_t first);
	Shader& ShaderFor(int needs);
	static void SetState();

	struct Sort {
		int needs;
		Texture::Look look;
		int side;  // pixels
	};
	static std::vector<Sort> UsualSorts();
	void MakeNextShader();
	void Try(const Sort& sort);

	std::map<int, std::unique_ptr<Shader>> shaders_;  // by what a quad needs
	int frames_ = 0;
	std::size_t made_ = 0;  // of the usual ones
	int generation_;
	uint32_t quads_ = 0;  // what the card calls the buffer and its description
	uint32_t layout_ = 0;
};

}  // namespace engine
