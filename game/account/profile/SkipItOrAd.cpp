/*
 * Lets the player pay for an extra with a skip-it or, without one, by watching an advertisement.
 * Choose only finds out which it is and leaves Settle to its caller, while Pay also carries out
 * the payment. Settle is where the local balance and the analytics follow, so it must run once for
 * each payment.
 */
#include "game/account/profile/SkipItOrAd.h"

#include "engine/base/Clock.h"
#include "engine/text/Localization.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/BackendClient.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/StringUtilities.h"
#include "game/core/kinds/IScreens.h"
#include "rules/NextAdvertisement.h"

namespace game {

using rules::ClaimType;

namespace {

engine::Task<bool> WatchAd() {
	const engine::TaskSource<bool> answer;
	AdsHandler::ShowRewardedAd([answer] { answer.Succeed(true); }, [answer] { answer.Succeed(false); });
	return answer.GetTask();
}

engine::Task<bool> TakeSkipIt(std::string reason) {
	const std::shared_ptr<void> cover = IScreens::Current().Cover();
	const bool taken = co_await PlayFabController::DeductSkippits();
	// Settled here and not in Pay, which may have stopped waiting by the time the answer comes.
	// The local balance falls only after the backend has taken its own.
	if (taken) SkipItOrAd::Settle(ClaimType::SkipIts, reason);
	co_return taken;
}

// Not known at all when the backend is silent: then the claim waits for it, too.
engine::Task<engine::Utc::duration> TimeToNextAd(SkipItOrAd::Gain gain) {
	constexpr int Patience = 3000;  // milliseconds
	const std::shared_ptr<void> cover = IScreens::Current().Cover();
	const auto asked = PlayFabBridge::TimeoutAfter(CloudFunctionsHandler::GetNextAdvertisement(), Patience);
	const auto call = AskBackend(asked, "Nobody says whether an advertisement counts");
	const auto next = co_await call;
	// Zero passes the check in WatchAdThatCounts, so the advertisement is shown although the time
	// is unknown.
	if (!next) co_return engine::Utc::duration(0);
	const engine::Utc due = gain == SkipItOrAd::Gain::Energy ? next->energy : next->reward;
	// Below zero once the time has passed: due 90 seconds ago gives -90 seconds, which means no
	// wait.
	co_return due - engine::Clock::UtcNow();
}

engine::Task<bool> WatchAdThatCounts(const engine::Referable&, SkipItOrAd::Gain gain) {
	const auto wait = TimeToNextAd(gain);
	const auto left = co_await wait;
	if (left > engine::Utc::duration(0)) {
		// Rounded up, so that 0.3 seconds left are told as 1 and not as 0.
		const std::string time =
			StringUtilities::GetTimeString(std::chrono::ceil<std::chrono::seconds>(left), "{1}m {2:D2}s");
		IScreens::Current().Tell("AdsLater",
								 engine::Localization::Get().Text("GameStrings", "AdsLaterDescription", {{"T", time}}));
		co_return false;
	}
	const auto watched = WatchAd();
	co_return co_await watched;
}

}  // namespace

bool SkipItOrAd::TakesSkipIt() {
	return GameManager::Instance && PlayerData::Current().CanAffordSkipIts();
}

std::string SkipItOrAd::Sign() {
	return StringUtilities::GetSpriteHTML(TakesSkipIt() ? HtmlSprites::SkipIts : HtmlSprites::WatchAd);
}

engine::Task<std::optional<ClaimType>> SkipItOrAd::Choose(const engine::Referable& offer, Gain gain) {
	const auto line = ConnectionValidator::Wait(offer);
	const bool isThere = co_await line;
	if (!isThere) co_return std::nullopt;
	// Looked at after the wait for the line, as the balance may have changed meanwhile.
	if (TakesSkipIt()) co_return ClaimType::SkipIts;
	const engine::Task<bool> look = WatchAdThatCounts(offer, gain);
	const bool watched = co_await look;
	if (!watched) co_return std::nullopt;
	co_return ClaimType::WatchAd;
}

// Whoever has a skip-it goes on with what it buys when the backend is silent: it will be taken.
engine::Task<bool> SkipItOrAd::Pay(std::string reason) {
	const double latest = engine::Clock::RealNow() + BackendClient::PlayersPatience;
	// Kept from before the payment: with one skip-it left, Settle brings the balance to 0 and
	// TakesSkipIt would then answer differently.
	const bool skipIt = TakesSkipIt();
	const engine::Task<bool> payment = skipIt ? TakeSkipIt(reason) : WatchAd();
	// Only a skip-it has a time limit. An advertisement is waited for until it answers, since
	// nothing else tells whether it was watched.
	const engine::Wait answered =
		engine::Until([=] { return payment.IsDone() || (skipIt && engine::Clock::RealNow() >= latest); });
	co_await answered;
	// A payment still open here can only be a skip-it that ran out of time, and it counts as paid.
	const bool paid = !payment.IsDone() || payment.Result();
	// TakeSkipIt settles for itself; settling it here too would take two from the balance for one
	// payment.
	if (paid && !skipIt) Settle(ClaimType::WatchAd, reason);
	co_return paid;
}

engine::Task<> SkipItOrAd::HandleWatchAdClick(DialogAction callbackAction, std::string skippitsLog) {
	const auto payment = Pay(skippitsLog);
	const bool paid = co_await payment;
	if (paid) callbackAction();
}

void SkipItOrAd::Settle(ClaimType claimType, const std::string& reason) {
	if (claimType == ClaimType::WatchAd) FirebaseAnalyticsClient::LogAdEvent();
	if (claimType != ClaimType::SkipIts) return;
	PlayerData::Current().DetuctSkipIts(1);
	FirebaseAnalyticsClient::LogCurrencyEvent(CurrencyCode::SK, -1, reason, true);
}

}  // namespace game
