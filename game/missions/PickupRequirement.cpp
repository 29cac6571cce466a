/*
 * Leads the player to a thing of one kind and tells the task when it is picked up or lost.
 * Activate chooses the nearest one, or the shop if none can be had; LookAgain repeats that choice
 * as things and player move. HandleRequirement passes changes on, whether they come from the
 * followed thing or from LookAgain. Deactivate undoes the listening and the shop's special item.
 */
#include "game/missions/PickupRequirement.h"

#include "engine/physics/RigidBody.h"
#include "engine/scene/Object.h"
#include "game/economy/ToolsShop.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/TaskLocalizationUtil.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/things/Throwable.h"
#include "game/ui/navigation/NavigationManager.h"
#include "game/world/KeysArea.h"

namespace game {

namespace {

constexpr float Reach = 2;      // metres above the player's feet, and below them
constexpr float AtRest = 0.3f;  // m/s
// In metres: whoever walks to one thing isn't sent to another for a step or two.
constexpr float MuchNearer = 2;

float FromPlayer(const Throwable& item) {
	return glm::distance(item.Owner().Position(), CityPlayer::Character()->Owner().Position());
}

}  // namespace

void PickupRequirement::Activate(MissionTask& task, ThrowableType type) {
	missionTask = &task;
	throwableType = type;
	Follow(Nearest());
	VisitShop(!throwableItem && !IsAchieved());
	wasAchieved_ = IsAchieved();
}

void PickupRequirement::Deactivate() {
	Follow(nullptr);
	VisitShop(false);
	OnRequirementStateChanged.Clear();
}

void PickupRequirement::Follow(Throwable* item) {
	// The former thing is let go first, or its changes would still be reported.
	if (throwableItem) throwableItem->OnThrowableStateChanged.RemoveAll(this);
	throwableItem = item;
	if (item) item->OnThrowableStateChanged.Add(this, &PickupRequirement::HandleRequirement);
}

void PickupRequirement::VisitShop(bool visit) {
	// Repeating the present state does nothing, so callers needn't know whether the shop is
	// already set.
	if (visit == static_cast<bool>(shop_) || !KeysArea::Instance) return;
	ToolsShop* shop = KeysArea::Instance->toolsShop;
	shop->SetSpecifytItem(visit, MissionItemsHolder::ConvertToEquipments(throwableType));
	shop_ = visit ? shop : nullptr;
}

void PickupRequirement::HandleRequirement() {
	// Noted first, so that LookAgain doesn't report the same change again.
	wasAchieved_ = IsAchieved();
	if (missionTask->isActive) missionTask->SetMissionTarget();
	OnRequirementStateChanged();
}

// --- which thing

bool PickupRequirement::LookAgain() {
	const PlayerControllor* player = CityPlayer::Character();
	// Without an active player nothing can be judged, which isn't a reason to give up.
	if (!player || !player->Owner().IsActive()) return true;
	const bool achieved = IsAchieved();
	Throwable* next = achieved ? nullptr : Nearest();
	const bool isToBeHad = throwableItem && IsToBeHad(*throwableItem);
	// With the followed thing 10 metres away, one at 8.5 changes nothing, but one at 7.9 takes
	// over.
	const bool isNearer = next && isToBeHad && FromPlayer(*next) < FromPlayer(*throwableItem) - MuchNearer;
	if (!achieved && (!isToBeHad || isNearer)) {
		if (!next && !CanBeMet(throwableType)) return false;
		// When the shop is already the goal and still nothing lies about, nobody is told anew.
		if (next || !shop_) {
			Follow(next);
			VisitShop(!next);
			HandleRequirement();
		}
	}
	if (achieved != wasAchieved_) HandleRequirement();
	return true;
}

bool PickupRequirement::CanBeMet(ThrowableType type) {
	return MissionItemsHolder::CanBeHad(MissionItemsHolder::ConvertToEquipments(type));
}

// One that flies may still land anywhere.
bool PickupRequirement::IsToBeHad(const Throwable& item) const {
	if (!item.Owner().IsActive() || item.isPicked) return false;
	const glm::vec3 place = item.Owner().Position();
	const auto* body = item.Get<engine::RigidBody>();
	if (body && glm::length(body->Velocity()) > AtRest) return true;
	// Something 2.5 metres higher, on a roof perhaps, is out of reach. The default radius of 0
	// excludes nothing.
	return std::abs(place.y - CityPlayer::Character()->Owner().Position().y) < Reach &&
		   glm::distance(place, leftAlone_.centre) >= leftAlone_.radius;
}

Throwable* PickupRequirement::Nearest() const {
	if (!CityPlayer::Character()) return nullptr;
	Throwable* nearest = nullptr;
	for (Throwable* item : MissionSystem::instance->GetThrowables(throwableType)) {
		if (IsToBeHad(*item) && (!nearest || FromPlayer(*item) < FromPlayer(*nearest))) nearest = item;
	}
	return nearest;
}

// In the hands; a box of them also while one out of it is thrown.
bool PickupRequirement::IsAchieved() const {
	const PlayerControllor* player = CityPlayer::Character();
	if (!player) return false;
	const auto isHeld = [player](const Throwable* item) {
		// Being picked isn't enough, since somebody else may hold it: it must also be within the
		// player's object.
		return item && item->isPicked && item->Owner().IsWithin(player->Owner());
	};
	return isHeld(throwableItem) || std::ranges::any_of(MissionSystem::instance->GetThrowables(throwableType), isHeld);
}

// --- what the player is told

void PickupRequirement::Lead() {
	// The shop goes first; shop_ is set only while no thing is followed.
	engine::Object* place = shop_ ? &shop_->Owner() : throwableItem ? &throwableItem->Owner() : nullptr;
	if (IsAchieved() || !place || !NavigationManager::Instance) return;
	NavigationManager::Instance->Guide(NavigationManager::Goal::Mission, *place);
}

TaskLocalizedData PickupRequirement::Text() const {
	return {shop_ ? "BuyThing" : "PickUpItem", {TaskLocalizationUtil::GetThrowableTypeString(throwableType)}};
}

}  // namespace game
