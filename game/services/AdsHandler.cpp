/*
 * Answers each request for an advertisement at once: an interstitial one as closed, a rewarded one
 * as skipped.
 */
#include "game/services/AdsHandler.h"

#include "engine/base/Log.h"

namespace game {

void AdsHandler::ShowInterstitialAd(std::function<void()> onAdClosed) {
	if (onAdClosed) onAdClosed();
}

void AdsHandler::ShowRewardedAd(std::function<void()>, std::function<void()> onAdSkipped) {
	engine::Log::Info("There is no advertisement to show");
	if (onAdSkipped) onAdSkipped();
}

}  // namespace game
