#pragma once

#include "engine/scene/Calls.h"
#include "engine/scene/Component.h"

namespace game {

// Does what its file says when the player gets into a car, and when they get out.
class Car_Events : public engine::Component {
protected:
	void Enabled() override;
	void Disabled() override;

private:
	void PlayerRides() { engine::Run(OnCarEnter); }
	void PlayerLeaves() { engine::Run(OnCarExit); }

	engine::Calls OnCarEnter;
	engine::Calls OnCarExit;
	BOOST_DESCRIBE_CLASS(Car_Events, (engine::Component), (), (), (OnCarEnter, OnCarExit))
};

}  // namespace game
