#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/ISoundEntity.h"
#include "game/core/kinds/Sounds.h"

namespace game {

// A part of the interface with a sound of its own, if wanted each time it appears.
class UISoundEmitter : public engine::Component, public ISoundEntity {
public:
	void PlaySound(Sounds) { OnSoundEmitted(_soundToPlay); }

protected:
	void Created() override;
	void Enabled() override;

private:
	bool _playSoundOnEnable = false;
	Sounds _soundToPlay = Sounds::PhoneBuzz;

	BOOST_DESCRIBE_CLASS(UISoundEmitter, (engine::Component), (), (), (_playSoundOnEnable, _soundToPlay))
};

}  // namespace game
