/*
 * Keeps the map's icons by id and moves them along with the things they stand for. Requests wait
 * in iconRequests until WorldMapMenu hands over a container and calls CheckIconRequests; each then
 * goes through DrawIcon to Draw, which stores the new object in _icons. From there Frame shifts
 * the icons of moving things and, while the map is open, evens out their size and spreads icons
 * and names.
 */
#include "game/ui/map/WorldMap.h"

#include "engine/base/Maths.h"
#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/SpriteAsset.h"
#include "game/economy/daily/CheckInMapUI.h"
#include "game/ui/map/Icon.h"
#include "game/ui/map/IconsLegend.h"
#include "game/ui/map/MapCrowd.h"
#include "game/ui/map/MapNames.h"
#include "game/ui/map/MapUIFunctions.h"
#include "game/ui/map/MissionIconAnimation.h"
#include "game/ui/map/PointOfIntreset.h"
#include "game/ui/map/WorldMapMenu.h"
#include "game/ui/navigation/NavigationManager.h"

namespace game {

REGISTER_COMPONENT(WorldMap);

namespace {

// The sign within the icon, so that a name below it stays upright.
void TurnSign(engine::Object& icon, float degrees) {
	if (engine::Object* sign = icon.ChildCount() > 0 ? icon.Child(0) : nullptr)
		sign->SetLocalRotation(engine::FromEuler({0, 0, degrees}));
}

}  // namespace

void WorldMap::Created() {
	Instance = this;
	// Map and menu can come in either order: whichever is created second makes the connection,
	// here or in WorldMapMenu::Created.
	if (WorldMapMenu::instance) WorldMapMenu::instance->ConnectToMap();
}

void WorldMap::Started() {
	if (NavigationManager::Instance) NavigationManager::Instance->OnTargetReached.Add(this, &WorldMap::ForgetChosen);
}

// --- from the city to the map and back

glm::vec2 WorldMap::WorldToUIPosition(const glm::vec3& world) const {
	// World x and z become map x and y. With the centre at (100, 0, 50) and a scale of 2, the
	// place (110, 0, 45) is drawn at (20, -10).
	return glm::vec2(world.x - _worldCentre.x, world.z - _worldCentre.z) * _drawScale;
}

// The inverse, so _drawScale must not be 0; the height is lost and comes back as 0.
glm::vec3 WorldMap::UIToWorldPosition(const glm::vec2& ui) const {
	return {ui.x / _drawScale + _worldCentre.x, 0, ui.y / _drawScale + _worldCentre.z};
}

glm::vec3 WorldMap::PlaceOf(const Icon& icon) const {
	return UIToWorldPosition(engine::RectTransform::Of(icon.Owner())->AnchoredPosition()) + icon.offsetInWorld;
}

// --- icons

void WorldMap::DrawIconRequest::Execute() const {
	worldMap->DrawIcon(worldPosition, id, iconType, pointName, dynamic, offsetInWorld, pointOfIntreset, iconSprite);
}

void WorldMap::RequestIconDraw(const glm::vec3& world, int id, IconType iconType, const std::string& pointName,
							   bool dynamic, const glm::vec3& offsetInWorld, PointOfIntreset* pointOfIntreset,
							   const engine::Sprite* sprite) {
	// Remembered before anything is drawn, since PlaceOnMap needs the home for whoever is outside
	// the city's bounds.
	if (iconType == IconType::Home) home_ = pointOfIntreset;
	iconRequests.push_back({this, world, id, iconType, sprite, pointName, dynamic, offsetInWorld, pointOfIntreset});
}

void WorldMap::SetIconContainer(engine::RectTransform* container) {
	_iconContainer = container;
}

void WorldMap::CheckIconRequests() {
	while (_iconContainer && !iconRequests.empty()) {
		// Taken out of the list before it runs, because Draw calls RemoveIcon, which erases from
		// iconRequests. The newest request comes first, and once it is drawn, older ones with the
		// same id are dropped by that call.
		const DrawIconRequest request = std::move(iconRequests.back());
		iconRequests.pop_back();
		request.Execute();
	}
}

Icon* WorldMap::GetRelaventIcon(IconType iconType, const engine::Sprite* sprite) {
	return legend->GetRelevanteIcon(iconType, _iconContainer->Owner(), sprite);
}

Icon* WorldMap::Draw(const glm::vec3& world, int id, IconType iconType, const engine::Sprite* sprite) {
	Icon* icon = _iconContainer ? GetRelaventIcon(iconType, sprite) : nullptr;
	if (!icon) return nullptr;
	// Only after the legend has given an icon: if it has none, the old icon of this id stays. It
	// must also come before the new entry is stored, or the new icon would be destroyed.
	RemoveIcon(id);
	engine::RectTransform::Of(icon->Owner())->SetAnchoredPosition(WorldToUIPosition(world));
	_icons[id] = &icon->Owner();
	return icon;
}

void WorldMap::DrawIcon(const glm::vec3& world, int id, IconType iconType, const std::string& pointName, bool dynamic,
						const glm::vec3& offsetInWorld, PointOfIntreset* pointOfIntreset,
						const engine::Sprite* sprite) {
	Icon* icon = Draw(world, id, iconType, sprite);
	if (!icon) return;
	icon->Owner().SetName(pointName);
	icon->_iconName = pointName;
	icon->SetTitle(pointName);
	icon->offsetInWorld = offsetInWorld;
	if (dynamic) AddToDynamicList(pointOfIntreset);
}

void WorldMap::DrawMissionIcon(const glm::vec3& world, int id, IconType iconType, MissionColor missionColor,
							   const std::string& missionName) {
	Icon* icon = Draw(world, id, iconType, nullptr);
	if (!icon) return;
	icon->Owner().SetName(engine::ToJson(iconType, {.enumNames = true}).get<std::string>());
	icon->SetTitle(missionName);
	icon->id = id;
	const auto pictures = icon->Owner().GetAllInChildren<engine::Picture>(true);
	// The third picture carries the mission's colour; other kinds, and icons with fewer pictures,
	// keep the look from the legend.
	if (iconType != IconType::Mission || pictures.size() < 3) return;
	if (const engine::Sprite* sprite = GetRelevantSprite(missionColor)) pictures[2]->SetSprite(*sprite);
}

void WorldMap::DrawCheckInIcon(const glm::vec3& world, int id, IconType iconType, const std::string& pointName,
							   engine::Utc endDate, int boost) {
	Icon* icon = Draw(world, id, iconType, nullptr);
	if (!icon) return;
	icon->Owner().SetName(pointName);
	icon->_iconName = pointName;
	if (auto* checkIn = icon->Owner().GetInChildren<CheckInMapUI>(true)) checkIn->Init(endDate, boost);
}

void WorldMap::DrawCarParkIcon(const glm::vec3& world, int id, IconType iconType, float rotation,
							   const std::string& pointName) {
	Icon* icon = Draw(world, id, iconType, nullptr);
	if (!icon) return;
	icon->Owner().SetName(pointName);
	icon->_iconName = pointName;
	TurnSign(icon->Owner(), rotation);
}

engine::Object* WorldMap::IconOf(int id) const {
	const auto found = _icons.find(id);
	return found == _icons.end() ? nullptr : found->second.Get();
}

void WorldMap::UpdateIconPosition(const glm::vec3& world, int id) {
	if (engine::Object* icon = IconOf(id))
		engine::RectTransform::Of(*icon)->SetAnchoredPosition(WorldToUIPosition(world));
}

void WorldMap::RemoveIcon(int id) {
	// Waiting requests go too, or the icon would still appear when the map opens.
	std::erase_if(iconRequests, [id](const DrawIconRequest& request) { return request.ID() == id; });
	if (engine::Object* icon = IconOf(id)) icon->Destroy();
	_icons.erase(id);
}

void WorldMap::AddToDynamicList(PointOfIntreset* point) {
	if (point) dynamicIcons.emplace_back(point);
}

void WorldMap::RemoveFromDynamicList(PointOfIntreset* point) {
	std::erase(dynamicIcons, engine::Ref(point));
}

void WorldMap::Frame() {
	// Runs with the map closed as well, so the places are right when it opens. It comes first
	// because it sets positions anew and would overwrite any shift made by PushIconsApart.
	FollowThings();
	KeepIconSizes();
	if (!mapFunctions || !mapFunctions->IsActive()) return;
	PushIconsApart(_icons);
	PlaceNames(_icons);
}

void WorldMap::FollowThings() {
	// A thing that has gone leaves a null reference, which must be dropped before the loop
	// dereferences it.
	std::erase_if(dynamicIcons, [](const auto& point) { return !point; });
	for (const engine::Ref<PointOfIntreset>& point : dynamicIcons) {
		UpdateIconPosition(PlaceOnMap(*point), point->ID());
		engine::Object* icon = IconOf(point->ID());
		if (!icon || point->Kind() != IconType::Player) continue;
		const glm::vec3 ahead = point->Owner().Forward();
		// Facing +z gives 0 degrees and facing +x gives -90, as world z is the map's y.
		TurnSign(*icon, glm::degrees(std::atan2(-ahead.x, ahead.z)));
	}
}

// The rooms of the player's house lie far outside the city; who is there is at home.
glm::vec3 WorldMap::PlaceOnMap(const PointOfIntreset& point) const {
	const glm::vec3 place = point.Position();
	// Doubled, the distance from the centre compares with the full size: in a city 1000 metres
	// wide, a place 600 from the centre gives 1200 and is outside. A width of 0 or less means no
	// bounds, and without a home the true place is used.
	const glm::vec3 away = glm::abs(place - _worldCentre) * 2.0f;
	const bool isInCity = _worldSize.x <= 0 || (away.x <= _worldSize.x && away.z <= _worldSize.z);
	return isInCity || !home_ ? place : home_->Position() + home_->offsetInWorld;
}

// However near the map is.
void WorldMap::KeepIconSizes() {
	if (!mapFunctions || !mapFunctions->IsActive()) return;
	// At a zoom of 2 the icons get a scale of 0.5, so the product stays 1.
	const glm::vec3 scale(1 / mapFunctions->Zoom());
	for (const auto& [id, icon] : _icons) {
		if (icon && icon->LocalScale() != scale) icon->SetLocalScale(scale);
	}
}

const engine::Sprite* WorldMap::GetRelevantSprite(MissionColor missionColor) const {
	switch (missionColor) {
		case MissionColor::Blue: return _missionsSprites[0].Get();
		case MissionColor::Green: return _missionsSprites[2].Get();
		case MissionColor::Red: return _missionsSprites[1].Get();
	}
	return nullptr;
}

// --- what the player has chosen

void WorldMap::SetActiveIcon(Icon* icon) {
	// The former icon is turned off while it is still known; the new one is only remembered here,
	// not highlighted.
	UnHighlightCurrent();
	highlightedIcon = icon;
}

void WorldMap::UnHighlightCurrent() {
	if (highlightedIcon) highlightedIcon->UnHighlight();
	highlightedIcon = nullptr;
}

void WorldMap::HighlightMissionIcon(int id) {
	engine::Object* icon = IconOf(id);
	if (!icon) return;
	curretnMissionId = id;
	if (auto* animation = icon->GetInChildren<MissionIconAnimation>(true)) animation->HighLightIcon();
}

// The id is the mission to keep, not the one to reset: with 3 current, a call with 7 returns 3 to
// normal and a call with 3 does nothing. Call it before HighlightMissionIcon(7), which overwrites
// curretnMissionId, or 3 stays highlighted.
void WorldMap::UnHighlitMissionsIcon(int id) {
	engine::Object* icon = id == curretnMissionId ? nullptr : IconOf(curretnMissionId);
	if (!icon) return;
	if (auto* animation = icon->GetInChildren<MissionIconAnimation>(true)) animation->ReturnToNormal();
}

void WorldMap::RemoveCustomMarker() {
	if (mapFunctions) mapFunctions->RemoveCustomMarkerIndicator();
	if (WorldMapMenu::instance) WorldMapMenu::instance->HideCustomButton();
	if (NavigationManager::Instance) NavigationManager::Instance->EndGuide(NavigationManager::Goal::Chosen);
}

void WorldMap::ForgetChosen() {
	UnHighlightCurrent();
	RemoveCustomMarker();
}

// Calls back before it returns, at most once, for the first player found with an icon; without
// one, the callback isn't called.
void WorldMap::FocusOnPlayer(const std::function<void(const glm::vec2&)>& callback) {
	for (const PointOfIntreset* point : engine::World::Current().FindAll<PointOfIntreset>()) {
		engine::Object* icon = point->Kind() == IconType::Player ? IconOf(point->ID()) : nullptr;
		if (icon) return callback(engine::RectTransform::Of(*icon)->ScreenPosition());
	}
}

}  // namespace game
