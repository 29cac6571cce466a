/*
 * Keeps the missions on offer, topped up towards MAX_MISSIONS and stored in the settings as JSON.
 * Construction loads what was stored and fills the gaps; later a refresh, an ended mission or an
 * offer that can't be done any more changes the list, saves it and calls OnOffersChanged. New
 * offers come from FetchMission, which chooses between written and generated missions. Until the
 * onboarding is finished, construction, refreshes and ended missions leave the list alone.
 */
#include "game/missions/MissionFetcher.h"

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/StoredSettings.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/ConstStrings.h"
#include "game/missions/ActiveMissions.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionList.h"
#include "game/missions/MissionTaskKinds.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/RandomMissionGenerator.h"

namespace game {

using Settings = engine::StoredSettings;

// For a written mission its position in the mission list is enough; a generated one isn't in that
// list, so it is stored whole.
struct MissionFetcher::SaveData {
	std::vector<int> completedMissions;
	std::vector<int> fetchedMissions;
	std::vector<std::shared_ptr<MissionData>> randomFetchedMissions;
	BOOST_DESCRIBE_CLASS(SaveData, (), (completedMissions, fetchedMissions, randomFetchedMissions), (), ())
};

namespace {

constexpr std::size_t MostRandomMissions = 5;
const char* const Key = ConstStrings::PlayerPrefsKeys::MissionFetcher;

bool Contains(const std::vector<int>& places, int place) {
	return std::ranges::find(places, place) != places.end();
}

// A single task that can't be offered rules out the whole mission, in whichever stage it stands.
bool IsWorthOffering(const MissionData& mission) {
	return std::ranges::all_of(mission.stages, [](const MissionStage& stage) {
		return std::ranges::all_of(stage.tasks, [](const auto& task) { return task->CanBeOffered(); });
	});
}

}  // namespace

MissionFetcher::MissionFetcher(const MissionList& missions) : missions_(missions) {
	if (!PlayerData::Current().FinishedOnBoarding()) return;
	if (Settings::Has(Key)) Load();
	TopUp();
}

// The offers are counted before the loop, so this saves just when there was a gap. A fetch may add
// nothing, which leaves the list shorter than MAX_MISSIONS.
void MissionFetcher::TopUp() {
	const std::size_t offers = fetchedMissions.size() + randomFetchedMissions.size();
	for (std::size_t i = offers; i < MAX_MISSIONS; ++i) FetchMission();
	if (offers < MAX_MISSIONS) Save();
}

void MissionFetcher::ReplaceHopeless() {
	// An offer that ActiveMissions still holds under its name stays, even if its tasks couldn't be
	// offered now.
	const auto left = ActiveMissions::Load().missionDataHolder;
	const auto isHopeless = [&](const MissionData& mission) {
		return !IsWorthOffering(mission) &&
			   std::ranges::find(left, mission.missionName, &MissionDataHolder::missionName) == left.end();
	};
	const auto gone =
		std::erase_if(fetchedMissions,
					  [&](int place) { return isHopeless(*missions_.missions[static_cast<std::size_t>(place)]); }) +
		std::erase_if(randomFetchedMissions, [&](const auto& mission) { return isHopeless(*mission); });
	if (gone == 0) return;
	TopUp();
	OnOffersChanged();
}

void MissionFetcher::Load() {
	try {
		// Parsing ends before the first list is moved, so unreadable text leaves the lists as they
		// were, and the constructor's TopUp fills them.
		SaveData data = engine::ParseJson<SaveData>(Settings::GetText(Key));
		completedMissions = std::move(data.completedMissions);
		fetchedMissions = std::move(data.fetchedMissions);
		randomFetchedMissions = std::move(data.randomFetchedMissions);
	} catch (const std::exception& error) {
		engine::Log::Error("The missions on offer can't be read, so there are new ones: {}", error.what());
	}
	// The list may have changed since.
	const auto isGone = [this](int place) { return place < 0 || place >= static_cast<int>(missions_.missions.size()); };
	// Other methods use these positions as indices without a check, so those outside the list must
	// go here: with 40 missions, 0 to 39 stay.
	std::erase_if(completedMissions, isGone);
	std::erase_if(fetchedMissions, isGone);
	std::erase_if(randomFetchedMissions, [](const auto& mission) { return !mission || mission->stages.empty(); });
}

void MissionFetcher::Save() const {
	const SaveData data{completedMissions, fetchedMissions, randomFetchedMissions};
	Settings::SetText(Key, engine::ToJsonText(data, {.enumNames = true}));
}

std::vector<MissionFetcher::Offer> MissionFetcher::GetCurrentMissions() const {
	if (!isEnabled) return {missions_.missions.begin(), missions_.missions.end()};
	std::vector<Offer> offers;
	for (const int place : fetchedMissions) offers.push_back(missions_.missions[static_cast<std::size_t>(place)]);
	offers.insert(offers.end(), randomFetchedMissions.begin(), randomFetchedMissions.end());
	return offers;
}

// Draws from the written offers alone, so the result can be null while generated ones are still on
// offer.
MissionFetcher::Offer MissionFetcher::FetchRandomMissionFromFetchedMissions() const {
	if (fetchedMissions.empty()) return nullptr;
	return missions_.missions[static_cast<std::size_t>(engine::Random::Pick(fetchedMissions))];
}

void MissionFetcher::Refresh() {
	if (!PlayerData::Current().FinishedOnBoarding()) return;
	fetchedMissions.clear();
	randomFetchedMissions.clear();
	for (int i = 0; i < MAX_MISSIONS; ++i) FetchMission();
	Save();
	OnOffersChanged();
}

void MissionFetcher::OnMissionEnded(const MissionData& mission) {
	if (!PlayerData::Current().FinishedOnBoarding() || !isEnabled) return;
	if (mission.isRandomMission) {
		std::erase_if(randomFetchedMissions, [&](const auto& each) { return each->_missionId == mission._missionId; });
	} else {
		// This is -1 for a mission outside `missions`, such as a tutorial one. No offer has that
		// position, so nothing is erased, and the check below keeps it out of completedMissions.
		const int place = missions_.IndexOf(mission._missionId);
		std::erase(fetchedMissions, place);
		if (place >= 0 && !Contains(completedMissions, place)) completedMissions.push_back(place);
	}
	FetchMission();
	Save();
	OnOffersChanged();
}

void MissionFetcher::FetchMission() {
	const int held = static_cast<int>(randomFetchedMissions.size());
	// The chance depends on how many generated missions are held. At 40 percent, draws from 0 to
	// 40 choose a generated one; it also steps in when no written mission is eligible.
	const bool byChance =
		missions_.randomMissionData.GetRandomMissionPercentage(held) >= engine::Random::Inclusive(0, 100);
	if (byChance || !FetchWrittenMission()) FetchRandomMission();
}

// Those that the player has done may come again.
bool MissionFetcher::FetchWrittenMission() {
	std::vector<int> eligible;
	for (int place = 0; place < static_cast<int>(missions_.missions.size()); ++place) {
		const MissionData& mission = *missions_.missions[static_cast<std::size_t>(place)];
		if (mission.requiredLevel <= PlayerData::Current().playerLevel && IsWorthOffering(mission) &&
			!Contains(fetchedMissions, place))
			eligible.push_back(place);
	}
	if (eligible.empty()) return false;
	fetchedMissions.push_back(engine::Random::Pick(eligible));
	return true;
}

void MissionFetcher::FetchRandomMission() {
	if (randomFetchedMissions.size() >= MostRandomMissions) return;
	std::vector<std::string> names;
	for (const auto& mission : randomFetchedMissions) names.push_back(mission->missionName);
	auto mission = RandomMissionGenerator(missions_.randomMissionData).GenerateMission(names);
	mission->_missionId = FreeId();
	randomFetchedMissions.push_back(std::move(mission));
}

// That neither an offer nor a running mission has.
std::string MissionFetcher::FreeId() const {
	const auto isTaken = [this](const std::string& id) {
		const auto hasIt = [&](const MissionData& mission) { return mission._missionId == id; };
		return std::ranges::any_of(randomFetchedMissions, [&](const auto& each) { return hasIt(*each); }) ||
			   (MissionsInitializer::Instance &&
				std::ranges::any_of(MissionsInitializer::Instance->initializedMissions,
									[&](const auto& each) { return each && hasIt(*each->missionData); }));
	};
	// With 40 written missions and 2 generated offers the search begins at "42" and counts up past
	// ids in use. Running missions are asked too, because Refresh can drop an offer while its
	// mission goes on.
	std::size_t number = missions_.missions.size() + randomFetchedMissions.size();
	while (isTaken(std::to_string(number))) ++number;
	return std::to_string(number);
}

}  // namespace game
