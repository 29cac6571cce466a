/*
 * Fills a friend's card, then fetches the code to show on it and lets the player copy that code or
 * end the friendship. Init must come first, since both requests use the id it stores. Removing
 * asks the backend, and only a confirmed removal fires OnFriendRemoved and destroys the card.
 */
#include "game/online/friends/FriendInfoProfileUI.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/window/Clipboard.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"
#include "game/online/PlayerName.h"
#include "game/online/friends/FriendsManager.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(FriendInfoProfileUI);

void FriendInfoProfileUI::Init(const rules::FriendMiniProfile& profile) {
	id_ = profile.PlayerId;
	friendName->SetText(PlayerName::Of(profile.PlayerName));
	friendId->SetText("");
	ShowCode();
	friendLevel->SetText(std::to_string(profile.PlayerLevel));
	followersAmount->SetText(StringUtilities::Grouped(profile.FollowersAmount));
	friendTitle->SetKey(profile.PlayerTitle);
}

engine::Task<> FriendInfoProfileUI::ShowCode() {
	const auto fetch = FriendsManager::GetPlayerMiniProfile(id_);
	const auto profile = co_await fetch;
	// Without a short code the id takes its place; FriendsManager::FindPlayer accepts either.
	code_ = profile.ShortCode.empty() ? id_ : profile.ShortCode;
	friendId->SetText(code_);
}

void FriendInfoProfileUI::Disable() {
	Owner().Destroy();
}

void FriendInfoProfileUI::InteractPlayerOptions() {
	friendActionsPanel->SetActive(!friendActionsPanel->IsSwitchedOn());
}

void FriendInfoProfileUI::CopyId() {
	engine::Clipboard::Set(code_);
}

void FriendInfoProfileUI::RemovePlayer() {
	Remove();
}

engine::Task<> FriendInfoProfileUI::Remove() {
	// Off before the wait, so that a second press can't send the request again; only a failure
	// turns it back on.
	removeButton->SetInteractable(false);
	bool removed = false;
	{
		// The inner block ends the cover's life before the error dialog opens.
		const InGameLoadingScreen::Cover cover;
		removed = co_await FriendsManager::RemoveFriend(id_);
	}
	if (!removed) {
		engine::Log::Info("failed to remove friend");
		removeButton->SetInteractable(true);
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.ServerConnectionFailed);
		co_return;
	}
	engine::Log::Info("friend removed succesfully");
	// Listeners run before Disable destroys the object that owns this event.
	OnFriendRemoved();
	Disable();
}

}  // namespace game
