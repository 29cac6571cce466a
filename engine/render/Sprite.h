#pragma once

#include <glm/glm.hpp>

#include <memory>

#include "engine/render/Texture.h"

namespace engine {

class Drawing;

// A part of a texture to show somewhere, and the point in it that lies on the place where it is put.
struct Sprite {
	std::shared_ptr<Texture> texture;
	// Corners of the part, 0..1 from the top left.
	glm::vec2 from{0, 0};
	glm::vec2 to{1, 1};
	glm::vec2 pivot{0.5f, 0.5f};  // 0..1 from the lower left
	// In place of a texture: shapes and glyphs, for the interface.
	std::shared_ptr<const Drawing> drawing;

	static std::shared_ptr<Sprite> Of(Image image, glm::vec2 pivot = {0.5f, 0.5f}) {
		return std::make_shared<Sprite>(
			Sprite{std::make_shared<Texture>(std::move(image)), {0, 0}, {1, 1}, pivot, nullptr});
	}

	glm::vec2 Size() const {  // in pixels
		return texture ? (to - from) * glm::vec2(texture->Width(), texture->Height()) : glm::vec2(0);
	}
};

}  // namespace engine
