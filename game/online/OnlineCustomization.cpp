/*
 * Carries a player's look to the figure that others see. The owning player sends it to the
 * authority by RPC_SetLook, and ReadState brings it to others from the written state. Both ways
 * end in RPC_SetLook, which checks the look, keeps it and dresses the figure.
 */
#include "game/online/OnlineCustomization.h"

#include "engine/scene/ClassInfo.h"
#include "engine/session/NetworkObject.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/PlayerData.h"
#include "game/customization/AvatarCustomizationController.h"
#include "game/customization/AvatarCustomizationLoad.h"
#include "game/online/PlayerName.h"

namespace game {

REGISTER_COMPONENT(OnlineCustomization);

OnlineLook OnlineLook::OfPlayer() {
	const PlayerData& player = PlayerData::Current();
	// The order follows the fields of OnlineLook: hat before suit.
	return {PlayerName::Of(player.Nickname.empty() ? player.playerName : player.Nickname), player.equippedCustomization,
			player.hatProperties, player.suitProprties};
}

OnlineLook OnlineLook::Checked() const {
	OnlineLook checked = *this;
	// Repeated on receipt, as the sender's machine may not have done it.
	checked.Nickname = PlayerName::Of(Nickname);
	std::erase_if(checked.EquipedCustomization, [](const auto& worn) {
		return !DataContainer::GetCustomizationData(engine::EnumName(worn.first), worn.second);
	});
	return checked;
}

// Where somebody else decides about the figure, its player tells them.
void OnlineCustomization::Spawned() {
	if (HasInputAuthority()) CallOn(Peers::Authority, "RPC_SetLook", engine::ToJson(OnlineLook::OfPlayer()));
}

// Only the player who steers this figure may dress it.
bool OnlineCustomization::Accepts(std::string_view, int player) const {
	return player == Network().InputAuthority();
}

void OnlineCustomization::ReadState(const engine::Json& state) {
	OnlineLook look;
	engine::ReadJson(state, look);
	// An empty name means that no look has been told yet; taking nothing over leaves room for the
	// real one.
	if (!look.Nickname.empty()) RPC_SetLook(look);
}

void OnlineCustomization::RPC_SetLook(const OnlineLook& look) {
	if (IsTold()) return;
	Look = look.Checked();
	ApplyCustomization();
}

void OnlineCustomization::ApplyCustomization() {
	// With nothing worn, the figure stays as it is.
	if (!Look.EquipedCustomization.empty())
		customizationLoad->LoadAvatarCustomization(Look.EquipedCustomization, Look.CustomizationProperty,
												   Look.HatProperty, *controller);
}

}  // namespace game
