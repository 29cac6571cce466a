#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace game {

// Whoever stands by when the player has finished a mission feels like clapping.
class Player_NpcClapping : public engine::Component {
protected:
	void Enabled() override;
	void Disabled() override;

private:
	void Clap();

	engine::Asset<engine::Template> clappingZone;
	float durationZone = 0.1f;  // seconds
	BOOST_DESCRIBE_CLASS(Player_NpcClapping, (engine::Component), (), (), (clappingZone, durationZone))
};

}  // namespace game
