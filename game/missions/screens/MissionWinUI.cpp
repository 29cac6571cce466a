/*
 * Fills the win banner from the finished mission, switches it on and takes it away again.
 * ShowWinUI writes every text and picture and then restarts the object, which lets Enabled set the
 * countdown and the moment of showing. From then on Frame decides by these two values when the
 * banner goes, and whether the next mission is offered after it.
 */
#include "game/missions/screens/MissionWinUI.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Focus.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/account/line/DataContainer.h"
#include "game/core/LocalizationKeys.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/screens/MissionSelectButton.h"
#include "game/missions/screens/MissionSelectionUI.h"
#include "game/missions/tasks/MissionTaskScore.h"

namespace game {

REGISTER_COMPONENT(MissionWinUI);

void MissionWinUI::ShowWinUI(const Mission& mission) {
	const rules::VideoEditorData& editor = DataContainer::videoEditorData;
	// The new clip is counted in advance but never beyond the storage limit: 4 clips of 10 give
	// "5/10", and 10 of 10 stay "10/10".
	const int clips = std::min(static_cast<int>(editor.clips.size()) + 1, editor.storageLimit);
	const MissionCardSprite& look = MissionCardSprite::Of(mission.missionData->missionGenre);
	description->SetEntry(LocalizationKeys::Instance().MissionsTable, mission.Name());
	newClipAdded->SetVariable("K", engine::TextVariable(fmt::format("{}/{}", clips, editor.storageLimit)));
	_missionGenreSprite->SetSprite(look.sprite);
	_missionGenreBackGround->SetColour(engine::Colour::From(look.colour));
	ShowScore(mission);
	// Off and on again, so that a banner still showing from an earlier win gets a fresh countdown
	// through Enabled.
	Owner().SetActive(false);
	Owner().SetActive(true);
}

void MissionWinUI::Enabled() {
	left_ = fadeOutDelay;
	shownAt_ = engine::Clock::RealNow();
}

void MissionWinUI::ShowScore(const Mission& mission) {
	const MissionTaskScore* played = nullptr;
	for (const MissionStage& stage : mission.stages) {
		for (const auto& task : stage.tasks) {
			// With several score tasks in the mission, the last one in stage order is shown.
			if (const auto* score = dynamic_cast<const MissionTaskScore*>(task.get())) played = score;
		}
	}
	// A mission without a score task hides the whole line, so a previous mission's points can't
	// linger.
	score_->Owner().SetActive(played);
	if (!played) return;
	const float best = MissionSystem::instance->MissionScores[mission.Name()];
	score_->SetVariable("K", engine::TextVariable(std::to_string(played->score)));
	score_->SetVariable("B", engine::TextVariable(std::to_string(static_cast<int>(best))));
}

void MissionWinUI::Frame() {
	const engine::FocusArea* opened = engine::Focus::Current().Area();
	// Only what was opened after the banner appeared counts; an area that was already open leaves
	// it its full time.
	const bool isInTheWay = opened && opened->OpenedAt() > shownAt_;
	left_ -= engine::Clock::Delta();
	if (left_ > 0 && !isInTheWay) return;
	Owner().SetActive(false);
	// When something the player opened cuts the banner short, no offer follows, as it would
	// compete with that screen.
	if (!isInTheWay && MissionSelectionUI::Instance)
		MissionSelectionUI::Instance->QuickShowMissionFromAvailableMissions();
}

}  // namespace game
