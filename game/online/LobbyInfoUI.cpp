/*
 * Fills in one invitation: the name passes through PlayerName::Of before it is shown, and each
 * button gets the caller's answer to run.
 */
#include "game/online/LobbyInfoUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/online/PlayerName.h"

namespace game {

REGISTER_COMPONENT(LobbyInfoUI);

void LobbyInfoUI::Init(const std::string& displayName, std::function<void()> accept, std::function<void()> decline) {
	friendNameText->SetText(PlayerName::Of(displayName));
	acceptButton->OnClick.Add(this, std::move(accept));
	declineButton->OnClick.Add(this, std::move(decline));
}

}  // namespace game
