/*
 * Keeps one usable thing on offer and uses it when the player asks. Each update of the detector
 * runs the choice anew, which announces the thing found or that there is none; the frame then acts
 * on the remembered choice when the interact input is set. Taps take another path, a ray from the
 * camera, and don't depend on what the detector saw.
 */
#include "game/player/Player_Interaction.h"

#include "engine/base/Maths.h"
#include "engine/input/Input.h"
#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Pointers.h"
#include "game/player/CameraManager.h"
#include "game/player/HighlightEffect.h"
#include "game/player/PlayerControllor.h"
#include "game/player/PlayerDetector.h"

namespace game {

REGISTER_COMPONENT(Player_Interaction);

void Player_Interaction::Created() {
	_playerControllor = Get<PlayerControllor>();
	_playerDetector = Get<PlayerDetector>();
}

void Player_Interaction::Enabled() {
	_playerDetector->DetectionUpdated.Add(this, &Player_Interaction::Choose);
	engine::Input::Current().FollowTouches();
}

void Player_Interaction::Disabled() {
	_playerDetector->DetectionUpdated.Remove(this, &Player_Interaction::Choose);
	engine::Input::Current().UnfollowTouches();
}

// The first thing within reach wins, in the order the detector lists them. A Highfive is only
// noted, and offered once the list holds nothing else. While the player is knocked, the last
// choice is kept but reported as gone.
void Player_Interaction::Choose() {
	if (_playerControllor->IsKnocked()) return NoInteractable();
	_interactable = nullptr;
	engine::Object* hand = nullptr;
	for (const auto& collider : _playerDetector->DetectedItems()) {
		if (!collider) continue;
		engine::Object& object = collider->Owner();
		auto* thing = object.Get<IInteractable>();
		if (!thing || !IsInReach(*thing, object)) continue;
		if (thing->GetInteractableSprite() != InteractableSprite::Highfive) return Offer(*thing, object);
		if (!hand) hand = &object;
	}
	// A friend's raised hand waits for a player who could do nothing else here.
	if (hand) return Offer(*hand->Get<IInteractable>(), *hand);
	if (_highlightEffect) _highlightEffect->SetEnabled(false);
	_highlightEffect = nullptr;
	NoInteractable();
}

bool Player_Interaction::IsInReach(const IInteractable& thing, const engine::Object& object) const {
	return thing.CanInteract() && glm::distance(object.Position(), Owner().Position()) <= detectDistance;
}

void Player_Interaction::Offer(IInteractable& thing, engine::Object& object) {
	_interactable = &thing;
	const glm::vec3 way = engine::Normalised(object.Position() - Owner().Position());
	auto* highlight = object.Get<HighlightEffect>();
	// With 0.5 this is a cone of 60 degrees to each side. What lies outside it is still offered,
	// just not lit up by this call.
	if (highlight && glm::dot(Owner().Forward(), way) > detectRange) {
		if (_highlightEffect && _highlightEffect.Get() != highlight) _highlightEffect->SetEnabled(false);
		_highlightEffect = highlight;
		highlight->SetEnabled(true);
	}
	InteractableFound(object.Position(), thing.GetInteractableSprite(), thing.GetInteractableLocal());
}

void Player_Interaction::Frame() {
	// Choose leaves the thing in place during a knock, so the knock has to be asked about here
	// again.
	if (_playerControllor->GetPlayerInput().interact && _interactable && !_playerControllor->IsKnocked()) {
		_interactable->Interact(Owner());
	}
	UseTapped();
}

void Player_Interaction::UseTapped() {
	const auto& touches = engine::Input::Current().Touches();
	// Just the first finger counts, and only as it comes down, so that holding it doesn't repeat
	// the use.
	if (touches.empty() || touches.front().phase != engine::Touch::Phase::Began) return;
	if (engine::Pointers::Current().IsOnInterface(touches.front().id)) return;
	const CameraManager* cameras = CameraManager::Instance();
	if (!cameras || !cameras->Eye()) return;

	const engine::Ray ray = cameras->Eye()->ScreenToRay(touches.front().position);
	engine::Hit hit;
	if (!engine::PhysicsWorld::Current().Raycast(ray.origin, ray.direction, raycastMaxDistance, &hit,
												 interactionLayer.bits)) {
		return;
	}
	// The collider that was hit may be on a child of the thing itself.
	auto* thing = hit.collider->Owner().GetInParents<IInteractable>();
	if (!thing || !thing->CanInteract()) return;
	// A later press of interact goes to the tapped thing too, until the detector brings a new
	// choice.
	_interactable = thing;
	thing->Interact(Owner());
}

}  // namespace game
