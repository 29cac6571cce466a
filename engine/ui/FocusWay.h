#pragma once

#include "engine/ui/Selectable.h"

namespace engine {

// Where a key leads from this control, when that isn't the nearest one that way.
class FocusWay : public Component {
public:
	Ref<Selectable> onwards;  // as one reads: right, or left in languages that read from the right

	BOOST_DESCRIBE_CLASS(FocusWay, (Component), (onwards), (), ())
};

}  // namespace engine
