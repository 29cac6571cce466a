/*
 * Handles pointer clicks on its own and refers to no switch, so the sound doesn't depend on a
 * switch's state.
 */
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"

namespace game {

// Lets a switch click.
class ToggleEffect : public engine::Component, public engine::ClickHandler {
public:
	void PointerClick(const engine::PointerEvent&) override;

private:
	bool AddClickSound = true;
	BOOST_DESCRIBE_CLASS(ToggleEffect, (engine::Component), (), (), (AddClickSound))
};

}  // namespace game
