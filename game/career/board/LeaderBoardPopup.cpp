/*
 * Fills the popup for a finished season with the player's place, a trophy or gems and the action
 * behind its button, then switches it on with its sound.
 */
#include "game/career/board/LeaderBoardPopup.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/core/kinds/LeaderBoardPlayerData.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"

namespace game {

REGISTER_COMPONENT(LeaderBoardPopup);

void LeaderBoardPopup::SetData(int placement, std::function<void()> action) {
	playerPlacementText->SetVariable("Pl", placement);
	playerPlacementText->Owner().SetActive(placement >= 1);
	// Behind the third place there are gems, but no trophy.
	const auto cup = static_cast<LeaderBoardPlacement>(std::clamp(placement, 1, 4) - 1);
	// Place 2 gives value 1, and place 9 is clamped to 4 and gives value 3. An unknown place such
	// as -1 is clamped to 1 and would pass for the winner's, so placement itself is tested too.
	const bool hasCup = placement >= 1 && cup != LeaderBoardPlacement::Other;
	trophy->SetSprite(hasCup ? engine::EnumName(cup) : "gems");
	acceptButton->OnClick.Add(this, std::move(action));
}

void LeaderBoardPopup::Show() {
	engine::Log::Info("Showing the leaderboard popup");
	Owner().SetActive(true);
	Owner().GetOrAdd<SoundHandler>().Initialize(*this, SoundInitializer::UISounds);
	OnSoundEmitted(Sounds::LeaderboardPopUp);
}

void LeaderBoardPopup::Hide() {
	Owner().SetActive(false);
}

}  // namespace game
