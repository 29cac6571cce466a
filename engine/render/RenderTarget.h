#pragma once

#include <glm/glm.hpp>

#include <cstdint>
#include <memory>

#include "engine/render/Image.h"

namespace engine {

class Texture;

// A picture that a camera draws into, to be shown elsewhere or read back.
class RenderTarget {
public:
	explicit RenderTarget(glm::ivec2 size);
	~RenderTarget();
	RenderTarget(const RenderTarget&) = delete;
	RenderTarget& operator=(const RenderTarget&) = delete;

	glm::ivec2 Size() const { return size_; }
	const std::shared_ptr<Texture>& Picture() const { return texture_; }

	// From here on everything is drawn into it. Rows run from the top down, so the view must be turned over.
	void Begin();
	// Puts what was drawn into the picture.
	void Finish();
	// Brings the finished picture to the window, as it is.
	void Show() const;
	// Of the finished picture; waits until all is drawn.
	Image Read();

private:
	void Make();
	void Forget();

	glm::ivec2 size_;
	std::shared_ptr<Texture> texture_;
	// Drawing happens with several samples a pixel, for smooth edges, and is then brought together.
	uint32_t frame_ = 0;
	uint32_t colour_ = 0;
	uint32_t depth_ = 0;
	uint32_t finished_ = 0;
	int generation_ = 0;
};

}  // namespace engine
