#pragma once

#include "engine/behaviour/TreePlan.h"
#include "engine/scene/Component.h"

namespace engine {

// Lets an object live by a behaviour tree. It acts once a frame, after the frame's other game code, so whoever
// activates the object can still place it and set its variables. Deactivating the object breaks the tree off,
// activating it begins anew; variables and the tasks' own fields stay.
class BehaviourTree : public Component {
public:
	void SetTree(const Asset<TreePlan>& plan);

	// Keeps its type from the first use on.
	template <class T>
	void SetVariable(std::string_view name, T value) {
		Prepare();
		variables_.Get<T>(name) = std::move(value);
	}
	template <class T>
	const T& Variable(std::string_view name) {
		Prepare();
		return variables_.Get<T>(name);
	}

	// Marks the conditions that wait for it; the tree acts at its next tick.
	void SendEvent(const std::string& name);

	// The first task of that class, or of that name in the tree's file; empty when there is none.
	template <class T>
	T* Find(std::string_view name = {}) {
		Prepare();
		for (std::size_t i = 0; i < nodes_.size(); ++i) {
			if (!name.empty() && plan_->nodes[i].name != name) continue;
			if (auto* found = dynamic_cast<T*>(nodes_[i].task.get())) return found;
		}
		return nullptr;
	}

	// One step now; active trees do it by themselves.
	void Tick();
	// Breaks off whatever runs; the next tick begins at the root.
	void Restart();
	// The same, and the tasks' fields are as at first.
	void Reset();
	bool IsRunning() const;

protected:
	void Created() override { Prepare(); }
	void Enabled() override;
	void Disabled() override;

private:
	struct Node {
		std::unique_ptr<TreeTask> task;
		TreeComposite* composite = nullptr;  // the same task, if it is one
		TaskStatus status = TaskStatus::Inactive;
		TaskStatus answer = TaskStatus::Inactive;  // of a condition, when it was last asked
		bool told = false;                         // that an abort leads into it
	};

	void Prepare();
	TaskStatus Run(int index);
	TaskStatus RunChildren(int index);
	TaskStatus RunSideBySide(int index);
	void BreakOff(int index);
	bool IsWithin(int index, int branch) const;
	void CheckConditions();
	int AbortableFrom(int condition, int& child) const;
	void LeadTo(int condition, int top);

	Node& At(int index) { return nodes_[static_cast<std::size_t>(index)]; }
	const Node& At(int index) const { return nodes_[static_cast<std::size_t>(index)]; }
	const TreePlan::Node& Written(int index) const { return plan_->nodes[static_cast<std::size_t>(index)]; }

	Asset<TreePlan> tree_;
	std::map<std::string, Json> values_;  // of variables, over those of the tree's file

	const TreePlan* plan_ = nullptr;
	TreeVariables variables_;
	std::unique_ptr<JsonScope> scope_;
	std::vector<Node> nodes_;
	std::vector<int> conditions_;  // that may abort something
	int ledInto_ = -1;             // the branch that an abort leads into in this tick
	int runs_ = 0;  // grows when the tree is broken off, so that a task in the middle of its work notices
	bool finished_ = false;

	BOOST_DESCRIBE_CLASS(BehaviourTree, (Component), (SendEvent), (), (tree_, values_))
};

}  // namespace engine
