#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Component.h"

namespace engine {
class MeshRenderer;
}

namespace game {

// Draws a bright line around its object and all below it while it is enabled; author it disabled.
class HighlightEffect : public engine::Component {
public:
	// After something was put below its object, or taken away.
	void Refresh();

protected:
	void Enabled() override;
	void Disabled() override;

private:
	std::vector<engine::Ref<engine::MeshRenderer>> outlined_;
	BOOST_DESCRIBE_CLASS(HighlightEffect, (engine::Component), (), (), ())
};

}  // namespace game
