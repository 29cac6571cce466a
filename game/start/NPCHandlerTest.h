#pragma once

#include <vector>

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "game/core/pools/GameObjectPool.h"
#include "game/npc/NPCAvailableActions.h"

namespace game {

class Location;

// For developers: fills one place with people, and sends one more on a round through it.
class NPCHandlerTest : public engine::Component {
public:
	void Initialize();
	engine::Object& SpawnNpc(const glm::vec3& position);
	// Sends all away and frees their places.
	void ReleaseCharacters();

	const std::vector<engine::Ref<engine::Object>>& Npcs() const { return npcs; }

protected:
	void Started() override;

private:
	engine::Ref<Location> location;
	engine::Ref<engine::Object> player;
	engine::Asset<GameObjectPool> npc;
	std::vector<engine::Ref<engine::Object>> npcs;
	int numberToSpawn = 0;
	engine::Asset<NPCAvailableActions> sittingsAction;
	engine::Asset<NPCAvailableActions> standingActions;

	BOOST_DESCRIBE_CLASS(NPCHandlerTest, (engine::Component), (Initialize, ReleaseCharacters), (),
						 (location, player, npc, numberToSpawn, sittingsAction, standingActions))
};

}  // namespace game
