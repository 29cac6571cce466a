#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"

namespace game {

// Knows who sits in the car, and puts them out beside it.
class Car_Exit : public engine::Component {
public:
	engine::Object* Player() const { return player; }
	void SetPlayer(engine::Object* rider) { player = rider; }

	// Nothing happens in an empty car.
	void EjectPlayer();
	// Where a person has room to get out: left, right, in front, behind, or else on top.
	glm::vec3 CheckExits() const;

private:
	engine::Ref<engine::Object> player;
	BOOST_DESCRIBE_CLASS(Car_Exit, (engine::Component), (EjectPlayer), (), ())
};

}  // namespace game
