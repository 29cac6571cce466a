#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Button;
class InputField;
}  // namespace engine

namespace game {

class CustomizationShop;
class ShopMenuV2;
class TutorialCustomization;

// The newcomer's name, asked beside the figure that they have just dressed. It takes the same way as a change of name.
class EnterNameOnBoarding : public engine::Component {
public:
	static inline engine::Event<> OnNameEntered;

	// What is over once there is a name.
	void AddCallback(ShopMenuV2& shop, CustomizationShop& customizationShop, TutorialCustomization& phase);

private:
	engine::Ref<engine::InputField> inputField;
	engine::Ref<engine::Button> acceptButton;
	BOOST_DESCRIBE_CLASS(EnterNameOnBoarding, (engine::Component), (), (), (inputField, acceptButton))
};

}  // namespace game
