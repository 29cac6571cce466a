/*
 * Keeps one piece of furniture for each furnished place, and a second copy for the three places
 * that the garage at the street shares. Changing a place first clears it, then creates the new
 * thing under the place's point and hides what lay there before. Removing does the reverse, and
 * does no harm in an empty place. Two maps by place hold what stands.
 */
#include "game/customization/house/HouseCustomizationController.h"

#include "engine/content/Template.h"
#include "engine/physics/MeshCollider.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/player/HighlightEffect.h"

namespace game {

REGISTER_COMPONENT(HouseCustomizationController);

namespace {

constexpr float LowestObstacle = 0.12f;  // metres; people step over what is lower

engine::Object& Furnish(engine::Object& point, const engine::Asset<engine::Model>& model) {
	engine::Object& thing = engine::World::Current().Create(model.Address(), &point);
	thing.Add<engine::MeshRenderer>().SetModel(model);
	// A model whose box ends at 0.05 gets no collider and can be walked over; one of 0.8 gets in
	// the way.
	if (model->mesh.Box().high.y > LowestObstacle) thing.Add<engine::MeshCollider>().SetModel(model);
	// A place that lights up does so with what stands there now.
	if (auto* highlight = point.Get<HighlightEffect>()) highlight->Refresh();
	return thing;
}

// What lies about in a place until something stands there, such as boxes from moving in.
void ShowBefore(engine::Object& point, bool on) {
	if (engine::Object* before = point.Find("Before")) before->SetActive(on);
}

// Clears the reference as well, so that a second call finds nothing to destroy.
void Remove(engine::Ref<engine::Object>& thing) {
	if (thing) thing->Destroy();
	thing = nullptr;
}

}  // namespace

void HouseCustomizationController::ChangeHouseCustomization(Place houseType,
															const engine::Asset<engine::Model>& houseCustomization) {
	// Has to come first: the assignment below overwrites the reference to the old thing, which
	// would then stay standing beside the new one.
	RemoveHouseCustomization(houseType);
	_houseCustomization[houseType] = &Furnish(PointOf(houseType), houseCustomization);
	ShowBefore(PointOf(houseType), false);
	if (engine::Object* garage = GaragePointOf(houseType))
		_houseGarageCustomization[houseType] = &Furnish(*garage, houseCustomization);
}

void HouseCustomizationController::RemoveHouseCustomization(Place houseType) {
	// The lookup adds a null entry for a place never furnished; Remove passes over it, and Shown
	// gives null for it.
	Remove(_houseCustomization[houseType]);
	ShowBefore(PointOf(houseType), true);
	Remove(_houseGarageCustomization[houseType]);
}

engine::Object* HouseCustomizationController::Shown(Place houseType) const {
	const auto thing = _houseCustomization.find(houseType);
	return thing == _houseCustomization.end() ? nullptr : thing->second.Get();
}

engine::Object& HouseCustomizationController::HouseCustomizationVFX(Place houseType, const engine::Template& vFX) {
	engine::Object& effect = vFX.Spawn(&PointOf(houseType));
	effect.SetLocalPosition({0, 1, 1});
	return effect;
}

engine::Object& HouseCustomizationController::PointOf(Place place) const {
	// Place 1 is at index 0. A place of 0 would wrap round to the largest index, for which at()
	// throws std::out_of_range.
	return *_housePoints.at(static_cast<std::size_t>(place) - 1);
}

engine::Object* HouseCustomizationController::GaragePointOf(Place place) const {
	switch (place) {
		case Place::GF: return _houseGarageFloorPoints;
		case Place::GM: return _houseGarageMiscPoints;
		case Place::GWD: return _houseGarageWallDecorationPoints;
		// Null tells ChangeHouseCustomization that there is no second copy to put up.
		default: return nullptr;
	}
}

}  // namespace game
