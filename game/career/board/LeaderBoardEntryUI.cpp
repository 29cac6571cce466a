/*
 * Fills one row of a board with rank, name, score and picture, and reports a tap through a static
 * event. Configure() sets the texts and the look at once; a picture from an address comes later
 * through LoadPicture(). Every face passes through ShowFace(), so tint and size are the same
 * whatever its source.
 */
#include "game/career/board/LeaderBoardEntryUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "engine/ui/SpriteAsset.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/career/board/LeaderBoardManager.h"
#include "game/career/board/LeaderboardGlowAnimation.h"
#include "game/career/board/PlayerAvatarHandler.h"
#include "game/core/Statics.h"
#include "game/ui/UIManager.h"

namespace game {

REGISTER_COMPONENT(LeaderBoardEntryUI);

namespace {

// The event is static, so its handlers would outlast the rows; the cleaner empties it.
const Statics::Cleaner leaderBoardEntryUICleaner([] { LeaderBoardEntryUI::OnProfileAsked.Clear(); });

}  // namespace

void LeaderBoardEntryUI::Configure(const LeaderBoardEntryData& entry, int place, bool isPlayer) {
	struct TopEntryData {
		const char* medal;
		const char* row;
	};
	static constexpr std::array Top{TopEntryData{"GoldTrophy", "row.gold"}, TopEntryData{"SilverTrophy", "row.silver"},
									TopEntryData{"BronzeTrophy", "row.bronze"}};
	// An empty id is how OpenProfile() tells listeners that the player's own profile is meant.
	playFabId = isPlayer ? "" : entry.playFabId;
	// Places 0 to 2 index the table above; place 3 is the first without a medal.
	const bool best = place < static_cast<int>(Top.size());
	orderImage->Owner().SetActive(best);
	if (best) {
		const TopEntryData& look = Top[static_cast<std::size_t>(place)];
		orderImage->SetSprite(look.medal);
		Get<engine::Picture>()->SetStyle(look.row);
		// The glow starts later down the list: with a delay of 0.05, place 2 waits 0.1 seconds.
		glowAnimation->Show(glowAnimationDelay * static_cast<float>(place));
	} else {
		Get<engine::Picture>()->SetStyle(isPlayer ? "row.own" : "row");
		glowAnimation->Hide();
	}
	order->SetText(std::to_string(place + 1));
	pName->SetText(PlayFabLogin::GetPlayerName(entry.pName));
	score->SetText(entry.score);
	// The backend may still know an older picture of the player.
	if (isPlayer && UIManager::Instance && UIManager::Instance->PlayerPic())
		ShowFace(*UIManager::Instance->PlayerPic());
	else if (!entry.pic.empty())
		LoadPicture(entry.pic);
	if (const std::string star = "stars/" + entry.playFabId; engine::Content::Has<engine::Sprite>(star))
		ShowFace(engine::Content::Load<engine::Sprite>(star));
}

// The address is taken by value, so the coroutine keeps its own copy across the wait even if the
// entry is gone by then. Without a texture the picture is left alone.
engine::Task<> LeaderBoardEntryUI::LoadPicture(std::string address) {
	const auto texture = co_await PlayerAvatarHandler::GetAvatar(address);
	if (!texture) co_return;
	engine::Sprite photo;
	photo.texture = texture;
	ShowFace(photo);
}

void LeaderBoardEntryUI::ShowFace(const engine::Sprite& face) {
	// The copy on the heap lets callers pass a local sprite, as LoadPicture() does.
	pImage->SetSprite(std::make_shared<engine::Sprite>(face));
	// The sign that was there was smaller and had a colour.
	pImage->SetColour(engine::Colour::White());
	pImage->SetSpriteSize(1);
}

void LeaderBoardEntryUI::OpenProfile() {
	OnProfileAsked(playFabId);
}

}  // namespace game
