#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/model/Model.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/CustomizationProprty.h"
#include "game/core/kinds/NpcOutFitColors.h"
#include "rules/Customization.h"

namespace game {

class AvatarCustomizationController;
struct OperationCheck;

// Fetches clothes by their ids and puts them on. Of one slot only what was asked for last arrives, so that quick
// browsing never ends with something else.
class AvatarCustomizationLoad : public engine::Component {
public:
	using Slot = rules::Customization;
	using Outfit = std::map<Slot, std::string>;

	// An id that contains "None" empties the slot. `completion` is called once the slot's change is through, whether
	// the item is on, couldn't be had, or has been overtaken by another one.
	void LoadItem(Slot slot, const std::string& id, AvatarCustomizationController& controller,
				  std::function<void()> completion = {});
	void RemoveItem(Slot slot, AvatarCustomizationController& controller);
	// With an extra key the items' variants of that name are worn, where there are any.
	void LoadAvatarCustomization(const Outfit& outfit, const std::optional<CustomizationProprty>& suitProperties,
								 const std::optional<HatProperties>& hatProperties,
								 AvatarCustomizationController& controller, const std::string& extraKey = {});

	int CurrentLoadCount() const { return currentLoadCount; }
	void ReleaseAll();

	const HairColors& HairPalette() const { return *hairColors; }
	const HairColors& SkinPalette() const { return *skinColors; }

	// Whether somebody still wants to see the item; what isn't wanted is let go first.
	std::function<bool(const std::string& id)> SelectedCheck;

private:
	using Handle = engine::AssetHandle<engine::Model>;

	engine::Task<> LoadCustomization(Slot slot, std::string address,
									 engine::Ref<AvatarCustomizationController> controller,
									 std::function<void()> completion);
	void LoadHairColor(const std::string& id, AvatarCustomizationController& controller) const;
	void LoadSkin(const std::string& id, AvatarCustomizationController& controller) const;
	static void PutOn(Slot slot, const std::string& address, AvatarCustomizationController& controller);
	void CheckHistory();

	std::map<Slot, std::shared_ptr<OperationCheck>> lastOp;
	std::vector<std::pair<std::string, Handle>> itemsHistory;  // by address
	int historySize = 2;
	int currentLoadCount = 0;
	engine::Asset<HairColors> hairColors;
	engine::Asset<HairColors> skinColors;

	BOOST_DESCRIBE_CLASS(AvatarCustomizationLoad, (engine::Component), (), (), (historySize, hairColors, skinColors))
};

}  // namespace game
