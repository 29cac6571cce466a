#pragma once

#include "engine/scene/Component.h"
#include "game/missions/MissionFailReason.h"

namespace game {

class Mission;

// Tells the analytics how missions begin and end. What they brought is told with the reward.
class MissionLogger : public engine::Component {
protected:
	void Created() override;

private:
	void LogMissionFailed(Mission* mission, MissionFailReason reason);
	BOOST_DESCRIBE_CLASS(MissionLogger, (engine::Component), (), (), ())
};

}  // namespace game
