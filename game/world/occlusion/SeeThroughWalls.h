#pragma once

#include <array>
#include <vector>

#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/LayerMask.h"

namespace engine {
class MeshRenderer;
}

namespace game {

// Stands on the camera and looks at the player, or the car: what is tagged "Building" and hides them loses its body
// in a moment, but keeps its shadow.
class SeeThroughWalls : public engine::Component {
protected:
	void LateFrame() override;

private:
	static engine::Object* Watched();
	// Lets the walls that hide nobody any more come back, and the others go.
	void Fade(const std::vector<engine::MeshRenderer*>& hiding);

	struct Wall {
		engine::Ref<engine::MeshRenderer> body;
		float gone = 0;  // 1: wholly
	};

	engine::Ref<engine::Object> Target;
	engine::Ref<engine::Object> Obstruction;  // the last that was hidden
	std::vector<Wall> walls;
	engine::LayerMask crowns_;  // where to look for them
	std::array<engine::Hit, 16> hits_;
	BOOST_DESCRIBE_CLASS(SeeThroughWalls, (engine::Component), (), (), (crowns_))
};

}  // namespace game
