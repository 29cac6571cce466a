#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/behaviour/Shared.h"

namespace engine {

class BehaviourTree;

enum class TaskStatus { Inactive, Success, Failure, Running };
BOOST_DESCRIBE_ENUM(TaskStatus, Inactive, Success, Failure, Running)

// One step of a behaviour tree. Begin runs when the tree enters it, Tick each frame while it answers Running, End when
// it is finished or broken off. What Begin doesn't set keeps its value from one run to the next.
//   class KnockedDown : public TreeTask { ... };      REGISTER_TREE_TASK(KnockedDown);
// Its described members are its parameters in the tree's file, Shared<T> among them may be bound to variables.
// Routines and delayed calls started on the tree outlive the task: Tree().Run(...), Tree().Later(...).
class TreeTask {
public:
	virtual ~TreeTask() = default;

	// Once, when the tree is made for its object.
	virtual void Created() {}
	virtual void Begin() {}
	virtual TaskStatus Tick() { return TaskStatus::Success; }
	virtual void End() {}
	// Back to the first values, when somebody resets the tree.
	virtual void Reset() {}

	// For conditional aborts: whether a condition would answer otherwise now than it last did.
	virtual bool IsCondition() const { return false; }
	virtual bool HasChanged(TaskStatus last) { return Tick() != last; }

	BehaviourTree& Tree() const { return *tree_; }
	Object& Owner() const;
	template <class T>
	T* Get() const {
		return Owner().Get<T>();
	}

protected:
	TreeTask() = default;
	TreeTask(const TreeTask&) = default;
	TreeTask& operator=(const TreeTask&) = default;

private:
	friend class BehaviourTree;
	BehaviourTree* tree_ = nullptr;

	BOOST_DESCRIBE_CLASS(TreeTask, (), (), (), ())
};

// Answers at once and changes nothing, so that the tree may ask it again at any time.
class TreeCondition : public TreeTask {
public:
	bool IsCondition() const final { return true; }
	BOOST_DESCRIBE_CLASS(TreeCondition, (TreeTask), (), (), ())
};

// What trees know of a class of tasks.
struct TaskKind {
	std::unique_ptr<TreeTask> (*make)();
	std::unique_ptr<TreeTask> (*copy)(const TreeTask&);
	void (*read)(TreeTask&, const Json&);
	void (*bind)(TreeTask&, TreeVariables&, Object&);

	static void Add(std::string_view name, TaskKind kind);
	// Empty when there is none.
	static const TaskKind* Find(std::string_view name);
};

template <class T>
struct TaskRegistration {
	explicit TaskRegistration(std::string_view name) {
		TaskKind::Add(name, {
								[]() -> std::unique_ptr<TreeTask> { return std::make_unique<T>(); },
								[](const TreeTask& task) -> std::unique_ptr<TreeTask> {
									return std::make_unique<T>(static_cast<const T&>(task));
								},
								[](TreeTask& task, const Json& fields) {
									ReadJson(fields, static_cast<T&>(task), {.strict = true});
								},
								[](TreeTask& task, TreeVariables& variables, Object& object) {
									boost::mp11::mp_for_each<MembersOf<T>>([&](auto member) {
										auto& value = static_cast<T&>(task).*member.pointer;
										if constexpr (requires { value.Bind(variables, object); })
											value.Bind(variables, object);
									});
								},
							});
	}
};

}  // namespace engine

#define REGISTER_TREE_TASK(Class) static const ::engine::TaskRegistration<Class> registeredTask##Class(#Class)
