#include "game/online/UIHandler.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/NotificationMaster.h"
#include "game/online/LobbyTest.h"
#include "game/online/PlayerName.h"
#include "game/online/friends/FriendsListPanel.h"
#include "game/online/friends/FriendsManager.h"
#include "game/online/friends/FriendsPanel.h"
#include "game/ui/PhoneBuzz.h"
#include "game/ui/UIManager.h"
#include "game/ui/tabs/TabController.h"

namespace game {

REGISTER_COMPONENT(UIHandler);

namespace {

void Buzz(const char* news, const std::string& name) {
	if (PhoneBuzz::Instance) PhoneBuzz::Instance->ShowNotification(PhoneBuzzNotifcation(news, PlayerName::Of(name)));
}

}  // namespace

void UIHandler::Created() {
	_friendsPanel->Init();
	_friendsListPanel->Init();
	FriendsManager::OnFriendRequestReceived.Add(this,
												[](const rules::PlayerMiniProfileResult& profile, const std::string&) {
													Buzz("Notice_FriendRequest", profile.PlayerName);
												});
	FriendsManager::OnFriendRequestAccepted.Add(
		this, [](const rules::FriendMiniProfile& newFriend) { Buzz("Notice_FriendAccepted", newFriend.PlayerName); });
	FriendsManager::OnLobbyInviteReceived.Add(this, [](const rules::PrivateLobbyData&, const std::string& playerName) {
		if (!LobbyTest::Instance || !LobbyTest::Instance->IsInLobby()) Buzz("Notice_LobbyInvite", playerName);
	});
}

void UIHandler::Frame() {
	invitationWaits_->SetActive(_friendsListPanel->HasInvitations());
	requestWaits_->SetActive(FriendsManager::IsAsked());
	const bool waits = HasNotifcation();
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
