/*
 * Checks the fan that follows the player: coming after them, lying knocked, asking for a high five
 * and keeping to a house. The fixture spawns both on an open floor and sets the fan's Player
 * before Initialize. The tests mostly move the player by setting the position and let time pass in
 * Run, so distances show what the fan did by itself.
 */
#include <gtest/gtest.h>

#include "engine/animation/Animator.h"
#include "engine/input/Input.h"
#include "engine/physics/BoxCollider.h"
#include "engine/render/MeshRenderer.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/follower/FollowerInteractable.h"
#include "game/missions/follower/NpcFollower.h"
#include "game/npc/HouseInteractable.h"
#include "game/player/PlayerControllor.h"
#include "tests/game/core/CoreFixture.h"

namespace {

using namespace engine;
using namespace game;

// The player and the fan on an open square.
class Fan : public CoreFixture {
protected:
	Fan() {
		Object& floor = world.Create("floor");
		floor.SetPosition({0, -0.5f, 0});
		floor.Add<BoxCollider>().SetSize({300, 1, 300});
		player = Content::Load<Template>("player/Player").Spawn().Get<PlayerControllor>();
		fan = Content::Load<Template>("npc/Fan").Spawn({0, 0, -2}, {1, 0, 0, 0}).Get<NpcFollower>();
		fan->Player = player;
		fan->Initialize();
		Run(1.5f);
	}
	void Run(float seconds) {
		for (; seconds > 0.001f; seconds -= 1 / 60.f) world.Step(1.0 / 60);
	}
	void PlayerGoesTo(const glm::vec3& place) { player->Owner().SetPosition(place); }
	float Distance() const { return fan->GetPlayerDistance(); }

	PlayerControllor* player;
	NpcFollower* fan;
};

TEST_F(Fan, ComesAfterThePlayerAndStopsNearby) {
	// The fan starts near z -2, so it is about 11 away; half a second must already bring it
	// nearer.
	PlayerGoesTo({0, 0, 9});
	Run(0.5f);
	EXPECT_LT(Distance(), 11);
	Run(4);
	EXPECT_LT(Distance(), 3.2f);
	EXPECT_GT(Distance(), 2);

	PlayerGoesTo({80, 0, 9});
	Run(20);
	EXPECT_LT(Distance(), 3.2f) << "who is left far behind catches up";
}

TEST_F(Fan, BarsNoAlley) {
	for (const float side : {-0.75f, 0.75f}) {
		Object& house = world.Create("house");
		// The centres lie at x -1.275 and 1.275 and each house is 1.5 wide, so the alley is 1.05
		// wide, from z 3 to z 17. The fan at 13 stands in the way of the player, who walks from 14
		// towards lower z.
		house.SetPosition({side * 1.7f, 1, 10});
		house.Add<BoxCollider>().SetSize({1.5f, 2, 14});
	}
	PlayerGoesTo({0, 0, 14});
	fan->Owner().SetPosition({0, 0, 13});
	Run(0.2f);
	Input::Current().Press("<Keyboard>/s");
	Run(3);
	Input::Current().Release("<Keyboard>/s");
	EXPECT_LT(player->Owner().Position().z, 9);
}

TEST_F(Fan, GetsUpAgainAfterABlow) {
	fan->Damage(player->Owner());
	PlayerGoesTo({0, 0, 8});
	Run(5);
	EXPECT_TRUE(fan->IsKnocked());
	// From about z -2 to z 8 is 10, so more than 9 shows that it hasn't come after the player.
	EXPECT_GT(Distance(), 9) << "it walks while it lies on the ground";
	Run(6);
	EXPECT_FALSE(fan->IsKnocked());
	EXPECT_LT(Distance(), 3.2f);
}

TEST_F(Fan, WantsAHighFiveAfterAMission) {
	for (const bool accepts : {true, false}) {
		PlayerGoesTo(fan->Owner().Position() + glm::vec3(0, 0, 6));
		Run(0.1f);
		MissionsHandler::MissionEnded(nullptr, 10);
		Run(2.5f);
		ASSERT_TRUE(fan->followerInteractable->Owner().IsActive()) << "no hand is up";
		if (accepts) fan->followerInteractable->Interact(player->Owner());
		// A hand that nobody takes has to come down by itself, hence the longer wait.
		Run(accepts ? 2.5f : 8.f);
		EXPECT_FALSE(fan->missionEnded) << (accepts ? "the hand was taken" : "it waits for ever");
		EXPECT_FALSE(fan->followerInteractable->Owner().IsActive());
	}
}

TEST_F(Fan, SitsOnlyOnWhatIsHighEnough) {
	for (const float height : {0.05f, 0.5f}) {
		Object& place = world.Create("place");
		// The height also keeps the two places apart, at x 0.5 and x 5.
		place.SetPosition({height * 10, 0, 4});
		Object& furniture = world.Create("furniture", &place);
		furniture.SetLocalScale({1, height, 1});
		furniture.Add<MeshRenderer>().SetModel(Asset<Model>("block"));
		Object& side = world.Create("beside it");
		auto& use = side.Add<HouseInteractable>();
		use.houseInteractableType = HouseInteractableType::WatchingTv;
		// The seat is another object than the one that is used, so a fan found at place has really
		// sat down.
		use.seat = &place;
		fan->SetInHouseInteractable(&side);
		fan->OnPlayerEnteredHouse();
		Run(0.5f);
		const bool sits = glm::distance(fan->Owner().Position(), place.Position()) < 0.1f;
		EXPECT_EQ(sits, height > 0.3f) << height;
		Run(1);
		EXPECT_EQ(fan->animator->IsIn("Watch"), sits) << height;
		fan->OnPlayerLeftHouse({0, 0, 3});
		Run(0.5f);
	}
}

TEST_F(Fan, IsAtHomeUntilThePlayerLeaves) {
	fan->SetInHouseInteractable(&world.Create("sofa"));
	fan->OnPlayerEnteredHouse();
	Run(1);
	PlayerGoesTo({0, 0, 10});
	Run(3);
	EXPECT_GT(Distance(), 7) << "it has left the house alone";
	player->inHouse = true;
	const glm::vec3 sofa = fan->Owner().Position();
	PlayerGoesTo(sofa + glm::vec3(25, 0, 0));
	Run(2);
	EXPECT_LT(glm::distance(fan->Owner().Position(), sofa), 0.1f) << "it has come after them through the walls";
	player->inHouse = false;
	fan->OnPlayerLeftHouse({30, 0, 0});
	PlayerGoesTo({32, 0, 0});
	// Too short to walk some 30, so the fan must have been set down near the point given to
	// OnPlayerLeftHouse.
	Run(0.1f);
	EXPECT_LT(Distance(), 3);
}

}  // namespace
