#pragma once

#include "engine/scene/Component.h"

namespace game {

// What the fan's clips call when there is something to hear.
class Follower_AnimListener : public engine::Component {
public:
	void PlayHighFiveInitiatedSound();
	void PlayHighFiveImpactSound();

private:
	BOOST_DESCRIBE_CLASS(Follower_AnimListener, (engine::Component),
						 (PlayHighFiveInitiatedSound, PlayHighFiveImpactSound), (), ())
};

}  // namespace game
