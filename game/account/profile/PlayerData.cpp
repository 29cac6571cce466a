/*
 * Fills the player's profile, changes it in memory and answers questions about it. Both
 * SetPlayerData overloads take the equipment and progress from their argument, then the balances
 * from DataContainer, which has to be filled by then. The Increase methods for money, gems and
 * skip-its change the number and raise no event, since GameManager's Frame finds the difference. A
 * new level or title is announced right here.
 */
#include "game/account/profile/PlayerData.h"

#include <algorithm>

#include "game/account/line/DataContainer.h"
#include "game/account/profile/GameManager.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/ConstStrings.h"
#include "game/core/events/EventQueue.h"
#include "game/core/events/GlobalEventSystem.h"
#include "rules/CurrencyForumlas.h"
#include "rules/DataKeys.h"
#include "rules/Protocol.h"

namespace game {
namespace {

int Sum(int value, int amount) {
	constexpr int64_t Most = std::numeric_limits<int>::max();
	constexpr int64_t Least = std::numeric_limits<int>::min();
	// Adding in 64 bits and clamping stops the balance at the int's limits: 2147483647 plus 1
	// stays 2147483647.
	return static_cast<int>(std::clamp(int64_t{value} + amount, Least, Most));
}

bool Contains(const std::vector<std::string>& ids, std::string_view id) {
	return std::find(ids.begin(), ids.end(), id) != ids.end();
}

template <class T>
T Stored(const std::map<std::string, rules::protocol::UserDataRecord>& userData, const char* key) {
	const auto record = userData.find(key);
	// A record that has to be there is missing, so loading stops with its key in the message.
	if (record == userData.end()) throw std::runtime_error(fmt::format("the player's data have no \"{}\"", key));
	return engine::ParseJson<T>(record->second.value);
}

}  // namespace

PlayerData& PlayerData::Current() {
	// GameManager owns the one profile, so its instance must exist before this is called.
	return GameManager::Instance->PlayerData;
}

void PlayerData::SetPlayerData(const std::map<std::string, rules::protocol::UserDataRecord>& userData) {
	using Keys = ConstStrings::PlayerDataKeys;
	// The stored value may be null for no car, which becomes an empty id here.
	selectedCar = Stored<std::optional<std::string>>(userData, Keys::EquipedCar).value_or("");
	// The owned cars have to be filled in before this call for the choice to work.
	if (selectedCar.empty() && !ownedCars.empty()) selectedCar = ownedCars.front();  // just bought when the game ended
	equippedCustomization = Stored<decltype(equippedCustomization)>(userData, Keys::EquipedCustomization);
	equippedHouseCustomization =
		Stored<decltype(equippedHouseCustomization)>(userData, Keys::EquipedHouseCustomization);
	equippedEmote = Stored<std::optional<std::vector<std::string>>>(userData, Keys::EquipedEmote)
						.value_or(std::vector<std::string>());
	playerTitleIndex = Stored<int>(userData, Keys::PlayerTitle);
	onBoardingPhase = Stored<OnBoardingPhase>(userData, Keys::OnBoardingPhase);
	// Of the records read here this is the one that may be missing; the list then stays as it was.
	if (userData.contains(Keys::OnBoardingMissions))
		onBoardingFinishedMissions = Stored<std::vector<std::string>>(userData, Keys::OnBoardingMissions);
	TakeBalances();
}

void PlayerData::SetPlayerData(const PlayFabCustomData& customData) {
	selectedCar = customData.selectedCar.value_or("");
	equippedHouseCustomization = customData.equippedHouseCustomization;
	equippedEmote = customData.equippedEmote.value_or(std::vector<std::string>());
	playerTitleIndex = customData.playerTitleIndex;
	onBoardingPhase = customData.onBoardingPhase;
	B1 = customData.B1;
	B2 = customData.B2;
	B3 = customData.B3;
	H = customData.H;
	T1 = customData.T1;
	T2 = customData.T2;
	T3 = customData.T3;
	T4 = customData.T4;
	TakeBalances();
}

void PlayerData::TakeBalances() {
	playerName = DataContainer::playerName;
	shortCodeId = DataContainer::shortCodeId;
	// These are replaced, not added to, so local changes that the container does not know of are
	// lost.
	_money = DataContainer::money;
	energy = DataContainer::energy;
	_gems = DataContainer::gems;
	_skipIts = DataContainer::skipIts;
	xp = static_cast<float>(DataContainer::xp);
	InfluencePoint.Init(DataContainer::followers);
	// The level is not loaded but worked out from the experience, so it has to follow xp.
	playerLevel = rules::CurrencyForumlas::GetPlayerLevel(xp);
}

void PlayerData::SetPlayerXpData(int currentPlayerLevel, float xpToNextLevel, float currentXp) {
	// Sets the values without raising the level events, unlike IncreaseXP.
	playerLevel = currentPlayerLevel;
	nextLevelXp = xpToNextLevel;
	xp = currentXp;
}

void PlayerData::IncreaseMoney(int amount) {
	// A negative amount takes away. The sum is kept within an int, but not above zero.
	_money = Sum(_money, amount);
}

void PlayerData::IncreaseGems(int amount) {
	_gems = Sum(_gems, amount);
}

void PlayerData::IncreaseSkipIts(int amount) {
	_skipIts = Sum(_skipIts, amount);
}

bool PlayerData::FinishedOnBoarding() const {
	// During a review the introduction counts as finished, whatever phase is stored.
	return DataContainer::IsInReview() || onBoardingPhase == OnBoardingPhase::Ended;
}

void PlayerData::IncreaseXP(int value, int newLevel) {
	xp += static_cast<float>(value);
	// Without a new level the event queue is unlocked and goes on here. With one, the queue is
	// left alone and the level is announced instead.
	if (playerLevel >= newLevel) {
		EventQueue::Instance->Unlock().CheckQueue();
		return;
	}
	// Set before the announcements, so that listeners who read the profile see the new level.
	playerLevel = newLevel;
	GlobalEventSystem::Instance->CallEvent(GEvent::PlayerLevelChanged, {.intData = newLevel});
	FirebaseAnalyticsClient::LogEvent(EventName::Leveled_Up, {{"LevelReached", newLevel}}, true);
	OnPlayerLevelChanged(newLevel);
}

void PlayerData::SetPlayerTitle(int newTitle) {
	playerTitleIndex = newTitle;
	// GameManager's Frame does not watch the title, so the event is raised here, even when the
	// title is the same.
	GameManager::Instance->TitleChanged(newTitle);
}

void PlayerData::AddMissionScore(const std::string& type, float score) {
	// The first score of a type is stored as it is; after that the higher one wins: 40 followed by
	// 30 stays 40.
	const auto [best, isNew] = missionScores.try_emplace(type, score);
	if (!isNew) best->second = std::max(best->second, score);
}

int PlayerData::GetHousePoints() const {
	// The points start again at zero with every full maxHousePoint, and go on doing so at the
	// highest level.
	return HouseItems() % maxHousePoint;
}

int PlayerData::GetHouseLevel() const {
	// Levels begin at 1, even without items. Two full sets of maxHousePoint make level 3, unless
	// maxHouseLevel is lower.
	return std::min(HouseItems() / maxHousePoint, maxHouseLevel - 1) + 1;
}

int PlayerData::HouseItems() const {
	std::size_t count = 0;
	// Counts the items of all slots together, so it does not matter which slot they belong to.
	for (const auto& [slot, ids] : ownedHouseCustomization) count += ids.size();
	return static_cast<int>(count);
}

template <class T>
void PlayerData::AddItemToOwned(std::map<T, std::vector<std::string>>& owned, T slot, std::string id) {
	// A slot without items yet gets its list here. The id is added without a look for duplicates,
	// and a repeated one would count twice in HouseItems.
	owned[slot].push_back(std::move(id));
}

template <class T>
bool PlayerData::CheckIfItemOwned(const std::map<T, std::vector<std::string>>& owned, T slot, std::string_view id) {
	// Searches with find so that asking about a slot without items does not create it.
	const auto ids = owned.find(slot);
	return ids != owned.end() && Contains(ids->second, id);
}

bool PlayerData::CheckIfItemOwned(rules::Customization slot, std::string_view id) const {
	return CheckIfItemOwned(ownedCustomization, slot, id);
}

void PlayerData::AddItemToOwned(rules::Customization slot, std::string id) {
	AddItemToOwned(ownedCustomization, slot, std::move(id));
}

bool PlayerData::CheckIfHouseItemOwned(rules::HouseCustomization slot, std::string_view id) const {
	return CheckIfItemOwned(ownedHouseCustomization, slot, id);
}

void PlayerData::AddHouseItemToOwned(rules::HouseCustomization slot, std::string id) {
	AddItemToOwned(ownedHouseCustomization, slot, std::move(id));
}

bool PlayerData::CheckIfEmoteItemOwned(std::string_view id) const {
	return Contains(ownedEmote, id);
}

void PlayerData::AddEmoteItemToOwned(std::string id) {
	ownedEmote.push_back(std::move(id));
}

bool PlayerData::CheckIfCarOwned(std::string_view id) const {
	return Contains(ownedCars, id);
}

void PlayerData::AddCarToOwned(const std::string& id) {
	// A car already owned is not added again, so repeated calls do no harm.
	if (!Contains(ownedCars, id)) ownedCars.push_back(id);
}

void PlayerData::AddThrowablesAsUnlocked(const std::string& id) {
	if (!Contains(unlockedThrowables, id)) unlockedThrowables.push_back(id);
}

}  // namespace game
