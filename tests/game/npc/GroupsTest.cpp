/*
 * Checks groups that an NPCEventSpawn draws from the city's crowd: how they come, act, leave and
 * turn into ordinary people again. The fixture finishes the navigation mesh before it initialises
 * NpcsManager. A test then makes a group, calls SpawnEvent and steps the world while the members
 * arrive. The people are shared with the crowd, so several tests watch what becomes of them once
 * the group is cleared.
 */
#include "engine/base/Random.h"
#include "engine/navigation/NavMesh.h"
#include "engine/navigation/NavRegion.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Layers.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/crowd/NPCEventSpawn.h"
#include "game/npc/crowd/NpcsManager.h"
#include "tests/game/core/CoreFixture.h"

namespace {

using namespace engine;
using namespace game;

// Groups on bare ground, made from the city's own crowd.
class Groups : public CoreFixture {
protected:
	Groups() {
		Random::Seed(3);
		Object& ground = world.Create("ground");
		ground.Add<BoxCollider>().SetSize({60, 1, 60});
		ground.SetPosition({0, -0.5f, 0});
		world.Create("paths").Add<NavRegion>().SetSize({50, 8, 50});
		Content::Load<Template>("npc/Crowd").Spawn();
		world.Step(0);
		NavMesh::Current().Finish();
		NpcsManager::Instance()->Init(player);
		Run(1);
	}
	void Run(float seconds) {
		for (; seconds > 0.001f; seconds -= 1 / 60.f) world.Step(1.0 / 60);
	}
	NPCEventSpawn& Make(std::string_view name) {
		return Content::Load<Template>("npc/events/" + std::string(name)).Spawn<NPCEventSpawn>();
	}
	static int InTheStreet() { return static_cast<int>(NpcsManager::Instance()->Npcs().size()); }

	// Made by its initializer, so it exists before the constructor's body hands it to Init.
	Object& player = world.Create("player");
};

}  // namespace

TEST_F(Groups, ComeOneByOneDoTheirThingAndAreForgottenWhenTheyLeave) {
	NPCEventSpawn& dance = Make("TiktokDanceEvent");
	int left = 0;
	// Adds up what is reported, so a second report of the same five would show.
	dance.OnClearEvent.Add(&dance, [&](int count) { left += count; });
	// 100 is no limit here: the group has five, and npcCount says so at once, while one alone is
	// out.
	dance.SpawnEvent(Area::Park, {.maxNPC = 100});
	EXPECT_EQ(dance.npcCount, 5) << "known before anybody waits";
	EXPECT_EQ(InTheStreet(), 1);
	Run(3);
	ASSERT_EQ(dance.npcs.size(), 5u);
	EXPECT_EQ(dance.npcs[0]->Life().npcId, "Idle NPC_Park_pedestrian_0");
	EXPECT_EQ(dance.npcs[0]->Activity->CurrentAction(), NpcAction::TiktokDance);
	for (const auto& npc : dance.npcs) EXPECT_TRUE(npc->Company->IsInActivity());

	dance.ClearEvent(true);
	EXPECT_EQ(InTheStreet(), 0);
	EXPECT_EQ(left, 5);
	// The crowd hands the same people out again: a second clearing must not take them away.
	NpcsManager::Instance()->SpawnNPC({5, 0, 5}, {1, 0, 0, 0});
	dance.ClearEvent(true);
	EXPECT_EQ(InTheStreet(), 1);
}

TEST_F(Groups, EndWhenTheLastOfThemHasGone) {
	NPCEventSpawn& dance = Make("TiktokDanceEvent");
	int left = 0;
	dance.OnClearEvent.Add(&dance, [&](int count) { left += count; });
	// The limit cuts the group of five to two.
	dance.SpawnEvent(Area::Park, {.maxNPC = 2});
	Run(1);
	// A copy, so that both can still be reached whatever the group does to its own list.
	const auto members = dance.npcs;
	members[0]->ForceRelease();
	EXPECT_EQ(left, 0);
	EXPECT_EQ(dance.npcs[1], members[1]) << "the others keep their places";
	members[1]->ForceRelease();
	// Reported at the last one's release, with the whole number of two and not one by one.
	EXPECT_EQ(left, 2) << "whoever keeps room for them has to know";
}

TEST_F(Groups, NobodyComesAfterTheGroupWasSentAway) {
	NPCEventSpawn& crowd = Make("CrowdEvent");
	crowd.SpawnEvent(Area::Park, {.maxNPC = 100});
	// Only three steps, so that whoever is still to come has to be called off.
	Run(0.05f);
	crowd.ClearEvent(true);
	Run(1);
	EXPECT_EQ(InTheStreet(), 0);
}

