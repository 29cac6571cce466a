#include "game/core/events/CameraEventSO.h"

#include "game/core/Statics.h"

namespace game {

static const Statics::Cleaner cleaner([] { CameraEventSO::Channel().UnsibscribeAll(); });

CameraEventSO& CameraEventSO::Channel() {
	static CameraEventSO channel;
	return channel;
}

void CameraEventSO::UnsibscribeAll() {
	UnsibscribeSingle(EnableCameraEvent);
	UnsibscribeSingle(DisableCameraEvent);
	UnsibscribeSingle(DisableAllExcept);
}

}  // namespace game
