/*
 * Describes what a throwable does to a kart: a base with a duration and an Apply to override, and
 * the slowing kind.
 */
#pragma once

#include "engine/base/Json.h"

namespace game::CartMiniGame {

class CartPlayerObject;

// What a throwable does to whoever drives into it.
struct CartThrowableEffect {
	virtual ~CartThrowableEffect() = default;
	virtual void Apply(CartPlayerObject& cart) const = 0;
	float effectDuration = 3;  // seconds
};
BOOST_DESCRIBE_STRUCT(CartThrowableEffect, (), (effectDuration))

struct CartSlowEffect : CartThrowableEffect {
	void Apply(CartPlayerObject& cart) const override;
};
BOOST_DESCRIBE_STRUCT(CartSlowEffect, (CartThrowableEffect), ())

}  // namespace game::CartMiniGame

// Lists the kinds that JSON can hold for the base type; a new effect belongs here too.
template <>
struct engine::JsonKinds<game::CartMiniGame::CartThrowableEffect> {
	using List = boost::mp11::mp_list<game::CartMiniGame::CartSlowEffect>;
};
