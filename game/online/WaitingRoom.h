#pragma once

#include "game/online/FusionBootStrap.h"

namespace game {

// A screen of the city where players gather before they go somewhere together. Whoever closes it leaves; what has begun
// goes on without it.
class WaitingRoom : public engine::Component {
public:
	void Open();
	void Close();

protected:
	void Created() override;
	void Disabled() override { Leave(); }

	void Enter(const engine::Template& outing, engine::GameMode mode, engine::SessionRoom room);
	void Leave();
	game::Outing* Outing() const { return starter_->NetworkRunner(); }

	virtual void ShowEntrance() = 0;    // nobody waits
	virtual void ShowConnecting() = 0;  // until somebody answers
	virtual void ShowPlayers() = 0;     // whenever somebody comes or goes

private:
	engine::Ref<FusionBootStrap> starter_;
	BOOST_DESCRIBE_CLASS(WaitingRoom, (engine::Component), (), (), ())
};

}  // namespace game
