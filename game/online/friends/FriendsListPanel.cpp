/*
 * Shows friends and lobby invitations, and carries out what the player decides about them. Each
 * opening fetches the friends anew and rebuilds rows_, while invitation rows stay in invitations_
 * and are matched against FriendsManager::lobbyInvitations, which holds the open ones. An
 * invitation that arrives either leads straight to joining or becomes a row; accepting it joins
 * the host's lobby or calls the host here. EndInvitation keeps the list in FriendsManager and the
 * row in step.
 */
#include "game/online/friends/FriendsListPanel.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/core/LocalizationKeys.h"
#include "game/online/ConnectionManager.h"
#include "game/online/LobbyInfoUI.h"
#include "game/online/LobbyTest.h"
#include "game/online/PlayerName.h"
#include "game/online/PrivateLobbyManager.h"
#include "game/online/UIHandler.h"
#include "game/online/friends/FriendInfoProfileUI.h"
#include "game/online/friends/FriendInfoUI.h"
#include "game/online/friends/FriendsManager.h"
#include "game/player/CityPlayer.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(FriendsListPanel);

namespace {

// Whoever is in a friend's lobby has others come there, but for somebody whom they have called and who invites in turn.
bool HasThemCome(const rules::PrivateLobbyData& lobby) {
	// With the player in friends' lobby A and an invitation to B, this is true unless they have
	// called B's host; in no such lobby, or for an invitation to A itself, it is false.
	const std::string here = ConnectionManager::FriendsLobby();
	return !here.empty() && here != lobby.lobbyId && !PrivateLobbyManager::HasInvited(lobby.lobbyHostPlayFabId);
}

}  // namespace

void FriendsListPanel::Init() {
	// Catches up on invitations that came before this panel began to listen.
	for (const auto& open : FriendsManager::lobbyInvitations) ShowInvitation(open.lobby, open.playerName);
	FriendsManager::OnLobbyInviteReceived.Add(this, &FriendsListPanel::CreateLobbyInvite);
	FriendsManager::OnFriendRequestAccepted.Add(this, [this](const rules::FriendMiniProfile&) {
		if (IsActive()) InitFriends();
	});
}

void FriendsListPanel::Enabled() {
	// Login clears FriendsManager's invitations without telling this panel, so rows left without
	// one go here.
	for (const auto& [code, row] : invitations_) {
		if (row && !FriendsManager::IsInvitedTo(code)) row->Destroy();
	}
	InitFriends();
}

void FriendsListPanel::Disabled() {
	RemoveFriends();
}

// --- friends

engine::Task<> FriendsListPanel::InitFriends() {
	loading_->SetActive(true);
	empty_->SetActive(false);
	const rules::FriendsMiniProfileResult list = co_await FriendsManager::GetFriendsListWithData();
	// The panel may have closed during the wait; the next opening fetches again.
	if (!IsActive()) co_return;
	loading_->SetActive(false);
	RemoveFriends();  // of an earlier answer
	if (list.ResponseCode == 200) {
		for (const rules::FriendMiniProfile& profile : list.friends) SpawnFriendInfo(profile);
	} else {
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.RetriveDataFailed);
	}
	ShowWhetherEmpty();
}

void FriendsListPanel::RemoveFriends() {
	for (const auto& row : rows_) {
		if (row) row->Owner().Destroy();
	}
	rows_.clear();
}

void FriendsListPanel::ShowWhetherEmpty() {
	// Rows destroyed singly, as after a removal, leave empty references that would otherwise count
	// as friends.
	std::erase_if(rows_, [](const auto& row) { return !row; });
	empty_->SetActive(rows_.empty() && !HasInvitations());
}

void FriendsListPanel::SpawnFriendInfo(const rules::FriendMiniProfile& profile) {
	auto& row = friendRow_->Spawn<FriendInfoUI>(profile.Status == 1 ? onlineFriendsContent : offlineFriendsContent);
	// The row is held as a Ref rather than a C++ reference, since a new answer can replace the
	// rows while the card is open.
	row.Init(profile, [this, profile, row = engine::Ref(&row)] { CreateFriendInfoAndSetData(profile, row); });
	row.OnLobbyInviteSent.Add(this, &FriendsListPanel::CallSendLobbyInvite);
	rows_.emplace_back(&row);
}

