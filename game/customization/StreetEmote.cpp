/*
 * Plays the player's chosen emote when its key is pressed and stops it once they move, attack or
 * are knocked down. Frame makes these checks; Perform doesn't, so a direct call plays the emote
 * regardless.
 */
#include "game/customization/StreetEmote.h"

#include "engine/scene/ClassInfo.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/kinds/ShopItems.h"
#include "game/customization/Player_Emote.h"
#include "game/player/PlayerControllor.h"
#include "game/player/controls/GameInput.h"
#include "game/player/controls/InputManager.h"

namespace game {

REGISTER_COMPONENT(StreetEmote);

void StreetEmote::Created() {
	player_ = Get<PlayerControllor>();
	emote_ = Get<Player_Emote>();
}

void StreetEmote::Frame() {
	const PlayerInputData& hands = player_->GetPlayerInput();
	const bool isBusy = glm::length(hands.moveInput) > 0.1f || hands.attack || player_->IsKnocked();
	// Stands before the check for Frozen, so a knock ends the emote of a frozen player too.
	if (isBusy && emote_->IsPlaying()) emote_->StopEmote(0);
	if (isBusy || player_->Frozen()) return;
	if (InputManager::GInputMap().Player.Emote.WasPressedThisFrame()) Perform();
}

void StreetEmote::Perform() {
	const std::vector<std::string>& chosen = PlayerData::Current().equippedEmote;
	const std::string id = chosen.empty() ? "Wave" : chosen.front();
	const auto found = std::ranges::find(DataContainer::EmoteDic, id, &ShopEmoteItem::id);
	// An id that the dictionary lacks is still played, just without an idle.
	emote_->PreviewClip(id, found != DataContainer::EmoteDic.end() && (*found)->haveIdle);
}

}  // namespace game
