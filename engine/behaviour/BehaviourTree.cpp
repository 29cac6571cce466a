/*
 * Runs a tree of tasks, one pass from the root with each Tick. Prepare turns the shared plan into
 * nodes of this component's own, and a node has the same index in both, with parents before their
 * children. Before each pass CheckConditions looks whether a condition that has already answered
 * would now answer otherwise; if so, it breaks off what runs and leads the composites back to that
 * condition. Tasks may restart the tree while it runs, so each step compares runs_ after calling
 * one and gives up when it has changed.
 */
#include "engine/behaviour/BehaviourTree.h"

#include "engine/base/Log.h"
#include "engine/behaviour/Behaviours.h"
#include "engine/behaviour/CommonTasks.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(BehaviourTree);

namespace {

// Variables that name other objects give their path from the tree's own.
class PathsFrom : public TreeScope {
public:
	explicit PathsFrom(Object& object) : object_(object) {}
	Object& Find(const std::string& path) override {
		Object* found = object_.Find(path);
		if (!found) throw JsonError(fmt::format("there is no object \"{}\" from \"{}\"", path, object_.Name()));
		return *found;
	}

private:
	Object& object_;
};

}  // namespace

void BehaviourTree::SetTree(const Asset<TreePlan>& plan) {
	// Ends the running tasks while their nodes still stand; the new nodes come with the next tick
	// or event.
	Restart();
	tree_ = plan;
}

void BehaviourTree::Enabled() {
	World::Current().Use<Behaviours>().Add(*this);
}

void BehaviourTree::Disabled() {
	World::Current().Use<Behaviours>().Remove(*this);
	Restart();
}

// Does nothing as long as the asset gives the same plan, so it is cheap to call before each use of
// the nodes.
void BehaviourTree::Prepare() {
	if (plan_ == tree_.Get()) return;
	plan_ = tree_.Get();
	nodes_.clear();
	conditions_.clear();
	if (!plan_) return;
	if (!scope_) scope_ = std::make_unique<PathsFrom>(Owner());
	variables_.SetScope(scope_.get());
	for (const auto& [name, value] : plan_->variables) variables_.SetWritten(name, value);
	// After the plan's variables, so that this component's own values win over those of the same
	// name.
	for (const auto& [name, value] : values_) variables_.SetWritten(name, value);

	for (const TreePlan::Node& written : plan_->nodes) {
		Node& node = nodes_.emplace_back();
		node.task = written.kind->copy(*written.task);
		node.task->tree_ = this;
		node.composite = dynamic_cast<TreeComposite*>(node.task.get());
		if (node.composite) node.composite->childCount_ = static_cast<int>(written.children.size());
		written.kind->bind(*node.task, variables_, Owner());
		if (!node.task->IsCondition()) continue;
		// A condition is watched only if the nearest composite above it that isn't a decorator
		// allows aborts.
		int parent = written.parent;
		while (parent >= 0 && At(parent).composite->IsDecorator()) parent = Written(parent).parent;
		if (parent >= 0 && At(parent).composite->abort != AbortType::None)
			conditions_.push_back(static_cast<int>(nodes_.size()) - 1);
	}
	// Only now, when all nodes are there and bound to their variables.
	for (std::size_t i = 0; i < nodes_.size(); ++i) nodes_[i].task->Created();
}

void BehaviourTree::SendEvent(const std::string& name) {
	// An event may come before the first tick, when there are no nodes yet to receive it.
	Prepare();
	for (const Node& node : nodes_) {
		auto* waiting = dynamic_cast<tree::HasReceivedEvent*>(node.task.get());
		if (waiting && waiting->event == name) waiting->Receive();
	}
}

void BehaviourTree::Tick() {
	Prepare();
	// A tree that has ended stays still until Restart(), unless its plan has it start over by
	// itself.
	if (nodes_.empty() || (finished_ && !plan_->restarts)) return;
	CheckConditions();
	const int run = runs_;
	const TaskStatus status = Run(0);
	if (run != runs_) return;
	ledInto_ = -1;
	finished_ = status != TaskStatus::Running;
}

bool BehaviourTree::IsRunning() const {
	return !nodes_.empty() && At(0).status == TaskStatus::Running;
}

void BehaviourTree::Restart() {
	// Tells each Run that is under way further up the stack that its status no longer counts.
	++runs_;
	finished_ = false;
	ledInto_ = -1;
	if (nodes_.empty()) return;
	BreakOff(0);
	// Forgetting the answers too keeps CheckConditions away from conditions that haven't been
	// asked since.
	for (Node& node : nodes_) node.answer = node.status = TaskStatus::Inactive;
}

void BehaviourTree::Reset() {
	Restart();
	for (const Node& node : nodes_) node.task->Reset();
}

TaskStatus BehaviourTree::Run(int index) {
	Node& node = At(index);
	const int run = runs_;
	if (node.status != TaskStatus::Running) {
		node.status = TaskStatus::Running;
		if (node.composite) {
			// A composite that starts anew in the branch led into, but isn't itself on the way to
			// the condition, hears -1: no child in particular.
			if (!node.told && IsWithin(index, ledInto_)) node.composite->ConditionalAborted(-1);
			for (const int child : Written(index).children) At(child).status = TaskStatus::Inactive;
		}
		node.told = false;
		node.task->Begin();
		if (run != runs_) return TaskStatus::Inactive;
	}
	TaskStatus status = TaskStatus::Inactive;
	if (!node.composite)
		status = node.task->Tick();
	else if (node.composite->IsParallel())
		status = RunSideBySide(index);
	else
		status = RunChildren(index);
	if (run != runs_) return TaskStatus::Inactive;
	if (status == TaskStatus::Running) return status;
	// The answer outlasts the status, which goes back to Inactive when the parent starts again;
	// CheckConditions compares with it.
	node.status = node.answer = status;
	node.task->End();
	return status;
}

