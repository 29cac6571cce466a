#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace engine {
class ScrollView;
}

namespace game {

// Makes a window only as high as the list in it, and never higher than it was authored.
class SnugPanel : public engine::Component {
protected:
	void LateFrame() override;

private:
	std::vector<engine::Ref<engine::ScrollView>> lists;  // of which one is seen at a time
	float least = 520;                                   // units of the canvas
	float most_ = 0;
	float shown_ = 0;
	BOOST_DESCRIBE_CLASS(SnugPanel, (engine::Component), (), (), (lists, least))
};

}  // namespace game
