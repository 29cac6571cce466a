#include "game/online/OnlineCustomization.h"

#include "engine/scene/ClassInfo.h"
#include "engine/session/NetworkObject.h"
#include "game/account/profile/GameManager.h"
#include "game/customization/AvatarCustomizationController.h"
#include "game/customization/AvatarCustomizationLoad.h"
#include "game/online/PlayerName.h"

namespace game {

REGISTER_COMPONENT(OnlineCustomization);

OnlineLook OnlineLook::OfPlayer() {
	const PlayerData& player = GameManager::Instance->PlayerData;
	return {PlayerName::Of(player.Nickname.empty() ? player.playerName : player.Nickname), player.equippedCustomization,
			player.hatProperties, player.suitProprties};
}

// Where somebody else decides about the figure, its player tells them.
void OnlineCustomization::Spawned() {
	if (HasInputAuthority()) CallOn(Peers::Authority, "RPC_SetLook", engine::ToJson(OnlineLook::OfPlayer()));
	ApplyCustomization();
}

void OnlineCustomization::RPC_SetLook(const OnlineLook& look) {
	Look = look;
	Look.Nickname = PlayerName::Of(look.Nickname);
	ApplyCustomization();
}

bool OnlineCustomization::Accepts(std::string_view, int player) const {
	return player == Network().InputAuthority();
}

void OnlineCustomization::ApplyCustomization() {
	if (!Look.EquipedCustomization.empty())
		customizationLoad->LoadAvatarCustomization(Look.EquipedCustomization, Look.CustomizationProperty,
												   Look.HatProperty, *controller);
}

}  // namespace game
