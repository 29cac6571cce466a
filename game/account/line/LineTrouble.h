#pragma once

#include <functional>

#include "engine/scene/Component.h"

namespace game {

// Tells the player that the line is lost, and waits with them for it, as often as they like.
class LineTrouble : public engine::Component {
public:
	static inline engine::Ref<LineTrouble> Instance;

	// The key of the title; with "Description" behind it, that of the text.
	static const char* WhichDiskIsFull();

	using Action = std::function<void()>;
	// `callback`: what to try again, if anything. With `leave` the player may also play on without it, which calls
	// that.
	void OnConnectionFailed(Action callback = {}, Action leave = {});
	void WaitForConnection(Action callback, Action leave = {});

private:
	void Created() override;
	engine::Routine WaitUntilConnected(Action callback, Action leave);

	float networkConnectionTimeout = 3;  // seconds

	BOOST_DESCRIBE_CLASS(LineTrouble, (engine::Component), (), (), (networkConnectionTimeout))
};

}  // namespace game
