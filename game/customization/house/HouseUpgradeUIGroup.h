#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"

namespace game {

class HouseUpgradeUI;

// The same mark on the button of a room, for all places in it.
class HouseUpgradeUIGroup : public engine::Component {
protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;

private:
	void SetUpgradeUI(bool reported);

	engine::Ref<engine::Object> _upgradeUI;
	std::vector<engine::Ref<HouseUpgradeUI>> _houseUpgradeUI;
	bool isShown = false;
	BOOST_DESCRIBE_CLASS(HouseUpgradeUIGroup, (engine::Component), (), (), (_upgradeUI, _houseUpgradeUI))
};

}  // namespace game
