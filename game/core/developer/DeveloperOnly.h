#pragma once

#include "engine/base/Console.h"
#include "engine/scene/Object.h"

namespace game {

// Hides its object from everybody but developers.
class DeveloperOnly : public engine::Component {
protected:
	void Created() override {
		if (!engine::Console::IsAllowed()) Owner().SetActive(false);
	}

private:
	BOOST_DESCRIBE_CLASS(DeveloperOnly, (engine::Component), (), (), ())
};

}  // namespace game
