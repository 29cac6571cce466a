#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"

namespace game {

// Something on the screen that works like a key or a stick: it moves the control that it names, and so the game needn't
// know whether a player uses fingers or a keyboard.
class OnScreenControl : public engine::Component {
public:
	const std::string& controlPathInternal() const { return m_ControlPath; }

protected:
	void Send(const glm::vec2& value) const;

private:
	std::string m_ControlPath;  // "<Gamepad>/leftStick"
	BOOST_DESCRIBE_CLASS(OnScreenControl, (engine::Component), (), (), (m_ControlPath))
};

}  // namespace game
