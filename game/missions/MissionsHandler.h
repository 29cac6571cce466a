#pragma once

#include <memory>

#include "engine/scene/Component.h"
#include "game/missions/MissionFailReason.h"

namespace rules {
struct MissionResultBase;
struct VideoEditorMissionData;
}  // namespace rules

namespace game {

class Mission;
class MissionTask;
struct MissionData;

// Runs missions from their first stage to their reward, and tells the game how they go.
class MissionsHandler : public engine::Component {
public:
	static inline engine::Ref<MissionsHandler> Instance;

	static inline engine::Event<Mission*> MissionStarted;
	static inline engine::Event<Mission*, float> MissionEnded;  // with success, after so many seconds
	static inline engine::Event<Mission*, MissionFailReason> OnMissionFailed;
	static inline engine::Event<Mission*> MissionAbandoned;
	// The clip for the player's next video.
	static inline engine::Event<const rules::VideoEditorMissionData&> MissionRewardGenerated;
	static inline bool hasMissionStarted = false;

	std::vector<engine::Ref<engine::Object>> missionSpawnPoints;  // where things to pick up may lie

	// Whoever leads the mission by itself, as the first days in the city do, takes the stages in its own hand.
	void StartMission(engine::Ref<Mission> mission, bool bypassProgressChangedListener);
	void EndMission(engine::Ref<Mission> mission);
	// They are left alone for a while.
	void PlayerHasSeenAdvertisement() { missionStarted = 0; }
	// Of the next reward.
	void MarkAsDoubleReward(bool isDouble) { isDoubleReward = isDouble; }

protected:
	void Created() override { Instance = this; }

private:
	void BeginStage(Mission& mission);
	void CountWhatIsDone(Mission& mission);
	void ProgressTask(Mission* mission, MissionTask* missionTask);
	void CheckAndShowInterstitialAds();
	void Succeed(engine::Ref<Mission> mission);
	void HandleMissionRewards(std::shared_ptr<const MissionData> mission, bool isDouble);
	void OfferAnotherTry(std::shared_ptr<const MissionData> mission, bool isDouble);
	void Reward(const MissionData& mission, const rules::MissionResultBase& result);

	float missionStartTime = 0;  // seconds since the start of the program
	bool isDoubleReward = false;
	int missionStarted = 0;  // since the last advertisement

	BOOST_DESCRIBE_CLASS(MissionsHandler, (engine::Component), (missionSpawnPoints), (), ())
};

}  // namespace game
