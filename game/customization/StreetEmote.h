#pragma once

#include "engine/scene/Component.h"

namespace game {

class PlayerControllor;
class Player_Emote;

// Lets the player show their emote wherever they stand. Whoever walks on, strikes or falls has ended it.
class StreetEmote : public engine::Component {
public:
	// The chosen one; who has chosen none waves.
	void Perform();

protected:
	void Created() override;
	void Frame() override;

private:
	engine::Ref<PlayerControllor> player_;
	engine::Ref<Player_Emote> emote_;
	BOOST_DESCRIBE_CLASS(StreetEmote, (engine::Component), (Perform), (), ())
};

}  // namespace game
