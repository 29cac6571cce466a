/*
 * Puts the tutorial missions on the phone, guides the player to accept them, and sends the player
 * to the computer when the clip storage is full. TryDrawMission sorts each mission: one finished
 * earlier is counted and paid, one left halfway is resumed by GoOn, and one not begun gets a
 * button. lead_ holds what the pointer currently leads to, and WatchStorage, a repeating call,
 * switches it between Offers and Room. OpenMissionApp belongs before the draws because it clears
 * the buttons, and CloseMissionApp puts lead_ back to Nowhere.
 */
#include "game/onboarding/MissionsOnBoarding.h"

#include "engine/ui/Button.h"
#include "engine/ui/Focus.h"
#include "game/account/profile/PlayerData.h"
#include "game/career/video/Clip.h"
#include "game/career/video/VideoEditor.h"
#include "game/career/video/VideoEditorRollTimer.h"
#include "game/career/video/VideoEditorUI.h"
#include "game/core/LocalizationKeys.h"
#include "game/missions/ActiveMissions.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/screens/MissionSelectionUI.h"
#include "game/missions/screens/MissionTrackingUI.h"
#include "game/onboarding/guide/InteractablePointer.h"
#include "game/player/CityPlayer.h"
#include "game/player/GenericInteractable.h"
#include "game/world/KeysArea.h"
#include "rules/CurrencyForumlas.h"

