#pragma once

#include <map>

#include "engine/camera/Onlookers.h"
#include "engine/content/Template.h"
#include "game/core/Instancer.h"
#include "game/core/kinds/Area.h"
#include "game/core/kinds/NpcAction.h"
#include "game/core/pools/ObjectPool.h"

namespace game {

struct DummyNpcCustomization;
struct MissionNpcData;
struct NPCAvailableActions;
struct NpcEventData;
struct NpcRoleSpecific;
struct RoleSpecificNpcData;
class Location;
class NPCCustomizationHandler;
class NPCDetector;
class NPCEventSpawn;
class NPCSlot;
class NpcController;
class Path;

// Has the city's crowd: keeps people ready in a pool, puts them where locations, cells, group events and missions want
// them, and gives each its turn in every frame.
class NpcsManager : public Instancer<NpcsManager> {
public:
	void Init(engine::Object& player);
	engine::Ref<engine::Object> Player;

	// --- the crowd
	const std::vector<engine::Ref<NpcController>>& Npcs() const { return npcs; }
	void AddNpc(NpcController& npc);
	// People in the cells around the player: what the location that the player is in leaves of the pool.
	int GetCellDensity(int cellCount) const;
	int MaxSize() const { return maxSize; }
	// Those who are kept in a second location, at a border, don't count: there would be nobody left for the streets.
	bool HasRoom() const;

	// --- locations
	engine::Ref<Location> currentLocation;
	void FillLocation(Location& location);
	void EmptyLocation(Location& location);
	const std::vector<engine::Ref<NpcController>>& PeopleOf(const Location& location) { return npcDic[&location]; }

	// --- somebody from the pool, placed; with a look of their own, or as they are
	NpcController& SpawnNPC(const glm::vec3& position, const glm::quat& rotation,
							const DummyNpcCustomization* look = nullptr);
	NpcController& SpawnNPC(NPCSlot& slot, const DummyNpcCustomization* look = nullptr);
	// `inCircle`: up to a metre beside the position.
	NpcController& SpawnWorldPatrollingNPCs(Path& path, glm::vec3 position, Area area, bool inCircle);
	// A random look, the given one, or none.
	void SetNpcCustomization(engine::Object& npc, bool randomCustomization, const DummyNpcCustomization* look);

	// --- for missions, which destroy what they asked for; never from the pool
	engine::Object& CreateMissionNpc(const MissionNpcData& missionNpcData);
	engine::Object& CreateRoleSpecificMissionNpc(const RoleSpecificNpcData& data, const glm::vec3& position,
												 const glm::quat& rotation);
	// How somebody takes it whose picture was spoilt.
	NpcAction AngryAtSelfie() const;
	engine::Object& CreateRoleSpecificNpc(int roleSpecificNpcIndex);
	engine::Task<NPCEventSpawn*> CreateMissionEvent(NpcEventData npcEventData);

protected:
	void Created() override;
	void Frame() override;

private:
	engine::Asset<engine::Template> _NPCPrefab;
	engine::Asset<NPCAvailableActions> sittingsAction;
	engine::Asset<NPCAvailableActions> standingActions;
	engine::Asset<NPCAvailableActions> patrollingActions;
	engine::Asset<NPCAvailableActions> selfiAngryActions;
	engine::Asset<NpcRoleSpecific> npcRoleSpecific;
	int npcDensity = 3;  // most people in a cell
	int lowSize = 24;
	int meduimSize = 36;
	int highSize = 48;
	int maxSize = 48;

	// The more memory, the more people.
	void SetMaxBasedOnDevice();

	void Join(NpcController& npc);

	// The pool's part
	engine::Routine Prewarm();
	void CreateNPC(engine::Object& object);
	void OnTakenFromPool(engine::Object& object);
	void OnReturnedToPool(engine::Object& object);

	engine::Routine Distribute(Location& location);
	enum class Came { Yes, NotYet, Never };
	Came SetupStandingNPC(Location& location);
	Came SetupPatrolNPC(Location& location);
	bool MayAppearAt(const glm::vec3& place);
	NpcController& SetNpcData(const glm::vec3& position, const glm::quat& rotation, NpcController* npc,
							  bool isCustomLocation);
	void SetNpcLocation(NpcController& npc, Location& location, NPCSlot* slot);
	void NameNpc(NpcController& npc);
	void SetNpcWithSlot(NpcController& npc, NPCSlot& slot, const NPCAvailableActions* availableActions);
	void RemoveNpcDic(NpcController* npc);
	void OnMissionNpcReleased(NpcController* npc);
	void MakeRoom(Location& location, int places);
	static void DisableVisibility(engine::Object& npc);

	std::unique_ptr<ObjectPool> _pool;
	std::vector<engine::Ref<NpcController>> npcs;
	std::map<const Location*, std::vector<engine::Ref<NpcController>>> npcDic;
	engine::Ref<NPCCustomizationHandler> _customizationHandler;
	engine::Ref<NPCDetector> _nPcDetector;

	engine::Onlookers onlookers_;
	int named_ = 0;  // in this scene

	BOOST_DESCRIBE_CLASS(NpcsManager, (engine::Component), (), (),
						 (_NPCPrefab, sittingsAction, standingActions, patrollingActions, selfiAngryActions,
						  npcRoleSpecific, npcDensity, lowSize, meduimSize, highSize))
};

}  // namespace game
