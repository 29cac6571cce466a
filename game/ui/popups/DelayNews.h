#pragma once

#include "engine/scene/Component.h"
#include "game/account/line/BackendClient.h"

namespace game {

// Tells the player why what they did doesn't count yet: the line is lost, or the disk is full. Once each time, and
// again whenever they do something that has to wait. Or why it can't go on: the backend has forgotten them, or they
// play elsewhere.
class DelayNews : public engine::Component {
public:
	static inline engine::Ref<DelayNews> Instance;

	void TellAgain();

protected:
	void Created() override;
	void Frame() override;

private:
	using Delay = BackendClient::Delay;
	Delay Reason();
	void Tell(Delay delay);
	// Both are told until the player leaves for the title: a tap beside the popup closes it, too.
	void HearForgotten();
	void HearOfOthers(const rules::protocol::Push& push);
	void TellEnd();

	Delay told_ = Delay::None;
	double toldAt_ = 0;  // seconds of real time, both
	double nextLook_ = 0;
	bool hasKept_ = false;  // what wasn't settled at the last look
	enum class End { None, Forgotten, Elsewhere } end_ = End::None;
	BOOST_DESCRIBE_CLASS(DelayNews, (engine::Component), (), (), ())
};

}  // namespace game
