/*
 * Leads the player to a thing they must hold, and tells when they hold it. Activate makes the
 * first choice and LookAgain renews it, both through Choose, which settles on one thing in the
 * city or on the shop. The choice lives in throwableItem, or in shop_ with sold_, and Place and
 * Text read it from there. A change that the thing reports or LookAgain finds goes through
 * HandleMissionRequirement, which tells the task and the listeners. Deactivate takes back the
 * subscription and the mark in the shop.
 */
#include "game/missions/requirements/PickupRequirement.h"

#include "engine/physics/RigidBody.h"
#include "engine/scene/Object.h"
#include "game/economy/ToolsShop.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionNavigator.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/tasks/TaskLocalizationUtil.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Pick.h"
#include "game/player/things/Throwable.h"
#include "game/world/KeysArea.h"

namespace game {
namespace {

constexpr float Reach = 1.3f;   // metres above the player's feet, and below them: no higher than a table
constexpr float AtRest = 0.3f;  // m/s
// In metres: whoever walks to one thing isn't sent to another for a step or two.
constexpr float MuchNearer = 2;

float FromPlayer(const engine::Component& item) {
	return glm::distance(item.Owner().Position(), MissionNavigator::PlayerInCity());
}

// None where the shop has another thing under the same name.
std::optional<int> PriceOf(ThrowableType type) {
	const Equipments equipment = MissionItemsHolder::ConvertToEquipments(type);
	// Where several types share one equipment, only the type that it converts back to gets a
	// price.
	if (MissionItemsHolder::ConvertToThrowableType(equipment) != type) return {};
	return MissionItemsHolder::Price(equipment);
}

}  // namespace

void PickupRequirement::Activate(MissionTask& task, std::vector<ThrowableType> types) {
	missionTask = &task;
	types_ = std::move(types);
	// Nothing is chosen while the player already holds a fitting thing. The state kept below lets
	// LookAgain report only what changes from here on.
	if (!IsAchieved()) Choose();
	wasAchieved_ = IsAchieved();
}

void PickupRequirement::Deactivate() {
	Follow(nullptr);
	VisitShop({});
	OnRequirementStateChanged.Clear();
}

void PickupRequirement::Follow(Throwable* item) {
	// The old subscription goes first, so only the thing followed now reports here.
	if (throwableItem) throwableItem->OnThrowableStateChanged.RemoveAll(this);
	throwableItem = item;
	if (item) item->OnThrowableStateChanged.Add(this, &PickupRequirement::HandleMissionRequirement);
}

void PickupRequirement::VisitShop(std::optional<ThrowableType> type) {
	if (!KeysArea::Instance || (type ? shop_ && sold_ == *type : !shop_)) return;
	ToolsShop* shop = KeysArea::Instance->toolsShop;
	if (shop_) shop->SetSpecifytItem(false, MissionItemsHolder::ConvertToEquipments(sold_));
	if (type) shop->SetSpecifytItem(true, MissionItemsHolder::ConvertToEquipments(*type));
	shop_ = type ? shop : nullptr;
	sold_ = type.value_or(ThrowableType::Any);
}

void PickupRequirement::HandleMissionRequirement() {
	// Stored before anyone is told, so the next LookAgain doesn't report the same change again.
	wasAchieved_ = IsAchieved();
	missionTask->LeadOn();
	OnRequirementStateChanged();
}

// --- which thing

bool PickupRequirement::LookAgain() {
	const PlayerControllor* player = CityPlayer::Character();
	// Without an active character nothing can be judged, so this doesn't pass for a thing that
	// can't be had.
	if (!player || !player->Owner().IsActive()) return true;
	const bool achieved = IsAchieved();
	const engine::Object* before = Place();
	if (!achieved) Choose();
	if (achieved != wasAchieved_ || Place() != before) HandleMissionRequirement();
	return achieved || Place() || std::ranges::any_of(types_, CanBeMet);
}

void PickupRequirement::Choose() {
	Throwable* next = Nearest();
	const bool isToBeHad = throwableItem && IsToBeHad(*throwableItem);
	// With the followed thing at 6 m, another at 4.5 m doesn't draw the player away, but one at
	// 3.9 m does.
	if (isToBeHad && next && FromPlayer(*next) > FromPlayer(*throwableItem) - MuchNearer) next = throwableItem;
	const auto sold = SoldType(next);
	VisitShop(sold);
	// Once the shop is the goal, the thing is let go.
	if (sold) next = nullptr;
	if (next != throwableItem.Get()) Follow(next);
}

// Whoever buys pays, and waits for what they get; so the shop must be worth it.
std::optional<ThrowableType> PickupRequirement::SoldType(const Throwable* instead) const {
	if (!KeysArea::Instance) return {};
	constexpr float WorthBuying = 10;  // metres
	// The shop has to be more than 10 m nearer to win, but only nearer to stay chosen: against a
	// thing at 30 m it wins at 19 m, and then holds until it is 30 m away.
	const bool isNear =
		instead && FromPlayer(*KeysArea::Instance->toolsShop) + (shop_ ? 0 : WorthBuying) < FromPlayer(*instead);
	for (const ThrowableType type : types_) {
		const std::optional<int> price = PriceOf(type);
		// With no thing around, the first type on sale is taken at whatever price; otherwise only
		// a free one from a near shop.
		if (price && (!instead || (isNear && *price == 0))) return type;
	}
	return {};
}

bool PickupRequirement::CanBeMet(ThrowableType type) {
	return PriceOf(type) || MissionItemsHolder::IsOffered(type);
}

// One that flies may still land anywhere.
bool PickupRequirement::IsToBeHad(const Throwable& item) const {
	if (!item.Owner().IsActive() || item.isPicked) return false;
	const glm::vec3 place = item.Owner().Position();
	const auto* body = item.Get<engine::RigidBody>();
	if (body && glm::length(body->Velocity()) > AtRest) return true;
	// A table 0.8 m up is in reach, a roof at 3 m isn't. The radius of 0 that holds before
	// LeaveAlone shuts out nothing, as no distance is below 0.
	return std::abs(place.y - CityPlayer::Character()->Owner().Position().y) < Reach &&
		   glm::distance(place, leftAlone_.centre) >= leftAlone_.radius;
}

Throwable* PickupRequirement::Nearest() const {
	if (!CityPlayer::Character()) return nullptr;
	Throwable* nearest = nullptr;
	for (const ThrowableType type : types_) {
		for (Throwable* item : MissionSystem::instance->GetThrowables(type)) {
			if (IsToBeHad(*item) && (!nearest || FromPlayer(*item) < FromPlayer(*nearest))) nearest = item;
		}
	}
	return nearest;
}

// In the hands; a box of them also while one out of it is thrown.
bool PickupRequirement::IsAchieved() const {
	const PlayerControllor* player = CityPlayer::Character();
	if (!player) return false;
	const auto isHeld = [player](const Throwable* item) {
		return item && item->isPicked && item->Owner().IsWithin(player->Owner());
	};
	// Any fitting thing in their hands counts, not just the one they were led to.
	return isHeld(throwableItem) || std::ranges::any_of(types_, [&](ThrowableType type) {
			   return std::ranges::any_of(MissionSystem::instance->GetThrowables(type), isHeld);
		   });
}

// --- what the player is told

engine::Object* PickupRequirement::Place() const {
	if (IsAchieved()) return nullptr;
	return shop_ ? &shop_->Owner() : throwableItem ? &throwableItem->Owner() : nullptr;
}

TaskLocalizedData PickupRequirement::Text() const {
	// The last case reads the first type, so types_ must not be empty.
	const ThrowableType type = shop_ ? sold_ : throwableItem ? throwableItem->throwableType : types_.front();
	const std::string icon = TaskLocalizationUtil::GetThrowableTypeString(type);
	if (shop_) return {"BuyThing", {icon}, true};
	return throwableItem ? TextFor(icon, throwableItem->Owner()) : TaskLocalizedData{"PickUpItem", {icon}, true};
}

TaskLocalizedData PickupRequirement::TextFor(const std::string& icon, const engine::Object& thing) {
	constexpr float Near = 3;  // metres
	const PlayerControllor* player = CityPlayer::Character();
	const auto* hands = player ? player->Get<Player_Pick>() : nullptr;
	const bool areFull =
		hands && hands->pickedItem && glm::distance(thing.Position(), player->Owner().Position()) < Near;
	return {areFull ? "EmptyHandsFirst" : "PickUpItem", {icon}, true};
}

}  // namespace game
