#pragma once

#include "engine/scene/Component.h"

namespace engine {

// Lets buttons, animations and timelines in files switch its object on and off.
class ObjectSwitch : public Component {
public:
	void On();
	void Off();

private:
	BOOST_DESCRIBE_CLASS(ObjectSwitch, (Component), (On, Off), (), ())
};

}  // namespace engine
