#pragma once

#include <functional>
#include <string>
#include <vector>

namespace engine {

// A few states written in C++, of which one is at work.
//   graph.Add("Normal", {.update = [this] { PlayerNormalLoop(); }});
//   graph.Add("Slipping", {.enter = [this] { slide_ = 1; }, .update = [this] { SlippingState(); }});
//   graph.On("Slip", "Slipping");   graph.After(1.5, "Slipping", "Down");   graph.When([this] { return up_; }, "Down",
//   "Normal");
// The first state added is the first at work.
class StateGraph {
public:
	struct State {
		std::function<void()> enter;
		std::function<void()> update;
		std::function<void()> exit;
	};

	void Add(std::string name, State state);
	// From one state, or from any when `from` is empty; none leads from a state to itself.
	void On(std::string event, std::string to, std::string from = {});
	void When(std::function<bool()> condition, std::string from, std::string to);
	// Game time.
	void After(double seconds, std::string from, std::string to);

	// Takes effect at once; in the middle of a state's own work as soon as that is done.
	void Send(std::string_view event);
	void Go(std::string_view state);
	// Once a frame: conditions and times in the order in which they were added, then the state's update.
	void Update();

	const std::string& Current() const;
	double SecondsInState() const;

private:
	struct Named : State {
		std::string name;
	};
	struct Way {
		std::string event;
		std::function<bool()> condition;
		double seconds = -1;
		int from = -1;
		int to = 0;
	};

	int Find(std::string_view name) const;
	void Enter(int state);
	void WorkOff();

	std::vector<Named> states_;
	std::vector<Way> ways_;
	std::vector<std::function<void()>> waiting_;
	int current_ = -1;
	double since_ = 0;
	bool working_ = false;
};

}  // namespace engine
