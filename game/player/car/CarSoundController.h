#pragma once

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "engine/scene/LayerMask.h"
#include "engine/sound/SoundClip.h"

namespace engine {
class AudioSource;
class Car;
}  // namespace engine

namespace game {

// The player hears their car: the engine by its revolutions, and the tyres when they slide.
class CarSoundController : public engine::Component {
public:
	void PlayerInCar();
	void PlayerExitCar();

protected:
	void Created() override;
	void Frame() override;

private:
	float MaxRPM() const;
	float EngineRPM() const;
	void HearTyres(float slip);
	void Silence();

	float PitchOffset = 0.5f;
	float idleVolume_ = 0.45f;
	engine::Ref<engine::AudioSource> EngineSource;
	engine::Ref<engine::AudioSource> SlipSource;
	float MinSlipSound = 0.15f;  // below that the tyres are silent
	float MaxSlipForSound = 1;
	engine::Asset<engine::SoundClip> asphaltSlip_;
	engine::Asset<engine::SoundClip> groundSlip_;
	engine::LayerMask brakingGround_{0};  // grass and sand

	engine::Ref<engine::Car> CarController;
	bool inCar = false;
	BOOST_DESCRIBE_CLASS(CarSoundController, (engine::Component), (), (),
						 (PitchOffset, idleVolume_, EngineSource, SlipSource, MinSlipSound, MaxSlipForSound,
						  asphaltSlip_, groundSlip_, brakingGround_))
};

}  // namespace game
