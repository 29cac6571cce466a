/*
 * Moves the PlayerOut camera from one hider to the next. Who is being watched isn't stored but
 * read back from what that camera follows, so a target set elsewhere counts too.
 */
#include "game/online/hide/CameraManager.h"

#include "engine/camera/VirtualCamera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/session/Session.h"
#include "game/online/hide/HideController.h"
#include "game/player/CameraManager.h"

namespace game::PropHunt {

REGISTER_COMPONENT(CameraManager);

const HideController* CameraManager::Watched() const {
	const game::CameraManager* cameras = game::CameraManager::Instance();
	const engine::Object* target = cameras ? cameras->GetCam(CameraIDs::PlayerOut)->Follow() : nullptr;
	return target ? target->Get<HideController>() : nullptr;
}

void CameraManager::SetNextPlayer() {
	const auto hiders = engine::Session::All<HideController>();
	if (hiders.empty() || !game::CameraManager::Instance()) return;
	const auto watched = std::ranges::find(hiders, Watched());
	// find gives end() when no hider is watched, so that is tested before std::next. Both this
	// case and the last hider lead back to the first.
	const bool isLast = watched == hiders.end() || std::next(watched) == hiders.end();
	game::CameraManager::Instance()->SetTarget(&(isLast ? hiders.front() : *std::next(watched))->Owner(),
											   CameraIDs::PlayerOut);
}

}  // namespace game::PropHunt
