#pragma once

#include "engine/scene/Component.h"

namespace game {

// Lays its element out anew each time it is shown.
class LayoutFix : public engine::Component {
protected:
	void Enabled() override;

private:
	BOOST_DESCRIBE_CLASS(LayoutFix, (engine::Component), (), (), ())
};

}  // namespace game
