/*
 * Finds a secret of hex digits in the given files, or makes one, and brings every file to the same
 * text.
 */
#include "game/account/line/KeptSecret.h"

#include <algorithm>
#include <random>

#include "engine/base/Files.h"

namespace game {

using engine::Files;

std::string KeptSecret::Get(std::initializer_list<std::filesystem::path> files, std::size_t letters) {
	const auto isWhole = [letters](const std::string& text) {
		return text.size() == letters && std::ranges::all_of(text, [](unsigned char c) { return std::isxdigit(c); });
	};
	std::string secret;
	bool isHidden = false;  // a file that is there and can't be read: it may hold the account's only key
	for (const auto& file : files) {
		const auto stored = Files::Read(file);
		std::error_code error;
		isHidden |= !stored && std::filesystem::exists(file, error);
		if (secret.empty() && stored && isWhole(*stored)) secret = *stored;
	}
	if (secret.empty() && isHidden) return {};

	// Each draw adds 8 digits, so `letters` must be a multiple of 8: 64 takes 8 draws, but 20
	// would end at 24 and not count as whole next time.
	std::random_device random;
	while (secret.size() < letters) secret += fmt::format("{:08x}", random());
	for (const auto& file : files) {
		// Files that already match aren't rewritten.
		if (Files::Read(file) != secret && !Files::Write(file, secret, Files::Care::Lasting)) return {};
	}
	return secret;
}

}  // namespace game
