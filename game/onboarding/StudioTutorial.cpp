/*
 * Guides the player inside the studio, step by step, for the stage that TutorialStage names.
 * Opening the studio starts either the purchase followed by the manager, or the hiring of an
 * editor. Each step listens for one event, removes that listener when it comes, and passes on to
 * the next. Both paths meet in WaitForClose, and closing the screen leads to OnStudioTutorialEnd,
 * which resets the stage and raises OnTutorialEnded. Steps already done in an earlier visit are
 * skipped by looking at StudioData.
 */
#include "game/onboarding/StudioTutorial.h"

#include "engine/base/Console.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/career/studio/Studio.h"
#include "game/career/studio/StudioUI.h"
#include "game/career/studio/StudioUpgradePanel.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "game/ui/guide/DialogManager.h"
#include "game/ui/guide/IndicatorSystem.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(StudioTutorial);

namespace {

// On the window that tells what an upgrade has brought.
engine::Object* ResultSeen() {
	// Looked up on each call, since the window may open or vanish while the way is shown; null
	// means there is nothing to point at.
	const auto* result = engine::World::Current().Find<StudioUpgradePanel>();
	const auto* seen = result ? result->Owner().GetInChildren<engine::Button>() : nullptr;
	return seen ? &seen->Owner() : nullptr;
}

}  // namespace

void StudioTutorial::Created() {
	engine::Console::Add("HighlightBuy", "Points at the price of the popup that is open", this,
						 &StudioTutorial::HighlgihtDialogBuyButton);
}

void StudioTutorial::Enabled() {
	GlobalEventSystem::Instance->Listen(GEvent::StudioOpened, this, &StudioTutorial::OnStudioOpen);
}

void StudioTutorial::Disabled() {
	// The event system may already be gone when this is disabled.
	if (GlobalEventSystem::Instance)
		GlobalEventSystem::Instance->RemoveListener(GEvent::StudioOpened, this, &StudioTutorial::OnStudioOpen);
}

GuidedWay& StudioTutorial::Way() {
	return Owner().GetOrAdd<GuidedWay>();
}

void StudioTutorial::OnStudioOpen() {
	// With the stage at Nothing, neither applies and the visit is an ordinary one.
	if (TutorialStage == BuysStudio) UpgradeStudio();
	if (TutorialStage == HiresEditor) BuyEditor();
}

// --- the studio and its manager

void StudioTutorial::UpgradeStudio() {
	if (Studio::instance->StudioData().studioLevel > 0) return ShowHireManagerPopup();
	StudioUI& screen = *StudioUI::Instance;
	screen.StudioLv().SetKey("studio");
	screen.LevelupText().SetKey("Purchase");
	// Hidden during this stage; BuyEditor shows it again.
	screen.EditorHireButton().Owner().SetActive(false);
	// The studio can be opened repeatedly before the purchase. Removing first keeps a single
	// listener, so the popup comes once.
	Studio::instance->OnStudioLeveledUp.RemoveAll(this);
	Studio::instance->OnStudioLeveledUp.Add(this, &StudioTutorial::ShowHireManagerPopup);
	Way().Lead({GuidedWay::To(&screen.UpgradeStudioButton())});
}

void StudioTutorial::ShowHireManagerPopup() {
	// Read before RemoveAll: after a purchase the listener from UpgradeStudio is still registered,
	// and afterwards the count would no longer show it.
	if (Studio::instance->OnStudioLeveledUp.Count() > 0) FirebaseAnalyticsClient::LogUserEvent("Unlocked_Studio", true);
	Studio::instance->OnStudioLeveledUp.RemoveAll(this);
	// Puts back the texts that UpgradeStudio replaced.
	StudioUI::Instance->StudioLv().SetKey(LocalizationKeys::Instance().Level);
	StudioUI::Instance->LevelupText().SetKey("Upgrade");
	Way().End();
	// Hired, and then the game or the screen was closed.
	if (Studio::instance->StudioData().teamLevel > 0) return HandleManagerUnlocked();
	IndicatorSystem::Instance().CreateDialog(
		this, [this] { UnlockManager(); }, *hireManagerConversation);
}

