#pragma once

#include <glm/glm.hpp>

#include <cstdint>
#include <functional>
#include <future>

#include "engine/render/Image.h"

namespace engine {

// A picture for drawing. It reaches the graphics card when it is first drawn, so it can be made without a window.
class Texture {
public:
	enum class Look {
		Smooth,     // for photos and drawings, at any size
		Sharp,      // every pixel a square
		Repeating,  // smooth, and endless in both directions
		Drawn       // filled by a camera
	};

	explicit Texture(Image image, Look look = Look::Smooth);
	// Drawn beside the game, and waited for only when somebody wants to see it.
	Texture(glm::ivec2 size, std::function<Image()> draw);
	~Texture();
	Texture(const Texture&) = delete;
	Texture& operator=(const Texture&) = delete;

	int Width() const { return size_.x; }
	int Height() const { return size_.y; }
	const Image& Picture() const;

	// Replaces a part, or all with a picture of another size.
	void Change(int x, int y, const Image& part);
	void Replace(Image image);

	// The card's own name for it, ready to be bound. Needs a window.
	uint32_t Name();

private:
	void Upload();
	void SendSmaller() const;
	void Forget();

	Image& Own() { return const_cast<Image&>(Picture()); }

	glm::ivec2 size_;
	mutable std::future<Image> drawing_;
	mutable Image image_;
	Look look_;
	uint32_t name_ = 0;
	int generation_ = 0;
	// Rows that the card doesn't have yet.
	int dirtyFrom_ = 0;
	int dirtyTo_ = 0;
};

}  // namespace engine
