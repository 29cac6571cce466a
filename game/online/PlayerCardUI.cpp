#include "game/online/PlayerCardUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/core/LocalizationKeys.h"
#include "game/online/PlayerName.h"
#include "game/online/UIHandler.h"
#include "game/online/friends/FriendsManager.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(PlayerInfoUI);
REGISTER_COMPONENT(FriendRequestUI);

void PlayerCardUI::SetInfo(const rules::PlayerMiniProfileResult& profile, const std::string& playFabId) {
	id_ = playFabId;
	playerLevelText->SetText(std::to_string(profile.PlayerLevel));
	followersText->SetText(std::to_string(profile.FollowersAmount));
	playerProfileName->SetText(PlayerName::Of(profile.PlayerName));
}

void PlayerCardUI::TellFailure() {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.ServerConnectionFailed);
}

void PlayerInfoUI::Add() {
	SendRequest();
}

void PlayerInfoUI::DisableAddButton() {
	addButton->SetInteractable(false);
}

void PlayerInfoUI::ShowSent() {
	DisableAddButton();
	sent_->SetActive(true);
	FriendsManager::OnFriendRequestAccepted.Add(this, [this](const rules::FriendMiniProfile& newFriend) {
		if (newFriend.PlayerId == id_) sent_->GetInChildren<engine::LocalizedText>()->SetKey("RequestAccepted");
	});
}

engine::Task<> PlayerInfoUI::SendRequest() {
	const auto answer = FriendsManager::AddFriendRequest(id_);
	const int code = co_await answer;
	const auto tell = [](const std::string& what) {
		DialogMenuMaster::Instance->OpenDialogSingleOption("Friends", what);
	};
	switch (code) {
		case 200: ShowSent(); break;
		case 409:
			DisableAddButton();
			tell(LocalizationKeys::Instance().PlayerAdded);
			break;
		case 403: tell("FriendRequestRefused"); break;
		default: TellFailure();
	}
}

engine::Task<> FriendRequestUI::Answer(bool accept) {
	const auto answer = accept ? FriendsManager::AcceptFriendRequest(id_) : FriendsManager::DeclineFriendRequest(id_);
	const bool done = co_await answer;
	if (!done) co_return TellFailure();
	Owner().Destroy();
	if (accept) Owner().GetInParents<UIHandler>()->OpenFriends();  // among whom the new one is, or at the next who asks
}

}  // namespace game
