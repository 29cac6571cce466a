#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace game {

class RecallCar;

// Shows on the map where the player's car can be called to.
class CarRecallHolder : public engine::Component {
public:
	void DrawRecallPoint();

private:
	std::vector<engine::Ref<RecallCar>> _carRecallPoints;
	BOOST_DESCRIBE_CLASS(CarRecallHolder, (engine::Component), (DrawRecallPoint), (), (_carRecallPoints))
};

}  // namespace game
