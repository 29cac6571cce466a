/*
 * Passes LoadingManager's state on to a loading screen, as a text with the number of levels and as
 * a progress value.
 */
#include "game/account/line/LoadingManagerProrgess.h"

#include "engine/ui/LocalizedText.h"
#include "game/core/LoadingManager.h"
#include "game/core/LocalizationKeys.h"

namespace game {

using LevelLoading::LoadingManager;

void LoadingManagerProrgess::PrepareMessege(engine::LocalizedText& text) {
	const LoadingManager& loading = LoadingManager::Instance();
	// With 2 of 5 levels loaded, the variable becomes "[2/5]".
	text.SetVariable("Pr", fmt::format("[{}/{}]", loading.LoadedLevels(), loading.NumberOfLevels()));
	text.SetKey(LocalizationKeys::Instance().LoadingLevels);
}

float LoadingManagerProrgess::PrepareProgress() {
	return LoadingManager::Instance().CurrentProgress();
}

}  // namespace game
