#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "game/missions/offers/MissionFetcherSaveSystem.h"

namespace game {

struct EventData;
struct MissionList;

// Decides which missions the player is offered: four at a time, some written and some made by chance. The offers are
// kept on the device. Nothing is offered during the first days in the city.
class MissionFetcher : public engine::Referable {
public:
	static constexpr int MAX_MISSIONS = 4;
	using Offer = std::shared_ptr<const MissionData>;

	explicit MissionFetcher(const MissionList& missions);

	std::vector<Offer> GetCurrentMissions() const;
	engine::Event<> OnOffersChanged;
	// One of the written ones; empty when there is none.
	Offer FetchRandomMissionFromFetchedMissions() const;
	// Another one takes its place.
	void OnMissionEnded(const MissionData& mission);
	void Refresh();  // new ones, but for the one that is running
	// Those that can't be won with what the city and its shop have. Whoever is in the middle of one may go on. Only
	// once the whole city is there.
	void ReplaceHopeless();

	static inline bool isEnabled = true;
	// For developers: every mission is there to be taken.
	static void BypassFetcher() { isEnabled = false; }

private:
	void TopUp();
	// How many of the unwanted are gone; whatever is under way stays.
	std::size_t Drop(const std::function<bool(const MissionData&)>& isUnwanted);
	const MissionData& Written(int place) const;
	void FetchMission();
	bool FetchWrittenMission();
	void FetchRandomMission();
	std::string FreeId() const;

	const MissionList& missions_;
	MissionFetcherSaveData data_;
};

}  // namespace game
