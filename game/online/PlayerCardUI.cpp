/*
 * Fills the cards of other players and sends the friend requests, or the answers to them, that the
 * cards offer. SetInfo stores the id that the later calls send, so it must come first. Both tasks
 * wait for the backend's code under a loading cover, then change the card or tell the refusal in a
 * dialog.
 */
#include "game/online/PlayerCardUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"
#include "game/online/PlayerName.h"
#include "game/online/UIHandler.h"
#include "game/online/friends/FriendsManager.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(PlayerInfoUI);
REGISTER_COMPONENT(FriendRequestUI);

void PlayerCardUI::SetInfo(const rules::PlayerMiniProfileResult& profile, const std::string& playFabId) {
	id_ = playFabId;
	playerLevelText->SetText(std::to_string(profile.PlayerLevel));
	followersText->SetText(StringUtilities::Grouped(profile.FollowersAmount));
	playerProfileName->SetText(PlayerName::Of(profile.PlayerName));
}

void PlayerCardUI::TellRefusal(int code) {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	const std::map<int, std::string> reasons{
		{403, "FriendRequestRefused"}, {409, keys.PlayerAdded}, {429, "TooManyRequests"}, {507, "TooManyFriends"}};
	const auto reason = reasons.find(code);
	// A code outside the map, such as 500, gets the general connection error, while 429 opens
	// "Friends" with "TooManyRequests".
	if (reason == reasons.end())
		DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.ServerConnectionFailed);
	else
		DialogMenuMaster::Instance->OpenDialogSingleOption("Friends", reason->second);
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
	// The event doesn't belong to this card, so the id decides whether the new friend is the one
	// shown here.
	FriendsManager::OnFriendRequestAccepted.Add(this, [this](const rules::FriendMiniProfile& newFriend) {
		if (newFriend.PlayerId == id_) sent_->GetInChildren<engine::LocalizedText>()->SetKey("RequestAccepted");
	});
}

engine::Task<> PlayerInfoUI::SendRequest() {
	int code = 0;
	{
		// The inner block ends the cover's life before the card changes or a dialog opens.
		const InGameLoadingScreen::Cover cover;
		const auto answer = FriendsManager::AddFriendRequest(id_);
		code = co_await answer;
	}
	if (code == 200) co_return ShowSent();
	// After 409 the button is off, since asking again would bring nothing new; after other
	// refusals it stays as it was.
	if (code == 409) DisableAddButton();
	TellRefusal(code);
}

engine::Task<> FriendRequestUI::Answer(bool accept) {
	int code = 0;
	{
		const InGameLoadingScreen::Cover cover;
		const auto answer =
			accept ? FriendsManager::AcceptFriendRequest(id_) : FriendsManager::DeclineFriendRequest(id_);
		code = co_await answer;
	}
	// A refused answer leaves the card where it is, so the player can answer again.
	if (code != 200) co_return TellRefusal(code);
	Owner().Destroy();
	if (accept) Owner().GetInParents<UIHandler>()->OpenFriends();  // among whom the new one is, or at the next who asks
}

}  // namespace game
