#pragma once

#include "engine/content/Template.h"
#include "game/online/WaitingRoom.h"

namespace engine {
class Label;
class LocalizedText;
}  // namespace engine

namespace game::CartMiniGame {

class CartGameSettings;
struct CartGameSettingsData;

// Finds others who want to race by the same rules, and goes to the track once there are enough. Friends find each other
// whatever they have set: the rules of whoever waits already hold.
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
	CartGameSettingsData Rules() const;

	engine::Asset<engine::Template> photonManager;
	engine::Ref<CartGameSettings> cartGameSettings;
	engine::Ref<engine::Object> findPanel_;
	engine::Ref<engine::Object> multiplayerPanel;  // while there is a session
	engine::Ref<engine::Label> playersCountText;
	engine::Ref<engine::LocalizedText> playerState;
	engine::Ref<engine::Object> otherRules_;  // tells that those of a friend hold
	std::vector<std::string> tracks;          // their scenes; the leader draws one

	BOOST_DESCRIBE_CLASS(MatchMaker, (WaitingRoom), (Open, Close, FindMatch, CancelMatch, OpenCartSettings), (),
						 (photonManager, cartGameSettings, findPanel_, multiplayerPanel, playersCountText, playerState,
						  otherRules_, tracks))
};

}  // namespace game::CartMiniGame
