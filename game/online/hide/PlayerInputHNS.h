#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"

namespace game {

// What a player wants to do in one tick of hide-and-seek.
struct HideNSeekInput {
	glm::vec2 direction{0};     // at most 1 long
	bool action = false;        // catch, or another shape
	bool secondAction = false;  // listen, or turn
	bool thirdAbility = false;  // run
	// Nothing at all from what can't be read: it comes from another machine.
	static HideNSeekInput From(const engine::Json& record);
};
BOOST_DESCRIBE_STRUCT(HideNSeekInput, (), (direction, action, secondAction, thirdAbility))

// Gathers it from the player's controls. A short press counts once.
class PlayerInputHNS : public engine::Component {
protected:
	void Started() override;
	void Frame() override;
	void Destroyed() override;

private:
	HideNSeekInput inputData;
	BOOST_DESCRIBE_CLASS(PlayerInputHNS, (engine::Component), (), (), ())
};

}  // namespace game
