#pragma once

#include "engine/scene/Component.h"

namespace engine {

// For a button that takes the player from one language to the next.
class LanguageSwitch : public Component {
public:
	void Next();
	BOOST_DESCRIBE_CLASS(LanguageSwitch, (Component), (Next), (), ())
};

}  // namespace engine
