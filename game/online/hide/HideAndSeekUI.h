#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class Label;
class LocalizedText;
}  // namespace engine

namespace game::PropHunt {

// Tells a player of hide-and-seek what is going on: the phase and its time, who is left, and how the points stand.
class HideAndSeekUI : public engine::Component {
protected:
	void Started() override;
	void Frame() override;

private:
	void ShowPhase();
	void ShowScores();
	void ShowBonus();
	bool IsHunter() const;

	engine::Ref<engine::LocalizedText> txt_stageMessege;
	engine::Ref<engine::Label> txt_GTimer;
	engine::Ref<engine::LocalizedText> RoundNumber;
	engine::Ref<engine::LocalizedText> remaining_;
	engine::Ref<engine::LocalizedText> hint_;
	engine::Ref<engine::Object> bonusMessege;
	engine::Ref<engine::Object> _leaderboardUI;
	engine::Ref<engine::Object> scores_;
	engine::Asset<engine::Template> scoreItem_;

	BOOST_DESCRIBE_CLASS(HideAndSeekUI, (engine::Component), (), (),
						 (txt_stageMessege, txt_GTimer, RoundNumber, remaining_, hint_, bonusMessege, _leaderboardUI,
						  scores_, scoreItem_))
};

}  // namespace game::PropHunt
