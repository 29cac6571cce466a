#pragma once

#include "engine/base/Task.h"
#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "engine/session/Session.h"
#include "game/core/ScenesGroup.h"

namespace game {

// A session of hide-and-seek from its room to its end, wherever it is played. Then the player is back in the city.
class SessionManager : public engine::Component {
public:
	static inline engine::Ref<SessionManager> Instance;
	static constexpr int MinimumPlayerNumber = 2;
	static constexpr int MaximumPlayerNumber = 6;

	engine::Session& Runner() const { return *runner_; }
	bool CanBegin() const;
	void BeginGame();  // the host's to say
	void LeaveRoom();

protected:
	void Created() override;

private:
	void Return();

	engine::Asset<LevelLoading::ScenesGroup> city_;
	engine::Ref<engine::Session> runner_;
	bool playing_ = false;
	BOOST_DESCRIBE_CLASS(SessionManager, (engine::Component), (), (), (city_))
};

}  // namespace game
