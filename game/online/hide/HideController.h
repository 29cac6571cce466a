#pragma once

#include <vector>

#include "engine/session/NetworkBehaviour.h"
#include "game/online/hide/TwoThreshold.h"

namespace engine {
class AudioSource;
class MeshRenderer;
}  // namespace engine

namespace game::PropHunt {

// Somebody who looks like a thing of the place. Who stands still too long begins to shiver with fear.
class HideController : public engine::NetworkBehaviour {
public:
	int CurrentShape = 0;
	float ScaredMeter = 0;  // seconds of fear
	NETWORKED(CurrentShape, ScaredMeter)
	void ChangeBodyState();  // another shape
	float Fear() const;      // as it shows, 0..1

protected:
	void Spawned() override;
	void Tick(float seconds) override;
	void Frame() override;

private:
	void ChangeShape();

	engine::Ref<engine::MeshRenderer> bodyShape;
	engine::Ref<engine::AudioSource> rustle;
	float ScaredThreshold = 10;
	float maxScaredMeter = 15;
	TwoThreshold fearThreshold{4, 2, 1, 1};  // seconds of standing still until fear rises, and of moving until it sinks
	int shown_ = -1;

	BOOST_DESCRIBE_CLASS(HideController, (engine::NetworkBehaviour), (), (),
						 (bodyShape, rustle, ScaredThreshold, maxScaredMeter))
};

}  // namespace game::PropHunt
