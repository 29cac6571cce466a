#pragma once

#include "engine/scene/Component.h"
#include "game/sound/SoundData.h"

namespace game {

class PlayerControllor;

// Lets the player's steps sound like what they tread on.
class Footing : public engine::Component {
protected:
	void Created() override;
	void Frame() override;

private:
	Ground Beneath() const;

	engine::Ref<PlayerControllor> player_;
	Ground ground_ = Ground::Stone;
	BOOST_DESCRIBE_CLASS(Footing, (engine::Component), (), (), ())
};

}  // namespace game
