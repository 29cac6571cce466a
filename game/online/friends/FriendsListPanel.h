#pragma once

#include <map>

#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "rules/Messages.h"
#include "rules/PlayerResults.h"

namespace game {

class FriendInfoUI;

// The player's friends: those who invite, those who are there, and the others.
class FriendsListPanel : public engine::Component {
public:
	// From then on it notes invitations, whether it is seen or not.
	void Init();
	bool HasInvitations() const { return lobbyInvitesContent->ChildCount() > 0; }
	// Where the phone is out of reach. Whoever is among friends can have them come.
	void AskAboutInvitation(const rules::PrivateLobbyData& lobby, const std::string& playerName);

protected:
	void Enabled() override;
	void Disabled() override;

private:
	engine::Task<> InitFriends();
	void RemoveFriends();
	void SpawnFriendInfo(const rules::FriendMiniProfile& profile);
	void CreateFriendInfoAndSetData(const rules::FriendMiniProfile& profile, engine::Ref<FriendInfoUI> row);
	void CallSendLobbyInvite(const rules::FriendMiniProfile& profile, FriendInfoUI* row);
	engine::Task<> SendLobbyInvite(rules::FriendMiniProfile profile, engine::Ref<FriendInfoUI> row);
	void CreateLobbyInvite(const rules::PrivateLobbyData& lobby, const std::string& playerName);
	void ShowInvitation(const rules::PrivateLobbyData& lobby, const std::string& playerName);
	void EndInvitation(const rules::PrivateLobbyData& lobby);
	engine::Task<> AcceptInvite(rules::PrivateLobbyData lobby);
	void ShowWhetherEmpty();

	engine::Asset<engine::Template> friendRow_;
	engine::Asset<engine::Template> inviteRow_;
	engine::Asset<engine::Template> profileCard_;
	engine::Ref<engine::Object> lobbyInvitesContent;
	engine::Ref<engine::Object> onlineFriendsContent;
	engine::Ref<engine::Object> offlineFriendsContent;
	engine::Ref<engine::Object> loading_;
	engine::Ref<engine::Object> empty_;
	std::vector<engine::Ref<FriendInfoUI>> rows_;
	std::map<std::string, engine::Ref<engine::Object>> invitations_;  // their rows, by the lobby's code

	BOOST_DESCRIBE_CLASS(FriendsListPanel, (engine::Component), (), (),
						 (friendRow_, inviteRow_, profileCard_, lobbyInvitesContent, onlineFriendsContent,
						  offlineFriendsContent, loading_, empty_))
};

}  // namespace game
