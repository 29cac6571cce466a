/*
 * Keeps the list of offers filled up to MAX_MISSIONS and saved. Written missions are held as
 * places in the mission list, random ones as whole missions of their own. The constructor loads
 * what was saved and tops it up. Afterwards an ended mission, a refresh or a hopeless offer takes
 * entries out, TopUp draws others, and OnOffersChanged tells the listeners.
 */
#include "game/missions/offers/MissionFetcher.h"

#include "engine/base/Random.h"
#include "game/account/profile/PlayerData.h"
#include "game/missions/ActiveMissions.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionList.h"
#include "game/missions/MissionUtilities.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/offers/RandomMissionGenerator.h"

namespace game {

namespace {

constexpr std::size_t MostRandomMissions = 5;

bool Contains(const std::vector<int>& places, int place) {
	return std::ranges::find(places, place) != places.end();
}

// Tested for written missions only; random ones don't pass through here.
bool IsForPlayer(const MissionData& mission) {
	return mission.requiredLevel <= PlayerData::Current().playerLevel && MissionUtilities::CanBeOffered(mission);
}

}  // namespace

MissionFetcher::MissionFetcher(const MissionList& missions) : missions_(missions) {
	if (!PlayerData::Current().FinishedOnBoarding()) return;
	// Saved places are indices, so Load gets the length of the list to throw out those beyond its
	// end.
	if (MissionFetcherSaveSystem::ContainsData()) data_ = MissionFetcherSaveSystem::Load(missions.missions.size());
	TopUp();
}

// The place has to be within the list, as there is no check here. Load drops the others and
// FetchWrittenMission draws only from existing ones.
const MissionData& MissionFetcher::Written(int place) const {
	return *missions_.missions[static_cast<std::size_t>(place)];
}

// Counts once, before drawing: with one written and two random offers held, a single draw follows.
// The same count decides whether to save, so a full list costs no write.
void MissionFetcher::TopUp() {
	const std::size_t offers = data_.fetchedMissions.size() + data_.randomFetchedMissions.size();
	for (std::size_t i = offers; i < MAX_MISSIONS; ++i) FetchMission();
	if (offers < MAX_MISSIONS) MissionFetcherSaveSystem::Save(data_);
}

// When nothing was dropped, it ends without a draw, a save or an event.
void MissionFetcher::ReplaceHopeless() {
	if (Drop([](const MissionData& mission) { return !MissionUtilities::CanBeOffered(mission); }) == 0) return;
	TopUp();
	OnOffersChanged();
}

// Only removes; saving and telling the listeners is left to the callers. The active missions are
// loaded once and compared with each unwanted offer.
std::size_t MissionFetcher::Drop(const std::function<bool(const MissionData&)>& isUnwanted) {
	const auto left = ActiveMissions::Load().missionDataHolder;
	const auto goes = [&](const MissionData& mission) {
		const auto isUnderWay = [&](const MissionDataHolder& holder) { return ActiveMissions::IsIt(mission, holder); };
		return isUnwanted(mission) && std::ranges::none_of(left, isUnderWay);
	};
	return std::erase_if(data_.fetchedMissions, [&](int place) { return goes(Written(place)); }) +
		   std::erase_if(data_.randomFetchedMissions, [&](const auto& mission) { return goes(*mission); });
}

std::vector<MissionFetcher::Offer> MissionFetcher::GetCurrentMissions() const {
	// With the fetcher bypassed, the whole written list is returned, without regard to level, and
	// the random offers are left out.
	if (!isEnabled) return {missions_.missions.begin(), missions_.missions.end()};
	std::vector<Offer> offers;
	for (const int place : data_.fetchedMissions) offers.push_back(missions_.missions[static_cast<std::size_t>(place)]);
	offers.insert(offers.end(), data_.randomFetchedMissions.begin(), data_.randomFetchedMissions.end());
	return offers;
}

MissionFetcher::Offer MissionFetcher::FetchRandomMissionFromFetchedMissions() const {
	if (data_.fetchedMissions.empty()) return nullptr;
	return missions_.missions[static_cast<std::size_t>(engine::Random::Pick(data_.fetchedMissions))];
}

void MissionFetcher::Refresh() {
	if (!PlayerData::Current().FinishedOnBoarding()) return;
	Drop([](const MissionData&) { return true; });
	TopUp();
	OnOffersChanged();
}

void MissionFetcher::OnMissionEnded(const MissionData& mission) {
	if (!PlayerData::Current().FinishedOnBoarding() || !isEnabled) return;
	// Random missions are found by their id, written ones by their place. A mission that isn't in
	// the list has no place to record as completed.
	if (mission.isRandomMission) {
		std::erase_if(data_.randomFetchedMissions,
					  [&](const auto& each) { return each->_missionId == mission._missionId; });
	} else {
		const int place = missions_.IndexOf(mission._missionId);
		std::erase(data_.fetchedMissions, place);
		if (place >= 0 && !Contains(data_.completedMissions, place)) data_.completedMissions.push_back(place);
	}
	TopUp();
	// TopUp saves only when an offer was short. If the ended mission wasn't among the offers,
	// completedMissions may still have changed, and this writes it.
	MissionFetcherSaveSystem::Save(data_);
	OnOffersChanged();
}

void MissionFetcher::FetchMission() {
	const int held = static_cast<int>(data_.randomFetchedMissions.size());
	// The roll includes both ends, so a percentage of 30 wins on 0 to 30, and even 0 wins on a
	// roll of 0. When no written mission is eligible, a random one is made anyway.
	const bool byChance =
		missions_.randomMissionData.GetRandomMissionPercentage(held) >= engine::Random::Inclusive(0, 100);
	if (byChance || !FetchWrittenMission()) FetchRandomMission();
}

// Those that are done may come again.
bool MissionFetcher::FetchWrittenMission() {
	std::vector<int> eligible;
	for (int place = 0; place < static_cast<int>(missions_.missions.size()); ++place) {
		// Leaves out what is already on offer, so no written mission is there twice.
		if (IsForPlayer(Written(place)) && !Contains(data_.fetchedMissions, place)) eligible.push_back(place);
	}
	if (eligible.empty()) return false;
	data_.fetchedMissions.push_back(engine::Random::Pick(eligible));
	return true;
}

void MissionFetcher::FetchRandomMission() {
	if (data_.randomFetchedMissions.size() >= MostRandomMissions) return;
	std::vector<std::string> names;
	// The generator avoids these names, so that two offers don't look alike while it has others
	// left.
	for (const auto& mission : data_.randomFetchedMissions) names.push_back(mission->missionName);
	auto mission = RandomMissionGenerator(missions_.randomMissionData).GenerateMission(names);
	mission->_missionId = FreeId();
	data_.randomFetchedMissions.push_back(std::move(mission));
}

// That neither an offer nor a running mission has.
std::string MissionFetcher::FreeId() const {
	const auto isTaken = [this](const std::string& id) {
		const auto hasIt = [&](const MissionData& mission) { return mission._missionId == id; };
		return std::ranges::any_of(data_.randomFetchedMissions, [&](const auto& each) { return hasIt(*each); }) ||
			   (MissionsInitializer::Instance &&
				std::ranges::any_of(MissionsInitializer::Instance->initializedMissions,
									[&](const auto& each) { return each && hasIt(*each->missionData); }));
	};
	// Only a first guess: with 20 written and 2 random missions it tries 22, then 23 and so on
	// until one is free. Running missions count too, since they may no longer be among the offers.
	std::size_t number = missions_.missions.size() + data_.randomFetchedMissions.size();
	while (isTaken(std::to_string(number))) ++number;
	return std::to_string(number);
}

}  // namespace game
