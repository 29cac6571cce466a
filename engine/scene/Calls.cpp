/*
 * Looks for each call's component on its target by class name and passes method and value to
 * CallByName.
 */
#include "engine/scene/Calls.h"

#include "engine/base/Log.h"

namespace engine {

void Run(const Calls& calls) {
	const Calls running = calls;  // one of them may end whoever holds the list
	for (const AuthoredCall& call : running) {
		if (!call.target) continue;
		bool called = false;
		for (const auto& component : call.target->Components()) {
			if (component->ClassName() != call.component) continue;
			called = component->CallByName(call.method, call.value);
			// Only the first component of that class is asked, even if it doesn't know the method.
			break;
		}
		if (!called)
			Log::Error("\"{}\" has no {}.{} to call", call.target ? call.target->Name() : "", call.component,
					   call.method);
	}
}

}  // namespace engine
