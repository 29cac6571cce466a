#include "game/online/OnlineCustomization.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/GameManager.h"
#include "game/customization/AvatarCustomizationController.h"
#include "game/customization/AvatarCustomizationLoad.h"

namespace game {

REGISTER_COMPONENT(OnlineCustomization);

void OnlineCustomization::Spawned() {
	if (HasInputAuthority()) {
		const PlayerData& player = GameManager::Instance->PlayerData;
		Nickname = player.Nickname.empty() ? player.playerName : player.Nickname;
		EquipedCustomization = player.equippedCustomization;
		HatProperty = player.hatProperties;
		CustomizationProperty = player.suitProprties;
	}
	ApplyCustomization();
}

void OnlineCustomization::ApplyCustomization() {
	if (!EquipedCustomization.empty())
		customizationLoad->LoadAvatarCustomization(EquipedCustomization, CustomizationProperty, HatProperty,
												   *controller);
}

}  // namespace game
