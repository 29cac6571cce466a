/*
 * Shows the loading screen while the plain request stands or at least one Cover still holds.
 * Covers enrol on construction and drop out on destruction, and Refresh also runs every frame, so
 * an overdue cover lets go without its owner doing anything.
 */
#include "game/ui/InGameLoadingScreen.h"

#include "engine/base/Clock.h"
#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/line/BackendClient.h"
#include "game/ui/popups/DelayNews.h"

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
	const bool isLong = BackendClient::Get().WhyUnsettled() != BackendClient::Delay::None;
	// With a patience of 5 at time 100 this is 95: covers begun at 95 or before let go.
	const double latest = engine::Clock::RealNow() - BackendClient::PlayersPatience;
	bool isCovered = false;
	for (Cover* cover : covers_) {
		// True only in the pass where a cover lets go, so the news is told once for each.
		const bool letsGo = !cover->hasLetGo_ && (isLong || cover->since_ <= latest);
		cover->hasLetGo_ |= letsGo;
		isCovered |= !cover->hasLetGo_;
		if (letsGo && DelayNews::Instance) DelayNews::Instance->TellAgain();
	}
	if (_loadingScreen) _loadingScreen->SetActive(asked_ || isCovered);
}

InGameLoadingScreen::Cover::Cover() : screen_(Instance), since_(engine::Clock::RealNow()) {
	if (!screen_) return;
	screen_->covers_.push_back(this);
	screen_->Refresh();
}

InGameLoadingScreen::Cover::~Cover() {
	if (!screen_) return;
	// The list holds bare pointers; one left behind would be read by Refresh after the cover is
	// gone.
	std::erase(screen_->covers_, this);
	screen_->Refresh();
}

}  // namespace game
