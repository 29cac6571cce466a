#pragma once

#include "engine/scene/Component.h"

namespace game {

class GenericInteractable;
class ToolsShop;

// Where the city's important places are, for those who lead the player there.
class KeysArea : public engine::Component {
public:
	static inline engine::Ref<KeysArea> Instance;

	engine::Ref<ToolsShop> toolsShop;
	engine::Ref<GenericInteractable> videoEditorInteractable;
	engine::Ref<GenericInteractable> customizationInteractable;
	engine::Ref<GenericInteractable> carDealerShipInteractable;

protected:
	void Created() override;

private:
	BOOST_DESCRIBE_CLASS(KeysArea, (engine::Component),
						 (toolsShop, videoEditorInteractable, customizationInteractable, carDealerShipInteractable), (),
						 ())
};

}  // namespace game
