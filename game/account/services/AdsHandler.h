#pragma once

#include <functional>

#include "engine/base/Event.h"

namespace game {

// Shows advertisements, and keeps one of each kind in stock. All that it calls back runs on the main thread; when there
// is nothing to show, within the request itself.
class AdsHandler {
public:
	static void Initialize(std::function<void()> onIntialized = {});

	// Nothing is shown to players who have paid for that.
	static void ShowInterstitialAd(std::function<void()> onAdClosed);
	// Exactly one of the two is called.
	static void ShowRewardedAd(std::function<void()> onAdRewarded, std::function<void()> onAdSkipped);
	static bool IsRewardedAdAvailable();
	static bool IsShowing();

	// A strip at the top or the bottom; loaded first where there is none yet. Its size is told once it is to be seen.
	using Size = std::function<void(int width, int height)>;  // pixels
	static void ShowBannerAd(bool top, bool isAdaptive, Size sizeInPixelsCallback = {});
	static void HideBannerAd();
	static void DestroyBannerAd();

	// What the network has done, for developers.
	static void OpenAdInspector();
};

}  // namespace game
