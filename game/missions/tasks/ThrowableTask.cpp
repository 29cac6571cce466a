/*
 * Leads the player to the nearest thing of the wanted kind, or to the tools shop when there is
 * none. A set shop_ means that a purchase is awaited, and both the target and the description go
 * by it. LookForThing sets it, and LeaveShop clears it after a fitting purchase or at the end.
 */
#include "game/missions/tasks/ThrowableTask.h"

#include "engine/scene/Object.h"
#include "game/economy/ToolsShop.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/TaskLocalizationUtil.h"
#include "game/world/KeysArea.h"

namespace game {

void ThrowableTask::Begin() {
	ThrowableTaskGeneric::Begin();
	missionRequirement.OnRequirementStateChanged.Add(this, [this] { TellProgress(); });
	LookForThing();
}

void ThrowableTask::LookForThing() {
	Throwable* thing = MissionSystem::instance->NearestThrowable(throwableType);
	// Activated even without a thing, so the requirement is in use while the shop is the target.
	missionRequirement.Activate(*this, thing);
	if (thing || !KeysArea::Instance) return;
	shop_ = KeysArea::Instance->toolsShop;
	shop_->SetSpecifytItem(true, MissionItemsHolder::ConvertToEquipments(throwableType));
	shop_->OnItemBought.Add(this, &ThrowableTask::Bought);
}

void ThrowableTask::Bought() {
	if (!MissionSystem::instance->NearestThrowable(throwableType)) return;  // something else
	// The shop is left first, since a shop_ still set would keep the target and the text on
	// buying.
	LeaveShop();
	LookForThing();
	if (isActive) SetMissionTarget();
	TellProgress();
}

void ThrowableTask::LeaveShop() {
	if (!shop_) return;
	shop_->OnItemBought.RemoveAll(this);
	shop_->SetSpecifytItem(false);
	// Clearing the pointer makes a second call do nothing, as when End follows a purchase.
	shop_ = nullptr;
}

void ThrowableTask::End() {
	ThrowableTaskGeneric::End();
	LeaveShop();
	missionRequirement.Deactivate();
}

void ThrowableTask::SetMissionTarget() {
	MissionTask::SetMissionTarget();
	shop_ ? LeadTo(&shop_->Owner()) : missionRequirement.Lead();
}

// Whoever has begun needn't be told.
TaskLocalizedData ThrowableTask::GetTaskDescription() const {
	if (shop_) return {"BuyThing", {TaskLocalizationUtil::GetThrowableTypeString(throwableType)}};
	return progress > 0 || missionRequirement.IsAchieved() ? GetTaskLocalizedData() : missionRequirement.Text();
}

}  // namespace game
