#pragma once

#include "engine/scene/Component.h"

namespace game::CartMiniGame {

// The places on the starting grid: its children.
class PhotonSpawnManager : public engine::Component {
public:
	static inline engine::Ref<PhotonSpawnManager> instance;
	const engine::Object& GetSpawnPoint(int index) const;

protected:
	void Created() override { instance = this; }

private:
	BOOST_DESCRIBE_CLASS(PhotonSpawnManager, (engine::Component), (), (), ())
};

}  // namespace game::CartMiniGame
