#pragma once

namespace game {

// Parameters that only the animators of people have, the companion's among them.
struct NpcAnimatorStrings {
	static constexpr const char* Attacking = "Attacking";  // the blow itself, beside the wish to strike
	static constexpr const char* Knocked = "Knocked";
	static constexpr const char* Fall = "Fall";
	static constexpr const char* TVAnimation = "TVAnimation";
	static constexpr const char* UsingPc = "UsingPc";
	static constexpr const char* Dance = "Dance";
	static constexpr const char* EndHouseAnimation = "EndHouseAnimation";
};

}  // namespace game
