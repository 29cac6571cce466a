#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace game {

// Beside a session: gives the player their object as soon as they are in, for a place without a spawner of its own.
class PhotonPlayerSpawner : public engine::Component {
protected:
	void Created() override;

private:
	void PlayerJoined(int player);

	std::string playerObject;  // its template
	BOOST_DESCRIBE_CLASS(PhotonPlayerSpawner, (engine::Component), (), (), (playerObject))
};

}  // namespace game
