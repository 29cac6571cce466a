#pragma once

#include "engine/scene/Component.h"

namespace game {

// Says for a moment that the button it belongs to has copied something.
class CopiedSign : public engine::Component {
protected:
	void Created() override;

private:
	engine::Ref<engine::Object> sign;
	float seconds = 1.5f;
	BOOST_DESCRIBE_CLASS(CopiedSign, (engine::Component), (), (), (sign, seconds))
};

}  // namespace game
