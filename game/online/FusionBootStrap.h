#pragma once

#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/session/Session.h"

namespace game {

class Outing;

// Starts the session of a game that players gather for. Once the game has begun it goes on without this.
class FusionBootStrap : public engine::Component {
public:
	// One at a time. Of what the player has left meanwhile nothing more is heard.
	engine::Task<> StartGame(const engine::Template& outing, engine::GameMode mode, engine::SessionRoom room);
	void LeaveRoom();
	Outing* NetworkRunner() const { return _networkRunner; }  // null outside

	engine::Event<> OnPlayerNumberChanged;  // first with the player's own coming
	engine::Event<engine::ShutdownReason> OnStartGameFailed;
	engine::Event<> OnSessionEnded;  // by others, before it had begun

private:
	engine::Ref<Outing> _networkRunner;
	BOOST_DESCRIBE_CLASS(FusionBootStrap, (engine::Component), (), (), ())
};

}  // namespace game
