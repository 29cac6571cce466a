/*
 * Keeps an interstitial and a rewarded advertisement loaded, shows them on request and reports how
 * they ended. Show files the callbacks under a number, and the network's answers carry only that
 * number and the kind to the main thread, where Rewarded and Ended look the request up. When an
 * advertisement ends, the next one is loaded. The banner goes its own way, with a counter that
 * tells whether a finished load is still wanted.
 */
#include "game/account/services/AdsHandler.h"

#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/base/Reflect.h"
#include "engine/services/AdNetwork.h"
#include "game/account/line/DataContainer.h"
#include "game/account/services/PlatformServices.h"
#include "game/core/Statics.h"

namespace game {
namespace {

std::map<AdUnit, std::shared_ptr<engine::AdNetwork::Ad>> stock;
std::function<void()> onReady;
std::shared_ptr<engine::AdNetwork::Banner> banner;
int bannerRequest = 0;  // what loads for an earlier one isn't wanted any more

struct Request {
	std::function<void()> rewarded;
	std::function<void()> ended;  // not after a reward
};
// What the game waits for while an advertisement is on the screen. It stays here: the answers come on another thread,
// which must not touch what belongs to the game.
std::map<int, Request> requests;
int lastRequest = 0;

// lastRequest keeps its count on purpose of the lookup: if it began again, a late answer to an
// earlier request 3 would find the new request 3.
const Statics::Cleaner adsHandlerCleaner([] {
	stock.clear();
	requests.clear();
	onReady = {};
	banner.reset();
	++bannerRequest;
});

// As the log calls them.
const char* Title(AdUnit unit) {
	return unit == AdUnit::Rewarded ? "RewardedAd" : "Interstitial";
}

void Call(const std::function<void()>& callback) {
	if (callback) callback();
}

// A failed load isn't repeated before the next request.
void Load(AdUnit unit) {
	// Emptied before the load, so an advertisement that was already shown isn't offered again, and
	// the place stays empty if the load fails.
	stock[unit].reset();
	const PlatformServices& services = PlatformServices::Current();
	if (!services.ads) return;
	services.ads->Load(services.settings.GetUnitId(unit), unit == AdUnit::Rewarded,
					   [unit](const std::shared_ptr<engine::AdNetwork::Ad>& ad, const std::string& error) {
						   engine::MainThread::Post([unit, ad, error] {
							   if (!ad)
								   return engine::Log::Error("{}Ad Load failed: {}", engine::EnumName(unit), error);
							   stock[unit] = ad;
						   });
					   });
}

void Rewarded(int request) {
	const auto found = requests.find(request);
	if (found == requests.end()) return;
	// Empties both callbacks but leaves the entry: IsShowing stays true until the advertisement
	// closes, and Ended then finds nothing to call. That is how a rewarded player isn't also
	// reported as having skipped.
	const Request paid = std::exchange(found->second, {});
	Call(paid.rewarded);
}

void Ended(AdUnit unit, int request) {
	Load(unit);
	// Taken out before the call, so the callback already sees this request gone and may ask for
	// another advertisement. A second end for the same number finds nothing.
	const auto node = requests.extract(request);
	if (node) Call(node.mapped().ended);
}

// False when there is nothing to show just now.
bool Show(AdUnit unit, Request request) {
	const auto ad = stock[unit];
	if (!ad || !ad->CanShow()) {
		Load(unit);
		return false;
	}
	const int id = ++lastRequest;
	// Filed before the advertisement starts, so that its answers find the request.
	requests.emplace(id, std::move(request));
	ad->Show({
		[id] { engine::MainThread::Post([id] { Rewarded(id); }); },
		[id, unit] {
			engine::MainThread::Post([id, unit] {
				engine::Log::Info("{} Ad full screen content closed.", Title(unit));
				Ended(unit, id);
			});
		},
		[id, unit](const std::string& error) {
			engine::MainThread::Post([id, unit, error] {
				engine::Log::Error("{} ad failed to open: {}", Title(unit), error);
				Ended(unit, id);
			});
		},
	});
	return true;
}

}  // namespace

void AdsHandler::Initialize(std::function<void()> onIntialized) {
	engine::AdNetwork* network = PlatformServices::Current().ads.get();
	if (!network) return;
	onReady = std::move(onIntialized);
	network->Start([network] {
		engine::MainThread::Post([network] {
			if (PlatformServices::Current().ads.get() != network) return;  // an answer from an earlier game
			Load(AdUnit::Interstitial);
			Load(AdUnit::Rewarded);
			// Emptied before it is called, so it runs once even if the network reports its start
			// again.
			Call(std::exchange(onReady, {}));
		});
	});
}

void AdsHandler::ShowInterstitialAd(std::function<void()> onAdClosed) {
	// Paid-for silence and an empty stock both count as closed at once, so the caller goes on in
	// either case.
	if (DataContainer::SkipAds || !Show(AdUnit::Interstitial, {{}, onAdClosed})) Call(onAdClosed);
}

void AdsHandler::ShowRewardedAd(std::function<void()> onAdRewarded, std::function<void()> onAdSkipped) {
	// onAdSkipped is copied into the request, not moved, because it is still needed here when Show
	// returns false.
	if (!Show(AdUnit::Rewarded, {std::move(onAdRewarded), onAdSkipped})) Call(onAdSkipped);
}

// The banner

void AdsHandler::ShowBannerAd(bool top, bool isAdaptive, Size sizeInPixelsCallback) {
	// Works on the shared banner, which must be set before this runs; the load below sets it
	// first.
	const auto show = [sizeInPixelsCallback = std::move(sizeInPixelsCallback)] {
		banner->Show();
		if (sizeInPixelsCallback)
			sizeInPixelsCallback(static_cast<int>(banner->Width()), static_cast<int>(banner->Height()));
	};
	if (banner) return show();
	const PlatformServices& services = PlatformServices::Current();
	if (!services.ads) return;
	// Each load keeps its own number. If request 4 is loading and HideBannerAd raises the counter
	// to 5, the strip for 4 is dropped on arrival.
	const auto loaded = [=, request = ++bannerRequest](const std::shared_ptr<engine::AdNetwork::Banner>& strip,
													   const std::string& error) {
		engine::MainThread::Post([=] {
			if (request != bannerRequest) return;
			if (!strip) return engine::Log::Error("BannerAd failed to load: {}", error);
			engine::Log::Info("BannerAd Loaded.");
			banner = strip;
			banner->MoveToTop(top);
			show();
		});
	};
	services.ads->LoadBanner(services.settings.GetUnitId(AdUnit::Banner), isAdaptive, loaded);
}

void AdsHandler::HideBannerAd() {
	++bannerRequest;
	if (banner) banner->Hide();
}

void AdsHandler::DestroyBannerAd() {
	// Raised here too, or a strip still loading would appear after it was given up.
	++bannerRequest;
	banner.reset();
}

void AdsHandler::OpenAdInspector() {
	if (const auto& network = PlatformServices::Current().ads) network->OpenInspector();
}

bool AdsHandler::IsShowing() {
	return !requests.empty();
}

bool AdsHandler::IsRewardedAdAvailable() {
	const auto& ad = stock[AdUnit::Rewarded];
	return ad && ad->CanShow();
}

}  // namespace game
