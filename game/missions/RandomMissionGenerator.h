#pragma once

#include <memory>
#include <string>
#include <vector>

namespace game {

class MissionTask;
struct MissionData;
struct RandomMissionGeneratorData;
class TaskRandomizer;

// Puts missions together by chance, from one to three tasks.
class RandomMissionGenerator {
public:
	explicit RandomMissionGenerator(const RandomMissionGeneratorData& data) : data_(data) {}
	// With a name that none of the taken ones has, if there is one left.
	std::shared_ptr<MissionData> GenerateMission(const std::vector<std::string>& takenRandomMissionNames) const;

private:
	std::shared_ptr<MissionTask> DrawTask(bool& containsUniqueTask) const;
	void AddRequirements(MissionData& mission, MissionTask& task, TaskRandomizer& random) const;

	const RandomMissionGeneratorData& data_;
};

}  // namespace game
