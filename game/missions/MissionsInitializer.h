#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace game {

class Mission;

// Knows the missions that are running.
class MissionsInitializer : public engine::Component {
public:
	static inline engine::Ref<MissionsInitializer> Instance;
	std::vector<engine::Ref<Mission>> initializedMissions;

protected:
	void Created() override { Instance = this; }

private:
	BOOST_DESCRIBE_CLASS(MissionsInitializer, (engine::Component), (), (), ())
};

}  // namespace game
