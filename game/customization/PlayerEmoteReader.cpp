/*
 * Adds emotes to the shop, from the backend's catalogue when the component is created or from a
 * local table on request. Both ways append, so using both leaves both sets in the shop.
 */
#include "game/customization/PlayerEmoteReader.h"

#include "engine/scene/ClassInfo.h"
#include "game/account/line/DataContainer.h"
#include "game/customization/PlayerEmoteShop.h"
#include "game/customization/Rows.h"

namespace game {

REGISTER_COMPONENT(PlayerEmoteReader);

void PlayerEmoteReader::Created() {
	playerEmoteShop->AddEmote(DataContainer::EmoteDic);
}

void PlayerEmoteReader::ReadLocalCustomizationData() {
	for (const Rows::Row& row : Rows(emotes)) {
		auto emote = std::make_shared<ShopEmoteItem>();
		emote->id = row.Text(1);
		emote->name = row.Text(2);
		emote->spriteId = row.Text(4);
		// Cells 5 to 7 are optional: a row of five sets only shardsRequired.
		if (row.Count() > 4) emote->shardsRequired = row.Number(5);
		if (row.Count() > 5) emote->customizationCategory = row.Named<rules::Tier>(6);
		if (row.Count() > 6) emote->haveIdle = row.Number(7) > 0;
		playerEmoteShop->AddEmote(std::move(emote));
	}
}

}  // namespace game