engine::Task<> StudioTutorial::UnlockManager() {
	co_await StudioUI::Instance->CallUpgradeTeamTask();
	// It failed, and the screen has said why. The offer comes again with the next visit.
	if (Studio::instance->StudioData().teamLevel == 0) co_return;
	// Added before the feature is shown, so that its closing can't be missed.
	RewardsFeatureUI::Instance->OnDisableUnlockFeature.Add(this, &StudioTutorial::HandleManagerUnlocked);
	RewardsFeatureUI::Instance->UnlockManager();
}

void StudioTutorial::HandleManagerUnlocked() {
	RewardsFeatureUI::Instance->OnDisableUnlockFeature.RemoveAll(this);
	// Set before CheckManagerPanelStatus, which is to show the panel by it.
	Studio::instance->ManagerUnlocked = true;
	StudioUI::Instance->CheckManagerPanelStatus();
	Later(pointerOnCloseButtonDelay, &StudioTutorial::HighlightCloseMenu);
}

void StudioTutorial::HighlightCloseMenu() {
	WaitForClose();
}

// --- the first editor

void StudioTutorial::BuyEditor() {
	// An editor from an earlier visit ends the tutorial without waiting for the screen to close.
	if (Studio::instance->StudioData().numberOfEditors > 0) return OnStudioTutorialEnd();
	engine::Button& hire = StudioUI::Instance->EditorHireButton();
	hire.Owner().SetActive(true);
	Studio::instance->OnEditorBought.RemoveAll(this);
	Studio::instance->OnEditorBought.Add(this, &StudioTutorial::OnEditorBought);
	Way().Lead({GuidedWay::To(&hire)}, GuidedWay::To(&hire));
}

void StudioTutorial::OnEditorBought() {
	Studio::instance->OnEditorBought.RemoveAll(this);
	Studio::instance->GenUnlocked = true;
	StudioUI::Instance->CheckIdleGenStatus();
	WaitForClose();
}

// --- the end of both

void StudioTutorial::WaitForClose() {
	StudioUI& screen = *StudioUI::Instance;
	// The screen may have been closed during the delay before this call. Its OnClose would then
	// not come, and the tutorial would never end.
	if (!screen.IsActive()) return OnStudioTutorialEnd();
	Way().Lead({GuidedWay::To(&screen.ExitButton()), ResultSeen});
	// WaitForClose can run more than once in a visit; a second listener would end the tutorial
	// twice.
	screen.OnClose.RemoveAll(this);
	screen.OnClose.Add(this, &StudioTutorial::OnStudioTutorialEnd);
}

void StudioTutorial::HighlgihtDialogBuyButton() {
	Way().End();
	Later(0.15, [this] {
		engine::Button* pay = DialogMenuMaster::Instance->GetButtonRefelction("_payButton");
		// By the time the delay is over, the popup may be gone or have no price to pay.
		if (!pay || !pay->IsActive()) return;
		DialogMenuMaster::Instance->HighlightBuyButton();
		pay->OnClick.Add(this, [] { IndicatorSystem::Instance().End(); });
		// Assigned, not added, so it replaces the callback set before. Closing the panel then
		// brings the pointer to the exit.
		if (StudioUI::Instance) StudioUI::Instance->onCloseUpgradePanel = [this] { WaitForClose(); };
	});
}

void StudioTutorial::OnStudioTutorialEnd() {
	StudioUI::Instance->OnClose.RemoveAll(this);
	// Reset before the event, because a listener may already set the next stage, which a later
	// reset would wipe out.
	TutorialStage = Nothing;
	Way().End();
	OnTutorialEnded();
}

}  // namespace game
