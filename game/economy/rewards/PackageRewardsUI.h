#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/economy/rewards/PackageRewardCustomizationData.h"

namespace engine {
class Button;
}

namespace game {

struct ShopItem;

// A newcomer's choice of clothes. The backend grants it; when that fails the player can choose again.
class PackageRewardsUI : public engine::Component {
public:
	// The chosen item waits in the award system when it ends.
	void Show(std::function<void()> onEnd);

protected:
	void Created() override;

private:
	engine::Task<> GetPackageReward(std::size_t index);
	void ChooseOffers();
	static void Take(rules::Customization type, const std::shared_ptr<ShopItem>& item);
	engine::Routine Celebrate(std::size_t index);
	void SetInteractable(bool on) const;

	engine::Asset<PackageRewardCustomizationData> packagesData;
	std::vector<engine::Ref<engine::Button>> packageButtons;  // as many are on offer
	float movePackageTime = 0.6f;                             // seconds
	float scalePackageMultiplayer = 1.2f;

	std::vector<PackageRewardCustomization> offers_;
	std::function<void()> onEnd_;
	BOOST_DESCRIBE_CLASS(PackageRewardsUI, (engine::Component), (), (),
						 (packagesData, packageButtons, movePackageTime, scalePackageMultiplayer))
};

}  // namespace game
