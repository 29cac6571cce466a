#pragma once

#include "engine/scene/Component.h"

namespace game {

// On a thing out of one of the city's pools while a mission has it: it isn't taken away for being out of sight, and it
// goes back as it came.
class MissionThing : public engine::Component {
public:
	// From now on it is a thing like any other.
	void Leave();

protected:
	void Enabled() override;
	void Disabled() override;
	virtual void GiveBack() {}  // undoes what the mission has put on it

private:
	void VanishUnseen(bool allowed);

	BOOST_DESCRIBE_CLASS(MissionThing, (engine::Component), (), (), ())
};

}  // namespace game
