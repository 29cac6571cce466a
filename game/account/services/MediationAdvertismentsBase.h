#pragma once

#include "engine/base/DateTime.h"
#include "engine/scene/Component.h"
#include "engine/services/AdNetwork.h"

namespace game {

struct BannerAdConfig {
	bool ShowAd = false;
	std::string Position;  // "top" or "bottom"
};

// Advertisements as the game showed them once, for the developers' scene; the game itself asks AdsHandler. This one
// wants the player's consent first, and knows one format more: the interstitial with a reward. The first one made
// stays.
class MediationAdvertismentsBase : public engine::Component {
public:
	using Callback = std::function<void()>;
	using RewardCallback = std::function<void(bool rewarded)>;
	static inline engine::Ref<MediationAdvertismentsBase> Instance;

	// --- over the whole screen. With none in stock the rewarding ones look again twice, after half a second each.
	void ShowInterstitial(Callback callback, int numberOfRepetitions = 0);
	void ShowRewardBasedVideo(RewardCallback rewardCallback, Callback closeCallback, int numberOfRepetitions = 0);
	void ShowRewardedInterstitial(RewardCallback rewardCallback, Callback closeCallback, int numberOfRepetitions = 0);
	bool CanShowInterstitial() const { return true; }
	bool CanShowRewardedInterstitial() const { return true; }
	bool IsRewardedAdAvailable() const;
	bool IsRewardedInterstitialAdAvailable() const { return rewardedInterstitialLoaded; }
	bool IsDisabledShowingInterstitial() const;  // the player has paid for that
	bool shouldReward = false;                   // while a reward is handed out
	static inline Callback RewardedAdLoadedCallback;
	static inline engine::Utc _lastInterstitialTime;  // when one was last asked for

	// --- the banner
	void SetBannerConfig(BannerAdConfig config) { _bannerAdConfig = std::move(config); }
	void RequestBanner();
	void ShowBanner();  // once there is one
	void HideBanner();
	void UpdateBannerToNotch();
	bool IsDisabledShowingBanner() const { return false; }
	static inline engine::Event<float> OnBannerSizeChanged;  // its height in pixels
	// For whoever brings one: no network is asked for any.
	void HandleBannerLoaded(std::shared_ptr<engine::AdNetwork::Banner> banner);
	void HandleBannerFailedToLoad(const std::string& message);
	void HandleBannerOpened();
	void HandleBannerClosed();

	void ShowAdInspector();
	static float ConvertPixelsToDP(float pixels);
	static float ConvertDPToPixels(float dp);

protected:
	void Created() override;
	void Started() override;

private:
	using Ad = std::shared_ptr<engine::AdNetwork::Ad>;
	// The two formats with a reward work alike, each with its own fields and words.
	enum class Format { Video, Interstitial };
	struct Rewarding;
	Rewarding Of(Format format);

	void AskForConsent(const std::string& error);
	void Initialize(const std::string& error);
	void RequestInterstitial();
	void RequestRewardBasedVideo() { Request(Format::Video); }
	void RequestRewardedInterstitial() { Request(Format::Interstitial); }
	void Request(Format format);
	void Keep(Format format, const Ad& ad, const std::string& error);
	void InterstitialClosed();
	void Show(Format format, RewardCallback rewardCallback, Callback closeCallback, int numberOfRepetitions);
	void Reward(Format format, const std::string& reward);
	void Closed(Format format);

	Ad interstitial;
	Ad rewardBasedVideo;
	Ad rewardedInterstitialAd;
	bool rewardedLoaded = false;
	bool rewardedInterstitialLoaded = false;
	bool canRequestInterstitial = true;
	bool canRequestRewarded = true;
	bool canRequestRewardedInterstitial = true;
	// Of what is shown just now.
	Callback interstitialCallback;
	Callback rewardedClosedCallback;
	Callback rewardedInterstitialClosedCallback;
	RewardCallback incentivizedCallback;
	RewardCallback incentivizedInterstitialCallback;

	BannerAdConfig _bannerAdConfig;
	std::shared_ptr<engine::AdNetwork::Banner> bannerView;
	bool bannerLoaded = false;
	bool waitingToShowBanner = false;

	BOOST_DESCRIBE_CLASS(MediationAdvertismentsBase, (engine::Component), (), (), ())
};

}  // namespace game
