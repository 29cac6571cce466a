/*
 * Runs a small timing game for each selfie group of the mission that notices the player. An event
 * names the group's lead; CheckMissionRequirement notes the lead as tried, holds the controls and
 * opens the game. The game then reports back twice: OnInterruptClick for the click itself,
 * FinishTask for the result. After a result that doesn't finish the task, the groups left are
 * weighed against the successes still needed. End can come in the middle of a game, so it undoes
 * the same handlers and the same hold.
 */
#include "game/missions/tasks/InterruptSelfieTask.h"

#include "engine/base/Random.h"
#include "engine/scene/World.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionNavigator.h"
#include "game/missions/offers/TaskRandomizer.h"
#include "game/missions/screens/MiniGameSelfi.h"
#include "game/missions/screens/MissionHUD.h"
#include "game/missions/tasks/TaskLocalizationUtil.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/npc/events/GeneralKinds.h"
#include "game/npc/events/SpawnSelfieEvent.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/controls/Controls.h"

namespace game {
namespace {

// Switches a group's marker and its event state together. The state is set through the first
// person only, and a group without people or without a marker is left alone in that part.
void Mark(NPCEventSpawn& group, bool on) {
	auto* selfie = dynamic_cast<SpawnSelfiNPCEvent*>(&group);
	if (selfie && selfie->ux) selfie->ux->SetActive(on);
	if (!group.npcs.empty() && group.npcs.front()) group.npcs.front()->Company->SetInEvent(on);
}

void TakeItBadly(NpcController& npc) {
	npc.Activity->SetMainBehavior(NPCBehavior::Idle);
	npc.Activity->SetAction(NpcsManager::Instance()->AngryAtSelfie());
	npc.Activity->EvaluateAnim();
}

}  // namespace

std::vector<NPCEventSpawn*> InterruptSelfieTask::Groups() const {
	std::vector<NPCEventSpawn*> groups;
	// Other kinds of events of the mission are left out, as are entries whose group is gone.
	for (const auto& [id, event] : mission->npcEvents) {
		if (event && event->eventType == EventType::SelfieEvent) groups.push_back(event);
	}
	return groups;
}

void InterruptSelfieTask::Begin() {
	GlobalEventSystem::Instance->Listen(GEvent::InterruptNpcSelfie, this,
										&InterruptSelfieTask::CheckMissionRequirement);
	for (NPCEventSpawn* group : Groups()) Mark(*group, true);
	if (area != Area::Any) CreateMissionLocationTarget(area);
}

// The street has such groups of its own. They would take no notice of the player, and look exactly the same.
void InterruptSelfieTask::Watch() {
	for (SpawnSelfieEvent* other : engine::World::Current().FindAll<SpawnSelfieEvent>()) {
		if (other->npcCount > 0) other->ClearEvent(true);
	}
}

void InterruptSelfieTask::End() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::InterruptNpcSelfie, this,
												&InterruptSelfieTask::CheckMissionRequirement);
	for (NPCEventSpawn* group : Groups()) Mark(*group, false);
	MiniGameSelfi* game = MissionHUD::Instance->missionInterruptSelfiUI;
	// The task may end while the game is open. Without these steps the game would still call this
	// task, stay on the screen and keep the player's controls held.
	game->OnClick.RemoveAll(this);
	game->OnFinish.RemoveAll(this);
	game->Owner().SetActive(false);
	Controls::Current().LetGo(*this);
}

