#include "game/world/occlusion/SeeThroughWalls.h"

#include "engine/camera/VirtualCamera.h"
#include "engine/physics/Collider.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "game/player/CameraManager.h"
#include "game/player/CityPlayer.h"
#include "game/player/controls/Controls.h"

namespace game {

REGISTER_COMPONENT(SeeThroughWalls);

// The player's figure, wherever it is.
engine::Object* SeeThroughWalls::Watched() {
	const CameraManager* cameras = CameraManager::Instance();
	const bool away = Controls::Current().Steers() == Controls::Seat::Away;
	return away && cameras ? cameras->GetCam(CameraIDs::PlayerOut)->Follow() : CityPlayer::Place();
}

void SeeThroughWalls::LateFrame() {
	Target = Watched();
	if (!Target) return;
	const glm::vec3 eye = Owner().Position();
	const glm::vec3 way = Target->Position() + glm::vec3(0, 1, 0) - eye;
	const int count = engine::PhysicsWorld::Current().RaycastAll(eye, way, glm::length(way), hits_);
	std::vector<engine::MeshRenderer*> hidden;
	for (const engine::Hit& hit : std::span(hits_).first(static_cast<std::size_t>(count))) {
		if (!hit.collider || !hit.collider->Owner().HasTag("Building")) continue;
		if (auto* wall = hit.collider->Owner().GetInParents<engine::MeshRenderer>()) hidden.push_back(wall);
	}
	std::erase_if(walls, [&](const auto& wall) {
		if (wall && std::find(hidden.begin(), hidden.end(), wall.Get()) != hidden.end()) return false;
		if (wall) wall->SetShadows(engine::Shadows::Cast);
		return true;
	});
	for (engine::MeshRenderer* wall : hidden) Hide(*wall);
}

void SeeThroughWalls::Hide(engine::MeshRenderer& wall) {
	if (std::find(walls.begin(), walls.end(), &wall) != walls.end()) return;
	Obstruction = &wall.Owner();
	wall.SetShadows(engine::Shadows::Only);
	walls.emplace_back(&wall);
}

}  // namespace game
