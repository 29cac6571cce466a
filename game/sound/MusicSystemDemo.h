/*
 * Offers one method without arguments for each layer, all of them ending in Toogle, which turns
 * the layer on or off by what on_ holds.
 */
#pragma once

#include <set>

#include "engine/scene/Component.h"
#include "game/sound/MusicLayers.h"

namespace game {

// For developers: a switch for each layer of the music, to be called by buttons.
class MusicSystemDemo : public engine::Component {
public:
	void ToogleBase() { Toogle(MusicLayers::Base); }
	void ToogleChase() { Toogle(MusicLayers::Chase); }
	void ToogleBoomBox() { Toogle(MusicLayers::BoomBox); }
	void ToogleFunny() { Toogle(MusicLayers::Funny); }
	void ToogleSpace() { Toogle(MusicLayers::Spacey); }
	void TooglePercussion() { Toogle(MusicLayers::Percussion); }
	void ToogleClub() { Toogle(MusicLayers::Club); }

protected:
	void Started() override;

private:
	void Toogle(MusicLayers layer);
	// Base is in the set from the beginning, so Started asks for it and the first ToogleBase turns
	// it off.
	std::set<MusicLayers> on_{MusicLayers::Base};

	BOOST_DESCRIBE_CLASS(MusicSystemDemo, (engine::Component),
						 (ToogleBase, ToogleChase, ToogleBoomBox, ToogleFunny, ToogleSpace, TooglePercussion,
						  ToogleClub),
						 (), ())
};

}  // namespace game
