#include "game/ui/popups/DelayNews.h"

#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/line/LeftDeeds.h"
#include "game/core/LocalizationKeys.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(DelayNews);

void DelayNews::Frame() {
	constexpr double betweenLooks = 1;  // second; a delay that ends and begins again within it is one
	if (engine::Clock::RealNow() < nextLook_) return;
	nextLook_ = engine::Clock::RealNow() + betweenLooks;
	const Delay delay = Reason();
	// Also in case the game doesn't end in order.
	if (delay != Delay::None || told_ != Delay::None) LeftDeeds::Keep();
	if (std::exchange(told_, delay) == delay || delay == Delay::None) return;
	const bool isLine = delay == Delay::Line;
	DialogMenuMaster::Instance->OpenDialogSingleOption(isLine ? LocalizationKeys::Instance().NetworkError : "DiskFull",
													   isLine ? "LineLostDescription" : "DiskFullDescription");
}

DelayNews::Delay DelayNews::Reason() {
	engine::Files::WriteWhatWaits();
	return engine::Files::HasWaiting() ? Delay::Storage : BackendClient::Get().WhyUnsettled();
}

}  // namespace game
