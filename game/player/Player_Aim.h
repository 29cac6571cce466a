#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"

namespace game {

class PlayerControllor;
class Player_Input;
class Player_Pick;
class ThrowAim;

// Lets those aim who have no stick on the screen: with a mouse button held, towards whom or what the pointer is on; or
// with a gamepad's stick or the arrow keys. Letting go throws.
class Player_Aim : public engine::Component {
protected:
	void Created() override;
	void Frame() override;
	void Disabled() override;

private:
	bool AimWithMouse();
	glm::vec3 WayToPointer() const;
	glm::vec3 WayTo(const glm::vec3& place) const;

	engine::Ref<PlayerControllor> player_;
	engine::Ref<Player_Input> input_;
	engine::Ref<Player_Pick> hands_;
	engine::Ref<ThrowAim> aim_;
	bool held_ = false;   // a button of the mouse
	bool mouse_ = false;  // and it went down in the city
	bool aims_ = false;
	BOOST_DESCRIBE_CLASS(Player_Aim, (engine::Component), (), (), ())
};

}  // namespace game
