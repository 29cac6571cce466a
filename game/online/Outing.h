#pragma once

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "engine/session/Session.h"
#include "game/core/ScenesGroup.h"

namespace game {

// A session that is played elsewhere than in the city, from its waiting room to its end. It outlives both places, and
// brings the player back to where they stood.
class Outing : public engine::Component {
public:
	engine::Session& Runner() const { return *runner_; }
	// From the moment when its place begins to load. Until then it ends with the room where it was waited for.
	bool HasBegun() const { return begun_; }
	// For all; the master's to say. Nobody else can come in from then on.
	void Begin(const std::string& scene);
	void Leave();

protected:
	void Created() override;
	virtual void Arrived() {}  // the place is there

private:
	void Return();

	engine::Asset<LevelLoading::ScenesGroup> city_;
	engine::Ref<engine::Session> runner_;
	bool begun_ = false;

	BOOST_DESCRIBE_CLASS(Outing, (engine::Component), (), (), (city_))
};

}  // namespace game
