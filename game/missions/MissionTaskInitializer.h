#pragma once

namespace game {

class MissionTask;

// Sends the mission's people to where a task wants them, and gives them what they are to do there.
struct MissionTaskInitializer {
	static void PlacePeople(MissionTask& task);
};

}  // namespace game
