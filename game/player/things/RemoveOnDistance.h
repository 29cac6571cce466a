#pragma once

#include "engine/scene/Component.h"

namespace game {

// Takes its object off the street once nobody has seen it for a while. What is in a hand stays.
class RemoveOnDistance : public engine::Component {
protected:
	void Frame() override;
	void BecameVisible() override { hidden = false; }
	void BecameInvisible() override;
	void Disabled() override { hidden = false; }

private:
	void Remove();

	bool hidden = false;
	float timeToRemove = 3;  // seconds
	float currentTime = 0;
	BOOST_DESCRIBE_CLASS(RemoveOnDistance, (engine::Component), (), (), (timeToRemove))
};

}  // namespace game
