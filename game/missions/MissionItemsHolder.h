#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/npc/EventTypesSO.h"

namespace game {

// What missions put into the city: the groups of people that they ask for, and the smoke in which things vanish.
class MissionItemsHolder : public engine::Component {
public:
	static inline engine::Ref<MissionItemsHolder> Instance;

	// Null for None.
	const engine::Template* GetNpcEvent(EventType type) const;
	// Nothing without an instance.
	static void SpawnSmokeAtLocation(const glm::vec3& position);

protected:
	void Created() override { Instance = this; }

private:
	engine::Asset<EventTypesSO> eventTypes_;
	engine::Asset<engine::Template> smoke_;

	BOOST_DESCRIBE_CLASS(MissionItemsHolder, (engine::Component), (), (), (eventTypes_, smoke_))
};

}  // namespace game
