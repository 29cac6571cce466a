/*
 * Loads and shows advertisements over the whole screen, plain or with a reward, and keeps a banner
 * that others hand in. Consent comes first, then the network starts; from there it is a circle of
 * requesting, keeping, showing, and requesting the next on closing. The network's answers go
 * through OnMainThread, which finds the component by Instance. Both rewarding formats share
 * Request, Keep, Show, Reward and Closed, and Of tells these which fields to use.
 */
#include "game/account/services/MediationAdvertismentsBase.h"

#include <boost/algorithm/string/predicate.hpp>

#include "engine/base/Clock.h"
#include "engine/base/Console.h"
#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Pointers.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/line/DataContainer.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/PlatformServices.h"
#include "game/core/Statics.h"

namespace game {

REGISTER_COMPONENT(MediationAdvertismentsBase);

namespace {

using Layer = MediationAdvertismentsBase;
using engine::Log;

constexpr double SecondsToNextRequest = 10;
constexpr double SecondsToNextLook = 0.5;
constexpr int MostRepetitions = 2;

// Static members outlive the component, so what others left in them has to be dropped separately.
const Statics::Cleaner mediationCleaner([] {
	Layer::RewardedAdLoadedCallback = {};
	Layer::OnBannerSizeChanged.Clear();
});

// The network answers on a thread of its own, which must not touch what belongs to the game, and maybe too late.
void OnMainThread(std::function<void(Layer&)> call) {
	// Instance is looked up when the posted call runs, not when it is posted, so an answer that
	// arrives after the component is gone is dropped.
	engine::MainThread::Post([call = std::move(call)] {
		if (Layer::Instance) call(*Layer::Instance);
	});
}

// Makes a callback for the network out of a method. The inner lambda copies the error, since the
// reference may be dead once the main thread gets to it.
auto Then(void (Layer::*method)(const std::string& error)) {
	return [method](const std::string& error) { OnMainThread([=](Layer& layer) { (layer.*method)(error); }); };
}

template <class... Values>
void CallOnce(std::function<void(Values...)>& callback, Values... values) {
	// Emptied before the call, so a callback that shows the next ad can store a new one without
	// losing it, and a second event finds nothing left to call.
	if (const auto call = std::exchange(callback, {})) call(values...);
}

// As if the screen were a phone's, where a thumb covers 44 of 160 to the inch.
float ScreenDpi() {
	// A thumb of 88 pixels gives 88 / 44 * 160 = 320 to the inch.
	return engine::Pointers::Thumb() / 44 * 160;
}

engine::AdNetwork* Network() {
	return PlatformServices::Current().ads.get();
}

const MediationStatics& Units() {
	return PlatformServices::Current().settings.mediation;
}

}  // namespace

// Apart from the words for the log these are references, so writing to them changes the
// component's own fields. Callbacks that run later carry the Format instead and call Of again, as
// the component may be gone by then.
struct MediationAdvertismentsBase::Rewarding {
	const std::string& unitId;
	Ad& ad;
	bool& loaded;
	bool& canRequest;
	RewardCallback& rewardCallback;
	Callback& closedCallback;
	// For the log.
	std::string_view opened, seen, rewarded, closed, failed;
};

MediationAdvertismentsBase::Rewarding MediationAdvertismentsBase::Of(Format format) {
	// The values must keep the order of the struct's fields: neighbours such as the two flags have
	// the same type, and swapping them would still compile.
	if (format == Format::Video)
		return {Units().adUnitIdRewarded,
				rewardBasedVideo,
				rewardedLoaded,
				canRequestRewarded,
				incentivizedCallback,
				rewardedClosedCallback,
				"HandleRewardBasedVideoOpened event received",
				"HandleRewardBasedVideoStarted event received",
				"HandleRewardBasedVideoRewarded event received for ",
				"HandleRewardBasedVideoClosed event received",
				"Reward based video ad has failed to present."};
	return {Units().adUnitIdRewardedInterstitial,
			rewardedInterstitialAd,
			rewardedInterstitialLoaded,
			canRequestRewardedInterstitial,
			incentivizedInterstitialCallback,
			rewardedInterstitialClosedCallback,
			"Rewarded interstitial ad has presented.",
			"Rewarded interstitial ad has recorded impression.",
			"HandleInterstitialReward Earned Reward event received for ",
			"Rewarded interstitial ad has dismissed presentation.",
			"Rewarded interstitial ad has failed to present."};
}

void MediationAdvertismentsBase::Created() {
	// A later one removes itself before it touches Instance or the console commands, so those stay
	// with the first.
	if (Instance) return Owner().Destroy();
	Instance = this;
	Owner().KeepAcrossScenes();
	// A day back, so that a wait measured from it is already over at the start.
	_lastInterstitialTime = engine::Clock::UtcNow() - std::chrono::days(1);

	const auto rewarded = [](bool is) { Log::Info("{}", is ? "Reward Taken" : "Reward Skipped"); };
	const auto closed = [] { Log::Info("Ad closed"); };
	using engine::Console;
	// The two local lambdas are captured by copy, because the commands run long after this method
	// has returned.
	Console::Add("OldInterAd", "Interstitial of the older ads", this, [=, this] { ShowInterstitial(closed); });
	Console::Add("OldRewardAd", "Rewarded one of the older ads", this,
				 [=, this] { ShowRewardBasedVideo(rewarded, closed); });
	Console::Add("OldRewardInterAd", "Interstitial with a reward, of the older ads", this,
				 [=, this] { ShowRewardedInterstitial(rewarded, closed); });
	Console::Add("AdInspector", "Tells in the log which ads were loaded", this, [this] { ShowAdInspector(); });
	// Nobody else shows one.
	const auto size = [](int width, int height) { Log::Info("The banner has {} x {} pixels", width, height); };
	// These go to AdsHandler's banner, not to the bannerView kept here.
	Console::Add("BannerAd", "Shows a banner", this, [size] { AdsHandler::ShowBannerAd(false, true, size); });
	Console::Add("HideBannerAd", "Hides the banner", this, AdsHandler::HideBannerAd);
	Console::Add("DestroyBannerAd", "Gives the banner back", this, AdsHandler::DestroyBannerAd);
}

// --- the player's consent

void MediationAdvertismentsBase::Started() {
	if (Network()) Network()->UpdateConsent(Then(&Layer::AskForConsent));
}

void MediationAdvertismentsBase::AskForConsent(const std::string& error) {
	// An error ends the chain here: neither the form nor the network is started.
	if (!error.empty()) return Log::Error("{}", error);
	Network()->ShowConsentForm(Then(&Layer::Initialize));
}

void MediationAdvertismentsBase::Initialize(const std::string& error) {
	// Unlike an error in AskForConsent, one from the form is only logged and the network starts
	// all the same.
	error.empty() ? Log::Info("Consent gathered. Initializing") : Log::Error("{}", error);
	interstitialCallback = rewardedClosedCallback = rewardedInterstitialClosedCallback = {};
	Network()->Start([] {
		OnMainThread([](Layer& layer) {
			// The rewarded interstitial isn't fetched ahead. Its first request comes from a Show
			// that found none.
			layer.RequestInterstitial();
			layer.RequestRewardBasedVideo();
		});
	});
}

// --- the interstitial

void MediationAdvertismentsBase::RequestInterstitial() {
	// Drops a retry that is still waiting, so a direct request takes its place instead of starting
	// a second chain of retries.
	CancelCalls(&Layer::RequestInterstitial);
	if (!canRequestInterstitial || !Network()) return;
	// Stands before the reset, so without a connection an ad already in stock is kept.
	if (!ConnectionValidator::IsPlayerConnected()) return Later(SecondsToNextRequest, &Layer::RequestInterstitial);
	interstitial.reset();
	Network()->Load(Units().adUnitIdInterstitial, false, [](const Ad& ad, const std::string&) {
		OnMainThread([ad](Layer& layer) {
			layer.interstitial = ad;
			if (!ad) layer.Later(SecondsToNextRequest, &Layer::RequestInterstitial);
		});
	});
}

bool MediationAdvertismentsBase::IsDisabledShowingInterstitial() const {
	return DataContainer::SkipAds;
}

void MediationAdvertismentsBase::ShowInterstitial(Callback callback, int) {
	_lastInterstitialTime = engine::Clock::UtcNow();
	interstitialCallback = std::move(callback);
	// Whoever waits for the ad to end must go on even if none is shown, so the callback runs here,
	// below when none is ready, and otherwise on closing or failing.
	if (IsDisabledShowingInterstitial()) return CallOnce(interstitialCallback);
	if (!interstitial || !interstitial->CanShow()) {
		CallOnce(interstitialCallback);
		RequestInterstitial();
		return Log::Info("Interstitial is not ready yet");
	}
	interstitial->Show({.rewarded = {},
						.closed = [] { OnMainThread(&Layer::InterstitialClosed); },
						.failed = [](const std::string&) { OnMainThread(&Layer::InterstitialClosed); },
						.opened = [] { Log::Info("HandleInterstitialOpened event received"); }});
}

void MediationAdvertismentsBase::InterstitialClosed() {
	Log::Info("HandleInterstitialClosed event received");
	canRequestInterstitial = true;
	CallOnce(interstitialCallback);
	RequestInterstitial();
}

// --- with a reward

void MediationAdvertismentsBase::Request(Format format) {
	const Rewarding own = Of(format);
	// The same method pointer goes to Later and CancelCalls, so a waiting retry can be found
	// again. The repeated looks in Show are lambdas and aren't meant by it.
	const auto again = format == Format::Video ? &Layer::RequestRewardBasedVideo : &Layer::RequestRewardedInterstitial;
	CancelCalls(again);
	if (!own.canRequest || !Network()) return;
	if (!ConnectionValidator::IsPlayerConnected()) return Later(SecondsToNextRequest, again);
	// Stays false while a load is under way and while its ad is in stock. Keep sets it back on
	// failure, Closed after showing, so a format holds one ad at a time.
	own.canRequest = false;
	Network()->Load(own.unitId, true, [format](const Ad& ad, const std::string& error) {
		OnMainThread([=](Layer& layer) { layer.Keep(format, ad, error); });
	});
}

void MediationAdvertismentsBase::Keep(Format format, const Ad& ad, const std::string& error) {
	const Rewarding own = Of(format);
	own.ad = ad;
	// Exactly one of the two flags is true from here on: either there is an ad to show or another
	// may be requested.
	own.loaded = ad != nullptr;
	own.canRequest = !ad;
	if (format == Format::Interstitial) {
		if (ad) return Log::Info("HandleIntersitialRewarded Loaded successfully.");
		return Log::Error("HandleIntersitialRewarded Load failed Error: {}", error);
	}
	// Only the video tries again by itself; the rewarded interstitial waits for the next Show that
	// finds none.
	if (!ad) return Later(SecondsToNextRequest, &Layer::RequestRewardBasedVideo);
	// Isn't emptied by the call, so it runs for each video that loads.
	if (RewardedAdLoadedCallback) RewardedAdLoadedCallback();
}

bool MediationAdvertismentsBase::IsRewardedAdAvailable() const {
	// The pointer needs no check of its own, because Keep sets rewardedLoaded only together with
	// an ad.
	return rewardedLoaded && rewardBasedVideo->CanShow();
}

void MediationAdvertismentsBase::ShowRewardBasedVideo(RewardCallback rewardCallback, Callback closeCallback,
													  int numberOfRepetitions) {
	Show(Format::Video, std::move(rewardCallback), std::move(closeCallback), numberOfRepetitions);
}

void MediationAdvertismentsBase::ShowRewardedInterstitial(RewardCallback rewardCallback, Callback closeCallback,
														  int numberOfRepetitions) {
	Show(Format::Interstitial, std::move(rewardCallback), std::move(closeCallback), numberOfRepetitions);
}

void MediationAdvertismentsBase::Show(Format format, RewardCallback rewardCallback, Callback closeCallback,
									  int numberOfRepetitions) {
	const Rewarding own = Of(format);
	// Copied rather than moved, since the repeated look below passes both callbacks on.
	own.rewardCallback = rewardCallback;
	own.closedCallback = closeCallback;
	if (own.loaded && own.ad->CanShow()) {
		return own.ad->Show({.rewarded =
								 [format, reward = own.ad->Reward()] {
									 OnMainThread([=](Layer& layer) { layer.Reward(format, reward); });
								 },
							 .closed = [format] { OnMainThread([=](Layer& layer) { layer.Closed(format); }); },
							 .failed =
								 [format, failed = own.failed](const std::string&) {
									 Log::Error("{}", failed);
									 OnMainThread([=](Layer& layer) { layer.Closed(format); });
								 },
							 .opened =
								 [opened = own.opened, seen = own.seen] {
									 Log::Info("{}", opened);
									 Log::Info("{}", seen);
								 }});
	}
	// Starting from 0, it looks at once, after half a second with 1 and after a full second with
	// 2, then gives up: three looks in all.
	if (numberOfRepetitions < MostRepetitions)
		return Later(SecondsToNextLook,
					 [=, this] { Show(format, rewardCallback, closeCallback, numberOfRepetitions + 1); });
	Log::Error("Reward based video ad is not ready yet");
	// On giving up, the closed callback runs before the reward callback gets its false.
	CallOnce(own.closedCallback);
	CallOnce(own.rewardCallback, false);
	Request(format);
}

void MediationAdvertismentsBase::Reward(Format format, const std::string& reward) {
	const Rewarding own = Of(format);
	// True only during the callback, so code called from there can tell that a reward is being
	// handed out.
	shouldReward = true;
	CallOnce(own.rewardCallback, true);
	shouldReward = false;
	Log::Info("{}{}", own.rewarded, reward);
}

void MediationAdvertismentsBase::Closed(Format format) {
	const Rewarding own = Of(format);
	Log::Info("{}", own.closed);
	// Both flags must change before Request, which would otherwise return without loading. The
	// closed callback comes last, when the next load has already been asked for.
	own.loaded = false;
	own.canRequest = true;
	Request(format);
	CallOnce(own.closedCallback);
}

// --- the banner

void MediationAdvertismentsBase::RequestBanner() {
	if (_bannerAdConfig.ShowAd && ConnectionValidator::IsPlayerConnected()) Log::Info("There are no banners");
}

void MediationAdvertismentsBase::ShowBanner() {
	// Stays true after showing, so a banner handed in later appears at once, until HideBanner is
	// called.
	waitingToShowBanner = true;
	if (!bannerLoaded) return RequestBanner();
	bannerView->Show();
	OnBannerSizeChanged(bannerView->Height());
}

void MediationAdvertismentsBase::HideBanner() {
	waitingToShowBanner = false;
	if (bannerView) bannerView->Hide();
}

void MediationAdvertismentsBase::UpdateBannerToNotch() {
	// Case doesn't matter: "Top" moves the banner up and "BOTTOM" down, while any other text
	// leaves it where it is.
	const bool top = boost::iequals(_bannerAdConfig.Position, "top");
	if (bannerView && (top || boost::iequals(_bannerAdConfig.Position, "bottom"))) bannerView->MoveToTop(top);
}

// Needs a real banner, since ShowBanner uses bannerView unchecked once bannerLoaded is true.
void MediationAdvertismentsBase::HandleBannerLoaded(std::shared_ptr<engine::AdNetwork::Banner> banner) {
	Log::Info("HandleBannerLoaded event received");
	bannerView = std::move(banner);
	bannerLoaded = true;
	if (!waitingToShowBanner) return;
	Log::Info("HandleBannerLoaded been waiting for banner to load");
	ShowBanner();
}

void MediationAdvertismentsBase::HandleBannerFailedToLoad(const std::string& message) {
	Log::Info("HandleBannerFailedToLoad event received with message: {}", message);
	// Other failures leave an earlier banner usable.
	if (boost::iequals(message, "no fill")) bannerLoaded = false;
}

void MediationAdvertismentsBase::HandleBannerOpened() {
	Log::Info("HandleBannerOpened event received");
}

void MediationAdvertismentsBase::HandleBannerClosed() {
	Log::Info("HandleBannerClosed event received");
	// The wish to show one is kept, so the next banner handed in is shown without another
	// ShowBanner.
	bannerView.reset();
	bannerLoaded = false;
	RequestBanner();
}

// --- for developers

void MediationAdvertismentsBase::ShowAdInspector() {
	AdsHandler::OpenAdInspector();
}

float MediationAdvertismentsBase::ConvertPixelsToDP(float pixels) {
	// At 320 to the inch, 200 pixels are 200 * 160 / 320 = 100 dp.
	return pixels * 160 / ScreenDpi();
}

float MediationAdvertismentsBase::ConvertDPToPixels(float dp) {
	return ScreenDpi() * dp / 160;
}

}  // namespace game
