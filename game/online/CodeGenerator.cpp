/*
 * Draws each character of a code independently from AllowedChars.
 */
#include "game/online/CodeGenerator.h"

#include <random>

namespace game {

std::string CodeGenerator::GenerateSecureCode() {
	constexpr int Length = 16;
	std::random_device secure;
	// Both bounds are inclusive, hence the minus one: 62 characters give 0 to 61.
	std::uniform_int_distribution<std::size_t> draw(0, std::char_traits<char>::length(AllowedChars) - 1);
	std::string code;
	for (int i = 0; i < Length; ++i) code += AllowedChars[draw(secure)];
	return code;
}

}  // namespace game
