/*
 * Fills one row of a ranking with place, name, score and picture, and opens the profile of whoever
 * stands in it.
 */
#include "game/career/LeaderBoardEntryUI.h"

#include "engine/render/Sprite.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "game/career/LeaderBoardManager.h"
#include "game/career/PlayerAvatarHandler.h"
#include "game/start/WorldManager.h"

namespace game {

REGISTER_COMPONENT(LeaderBoardEntryUI);

void LeaderBoardEntryUI::Configure(const LeaderBoardEntryData& entry, int place, bool isPlayer) {
	static constexpr std::array Medals{"gold", "steel", "terracotta"};
	// The player's own row keeps an empty id, and OpenProfile hands on whatever is kept here.
	playFabId = isPlayer ? "" : entry.playFabId;
	// Places count from zero: 0 to 2 get a medal and read 1 to 3, while 3 hides it and reads 4.
	const bool best = place < static_cast<int>(Medals.size());
	orderImage->Owner().SetActive(best);
	if (best) orderImage->SetColour(engine::Colour::From(Medals[static_cast<std::size_t>(place)]));
	order->SetText(std::to_string(place + 1));
	pName->SetText(entry.pName.empty() ? "Player" : entry.pName);  // who has no name yet
	score->SetText(entry.score);
	if (isPlayer) Get<engine::Picture>()->SetStyle("row.own");
	if (!entry.pic.empty()) LoadPicture(entry.pic);
}

// Configure doesn't wait for this, so the address is taken by value. Without a texture the row
// keeps the picture it has.
engine::Task<> LeaderBoardEntryUI::LoadPicture(std::string address) {
	const auto texture = co_await PlayerAvatarHandler::GetAvatar(address);
	if (!texture) co_return;
	auto photo = std::make_shared<engine::Sprite>();
	photo->texture = texture;
	pImage->SetSprite(std::move(photo));
}

void LeaderBoardEntryUI::OpenProfile() {
	if (WorldManager::Instance) WorldManager::Instance->OpenProfilePanel(playFabId);
}

}  // namespace game
