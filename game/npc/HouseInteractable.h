#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"

namespace game {

enum class HouseInteractableType { WatchingTv, PlayingPc, Dancing, Idle };
BOOST_DESCRIBE_ENUM(HouseInteractableType, WatchingTv, PlayingPc, Dancing, Idle)

// A place in the house where the fan keeps itself busy, and with what.
class HouseInteractable : public engine::Component {
public:
	HouseInteractableType GetInteractableType() const { return houseInteractableType; }

	HouseInteractableType houseInteractableType = HouseInteractableType::Idle;
	engine::Ref<engine::Object> interactablePointOfInterest;  // what the fan looks at meanwhile
	engine::Ref<engine::Object> seat;  // a place for furniture; the fan sits there, or stands while there is none

private:
	BOOST_DESCRIBE_CLASS(HouseInteractable, (engine::Component),
						 (houseInteractableType, interactablePointOfInterest, seat), (), ())
};

}  // namespace game
