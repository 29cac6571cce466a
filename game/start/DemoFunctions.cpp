/*
 * Wires a player, the controls and two people together by hand, then offers a hit and a throw to
 * try on them. Services are set up on creation, before Started connects the parts.
 */
#include "game/start/DemoFunctions.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ClassInfo.h"
#include "game/customization/PlayerEmoteShop.h"
#include "game/customization/Player_Emote.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/NpcController.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Hit.h"
#include "game/player/Player_Pick.h"
#include "game/player/controls/PlayerOnScreenControls.h"
#include "game/player/controls/Player_Input.h"
#include "game/player/things/Throwable.h"
#include "game/start/Bootstrap.h"

namespace game {

REGISTER_COMPONENT(DemoFunctions);

void DemoFunctions::Created() {
	Bootstrap::Services();
}

void DemoFunctions::Started() {
	player_Input->SetEnabled(true);
	// The controls and the emote shop may be left unset in a scene; player_Input may not.
	if (controlsHud) controlsHud->SetPlayerController(player->Get<PlayerControllor>());
	if (playerEmoteShop) playerEmoteShop->SetPlayerDataProxy(nobody_, player_Emote);
	// With one person missing, the other gets neither company nor a home.
	if (!npc1 || !npc2) return;
	npc1->Company->AddConectedNPC(npc2);
	npc2->Company->AddConectedNPC(npc1);
	for (NpcController* npc : {npc1.Get(), npc2.Get()}) {
		// Home is where each stands, and the way they face, at the start.
		npc->SetHome(npc->Owner().Position(), npc->Owner().Rotation());
	}
}

void DemoFunctions::HitPlayer() {
	player->Get<Player_Hit>()->TakeHit(player->Position(), "");
}

void DemoFunctions::ThrowBall() {
	auto& hands = *player->Get<Player_Pick>();
	// A ball comes from the pool only for empty hands; otherwise what is already held gets thrown.
	if (!hands.pickedItem) {
		engine::Object& ball = balls->Get();
		hands.PickUp(*ball.Get<Throwable>(), ball);
	}
	auto& arms = *player->Get<engine::Animator>();
	// The clip is put in place before the flag is raised, so that the throw finds it.
	arms.SetClip("An_Throw", throwing.Get());
	arms.SetBool("Throw", true);
}

}  // namespace game
