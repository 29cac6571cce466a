/*
 * Sends the fan to a place in the house and, on arrival, puts it on the seat and starts the clip
 * that suits the place. NpcFollower supplies the place and says whether the player is inside.
 * ChangeInteractableLocation ends the present clip and starts the walk again. The phone is put
 * away on entering and comes back on leaving if the player is outside by then.
 */
#include "game/missions/follower/InHouseState.h"

#include "engine/animation/Animator.h"
#include "engine/navigation/NavAgent.h"
#include "engine/render/MeshRenderer.h"
#include "game/missions/follower/NpcFollower.h"
#include "game/npc/HouseInteractable.h"
#include "game/npc/NpcAnimatorStrings.h"

namespace game {
namespace {

// Nothing may stand there yet, or no more than a mat.
bool CanSitAt(const engine::Object& place) {
	// For a place at a height of 1 metre, a mat that reaches 1.1 is too low, and a chair that
	// reaches 1.5 will do.
	constexpr float low = 0.3f;  // metres
	return std::ranges::any_of(place.GetAllInChildren<engine::MeshRenderer>(), [&](const engine::MeshRenderer* piece) {
		return piece->WorldBox().high.y > place.Position().y + low;
	});
}

}  // namespace

void InHouseState::OnEnter() {
	if (isPlayerInHouse) MoveTowardsInteractablePoint();
	// Read before the next line sets it to 0.
	originalPhoneAnimation = fan_.Filming();
	fan_.SetFilming(0);
	fan_.HidePhone();
}

void InHouseState::OnUpdate() {
	// Until the path is worked out, the remaining distance can't be taken for the way to the new
	// place.
	if (fan_.agent->PathPending()) return;
	constexpr float there = 0.01f;  // metres
	if (!reachedDistanation && fan_.agent->RemainingDistance() <= there) {
		// Keeps the clip from being triggered again at each update while it stays there.
		reachedDistanation = true;
		fan_.SetWalkingAnimation(false);
		fan_.SetAgentOn(false);
		PlayLocationAnimation();
	}
	fan_._dis = fan_.GetPlayerDistance();
}

void InHouseState::OnExit() {
	reachedDistanation = false;
	if (isPlayerInHouse) return;
	fan_.SetFilming(originalPhoneAnimation);
	if (originalPhoneAnimation > 0) fan_.HoldPhone();
}

void InHouseState::MoveTowardsInteractablePoint() {
	if (!interactableLocation) return;
	fan_.SetAgentOn(true);
	fan_.SetDestination(interactableLocation->Position());
	fan_.SetWalkingAnimation(true);
}

void InHouseState::PlayLocationAnimation() {
	const auto* prop = interactableLocation ? interactableLocation->Get<HouseInteractable>() : nullptr;
	if (!prop) return;
	const engine::Object* seat = prop->seat;
	// Without furniture it stays where it arrived, and no clip starts.
	if (seat && !CanSitAt(*seat)) return;
	if (seat) fan_.Owner().SetPosition(seat->Position());
	if (prop->interactablePointOfInterest) {
		const glm::vec3 seen = prop->interactablePointOfInterest->Position();
		// Its own height is kept, so it doesn't tilt towards something higher or lower.
		fan_.Owner().LookAt({seen.x, fan_.Owner().Position().y, seen.z});
	}
	// It may have been told to stop while it did nothing.
	fan_.animator->ResetTrigger(NpcAnimatorStrings::EndHouseAnimation);
	switch (prop->houseInteractableType) {
		case HouseInteractableType::WatchingTv: return fan_.animator->SetTrigger(NpcAnimatorStrings::TVAnimation);
		case HouseInteractableType::PlayingPc: return fan_.animator->SetTrigger(NpcAnimatorStrings::UsingPc);
		case HouseInteractableType::Dancing: return fan_.animator->SetTrigger(NpcAnimatorStrings::Dance);
		case HouseInteractableType::Idle: return;
	}
}

void InHouseState::ChangeInteractableLocation(engine::Object* prop) {
	// Sent to the place it already has, it goes on with what it does there.
	if (interactableLocation.Get() == prop) return;
	fan_.animator->SetTrigger(NpcAnimatorStrings::EndHouseAnimation);
	interactableLocation = prop;
	// Otherwise OnUpdate would take the new place for one already reached.
	reachedDistanation = false;
	MoveTowardsInteractablePoint();
}

}  // namespace game
