#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/sound/Piece.h"
#include "engine/sound/StemPlayer.h"

namespace engine {

// A piece of music in layers that start together and stay in step. Each goes through a mixer group of its own, with
// which the game fades it in and out. The first that is to be heard takes over from the music that was there.
class Stems : public Component {
public:
	struct Stem {
		Asset<Piece> piece;
		std::string group;
		std::map<int, Piece::Take> takes;  // the last one, the present and the next
	};

protected:
	void Enabled() override;
	void LateFrame() override;
	void Disabled() override;

private:
	StemPlayer::Stem Turned(Stem& stem, float loudness) const;

	std::vector<Stem> stems;
	std::shared_ptr<StemPlayer> player_;
	bool hasBegun_ = false;

	BOOST_DESCRIBE_CLASS(Stems, (Component), (), (), (stems))
};
BOOST_DESCRIBE_STRUCT(Stems::Stem, (), (piece, group))

}  // namespace engine
