#pragma once

#include "engine/scene/Component.h"

namespace engine {

// What an element asks of the layout that arranges it. Less than 0: no wish.
class LayoutElement : public Component {
public:
	float minWidth = -1;
	float minHeight = -1;
	float preferredWidth = -1;
	float preferredHeight = -1;
	float flexibleWidth = -1;  // its share of the room that is left
	float flexibleHeight = -1;
	bool ignoreLayout = false;
	BOOST_DESCRIBE_CLASS(LayoutElement, (Component),
						 (minWidth, minHeight, preferredWidth, preferredHeight, flexibleWidth, flexibleHeight,
						  ignoreLayout),
						 (), ())
};

}  // namespace engine
