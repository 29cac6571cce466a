#pragma once

#include "engine/scene/Component.h"
#include "game/core/events/GEvent.h"

namespace game {

class Throwable;

// Lets the whole game know when its thing is picked up, thrown or dropped.
class ThrowableEventHooker : public engine::Component {
protected:
	void Created() override;

private:
	void Tell(GEvent event) const;

	engine::Ref<Throwable> throwable;  // that of its own object, unless a file names another
	BOOST_DESCRIBE_CLASS(ThrowableEventHooker, (engine::Component), (), (), (throwable))
};

}  // namespace game
