#pragma once

#include <memory>
#include <vector>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/missions/MissionFailReason.h"

namespace game {

class Mission;
class MissionTask;
struct MissionData;
struct MissionDataHolder;

// Begins the missions that the player takes, knows which are running, and takes them away when they are over.
class MissionsInitializer : public engine::Component {
public:
	static inline engine::Ref<MissionsInitializer> Instance;
	static inline engine::Event<Mission*, MissionTask*> OnMissionInitialized;  // each task, as its stage begins
	std::vector<engine::Ref<Mission>> initializedMissions;

	bool MissionLimitReached() const { return initializedMissions.size() >= _maxMissionCount; }
	bool CanLoadMission() const { return initializedMissions.empty() && !held_; }
	// Something else comes first: until it is done no mission can be taken.
	void Hold(bool held) { held_ = held; }

	// Takes the mission's energy. Nothing happens while enough are running.
	void LoadAndInitialize(std::shared_ptr<const MissionData> mission);
	// Of the first days in the city; its energy is taken here only, and not before it stands.
	engine::Task<> LoadAndInitializeTutorial(std::shared_ptr<const MissionData> mission);
	// Of the first days in the city: for nothing. With `bypass` whoever asks for it leads it on.
	engine::Task<> LoadAndInitializeSpecificMission(std::shared_ptr<const MissionData> mission, bool bypass);
	// Once more, for nothing, unless another one is running.
	void LoadFailedMission(std::shared_ptr<const MissionData> mission);
	// That was running when the game was closed: it is paid for.
	void LoadLeftMission(std::shared_ptr<const MissionData> mission, const MissionDataHolder& left);
	// A free try is offered for it: whoever closes the game at that question has it the next time. Empty once answered.
	void OfferOnceMore(std::shared_ptr<const MissionData> mission) {
		offeredOnceMore_ = std::move(mission);
		SaveActiveMissions();
	}
	// For when the game is closed now.
	void SaveActiveMissions();

protected:
	void Created() override;
	void Started() override;
	void Destroyed() override;

private:
	enum class Energy { Free, Taken };
	engine::Task<> LoadMission(std::shared_ptr<const MissionData> data, bool bypass, Energy energy = Energy::Free);
	engine::Task<> Load(engine::Ref<Mission> mission, bool bypass, Energy energy);
	Mission& Create(std::shared_ptr<const MissionData> data);
	engine::Task<bool> Prepare(engine::Ref<Mission> mission);
	void RemoveInitializedMission(Mission* mission, float time);
	void RemoveTimerExpiredMission(Mission* mission, MissionFailReason reason);
	void RemoveAbandonedMission(Mission* mission);
	void Remove(Mission& mission);
	void EndMissionFailed();
	void EndMissionSuccess();

	static constexpr std::size_t _maxMissionCount = 3;
	bool held_ = false;
	std::shared_ptr<const MissionData> offeredOnceMore_;

	BOOST_DESCRIBE_CLASS(MissionsInitializer, (engine::Component), (), (), ())
};

}  // namespace game
