/*
 * Shows the player's furniture in the rooms seen from the street. Frame waits until the city
 * player has begun, finds the ground floor of the player's house once, and then follows whether
 * its renderer is enabled. When that comes on, Furnish copies the models chosen at home onto the
 * spots; when it goes off, the spots are hidden.
 */
#include "game/customization/house/HomeFromStreet.h"

#include "engine/base/Reflect.h"
#include "engine/model/Mesh.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/customization/house/HouseCustomizationController.h"
#include "game/player/CityPlayer.h"
#include "game/world/city/ObjectDataCont.h"
#include "game/world/occlusion/GroundFloor.h"

namespace game {

REGISTER_COMPONENT(HomeFromStreet);

namespace {

// The rooms on the street are smaller than those that one walks through.
bool FitsHome(const engine::Object& thing) {
	constexpr float widest = 4.5f;  // metres
	const engine::Mesh* shape = thing.Get<engine::MeshRenderer>()->Shape();
	return shape && shape->Box().Size().x < widest;
}

}  // namespace

void HomeFromStreet::Frame() {
	if (!groundFloor_) {
		if (!CityPlayer::HasBegun()) return;
		groundFloor_ = FindGroundFloor();
		// Without such a house the component switches itself off rather than search again in each
		// frame.
		if (!groundFloor_) return SetEnabled(false);
	}
	// The exchange stores the new state and returns the last, so the work below runs only when it
	// changes.
	if (std::exchange(isSeen_, groundFloor_->IsEnabled()) == groundFloor_->IsEnabled()) return;
	if (isSeen_) Furnish();
	for (int i = 0; i < Owner().ChildCount(); ++i) Owner().Child(i)->SetActive(isSeen_);
}

engine::MeshRenderer* HomeFromStreet::FindGroundFloor() {
	for (const GroundFloor* floor : engine::World::Current().FindAll<GroundFloor>(true)) {
		const auto* house = floor->Owner().GetInParents<ObjectDataCont>();
		if (house && house->meshName == "player-house") return floor->Get<engine::MeshRenderer>();
	}
	return nullptr;
}

void HomeFromStreet::Furnish() {
	for (int i = 0; i < Owner().ChildCount(); ++i) {
		engine::Object& spot = *Owner().Child(i);
		const auto place = engine::EnumFromName<HouseCustomizationController::Place>(spot.Name());
		const engine::Object* thing = place && home ? home->Shown(*place) : nullptr;
		auto& shown = spot.GetOrAdd<engine::MeshRenderer>();
		// Something 5 metres wide is hidden, yet "Before" stays off too, as the place is taken.
		shown.SetEnabled(thing && FitsHome(*thing));
		if (thing) shown.SetModel(thing->Name());
		if (engine::Object* before = spot.Find("Before")) before->SetActive(!thing);
	}
}

}  // namespace game
