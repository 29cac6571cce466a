/*
 * Decides which child of a composite runs next and what the composite answers. CanExecute says
 * whether another child may run and CurrentChild which; ChildExecuted then records the answer, and
 * Result makes the composite's own answer of it once no more may run. Between these calls there
 * are only counters and last answers, and End puts them back, because the same task object serves
 * one run after another. The parallel ones don't look at which child answered and only count. The
 * repeating ones ask for a rest between rounds, so that a child that finishes at once can't loop
 * within one frame.
 */
#pragma once

#include "engine/behaviour/TreeComposite.h"

// The composites and decorators that every tree knows. They are written by the names that these classes have.
namespace engine::tree {

// The children one after another, until one fails.
class Sequence : public TreeComposite {
public:
	// Of three children, when the second fails, next_ is 2 and last_ is Failure, so the third
	// doesn't get its turn although it is left.
	bool CanExecute() const override { return next_ < ChildCount() && last_ != TaskStatus::Failure; }
	int CurrentChild() const override { return next_; }
	void ChildExecuted(int, TaskStatus status) override { ++next_, last_ = status; }
	// -1 names no child and starts at the front. last_ has to be cleared as well, or an earlier
	// failure would keep CanExecute at false and the child led into couldn't run.
	void ConditionalAborted(int child) override { next_ = std::max(child, 0), last_ = TaskStatus::Inactive; }
	void End() override { next_ = 0, last_ = TaskStatus::Inactive; }

private:
	int next_ = 0;
	TaskStatus last_ = TaskStatus::Inactive;
	BOOST_DESCRIBE_CLASS(Sequence, (TreeComposite), (), (), ())
};

// The children one after another, until one succeeds.
class Selector : public TreeComposite {
public:
	bool CanExecute() const override { return next_ < ChildCount() && last_ != TaskStatus::Success; }
	int CurrentChild() const override { return next_; }
	void ChildExecuted(int, TaskStatus status) override { ++next_, last_ = status; }
	// When no child has run, nothing has succeeded, so this answers Failure where the inherited
	// Result would answer Success.
	TaskStatus Result(TaskStatus last) const override {
		return last == TaskStatus::Inactive ? TaskStatus::Failure : last;
	}
	void ConditionalAborted(int child) override { next_ = std::max(child, 0), last_ = TaskStatus::Inactive; }
	void End() override { next_ = 0, last_ = TaskStatus::Inactive; }

private:
	int next_ = 0;
	TaskStatus last_ = TaskStatus::Inactive;
	BOOST_DESCRIBE_CLASS(Selector, (TreeComposite), (), (), ())
};

// As a sequence or a selector, in an order drawn anew for each run.
class RandomOrder : public TreeComposite {
public:
	void Begin() override;
	bool CanExecute() const override { return next_ < order_.size() && last_ != Ends(); }
	// Ask only after CanExecute has said yes: order_ is empty before the first Begin, and the
	// index isn't checked here.
	int CurrentChild() const override { return order_[next_]; }
	void ChildExecuted(int, TaskStatus status) override { ++next_, last_ = status; }
	// Only remembers the child; the order changes at the next Begin, which puts it in front. End
	// forgets it again.
	void ConditionalAborted(int child) override { first_ = child; }
	void End() override { next_ = 0, last_ = TaskStatus::Inactive, first_ = -1; }

protected:
	// The child's answer that ends the run before all children have had their turn.
	virtual TaskStatus Ends() const = 0;

private:
	std::vector<int> order_;
	std::size_t next_ = 0;
	int first_ = -1;
	TaskStatus last_ = TaskStatus::Inactive;
	BOOST_DESCRIBE_CLASS(RandomOrder, (TreeComposite), (), (), ())
};
class RandomSequence : public RandomOrder {
	TaskStatus Ends() const override { return TaskStatus::Failure; }
	BOOST_DESCRIBE_CLASS(RandomSequence, (RandomOrder), (), (), ())
};
class RandomSelector : public RandomOrder {
	TaskStatus Ends() const override { return TaskStatus::Success; }
	BOOST_DESCRIBE_CLASS(RandomSelector, (RandomOrder), (), (), ())
};

// All children at once, until all have succeeded or one has failed.
class Parallel : public TreeComposite {
public:
	// Of three children, after a Success and a Failure done_ is 2 and failed_ is set, so it is
	// over without the third one's answer.
	bool CanExecute() const override { return !failed_ && done_ < ChildCount(); }
	int CurrentChild() const override { return 0; }
	void ChildExecuted(int, TaskStatus status) override { ++done_, failed_ |= status == TaskStatus::Failure; }
	// The last answer is ignored, since failed_ already gathers those of all children that have
	// finished.
	TaskStatus Result(TaskStatus) const override { return failed_ ? TaskStatus::Failure : TaskStatus::Success; }
	// Counts from nothing again, so that children that run once more aren't counted twice.
	void ConditionalAborted(int) override { End(); }
	bool IsParallel() const override { return true; }
	void End() override { done_ = 0, failed_ = false; }

private:
	int done_ = 0;
	bool failed_ = false;
	BOOST_DESCRIBE_CLASS(Parallel, (TreeComposite), (), (), ())
};

// All children at once, until one has succeeded or all have failed.
class ParallelSelector : public TreeComposite {
public:
	// That all have failed shows only in the count: done_ reaches ChildCount() while succeeded_ is
	// still false.
	bool CanExecute() const override { return !succeeded_ && done_ < ChildCount(); }
	int CurrentChild() const override { return 0; }
	void ChildExecuted(int, TaskStatus status) override { ++done_, succeeded_ |= status == TaskStatus::Success; }
	TaskStatus Result(TaskStatus) const override { return succeeded_ ? TaskStatus::Success : TaskStatus::Failure; }
	void ConditionalAborted(int) override { End(); }
	bool IsParallel() const override { return true; }
	void End() override { done_ = 0, succeeded_ = false; }

private:
	int done_ = 0;
	bool succeeded_ = false;
	BOOST_DESCRIBE_CLASS(ParallelSelector, (TreeComposite), (), (), ())
};

// --- decorators: one child

class Decorator : public TreeComposite {
public:
	// The child finishes once in each run; the inherited Result passes its answer on unless a
	// subclass replaces it.
	bool CanExecute() const override { return !done_; }
	int CurrentChild() const override { return 0; }
	void ChildExecuted(int, TaskStatus) override { done_ = true; }
	// Without this, a child that has already answered couldn't run again when an abort leads back
	// to it.
	void ConditionalAborted(int) override { done_ = false; }
	bool IsDecorator() const override { return true; }
	void End() override { done_ = false; }

private:
	bool done_ = false;
	BOOST_DESCRIBE_CLASS(Decorator, (TreeComposite), (), (), ())
};
class Inverter : public Decorator {
	// Everything but Failure turns into Failure, also Inactive, when the child hasn't run.
	TaskStatus Result(TaskStatus last) const override {
		return last == TaskStatus::Failure ? TaskStatus::Success : TaskStatus::Failure;
	}
	BOOST_DESCRIBE_CLASS(Inverter, (Decorator), (), (), ())
};
class ReturnSuccess : public Decorator {
	TaskStatus Result(TaskStatus) const override { return TaskStatus::Success; }
	BOOST_DESCRIBE_CLASS(ReturnSuccess, (Decorator), (), (), ())
};
class ReturnFailure : public Decorator {
	TaskStatus Result(TaskStatus) const override { return TaskStatus::Failure; }
	BOOST_DESCRIBE_CLASS(ReturnFailure, (Decorator), (), (), ())
};

// Runs its child again and again, once a frame at most.
class Repeater : public TreeComposite {
public:
	Shared<int> count = 0;  // 0 never ends
	bool endOnFailure = false;

