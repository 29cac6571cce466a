#pragma once

#include <memory>
#include <string>
#include <vector>

namespace game {

class MissionTask;
struct MissionData;
struct RandomMissionGeneratorData;

// Makes missions by chance: a written one with other people, places and things, or one put together from one to three
// tasks. The player can win them with what can be had by now.
class RandomMissionGenerator {
public:
	explicit RandomMissionGenerator(const RandomMissionGeneratorData& data) : data_(data) {}
	// With a name that none of the taken ones has, if there is one left.
	std::shared_ptr<MissionData> GenerateMission(const std::vector<std::string>& takenRandomMissionNames) const;

private:
	std::shared_ptr<MissionData> RandomizeLayout(const std::vector<std::string>& taken) const;
	std::shared_ptr<MissionData> Assemble(const std::vector<std::string>& taken) const;
	std::shared_ptr<MissionTask> DrawTask(bool& containsUniqueTask) const;
	void AddRequirements(MissionData& mission, MissionTask& task) const;

	const RandomMissionGeneratorData& data_;
};

}  // namespace game
