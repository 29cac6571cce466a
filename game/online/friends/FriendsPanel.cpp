/*
 * Runs the page where the player finds others by code and sees open friend requests. Opening it
 * fetches a profile for each entry of friendsData and makes a card for it, and closing it empties
 * both lists. playersInfoHolder notes whose cards the search and the sent requests have made, and
 * both look there before they add another. Init and Created attach listeners, while Enabled and
 * Disabled bracket each showing.
 */
#include "game/online/friends/FriendsPanel.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/InputField.h"
#include "engine/ui/LocalizedText.h"
#include "engine/window/Clipboard.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/core/LocalizationKeys.h"
#include "game/online/PlayerCardUI.h"
#include "game/online/friends/FriendsManager.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "game/ui/widgets/CellList.h"

namespace game {

REGISTER_COMPONENT(FriendsPanel);

namespace {

void TellError(const std::string& message) {
	DialogMenuMaster::Instance->OpenDialogSingleOption(LocalizationKeys::Instance().Error, message);
}

}  // namespace

void FriendsPanel::Init() {
	FriendsManager::OnFriendRequestReceived.Add(
		this, [this](const rules::PlayerMiniProfileResult& profile, const std::string& playFabId) {
			// While the page is closed nothing is lost: Enabled builds the requests from
			// friendsData, which has the new one by then.
			if (IsActive()) SpawnFriendRequest(profile, playFabId);
		});
}

void FriendsPanel::Created() {
	playerIdInput->OnSubmitted.Add(this, &FriendsPanel::Search);
}

void FriendsPanel::Enabled() {
	ownCode_->SetVariable("code", DataContainer::shortCodeId.c_str());
	ownCode_->Refresh();
	SpawnAndInitFriendsUI();
}

void FriendsPanel::Disabled() {
	EmptyList(*friendInfoParentContent);
	EmptyList(*friendRequestParentContent);
	// Goes with the emptied lists; ids left here would keep their cards from coming back on the
	// next opening.
	playersInfoHolder.clear();
	playerIdInput->SetText("");
}

void FriendsPanel::CopyOwnCode() {
	engine::Clipboard::Set(DataContainer::shortCodeId);
}

// --- finding somebody

void FriendsPanel::Search() {
	SearchForPlayer(playerIdInput->Text());
}

engine::Task<> FriendsPanel::SearchForPlayer(std::string code) {
	if (code.empty()) co_return;
	std::string playFabId;
	try {
		const auto search = FriendsManager::FindPlayer(std::move(code));
		// FindPlayer lets errors of the lookup through, unlike the profile requests, which report
		// a code instead.
		playFabId = co_await search;
	} catch (const std::exception&) {
		co_return TellError(LocalizationKeys::Instance().ServerConnectionFailed);
	}
	if (playFabId.empty()) co_return TellError("PlayerNotFound");
	const bool isOwn = playFabId == PlayFabLogin::LoggedInPlayer->PlayFabId;
	if (isOwn || playersInfoHolder.contains(playFabId)) co_return;
	if (FriendsManager::ContainsFriend(playFabId)) TellError(LocalizationKeys::Instance().PlayerAdded);
	const auto profile = co_await FriendsManager::GetPlayerMiniProfile(playFabId);
	// The page may have closed during the wait, with its lists already emptied.
	if (!IsActive()) co_return;
	if (profile.ResponseCode == 200)
		SpawnPlayerInfo(profile, playFabId);
	else
		TellError(profile.ResponseCode == 404 ? "PlayerNotFound" : LocalizationKeys::Instance().ServerConnectionFailed);
}

PlayerInfoUI& FriendsPanel::SpawnPlayerInfo(const rules::PlayerMiniProfileResult& profile,
											const std::string& playFabId) {
	auto& card = playerCard_->Spawn<PlayerInfoUI>(friendInfoParentContent);
	card.SetInfo(profile, playFabId);
	playersInfoHolder.insert(playFabId);
	return card;
}

// --- requests that wait

engine::Task<> FriendsPanel::SpawnAndInitFriendsUI() {
	// A copy, because requests that come or go during a wait would change the map under the loop.
	const auto requests = FriendsManager::friendsData;
	for (const auto& [playFabId, state] : requests) {
		const auto profile = co_await FriendsManager::GetPlayerMiniProfile(playFabId);
		if (!IsActive()) co_return;
		// A failed profile costs only its own card; the loop goes on to the next.
		if (profile.ResponseCode != 200)
			TellError(LocalizationKeys::Instance().ServerConnectionFailed);
		else if (state == 1)
			SpawnFriendRequest(profile, playFabId);
		else if (state == 0 && !playersInfoHolder.contains(playFabId))
			SpawnPlayerInfo(profile, playFabId).ShowSent();
	}
}

void FriendsPanel::SpawnFriendRequest(const rules::PlayerMiniProfileResult& profile, const std::string& playFabId) {
	requestCard_->Spawn<FriendRequestUI>(friendRequestParentContent).SetInfo(profile, playFabId);
}

}  // namespace game
