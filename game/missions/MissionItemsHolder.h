#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/InteractableType.h"
#include "game/core/kinds/ThrowableType.h"
#include "game/economy/ItemsHolder.h"
#include "game/missions/city/LocationRaduis.h"
#include "game/npc/crowd/EventTypesSO.h"

namespace game {

class MissionPath;
class MissionTargetLocation;
class MissionTask;
struct InteractablePropsData;
enum class Area;

// What missions put into the city: things, groups of people, places to go to, ways for those who run, and the smoke in
// which all of it vanishes.
class MissionItemsHolder : public engine::Component {
public:
	static inline engine::Ref<MissionItemsHolder> Instance;

	// --- things
	static ThrowableType ConvertToThrowableType(Equipments equipment);
	static Equipments ConvertToEquipments(ThrowableType type);
	// It lies about in the city, or the shop sells it to the player by now.
	static bool CanBeHad(Equipments equipment) {
		return Price(equipment) || IsOffered(ConvertToThrowableType(equipment));
	}
	static bool IsOffered(ThrowableType type);              // at a stand of the street
	static std::optional<int> Price(Equipments equipment);  // in the shop; none while the player hasn't the level
	const Equipment& GetItem(Equipments equipment) const;
	engine::Object& GetItemGO(Equipments equipment) const;  // out of its pool
	engine::Object* SpawnInteractableProps(const InteractablePropsData& prop) const;

	// --- people
	const engine::Template* GetNpcEvent(EventType type) const;  // null for None
	static int MissionPathCount() { return static_cast<int>(Paths().size()); }
	MissionPath& GetPath(int pathIndex) const;

	// --- places
	MissionTargetLocation* CreateAreaLocationNavigation(Area targetArea, MissionTask& task) const;
	MissionTargetLocation& CreateMissionLocationTarget(const glm::vec3& position, MissionTask& task,
													   float raduis) const;
	engine::Object& SpawnThrowableDetector(const glm::vec3& position) const;
	engine::Object& SpawnPointer(const glm::vec3& position) const;  // an arrow that looks down

	// Nothing without an instance.
	static void SpawnSmokeAtLocation(const glm::vec3& position);
	static void SpawnFoundEffect(const glm::vec3& position);

protected:
	void Created() override { Instance = this; }

private:
	static std::vector<MissionPath*> Paths();

	engine::Asset<EventTypesSO> eventTypes_;
	engine::Asset<engine::Template> smoke_;
	engine::Asset<engine::Template> targetFoundVFX;
	std::vector<engine::Asset<ItemsHolder>> items;                   // the store's, and those that are never sold
	std::vector<engine::Asset<engine::Template>> interactableProps;  // by InteractableType
	std::vector<LocationRaduis> areaLocation;
	engine::Asset<engine::Template> missionTargetLocation;
	engine::Asset<engine::Template> throwableDetector;
	engine::Asset<engine::Template> pointer_;

	BOOST_DESCRIBE_CLASS(MissionItemsHolder, (engine::Component), (), (),
						 (eventTypes_, smoke_, targetFoundVFX, items, interactableProps, areaLocation,
						  missionTargetLocation, throwableDetector, pointer_))
};

}  // namespace game
