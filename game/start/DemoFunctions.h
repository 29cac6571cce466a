#pragma once

#include "engine/animation/AnimationClip.h"
#include "engine/scene/Component.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/pools/GameObjectPool.h"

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
	void ThrowBall();  // the arm lets go of it by itself, not where somebody aims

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
	engine::Asset<GameObjectPool> balls;
	engine::Asset<engine::AnimationClip> throwing;

	PlayerData nobody_;

	BOOST_DESCRIBE_CLASS(DemoFunctions, (engine::Component), (HitPlayer, ThrowBall), (),
						 (controlsHud, player_Input, player, npc1, npc2, playerEmoteShop, player_Emote, balls,
						  throwing))
};

}  // namespace game
