#pragma once

#include "engine/scene/Component.h"

namespace game {

class FadeBlockingObject;

// Knows whether anything stands within its collider; then what it belongs to can't fade.
class FadeTrigger : public engine::Component {
public:
	bool CanFadeOut() const { return canFadeOut; }
	void SetFadeBlockingObject(FadeBlockingObject* fader) { _fadeBlockingObject = fader; }

protected:
	void TriggerEntered(engine::Collider& other) override;
	void TriggerLeft(engine::Collider& other) override;

private:
	std::vector<engine::Ref<engine::Object>> numberOfCollidedObjects;
	engine::Ref<FadeBlockingObject> _fadeBlockingObject;
	bool canFadeOut = true;

	BOOST_DESCRIBE_CLASS(FadeTrigger, (engine::Component), (), (), ())
};

}  // namespace game
