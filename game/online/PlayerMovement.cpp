/*
 * Steers the local player's figure by the controls and only animates the figures of others.
 * Spawned settles which of the two a figure is, and Frame relies on that.
 */
#include "game/online/PlayerMovement.h"

#include "engine/base/Clock.h"
#include "engine/physics/CharacterMover.h"
#include "engine/scene/ClassInfo.h"
#include "game/player/controls/Controls.h"
#include "game/player/controls/GameInput.h"
#include "game/player/controls/InputManager.h"

namespace game::LobbyLogic {

REGISTER_COMPONENT(PlayerMovement);

void PlayerMovement::Spawned() {
	OnlineWalker::Spawned();
	_local = HasInputAuthority();
	if (_local) return Follow();
	Get<engine::CharacterMover>()->SetTrigger(true);  // nobody can bar somebody else's way
}

void PlayerMovement::Frame() {
	UpdateAnimation();
	if (!_local) return;
	const auto& controls = InputManager::GInputMap().Player;
	const bool free = Controls::Current().AreFree();
	// Walk is called with a zero way while the controls aren't free, rather than left out for that
	// frame.
	Walk(free ? controls.Movement.Value() : glm::vec2(0), controls.Run.IsPressed(), engine::Clock::Delta());
}

}  // namespace game::LobbyLogic
