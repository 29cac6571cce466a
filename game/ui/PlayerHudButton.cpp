/*
 * Switches a HUD button between locked and open; both public calls end in SetOpen.
 */
#include "game/ui/PlayerHudButton.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/SpriteAsset.h"

namespace game {

REGISTER_COMPONENT(PlayerHudButton);

void PlayerHudButton::SetLocked() {
	SetOpen(false);
}

void PlayerHudButton::SetUnlocked() {
	SetOpen(true);
}

void PlayerHudButton::SetOpen(bool open) {
	// With forceHide the whole object comes and goes, and the lock image, sprite and button are
	// left alone.
	if (forceHide) return Owner().SetActive(open);
	lockedImage->Owner().SetActive(!open);
	// Without a sprite for this state the button keeps its present look.
	if (const engine::Sprite* look = (open ? activeSprite : inactiveSprite).Get()) ButtonImage->SetSprite(*look);
	Get<engine::Button>()->SetInteractable(open);
}

}  // namespace game
