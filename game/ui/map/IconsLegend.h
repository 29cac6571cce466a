#pragma once

#include <vector>

#include "engine/content/Content.h"
#include "game/ui/map/IconType.h"

namespace engine {
class Object;
struct Sprite;
class Template;
}  // namespace engine

namespace game {

class Icon;

struct MapIconData {
	IconType iconType = IconType::Custom;
	engine::Asset<engine::Sprite> sprite;
	engine::Asset<engine::Template> icon;
	BOOST_DESCRIBE_CLASS(MapIconData, (), (iconType, sprite, icon), (), ())
};

// How each kind of icon looks on the map.
struct IconsLegend {
	// A new icon in the container; empty, and the log says so, for a kind that isn't in the legend.
	// A place or thing with a sprite of its own shows that.
	Icon* GetRelevanteIcon(IconType iconType, engine::Object& container, const engine::Sprite* sprite) const;

	std::vector<MapIconData> legend;
	BOOST_DESCRIBE_CLASS(IconsLegend, (), (legend), (), ())
};

}  // namespace game

template <>
struct engine::AssetKind<game::IconsLegend> : engine::RecordAsset<game::IconsLegend> {
	static constexpr const char* Name = "legend";
};
