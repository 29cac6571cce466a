#pragma once

#include "engine/base/Event.h"
#include "game/core/kinds/Sounds.h"

namespace game {

// Whatever makes sounds: it says which begins and which ends, and somebody else plays them.
class ISoundEntity {
public:
	virtual ~ISoundEntity() = default;
	engine::Event<Sounds> OnSoundEmitted;
	engine::Event<Sounds> OnSoundStopped;
};

}  // namespace game
