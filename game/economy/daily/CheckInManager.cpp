/*
 * Runs a check-in event from its beginning to its renewal: it places or restores the spots, spawns
 * a CheckInPoint for each, takes claims to the backend and asks for a new event when the time is
 * up. Init joins the stored places with the claims found in the backend's boosters. After that
 * doneDatas and checkInPoints are changed by claims and by boosters that end, and a new event
 * waits until no claimed spot is left. ResetAndInitData closes the circle by calling Init again.
 */
#include "game/economy/daily/CheckInManager.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/BackendTable.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/BoostersManager.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/Utilities.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/npc/crowd/PatrolManager.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/map/WorldMapMenu.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "rules/DailyResults.h"

namespace game {

REGISTER_COMPONENT(CheckInManager);

namespace {

// "CheckInBooster_2" is the booster of the third spot.
std::optional<int> NumberOf(const rules::ItemInstance& booster) {
	const std::size_t line = booster.ItemId.rfind('_');
	if (line == std::string::npos || line + 1 == booster.ItemId.size()) return {};
	const std::string number = booster.ItemId.substr(line + 1);
	// Without this test std::stoi would throw on a suffix such as "x" and read "2b" as 2.
	if (!std::ranges::all_of(number, [](unsigned char c) { return std::isdigit(c); })) return {};
	return std::stoi(number);
}

}  // namespace

void CheckInManager::Init() {
	boosterRangeValues_ = ReadBackendTable<std::vector<rules::BoosterRangeValue>>("checkIns.json");
	checkInLocalData = CheckInLocalData::Load();
	// Too few places, be it that nothing was stored or that it was damaged, means that all of them
	// are chosen anew, also those that were known.
	if (static_cast<int>(checkInLocalData.pointDatas.size()) < pointCount) {
		checkInLocalData.pointDatas = PlacePoints();
		checkInLocalData.Save();
	}
	// Claims are copied from pointDatas, so the places have to be there first.
	RestoreClaims();
	// An event that is over is still shown while one of its boosters runs; the end of the last one
	// starts the renewal through Expire.
	if (CheckResetTime() && checkInLocalData.doneDatas.empty())
		ResetAndInitData();
	else
		SpawnCheckPoint();
}

// Each in another part of the city.
CheckInLocalData::Points CheckInManager::PlacePoints() const {
	std::vector<const Cell*> cells;
	if (PatrolManager::instance) {
		for (const Cell& cell : PatrolManager::instance->grid.cellsInGrid) {
			if (!cell.cellObjectSlots.empty()) cells.push_back(&cell);
		}
	}
	// Taking the first cells of a shuffled list gives each spot a cell of its own. With fewer
	// cells than pointCount there are fewer spots, and an empty slot leaves its number out.
	Utilities::ShuffleList(cells);
	CheckInLocalData::Points points;
	for (int i = 0; i < pointCount && i < static_cast<int>(cells.size()); ++i) {
		const auto& slot = engine::Random::Pick(cells[static_cast<std::size_t>(i)]->cellObjectSlots);
		if (slot) points[i].point = slot->Owner().Position();
	}
	return points;
}

void CheckInManager::RestoreClaims() {
	checkInLocalData.doneDatas.clear();
	for (const rules::ItemInstance& booster : checkInData_.boosts) {
		const std::optional<int> number = NumberOf(booster);
		if (!number || !checkInLocalData.pointDatas.contains(*number)) continue;
		// Boosters that have ended are passed over, so their spots don't count as claimed.
		if (!booster.Expiration || *booster.Expiration < engine::Clock::UtcNow()) continue;
		CheckInPointData& done = checkInLocalData.doneDatas[*number] = checkInLocalData.pointDatas[*number];
		done.endDate = *booster.Expiration;
		if (const auto known = rules::BoosterFrom(booster)) done.boost = known->value;
	}
}

// --- the spots

void CheckInManager::SpawnCheckPoint() {
	// Claimed spots are spawned in any case, to count down. Open ones appear only while something
	// can still be claimed, and at a price once there was a claim.
	for (const auto& [index, data] : checkInLocalData.pointDatas) {
		const auto done = checkInLocalData.doneDatas.find(index);
		if (done != checkInLocalData.doneDatas.end()) {
			Spawn(index, done->second).CheckIn();
		} else if (!CheckDone()) {
			CheckInPoint& point = Spawn(index, data);
			if (checkInData_.numberOfCheckIns > 0) point.UpdateToWatchAd();
		}
	}
	// Drawn after the loop above has settled which spots are claimed, since the icon depends on
	// it.
	for (const auto& point : checkInPoints) point->DrawIcon();
	ShowCount();
	if (!CheckDone()) SetProgression();
}

CheckInPoint& CheckInManager::Spawn(int index, const CheckInPointData& data) {
	auto& point = *_checkInTrigger->Spawn(data.point, glm::quat(1, 0, 0, 0), &Owner()).Get<CheckInPoint>();
	point.Init(*this, data, index);
	checkInPoints.emplace_back(&point);
	return point;
}

// A better studio tells the boost of some spots beforehand, and claims one for the player.
engine::Task<> CheckInManager::SetProgression() {
	// Remembered so that OnManagerLeveledUp can tell whether the level has changed.
	const int level = checkInLevel = DataContainer::studioData.checkInLevel;
	if (level < 1 || level > 3) co_return;
	// Level 3 tells the boost of spot 0, levels 1 and 2 that of spot 1. Levels 2 and 3 also claim
	// spot 2, if nothing was claimed in this event yet.
	const int told = level == 3 ? 0 : 1;
	constexpr int ClaimedByItself = 2;
	engine::Ref<CheckInPoint> claimed;
	for (const auto& point : checkInPoints) {
		if (!point || point->IsCheckIn()) continue;
		if (point->Index() == told) point->SetBoost(static_cast<float>(AmountBoost(told)));
		if (point->Index() == ClaimedByItself) claimed = point;
	}
	if (level == 1 || checkInData_.numberOfCheckIns > 0 || !claimed) co_return;
	const auto data = co_await TakeBuff(ClaimedByItself, rules::ClaimType::Normal);
	// The spot may have gone while the backend was asked, so the reference is tested again.
	if (!data || !claimed) co_return;
	// Init hides the done icon and CheckIn shows it, so they have to run in this order.
	claimed->Init(*this, *data, ClaimedByItself);
	claimed->CheckIn();
	claimed->DrawIcon();
}

void CheckInManager::ShowCount() const {
	auto* map = engine::World::Current().Find<WorldMapMenu>(true);
	if (!map) return;
	const auto open = std::ranges::count_if(checkInPoints, [this](const auto& point) {
		return point && !checkInLocalData.doneDatas.contains(point->Index());
	});
	if (CheckDone())
		map->DisableCheckInCount();
	else
		map->SetCheckInCount(fmt::format("{}/{}", open, pointCount));
}

int CheckInManager::AmountBoost(int index) const {
	return rules::BoosterRangeValue::Of(boosterRangeValues_, DataContainer::studioData.teamLevel, index);
}

std::vector<IUpgradeMsg::Increment> CheckInManager::GetIncrementVaules(int teamLevel) const {
	std::vector<Increment> boosts;
	const auto& rows = boosterRangeValues_;
	// The upper end of a row belongs to the next one, and the last row is open upwards: with rows
	// 1 to 5 and 5 to 10, both level 5 and level 12 take the second.
	const auto row = std::ranges::find_if(rows, [&](const rules::BoosterRangeValue& r) {
		return teamLevel >= r.minLevel && (teamLevel < r.maxLevel || &r == &rows.back());
	});
	// The first row has none before it to compare with, so there are no increments. Otherwise the
	// row before must have at least as many values as this one.
	if (row == rows.end() || row == rows.begin()) return boosts;
	for (std::size_t i = 0; i < row->values.size(); ++i) boosts.emplace_back(std::prev(row)->values[i], row->values[i]);
	return boosts;
}

void CheckInManager::OnManagerLeveledUp() {
	if (checkInPoints.empty() || checkInLevel == DataContainer::studioData.checkInLevel) return;
	// Boosts told at the former level are taken back first, because another level may tell another
	// spot. Claimed spots keep theirs.
	for (const auto& point : checkInPoints) {
		if (point && !point->IsCheckIn()) point->SetBoost(0);
	}
	SetProgression();
}

// --- claims

engine::Task<std::optional<CheckInPointData>> CheckInManager::TakeBuff(int index, rules::ClaimType claimType) {
	if (checkInLocalData.doneDatas.contains(index)) co_return std::nullopt;
	const int boost = AmountBoost(index);
	const engine::Utc end = engine::Clock::UtcNow() + std::chrono::hours(checkInBoostReset);
	std::optional<rules::CheckinRewardResult> result;
	{
		// The cover lasts only for this block, so it is gone before the result is worked on.
		const InGameLoadingScreen::Cover cover;
		const auto claim =
			BoostersManager::Instance().ApplyCheckInBoost(index, static_cast<float>(boost), end, claimType);
		result = co_await claim;
	}
	// A refusal leaves before Settle and before any change to the claims, so the spot can be tried
	// again.
	if (!result) co_return std::nullopt;

	FirebaseAnalyticsClient::LogEvent(EventName::Checked_In, {{"BoostValue", boost}}, true);
	SkipItOrAd::Settle(claimType, "ClaimCheckIn");
	// The backend's own data replaces the local one; without it the claim is counted here.
	if (result->checkInData)
		checkInData_ = *result->checkInData;
	else
		++checkInData_.numberOfCheckIns;
	CheckInPointData& done = checkInLocalData.doneDatas[index] = checkInLocalData.pointDatas[index];
	done.boost = static_cast<float>(boost);
	done.endDate = end;
	// Copied before the event below is sent, so the answer doesn't depend on the map's entry still
	// being there.
	const CheckInPointData claimed = done;
	for (const auto& point : checkInPoints) {
		if (point && point->Index() != index) point->UpdateToWatchAd();
	}
	// This has to come after the entry in doneDatas. The spot isn't marked by CheckIn yet, and
	// without the entry it would be destroyed along with the open ones.
	if (CheckDone()) DestroyCheckInPoints();
	ShowCount();
	GlobalEventSystem::Instance->CallEvent(GEvent::CheckinSuccess);
	co_return claimed;
}

bool CheckInManager::CheckResetTime() const {
	// With checkInReset at 12, an event that began at 08:00 is over at 20:00 sharp.
	return engine::Clock::UtcNow() - checkInData_.activationDay >= std::chrono::hours(checkInReset);
}

bool CheckInManager::CheckDone() const {
	// Nothing is left to claim when the count is reached, or when the time is up while claimed
	// spots still count down.
	return checkInData_.numberOfCheckIns >= maxTakenPoint || (!checkInLocalData.doneDatas.empty() && CheckResetTime());
}

bool CheckInManager::HasNotifcation() {
	return !checkInPoints.empty() && !CheckDone();
}

// --- its end

void CheckInManager::DestroyCheckInPoints() {
	// Removes the open spots and references that are already empty. Claimed ones stay until Expire
	// takes them.
	std::erase_if(checkInPoints, [this](const auto& point) {
		if (!point) return true;
		if (point->IsCheckIn() || checkInLocalData.doneDatas.contains(point->Index())) return false;
		point->Owner().Destroy();
		return true;
	});
}

void CheckInManager::Expire(CheckInPoint& point) {
	// The spot leaves both doneDatas and the list before FullReset, which starts a new event only
	// when the list is empty.
	checkInLocalData.doneDatas.erase(point.Index());
	std::erase_if(checkInPoints, [&](const auto& other) { return other.Get() == &point; });
	point.Owner().Destroy();
	if (CheckResetTime()) FullReset();
}

void CheckInManager::FullReset() {
	DestroyCheckInPoints();
	ShowCount();
	// A claimed spot that still counts down holds the new event back; when the last one expires,
	// this is reached again.
	if (checkInPoints.empty()) ResetAndInitData();
}

engine::Task<> CheckInManager::ResetAndInitData() {
	// Several callers can ask for a renewal; while one is under way the others end here.
	OneAtATime::Turn turn = renewing_.Take();
	if (!turn) co_return;
	std::optional<rules::CheckinRewardResult> result;
	if (ConnectionValidator::IsPlayerConnected()) {
		const auto call = AskBackend(CloudFunctionsHandler::InitCheckinData(), "No new check-in event");
		result = co_await call;
	}
	// Given back before the dialog opens, so that its retry finds the turn free. Without a
	// connection the result is empty as well and leads to the same dialog.
	turn.reset();
	if (!result || !result->checkInData) {
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		const DialogAction again(this, &CheckInManager::ResetAndInitData);
		DialogMenuMaster::Instance->OpenDialogDoubleOption(keys.Error, keys.RetriveDataFailed, again, {}, keys.Retry);
		co_return;
	}
	// With the stored places gone, Init chooses new ones for the new event.
	CheckInLocalData::Delete();
	checkInData_ = *result->checkInData;
	// Without a new beginning the same event would be renewed for ever.
	if (engine::Clock::UtcNow() - result->checkInData->activationDay >= std::chrono::hours(checkInReset)) co_return;
	Init();
}

}  // namespace game
