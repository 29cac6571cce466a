#pragma once

#include "engine/tween/Tween.h"
#include "game/missions/city/MissionThing.h"

namespace game {

class Throwable;

// Shows where one of the mission's things lies: it floats and turns, until somebody picks it up and again once it has
// come to rest.
class ItemHighlight : public MissionThing {
public:
	void Init(Throwable& item);
	void Disable();

protected:
	void Frame() override;
	void GiveBack() override { Disable(); }

private:
	void Enable();
	void UpdateVisuals();

	engine::Ref<Throwable> _throwable;
	engine::Tween positionTween;
	engine::Tween rotationTween;
	float restsFor_ = 0;  // seconds

	BOOST_DESCRIBE_CLASS(ItemHighlight, (MissionThing), (), (), ())
};

}  // namespace game
