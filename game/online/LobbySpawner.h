#pragma once

#include "engine/session/NetworkBehaviour.h"

namespace game {

// Gives each player who comes into the lobby a figure there, and the view of it.
class LobbySpawner : public engine::NetworkBehaviour {
protected:
	void Spawned() override;

private:
	std::string _character;  // its template
	engine::Ref<engine::Object> _spawnLocation;
	float spread_ = 2;  // metres, so that nobody stands in somebody else
	BOOST_DESCRIBE_CLASS(LobbySpawner, (engine::NetworkBehaviour), (), (), (_character, _spawnLocation, spread_))
};

}  // namespace game
