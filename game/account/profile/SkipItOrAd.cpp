#include "game/account/profile/SkipItOrAd.h"

#include "game/account/line/PlayFabController.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"
#include "game/core/kinds/IScreens.h"

namespace game {

using rules::ClaimType;

namespace {

engine::Task<bool> AskForSkipIt() {
	const engine::TaskSource<bool> answer;
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	IScreens::Current().Ask(
		keys.UseSkipIt, keys.UseSkipItDescription, [answer] { answer.Succeed(true); },
		[answer] { answer.Succeed(false); });
	return answer.GetTask();
}

engine::Task<bool> WatchAd() {
	const engine::TaskSource<bool> answer;
	AdsHandler::ShowRewardedAd([answer] { answer.Succeed(true); }, [answer] { answer.Succeed(false); });
	return answer.GetTask();
}

}  // namespace

bool SkipItOrAd::TakesSkipIt() {
	return GameManager::Instance && PlayerData::Current().CanAffordSkipIts();
}

std::string SkipItOrAd::Sign() {
	return StringUtilities::GetSpriteHTML(TakesSkipIt() ? HtmlSprites::SkipIts : HtmlSprites::WatchAd);
}

engine::Task<std::optional<ClaimType>> SkipItOrAd::Choose(Price price) {
	const bool skipIt = TakesSkipIt();
	if (skipIt && price == Price::Shown) co_return ClaimType::SkipIts;
	const engine::Task<bool> answer = skipIt ? AskForSkipIt() : WatchAd();
	const bool agreed = co_await answer;
	if (!agreed) co_return std::nullopt;
	co_return skipIt ? ClaimType::SkipIts : ClaimType::WatchAd;
}

engine::Task<bool> SkipItOrAd::Pay(std::string reason) {
	const auto choice = Choose(Price::Shown);
	const std::optional<ClaimType> claimType = co_await choice;
	if (!claimType) co_return false;
	if (*claimType == ClaimType::SkipIts) {
		const std::shared_ptr<void> cover = IScreens::Current().Cover();
		const auto deducting = PlayFabController::DeductSkippits();
		const bool spent = co_await deducting;
		if (!spent) co_return false;
	}
	Settle(*claimType, reason);
	co_return true;
}

engine::Task<> SkipItOrAd::HandleWatchAdClick(std::function<void()> callbackAction, std::string skippitsLog) {
	const auto payment = Pay(skippitsLog);
	const bool paid = co_await payment;
	if (paid && callbackAction) callbackAction();
}

void SkipItOrAd::Settle(ClaimType claimType, const std::string& reason) {
	if (claimType == ClaimType::WatchAd) FirebaseAnalyticsClient::LogAdEvent();
	if (claimType != ClaimType::SkipIts) return;
	PlayerData::Current().DetuctSkipIts(1);
	FirebaseAnalyticsClient::LogCurrencyEvent(CurrencyCode::SK, -1, reason, true);
}

}  // namespace game
