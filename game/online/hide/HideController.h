#pragma once

#include <vector>

#include "engine/session/NetworkBehaviour.h"

namespace engine {
class MeshRenderer;
}

namespace game::PropHunt {

// Somebody who looks like a thing of the place. Who stands still too long begins to glow with fear.
class HideController : public engine::NetworkBehaviour {
public:
	int CurrentShape = 0;
	float ScaredMeter = 0;  // seconds of fear
	NETWORKED(CurrentShape, ScaredMeter)
	void ChangeBodyState();  // another shape

protected:
	void Spawned() override;
	void StateChanged() override { ChangeShape(); }
	void Tick(float seconds) override;
	void Frame() override;

private:
	void ChangeShape();

	std::vector<std::string> AvailableShapes;  // models
	engine::Ref<engine::MeshRenderer> bodyShape;
	float ScaredThreshold = 10;
	float maxScaredMeter = 15;
	float stillness_ = 2;  // from 2 to 4; fear rises from 4 on until it is 2 again
	bool afraid_ = false;
	int shown_ = -1;

	BOOST_DESCRIBE_CLASS(HideController, (engine::NetworkBehaviour), (), (),
						 (AvailableShapes, bodyShape, ScaredThreshold, maxScaredMeter))
};

}  // namespace game::PropHunt
