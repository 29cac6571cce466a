#pragma once

#include <vector>

#include "engine/content/Content.h"
#include "engine/render/SpeckList.h"

namespace engine {

// How an effect's particles come, move and go. Pairs are limits between which chance chooses.
struct ParticleStyle {
	Spot spot = Spot::Disc;
	std::vector<Colour> colours{Colour::White()};
	std::optional<Colour> endColour;
	float shine = 0;  // 1 adds light

	// --- coming
	float duration = 1;  // seconds of coming; from the start again if it loops
	bool loops = false;
	float rate = 0;  // a second
	int burst = 0;   // at the start
	int most = 200;
	glm::vec3 area{0};  // size of the box in which they begin

	// --- moving
	glm::vec3 direction{0, 1, 0};
	float spread = 25;  // degrees off the direction; 180 goes everywhere
	glm::vec2 speed{1, 2};
	float gravity = 0;  // metres a second, each second; less than 0 rises
	float drag = 0;     // part of the speed lost each second
	glm::vec2 spin{0, 0};
	bool follows = false;  // they move along with the object

	// --- looks
	glm::vec2 life{0.6f, 1};
	glm::vec2 size{0.1f, 0.2f};
	float endSize = 0;    // part of the size at the end
	float fadeIn = 0.1f;  // part of the life
	float fadeOut = 0.3f;
};
BOOST_DESCRIBE_STRUCT(ParticleStyle, (),
					  (spot, colours, endColour, shine, duration, loops, rate, burst, most, area, direction, spread,
					   speed, gravity, drag, spin, follows, life, size, endSize, fadeIn, fadeOut))

template <>
struct AssetKind<ParticleStyle> : RecordAsset<ParticleStyle> {
	static constexpr auto Name = "particles";
};

}  // namespace engine
