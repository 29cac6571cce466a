#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace game {

// The player's fist: hurts what it meets while its object is switched on.
class Hand : public engine::Component {
protected:
	void TriggerEntered(engine::Collider& other) override;

private:
	engine::Asset<engine::Template> _angerZone;  // there for a moment where a person is hit
	BOOST_DESCRIBE_CLASS(Hand, (engine::Component), (), (), (_angerZone))
};

}  // namespace game
