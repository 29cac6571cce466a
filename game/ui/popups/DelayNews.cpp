#include "game/ui/popups/DelayNews.h"

#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Scenes.h"
#include "game/account/line/AblyManager.h"
#include "game/account/line/LeftDeeds.h"
#include "game/account/line/LineTrouble.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/core/LoadingManager.h"
#include "game/core/LocalizationKeys.h"
#include "game/ui/AccountsEnd.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(DelayNews);

namespace {

constexpr double betweenLooks = 1;  // second; a delay that ends and begins again within it is one

// And not on the way there.
bool IsSomewhere() {
	return !LevelLoading::LoadingManager::Instance().IsLoading() && !engine::Scenes::Get().IsLoaded("TitleScreen");
}

}  // namespace

void DelayNews::Created() {
	Instance = this;
	BackendClient::Get().Forgotten.Add(this, &DelayNews::TellForgotten);
	BackendClient::Get().Pushed.Add(this, &DelayNews::HearElsewhere);
}

void DelayNews::TellAgain() {
	if (engine::Clock::RealNow() < toldAt_ + betweenLooks) return;
	told_ = Delay::None;
	nextLook_ = 0;
}

void DelayNews::Frame() {
	if (engine::Clock::RealNow() < nextLook_) return;
	nextLook_ = engine::Clock::RealNow() + betweenLooks;
	// In case the game doesn't end in order.
	const bool hasDeeds = !BackendClient::Get().Unsettled().empty();
	if (std::exchange(hasKept_, hasDeeds) || hasDeeds) LeftDeeds::Keep();
	if (elsewhere_ == Elsewhere::Heard && !hasDeeds && IsSomewhere()) return TellElsewhere();
	const Delay delay = Reason();
	if (std::exchange(told_, delay) != delay && delay != Delay::None) Tell(delay);
}

DelayNews::Delay DelayNews::Reason() {
	engine::Files::WriteWhatWaits();
	return engine::Files::HasWaiting() ? Delay::Storage : BackendClient::Get().WhyUnsettled();
}

void DelayNews::Tell(Delay delay) {
	toldAt_ = engine::Clock::RealNow();
	const std::string disk = LineTrouble::WhichDiskIsFull();
	if (delay == Delay::Line)
		DialogMenuMaster::Instance->OpenDialogSingleOption(LocalizationKeys::Instance().NetworkError,
														   "LineLostDescription");
	else
		DialogMenuMaster::Instance->OpenDialogSingleOption(disk, disk + "Description");
}

void DelayNews::TellForgotten() {
	AblyManager::Dispose();  // or it asks for its messages again and again
	DialogMenuMaster::Instance->OpenDialogSingleOption("AccountGone", "AccountGoneDescription",
													   AccountsEnd::ReturnToTitle);
}

void DelayNews::HearElsewhere(const rules::protocol::Push& push) {
	if (push.event == "elsewhere" && PlayFabLogin::LoggedInPlayer && elsewhere_ == Elsewhere::No)
		elsewhere_ = Elsewhere::Heard;
}

// What was done here is settled. The title waits for a tap, so two games never send each other away by themselves.
void DelayNews::TellElsewhere() {
	elsewhere_ = Elsewhere::Told;
	AblyManager::Dispose();
	DialogMenuMaster::Instance->OpenDialogSingleOption("PlaysElsewhere", "FailedPlaysElsewhere", [this] {
		elsewhere_ = Elsewhere::No;
		LeftDeeds::Keep();
		AccountsEnd::ReturnToTitle();
	});
}

}  // namespace game
