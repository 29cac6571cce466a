#pragma once

#include "engine/scene/Component.h"

namespace game {

class PlayerControllor;

// Tells the rest of the game what befalls the player.
class Player_GEvent : public engine::Component {
protected:
	void Enabled() override;
	void Disabled() override;

private:
	void TellHit(const std::string& npcId);
	void TellSlip();

	BOOST_DESCRIBE_CLASS(Player_GEvent, (engine::Component), (), (), ())
};

}  // namespace game
