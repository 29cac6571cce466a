#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"
#include "rules/Customization.h"

namespace game {

class HouseCustomizationShop;

// A mark on the button of a place in the house shop: there is something that the player can afford.
class HouseUpgradeUI : public engine::Component {
public:
	void Init(HouseCustomizationShop& shop);
	void SetUpgradeUI();
	bool IsShown() const { return isShown; }
	engine::Event<bool> OnSetUpgradeUI;

private:
	void Show(bool on);

	engine::Ref<engine::Object> _upgradeUI;
	rules::HouseCustomization _houseType = rules::HouseCustomization::PC;
	engine::Ref<HouseCustomizationShop> houseCustomizationShop;
	bool isShown = false;
	BOOST_DESCRIBE_CLASS(HouseUpgradeUI, (engine::Component), (), (), (_upgradeUI, _houseType))
};

}  // namespace game
