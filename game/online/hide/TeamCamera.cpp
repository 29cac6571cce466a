/*
 * Passes the outer player camera from one hider to the next, taking the camera's own target as the
 * one watched now, so no index has to be kept when hiders vanish.
 */
#include "game/online/hide/TeamCamera.h"

#include "engine/camera/VirtualCamera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/online/hide/HideController.h"
#include "game/player/CameraManager.h"

namespace game::PropHunt {

REGISTER_COMPONENT(TeamCamera);

const HideController* TeamCamera::Watched() const {
	const CameraManager* cameras = CameraManager::Instance();
	const engine::Object* target = cameras ? cameras->GetCam(CameraIDs::PlayerOut)->Follow() : nullptr;
	return target ? target->Get<HideController>() : nullptr;
}

void TeamCamera::SetNextPlayer() {
	const auto hiders = engine::World::Current().FindAll<HideController>();
	if (hiders.empty() || !CameraManager::Instance()) return;
	const auto watched = std::ranges::find(hiders, Watched());
	// After the last comes the first again. If the one watched is no longer in the list, it also
	// starts with the first.
	const bool isLast = watched == hiders.end() || std::next(watched) == hiders.end();
	CameraManager::Instance()->SetTarget(&(isLast ? hiders.front() : *std::next(watched))->Owner(),
										 CameraIDs::PlayerOut);
}

}  // namespace game::PropHunt
