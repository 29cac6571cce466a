/*
 * Removes the handlers without an owner from the camera-switching events.
 */
#include "game/core/events/CameraEventSO.h"

namespace game {

void CameraEventSO::UnsibscribeAll() {
	UnsibscribeSingle(EnableCameraEvent);
	UnsibscribeSingle(DisableCameraEvent);
	UnsibscribeSingle(DisableAllExcept);
}

}  // namespace game
