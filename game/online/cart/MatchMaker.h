#pragma once

#include "engine/content/Template.h"
#include "game/online/WaitingRoom.h"

namespace engine {
class Label;
class LocalizedText;
}  // namespace engine

namespace game::CartMiniGame {

class CartGameSettings;

// Finds others who want to race by the same rules, and goes to the track once there are enough.
class MatchMaker : public WaitingRoom {
public:
	void FindMatch();
	void CancelMatch() { Leave(); }
	void OpenCartSettings();

protected:
	void ShowEntrance() override { ShowSearching(false); }
	void ShowConnecting() override;
	void ShowPlayers() override;

private:
	void ShowSearching(bool on);

	engine::Asset<engine::Template> photonManager;
	engine::Ref<CartGameSettings> cartGameSettings;
	engine::Ref<engine::Object> findPanel_;
	engine::Ref<engine::Object> multiplayerPanel;  // while there is a session
	engine::Ref<engine::Label> playersCountText;
	engine::Ref<engine::LocalizedText> playerState;
	std::vector<std::string> tracks;  // their scenes; the leader draws one
	int playersCount = 2;

	BOOST_DESCRIBE_CLASS(MatchMaker, (WaitingRoom), (Open, Close, FindMatch, CancelMatch, OpenCartSettings), (),
						 (photonManager, cartGameSettings, findPanel_, multiplayerPanel, playersCountText, playerState,
						  tracks))
};

}  // namespace game::CartMiniGame
