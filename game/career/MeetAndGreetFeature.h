#pragma once

#include <vector>

#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"
#include "game/core/kinds/IUpgradeMsg.h"

namespace game {

class GeneralNPCEventSpawn;
class MiniGameSelfi;
class Mission;
class NpcController;

// Where the crowds of the present period stand, as this device remembers it.
struct MeetAndGreetPoints {
	bool isNearHouse = false;    // the first one
	std::vector<int> indexList;  // of the others, by the authored points
};
BOOST_DESCRIBE_STRUCT(MeetAndGreetPoints, (), (isNearHouse, indexList))

// Fans gather in the park and want a picture with the player. Some come unasked, in three small crowds for twelve hours
// of which two may be met; the others have an appointment every day, and more of them come with every level. The
// backend counts who was met and pays; the photo is a game of its own.
class MeetAndGreetFeature : public engine::Component, public IUpgradeMsg {
public:
	static inline engine::Ref<MeetAndGreetFeature> Instance;

	void Init();

	// How many have an appointment at a level.
	float GetSingleValue(int level) const override;
	std::vector<Increment> GetIncrementVaules(int) const override { return {}; }

protected:
	void Created() override;

private:
	using Crowd = engine::Ref<GeneralNPCEventSpawn>;
	using Crowds = std::vector<Crowd>;

	// --- placing them
	void BeginPeriods();
	void InitEvents();
	engine::Task<> ResetAndInitData();
	engine::Task<> InitUnscheduled();
	engine::Task<> InitScheduled();
	engine::Task<> SetupEvent(const engine::Object& point, int fans, Crowds& crowds);
	void SetupFan(NpcController& fan);
	int DrawPoint() const;
	void StorePoints() const;
	void DestroyEvents(Crowds& crowds);
	void ShowOnMap();
	void OnManagerLeveledUp();
	bool IsScheduled(const Crowd& crowd) const;

	// --- missions have the park first
	void OnMissionStarted();
	void OnMissionOver();
	engine::Routine ReturnToPark();

	// --- the photo
	void Greet(Crowd crowd, const engine::Template& game);
	void PeriodIsOver(Crowds& crowds);
	engine::Task<> StartSelfi(Crowd crowd, const engine::Template& game);
	void Play(const Crowd& crowd);
	void OnShowResult(engine::Object* crowd, bool isCorrect);
	void OnFinishSelfi(engine::Object* crowd, bool isCorrect);
	engine::Task<> TryAgain(Crowd crowd);
	engine::Task<> ClaimAndEndSelfi(Crowd crowd, bool isCorrect);
	void SendAway(Crowd crowd);
	void OnNpcReleased(NpcController* fan);

	engine::Ref<engine::Object> unscheduledHousePoint;
	std::vector<engine::Ref<engine::Object>> unscheduledPoint;
	std::vector<engine::Ref<engine::Object>> scheduledPoint;
	engine::Asset<engine::Template>
		npcEventPrefab;            // its last child is where the player stands in the picture, and has the camera
	int unscheduledDistance = 30;  // metres from one crowd to the next, if that can be had
	int maxTrysDistance = 5;
	float persentNearHouse = 0.1f;  // chance that a crowd stands there

	engine::Asset<engine::Template> miniGameScheduledPrefab;
	std::vector<engine::Asset<engine::Template>> miniGameUnscheduledPrefab;  // in the order of the crowds

	Crowds unscheduledEvents;
	Crowds scheduledEvents;
	MeetAndGreetPoints meetAndGreetPoints;
	int meetAndGreetLevel = 0;  // for which they were placed
	int scheduledPlacing_ = 0;  // grows whenever those who are being placed are sent away again
	bool isInitialized = false;
	bool isSpawned = false;
	bool isReset = false;  // new periods wait for the last fans to leave
	std::vector<engine::Ref<NpcController>> resetNPCs;
	engine::Ref<MiniGameSelfi> mgSelfi;  // the one that is played
	Crowd lastNpcEvent;                  // was missed, and offered a second try

	BOOST_DESCRIBE_CLASS(MeetAndGreetFeature, (engine::Component), (), (),
						 (unscheduledHousePoint, unscheduledPoint, scheduledPoint, npcEventPrefab,
						  miniGameScheduledPrefab, miniGameUnscheduledPrefab, unscheduledDistance, maxTrysDistance,
						  persentNearHouse))
};

}  // namespace game
