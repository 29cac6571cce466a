#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/PointerHandlers.h"

namespace game {

// Lets an element give way under the finger, also one that is turned round for languages that read from the right.
class ButtonAnimation : public engine::Component, public engine::PressHandler {
public:
	void PointerDown(const engine::PointerEvent&) override;

private:
	glm::vec3 scaleDownLTR{0.8f, 0.8f, 1};
	glm::vec3 originalScaleLTR{1, 1, 1};
	glm::vec3 scaleDownRTL{-0.8f, 0.8f, 1};
	glm::vec3 originalScaleRTL{-1, 1, 1};
	float duration = 0.05f;  // seconds, each way
	engine::Tween pressing_;
	BOOST_DESCRIBE_CLASS(ButtonAnimation, (engine::Component), (), (),
						 (scaleDownLTR, originalScaleLTR, scaleDownRTL, originalScaleRTL, duration))
};

}  // namespace game
