/*
 * Keeps the task classes by name and leads a task to its tree's object.
 */
#include "engine/behaviour/TreeTask.h"

#include "engine/behaviour/BehaviourTree.h"

namespace engine {

// Made at first use, because registrations run during static initialisation, in no fixed order
// between source files.
static std::map<std::string_view, TaskKind>& Kinds() {
	static std::map<std::string_view, TaskKind> kinds;
	return kinds;
}

void TaskKind::Add(std::string_view name, TaskKind kind) {
	Kinds().emplace(name, kind);
}

const TaskKind* TaskKind::Find(std::string_view name) {
	const auto found = Kinds().find(name);
	return found == Kinds().end() ? nullptr : &found->second;
}

Object& TreeTask::Owner() const {
	return tree_->Owner();
}

}  // namespace engine
