/*
 * Declares the screen component through which the player withdraws the studio's earnings, raises
 * its studio, team and editor tracks, and reads what upgrades bring. Entry points that return
 * nothing sit beside private methods returning engine::Task, which can wait for an outcome. The
 * introduction drives the same screen through its own small set of methods, a close event and a
 * callback.
 */
#pragma once

#include <functional>

#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/career/studio/Studio.h"
#include "game/career/studio/StudioUpgradeKeys.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
class Slider;
}  // namespace engine

namespace game {

class StudioTrack;
class StudioUpgradePanel;

// The studio's screen: what has gathered, the upgrades, and what they have brought or will bring.
class StudioUI : public engine::Component {
public:
	// One slot for the whole program, empty until a screen is put there, so callers must test it
	// first.
	static inline engine::Ref<StudioUI> Instance;

	void Close();
	void CallWithdraw();
	void CallWithdrawSuper();
	void CallUpgradeStudio();
	void CallUpgradeTeam();
	// Lets a caller await the end of the team upgrade, which the void CallUpgradeTeam cannot
	// offer. The void form is the one described for reflection below.
	engine::Task<> CallUpgradeTeamTask();
	void CallHireEditor();
	void OpenStudioInfoDialog();
	void OpenManagerInfoDialog();
	void CloseInfoDialog();

	// --- for the introduction
	void SetToOnBoarding() { isOnBoarding = true; }
	void CheckIdleGenStatus();       // shows the earnings once they are unlocked
	void CheckManagerPanelStatus();  // and the team
	engine::Event<> OnClose;
	std::function<void()> onCloseUpgradePanel;  // once, when the player has seen what an upgrade brought
	engine::Button& UpgradeStudioButton() const;
	engine::Button& EditorHireButton() const;
	// Dereferences the ref without a test, so exitButton must be set before anyone asks for it.
	engine::Button& ExitButton() const { return *exitButton; }
	engine::LocalizedText& StudioLv() const;
	engine::LocalizedText& LevelupText() const;

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;

private:
	void Refresh();
	void RefreshEarnings();
	engine::Task<> Withdraw();
	engine::Task<> WithdrawSuper();
	// The pointer type fits void methods without arguments, such as CallWithdraw; Withdraw returns
	// a task and cannot be passed.
	void ShowMoney(int amount, void (StudioUI::*again)());
	// The upgrade comes in as a task, so this method need not be told which track it raises.
	engine::Task<UpgradeStatus> Upgrade(engine::Task<UpgradeStatus> upgrade);
	// Shows what must grow first when that is what stands against it.
	engine::Task<> UpgradeOr(engine::Ref<StudioTrack> first, engine::Task<UpgradeStatus> task);

	void OpenUpgradeStudioRewards();
	void OpenUpgradeManagerRewards();
	void OpenEditorRewards();
	void ShowRewards(StudioUpgradeType type, int level, const rules::StudioTable& rewards);
	void AddInfo(StudioUpgradeType type, int level, const rules::StudioTable& rewards, int milestone);

	engine::Ref<engine::Slider> GenerationAmount;
	engine::Ref<engine::Label> generationRate;
	engine::Ref<engine::LocalizedText> maxCollectText;
	engine::Ref<engine::Label> coinsInButton;
	engine::Ref<engine::Button> claimButton;
	engine::Ref<engine::Button> collectFullButton;
	engine::Ref<engine::LocalizedText> collectFullText;
	engine::Ref<engine::Label> collectFullPrice;  // a skip-it or an advertisement
	engine::Ref<StudioTrack> studio_;
	engine::Ref<StudioTrack> team_;
	engine::Ref<StudioTrack> editors_;
	engine::Ref<engine::Button> exitButton;
	engine::Ref<engine::Object> LockedPanel;
	engine::Ref<engine::Object> IdleGenGroup;
	engine::Ref<engine::Object> ManagerLockedPanel;
	engine::Ref<engine::Object> ManagerGroup;
	engine::Asset<engine::Template> UpgradePanelResult;
	engine::Asset<engine::Template> infoUpgradePanel;
	engine::Asset<StudioUpgradeKeys> studioUpgradeKeys;
	engine::Asset<StudioUpgradeKeys> infoUpgradeKeys;
	engine::Ref<engine::Object> infoDialog;
	engine::Ref<engine::Object> infoContent;
	int studioMilestoneRange = 3;
	int infoRange = 5;

	// SetToOnBoarding sets this to true, and no setter takes it back.
	bool isOnBoarding = false;

	// The three lists are the public, protected and private members, in that order. Reflection
	// knows a member by its identifier, so renaming a field changes its described name, and a new
	// ref stays invisible to reflection until it is added here.
	BOOST_DESCRIBE_CLASS(StudioUI, (engine::Component),
						 (Close, CallWithdraw, CallWithdrawSuper, CallUpgradeStudio, CallUpgradeTeam, CallHireEditor,
						  OpenStudioInfoDialog, OpenManagerInfoDialog, CloseInfoDialog),
						 (),
						 (GenerationAmount, generationRate, maxCollectText, coinsInButton, claimButton,
						  collectFullButton, collectFullText, collectFullPrice, studio_, team_, editors_, exitButton,
						  LockedPanel, IdleGenGroup, ManagerLockedPanel, ManagerGroup, UpgradePanelResult,
						  infoUpgradePanel, studioUpgradeKeys, infoUpgradeKeys, infoDialog, infoContent,
						  studioMilestoneRange, infoRange))
};

}  // namespace game
