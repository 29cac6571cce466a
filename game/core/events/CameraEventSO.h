#pragma once

#include "game/core/events/EventBaseSO.h"
#include "game/core/kinds/CameraIDs.h"

namespace game {

// How the game asks for another view, or for a shake, without knowing the cameras. All speak through that of the
// EventsManager.
class CameraEventSO : public EventBaseSO {
public:
	engine::Event<CameraIDs> EnableCameraEvent;
	engine::Event<CameraIDs> DisableCameraEvent;
	engine::Event<CameraIDs> DisableAllExcept;
	engine::Event<float> GenerateImpulseEvent;

	void RaiseEnableCamera(CameraIDs camera) { EnableCameraEvent(camera); }
	void RaiseDisableCamera(CameraIDs camera) { DisableCameraEvent(camera); }
	void RaiseDisableAllExcept(CameraIDs camera) { DisableAllExcept(camera); }
	void RaiseGenerateImpulse(float force) { GenerateImpulseEvent(force); }

	// Of an earlier game; cameras that live keep hearing.
	void UnsibscribeAll();
};

}  // namespace game
