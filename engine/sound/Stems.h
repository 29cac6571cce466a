#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"

namespace engine {

class StemPlayer;

// A piece of music in layers that start together and stay in step. Each goes through a mixer group of its own, with
// which the game fades it in and out.
class Stems : public Component {
public:
	struct Stem {
		Asset<SoundClip> clip;
		std::string group;
	};

protected:
	void Enabled() override;
	void LateFrame() override;
	void Disabled() override;

private:
	std::vector<Stem> stems;
	std::shared_ptr<StemPlayer> player_;

	BOOST_DESCRIBE_CLASS(Stems, (Component), (), (), (stems))
};
BOOST_DESCRIBE_STRUCT(Stems::Stem, (), (clip, group))

}  // namespace engine
