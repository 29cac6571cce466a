/*
 * Finds virtual cameras by id in a list and switches them, gives them targets, shakes the view or
 * leads it to a place. Requests come as direct calls or through the camera event channel, which
 * Started connects to. For a journey, Lead lets the camera follow a helper object that a sequence
 * moves, and led_ keeps for each id that helper and the object the camera is handed back to.
 */
#include "game/player/CameraManager.h"

#include "engine/base/Log.h"
#include "engine/camera/ImpulseSource.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/tween/Sequence.h"
#include "game/core/events/EventsManager.h"

namespace game {

REGISTER_COMPONENT(CameraManager);

void CameraManager::Created() {
	// A second manager removes its whole object, so that the one Instance returns is the one that
	// stays.
	if (Instance() != this) Owner().Destroy();
}

void CameraManager::Started() {
	CameraEventSO& channel = EventsManager::CameraEvents();
	channel.EnableCameraEvent.Add(this, &CameraManager::EnableCamera);
	channel.DisableCameraEvent.Add(this, &CameraManager::DisableCamera);
	channel.DisableAllExcept.Add(this, &CameraManager::DisableAllExcept);
	channel.GenerateImpulseEvent.Add(this, &CameraManager::GenerateImpulse);
}

engine::VirtualCamera* CameraManager::GetCam(CameraIDs id) const {
	for (const CameraSetting& setting : _cameras) {
		if (setting.Id == id) return setting.Camera;
	}
	return nullptr;
}

// Reaches just the first camera of the id, while SetFollowAndLookAt goes through all that share
// it.
void CameraManager::SetTarget(engine::Object* target, CameraIDs id) {
	engine::VirtualCamera* camera = GetCam(id);
	if (!camera) return;
	camera->SetFollow(target);
	camera->SetLookAt(target);
}

void CameraManager::SetFollowAndLookAt(CameraIDs cameraId, engine::Object* follow, engine::Object* lookAt) {
	for (const CameraSetting& setting : _cameras) {
		if (setting.Id != cameraId || !setting.Camera) continue;
		setting.Camera->SetFollow(follow);
		setting.Camera->SetLookAt(lookAt);
	}
}

void CameraManager::Switch(CameraIDs id, bool on) {
	for (const CameraSetting& setting : _cameras) {
		if (setting.Id == id && setting.Camera) setting.Camera->Owner().SetActive(on);
	}
}

void CameraManager::DisableAllExcept(CameraIDs cameraId) {
	for (const CameraSetting& setting : _cameras) {
		if (setting.Camera) setting.Camera->Owner().SetActive(setting.Id == cameraId);
	}
}

void CameraManager::GenerateImpulse(float force) {
	if (_impulse) _impulse->GenerateImpulse(force * 0.5f);
}

void CameraManager::SmoothTransition(const glm::vec3& targetPosition, float duration, CameraIDs id) {
	Lead(targetPosition, duration, id, false);
}

void CameraManager::SmoothTransitionCutScene(engine::Object& target, float duration, CameraIDs id) {
	Lead(target.Position(), duration, id, true);
}

void CameraManager::Lead(const glm::vec3& place, float duration, CameraIDs id, bool comesBack) {
	engine::VirtualCamera* camera = GetCam(id);
	if (!camera) return;
	// The journey starts at the followed object's position, so without one there is no place to
	// start from.
	if (!camera->Follow()) return engine::Log::Error("Follow target not assigned, the camera can't be moved");
	// A journey that begins during another goes on from there, and returns to what was followed before both.
	Journey& journey = led_[id];
	// Read before the old guide is destroyed below: during a journey, that guide is what the
	// camera follows.
	const glm::vec3 start = camera->Follow()->Position();
	// With the player followed, a first journey stores the player; a second one finds the guide
	// followed and leaves the player stored.
	if (journey.guide.Get() != camera->Follow()) journey.followed = camera->Follow();
	if (journey.guide) journey.guide->Destroy();
	const engine::Ref<engine::Object> followed = journey.followed;
	// What is followed stays where it is: the view follows a helper that goes the way.
	const engine::Ref<engine::Object> guide = &engine::World::Current().Create("CameraGuide");
	journey.guide = guide;
	guide->SetPosition(start);
	SetTarget(guide, id);

	engine::Sequence way(this);
	way.InRealTime(false);  // whoever pauses misses nothing
	way.Append(engine::MoveTo(*guide, place, duration).With(engine::Ease::Linear));
	// With a duration of 3, the way there, the stay and the way back take 3 + 2 + 3 = 8 seconds.
	if (comesBack) {
		way.Wait(2);
		way.Append(
			engine::MoveTo(*guide, followed ? followed->Position() : start, duration).With(engine::Ease::Linear));
	}
	way.Then([this, guide, id] {
		if (!guide) return;  // another journey has begun
		engine::Log::Info("Camera transition complete");
		// Somebody may have given it another target meanwhile.
		if (GetCam(id)->Follow() == guide.Get()) SetTarget(led_[id].followed, id);
		guide->Destroy();
	});
}

}  // namespace game
