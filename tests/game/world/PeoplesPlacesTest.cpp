/*
 * Loads the whole city and checks two things about its people: that no standing place lies inside
 * something solid, and that the park keeps its people while the player moves about near its edge.
 * The first test probes each standing slot with a small sphere. The second moves the player along
 * x, lets the world run, and compares who is there before and after.
 */
#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsWorld.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/LocationManager.h"
#include "game/npc/crowd/NpcsManager.h"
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
		// The sphere reaches from 0.75 to 1.05 m above the slot, so the ground and low kerbs don't
		// count. Triggers are left out because one can stand in them.
		const int count = engine::PhysicsWorld::Current().OverlapSphere(
			slot->Position() + engine::Up * chest, broad, found, engine::Layers::All, engine::Triggers::Ignored);
		for (int i = 0; i < count; ++i) {
			const engine::Object& thing = found[static_cast<std::size_t>(i)]->Owner();
			// People already standing at their slots are no obstacle.
			if (thing.GetInParents<NpcController>()) continue;
			ADD_FAILURE() << "somebody stands in " << thing.Name() << " at " << slot->Position().x << " "
						  << slot->Position().z;
		}
	}
	// Without this a city that loaded no slots would pass.
	EXPECT_GT(places, 400);
}

// At the kerb between the two one is in both.
TEST_F(CarInTheCity, StillHasThePeopleOfTheParkAfterAStepTowardsHome) {
	Open("");
	player->inHouse = false;
	const auto stand = [&](float x, float seconds) {
		player->Owner().SetPosition({x, 0.2f, 0});
		Run(seconds);
	};
	const Location& park = *LocationManager::instance->GetAreaLocation(Area::Park);
	const Location& home = *LocationManager::instance->GetAreaLocation(Area::PlayerHouse);
	NpcsManager& people = *NpcsManager::Instance();
	stand(-10, 20);
	const auto before = people.PeopleOf(park);
	ASSERT_GE(before.size(), 10u);
	stand(0, 20);
	EXPECT_GT(people.Npcs().size() - before.size(), 35u) << "the street is empty for the sake of the park";
	EXPECT_TRUE(home.Filled);
	stand(-5, 1);
	// One second at x = -5 is enough to empty the home, while the park's people must outlast both
	// moves.
	EXPECT_FALSE(home.Filled);
	for (const auto& person : before) EXPECT_FALSE(person->Life().released) << person->Life().npcId << " was sent away";
	EXPECT_EQ(people.currentLocation, &park) << "the streets take the people that the park needs";
}

}  // namespace
}  // namespace game
