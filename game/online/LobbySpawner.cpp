/*
 * Spawns the local player's figure near a marked place as soon as this object appears in the
 * session, then turns the view to it.
 */
#include "game/online/LobbySpawner.h"

#include "engine/base/Random.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/NetworkObject.h"
#include "engine/session/Session.h"
#include "game/player/CameraManager.h"

namespace game {

REGISTER_COMPONENT(LobbySpawner);

void LobbySpawner::Spawned() {
	// Height is dropped to keep the figure level with the place: (0.5, 0.8, -0.3) with a spread of
	// 2 moves it by (1, 0, -0.6).
	const glm::vec3 aside = engine::Random::InSphere() * spread_;
	const glm::vec3 place = _spawnLocation->Position() + glm::vec3(aside.x, 0, aside.z);
	engine::Session& session = Session();
	engine::Object& avatar =
		session.Spawn(_character, place, _spawnLocation->Rotation(), session.LocalPlayer()).Owner();
	CameraManager* cameras = CameraManager::Instance();
	if (!cameras) return;
	cameras->SetTarget(&avatar, CameraIDs::PlayerOut);
	cameras->GetCam(CameraIDs::PlayerOut)->Snap();
}

}  // namespace game
