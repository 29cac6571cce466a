#pragma once

#include "engine/scene/Component.h"
#include "game/account/profile/PlayerData.h"

namespace game {

class NpcController;
class PlayerEmoteShop;
class PlayerOnScreenControls;
class Player_Emote;
class Player_Input;

// For developers: what the player and two people of the street need to be tried out without the game around them.
// Stands first in its scene, since the others ask for its services.
class DemoFunctions : public engine::Component {
public:
	void HitPlayer();

protected:
	void Created() override;
	void Started() override;

private:
	engine::Ref<PlayerOnScreenControls> controlsHud;
	engine::Ref<Player_Input> player_Input;
	engine::Ref<engine::Object> player;
	engine::Ref<NpcController> npc1;
	engine::Ref<NpcController> npc2;
	engine::Ref<PlayerEmoteShop> playerEmoteShop;
	engine::Ref<Player_Emote> player_Emote;

	PlayerData nobody_;

	BOOST_DESCRIBE_CLASS(DemoFunctions, (engine::Component), (HitPlayer), (),
						 (controlsHud, player_Input, player, npc1, npc2, playerEmoteShop, player_Emote))
};

}  // namespace game
