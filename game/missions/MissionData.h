#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "game/core/kinds/Equipments.h"
#include "game/core/kinds/InteractableType.h"
#include "game/missions/MissionTask.h"
#include "game/npc/MissionNpcData.h"
#include "game/npc/crowd/Location.h"
#include "game/npc/crowd/NPCEventSpawn.h"
#include "rules/Customization.h"
#include "rules/Missions.h"

namespace game {

// A part of a mission that is done with its first finished task.
struct MissionStage {
	std::vector<std::shared_ptr<MissionTask>> tasks;
};
BOOST_DESCRIBE_STRUCT(MissionStage, (), (tasks))

// Something to hit, in a slot of an area.
struct InteractablePropsData {
	game::InteractableType InteractableType = game::InteractableType::TrashCan;
	int slotIndex = 0;
	Area area = Area::Any;
};
BOOST_DESCRIBE_STRUCT(InteractablePropsData, (), (InteractableType, slotIndex, area))

struct LocationFillData {
	Area area = Area::Any;
	LocationFillCapacity fillAmount = LocationFillCapacity::High;
};
BOOST_DESCRIBE_STRUCT(LocationFillData, (), (area, fillAmount))

// A thing that the mission brings and its tasks know by the id.
struct UniqueItemsData {
	std::string itemId;
	Equipments equipment = Equipments::None;
};
BOOST_DESCRIBE_STRUCT(UniqueItemsData, (), (itemId, equipment))

struct SkinData {
	rules::Customization customizationType = rules::Customization::Hat;
	std::string skinId;
};
BOOST_DESCRIBE_STRUCT(SkinData, (), (customizationType, skinId))

// A mission as it is written: what it is called, what there is to do, and what the city must hold for it.
// Names and descriptions are entries of "MissionStrings".
struct MissionData {
	std::string _missionId;
	bool IsTutorial() const { return _missionId.starts_with("OB"); }  // of the first days
	std::string missionName;
	std::string description;
	int requiredLevel = 1;
	rules::MissionDifficulty missionDifficulty = rules::MissionDifficulty::Easy;
	rules::MissionGenre missionGenre = rules::MissionGenre::Promotion;
	std::vector<MissionStage> stages;
	float missionTimer = 0;  // seconds for all of it; 0: as long as it takes

	std::vector<MissionNpcData> missionNpcData;
	std::vector<RoleSpecificNpcData> roleSpecificNpcData;
	std::vector<NpcEventData> eventData;
	std::vector<InteractablePropsData> interactablePropsDatas;
	std::vector<UniqueItemsData> uniqueItemsRequired;
	std::vector<LocationFillData> locationFillData;
	std::vector<SkinData> skinData;  // what it brings besides

	// What its rules may forbid: blows against people who are busy with this, and so many slips within a second.
	NpcAction targetRole = NpcAction::None;
	int npcToSlip = 0;

	bool isRandomMission = false;

	const MissionTask* FirstTask() const {
		return stages.empty() || stages.front().tasks.empty() ? nullptr : stages.front().tasks.front().get();
	}

	BOOST_DESCRIBE_CLASS(MissionData, (),
						 (_missionId, missionName, description, requiredLevel, missionDifficulty, missionGenre, stages,
						  missionTimer, missionNpcData, roleSpecificNpcData, eventData, interactablePropsDatas,
						  uniqueItemsRequired, locationFillData, skinData, targetRole, npcToSlip, isRandomMission),
						 (), ())
};

}  // namespace game
