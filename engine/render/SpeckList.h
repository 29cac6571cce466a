#pragma once

#include <glm/glm.hpp>

#include <array>
#include <memory>
#include <span>
#include <vector>

#include "engine/base/Colour.h"

namespace engine {

class Texture;

struct SpeckVertex {
	glm::vec3 position;
	std::array<uint8_t, 4> colour;  // multiplied with its opacity
	glm::vec2 picture;
};

// The shapes of single particles.
enum class Spot { Disc, Soft, Ring, Star, Heart, Spark, Puff, Square };
BOOST_DESCRIBE_ENUM(Spot, Disc, Soft, Ring, Star, Heart, Spark, Puff, Square)

// The flat, unlit pieces of one picture: particles, trails, lines, pictures standing in the world.
class SpeckList {
public:
	struct Run {
		std::shared_ptr<Texture> texture;
		std::size_t first;
		std::size_t count;
	};
	struct Point {
		glm::vec3 place;
		float width;
		Colour colour;
	};

	SpeckList(const glm::mat4& view, const glm::vec3& eye);

	const glm::vec3& Eye() const { return eye_; }
	const glm::vec3& Right() const { return right_; }
	const glm::vec3& Up() const { return up_; }

	// Faces the viewer. With shine 1 it adds light instead of covering what is behind it.
	void AddSpot(const glm::vec3& centre, float size, float turnDegrees, const Colour& colour, Spot spot,
				 float shine = 0);
	// A band with its flat side towards the viewer, or lying on the ground. A soft one fades towards both edges.
	void AddBand(std::span<const Point> points, float shine = 0, bool lying = false, bool soft = false);
	// Corners from the lower left, against the clock.
	void AddPicture(const std::array<glm::vec3, 4>& corners, const std::shared_ptr<Texture>& texture, glm::vec2 from,
					glm::vec2 to, const Colour& colour);

	const std::vector<SpeckVertex>& Vertices() const { return vertices_; }
	const std::vector<Run>& Runs() const { return runs_; }

private:
	void AddQuad(const std::array<glm::vec3, 4>& corners, const std::array<Colour, 4>& colours, float shine,
				 glm::vec2 from, glm::vec2 to, const std::shared_ptr<Texture>& texture);

	glm::vec3 eye_;
	glm::vec3 right_;
	glm::vec3 up_;
	std::vector<SpeckVertex> vertices_;
	std::vector<Run> runs_;
};

}  // namespace engine
