#include "game/ui/InGameLoadingScreen.h"

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/line/BackendClient.h"

namespace game {

REGISTER_COMPONENT(InGameLoadingScreen);

void InGameLoadingScreen::Init() {
	Instance = this;
	_loadingScreen = &loadingScreen->Spawn(&Owner());
	HideLoadingScreen();
}

void InGameLoadingScreen::ShowLoadingScreen() {
	asked_ = true;
	Refresh();
}

void InGameLoadingScreen::HideLoadingScreen() {
	asked_ = false;
	Refresh();
}

void InGameLoadingScreen::Refresh() {
	// Who waits for long is told why, and goes on playing.
	const bool isLong = BackendClient::Get().WhyUnsettled() != BackendClient::Delay::None;
	if (_loadingScreen) _loadingScreen->SetActive((asked_ || covers_ > 0) && !isLong);
}

InGameLoadingScreen::Cover::Cover() : screen_(Instance) {
	if (!screen_) return;
	++screen_->covers_;
	screen_->Refresh();
}

InGameLoadingScreen::Cover::~Cover() {
	if (!screen_) return;
	--screen_->covers_;
	screen_->Refresh();
}

}  // namespace game
