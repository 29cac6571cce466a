/*
 * Opens and closes the board's screen along with its object, and tells a real closing from a pause
 * behind a profile by two flags that Disabled reads.
 */
#include "game/career/board/LeaderboardUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/ui/Phone.h"
#include "game/ui/PlayerHUD.h"

namespace game {

REGISTER_COMPONENT(LeaderboardUI);

void LeaderboardUI::Created() {
	// They are raised when a profile opens and closes, too.
	GlobalEventSystem::Instance->Listen(GEvent::EmoteShopOpened, this, &LeaderboardUI::MakeRoomForProfile);
	GlobalEventSystem::Instance->Listen(GEvent::EmoteShopClosed, this, &LeaderboardUI::ComeBack);
}

void LeaderboardUI::Enabled() {
	if (!ConnectionValidator::Require(&Owner(), &engine::Object::SetActive, true)) return CloseLeaderboardPanel();
	isOpen_ = true;
	OnLeaderboardPanelOpened();
}

void LeaderboardUI::Disabled() {
	// A pause keeps isOpen_ and raises nothing. The exchange also keeps quiet about a screen that
	// didn't get past the check in Enabled.
	if (!isHiddenForProfile_ && std::exchange(isOpen_, false)) OnLeaderboardPanelClosed();
}

void LeaderboardUI::CloseLeaderboardPanel() {
	Owner().SetActive(false);
}

// The figure beside a profile would stand behind the board.
void LeaderboardUI::MakeRoomForProfile() {
	if (!IsActive()) return;
	// Must be set before the panel closes, because Disabled reads it to hold back the closed
	// event.
	isHiddenForProfile_ = true;
	CloseLeaderboardPanel();
	PlayerHUD::Current()->Phone()->ClosePhoneMenu();
}

void LeaderboardUI::ComeBack() {
	if (std::exchange(isHiddenForProfile_, false)) Owner().SetActive(true);
}

}  // namespace game
