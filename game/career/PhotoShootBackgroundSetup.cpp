/*
 * Poses an object or a character in front of a coloured backdrop and photographs it through
 * ScreenShot. Both kinds of picture go the same way: place the subject, aim the camera, capture.
 * For a character the backdrop is first coloured by its role; the general picture keeps the
 * colours set last.
 */
#include "game/career/PhotoShootBackgroundSetup.h"

#include "engine/base/Log.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Sprite.h"
#include "engine/scene/ClassInfo.h"
#include "game/career/ScreenShot.h"

namespace game {

REGISTER_ASSET(PhotoShootColorSelector);
REGISTER_COMPONENT(PhotoShootBackgroundSetup);

// The position of the first list that holds the role: one found in the third list gives 2. A role
// in none of them gives 0, the same as the first list.
int PhotoShootColorSelector::GetColorIndex(RoleSpecificNpc role) const {
	const std::vector<RoleSpecificNpc>* lists[]{&firstIndexRoleSpecificNpcs, &secondIndexRoleSpecificNpcs,
												&thirdIndexRoleSpecificNpcs, &fourthIndexRoleSpecificNpcs};
	const auto found =
		std::ranges::find_if(lists, [role](const auto* list) { return std::ranges::find(*list, role) != list->end(); });
	return found == std::end(lists) ? 0 : static_cast<int>(found - std::begin(lists));
}

void PhotoShootBackgroundSetup::Created() {
	// The first studio stays, and a later one removes its own object.
	if (Instance) return Owner().Destroy();
	Instance = this;
}

void PhotoShootBackgroundSetup::ChangeColors(int index) {
	if (index < 0 || index >= static_cast<int>(backgroundColors.size()))
		return engine::Log::Info("index outside of range");
	currentColor = index;
	const BackgroundColors& colours = backgroundColors[static_cast<std::size_t>(index)];
	_back->values.Set("_BaseColor", colours.Back);
	_small->values.Set("_BaseColor", colours.Small);
	_big->values.Set("_BaseColor", colours.Big);
}

std::shared_ptr<const engine::Sprite> PhotoShootBackgroundSetup::TakeGeneralScreenshot(engine::Object& object) {
	object.SetPose(ObjectPlacement->Position(), ObjectPlacement->Rotation());
	Aim();
	return ScreenShot::Instance->CapturePlayerPhotoSprite();
}

std::shared_ptr<const engine::Sprite> PhotoShootBackgroundSetup::TakeScreenShot(engine::Object& npc,
																				RoleSpecificNpc role) {
	// Without a selector the first colours are used.
	ChangeColors(_colorSelector ? _colorSelector->GetColorIndex(role) : 0);
	npc.SetPose(NpcPlacement->Position(), NpcPlacement->Rotation());
	Aim();
	return ScreenShot::Instance->CapturePhotoSprite();
}

// Repeated for each picture, because the camera belongs to the shared ScreenShot and not to this
// studio.
void PhotoShootBackgroundSetup::Aim() const {
	ScreenShot::Instance->SetCameraPositionAndRotation(CapturePoint->Position(), CapturePoint->Rotation());
}

}  // namespace game
