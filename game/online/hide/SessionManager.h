#pragma once

#include "game/online/Outing.h"

namespace game {

// A session of hide-and-seek.
class SessionManager : public Outing {
public:
	static constexpr int MinimumPlayerNumber = 2;
	static constexpr int MaximumPlayerNumber = 6;

	void BeginGame();  // the host's to say

protected:
	void Frame() override;

private:
	BOOST_DESCRIBE_CLASS(SessionManager, (Outing), (), (), ())
};

}  // namespace game
