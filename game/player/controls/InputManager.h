#pragma once

#include <map>
#include <memory>

#include "engine/scene/Component.h"
#include "game/player/controls/InputMap.h"

namespace engine {
class ActionMap;
}

namespace game {

class GameInput;

// Switches the player's controls between walking and driving.
class InputManager : public engine::Component {
public:
	static inline engine::Ref<InputManager> Instance;

	// The controls that the whole game reads.
	static GameInput& GInputMap();
	static void EnableGInput();

	void EnableInput(InputMap id);
	void DisableInput(InputMap id);
	void DisableAllInput();

protected:
	void Created() override;
	void Disabled() override { DisableAllInput(); }

private:
	engine::ActionMap* Find(InputMap id) const;

	std::map<InputMap, engine::Ref<engine::ActionMap>> actionMaps;  // gone once another scene brings its own
	BOOST_DESCRIBE_CLASS(InputManager, (engine::Component), (), (), ())
};

}  // namespace game
