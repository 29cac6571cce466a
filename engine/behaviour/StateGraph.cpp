/*
 * Switches between states made of callbacks, with at most one of them current. Send, Go and Update
 * queue their work, and WorkOff does it in order, so a call from within a callback waits and no
 * switch happens inside another. Names are looked up as soon as a way or a switch is given, so the
 * states must be added before.
 */
#include "engine/behaviour/StateGraph.h"

#include <cassert>

#include "engine/base/Clock.h"

namespace engine {

void StateGraph::Add(std::string name, State state) {
	states_.push_back({std::move(state), std::move(name)});
}

void StateGraph::On(std::string event, std::string to, std::string from) {
	ways_.push_back({std::move(event), nullptr, -1, from.empty() ? -1 : Find(from), Find(to)});
}

void StateGraph::When(std::function<bool()> condition, std::string from, std::string to) {
	ways_.push_back({{}, std::move(condition), -1, from.empty() ? -1 : Find(from), Find(to)});
}

void StateGraph::After(double seconds, std::string from, std::string to) {
	ways_.push_back({{}, nullptr, seconds, Find(from), Find(to)});
}

void StateGraph::Send(std::string_view event) {
	waiting_.emplace_back([this, name = std::string(event)] {
		if (current_ < 0) Enter(0);
		for (const Way& way : ways_) {
			// Ways with a condition or a time have an empty event, so an empty name must not match
			// them.
			if (way.event != name || name.empty() || way.to == current_ || (way.from >= 0 && way.from != current_))
				continue;
			return Enter(way.to);
		}
	});
	WorkOff();
}

void StateGraph::Go(std::string_view state) {
	// Unlike a way, this may lead to the current state, which is then left and entered again.
	waiting_.emplace_back([this, to = Find(state)] { Enter(to); });
	WorkOff();
}

void StateGraph::Update() {
	waiting_.emplace_back([this] {
		if (current_ < 0) Enter(0);
		for (const Way& way : ways_) {
			if (way.to == current_ || (way.from >= 0 && way.from != current_)) continue;
			// An event's way has no condition and -1 seconds, so it is never due here.
			const bool isDue = way.condition ? way.condition() : way.seconds >= 0 && SecondsInState() >= way.seconds;
			if (!isDue) continue;
			Enter(way.to);
			break;
		}
		// Looked up after the switch, so a state entered now also gets its update in this frame.
		const auto& state = states_[static_cast<std::size_t>(current_)];
		if (state.update) state.update();
	});
	WorkOff();
}

void StateGraph::WorkOff() {
	if (working_) return;
	working_ = true;
	struct Done {  // also when a state's work throws
		StateGraph& graph;
		~Done() { graph.waiting_.clear(), graph.working_ = false; }
	} done{*this};
	for (std::size_t i = 0; i < waiting_.size(); ++i) {
		// Moved out first, since the work may queue more, and the growing vector would move the
		// function while it runs.
		const auto work = std::move(waiting_[i]);
		work();
	}
}

void StateGraph::Enter(int state) {
	if (current_ >= 0) {
		if (const auto& old = states_[static_cast<std::size_t>(current_)]; old.exit) old.exit();
	}
	current_ = state;
	since_ = Clock::Now();
	if (const auto& now = states_[static_cast<std::size_t>(state)]; now.enter) now.enter();
}

const std::string& StateGraph::Current() const {
	static const std::string none;
	if (current_ >= 0) return states_[static_cast<std::size_t>(current_)].name;
	return states_.empty() ? none : states_.front().name;
}

double StateGraph::SecondsInState() const {
	return current_ < 0 ? 0 : Clock::Now() - since_;
}

int StateGraph::Find(std::string_view name) const {
	for (std::size_t i = 0; i < states_.size(); ++i) {
		if (states_[i].name == name) return static_cast<int>(i);
	}
	assert(!"a state must be added before it is named");
	return 0;
}

}  // namespace engine
