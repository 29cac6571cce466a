#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"

namespace game {

// What the city is like to the ear: now and then somebody calls from afar, a bird as a rule. Indoors all of it is
// muffled.
class Outdoors : public engine::Component {
protected:
	void Enabled() override;
	void Frame() override;
	void Disabled() override;

private:
	engine::Routine Call();
	void Muffle(float part) const;

	std::vector<engine::Asset<engine::SoundClip>> calls;
	glm::vec2 pause{1.5f, 7};     // seconds between them
	glm::vec2 distance{8, 25};    // metres
	float loudnessIndoors = -10;  // dB
	float lowPassIndoors = 500;   // Hz
	float inside_ = 0;            // 0..1

	BOOST_DESCRIBE_CLASS(Outdoors, (engine::Component), (), (),
						 (calls, pause, distance, loudnessIndoors, lowPassIndoors))
};

}  // namespace game
