#include "game/missions/screens/MissionHUD.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Focus.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/account/line/DataContainer.h"
#include "game/core/LocalizationKeys.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/screens/MiniGameSelfi.h"
#include "game/missions/screens/MissionSelectButton.h"
#include "game/missions/screens/MissionSelectionUI.h"
#include "game/ui/UIManager.h"

namespace game {

REGISTER_COMPONENT(MissionHUD);

void MissionHUD::Created() {
	Instance = this;
	if (UIManager::Instance) UIManager::Instance->SetMissionUI(display_);
	MissionsHandler::MissionEnded.Add(this, &MissionHUD::OnMissionFinished);
	MissionsHandler::OnMissionFailed.Add(this, &MissionHUD::OnMissionFailed);
	// What became of the last one is of no interest any more.
	MissionsHandler::MissionStarted.Add(this, [this] { missionFailedUI->SetActive(false); });
}

void MissionHUD::OnMissionFinished(Mission* mission, float) {
	const rules::VideoEditorData& editor = DataContainer::videoEditorData;
	const int clips = std::min(static_cast<int>(editor.clips.size()) + 1, editor.storageLimit);
	const MissionCardSprite& look = MissionCardSprite::Of(mission->missionData->missionGenre);
	winName_->SetEntry(LocalizationKeys::Instance().MissionsTable, mission->Name());
	newClipAdded->SetVariable("K", engine::TextVariable(fmt::format("{}/{}", clips, editor.storageLimit)));
	genreIcon_->SetSprite(look.sprite);
	genreBackground_->SetColour(engine::Colour::From(look.colour));
	Run(ShowResult(missionWinUI, true));
}

void MissionHUD::OnMissionFailed(Mission* mission, MissionFailReason) {
	failedName_->SetEntry(LocalizationKeys::Instance().MissionsTable, mission->Name());
	Run(ShowResult(missionFailedUI, false));
}

bool MissionHUD::ShowsResult() const {
	return missionWinUI->IsActive() || missionFailedUI->IsActive();
}

// Good news leaves for whatever the player opens. Of a loss there is more to be read in the question beside it.
engine::Routine MissionHUD::ShowResult(engine::Ref<engine::Object> screen, bool won) {
	screen->SetActive(true);
	const engine::Ref behind(engine::Focus::Current().Area());
	for (float shown = 0; shown < fadeOutDelay; shown += engine::Clock::Delta()) {
		co_await engine::NextFrame();
		const engine::FocusArea* opened = engine::Focus::Current().Area();
		if (won && opened && opened != behind.Get()) screen->SetActive(false);
	}
	screen->SetActive(false);
	if (won && MissionSelectionUI::Instance) MissionSelectionUI::Instance->QuickShowMissionFromAvailableMissions();
}

}  // namespace game
