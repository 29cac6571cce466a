#pragma once

#include "engine/scene/Component.h"

namespace game {

// On a thing out of one of the city's pools while a mission has it: it isn't taken away for being out of sight, and it
// goes back as it came.
class MissionThing : public engine::Component {
public:
	// What the player holds is theirs, and from now on a thing like any other. False when they don't hold it.
	static bool LeaveInHand(engine::Object& object);

protected:
	void Enabled() override;
	void Disabled() override;
	virtual void GiveBack() {}  // undoes what the mission has put on it

private:
	void Leave();
	void VanishUnseen(bool allowed);

	BOOST_DESCRIBE_CLASS(MissionThing, (engine::Component), (), (), ())
};

}  // namespace game
