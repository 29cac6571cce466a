#pragma once

#include "game/missions/Mission.h"

namespace game {

// Of the first days in the city: it can't be given up, and the introduction knows how far it has come.
class TutorialMission : public Mission {
	BOOST_DESCRIBE_CLASS(TutorialMission, (Mission), (), (), ())
};

}  // namespace game
