/*
 * Brings somebody to the start of a path, lets them wait there and sends them running along it
 * once the player is noticed. Initialize leads to WaitAtStart, at once or after a walk, and that
 * creates the start point whose events lead on to TakeFright and StartChase. TakeFright holds the
 * player and the camera for a while and then calls Run. StartChase gives both back, on the start
 * point's word or when Run's timer is up. The end of the path leads to Escape, which clears up
 * through GiveUp.
 */
#include "game/missions/city/NpcChase.h"

#include "engine/navigation/NavAgent.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/missions/city/ChaseStartPoint.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcGait.h"
#include "game/npc/crowd/Path.h"
#include "game/player/CameraManager.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/controls/Controls.h"

namespace game {

REGISTER_COMPONENT(NpcChase);

namespace {

// Whatever mood they are in.
void Behave(NpcController& npc, NPCBehavior behavior) {
	npc.Activity->SetMainBehavior(behavior);
	npc.Activity->Override(behavior);
}

}  // namespace

void NpcChase::Initialize(Path& path) {
	_npcController = Get<NpcController>();
	_npcPath = &path;
	NpcController& npc = *_npcController;
	// From 8 metres away they are put at the start at once; from 3 metres they walk there, and the
	// wait begins on arrival.
	if (glm::distance(Owner().Position(), path.startingPoint()) > walkingDistance_) return WaitAtStart();
	Behave(npc, NPCBehavior::FollowPath);
	npc.GoTo(path.startingPoint());
	npc.onNpcReachedDestination.Add(this, &NpcChase::WaitAtStart);
}

void NpcChase::WaitAtStart() {
	NpcController& npc = *_npcController;
	Path& path = *_npcPath;
	// Run listens to the same event for the end of the path. If this stayed, arriving there would
	// begin the wait anew.
	npc.onNpcReachedDestination.RemoveAll(this);
	npc.SetPatrolPath(&path);
	Owner().SetPosition(path.startingPoint());
	if (path.Count() > 1) Owner().LookAt(path.GetWorldPosition(1));
	// Reads the position and rotation set just above, so it has to come after them.
	npc.PutAt(Owner().Position(), Owner().Rotation());
	Behave(npc, NPCBehavior::Idle);
	npc.Activity->SetActionOveride(NpcAction::Idle);
	start_ = &engine::World::Current().Create("Chase start").Add<ChaseStartPoint>();
	start_->Owner().SetPosition(Owner().Position());
	start_->SetNpc(Owner());
	start_->IsPlayerReady = IsPlayerReady;
	start_->OnPlayerEntered.Add(this, [this] { fright_ = Component::Run(TakeFright()); });
	start_->OnNpcExit.Add(this, &NpcChase::StartChase);
	npc.OnDamaged.Add(this, &NpcChase::FeelBlow);
}

// Nobody goes on waiting after that.
void NpcChase::FeelBlow() {
	_npcController->SetKnocked(false);
	start_->NoticePlayer();
}

engine::Routine NpcChase::TakeFright() {
	ShowNpc(true);
	_npcController->Activity->SetActionOveride(NpcAction::Panic);
	co_await engine::Seconds(cutsceneDuration);
	Run();
}

// The camera looks at them, and the player waits meanwhile; unless a friend has called them away.
void NpcChase::ShowNpc(bool npc) {
	// Remembered even when the camera stays where it is, because the player is held all the same
	// and GiveUp must know to let go.
	isShown_ = npc;
	const bool away = Controls::Current().Steers() == Controls::Seat::Away;
	if (CameraManager::Instance() && !away)
		CameraManager::Instance()->SetTarget(npc ? &Owner() : &CityPlayer::Character()->Owner(), CameraIDs::PlayerOut);
	npc ? Controls::Current().Hold(*this) : Controls::Current().LetGo(*this);
}

void NpcChase::Run() {
	runs_ = true;
	NpcController& npc = *_npcController;
	npc.Activity->ResetActionOverride();
	Behave(npc, NPCBehavior::FollowPath);
	npc.Gait->SetRunSpeeds(runSpeed_, npc.Gait->RotSpeed());
	npc.Gait->SetToRun();
	npc.onNpcReachedDestination.Add(this, &NpcChase::Escape);
	npc.GoTo(_npcPath->GetWorldPosition(_npcPath->Count() - 1));
	constexpr float MostSeconds = 3;  // somebody may stand in the way
	Later(MostSeconds, &NpcChase::StartChase);
}

// Nobody gets away from whoever can't run after them.
void NpcChase::Frame() {
	const bool waits = runs_ && Controls::Current().Steers() == Controls::Seat::Away;
	// Written while they wait and once more in the frame when the wait ends, which sets them going
	// again. In other frames the agent is left alone.
	if (waits || waits_) _npcController->Gait->Agent->isStopped = waits;
	waits_ = waits;
}

void NpcChase::StartChase() {
	// The start point and the timer can both lead here; this check is for the one that comes
	// second.
	if (!start_) return;
	LeaveStart();
	ShowNpc(false);
	CityPlayer::Character()->stamina.FullStamina();  // whoever ran here had time to get their breath back
	OnStartChase();
}

void NpcChase::LeaveStart() {
	if (_npcController) _npcController->OnDamaged.RemoveAll(this);
	if (start_) start_->Owner().Destroy();
}

void NpcChase::Escape() {
	// Comes before the event, so that listeners find the camera given back and the person idle.
	GiveUp();
	OnNpcEscaped();
}

void NpcChase::GiveUp() {
	runs_ = false;
	LeaveStart();
	// Stopped before the camera goes back, or the routine would still call Run after its pause.
	fright_.Stop();
	if (isShown_) ShowNpc(false);
	// Disabled comes here too, perhaps before Initialize has found anybody.
	if (!_npcController) return;
	_npcController->onNpcReachedDestination.RemoveAll(this);
	_npcController->Gait->SetToWalk();
	Behave(*_npcController, NPCBehavior::Idle);
}

}  // namespace game
