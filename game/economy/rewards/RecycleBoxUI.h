#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Puppet;
}

namespace game {

// The recycle box in the store: it stirs now and then.
class RecycleBoxUI : public engine::Component {
protected:
	void Started() override;
	void Frame() override;

private:
	engine::Ref<engine::Puppet> box;
	float secondsDelay = 3;
	float timer = 0;
	BOOST_DESCRIBE_CLASS(RecycleBoxUI, (engine::Component), (), (), (secondsDelay))
};

}  // namespace game
