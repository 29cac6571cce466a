#pragma once

#include <glm/glm.hpp>

namespace game {

// What the player's hands do in one frame. Directions lie in the plane: x right, z forward.
struct PlayerInputData {
	glm::vec3 moveInput{0};
	glm::vec3 throwInput{0};
	bool run = false;  // held
	bool attack = false;
	bool pick = false;
	bool drop = false;
	bool ride = false;
	bool interact = false;
	bool aim = false;
	bool Throw = false;  // lets go of what was aimed
};

}  // namespace game