namespace game {

namespace {

// The next one for the video; none when it is full, or nothing is left.
engine::Object* ClipForVideo() {
	const VideoEditor& editor = *VideoEditor::Instance;
	if (!VideoEditorUI::Instance) return nullptr;
	if (editor.CurrentVideo().IsLocked() || editor.CurrentVideo().ClipsCount() >= editor.VideoCapacity())
		return nullptr;
	// The first clip not yet in the video wins, so each clip added moves the answer on to the next
	// one.
	for (const auto& clip : VideoEditorUI::Instance->GetClips()) {
		if (clip && !editor.CurrentVideo().Has(clip->Index())) return &clip->Owner();
	}
	return nullptr;
}

engine::Object* ReleaseButton() {
	return VideoEditorUI::Instance ? &VideoEditorUI::Instance->ReleaseButton().Owner() : nullptr;
}

// Edits for nothing, as long as it has none.
engine::Object* FreeDraw() {
	// Null when no roll is left, the video is locked or the editor screen doesn't exist.
	const VideoEditor& editor = *VideoEditor::Instance;
	const bool isFree = VideoEditorRollTimer::UpdateRollNumber() > 0 && !editor.CurrentVideo().IsLocked();
	return VideoEditorUI::Instance && isFree ? &VideoEditorUI::Instance->RollButton().Owner() : nullptr;
}

}  // namespace

void MissionsOnBoarding::OpenMissionApp() {
	UnlockApp(AppType::Mission);
	MissionSelectionUI::Instance->ClearMissionSelectButtons();
}

void MissionsOnBoarding::CloseMissionApp() {
	RemoveBadge(AppType::Mission);
	Way().End();
	// WatchStorage keeps ticking, but neither of its branches matches Nowhere, so it changes
	// nothing until LeadToOffers starts it afresh.
	lead_ = Lead::Nowhere;
}

bool MissionsOnBoarding::TryDrawMission(int index) {
	const MissionData& mission = TutorialMission(index);
	const auto& finished = PlayerData::Current().onBoardingFinishedMissions;
	// Finished missions are matched by _missionId, while LeftMission matches by missionName.
	if (std::ranges::find(finished, mission._missionId) == finished.end()) return DrawMission(index);
	// Counted without the MissionFinished event, since this id is already among the finished ones.
	++_missionsCompleted;
	DeductEnergy(rules::CurrencyForumlas::GetMissionEnergy(mission.missionDifficulty));
	return false;
}

bool MissionsOnBoarding::DrawMission(int index) {
	// at() throws for an index outside the list; a negative one becomes a huge size_t and throws
	// as well.
	const auto& mission = missionList->tutorialMissions.at(static_cast<std::size_t>(index));
	auto left = LeftMission(index);
	if (!left) {
		MissionSelectionUI::Instance->DrawCustomMissionButton(mission);
		return true;
	}
	Run(GoOn(mission, *std::move(left)));
	return false;
}

std::optional<MissionDataHolder> MissionsOnBoarding::LeftMission(int index) const {
	auto data = ActiveMissions::Load();
	// data is a local copy, so the matching entry can be moved out of it.
	for (MissionDataHolder& left : data.missionDataHolder) {
		if (left.missionName == TutorialMission(index).missionName) return std::move(left);
	}
	return {};
}

engine::Routine MissionsOnBoarding::GoOn(std::shared_ptr<const MissionData> mission, MissionDataHolder left) {
	// Both parameters are taken by value, because this coroutine waits and outlives the call in
	// DrawMission that started it.
	co_await engine::Until([] {
		return CityPlayer::HasBegun() && !engine::Focus::Current().Area() &&
			   MissionsInitializer::Instance->CanLoadMission();
	});
	// Paid only once the wait is over, and before the next line moves mission away.
	DeductEnergy(rules::CurrencyForumlas::GetMissionEnergy(mission->missionDifficulty));
	MissionsInitializer::Instance->LoadLeftMission(std::move(mission), left);
}

void MissionsOnBoarding::LeadToOffers() {
	// Only a start from Nowhere sets up the repeating call. Coming from Offers or Room it already
	// runs, and from Room this is even called from within it.
	if (std::exchange(lead_, Lead::Offers) == Lead::Nowhere) {
		CancelCalls(&MissionsOnBoarding::WatchStorage);
		Every(1, 1, &MissionsOnBoarding::WatchStorage);
	}
	const auto accept = [] { return MissionSelectionUI::Instance->GetAcceptButton(); };
	// Wraps a control so that it gives null unless there is a button to accept and a mission can
	// be loaded. The test also comes before the last control dereferences accept(), which is
	// looked up anew each time.
	const auto whileOffered = [accept](GuidedWay::Control control) -> GuidedWay::Control {
		return [=] { return accept() && MissionsInitializer::Instance->CanLoadMission() ? control() : nullptr; };
	};
	Way().Lead({whileOffered(GuidedWay::ToPhone()), whileOffered(ToApp(AppType::Mission)),
				whileOffered([accept] { return &accept()->Owner(); })});
}

void MissionsOnBoarding::WatchStorage() {
	// Full storage counts only while a mission could be loaded; otherwise Room falls back to
	// Offers.
	const bool needsRoom = VideoEditor::Instance->Storage().IsFull() && MissionsInitializer::Instance->CanLoadMission();
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	// Each branch changes lead_, so the card is set or removed once per switch and not on every
	// tick. Storage fills: Offers becomes Room and the card appears. A clip goes out: Room becomes
	// Offers and the card is removed.
	if (lead_ == Lead::Offers && needsRoom) {
		lead_ = Lead::Room;
		MissionTrackingUI::Instance->SetMissionCardData(keys.Custom_Mission2_Name, keys.Custom_Mission2_Desc);
		LeadToComputer();
	} else if (lead_ == Lead::Room && !needsRoom) {
		MissionTrackingUI::Instance->RemoveMissionCardData();
		Pointer().End();
		LeadToOffers();
	}
}

void MissionsOnBoarding::LeadToVideo() {
	// Set first, so that WatchStorage can't replace the way to the computer with the one to the
	// offers.
	lead_ = Lead::Nowhere;
	LeadToComputer();
}

void MissionsOnBoarding::LeadToComputer() {
	Pointer().Begin(KeysArea::Instance->videoEditorInteractable->Owner(), InteractableSprite::VideoEditor, arrowOffset);
	Way().Lead({Pointer().Button(), ReleaseButton, FreeDraw, ClipForVideo});
}

const MissionData& MissionsOnBoarding::TutorialMission(int index) const {
	return *missionList->tutorialMissions.at(static_cast<std::size_t>(index));
}

void MissionsOnBoarding::CountMission(const Mission& mission) {
	++_missionsCompleted;
	// Carries the same id that TryDrawMission later looks for among the finished missions.
	MissionFinished(mission.missionData->_missionId);
}

}  // namespace game
