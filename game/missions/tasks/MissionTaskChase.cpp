/*
 * Sets up a runner on a path and follows the chase through its callbacks. Begin finds the runner,
 * gives them an NpcChase and waits; HandleChaseStarted opens the hunt, and from then on either the
 * counted event on the runner completes the task or an escape fails it. The kind of event, and
 * when the player is ready, are left to derived classes. isChasing divides the two phases: before
 * it is set, events don't count and the place at the start is the target.
 */
#include "game/missions/tasks/MissionTaskChase.h"

#include "engine/render/MeshRenderer.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionNavigator.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/city/MissionTargetLocation.h"
#include "game/missions/city/NpcChase.h"
#include "game/missions/offers/TaskRandomizer.h"
#include "game/npc/crowd/MissionPath.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/npc/crowd/NpcsUtilities.h"
#include "game/npc/mood/NpcAggro.h"
#include "game/sound/MusicSystem.h"

namespace game {

bool MissionTaskChase::IsMeant(const EventData&) const {
	return true;
}

void MissionTaskChase::Begin() {
	const auto found = taskNpcData.empty() ? mission->missionNpcsDictionary.end()
										   : mission->missionNpcsDictionary.find(taskNpcData.front().npcId);
	// Without a runner nothing is set up and npcController stays null, which End and Target check
	// for.
	if (found == mission->missionNpcsDictionary.end() || !found->second) return;
	npcController = found->second->Get<NpcController>();
	NpcsUtilities::CheckAndDisableHaterBehavior(*npcController);
	// Lasts until the chase starts, so the runner can't be stopped while still waiting at the
	// start.
	npcController->SetInvincible(true);

	MissionPath& path = MissionItemsHolder::Instance->GetPath(missionPathIndex);
	CreateMissionLocationTarget(path.startingPoint(), 0.5f);
	auto& chase = npcController->Owner().Add<NpcChase>();
	chase.OnStartChase.Add(this, &MissionTaskChase::HandleChaseStarted);
	chase.OnNpcEscaped.Add(this, &MissionTaskChase::EndMissionEscaped);
	chase.IsPlayerReady = [this] { return IsPlayerReady(); };
	// Needs the NpcChase added above, because FillPath fetches it from the runner. All callbacks
	// are in place before Initialize gets the path.
	if (fillPathWithHaters) FillPath(path);
	chase.Initialize(path);
	GlobalEventSystem::Instance->Listen(Counted(), this, &MissionTaskChase::CheckMissionRequirement);
}

void MissionTaskChase::FillPath(const MissionPath& path) {
	auto* chase = npcController->Get<NpcChase>();
	RoleSpecificNpcData hater;
	hater.roleSpecificNpc = RoleSpecificNpc::Hater;
	for (const auto& slot : path.slotsInPath) {
		engine::Object& npc =
			NpcsManager::Instance()->CreateRoleSpecificMissionNpc(hater, slot->Position(), {1, 0, 0, 0});
		taskCreatedGameobjects.emplace_back(&npc);
		NpcAggro& aggro = NpcAggro::Of(npc);
		// Tied to the chase, the haters attack only once it starts. They are disabled when the
		// runner escapes and also when the task finishes, since a catch gives no escape.
		chase->OnStartChase.Add(&aggro, &NpcAggro::CanAttack);
		chase->OnNpcEscaped.Add(&aggro, &NpcAggro::Disable);
		OnTaskFinished.Add(&aggro, &NpcAggro::Disable);
	}
}

void MissionTaskChase::End() {
	GlobalEventSystem::Instance->RemoveListener(Counted(), this, &MissionTaskChase::CheckMissionRequirement);
	// The layer is switched on when the chase starts, so a task that ends before that has nothing
	// to switch off.
	if (isChasing && MusicSystem::Instance) MusicSystem::Instance->DeactivateChaseLayer();
	if (!npcController) return;
	// Repeated here because the task can end before the chase has started.
	npcController->SetInvincible(false);
	if (auto* chase = npcController->Get<NpcChase>()) chase->GiveUp();
}

// Whoever runs ahead is seen; whoever is lost from view is shown by the arrow.
engine::Object* MissionTaskChase::Target() const {
	if (!isChasing || !npcController) return MissionTask::Target();
	engine::Object& runner = npcController->Owner();
	constexpr float Near = 10;  // metres
	const bool isNear = glm::distance(runner.Position(), MissionNavigator::PlayerInCity()) < Near;
	const bool isSeen =
		std::ranges::any_of(runner.GetAllInChildren<engine::MeshRenderer>(), &engine::MeshRenderer::IsVisible);
	// Both must hold for the arrow to go: a runner in plain view 12 metres away still gets it, and
	// so does one 5 metres away behind a wall.
	return isNear && isSeen ? nullptr : &runner;
}

void MissionTaskChase::HandleChaseStarted() {
	isChasing = true;
	if (missionTargetLocation) missionTargetLocation->Owner().Destroy();
	npcController->SetInvincible(false);
	LeadOn();
	if (MusicSystem::Instance) MusicSystem::Instance->ActivateChaseLayer();
}

void MissionTaskChase::EndMissionEscaped() {
	Fail(MissionFailReason::ChaseTargetEscaped);
}

void MissionTaskChase::CheckMissionRequirement(const EventData& event) {
	if (!isChasing || event.npcController != npcController || !IsMeant(event)) return;
	// One catch is enough whatever the threshold: with 5, progress is put at 4 and AddProgress
	// gives the last step.
	progress = threshold - 1;
	AddProgress();
}

void MissionTaskChase::RandomizeTask(TaskRandomizer& random) {
	des = "RandomHitTaskChase";
	// Begin takes the front of taskNpcData as the runner, so this entry is the one to catch only
	// if the list was empty before.
	TaskNpcData& target = taskNpcData.emplace_back();
	target.npcId = random.GenerateRoleSpecificNpcData().id;
	missionPathIndex = random.GenerateChaseTargetPath();
}

}  // namespace game
