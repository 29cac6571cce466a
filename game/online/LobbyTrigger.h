#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace game {

// A door of the lobby: from the city into it, back, or on to a game.
class LobbyTrigger : public engine::Component {
public:
	void CallConnectToLobby();
	void OpenLeaveDialog();
	void CallLeaveLobby();
	void CallStartMiniGame();
	void CallLeaveMiniGame();

private:
	BOOST_DESCRIBE_CLASS(LobbyTrigger, (engine::Component),
						 (CallConnectToLobby, OpenLeaveDialog, CallLeaveLobby, CallStartMiniGame, CallLeaveMiniGame),
						 (), ())
};

// Notices the player's own figure, once a stay.
class LobbyPlace : public engine::Component {
protected:
	void TriggerStayed(engine::Collider& other) override;
	void LateFrame() override;
	virtual void PlayerCame() = 0;
	void ComeAnew() { playerInTrigger = false; }  // whoever still stands there

private:
	bool playerInTrigger = false;
	double _lastTimeInside = 0;  // seconds of the game
	BOOST_DESCRIBE_CLASS(LobbyPlace, (engine::Component), (), (), ())
};

// The way back to the city, also for who asks for the menu.
class ExitLobbyTrigger : public LobbyPlace {
protected:
	void Started() override;
	void PlayerCame() override;
	BOOST_DESCRIBE_CLASS(ExitLobbyTrigger, (LobbyPlace), (), (), ())
};

// Where those who are in the lobby gather for a game: hide-and-seek among themselves, or a race with everybody.
// The others in the lobby see who waits there.
class MiniGameTrigger : public LobbyPlace {
protected:
	void PlayerCame() override;
	void Started() override;

private:
	engine::Routine LookOut();
	std::string WhoWaits() const;
	bool race = false;
	BOOST_DESCRIBE_CLASS(MiniGameTrigger, (LobbyPlace), (), (), (race))
};

}  // namespace game
