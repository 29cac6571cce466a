/*
 * Carries out the requests of the IScreens interface by passing them to the dialog menu, the
 * loading screen and the indicator system. The class is private to this file and its one object,
 * `screens`, keeps no state. Loading screen and indicators are skipped when they don't exist,
 * while the dialog calls need DialogMenuMaster::Instance to be set.
 */
#include "engine/scene/Object.h"
#include "game/core/kinds/IScreens.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/navigation/IndicatorSystemUI.h"
#include "game/ui/navigation/IndicatorUI.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {
namespace {

class Screens : public IScreens {
	void Tell(std::string title, std::string message, Action then) override {
		DialogMenuMaster::Instance->OpenDialogSingleOption(std::move(title), std::move(message), std::move(then));
	}
	void Ask(std::string title, std::string message, Action yes, Action no, std::string yesText,
			 std::string noText) override {
		DialogMenuMaster::Instance->OpenDialogDoubleOption(std::move(title), std::move(message), std::move(yes),
														   std::move(no), std::move(yesText), std::move(noText));
	}
	void Ask(Question question) override {
		// These names refer to the parts of `question` itself; the first six are grouped into one
		// inner value, with `leave` and `isYes` after it.
		auto& [title, message, yes, no, yesText, noText, leave, isYes] = question;
		DialogMenuMaster::Instance->OpenDialogOpenQuestion({{title, message, yes, no, yesText, noText}, leave, isYes});
	}
	void AskForName() override { DialogMenuMaster::Instance->CreateChangeNameDialog(); }
	std::shared_ptr<void> Cover() override { return std::make_shared<InGameLoadingScreen::Cover>(); }
	void ShowWaiting(bool on) override {
		InGameLoadingScreen* screen = InGameLoadingScreen::Instance;
		if (screen) on ? screen->ShowLoadingScreen() : screen->HideLoadingScreen();
	}
	void PointAt(engine::Object& thing) override {
		// An object without an IndicatorUI is passed over silently.
		auto* sign = thing.Get<IndicatorUI>();
		if (sign && IndicatorSystemUI::instance) IndicatorSystemUI::instance->SetIndicator(sign);
	}
} screens;

}  // namespace
}  // namespace game
