#pragma once

#include <glm/glm.hpp>

#include <map>
#include <string>

#include "engine/base/Ref.h"
#include "rules/Customization.h"

namespace game {

class HouseCustomizationShop;
class WorldBuilding;

// What screens and doors ask of the city around them. Empty where there is none.
class ICity {
public:
	static inline engine::Ref<ICity> Current;
	virtual ~ICity() = default;

	virtual void OpenProfilePanel(const std::string& playFabId = {}) = 0;  // the player's own without an id
	virtual void OpenHouseCustomizationShop() = 0;
	virtual HouseCustomizationShop* HouseShop() const = 0;

	// --- the map's journey
	bool ShouldTeleportPlayer = false;
	virtual void TeleportPlayer(const glm::vec3& position) = 0;

	// --- houses
	virtual void OnHouseEnter(int spotIndex, WorldBuilding& building) = 0;
	virtual void OnHouseExit(int spotIndex, WorldBuilding& building) = 0;

	// --- the player's second figure
	// A new picture for everybody who looks at the player's name.
	virtual void CapaturePhoto() = 0;
	virtual void ApplyAvatarCustomziations(
		const std::map<rules::Customization, std::string>& equipped) = 0;  // another's
	virtual void ApplyResetCustomizations() = 0;
	virtual void ReleaseOtherAvatar() = 0;
	virtual void LoadAvatarEmote(const std::string& id) = 0;
};

}  // namespace game
