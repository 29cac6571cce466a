#pragma once

#include "engine/behaviour/TreeTask.h"

namespace engine {

// What the tree does when a condition right below a composite would answer otherwise than when it was last asked.
enum class AbortType {
	None,
	Self,           // breaks off what runs within the composite, to the condition's right
	LowerPriority,  // breaks off what runs to the composite's right and comes back to it
	Both
};
BOOST_DESCRIBE_ENUM(AbortType, None, Self, LowerPriority, Both)

// A task that runs other tasks. The tree asks it each time whether a child may run now and which, and tells it how that
// ended; a child that is Running is gone on with until it has finished.
class TreeComposite : public TreeTask {
public:
	AbortType abort = AbortType::None;

	virtual bool CanExecute() const = 0;
	virtual int CurrentChild() const = 0;
	virtual void ChildExecuted(int child, TaskStatus status) = 0;
	// After the last child. `last` is that child's answer, Inactive when none has run.
	virtual TaskStatus Result(TaskStatus last) const {
		return last == TaskStatus::Inactive ? TaskStatus::Success : last;
	}
	// A conditional abort leads into it: next comes that child, or whichever it likes when given -1.
	virtual void ConditionalAborted(int child) { (void)child; }
	// Only changes what its one child does or answers; conditions see through it.
	virtual bool IsDecorator() const { return false; }
	// Runs all children side by side.
	virtual bool IsParallel() const { return false; }
	// Goes on with the next child only in the next frame.
	virtual bool RestsBetweenChildren() const { return false; }

	int ChildCount() const { return childCount_; }

private:
	friend class BehaviourTree;
	int childCount_ = 0;

	BOOST_DESCRIBE_CLASS(TreeComposite, (TreeTask), (abort), (), ())
};

}  // namespace engine
