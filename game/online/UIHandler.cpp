/*
 * Turns friend requests and lobby invitations into phone messages, badges and one yes-or-no answer
 * for the phone. Requests arrive through the FriendsManager events that Created subscribes to,
 * while invitations are looked up in FriendsManager::lobbyInvitations frame by frame. The latest
 * message of each kind stays in request_ or invitation_, so that Frame can withdraw it once nobody
 * waits for an answer.
 */
#include "game/online/UIHandler.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/NotificationMaster.h"
#include "game/online/ConnectionManager.h"
#include "game/online/LobbyTest.h"
#include "game/online/PlayerName.h"
#include "game/online/friends/FriendsListPanel.h"
#include "game/online/friends/FriendsManager.h"
#include "game/online/friends/FriendsPanel.h"
#include "game/player/CityPlayer.h"
#include "game/ui/PhoneBuzz.h"
#include "game/ui/UIManager.h"
#include "game/ui/tabs/TabController.h"

namespace game {

REGISTER_COMPONENT(UIHandler);

namespace {

void Buzz(const PhoneBuzzNotifcation& news) {
	if (PhoneBuzz::Instance) PhoneBuzz::Instance->ShowNotification(news);
}

}  // namespace

void UIHandler::Created() {
	_friendsPanel->Init();
	_friendsListPanel->Init();
	FriendsManager::OnFriendRequestReceived.Add(
		this, [this](const rules::PlayerMiniProfileResult& profile, const std::string&) {
			TellOfRequest(profile.PlayerName);
		});
	FriendsManager::OnFriendRequestAccepted.Add(this, [](const rules::FriendMiniProfile& newFriend) {
		Buzz(PhoneBuzzNotifcation("Notice_FriendAccepted", PlayerName::Of(newFriend.PlayerName)));
	});
}

// Of each once, wherever the player is; but not on the way there.
void UIHandler::TellOfInvitations() {
	if (!CityPlayer::HasBegun() || (ConnectionManager::Instance && ConnectionManager::Instance->IsConnecting())) return;
	const bool isInLobby = LobbyTest::Instance && LobbyTest::Instance->IsInLobby();
	// Copied before the flags are set, so the copy still tells which invitations are new. The
	// early return above leaves the flags alone, so what comes in while connecting can still be
	// told afterwards.
	const auto invitations = FriendsManager::lobbyInvitations;
	for (auto& each : FriendsManager::lobbyInvitations) each.told = true;
	for (const auto& [lobby, playerName, told] : invitations) {
		if (told) continue;
		if (isInLobby) {
			_friendsListPanel->AskAboutInvitation(lobby, playerName);
		} else {
			invitation_ = PhoneBuzzNotifcation("Notice_LobbyInvite", PlayerName::Of(playerName));
			Buzz(invitation_);
		}
	}
}

// Many may ask at once. While the first still waits for an answer, one message stands for all others.
void UIHandler::TellOfRequest(const std::string& name) {
	constexpr double together = 60;  // seconds
	const double now = engine::Clock::RealNow();
	// Say requests come at 0, 10, 20 and 70 seconds and none is answered. The first is named and
	// sets namesAgainAt_ to 60, the second gives the message for several, the third is silent, and
	// the fourth is named again and starts a new minute.
	if (FriendsManager::OpenRequests() < 2 || now >= namesAgainAt_) {
		namesAgainAt_ = now + together;
		toldOfSeveral_ = false;
		request_ = PhoneBuzzNotifcation("Notice_FriendRequest", PlayerName::Of(name));
	} else if (!std::exchange(toldOfSeveral_, true)) {
		request_ = PhoneBuzzNotifcation("Notice_FriendRequests");
	} else {
		return;
	}
	Buzz(request_);
}

// What has been answered is no news any more.
void UIHandler::ShowOn(engine::Object& badge, bool waits, const PhoneBuzzNotifcation& news) {
	// The badge itself remembers the last frame, so this must come before SetActive. The message
	// is withdrawn on the change from on to off, not in each frame without a request.
	if (badge.IsSwitchedOn() && !waits && PhoneBuzz::Instance) PhoneBuzz::Instance->Withdraw(news);
	badge.SetActive(waits);
}

void UIHandler::Frame() {
	TellOfInvitations();
	ShowOn(*invitationWaits_, _friendsListPanel->HasInvitations(), invitation_);
	ShowOn(*requestWaits_, FriendsManager::IsAsked(), request_);
	const bool waits = HasNotifcation();
	// Stores the new answer while comparing the old one, so the phone checks its notifications
	// only when the answer changes.
	if (std::exchange(waits_, waits) == waits) return;
	if (UIManager::Instance) UIManager::Instance->notificationMaster->CheckNotifications();
}

bool UIHandler::HasNotifcation() {
	return FriendsManager::IsAsked() || _friendsListPanel->HasInvitations();
}

void UIHandler::OpenFriends() {
	friends_->SetActive(true);
	const int page = FriendsManager::IsAsked() ? 1 : 0;
	if (pages_->CurrentTab() != page) pages_->OpenTab(page);
}

}  // namespace game
