/*
 * Fills one dialog from two sources: an offer, passed as data, or the running mission that
 * Initialize has set. Both end in SetMissionData, which writes texts and rewards, adds a row for
 * each task and starts a routine that photographs the mission's roles one by one. TakePhoto
 * creates a person just for the picture and destroys them afterwards; it keeps nothing in the
 * dialog, so the mission's card can use it too. The finished photos stay in roleSpecificNpcs_,
 * through which TriggerSpriteChange leafs.
 */
#include "game/missions/screens/MissionDialog.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/ConstStrings.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionReward.h"
#include "game/missions/MissionUtilities.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/TutorialMission.h"
#include "game/missions/screens/MissionCardData.h"
#include "game/missions/screens/MissionTrackingUI.h"
#include "game/missions/screens/TaskCheckItem.h"
#include "game/npc/IPhotoStudio.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "game/ui/widgets/CellList.h"
#include "rules/CurrencyForumlas.h"

namespace game {

REGISTER_COMPONENT(MissionDialog);

void MissionDialog::Initialize(Mission& mission) {
	_mission = &mission;
}

void MissionDialog::ShowMissionDetails(const MissionData& missionData) {
	FirebaseAnalyticsClient::LogEvent(EventName::Viewed_Mission, {{"Mission_Name", missionData._missionId}}, true);
	// An offer has not been accepted, so there is nothing to give up.
	AbandonButton->SetActive(false);
	SetMissionData(missionData, missionData.stages, MissionReward::Of(missionData));
}

void MissionDialog::Open() {
	if (!_mission) return;
	if (MissionCardData* card = MissionTrackingUI::Instance->GetCurrentSelectedMissionB())
		card->StopMissionInfoAnimation();
	// A tutorial mission can't be given up.
	AbandonButton->SetActive(!dynamic_cast<const TutorialMission*>(_mission.Get()));
	SetMissionData(*_mission->missionData, _mission->stages, MissionReward::OfRunning(*_mission->missionData));
}

void MissionDialog::SetMissionData(const MissionData& missionData, const std::vector<MissionStage>& stages,
								   const MissionReward& reward) {
	const std::string& table = LocalizationKeys::Instance().MissionsTable;
	_missionTitle->SetEntry(table, missionData.missionName);
	_missionDescription->SetEntry(table, missionData.description);
	_trendingPointsReward->SetText(StringUtilities::Grouped(reward.xp));
	_cashReward->SetText(StringUtilities::Grouped(reward.money));
	_followersReward->SetText(reward.FollowersText());
	// The rows of the mission shown before would otherwise stay above the new ones.
	EmptyList(*taskCheckItemParent);
	for (const MissionStage& stage : stages) {
		for (const auto& task : stage.tasks)
			taskCheckItem->Spawn<TaskCheckItem>(taskCheckItemParent).AddMissionTasksDescription(*task, missionData);
	}
	// Both holders stay hidden until ShowPhotos has something to put in them; a mission without
	// roles never gets that far.
	imageHolder->SetActive(false);
	secondImageHolder->SetActive(false);
	Owner().SetActive(true);
	Run(TakePhotos(MissionUtilities::RolesInTasks(missionData)));
}

// --- photos

// They are made for it.
engine::Task<std::shared_ptr<const engine::Sprite>> MissionDialog::TakePhoto(RoleSpecificNpc role) const {
	auto* studio = engine::World::Current().Find<IPhotoStudio>();
	if (!studio) co_return nullptr;
	// Held as a Ref because the person may be destroyed while the routine waits for the next
	// frame; the check after the wait relies on it.
	const engine::Ref<engine::Object> npc = &NpcsManager::Instance()->CreateRoleSpecificNpc(static_cast<int>(role));
	npc->GetInChildren<engine::Animator>()->SetClip(ConstStrings::ClipsNames::Idle, _pose.Get());
	co_await engine::NextFrame();
	if (!npc) co_return nullptr;
	auto photo = studio->TakeScreenShot(*npc, role);
	npc->SetActive(false);  // or they would be in the next photo of this frame
	npc->Destroy();
	co_return photo;
}

// One person after the other; nobody sees the dialog before they are done.
engine::Routine MissionDialog::TakePhotos(std::vector<RoleSpecificNpcData> roles) {
	// The roles are taken by value, since the routine goes on after the caller's temporary list is
	// gone.
	roleSpecificNpcs_.clear();
	if (roles.empty()) co_return;
	_canvasGroup->SetAlpha(0);
	for (const RoleSpecificNpcData& data : roles) {
		// Each role is photographed once and then counted: roles A, B, A give two photos, with
		// counts 2 and 1.
		const auto same = std::ranges::find(roleSpecificNpcs_, data.roleSpecificNpc, &ImageHolderData::role);
		if (same != roleSpecificNpcs_.end()) {
			++same->count;
			continue;
		}
		const auto taking = TakePhoto(data.roleSpecificNpc);
		const auto photo = co_await taking;
		roleSpecificNpcs_.push_back({data.roleSpecificNpc, photo, 1});
	}
	_canvasGroup->SetAlpha(1);
	// Failed photos are removed only now, so that a role that comes up again finds its entry and
	// isn't tried a second time.
	std::erase_if(roleSpecificNpcs_, [](const ImageHolderData& photo) { return !photo.sprite; });
	ShowPhotos();
}

void MissionDialog::ShowPhotos() {
	imageHolder->SetActive(!roleSpecificNpcs_.empty());
	if (roleSpecificNpcs_.empty()) return;
	// The index just keeps growing and is wrapped here: with 3 photos, index 5 shows photo 2 and
	// the small picture shows photo 0. The list must not be empty, or the remainder would divide
	// by zero.
	const auto photoAt = [this](std::size_t index) -> const ImageHolderData& {
		return roleSpecificNpcs_[index % roleSpecificNpcs_.size()];
	};
	const ImageHolderData& photo = photoAt(currentActiveSpriteIndex);
	_mainImage->SetSprite(photo.sprite);
	// One person gets no number, three get "×3".
	_npcCount->SetText(photo.count > 1 ? fmt::format("×{}", photo.count) : "");
	const bool more = roleSpecificNpcs_.size() > 1;
	nextSpriteButton->SetActive(more);
	secondImageHolder->SetActive(more);
	if (more) _secondImage->SetSprite(photoAt(currentActiveSpriteIndex + 1).sprite);
}

void MissionDialog::TriggerSpriteChange() {
	++currentActiveSpriteIndex;
	ShowPhotos();
}

void MissionDialog::Disable() {
	Owner().SetActive(false);
}

void MissionDialog::ResetDialog() {
	// Without a mission, Open returns at once until Initialize is called again.
	_mission = nullptr;
	Disable();
}

// Gives up nothing by itself: Mission::Abandon is handed to the confirmation dialog along with the
// mission.
void MissionDialog::AbandonMission() {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	DialogMenuMaster::Instance->OpenDialogDoubleOption(keys.Abandon, keys.AbandonDescription,
													   {_mission.Get(), &Mission::Abandon});
}

}  // namespace game
