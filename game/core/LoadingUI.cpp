/*
 * Shows how far a load has come. Which visual is on is settled once at the start, and the text and
 * the bar's fill are then written anew each frame.
 */
#include "game/core/LoadingUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "game/core/LoadingManager.h"

namespace game {

using LevelLoading::LoadingManager;
using LevelLoading::LoadingVisual;

REGISTER_COMPONENT(LoadingUI);

void LoadingUI::Started() {
	const LoadingVisual visual = LoadingManager::Instance().CurrentLoadingVisusls();
	_icon->SetActive(visual == LoadingVisual::Icon);
	_progressBar->SetActive(visual == LoadingVisual::Progress);
}

void LoadingUI::Frame() {
	const LoadingManager& loader = LoadingManager::Instance();
	// Progress is a fraction, hence the 100: 0.07 with 0 of 3 levels reads "07%   0/3".
	_progressText->SetText(fmt::format("{:02.0f}%   {}/{:.0f}", loader.CurrentProgress() * 100, loader.LoadedLevels(),
									   loader.NumberOfLevels()));
	_fillAmount->SetValue(loader.CurrentProgress());
}

}  // namespace game
