#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"

namespace engine {
class AudioSource;
class Label;
class LocalizedText;
}  // namespace engine

namespace game::PropHunt {

class LeaderboardMenu;

// Tells a player of hide-and-seek what is going on: the phase and its time, who is left, and what it means for them.
class UIManager : public engine::Component {
public:
	void AskToLeave();
	void WatchNext();  // for those who were caught
	void SkipRound();  // for developers

protected:
	void Started() override;
	void Frame() override;

private:
	void CountThoseWhoAreThere();
	void ShowPhase();
	void ShowMessage(const std::string& key);
	void ShowNews(const std::string& key);
	void EndNews() { news_.clear(); }
	void ShowRemainingPlayers();
	void ShowBonus();
	void PropCaught(int player);
	void TellWhoLeft(const std::string& name);
	bool IsHunter() const;
	bool IsCaught() const;
	static bool Trembles();  // the player's own thing, for all to see

	engine::Ref<engine::LocalizedText> txt_stageMessege;
	engine::Ref<engine::Label> txt_GTimer;
	engine::Ref<engine::LocalizedText> RoundNumber;
	engine::Ref<engine::LocalizedText> hint_;
	engine::Ref<engine::Object> RemainingPlayersContainer;
	engine::Asset<engine::Template> remainingPlyerPrefab;  // its second child marks who was caught
	engine::Ref<engine::Object> blindfold;                 // the hunter doesn't watch where the others hide
	engine::Ref<engine::Object> controls;
	engine::Ref<engine::Object> PlayerCamUI;  // for those who were caught
	engine::Ref<engine::LocalizedText> watching;
	engine::Ref<engine::Object> debugSkipButton;  // for developers who host
	engine::Ref<engine::Object> bonusMessege;
	engine::Ref<engine::Object> _leaderboardUI;
	engine::Ref<LeaderboardMenu> _leaderboardMenu;
	engine::Ref<engine::AudioSource> voice;
	engine::Asset<engine::SoundClip> begins;
	engine::Asset<engine::SoundClip> catches;
	engine::Asset<engine::SoundClip> wins;
	engine::Asset<engine::SoundClip> loses;

	std::string message_;    // of the phase
	std::string news_;       // in its place for a moment
	std::vector<bool> row_;  // of those who hide: whether they were caught

	BOOST_DESCRIBE_CLASS(UIManager, (engine::Component), (AskToLeave, WatchNext, SkipRound), (),
						 (txt_stageMessege, txt_GTimer, RoundNumber, hint_, RemainingPlayersContainer,
						  remainingPlyerPrefab, blindfold, controls, PlayerCamUI, watching, debugSkipButton,
						  bonusMessege, _leaderboardUI, _leaderboardMenu, voice, begins, catches, wins, loses))
};

}  // namespace game::PropHunt
