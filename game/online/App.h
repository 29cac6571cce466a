#pragma once

#include "engine/session/NetworkBehaviour.h"
#include "game/online/ConnectionData.h"

namespace game {

// In every session, so that its master can send all players on.
class App : public engine::NetworkBehaviour {
public:
	void RPC_ShutdownRunner(ConnectionTarget target);

protected:
	void Spawned() override;
	bool Accepts(std::string_view method, int player) const override;

private:
	BOOST_DESCRIBE_CLASS(App, (engine::NetworkBehaviour), (RPC_ShutdownRunner), (), ())
};

}  // namespace game
