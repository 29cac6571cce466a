/*
 * Checks how the crowd fills streets, locations and places kept for missions, and how the city's
 * grid finds cells and cuts paths. The fixture lays bare ground, spawns the crowd template,
 * finishes the navigation mesh and only then initialises the manager with the player. Tests move
 * player and camera together, step the world at 60 frames a second and count people and free slots
 * before and after, so a place lost or given twice shows up. The grid's tests need no world.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/base/Random.h"
#include "engine/camera/Onlookers.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavMesh.h"
#include "engine/navigation/NavRegion.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/render/Camera.h"
#include "game/missions/city/MissionObjectDestroy.h"
#include "game/npc/MissionNpcData.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcGait.h"
#include "game/npc/crowd/LocationManager.h"
#include "game/npc/crowd/NPCEventSpawn.h"
#include "game/npc/crowd/NPC_Placer.h"
#include "game/npc/crowd/NPC_Visibility.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/npc/crowd/PatrolManager.h"
#include "game/sound/SoundManager.h"
#include "tests/game/core/CoreFixture.h"

namespace {

using namespace engine;
using namespace game;

// The city's people on bare ground, with somebody who goes about among them and is looked at from above.
class Crowd : public CoreFixture {
protected:
	// The seed comes first so that the random choices repeat from run to run. The ground, 1 high
	// and centred at -0.35, has its top at 0.15, just below the 0.2 at which the player is set
	// down.
	Crowd() {
		Random::Seed(5);
		Object& ground = world.Create("ground");
		ground.Add<BoxCollider>().SetSize({240, 1, 240});
		ground.SetPosition({0, -0.35f, 0});
		world.Create("paths").Add<NavRegion>().SetSize({230, 8, 230});
		player = &world.Create("player");
		eye = &world.Create("eye").Add<Camera>();
		eye->fieldOfView = 25;
		MoveTo({2, 0.2f, 2});
		Content::Load<Template>("npc/Crowd").Spawn();
		world.Step(0);
		NavMesh::Current().Finish();
		people = NpcsManager::Instance();
		people->Init(*player);
		Run(1);
	}
	// The camera goes along, 18 above and 25 behind, so what counts as seen moves with the player.
	void MoveTo(const glm::vec3& place) {
		player->SetPosition(place);
		eye->Owner().SetPosition(place + glm::vec3(0, 18, -25));
		eye->Owner().LookAt(place);
	}
	// Repeated subtraction of floats seldom ends at exactly zero; stopping at 0.001 keeps the
	// remainder from costing one more step.
	void Run(float seconds) {
		for (; seconds > 0.001f; seconds -= 1 / 60.f) world.Step(1.0 / 60);
	}
	Location& At(Area area) { return *LocationManager::instance->GetAreaLocation(area); }
	void Fill(Location& location) {
		location.RandomCapacity();
		people->currentLocation = &location;
		people->FillLocation(location);
		Run(2);
	}

	Object* player;
	Camera* eye;
	NpcsManager* people;
};

TEST_F(Crowd, ComesUnseenAndGoesWhenThePlayerHasLeft) {
	PatrolManager& streets = *world.Find<PatrolManager>();
	streets.Initialize(*player);
	std::set<const NpcController*> known;
	std::size_t most = 0;
	// Forty seconds. The division is of whole numbers, so the player jumps 2 ahead once a second:
	// step 59 gives z 2, step 60 gives z 4. From step 1800 on they stand at z 62.
	for (int step = 0; step < 60 * 40; ++step) {
		MoveTo({2, 0.2f, 2 + std::min(step / 60 * 2.f, 60.f)});
		world.Step(1.0 / 60);
		std::set<const NpcController*> now;
		for (const auto& npc : people->Npcs()) {
			now.insert(npc);
			const glm::vec3 place = npc->Owner().Position();
			// known holds the people of the step before, so the checks apply to newcomers alone,
			// on the first step they are out. Whoever leaves and comes back counts as new.
			if (known.contains(npc)) continue;
			EXPECT_GT(glm::distance(place, player->Position()), 10.5f) << "somebody appeared beside the player";
			EXPECT_FALSE(Onlookers().See({place, place + glm::vec3(0.1f, 1.7f, 0.1f)})) << "somebody appeared in view";
		}
		known = now;
		most = std::max(most, now.size());
	}
	EXPECT_GT(most, 12u);
	EXPECT_LE(most, 48u);
	EXPECT_EQ(streets.GetCellName(), streets.grid.GetCellIndex(player->Position())->cellName);

	MoveTo({0, 0, -5000});
	Run(6);
	EXPECT_TRUE(people->Npcs().empty()) << people->Npcs().size() << " are still out where nobody is";
}

TEST_F(Crowd, GivesEverybodyInALocationAPlaceOfTheirOwn) {
	Location& park = At(Area::Park);
	MoveTo({100, 0, 100});  // nobody sees the park
	const int free = park.FreeSlots();
	for (int visit = 0; visit < 3; ++visit) {
		Fill(park);
		// Locked places don't count, and a quarter may stay away. The division is of whole
		// numbers: of 10 people wanted, 30 / 4 asks for 7.
		EXPECT_GE(static_cast<int>(people->PeopleOf(park).size()), (park.capacity - park.lockedCapacity) * 3 / 4);
		std::set<const NPCSlot*> slots;
		for (const auto& slot : park.Slots) {
			if (!slot->taken) continue;
			ASSERT_TRUE(slot->npcController);
			EXPECT_LT(glm::distance(slot->npcController->Owner().Position(), slot->Position()), 0.5f);
			EXPECT_EQ(slot->npcController->Activity->IsSitting(), slot->ShouldSit);
		}
		people->EmptyLocation(park);
		Run(3);
		EXPECT_TRUE(people->PeopleOf(park).empty());
		EXPECT_EQ(park.FreeSlots(), free);
	}
}

TEST_F(Crowd, HasNoGroupTwiceWhereTheFirstIsStillToBeSeen) {
	Location& park = At(Area::Park);
	MoveTo({100, 0, 100});
	std::set<const NPCEventSpawn*> met;
	for (int visit = 0; visit < 4; ++visit) {
		park.SpawnEvents();
		Run(1);
		for (const auto& group : park.npcEvents) {
			if (group->npcCount == 0) continue;
			EXPECT_TRUE(met.insert(group).second) << group->Owner().Name();
		}
		// Must come before ClearEvents: the people have to count as seen when their group is
		// cleared, or the same group could rightly come again.
		for (const auto& npc : people->Npcs()) npc->Owner().GetInChildren<NPC_Visibility>(true)->SetVisible(true);
		park.ClearEvents();
	}
	EXPECT_GE(met.size(), 3u);
}

TEST_F(Crowd, LetsNobodyStandInWhoeverIsStillToBeSeen) {
	PatrolManager& streets = *world.Find<PatrolManager>();
	streets.Initialize(*player);
	MoveTo({12, 0.2f, 12});
	Run(20);
	std::vector<const NPCSlot*> places;
	for (const NPCSlot* slot : world.FindAll<NPCSlot>()) {
		if (!slot->npcController) continue;
		slot->npcController->Owner().GetInChildren<NPC_Visibility>(true)->SetVisible(true);
		places.push_back(slot);
	}
	ASSERT_GE(places.size(), 5u);
	people->currentLocation = &At(Area::Park);
	// With the location wanting as many as MaxSize, ReleaseNpcForLocation has the strongest reason
	// to take people off the streets. Those marked visible must keep their slots all the same.
	people->currentLocation->capacity = people->MaxSize();
	streets.ReleaseNpcForLocation();
	for (const NPCSlot* slot : places) EXPECT_TRUE(slot->taken) << "somebody else may come there";
}

TEST_F(Crowd, MakesRoomForAMission) {
	Location& park = At(Area::Park);
	MoveTo({100, 0, 100});
	Fill(park);
	const auto taken = std::find_if(park.Slots.begin(), park.Slots.end(), [](const auto& slot) { return slot->taken; });
	ASSERT_NE(taken, park.Slots.end());
	NPCSlot& slot = **taken;
	NpcController& before = *slot.npcController;
	// Asking for a taken place sends its holder to another one. The slot then stays taken but has
	// no controller, which keeps it for the mission.
	park.GetSpecificSlot(slot.id);
	EXPECT_TRUE(slot.taken);
	EXPECT_FALSE(slot.npcController);
	EXPECT_NE(before.Life().slot, slot.id);
	EXPECT_EQ(park.Slots[static_cast<std::size_t>(before.Life().slot)]->npcController, &before);

	// Counted after the move, so the release must free just one slot, the one moved to, and not
	// the mission's.
	const int free = park.FreeSlots();
	before.Release();
	Run(3);
	EXPECT_EQ(park.FreeSlots(), free + 1) << "the place that the person went to is not free again";
	EXPECT_TRUE(slot.taken) << "the mission's place is somebody else's";
}

TEST_F(Crowd, HasThePlacesOfAMissionAgainOnceItIsOver) {
	Location& park = At(Area::Park);
	const int free = park.FreeSlots();
	Object& booth = world.Create("booth");
	park.Put(booth, park.GetSpecificSlot(3));
	NpcController& star = *Content::Load<Template>("npc/Person").Spawn().Get<NpcController>();
	people->AddNpc(star);
	park.Seat(star, park.GetSpecificSlot(5));
	EXPECT_EQ(park.FreeSlots(), free - 2);
	booth.Destroy();
	star.Owner().Destroy();
	// Neither slot was given back by hand; their holders were destroyed. With 10 free at first
	// there are 8 while both are held, and after this call 9: both are back and one is newly
	// taken.
	NPCSlot* slot = park.GetRandomSlot();
	ASSERT_TRUE(slot);
	EXPECT_EQ(park.FreeSlots(), free - 1);
}

TEST_F(Crowd, ShowsAuthorsEveryPlaceAndStillMakesRoomForAMission) {
	Location& park = At(Area::Park);
	const int free = park.FreeSlots();
	for (const auto& slot : park.Slots) slot->ShowNPCPreview();
	EXPECT_EQ(park.FreeSlots(), 0);
	// A preview takes the slot but is no person, so there is no controller to move. Once the
	// previews go, this slot alone stays taken, hence one less than at first.
	EXPECT_FALSE(park.GetSpecificSlot(5).npcController);
	Run(1);
	for (const auto& slot : park.Slots) slot->DestroyNPCPreview();
	EXPECT_EQ(park.FreeSlots(), free - 1);
	EXPECT_TRUE(people->Npcs().empty());
}

TEST_F(Crowd, GivesThoseOfMissionsAVoiceToo) {
	SoundManager::CreateInstance();
	SoundManager::Instance->Init();
	Object& ordinary = people->CreateMissionNpc({});
	RoleSpecificNpcData hater;
	hater.roleSpecificNpc = RoleSpecificNpc::Hater;
	Object& star = people->CreateRoleSpecificMissionNpc(hater, {5, 0, 5}, {1, 0, 0, 0});
	std::size_t heard = SoundManager::Instance->ActiveEmitters().size();
	for (Object* person : {&ordinary, &star}) {
		person->Get<NpcController>()->Slip();
		EXPECT_EQ(SoundManager::Instance->ActiveEmitters().size(), ++heard) << person->Name();
	}
}

TEST_F(Crowd, DancesOnTheDanceFloor) {
	const glm::vec3 floor = At(Area::Park).Owner().FindDeep("Dance floor")->Position() * glm::vec3(1, 0, 1);
	MoveTo(floor + glm::vec3(8, 0, 0));
	NpcController& npc = people->SpawnNPC(floor, {1, 0, 0, 0});
	npc.Activity->SetAction(NpcAction::Idle);
	Run(0.2f);
	EXPECT_EQ(npc.Activity->CurrentAction(), NpcAction::Dancing);
	npc.Gait->Agent->Warp(floor + glm::vec3(0, 0, 6));
	npc.Owner().SetPosition(floor + glm::vec3(0, 0, 6));
	Run(0.2f);
	EXPECT_EQ(npc.Activity->CurrentAction(), NpcAction::Idle);
}

// Nothing in the plan of the places knows of the water.
TEST_F(Crowd, MeetsRoundThePondAndNotInIt) {
	const Object& pond = *Content::Load<Template>("city/CityExtras").Spawn().FindDeep("Pond");
	const float shore = pond.Get<CapsuleCollider>()->Radius() + 1;
	const auto away = [&](const Object& one) {
		return glm::distance(one.Position() * glm::vec3(1, 0, 1), pond.Position());
	};
	Location& park = At(Area::Park);
	for (int seed = 1; seed <= 8; ++seed) {
		Random::Seed(static_cast<uint64_t>(seed));
		MoveTo(park.Owner().Position() - glm::vec3(39, 0, 0));  // nobody appears where one looks
		Fill(park);
		Run(10);
		int near = 0;
		for (const auto& npc : people->Npcs()) {
			if (!npc || !npc->IsActive()) continue;
			EXPECT_GT(away(npc->Owner()), shore) << npc->Owner().Name() << " stands in the water, seed " << seed;
			near += away(npc->Owner()) < 16;
		}
		// Without this the test would pass with nobody there at all.
		EXPECT_GE(near, 3) << "seed " << seed;
		MoveTo({500, 0, 500});
		people->EmptyLocation(park);
		Run(10);
	}
}

// They come from the pool, and have other lives after that.
TEST_F(Crowd, WhoWasInAMissionsGroupIsLeftAloneLater) {
	const auto onTheStreet = [&] { return &people->SpawnNPC({500, 0, 500}, {1, 0, 0, 0}).Owner(); };
	Object* person = onTheStreet();
	person->Add<MissionObjectDestroy>();
	Run(1);
	EXPECT_FALSE(person->IsActive()) << "out of sight, the mission's people go";
	// Which person the pool hands out isn't up to the test, so it spawns until the same object
	// turns up, or until 60 different ones are out.
	std::set<Object*> out;
	while (!out.contains(person) && out.size() < 60) out.insert(onTheStreet());
	ASSERT_TRUE(person->IsActive());
	Run(1);
	EXPECT_TRUE(person->IsActive());
}

TEST_F(Crowd, LeavesRoomInThePoolForTheLocationThatThePlayerIsIn) {
	EXPECT_EQ(people->GetCellDensity(10), 3);
	people->currentLocation = &At(Area::Park);
	// The figures agree with 48 less the capacity, divided by the cells, rounded down and held
	// between 1 and 3: 38 / 9 is cut to 3, 18 / 10 gives 1, 20 / 10 gives 2, and 0 / 9 is raised
	// to 1.
	for (const auto& [capacity, cells, density] : {std::tuple{10, 9, 3}, {30, 10, 1}, {28, 10, 2}, {48, 9, 1}}) {
		people->currentLocation->capacity = capacity;
		EXPECT_EQ(people->GetCellDensity(cells), density) << capacity << " in the location";
	}
}

TEST_F(Crowd, IsAsLargeAsAMissionWants) {
	Location& shops = At(Area::ShoppingStreet);
	shops.RandomCapacity();
	const int before = shops.capacity;
	// 7 comes first, while the capacity is still the one in before, and leaves it as it was. The
	// others each fix it, so RandomCapacity has nothing left to draw.
	for (const auto& [wanted, capacity] : {std::pair{7, before}, {0, 22}, {1, 11}, {2, 18}}) {
		shops.SetCapacity(wanted);
		shops.RandomCapacity();
		EXPECT_EQ(shops.capacity, capacity) << "asked for " << wanted;
	}
}

TEST(CityGrid, KnowsCellsAndTheirNeighbours) {
	Grid grid(10, 8, 45);
	ASSERT_EQ(grid.cellsInGrid.size(), 80u);
	EXPECT_EQ(grid.cellsInGrid.back().cellName, "cell_80");
	// The cells start at x -222.5 and z -182.5 and are numbered along z first, so with 8 to a
	// column the next x begins at cell_9. A lower border belongs to its cell: z -137.5 is already
	// cell_2.
	for (const auto& [x, z, name] : {std::tuple{-222.5f, -182.5f, "cell_1"},
									 {-177.5f, -182.5f, "cell_9"},
									 {-178.f, -137.5f, "cell_2"},
									 {227.f, 177.f, "cell_80"}}) {
		const Cell* cell = grid.GetCellIndex({x, 0, z});
		ASSERT_TRUE(cell) << name;
		EXPECT_EQ(cell->cellName, name);
	}
	// The upper border is outside: -222.5 plus 10 times 45 is 227.5.
	EXPECT_FALSE(grid.GetCellIndex({227.5f, 0, 0}));
	EXPECT_FALSE(grid.GetCellIndex({0, 0, -183}));
}

TEST(CityGrid, CutsPathsAtTheBordersOfCells) {
	const Grid grid(3, 3, 45);  // the middle cell: x -177.5 to -132.5, z -137.5 to -92.5
	const Cell& middle = grid.cellsInGrid[4];
	using Way = std::vector<glm::vec3>;
	// A point outside, next to one within, is moved to the border in the coordinate that is out of
	// range: (-100, -110) becomes (-132.5, -110), its z kept. A segment with both ends outside
	// still counts if it crosses the cell.
	const struct {
		const char* name;
		Way way;
		Way piece;
	} cases[] = {
		{"all within",
		 {{-170, 0, -130}, {-140, 0, -130}, {-140, 0, -100}},
		 {{-170, 0, -130}, {-140, 0, -130}, {-140, 0, -100}}},
		{"one point within",
		 {{-200, 0, -120}, {-150, 0, -120}, {-100, 0, -110}},
		 {{-177.5f, 0, -120}, {-150, 0, -120}, {-132.5f, 0, -110}}},
		{"straight through",
		 {{-200, 0, -120}, {-100, 0, -120}, {-100, 0, -60}, {-200, 0, -60}},
		 {{-177.5f, 0, -120}, {-132.5f, 0, -120}}},
		{"elsewhere", {{-200, 0, -150}, {-190, 0, -150}}, {}},
	};
	for (const auto& [name, way, piece] : cases) EXPECT_EQ(NPC_Placer::PieceIn(grid, middle, way), piece) << name;
}

}  // namespace
