#pragma once

#include <string>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"

namespace engine {
class Button;
class Label;
}  // namespace engine

namespace rules {
struct PlayerMiniProfileResult;
}

namespace game {

// What all cards of players who aren't friends yet show.
class PlayerCardUI : public engine::Component {
public:
	void SetInfo(const rules::PlayerMiniProfileResult& profile, const std::string& playFabId);

protected:
	// Why the backend said no to a request or to its answer.
	static void TellRefusal(int code);
	std::string id_;

private:
	engine::Ref<engine::Label> playerLevelText;
	engine::Ref<engine::Label> followersText;
	engine::Ref<engine::Label> playerProfileName;

	BOOST_DESCRIBE_CLASS(PlayerCardUI, (engine::Component), (), (), (playerLevelText, followersText, playerProfileName))
};

// Somebody whom the player has found, and can ask to be friends.
class PlayerInfoUI : public PlayerCardUI {
public:
	void Add();
	void DisableAddButton();
	void ShowSent();

private:
	engine::Task<> SendRequest();
	engine::Ref<engine::Button> addButton;
	engine::Ref<engine::Object> sent_;
	BOOST_DESCRIBE_CLASS(PlayerInfoUI, (PlayerCardUI), (Add), (), (addButton, sent_))
};

// Somebody who asks the player.
class FriendRequestUI : public PlayerCardUI {
public:
	void Accept() { Answer(true); }
	void Decline() { Answer(false); }

private:
	engine::Task<> Answer(bool accept);
	BOOST_DESCRIBE_CLASS(FriendRequestUI, (PlayerCardUI), (Accept, Decline), (), ())
};

}  // namespace game