void InterruptSelfieTask::CheckMissionRequirement(const EventData& event) {
	MiniGameSelfi* game = MissionHUD::Instance->missionInterruptSelfiUI;
	NpcController* lead = event.npcController;
	const bool isNew = std::ranges::none_of(npcsDone, [&](const auto& done) { return done.Get() == lead; });
	const auto groups = Groups();  // the street's own may still be there
	// Three things are turned away: an event without a lead, a lead who was tried before, and a
	// group that isn't the mission's own.
	if (!lead || !isNew || std::ranges::find(groups, lead->Company->NpcEvent()) == groups.end()) return;
	// Noted before the test for an open game, so a group that notices the player during another
	// group's game is used up without being played. CheckWhatIsLeft then counts it as tried.
	npcsDone.emplace_back(lead);
	if (game->Owner().IsActive()) return;  // one at a time, and this one has noticed
	NPCEventSpawn& group = *lead->Company->NpcEvent();
	Controls::Current().Hold(*this);
	// The people stop their roles while the game runs; OnInterruptClick lets them go on.
	for (const auto& npc : group.npcs) {
		if (npc) npc->Company->StopRole();
	}
	if (auto* selfie = dynamic_cast<SpawnSelfiNPCEvent*>(&group))
		CityPlayer::Character()->SetTarget(selfie->playerPoint);
	game->OnClick.Add(this, &InterruptSelfieTask::OnInterruptClick);
	game->OnFinish.Add(this, &InterruptSelfieTask::FinishTask);
	game->SetupUI(group.Owner());
}

// A wrong click gives no pose and no step into the picture, but the group still loses its marker
// and its people take up their roles again.
void InterruptSelfieTask::OnInterruptClick(engine::Object* group, bool isCorrect) {
	if (isCorrect) CityPlayer::Character()->PlayerPose();
	if (!group) return;
	// The last step into the picture is taken behind the flash.
	if (const auto* selfie = group->Get<SpawnSelfiNPCEvent>(); selfie && isCorrect)
		CityPlayer::Character()->Owner().SetPose(selfie->playerPoint->Position(), selfie->playerPoint->Rotation());
	auto& event = *group->Get<NPCEventSpawn>();
	// NextThing only looks at groups with an active marker, so this also ends the guidance to this
	// group.
	Mark(event, false);
	for (const auto& npc : event.npcs) {
		if (npc) npc->Company->EnableRole();
	}
}

void InterruptSelfieTask::FinishTask(engine::Object* group, bool completed) {
	MiniGameSelfi* game = MissionHUD::Instance->missionInterruptSelfiUI;
	game->OnClick.RemoveAll(this);
	game->OnFinish.RemoveAll(this);
	Controls::Current().LetGo(*this);
	if (group) {
		auto& event = *group->Get<NPCEventSpawn>();
		for (const auto& npc : event.npcs) {
			// Each person waits a random part of a second, so that the group doesn't turn angry in
			// one movement. The lambda holds its own copy of the reference, since the loop is over
			// by the time it runs.
			if (npc) npc->Later(engine::Random::Range(0.f, 1.f), [npc] { TakeItBadly(*npc); });
		}
		event.DisconnectNPC();
	}
	if (completed) AddProgress();
	// A finished task needs neither a next target nor the check that could still fail it.
	if (IsFinished()) return;
	LeadOn();
	CheckWhatIsLeft();
}

engine::Object* InterruptSelfieTask::NextThing() const {
	std::vector<engine::Object*> places;
	for (NPCEventSpawn* group : Groups()) {
		const auto* selfie = dynamic_cast<const SpawnSelfiNPCEvent*>(group);
		if (selfie && selfie->ux && selfie->ux->IsActive()) places.push_back(selfie->playerPoint);
	}
	return MissionNavigator::Nearest(places);
}

void InterruptSelfieTask::CheckWhatIsLeft() {
	// With 4 groups, a threshold of 3 and one success in two tries, 2 are left and 2 are needed,
	// so it goes on. One more miss leaves 1 for 2, and the mission fails.
	const int left = static_cast<int>(Groups().size()) - static_cast<int>(npcsDone.size());
	if (left < threshold - progress) Fail(MissionFailReason::SelfieMiniGameMissed);
}

std::vector<std::string> InterruptSelfieTask::TextArguments() const {
	return {TaskLocalizationUtil::GetAreaString(area)};
}

void InterruptSelfieTask::RandomizeTask(TaskRandomizer& random) {
	des = "RandomInterruptSelfieTask";
	area = random.GenerateRandomEventArea();
}

}  // namespace game
