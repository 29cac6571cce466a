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

	void OnConnectionFailed(std::function<void()> callback = {});  // what to try again, if anything
	void WaitForConnection(std::function<void()> callback);

private:
	void Created() override;
	engine::Routine WaitUntilConnected(std::function<void()> callback);

	float networkConnectionTimeout = 3;  // seconds

	BOOST_DESCRIBE_CLASS(LineTrouble, (engine::Component), (), (), (networkConnectionTimeout))
};

}  // namespace game
