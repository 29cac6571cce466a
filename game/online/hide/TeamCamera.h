#pragma once

#include "engine/scene/Component.h"

namespace game::PropHunt {

class HideController;

// Follows the player's character, or, once it was caught, the others who still hide.
class TeamCamera : public engine::Component {
public:
	static inline engine::Ref<TeamCamera> instance;
	// Stays where it is when nobody hides any more.
	void SetNextPlayer();
	const HideController* Watched() const;

protected:
	void Created() override { instance = this; }

private:
	BOOST_DESCRIBE_CLASS(TeamCamera, (engine::Component), (), (), ())
};

}  // namespace game::PropHunt
