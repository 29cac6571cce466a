/*
 * Collects the titles that the player has reached but not claimed, and offers them in a box. Init
 * fills the list from the player's data, and later level changes add to it. An interaction asks
 * the backend to claim the titles; only when that succeeds does the box open and hand them all to
 * the AwardSystem. The list, haveTrophy and the box's visibility have to agree, which is mostly
 * the work of ActiveBox.
 */
#include "game/career/ClaimTrophy.h"

#include <algorithm>

#include "engine/base/Console.h"
#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/player/GenericInteractable.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "rules/PlayerResults.h"

namespace game {

REGISTER_COMPONENT(ClaimTrophy);

void ClaimTrophy::Created() {
	genericInteractable = Get<GenericInteractable>();
	genericInteractable->OnInteract.Add(this, [this](engine::Object&) { ClaimTrophyTitle(); });
	Owner().GetOrAdd<SoundHandler>().Initialize(*this, SoundInitializer::UISounds);
	GlobalEventSystem::Instance->Listen(GEvent::PlayerLevelChanged, this, &ClaimTrophy::CheckNewTrophy);
	ActiveBox(false);
	engine::Console::Add("TestClaim", "Opens the box with a level's title for the look of it", this,
						 &ClaimTrophy::TestClaim);
}

// With a playerTitleIndex of 3 the player has the title of level 4, so the search runs from level
// 5 up to and including the present level.
void ClaimTrophy::Init(PlayerData& playerData, const rules::LevelAwardContainer& levelAwardContainer) {
	playerData_ = &playerData;
	levelAwardContainer_ = &levelAwardContainer;
	// A title's number is its place on the track, one less than its level.
	for (int level = playerData.playerTitleIndex + 2; level <= playerData.playerLevel; ++level) AddTitleOf(level);
	ActiveBox(!awards.empty());
}

void ClaimTrophy::CheckNewTrophy(const EventData& data) {
	// The level may change before Init has handed over the track.
	if (!levelAwardContainer_) return;
	const std::size_t before = awards.size();
	AddTitleOf(data.intData);
	if (awards.size() > before) ActiveBox(true);
}

void ClaimTrophy::AddTitleOf(int level) {
	const auto& track = levelAwardContainer_->awards;
	// Levels count from 1 and the track from 0; a level beyond its end has no award.
	if (level < 1 || level > static_cast<int>(track.size())) return;
	rules::Award title = track[static_cast<std::size_t>(level - 1)].award;
	if (title.awardType != rules::AwardType::PlayerTitle) return;
	// The copy carries its level as its value, which also tells titles apart below: a level that
	// is announced twice is added once.
	title.intValue = static_cast<float>(level);
	if (std::ranges::find(awards, title.intValue, &rules::Award::intValue) == awards.end()) awards.push_back(title);
}

void ClaimTrophy::ActiveBox(bool active) {
	genericInteractable->SetCanInteract(active);
	boxTrophy->SetActive(active);
	haveTrophy = active;
}

engine::Task<> ClaimTrophy::ClaimTrophyTitle() {
	if (!ConnectionValidator::Require(this, &ClaimTrophy::ClaimTrophyTitle)) co_return;
	if (awards.empty() || !haveTrophy) co_return;
	// Lowered before the wait, so that a second interaction during the call stops at the check
	// above.
	haveTrophy = false;
	std::optional<rules::ClaimTrophyTitleResult> result;
	{
		// The block ends the cover before a dialog or the opening of the box is shown.
		const InGameLoadingScreen::Cover cover;
		const auto call = AskBackend(CloudFunctionsHandler::ClaimTrophyTitles(), "The title stays in its box");
		result = co_await call;
	}
	if (!result) {
		haveTrophy = true;  // for another try
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Failed, keys.RetriveDataFailed);
		co_return;
	}
	playerData_->SetPlayerTitle(result->playerTitleIndex);
	OnSoundEmitted(Sounds::OpenTrophy);
	Run(ShowTrophyTitle());
}

engine::Routine ClaimTrophy::ShowTrophyTitle() {
	// The box stays visible for its animation, but can't be used again meanwhile.
	genericInteractable->SetCanInteract(false);
	PunchScale(*boxTrophy, glm::vec3(0.3f), 0.5f, 5);
	co_await engine::Seconds(0.5);
	// Switching it off and on starts the effect anew, even if it was still active from the last
	// time.
	vfx->SetActive(false);
	vfx->SetActive(true);
	ActiveBox(false);
	co_await engine::Seconds(delay);
	// The list is emptied as it is handed over, so a later level starts with a fresh one.
	for (const rules::Award& title : std::exchange(awards, {})) AwardSystem::Instance->AddReward(title, false);
	AwardSystem::Instance->SetNewLevel(true).ShowRewards();
}

// Goes straight to the opening, without asking the backend or setting the player's title. A level
// whose award isn't a title adds nothing.
void ClaimTrophy::TestClaim(int level) {
	CheckNewTrophy({.intData = level});
	if (haveTrophy) Run(ShowTrophyTitle());
}

}  // namespace game
