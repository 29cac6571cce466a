#pragma once

#include "engine/input/ActionMap.h"
#include "engine/scene/Component.h"

namespace game {

// A car that whoever stands beside it can get into, drive and leave again.
class ProvingCar : public engine::Component {
public:
	void Board(engine::Object& driver);
	void Leave();

protected:
	void Frame() override;

private:
	void SetOnFoot(bool onFoot);

	glm::vec3 seat_{0};                  // in the car's space
	engine::Ref<engine::Object> chase_;  // the camera that follows it, active while somebody drives

	std::optional<engine::ActionMaps> input_;
	engine::Ref<engine::Object> driver_;

	BOOST_DESCRIBE_CLASS(ProvingCar, (engine::Component), (Leave), (), (seat_, chase_))
};

}  // namespace game