void FriendsListPanel::CreateFriendInfoAndSetData(const rules::FriendMiniProfile& profile,
												  engine::Ref<FriendInfoUI> row) {
	auto& card =
		profileCard_->Spawn<FriendInfoProfileUI>(&Owner().GetInParents<UIHandler>()->Owner());  // over all of it
	card.Init(profile);
	card.OnFriendRemoved.Add(this, [this, row] {
		if (row) row->Owner().Destroy();
		ShowWhetherEmpty();
	});
}

// --- invitations

void FriendsListPanel::CallSendLobbyInvite(const rules::FriendMiniProfile& profile, FriendInfoUI* row) {
	SendLobbyInvite(profile, row);
}

// Takes both by value, so that they last through the wait; the row may be gone by then and is
// tested before use.
engine::Task<> FriendsListPanel::SendLobbyInvite(rules::FriendMiniProfile profile, engine::Ref<FriendInfoUI> row) {
	const bool sent = co_await PrivateLobbyManager::SendLobbyInvite(std::move(profile));
	if (!sent) {
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.LobbyInviteFailed);
	} else if (row) {
		row->DisableSendToLobbyButton();
	}
}

void FriendsListPanel::ShowInvitation(const rules::PrivateLobbyData& lobby, const std::string& playerName) {
	// The lookup makes an empty entry for a new lobby; a repeated invitation finds the row still
	// there and adds no second one.
	auto& row = invitations_[lobby.lobbyId];
	if (row) return;
	auto& shown = inviteRow_->Spawn<LobbyInfoUI>(lobbyInvitesContent);
	row = &shown.Owner();
	shown.Init(
		playerName, [this, lobby] { AcceptInvite(lobby); }, [this, lobby] { EndInvitation(lobby); });
	empty_->SetActive(false);
}

void FriendsListPanel::EndInvitation(const rules::PrivateLobbyData& lobby) {
	FriendsManager::LobbyInviteAnswered(lobby);
	// Emptied before the row is destroyed, so that a later invitation to the same lobby gets a new
	// row.
	const auto row = std::exchange(invitations_[lobby.lobbyId], nullptr);
	if (row) row->Destroy();
}

void FriendsListPanel::CreateLobbyInvite(const rules::PrivateLobbyData& lobby, const std::string& playerName) {
	const std::string& host = lobby.lobbyHostPlayFabId;
	// Nobody is taken from other friends, nor anywhere before their city stands.
	const bool canGo = CityPlayer::HasBegun() && ConnectionManager::FriendsThere() <= 1;
	// A host whom the player has called or waits for is joined without a question; anybody else's
	// invitation waits as a row.
	if (canGo && (PrivateLobbyManager::HasInvited(host) || PrivateLobbyManager::IsWaitingFor(host))) {
		EndInvitation(lobby);
		PrivateLobbyManager::JoinLobby(lobby);
	} else {
		ShowInvitation(lobby, playerName);
	}
}

void FriendsListPanel::AskAboutInvitation(const rules::PrivateLobbyData& lobby, const std::string& playerName) {
	if (LobbyTest::Instance->IsInLobby(lobby.lobbyId)) return void(AcceptInvite(lobby));  // they want to come back
	// Also the stem of the description's key: LobbyVisit goes with LobbyVisitDescription.
	const std::string question = HasThemCome(lobby) ? "LobbyVisit" : "LobbyInvitation";
	DialogMenuMaster::Instance->OpenDialogInvitation(question, question + "Description", PlayerName::Of(playerName),
													 {this, &FriendsListPanel::AcceptInvite, lobby});
}

// One that fails stays, so that the player can try again.
engine::Task<> FriendsListPanel::AcceptInvite(rules::PrivateLobbyData lobby) {
	const auto request =
		HasThemCome(lobby) ? PrivateLobbyManager::CallHere(lobby) : PrivateLobbyManager::JoinLobby(lobby);
	const bool done = co_await request;
	if (done) co_return EndInvitation(lobby);
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.Failed);
}

}  // namespace game
