#pragma once

#include "engine/scene/Component.h"

namespace engine {
class InputField;
}

namespace game {

// A button beside a number: plus or minus, without typing.
class NumberStep : public engine::Component {
protected:
	void Created() override;

private:
	void Step();

	engine::Ref<engine::InputField> field;
	int by = 1;
	int least = 1;
	int most = 999;
	BOOST_DESCRIBE_CLASS(NumberStep, (engine::Component), (), (), (field, by, least, most))
};

}  // namespace game
