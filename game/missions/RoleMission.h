#pragma once

#include "game/core/kinds/NpcAction.h"
#include "game/missions/Mission.h"

namespace game {

struct EventData;

// Tells of blows against people who are busy with one thing, so that a task can forbid them.
class RoleMission : public Mission {
public:
	NpcAction targetRole = NpcAction::None;

protected:
	void Started() override;

private:
	void OnNpcKnocked(const EventData& event);

	BOOST_DESCRIBE_CLASS(RoleMission, (Mission), (targetRole), (), ())
};

}  // namespace game
