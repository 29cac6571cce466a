#pragma once

#include <string>

namespace game {

class CodeGenerator {
public:
	static constexpr const char* AllowedChars = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
	// Sixteen characters that nobody can guess.
	static std::string GenerateSecureCode();
};

}  // namespace game
