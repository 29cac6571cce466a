#pragma once

#include <string>

#include "engine/base/Random.h"

namespace game {

// Names for rooms that can be read out without mistakes.
struct RoomCode {
	static std::string Create(int length) {
		static const std::string letters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
		std::string code;
		for (int i = 0; i < length; ++i)
			code += letters[static_cast<std::size_t>(engine::Random::Below(static_cast<int>(letters.size())))];
		return code;
	}
};

}  // namespace game
