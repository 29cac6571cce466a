#pragma once

#include <memory>

#include "engine/scene/Component.h"

namespace engine {
class Mesh;
}

namespace game {

// Marks what is seen of a building only while the building is faded: its floor, and its walls and doors up to the knee.
class GroundFloor : public engine::Component {
public:
	// Cuts a house off, closes the walls that this opens, and puts the furniture in.
	static std::shared_ptr<const engine::Mesh> Of(const engine::Mesh& house, const engine::Mesh& rooms);

	BOOST_DESCRIBE_CLASS(GroundFloor, (engine::Component), (), (), ())
};

}  // namespace game
