#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Task.h"
#include "engine/model/Model.h"
#include "engine/scene/Component.h"
#include "rules/Customization.h"

namespace game {

class HouseCustomizationController;
struct OperationCheck;

// Fetches furniture by its ids and has it put up. Of one place only what was asked for last arrives, so that quick
// browsing never ends with something else.
class HouseCustomizationLoad : public engine::Component {
public:
	using Place = rules::HouseCustomization;

	// Places whose id contains "None" stay empty.
	void LoadHouseCustomization(const std::map<Place, std::string>& equippedItem,
								HouseCustomizationController& controller);
	void LoadItem(Place houseType, const std::string& id, HouseCustomizationController& controller,
				  std::function<void()> callback = {});
	// What was asked for the place and isn't there yet no longer comes.
	void CancelItem(Place houseType);
	// Sparks over what was just bought.
	engine::Task<> LoadItemVFX(bool isLarge, Place houseType, engine::Ref<HouseCustomizationController> controller);

	// Whether somebody still wants to see the item; what isn't wanted is let go first.
	std::function<bool(const std::string& id)> SelectedCheck;

private:
	using Handle = engine::AssetHandle<engine::Model>;

	engine::Task<> Load(Place houseType, std::string id, engine::Ref<HouseCustomizationController> controller,
						std::function<void()> callback);
	void CheckHistory();

	std::map<Place, std::shared_ptr<OperationCheck>> lastOp;
	std::vector<std::pair<std::string, Handle>> itemsHistory;  // by id, the oldest first
	std::size_t historySize = 2;
	static constexpr const char* largeVFXAddress = "LUpgradeVFX";
	static constexpr const char* normalVFXAddress = "UpgradeVFX";
	BOOST_DESCRIBE_CLASS(HouseCustomizationLoad, (engine::Component), (), (), (historySize))
};

}  // namespace game