	// count is read each time, so a bound variable may change it between rounds. With 3, the child
	// runs while done_ is 0, 1 and 2. With endOnFailure, a failure in the second round stops it
	// there, and the inherited Result answers Failure.
	bool CanExecute() const override {
		return (count.Get() <= 0 || done_ < count.Get()) && !(endOnFailure && last_ == TaskStatus::Failure);
	}
	int CurrentChild() const override { return 0; }
	void ChildExecuted(int, TaskStatus status) override { ++done_, last_ = status; }
	bool RestsBetweenChildren() const override { return true; }
	bool IsDecorator() const override { return true; }
	void End() override { done_ = 0, last_ = TaskStatus::Inactive; }

private:
	int done_ = 0;
	TaskStatus last_ = TaskStatus::Inactive;
	BOOST_DESCRIBE_CLASS(Repeater, (TreeComposite), (count, endOnFailure), (), ())
};
// Repeats its one child until it gives the answer that Ends names. last_ starts as Inactive, which
// neither subclass waits for, so the child runs at least once.
class RepeatUntil : public TreeComposite {
public:
	bool CanExecute() const override { return last_ != Ends(); }
	int CurrentChild() const override { return 0; }
	void ChildExecuted(int, TaskStatus status) override { last_ = status; }
	// The awaited answer has come, which is a success even where that answer is Failure.
	TaskStatus Result(TaskStatus) const override { return TaskStatus::Success; }
	bool RestsBetweenChildren() const override { return true; }
	bool IsDecorator() const override { return true; }
	void End() override { last_ = TaskStatus::Inactive; }

protected:
	virtual TaskStatus Ends() const = 0;

private:
	TaskStatus last_ = TaskStatus::Inactive;
	BOOST_DESCRIBE_CLASS(RepeatUntil, (TreeComposite), (), (), ())
};
class UntilSuccess : public RepeatUntil {
	TaskStatus Ends() const override { return TaskStatus::Success; }
	BOOST_DESCRIBE_CLASS(UntilSuccess, (RepeatUntil), (), (), ())
};
class UntilFailure : public RepeatUntil {
	TaskStatus Ends() const override { return TaskStatus::Failure; }
	BOOST_DESCRIBE_CLASS(UntilFailure, (RepeatUntil), (), (), ())
};

}  // namespace engine::tree
