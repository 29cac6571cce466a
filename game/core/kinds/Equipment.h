#pragma once

#include <string>

#include "engine/content/Content.h"
#include "engine/ui/SpriteAsset.h"
#include "game/core/kinds/Equipments.h"
#include "game/core/pools/GameObjectPool.h"

namespace game {

// Something to throw, as the tools shop offers it.
struct Equipment {
	std::string Name;  // its id in the catalogue
	Equipments equipment = Equipments::None;
	engine::Asset<GameObjectPool> pool;
	int price = 0;  // money; nothing: for free
	engine::Asset<engine::Sprite> Pic;
	int level = 0;  // of the player

	BOOST_DESCRIBE_CLASS(Equipment, (), (equipment, pool, price, Pic, level), (), ())
};

}  // namespace game
