#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/onboarding/guide/GuidedWay.h"
#include "game/ui/guide/Conversation.h"

namespace game {

// Explains the studio's screen when it is opened: first the studio itself and its manager, later the first editor.
class StudioTutorial : public engine::Component {
public:
	enum Stage { Nothing, BuysStudio, HiresEditor };
	int TutorialStage = Nothing;
	void SetTutorialStage(int stage) { TutorialStage = stage; }
	engine::Event<> OnTutorialEnded;
	// To the price of the popup that is open, and out of the studio when the player has seen what it brought.
	void HighlgihtDialogBuyButton();

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;

private:
	void OnStudioOpen();
	GuidedWay& Way();

	void UpgradeStudio();
	void ShowHireManagerPopup();
	engine::Task<> UnlockManager();
	void HandleManagerUnlocked();
	void HighlightCloseMenu();

	void BuyEditor();
	void OnEditorBought();

	void WaitForClose();
	void OnStudioTutorialEnd();

	engine::Asset<Conversation> hireManagerConversation;
	float pointerOnCloseButtonDelay = 0.5f;  // seconds

	BOOST_DESCRIBE_CLASS(StudioTutorial, (engine::Component), (SetTutorialStage, HighlgihtDialogBuyButton), (),
						 (hireManagerConversation, pointerOnCloseButtonDelay))
};

}  // namespace game
