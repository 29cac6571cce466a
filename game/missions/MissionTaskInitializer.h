#pragma once

namespace game {

class Mission;
class MissionTask;

// Sends the mission's people to where a task wants them, and gives them what they are to do there.
struct MissionTaskInitializer {
	static void InitializeTask(MissionTask& task);
	// Those whom only a later task is about wait for it where it wants them.
	static void PlaceWhoWaits(const Mission& mission);
};

}  // namespace game