TaskStatus BehaviourTree::RunChildren(int index) {
	TreeComposite& composite = *At(index).composite;
	const int run = runs_;
	TaskStatus last = TaskStatus::Inactive;
	while (composite.CanExecute()) {
		const int child = composite.CurrentChild();
		last = Run(Written(index).children.at(static_cast<std::size_t>(child)));
		if (run != runs_) return TaskStatus::Inactive;
		if (last == TaskStatus::Running) return last;
		composite.ChildExecuted(child, last);
		// The next child then has its turn in the next tick.
		if (composite.RestsBetweenChildren() && composite.CanExecute()) return TaskStatus::Running;
	}
	return composite.Result(last);
}

TaskStatus BehaviourTree::RunSideBySide(int index) {
	TreeComposite& composite = *At(index).composite;
	const int run = runs_;
	const auto& children = Written(index).children;
	TaskStatus last = TaskStatus::Inactive;
	for (std::size_t i = 0; i < children.size() && composite.CanExecute(); ++i) {
		const TaskStatus before = At(children[i]).status;
		// One that has ended isn't run again until its status is set back, by a new start of the
		// composite or by an abort.
		if (before == TaskStatus::Success || before == TaskStatus::Failure) continue;
		const TaskStatus status = Run(children[i]);
		if (run != runs_) return TaskStatus::Inactive;
		if (status == TaskStatus::Running) continue;
		last = status;
		composite.ChildExecuted(static_cast<int>(i), status);
	}
	if (composite.CanExecute()) return TaskStatus::Running;
	// The composite has its result, so the children that still run are of no more use.
	for (const int child : children) BreakOff(child);
	return composite.Result(last);
}

// What runs deepest ends first.
void BehaviourTree::BreakOff(int index) {
	if (At(index).status != TaskStatus::Running) return;
	for (const int child : Written(index).children) BreakOff(child);
	At(index).status = TaskStatus::Inactive;
	At(index).task->End();
}

bool BehaviourTree::IsWithin(int index, int branch) const {
	while (index > branch) index = Written(index).parent;
	// Parents have lower indices, so the climb stops at the branch or passes it: from 5 by 3 to 1,
	// it meets branch 3 but not branch 2.
	return branch >= 0 && index == branch;
}

void BehaviourTree::CheckConditions() {
	for (const int condition : conditions_) {
		// Hasn't ended since the last restart, so there is nothing to compare with.
		if (At(condition).answer == TaskStatus::Inactive) continue;
		int child = condition;
		const int top = AbortableFrom(condition, child);
		if (top < 0 || !At(condition).task->HasChanged(At(condition).answer)) continue;
		for (const int sibling : Written(top).children) {
			BreakOff(sibling);
			// Those that had ended are set back as well, or a parallel composite would pass over
			// them.
			At(sibling).status = TaskStatus::Inactive;
		}
		LeadTo(condition, top);
		ledInto_ = At(child).composite && !At(child).composite->IsDecorator() ? child : top;
		// One abort a tick; the indices found for the other conditions would no longer fit what
		// runs.
		return;
	}
}

// The running composite that would come back to the condition, and the child of it on the way there; -1 when the
// condition has no say about what runs now.
int BehaviourTree::AbortableFrom(int condition, int& child) const {
	// Take selector 0 over sequence 1 and action 4, with condition 2 and action 3 in the sequence.
	// If 3 runs, the sequence must allow Self, and the result is 1 with child 2. If the sequence
	// has failed and 4 runs, it must allow LowerPriority, and the result is 0 with child 1.
	bool within = true;  // the composite right above the condition is still at work
	for (int at = Written(condition).parent; at >= 0; child = at, at = Written(at).parent) {
		const Node& node = At(at);
		if (node.composite->IsDecorator()) continue;
		const AbortType abort = node.composite->abort;
		if (node.status != TaskStatus::Running) {
			if (abort != AbortType::LowerPriority && abort != AbortType::Both) return -1;
			within = false;
			continue;
		}
		if (within && abort != AbortType::Self && abort != AbortType::Both) return -1;
		// Children that run side by side have no order of priority, so an ended one can't push out
		// the others.
		if (!within && node.composite->IsParallel()) return -1;
		// Children are numbered in their order, so a higher index means a later sibling.
		const bool laterOneRuns = std::ranges::any_of(Written(at).children, [&](int sibling) {
			return sibling > child && At(sibling).status == TaskStatus::Running;
		});
		return laterOneRuns ? at : -1;
	}
	return -1;
}

void BehaviourTree::LeadTo(int condition, int top) {
	for (int child = condition, at = Written(condition).parent; at >= top && at >= 0;
		 child = at, at = Written(at).parent) {
		const auto& children = Written(at).children;
		const auto place = std::ranges::find(children, child) - children.begin();
		At(at).composite->ConditionalAborted(static_cast<int>(place));
		// Those below the top start anew in Run, where the mark keeps the -1 from following the
		// place given here. The top is still running and needs none.
		At(at).told = at != top;
	}
}

}  // namespace engine
