#pragma once

#include <map>

#include "engine/scene/Calls.h"
#include "engine/scene/Component.h"

namespace engine {

// Reacts to the signals of timelines: with the calls authored for them and with handlers added in code.
class SignalReceiver : public Component {
public:
	Event<>& On(const std::string& signal) { return events_[signal]; }
	void Receive(const std::string& signal);

private:
	std::map<std::string, Calls> reactions_;
	std::map<std::string, Event<>> events_;

	BOOST_DESCRIBE_CLASS(SignalReceiver, (Component), (), (), (reactions_))
};

}  // namespace engine
