#pragma once

#include "engine/scene/Calls.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"

namespace game {

class Player_Pick;

// Says that a finger aims what the player holds, and when it lets go. What is dropped meanwhile ends it, too.
class ThrowUI : public engine::Component, public engine::PressHandler {
public:
	engine::Event<> OnButtonPressed;
	engine::Event<> OnButtonReleased;

	void PointerDown(const engine::PointerEvent&) override;
	void PointerUp(const engine::PointerEvent&) override;

protected:
	void Enabled() override;
	void Disabled() override;

private:
	void TriggerButtonReleased();

	engine::Ref<Player_Pick> playerPick;
	// The same two, as files tell them.
	engine::Calls pressed_;
	engine::Calls released_;

	BOOST_DESCRIBE_CLASS(ThrowUI, (engine::Component), (), (), (pressed_, released_))
};

}  // namespace game
