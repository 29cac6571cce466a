#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Local files of the player, in the platform's own place for them.
class Files {
public:
	static std::filesystem::path DataFolder();
	// For tests and for a second player on one machine.
	static void SetDataFolder(std::filesystem::path folder);

	static std::optional<std::string> Read(const std::filesystem::path& file);
	// All or nothing: whoever reads, even after a crash, finds the old text or the new one. False when it failed.
	static bool Write(const std::filesystem::path& file, std::string_view text);
};

}  // namespace engine
