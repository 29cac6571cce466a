#pragma once

#include <glm/glm.hpp>

#include <array>

#include "engine/scene/Component.h"

namespace engine {
struct Colour;
class LineRenderer;
}  // namespace engine

namespace game {

// For developers: draws which way somebody would go to avoid something that comes at him.
class AvoidTest : public engine::Component {
public:
	// Unit vector across the line between the two; none when they stand in one place.
	void CalculateAvoid();
	// Where to look for room on either side, in the world.
	void CalcualteAngle();

	engine::Ref<engine::Object> player;
	engine::Ref<engine::Object> obsticle;
	glm::vec3 escapeVector{1};
	float angle = 0;  // degrees to either side
	glm::vec3 CheckRightV{0};
	glm::vec3 CheckLeftV{0};

private:
	void Created() override;
	void Frame() override;
	glm::vec3 Towards() const;
	void Draw(std::size_t line, const glm::vec3& from, const glm::vec3& to, const engine::Colour& colour);

	std::array<engine::Ref<engine::LineRenderer>, 4> lines_;

	BOOST_DESCRIBE_CLASS(AvoidTest, (engine::Component), (player, obsticle, angle), (), ())
};

}  // namespace game
