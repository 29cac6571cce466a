#pragma once

#include <string>

#include "rules/MissionReward.h"

namespace game {

struct MissionData;

// What a mission brings to this player.
struct MissionReward : rules::MissionReward {
	static MissionReward Of(const MissionData& offer);
	// For one that has been taken: no less than it promised then.
	static MissionReward OfRunning(const MissionData& mission);
	// The player takes it: from now on it promises what it brings now.
	static void Promise(const MissionData& mission);

	std::string FollowersText() const;
};

}  // namespace game
