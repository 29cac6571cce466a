#pragma once

#include <boost/describe.hpp>

namespace game {

// The signs of what the player can do with the things of the city. Authored data stores the numbers.
enum class InteractableSprite {
	None,
	ToolsShop,
	PCCustomization,
	VideoEditor,
	CarShop,
	MeetAndGreet,
	Boombox,
	Cannon,
	Car,
	CheckIn,
	Highfive,
	CarSelection,
	TrophyBox
};
BOOST_DESCRIBE_ENUM(InteractableSprite, None, ToolsShop, PCCustomization, VideoEditor, CarShop, MeetAndGreet, Boombox,
					Cannon, Car, CheckIn, Highfive, CarSelection, TrophyBox)

}  // namespace game
