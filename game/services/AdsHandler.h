#pragma once

#include <functional>

namespace game {

// Shows advertisements. Without anybody who delivers them there is none to show, and the game goes on at once.
class AdsHandler {
public:
	static void ShowInterstitialAd(std::function<void()> onAdClosed);
	// Exactly one of the two is called.
	static void ShowRewardedAd(std::function<void()> onAdRewarded, std::function<void()> onAdSkipped);
};

}  // namespace game
