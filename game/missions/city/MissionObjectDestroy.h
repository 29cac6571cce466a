#pragma once

#include "engine/scene/Component.h"

namespace game {

// Takes something that a mission has left behind away, as soon as nobody sees it.
class MissionObjectDestroy : public engine::Component {
public:
	// Behind a puff of smoke, seen or not.
	void DestroyNow();

protected:
	void Started() override;
	void Disabled() override { Destroy(); }  // it has gone by itself, and may serve somebody else by now

private:
	void TakeAway();
	void GiveBack();
	void CheckVisibility();
	bool IsSeen() const;

	BOOST_DESCRIBE_CLASS(MissionObjectDestroy, (engine::Component), (), (), ())
};

}  // namespace game
