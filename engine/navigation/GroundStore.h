#pragma once

#include "engine/navigation/NavTile.h"

namespace engine {

// Working out a tile takes long, and the ground seldom changes: what was worked out on this machine once is kept in the
// cache folder, under the digest of all that it follows from.
class GroundStore {
public:
	// As NavTile::Build. From any thread.
	static NavTile::Data Get(const NavTile& tile);
};

}  // namespace engine
