#pragma once

#include <set>
#include <string>

#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class InputField;
class LocalizedText;
}  // namespace engine

namespace rules {
struct PlayerMiniProfileResult;
}

namespace game {

class PlayerInfoUI;

// Where the player finds others by their id, and answers those who want to be friends.
class FriendsPanel : public engine::Component {
public:
	// From then on it notes who asks, while it is seen.
	void Init();
	void Search();  // for what was typed
	void CopyOwnCode();

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;

private:
	engine::Task<> SearchForPlayer(std::string code);
	engine::Task<> SpawnAndInitFriendsUI();
	PlayerInfoUI& SpawnPlayerInfo(const rules::PlayerMiniProfileResult& profile, const std::string& playFabId);
	void SpawnFriendRequest(const rules::PlayerMiniProfileResult& profile, const std::string& playFabId);

	engine::Ref<engine::InputField> playerIdInput;
	engine::Ref<engine::LocalizedText> ownCode_;  // what the player's friends have to type
	engine::Ref<engine::Object> friendInfoParentContent;
	engine::Ref<engine::Object> friendRequestParentContent;
	engine::Asset<engine::Template> playerCard_;
	engine::Asset<engine::Template> requestCard_;
	std::set<std::string> playersInfoHolder;  // the ids of those who are shown

	BOOST_DESCRIBE_CLASS(FriendsPanel, (engine::Component), (Search, CopyOwnCode), (),
						 (playerIdInput, ownCode_, friendInfoParentContent, friendRequestParentContent, playerCard_,
						  requestCard_))
};

}  // namespace game
