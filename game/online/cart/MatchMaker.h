#pragma once

#include "engine/content/Template.h"
#include "game/online/WaitingRoom.h"
#include "game/online/cart/CartGameSettings.h"

namespace engine {
class Label;
class LocalizedText;
}  // namespace engine

namespace game::CartMiniGame {

// Finds others who want to race by the same rules, and goes to the track once there are enough, whoever waited first
// says so, or nobody else comes. Friends find each other whatever they have set: the rules of whoever waits hold.
class MatchMaker : public WaitingRoom {
public:
	void FindMatch() { Search(cartGameSettings->Rules()); }
	void CancelMatch() { Leave(); }
	void Begin();
	void JoinOthers();  // by their rules
	void OpenCartSettings();

protected:
	void Created() override;
	void Frame() override;
	void ShowEntrance() override { ShowSearching(false); }
	void ShowConnecting() override;
	void ShowPlayers() override;

private:
	void Search(const CartGameSettingsData& rules);
	void ShowSearching(bool on);
	bool Waits() const;
	void ShowRules(const engine::Session& session);
	bool IsAloneAmongStrangers() const;
	engine::Task<> LookForOthers();

	engine::Asset<engine::Template> photonManager;
	engine::Ref<CartGameSettings> cartGameSettings;
	engine::Ref<engine::Object> findPanel_;
	engine::Ref<engine::Object> multiplayerPanel;  // while there is a session
	engine::Ref<engine::Label> playersCountText;
	engine::Ref<engine::LocalizedText> playerState;
	engine::Ref<engine::LocalizedText> rules_;       // that hold
	engine::Ref<engine::Object> otherRules_;         // tells that those of a friend hold
	engine::Ref<engine::Object> beginButton;         // for whoever waited first
	engine::Ref<engine::LocalizedText> othersWait_;  // by other rules
	engine::Ref<engine::Object> joinButton;
	std::vector<std::string> tracks;  // their scenes; the leader draws one
	std::optional<CartGameSettingsData> othersRules_;

	BOOST_DESCRIBE_CLASS(MatchMaker, (WaitingRoom),
						 (Open, Close, FindMatch, CancelMatch, Begin, JoinOthers, OpenCartSettings), (),
						 (photonManager, cartGameSettings, findPanel_, multiplayerPanel, playersCountText, playerState,
						  rules_, otherRules_, beginButton, othersWait_, joinButton, tracks))
};

}  // namespace game::CartMiniGame
