#pragma once

#include "engine/scene/Component.h"

namespace game {

class EntityEmoji;

// The space around the player's car in which people had better watch out. It is a child of the car.
class CarThreat : public engine::Component {
public:
	void Enable();
	void Disable() { isPlayerInCar = false; }
	void PlayScaredEmoji();

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;
	void TriggerEntered(engine::Collider& other) override;
	void TriggerLeft(engine::Collider& other) override;

private:
	engine::Routine ShowScared();

	engine::Ref<EntityEmoji> emoji;
	bool isPlayerInCar = false;
	BOOST_DESCRIBE_CLASS(CarThreat, (engine::Component), (PlayScaredEmoji), (), ())
};

}  // namespace game
