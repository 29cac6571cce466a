/*
 * Fills a friend's row and passes its clicks on: the invite button fires OnLobbyInviteSent, the
 * profile button runs the callback given to Init.
 */
#include "game/online/friends/FriendInfoUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/online/PlayerName.h"

namespace game {

REGISTER_COMPONENT(FriendInfoUI);

void FriendInfoUI::Init(const rules::FriendMiniProfile& profile, std::function<void()> openProfile) {
	const bool online = profile.Status == 1;
	friendNameText->SetText(PlayerName::Of(profile.PlayerName));
	statusText->SetKey(online ? "Online" : "Offline");
	inviteToLobbyButton->Owner().SetActive(online);
	// The profile is captured by value, because a click comes after Init has returned and its
	// reference may have ended.
	inviteToLobbyButton->OnClick.Add(this, [this, profile] { OnLobbyInviteSent(profile, this); });
	playerProfileButton->OnClick.Add(this, std::move(openProfile));
}

void FriendInfoUI::DisableSendToLobbyButton() {
	inviteToLobbyButton->Owner().SetActive(false);
	sent_->SetActive(true);
}

}  // namespace game
