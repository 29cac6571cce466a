#pragma once

#include "engine/scene/Component.h"

namespace engine {
class DropDown;
}

namespace game {

// A short break: the car's controls, the way out, or on with it.
class PauseMenu : public engine::Component {
public:
	engine::Event<> CloseMenu;

	void LoadMainMenu();
	void ExitMenu();
	void ChangeControllerType(int id);

protected:
	void Created() override;
	void Enabled() override;

private:
	engine::Ref<engine::DropDown> _controlsType;
	BOOST_DESCRIBE_CLASS(PauseMenu, (engine::Component), (LoadMainMenu, ExitMenu, ChangeControllerType), (),
						 (_controlsType))
};

}  // namespace game
