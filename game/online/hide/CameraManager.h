#pragma once

#include "engine/scene/Component.h"

namespace game::PropHunt {

class HideController;

// Follows the player's character, or, once it was caught, the others who still hide.
class CameraManager : public engine::Component {
public:
	static inline engine::Ref<CameraManager> instance;
	// Stays where it is when nobody hides any more.
	void SetNextPlayer();
	const HideController* Watched() const;

protected:
	void Created() override { instance = this; }

private:
	BOOST_DESCRIBE_CLASS(CameraManager, (engine::Component), (), (), ())
};

}  // namespace game::PropHunt
