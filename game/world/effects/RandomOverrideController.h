#pragma once

#include "engine/animation/AnimationClip.h"
#include "engine/scene/Component.h"

namespace engine {
class Animator;
}

namespace game {

// Plays one of several clips, drawn each time its object appears.
class RandomOverrideController : public engine::Component {
public:
	void SetRandomAnimationClip();

protected:
	void Enabled() override;

private:
	std::string clipName;  // the clip that is replaced, and the state that plays it
	std::vector<engine::Asset<engine::AnimationClip>> clips;
	engine::Ref<engine::Animator> animator;

	BOOST_DESCRIBE_CLASS(RandomOverrideController, (engine::Component), (), (), (clipName, clips))
};

}  // namespace game
