#pragma once

#include "engine/behaviour/TreeComposite.h"
#include "engine/content/Content.h"

namespace engine {

// A behaviour tree as it is written, shared by all that live by it:
//   {"variables": {"attackRange": 1.5},
//    "root": {"Selector": [
//       {"Sequence": {"abort": "LowerPriority", "do": [{"HasReceivedEvent": {"event": "GotDamaged"}}, "FallDown",
//       "GetUp"]}},
//       {"Repeater": {"do": {"Chase": {"range": "$attackRange"}}, "name": "hunt"}}]}}
// A task is its name, or an object of its name and its fields; its children may stand there instead
// of the fields. {"Tree": "Reactions"} stands for the whole of another tree.
struct TreePlan {
	struct Node {
		const TaskKind* kind = nullptr;
		std::unique_ptr<TreeTask> task;  // to make copies of
		std::string name;
		int parent = -1;
		std::vector<int> children;
	};
	std::vector<Node> nodes;  // each before its children, from the first child to the last
	std::map<std::string, Json> variables;
	bool restarts = true;  // begins again in the frame after it has finished
};

template <>
struct AssetKind<TreePlan> {
	static constexpr auto Name = "tree";
	static void Read(const Json& json, TreePlan& plan);
};

}  // namespace engine
