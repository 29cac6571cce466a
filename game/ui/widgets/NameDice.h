#pragma once

#include "engine/scene/Component.h"

namespace engine {
class InputField;
}

namespace game {

// A button that thinks of a name, for whoever can't or won't type one.
class NameDice : public engine::Component {
public:
	void Roll();

protected:
	void Created() override;
	void Started() override;

private:
	engine::Ref<engine::InputField> field;
	bool atOnce = false;  // there is one before it is asked for
	BOOST_DESCRIBE_CLASS(NameDice, (engine::Component), (), (), (field, atOnce))
};

}  // namespace game
