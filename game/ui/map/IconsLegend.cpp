/*
 * Looks up the entry for a kind of icon, spawns its template into the container and then settles
 * which picture it shows.
 */
#include "game/ui/map/IconsLegend.h"

#include "engine/base/Log.h"
#include "engine/content/Template.h"
#include "engine/ui/Picture.h"
#include "engine/ui/SpriteAsset.h"
#include "game/ui/map/Icon.h"

namespace game {

REGISTER_ASSET(IconsLegend);

namespace {

constexpr IconType TakeTheLegendsSprite[] = {IconType::Home,     IconType::Park,      IconType::Car,
											 IconType::ToolShop, IconType::CarDealer, IconType::FoodStreet,
											 IconType::Lobby};

}  // namespace

Icon* IconsLegend::GetRelevanteIcon(IconType iconType, engine::Object& container, const engine::Sprite* sprite) const {
	// The first entry of a kind wins; a second one for the same kind is never reached.
	const auto entry =
		std::find_if(legend.begin(), legend.end(), [&](const MapIconData& data) { return data.iconType == iconType; });
	if (entry == legend.end() || !entry->icon) {
		engine::Log::Error("The map's legend has no icon for {}", engine::ToJson(iconType, {.enumNames = true}).dump());
		return nullptr;
	}
	Icon& icon = entry->icon->Spawn<Icon>(&container);
	// Above the map, below people and places.
	if (iconType == IconType::CarPark || iconType == IconType::Car) icon.Owner().SetSiblingIndex(1);
	// For these kinds the entry must have a sprite of its own whenever the caller passes none,
	// since it is dereferenced.
	const bool takes = std::find(std::begin(TakeTheLegendsSprite), std::end(TakeTheLegendsSprite), iconType) !=
					   std::end(TakeTheLegendsSprite);
	// A Custom icon without a sprite loses its picture, while other kinds, such as Mission, keep
	// their template's even if a sprite is passed.
	if (takes)
		icon.iconColor->SetSprite(sprite ? *sprite : *entry->sprite);
	else if (iconType == IconType::Custom)
		sprite ? icon.iconColor->SetSprite(*sprite) : icon.iconColor->SetSprite(nullptr);
	return &icon;
}

}  // namespace game
