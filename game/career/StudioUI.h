/*
 * Declares the studio's screen and the row it uses three times, for the studio, the team and the
 * editors. StudioUI asks Studio for the numbers and hands them to each StudioTrack, which only
 * displays them and keeps no state of its own.
 */
#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/career/Studio.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
class Slider;
}  // namespace engine

namespace game {

// One of the studio's ways to grow: where it stands, what the next step costs, and what it still needs.
class StudioTrack : public engine::Component {
public:
	// An empty needs clears the text of an earlier call.
	void Show(int level, int cost, UpgradeStatus status, const std::string& needs);

private:
	engine::Ref<engine::LocalizedText> level_;
	engine::Ref<engine::Label> cost_;
	engine::Ref<engine::Label> needs_;
	engine::Ref<engine::Button> upgrade_;

	BOOST_DESCRIBE_CLASS(StudioTrack, (engine::Component), (), (), (level_, cost_, needs_, upgrade_))
};

// The studio's screen: what has gathered, and the upgrades.
class StudioUI : public engine::Component {
public:
	void Close();
	// The Call methods return before the request is done; the outcome appears on the screen or in
	// a dialog.
	void CallWithdraw();
	void CallWithdrawSuper();
	void CallUpgradeStudio();
	void CallUpgradeTeam();
	void CallHireEditor();

protected:
	void Enabled() override;

private:
	void Refresh();
	// Tells the player when the answer is no, so callers simply stop.
	bool MayCall();
	engine::Task<> Withdraw();
	engine::Task<> WithdrawSuper();
	engine::Task<> Upgrade(engine::Task<UpgradeStatus> upgrade);
	void ShowMoney(int amount);

	// Filled as a share of the capacity, from 0 for nothing earned.
	engine::Ref<engine::Slider> GenerationAmount;
	engine::Ref<engine::LocalizedText> generationRate;
	engine::Ref<engine::Label> coinsInButton;
	engine::Ref<engine::Button> claimButton;
	engine::Ref<engine::Button> collectFullButton;
	engine::Ref<StudioTrack> studio_;
	engine::Ref<StudioTrack> team_;
	engine::Ref<StudioTrack> editors_;

	// The macro refers to the members by name, so renaming one means changing it here too.
	BOOST_DESCRIBE_CLASS(StudioUI, (engine::Component),
						 (Close, CallWithdraw, CallWithdrawSuper, CallUpgradeStudio, CallUpgradeTeam, CallHireEditor),
						 (),
						 (GenerationAmount, generationRate, coinsInButton, claimButton, collectFullButton, studio_,
						  team_, editors_))
};

}  // namespace game
