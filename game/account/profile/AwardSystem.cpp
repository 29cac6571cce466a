/*
 * Applies granted awards to the profile and, on a separate track, has them revealed; queuing or
 * showing an award doesn't apply it, so both have to be called. Queued awards and the flags for
 * the next reveal gather in members until ShowRewards moves them into a Reveal. EndReveal then
 * turns its awards into icon kinds in _awardTypes, which OnShowSprite offers to its listeners.
 * IsUnderWay looks at the queue, the screen and the flights together, so that a counter can hold
 * back what hasn't arrived.
 */
#include "game/account/profile/AwardSystem.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/BoostersManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/events/EventQueue.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/ShopItems.h"

namespace game {

using rules::AwardType;

REGISTER_COMPONENT(AwardSystem);

namespace {

// NaN and infinities become 0. The clamp is done in double and before the cast, because converting
// a float that doesn't fit into an int is undefined: 3e9 becomes 2147483647, and 2.9 becomes 2.
int WholeAmount(float amount) {
	constexpr double Most = std::numeric_limits<int>::max();
	return std::isfinite(amount) ? static_cast<int>(std::clamp<double>(amount, -Most, Most)) : 0;
}

}  // namespace

// Relies on the order of the enum: a kind placed between MoneyBooster and HyperBooster counts as a
// day's booster, one outside them doesn't.
bool AwardSystem::IsDaysBooster(AwardType type) {
	return type >= AwardType::MoneyBooster && type <= AwardType::HyperBooster;
}

void AwardSystem::Created() {
	Instance = this;
	// Without the template rewardsFeatureUI stays null, and ShowRewards goes straight to
	// EndReveal.
	if (rewardsUI) {
		rewardsFeatureUI = rewardsUI->Spawn(&Owner()).GetInChildren<Screen>(true);
		rewardsFeatureUI->Init(PlayerData::Current(), *this);
	}
	// What the last city didn't come to show is in the account, which this one begins with.
	EventQueue::Instance->Clear().ContinueNextFrame();
}

// Nobody can show anything until the next city.
void AwardSystem::Destroyed() {
	EventQueue::Instance->Lock();
}

// --- into the profile

AwardSystem& AwardSystem::IncreaseMoney(int value) {
	PlayerData::Current().IncreaseMoney(value);
	return *this;
}

AwardSystem& AwardSystem::IncreaseGems(int value) {
	PlayerData::Current().IncreaseGems(value);
	return *this;
}

AwardSystem& AwardSystem::IncreaseSkipIts(int value) {
	PlayerData::Current().IncreaseSkipIts(value);
	return *this;
}

AwardSystem& AwardSystem::IncreaseEnergy(int value) {
	PlayerData::Current().energy += value;
	return *this;
}

// The event carries the amount because a DailyObjective for FollowersGained adds it to its
// progress.
AwardSystem& AwardSystem::AdjustInfluence(int value) {
	PlayerData::Current().AdjustInflunce(value);
	GlobalEventSystem::Instance->CallEvent(GEvent::FollowersGained, {.intData = value});
	return *this;
}

AwardSystem& AwardSystem::IncreaseXP(int value, int playerLevel) {
	PlayerData::Current().IncreaseXP(value, playerLevel);
	return *this;
}

void AwardSystem::GrantTitle(int playerTitleIndex) {
	PlayerData::Current().SetPlayerTitle(playerTitleIndex);
}

void AwardSystem::AddBoost(AwardType type, float value) {
	BoostersManager::Instance().AddBoosterToConsumable({type, value, engine::Clock::UtcNow() + std::chrono::days(1)});
	// A kind that is already queued, on the screen or flying gets no second icon; the booster
	// itself has been added either way.
	if (!IsUnderWay(type)) AddSpriteEffect(type).ShowSpriteEffect();
}

void AwardSystem::RemoveBoost(AwardType type, float value) {
	BoostersManager::Instance().RemoveBooster({type, value, {}});
}

void AwardSystem::UnlockItem(const std::string& id) {
	DataContainer::IncrementCustomizationShards(id, 1);
}

// Only announces the box, and it is up to the listeners of OnLootBoxWon to open it. A name that is
// no Tier is ignored.
void AwardSystem::UnlockLootBox(const std::string& tier, int count) {
	const auto known = engine::EnumFromName<rules::Tier>(tier);
	if (known) OnLootBoxWon(*known, count);
}

void AwardSystem::Redeem(const rules::Award& award) {
	const int amount = WholeAmount(award.intValue);
	switch (award.awardType) {
		case AwardType::Money: IncreaseMoney(amount); break;
		case AwardType::Gem: IncreaseGems(amount); break;
		case AwardType::Customization: UnlockItem(award.stringValue); break;
		case AwardType::Energy: IncreaseEnergy(amount); break;
		case AwardType::Follower: AdjustInfluence(amount); break;
		case AwardType::SkipIts: IncreaseSkipIts(amount); break;
		// A box that comes without an amount still counts as one.
		case AwardType::LootBox: UnlockLootBox(award.stringValue, std::max(amount, 1)); break;
		default:
			// Boosters take the unrounded value, since a fraction such as 0.5 would become 0 as a
			// whole amount. Xp and other kinds end here without effect.
			if (IsDaysBooster(award.awardType)) AddBoost(award.awardType, award.intValue);
	}
}

// Everyone who owes at the same time shares one token. The member refers to it weakly, so IsOwing
// turns false by itself when the last holder lets go; the int inside means nothing.
std::shared_ptr<void> AwardSystem::Owe() {
	std::shared_ptr<void> owed = owed_.lock();
	if (!owed) owed_ = owed = std::make_shared<int>();
	return owed;
}

std::optional<CurrencyCode> AwardSystem::GetCurrencyCode(const rules::Award& award) {
	switch (award.awardType) {
		case AwardType::Money: return CurrencyCode::MN;
		case AwardType::Gem: return CurrencyCode::GM;
		case AwardType::Follower: return CurrencyCode::FO;
		case AwardType::SkipIts: return CurrencyCode::SK;
		default: return {};
	}
}

// --- to be revealed

AwardSystem& AwardSystem::AddReward(const rules::Award& award, bool collectIntValue) {
	const auto waiting = std::ranges::find(_awardsData, award.awardType, &rules::Award::awardType);
	// With 500 Money waiting, another 200 makes one entry of 700 that keeps its own text and
	// picture. Without collectIntValue there are two entries.
	if (collectIntValue && waiting != _awardsData.end())
		waiting->intValue += award.intValue;
	else
		_awardsData.push_back(award);
	return *this;
}

AwardSystem& AwardSystem::HandleAddReward(const rules::Award& award, bool collectIntValue) {
	// Neither belongs in this queue: boxes have their own list in AddLootBoxReward, and experience
	// is a flag set by AddXpReward.
	if (award.awardType == AwardType::LootBox || award.awardType == AwardType::Xp) return *this;
	if (IsDaysBooster(award.awardType)) return AddSpriteEffect(award.awardType).ShowSpriteEffect();
	if (award.awardType != AwardType::Customization) return AddReward(award, collectIntValue);

	const auto item = DataContainer::GetCustomizationData(award.stringValue);
	if (!item) {
		engine::Log::Warning("The reward {} is in no catalogue and can't be shown", award.stringValue);
		return *this;
	}
	// The id gives way to the catalogue's name and picture. Items are never merged, because
	// AddReward compares kinds alone and would fold two different items into one.
	return AddReward({award.intValue, item->name, AwardType::Customization, item->spriteId}, false);
}

AwardSystem& AwardSystem::AddLootBoxReward(const std::vector<LootBoxItemData>& items) {
	_lootBoxData.insert(_lootBoxData.end(), items.begin(), items.end());
	return *this;
}

std::vector<LootBoxItemData> AwardSystem::TakeLootBoxData() {
	// Emptied while it is handed over, so that the same boxes can't be taken twice.
	return std::exchange(_lootBoxData, {});
}

AwardSystem& AwardSystem::SetNewLevel(bool on) {
	isNewLevel = on;
	return *this;
}

// Puts the flags back to their defaults, so SetAutoShowSprite(false) holds for one reveal. Icon
// kinds and loot box items are left waiting.
void AwardSystem::ClearAwards() {
	_awardsData.clear();
	isNewLevel = false;
	isShowXpSprite = false;
	autoShowSprie = true;
}

AwardSystem& AwardSystem::ShowRewards(ClaimDouble onClaimDouble) {
	// Copied first and cleared before the screen is called, so that whatever is queued during that
	// call stays for the next reveal instead of being wiped.
	Reveal reveal{_awardsData, isNewLevel, isShowXpSprite, autoShowSprie, std::move(onClaimDouble)};
	ClearAwards();
	if (rewardsFeatureUI)
		rewardsFeatureUI->ShowRewards(std::move(reveal));
	else
		EndReveal(reveal);
	return *this;
}

void AwardSystem::EndReveal(const Reveal& reveal) {
	// The kinds are noted even when nothing is to fly now; they then wait for a later
	// ShowSpriteEffect. Several awards of one kind give a single entry.
	for (const rules::Award& award : reveal.awards) AddSpriteEffect(award.awardType);
	if (reveal.autoShowSprie) OnShowSprite(_awardTypes, reveal.isShowXpSprite);
}

// --- icons that fly to the counters

AwardSystem& AwardSystem::AddSpriteEffect(AwardType type) {
	if (std::ranges::find(_awardTypes, type) == _awardTypes.end()) _awardTypes.push_back(type);
	return *this;
}

AwardSystem& AwardSystem::AddXpReward() {
	isShowXpSprite = true;
	return *this;
}

// What waits to be revealed stays as it is: a booster that arrives meanwhile flies alone.
AwardSystem& AwardSystem::ShowSpriteEffect() {
	// The order of the condition matters: while awards wait, the exchange isn't reached and the
	// experience flag is kept for their reveal.
	OnShowSprite(_awardTypes, _awardsData.empty() && std::exchange(isShowXpSprite, false));
	return *this;
}

AwardSystem& AwardSystem::ShowXpSpriteEffect() {
	// An empty list stands in for _awardTypes, so that experience flies alone and the other kinds
	// go on waiting.
	std::vector<AwardType> none;
	OnShowSprite(none, std::exchange(isShowXpSprite, false));
	return *this;
}

bool AwardSystem::IsUnderWay(AwardType type) const {
	if (std::ranges::find(_awardsData, type, &rules::Award::awardType) != _awardsData.end()) return true;
	if (rewardsFeatureUI && rewardsFeatureUI->WillShow(type)) return true;
	const auto flight = landing_.find(type);
	// A take-off at 10 with 2 seconds counts until 12, even if Land is never called; the stale
	// entry does no more than stay in the map.
	return flight != landing_.end() && engine::Clock::Now() < flight->second;
}

// There is one deadline for each kind: a second take-off replaces the first, and a single Land
// clears it.
void AwardSystem::TakeOff(AwardType type, float seconds) {
	landing_[type] = engine::Clock::Now() + seconds;
}

AwardSystem& AwardSystem::SetAutoShowSprite(bool on) {
	autoShowSprie = on;
	return *this;
}

}  // namespace game
