#pragma once

#include "engine/scene/Component.h"

namespace game {

class PlayerControllor;

// Hears from the movements of the body when the fist counts and when the phone is in the hand.
class Player_AnimListen : public engine::Component {
public:
	void ActivateHitBox();
	void DeactivateHitBox();
	void ActivePhone();
	void DeactivatePhone();

protected:
	void Created() override;

private:
	engine::Ref<PlayerControllor> _playerControllor;
	BOOST_DESCRIBE_CLASS(Player_AnimListen, (engine::Component),
						 (ActivateHitBox, DeactivateHitBox, ActivePhone, DeactivatePhone), (), ())
};

}  // namespace game