TEST_F(Groups, DontTalkWhereSomethingStands) {
	Object& pile = world.Create("pile");
	pile.SetLayer(engine::Layers::Number("Obstacle"));
	pile.SetPosition({0, 0.5f, 1});
	pile.Add<BoxCollider>();
	// Lets the physics take note of the pile before the group looks for room.
	Run(0.1f);
	NPCEventSpawn& talk = Make("TalkingEvent");
	talk.SpawnEvent(Area::Park);
	EXPECT_EQ(talk.npcCount, 0);
	pile.SetPosition({20, 0.5f, 1});
	Run(0.1f);
	talk.SpawnEvent(Area::Park);
	Run(0.2f);
	ASSERT_EQ(talk.npcs.size(), 3u);
	const glm::vec3 middle =
		(talk.npcs[0]->Owner().Position() + talk.npcs[1]->Owner().Position() + talk.npcs[2]->Owner().Position()) / 3.f;
	// The product is above 0 when somebody faces less than 90 degrees away from the middle.
	for (const auto& npc : talk.npcs)
		EXPECT_GT(glm::dot(npc->Owner().Forward(), middle - npc->Owner().Position()), 0) << "they face each other";
}

TEST_F(Groups, FightWithoutHurtingAnybodyAndAreOrdinaryPeopleAgainLater) {
	NPCEventSpawn& fight = Make("FightingEvent");
	fight.SpawnEvent(Area::Park);
	Run(6);
	ASSERT_EQ(fight.npcs.size(), 2u);
	const auto fighters = fight.npcs;
	for (const auto& npc : fighters) {
		EXPECT_EQ(npc->Aggressiveness, 10);
		EXPECT_FALSE(npc->Life().isKnocked);
	}
	fight.ClearEvent(true);
	// Goes through the pool so that the fighters can come out again, now as ordinary people with
	// less than 10.
	for (int i = 0; i < 60; ++i) NpcsManager::Instance()->SpawnNPC({5, 0, 5}, {1, 0, 0, 0});
	for (const auto& npc : fighters) EXPECT_LT(npc->Aggressiveness, 10);
}

TEST_F(Groups, TakeInSomebodyWhomAMissionSends) {
	NPCEventSpawn& queue = Make("QueueEvent");
	queue.SpawnEvent(Area::Park, {.maxNPC = 100});
	Run(2);
	// Kept before the exchange, since index 1 belongs to the newcomer afterwards.
	const Ref<NpcController> old = queue.npcs[1];
	const glm::vec3 place = old->Owner().Position();
	NpcController& sent = NpcsManager::Instance()->SpawnNPC({10, 0, 10}, {1, 0, 0, 0});
	sent.SetId("target");
	queue.OverrideEventNpc(sent, 1);
	EXPECT_EQ(queue.npcs[1], &sent);
	EXPECT_LT(glm::distance(sent.Owner().Position(), place), 0.1f);
	EXPECT_FALSE(old->Owner().IsActive());
	// Five in the group, less the one who is asked.
	EXPECT_EQ(sent.Company->RelatedNPC().size(), 4u);
	// There is no index 9 among five, so the call must change nothing.
	queue.OverrideEventNpc(sent, 9);
	EXPECT_EQ(queue.npcs.size(), 5u);
}

TEST_F(Groups, NoticeThePlayerInTheirPicture) {
	NPCEventSpawn& selfie = Make("SelfieEvent");
	player.SetPosition({0, 0, 15});
	selfie.SpawnEvent(Area::Park, {.maxNPC = 100});
	Run(2);
	std::vector<NpcController*> told;
	GlobalEventSystem::Instance->Listen(GEvent::InterruptNpcSelfie, &player,
										[&](const EventData& data) { told.push_back(data.npcController); });
	NpcController& lead = *selfie.npcs[0];
	lead.Company->SetInEvent(true);
	player.SetPosition(lead.Owner().Position() + lead.Owner().Forward() * 1.5f);
	Run(0.2f);
	EXPECT_TRUE(told.empty()) << "in front of it the player is not in the picture";
	// Behind the lead is inside the picture. Half a second is 30 steps, yet the lead may be
	// reported only once.
	player.SetPosition(lead.Owner().Position() - lead.Owner().Forward() * 1.5f);
	Run(0.5f);
	EXPECT_EQ(told, std::vector{&lead});
}
