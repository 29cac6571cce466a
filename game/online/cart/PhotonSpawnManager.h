#pragma once

#include <vector>

#include "engine/scene/RefForm.h"

namespace game::CartMiniGame {

// The places on the starting grid.
class PhotonSpawnManager : public engine::Component {
public:
	static inline engine::Ref<PhotonSpawnManager> instance;
	const engine::Object& GetSpawnPoint(int index) const {
		return *spawnPoints.at(static_cast<std::size_t>(index) % spawnPoints.size());
	}

protected:
	void Created() override { instance = this; }

private:
	std::vector<engine::Ref<engine::Object>> spawnPoints;
	BOOST_DESCRIBE_CLASS(PhotonSpawnManager, (engine::Component), (), (), (spawnPoints))
};

}  // namespace game::CartMiniGame
