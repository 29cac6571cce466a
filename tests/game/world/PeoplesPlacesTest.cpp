#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsWorld.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/NPCSlot.h"
#include "tests/game/player/CarInTheCity.h"

namespace game {
namespace {

// Wherever the plan has put things since.
TEST_F(CarInTheCity, HasNoPlaceForPeopleWithinAThing) {
	Open("");
	int places = 0;
	for (const NPCSlot* slot : world.FindAll<NPCSlot>(true)) {
		if (slot->ShouldSit) continue;
		++places;
		constexpr float chest = 0.9f, broad = 0.15f;  // metres
		std::array<engine::Ref<engine::Collider>, 4> found;
		const int count = engine::PhysicsWorld::Current().OverlapSphere(
			slot->Position() + engine::Up * chest, broad, found, engine::Layers::All, engine::Triggers::Ignored);
		for (int i = 0; i < count; ++i) {
			const engine::Object& thing = found[static_cast<std::size_t>(i)]->Owner();
			if (thing.GetInParents<NpcController>()) continue;
			ADD_FAILURE() << "somebody stands in " << thing.Name() << " at " << slot->Position().x << " "
						  << slot->Position().z;
		}
	}
	EXPECT_GT(places, 400);
}

}  // namespace
}  // namespace game
