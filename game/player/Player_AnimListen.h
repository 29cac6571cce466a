#pragma once

#include "engine/scene/Component.h"

namespace game {

class PlayerControllor;
class Player_Pick;

// Hears from the movements of the body when the fist counts, when the phone is in the hand, and when the hand lets go.
class Player_AnimListen : public engine::Component {
public:
	void ActivateHitBox();
	void DeactivateHitBox();
	void ActivePhone();
	void DeactivatePhone();
	void CallThrowAction();

protected:
	void Created() override;

private:
	engine::Ref<PlayerControllor> _playerControllor;
	engine::Ref<Player_Pick> _playerPick;
	BOOST_DESCRIBE_CLASS(Player_AnimListen, (engine::Component),
						 (ActivateHitBox, DeactivateHitBox, ActivePhone, DeactivatePhone, CallThrowAction), (), ())
};

}  // namespace game
