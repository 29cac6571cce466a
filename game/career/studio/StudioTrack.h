#pragma once

#include "engine/scene/Object.h"
#include "game/career/studio/Studio.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
class Picture;
}  // namespace engine

namespace game {

// One of the studio's ways to grow: where it stands, what the next step costs, and what it still needs.
class StudioTrack : public engine::Component {
public:
	struct State {
		int level;
		int cost;
		UpgradeStatus status;
		bool isComplete;    // there is no further step, whatever else grows
		std::string needs;  // how far the player is with what it takes, or why they can't go on
	};
	void Show(const State& state);
	void ShowInfo(bool on) { info_->SetActive(on); }  // the way to what comes next
	void Pulse();                                     // here the player could do something

	engine::Button& UpgradeButton() const { return *upgrade_; }
	engine::LocalizedText& Level() const { return *level_; }
	engine::LocalizedText& LevelupText() const { return *levelupText; }

private:
	engine::Ref<engine::LocalizedText> level_;
	engine::Ref<engine::Label> needs_;
	engine::Ref<engine::Button> upgrade_;
	engine::Ref<engine::Picture> buyButton;
	engine::Ref<engine::Label> cost_;
	engine::Ref<engine::LocalizedText> levelupText;  // what the button does
	engine::Ref<engine::Object> upgradeSymbol;       // it can be done now
	engine::Ref<engine::Object> info_;

	BOOST_DESCRIBE_CLASS(StudioTrack, (engine::Component), (), (),
						 (level_, needs_, upgrade_, buyButton, cost_, levelupText, upgradeSymbol, info_))
};

}  // namespace game
