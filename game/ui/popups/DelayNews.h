#pragma once

#include "engine/scene/Component.h"
#include "game/account/line/BackendClient.h"

namespace game {

// Tells the player, once each time, why what they did doesn't count yet: the line is lost, or the disk is full.
class DelayNews : public engine::Component {
protected:
	void Frame() override;

private:
	using Delay = BackendClient::Delay;
	Delay Reason();

	Delay told_ = Delay::None;
	bool hasKept_ = false;  // what wasn't settled at the last look
	double nextLook_ = 0;   // seconds of real time
	BOOST_DESCRIBE_CLASS(DelayNews, (engine::Component), (), (), ())
};

}  // namespace game
