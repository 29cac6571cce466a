#pragma once

#include "engine/scene/Component.h"

namespace game {

// A door of the lobby: from the city into it, or back.
class LobbyTrigger : public engine::Component {
public:
	void CallConnectToLobby();
	void OpenLeaveDialog();
	void CallLeaveLobby();

private:
	BOOST_DESCRIBE_CLASS(LobbyTrigger, (engine::Component), (CallConnectToLobby, OpenLeaveDialog, CallLeaveLobby), (),
						 ())
};

// Asks the player who stands in it, once a stay.
class ExitLobbyTrigger : public engine::Component {
protected:
	void TriggerStayed(engine::Collider& other) override;
	void LateFrame() override;

private:
	bool playerInTrigger = false;
	double _lastTimeInside = 0;  // seconds of the game
	BOOST_DESCRIBE_CLASS(ExitLobbyTrigger, (engine::Component), (), (), ())
};

}  // namespace game
