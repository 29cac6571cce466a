/*
 * Each late frame a sphere is swept from the camera to the watched figure, and the tagged
 * buildings it meets count as hiding it now. New ones join `walls`, which outlives the frame. Fade
 * then moves each entry towards gone or solid and drops those that are wholly back, so a wall
 * stays listed after it has stopped hiding the figure until its fade has run out.
 */
#include "game/world/occlusion/SeeThroughWalls.h"

#include "engine/base/Clock.h"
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
	// Aims one metre above the target's origin. The length of `way` also limits the sweep, so
	// buildings well behind the figure don't count.
	const glm::vec3 way = Target->Position() + glm::vec3(0, 1, 0) - eye;
	constexpr float radius = 0.35f;  // metres; half a figure isn't enough to see
	const int count =
		engine::PhysicsWorld::Current().SphereCastAll(eye, radius, way, glm::length(way), hits_, crowns_.bits);
	std::vector<engine::MeshRenderer*> hiding;
	for (const engine::Hit& hit : std::span(hits_).first(static_cast<std::size_t>(count))) {
		if (!hit.collider || !hit.collider->Owner().HasTag("Building")) continue;
		auto* body = hit.collider->Owner().GetInParents<engine::MeshRenderer>();
		if (!body) continue;
		hiding.push_back(body);
		// A listed wall keeps its progress. A second entry would start at 0 and write over the
		// same parts.
		if (std::any_of(walls.begin(), walls.end(), [&](const Wall& wall) { return wall.body.Get() == body; }))
			continue;
		walls.push_back({body});
		Obstruction = &body->Owner();
	}
	Fade(hiding);
}

void SeeThroughWalls::Fade(const std::vector<engine::MeshRenderer*>& hiding) {
	constexpr float duration = 0.2f;  // seconds
	// With 0.2 s, a frame of 0.02 s gives a step of 0.1, so ten such frames take a wall wholly
	// away.
	const float step = engine::Clock::Delta() / duration;
	std::erase_if(walls, [&](Wall& wall) {
		if (!wall.body) return true;
		const bool hides = std::find(hiding.begin(), hiding.end(), wall.body.Get()) != hiding.end();
		wall.gone = glm::clamp(wall.gone + (hides ? step : -step), 0.f, 1.f);
		// What hangs on it goes with it, such as an advertisement on its board.
		for (engine::MeshRenderer* part : wall.body->Owner().GetAllInChildren<engine::MeshRenderer>()) {
			// The clamp makes exactly 1 reachable, and only there do the parts turn to shadows
			// alone.
			part->SetShadows(wall.gone < 1 ? engine::Shadows::Cast : engine::Shadows::Only);
			if (wall.gone > 0)
				part->values.Set("_Transition", wall.gone);
			else
				part->values.Remove("_Transition");
		}
		// By now the parts have lost the value and cast as usual, so nothing is left to undo when
		// the entry goes.
		return wall.gone <= 0;
	});
}

}  // namespace game
