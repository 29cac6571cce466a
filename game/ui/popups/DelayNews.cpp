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

// The player is neither on the way somewhere nor before another popup.
bool CanLook() {
	return !DialogMenuMaster::Instance->IsDialogActive && !LevelLoading::LoadingManager::Instance().IsLoading();
}

bool IsSigningIn() {
	return engine::Scenes::Get().IsLoaded("TitleScreen");
}

}  // namespace

void DelayNews::Created() {
	Instance = this;
	BackendClient::Get().Forgotten.Add(this, &DelayNews::HearForgotten);
	BackendClient::Get().Pushed.Add(this, &DelayNews::HearOfOthers);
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
	// What was done here is settled first. Whoever is signing in comes no further without an account.
	const bool isDue = end_ == End::Forgotten || (end_ == End::Elsewhere && !IsSigningIn());
	if (isDue && !hasDeeds && CanLook()) return TellEnd();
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

void DelayNews::HearForgotten() {
	end_ = End::Forgotten;
	nextLook_ = 0;
}

void DelayNews::HearOfOthers(const rules::protocol::Push& push) {
	if (push.event == "elsewhere" && PlayFabLogin::LoggedInPlayer) end_ = End::Elsewhere;
	if (push.event == "outdated") PlayFabLogin::HearOfDeeds();
}

// The title waits for a tap, so two games never send each other away by themselves.
void DelayNews::TellEnd() {
	AblyManager::Dispose();  // or it asks for its messages again and again
	const DialogAction leave(this, [this] {
		end_ = End::None;
		LeftDeeds::Keep();
		AccountsEnd::ReturnToTitle();
	});
	if (end_ == End::Forgotten)
		DialogMenuMaster::Instance->OpenDialogSingleOption("AccountGone", "AccountGoneDescription", leave);
	else
		DialogMenuMaster::Instance->OpenDialogSingleOption("PlaysElsewhere", "FailedPlaysElsewhere", leave);
}

}  // namespace game
