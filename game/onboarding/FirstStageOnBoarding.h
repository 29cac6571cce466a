#pragma once

#include <map>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"
#include "game/core/kinds/NpcAction.h"
#include "game/missions/MissionList.h"
#include "game/npc/MissionNpcData.h"
#include "game/ui/guide/Conversation.h"

namespace engine {
struct Sprite;
}

namespace game {

class Mission;
class MissionTask;
class NPCEventSpawn;
class NpcController;

// The newcomer's first walk: out of the house, past a star and her people, three pranks, a bouncer, and home again with
// three clips and a computer. Told in one go by Play. It begins when the newcomer has a look and a name; whoever leaves
// the game in the middle begins it anew.
class FirstStageOnBoarding : public engine::Component {
public:
	static inline bool isSkipped = false;

	// The hand shows how to strike.
	void SetIndicatorToHitButton();

protected:
	void Started() override;
	void Destroyed() override;

private:
	// One of the people who stand there.
	struct Role {
		RoleSpecificNpcData person;
		NpcAction action = NpcAction::None;
		BOOST_DESCRIBE_CLASS(Role, (), (person, action), (), ())
	};
	enum Missions { First_Mission, Second_Mission, Third_Mission };

	void Initialize();
	engine::Routine Play();
	void DisablePlayerEffects();
	void EnablePlayerEffects();

	// --- its parts, in their order
	void SetupFollowerOnboardingBehavior();
	engine::Routine SetupPeople();
	engine::Routine LeaveHouse();
	engine::Routine ShowStar();
	engine::Routine PlayMission(Missions number, const engine::Asset<Conversation>* before);
	void PointAtNextStar(MissionTask* task);
	void PointAtThing(engine::Object& thing, const glm::vec3& above);
	engine::Routine WakeBouncer();
	engine::Routine KeepBouncerAngry();
	void CalmBouncer();
	bool HasOutrunBouncer() const;
	engine::Routine GiveComputer();
	engine::Routine InitializeVideoEditorInitialData();
	engine::Task<bool> TryToGetClips();

	engine::Routine Talk(const engine::Asset<Conversation>& conversation);
	engine::Routine ShowPerson(const std::string& id);
	void ClearCrowd();
	void ClearNpcs();
	void IncreaseNumberOfClips();
	void UnlockPc();
	void NavigateToHouse();
	void ShowMissionCard();
	void ResetMissionCard();
	void PointAtControl(engine::Object* button);
	void ResetIndicator();
	NpcController* Person(const std::string& id) const;

	// --- for developers
	void SkipOnBoarding();
	void SkipMissionStage();
	void SetupCustomizationShop();
	void IncrementXp();
	void UnlockPhone();

	static constexpr const char* _bouncerId = "R_3";
	static constexpr const char* StarId = "R_0";
	static constexpr std::array availableNpcs{"R_0", "R_1", "R_2", "R_4"};
	static constexpr float bouncerCutScenesDuration = 0.7f;  // seconds, there and back alike

	engine::Asset<MissionList> missionList;
	std::vector<Role> roleSpecificData;
	std::string npcFollowerHouseInteractable;  // where in the house the fan waits for the newcomer
	engine::Asset<engine::Template> crowd;
	engine::Ref<engine::Object> crowdPlace;
	engine::Ref<engine::Object> trashCan;
	engine::Ref<engine::Object> refuge;                           // from the bouncer
	std::vector<engine::Ref<engine::Object>> rightSideColliders;  // keep the newcomer from the wrong way
	engine::Asset<Conversation> OnMissionPoppedConversation;
	engine::Asset<Conversation> OnSecondMissionFinishedConversation;
	engine::Asset<Conversation> OnThirdMissionFinishedConversation;
	engine::Asset<Conversation> GiveComputerDialog;
	engine::Asset<Conversation> GoToHouseConversation;
	engine::Asset<engine::Template> customizationOnBoarding;

	std::map<std::string, engine::Ref<engine::Object>> spawnedNpcs;
	engine::Ref<NPCEventSpawn> spawnedCrowd;
	engine::Ref<Mission> mission_;
	std::string currentNpcIndicatorId;
	std::vector<std::shared_ptr<const engine::Sprite>> missionsPreviewThumbnail;
	engine::RoutineHandle bouncerRoutine_;
	bool missionsAreSkipped_ = false;

	BOOST_DESCRIBE_CLASS(FirstStageOnBoarding, (engine::Component), (), (),
						 (SetupCustomizationShop, IncrementXp, UnlockPhone, missionList, roleSpecificData,
						  npcFollowerHouseInteractable, crowd, crowdPlace, trashCan, refuge, rightSideColliders,
						  OnMissionPoppedConversation, OnSecondMissionFinishedConversation,
						  OnThirdMissionFinishedConversation, GiveComputerDialog, GoToHouseConversation,
						  customizationOnBoarding))
};

}  // namespace game
