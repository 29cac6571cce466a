#pragma once

#include <optional>
#include <string>

#include "engine/base/Colour.h"
#include "engine/base/Json.h"

namespace game {

// The look that somebody was given on purpose. Pieces are addresses of their templates; a colour counts only where its
// "override" is set.
struct DummyNpcCustomization {
	std::string hat;
	bool overrideHairColor = false;
	engine::Colour hairColor;
	std::string shirt;
	bool overrideShirtColor = false;
	engine::Colour shirtColor;
	std::string pants;
	bool overridePantsColor = false;
	engine::Colour pantsColor;
	std::string shoes;
	bool overrideShoesColor = false;
	engine::Colour shoesColor;
};
BOOST_DESCRIBE_STRUCT(DummyNpcCustomization, (),
					  (hat, overrideHairColor, hairColor, shirt, overrideShirtColor, shirtColor, pants,
					   overridePantsColor, pantsColor, shoes, overrideShoesColor, shoesColor))

}  // namespace game
