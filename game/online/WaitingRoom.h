#pragma once

#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/session/Session.h"

namespace game {

class Outing;

// A screen of the city where players gather before they go somewhere together. Whoever closes it leaves; what has begun
// goes on without it.
class WaitingRoom : public engine::Component {
public:
	void Open();
	void Close();

protected:
	void Disabled() override { Leave(); }

	// False when it can't be done; the player has been told then.
	engine::Task<bool> Enter(const engine::Template& outing, engine::GameMode mode, engine::SessionRoom room);
	void Leave();
	game::Outing* Outing() const { return outing_; }

	virtual void ShowEntrance() = 0;    // nobody waits
	virtual void ShowConnecting() = 0;  // until somebody answers
	virtual void ShowPlayers() = 0;     // whenever somebody comes or goes

private:
	engine::Ref<game::Outing> outing_;
	BOOST_DESCRIBE_CLASS(WaitingRoom, (engine::Component), (), (), ())
};

}  // namespace game
