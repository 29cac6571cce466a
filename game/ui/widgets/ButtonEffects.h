#pragma once

#include "game/ui/UIMaster.h"

namespace game {

// Gives a button another sound than buttons have by themselves, or none.
class ButtonEffects : public engine::Component {
public:
	void Play() const;

private:
	UIMaster::UISounds soundType = UIMaster::UISounds::Open;
	bool AddClickSound = true;
	engine::Asset<engine::SoundClip> clip;  // instead of the type's
	BOOST_DESCRIBE_CLASS(ButtonEffects, (engine::Component), (), (), (soundType, AddClickSound, clip))
};

}  // namespace game
