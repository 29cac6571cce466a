/*
 * Runs a signal's authored calls, then its handlers from code; a signal with neither is ignored.
 */
#include "engine/timeline/SignalReceiver.h"

#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(SignalReceiver);

void SignalReceiver::Receive(const std::string& signal) {
	if (const auto found = reactions_.find(signal); found != reactions_.end()) engine::Run(Calls(found->second));
	if (const auto found = events_.find(signal); found != events_.end()) Event<>(found->second)();
}

}  // namespace engine
