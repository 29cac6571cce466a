#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Component.h"

namespace engine {
class InputField;
class LocalizedText;
}  // namespace engine

namespace game {

// Asks for the name that others see. DialogMenuMaster creates it, and destroys it once it is closed.
class ChangeNameDialog : public engine::Component {
public:
	// Stays open, and says why, when the name can't be had.
	engine::Task<> CallChangeName();
	void CloseDialog() { MenuClosed(); }
	engine::Event<> MenuClosed;

protected:
	void Started() override;

private:
	void BeginToType();

	engine::Ref<engine::InputField> _inputField;
	engine::Ref<engine::LocalizedText> _errorTxt;
	BOOST_DESCRIBE_CLASS(ChangeNameDialog, (engine::Component), (CallChangeName, CloseDialog), (),
						 (_inputField, _errorTxt))
};

}  // namespace game
