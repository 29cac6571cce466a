#pragma once

#include "game/core/kinds/MissionSaveData.h"
#include "game/missions/MissionList.h"
#include "game/onboarding/GuidedPhase.h"

namespace game {

class Mission;

// What all phases with missions share: the offers on the phone, the way to them, and the count of those that are done,
// also in an earlier game.
class MissionsOnBoarding : public GuidedPhase {
protected:
	// The app with its badge, and nothing else on offer.
	void OpenMissionApp();
	void CloseMissionApp();
	// By its place among the missions of the first days. One that was done before is only counted, and paid for again:
	// the game has begun with all of the phase's energy.
	bool TryDrawMission(int index);
	// False when there is nothing to offer: the game was closed in the middle of it, and it goes on by itself.
	bool DrawMission(int index);
	std::optional<MissionDataHolder> LeftMission(int index) const;
	// Points at what is on offer whenever no mission runs. While the storage of clips is full nothing can be taken:
	// then the way leads to the computer.
	void LeadToOffers();
	// Home to the computer, and there until the clips go out as a video.
	void LeadToVideo();

	const MissionData& TutorialMission(int index) const;
	// Remembers it for later games, and counts.
	void CountMission(const Mission& mission);
	int MissionsFinished() const { return _missionsCompleted; }

private:
	engine::Routine GoOn(std::shared_ptr<const MissionData> mission, MissionDataHolder left);
	void WatchStorage();
	void LeadToComputer();

	engine::Asset<MissionList> missionList;
	glm::vec3 arrowOffset{0.4f, 1, 0};  // above the editing computer
	int _missionsCompleted = 0;
	enum class Lead { Nowhere, Offers, Room } lead_ = Lead::Nowhere;
	BOOST_DESCRIBE_CLASS(MissionsOnBoarding, (GuidedPhase), (), (), (missionList, arrowOffset))
};

}  // namespace game
