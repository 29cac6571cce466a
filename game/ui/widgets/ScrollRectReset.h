#pragma once

#include "engine/scene/Component.h"

namespace engine {
class ScrollView;
}

namespace game {

// Shows a list from its top, or a row from its right end, each time it is opened.
class ScrollRectReset : public engine::Component {
public:
	enum class Axis { Horizontal, Vertical };

protected:
	void Enabled() override;

private:
	Axis axis = Axis::Vertical;
	engine::Ref<engine::ScrollView> scrollRect;
	BOOST_DESCRIBE_CLASS(ScrollRectReset, (engine::Component), (), (), (axis, scrollRect))
};
BOOST_DESCRIBE_ENUM(ScrollRectReset::Axis, Horizontal, Vertical)

}  // namespace game
