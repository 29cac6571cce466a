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
	static bool IsDataFolderChosen();
	// What belongs to the person and not to what they have played: stays when the data folder goes. A chosen data
	// folder stands for a person of its own and holds this, too.
	static std::filesystem::path PersonFolder();

	// What can be made anew at any time; for all who play on this machine.
	static std::filesystem::path CacheFolder();

	// For this program alone, until it ends; false when another one has it.
	static bool ClaimDataFolder();

	static std::optional<std::string> Read(const std::filesystem::path& file);
	// All or nothing: whoever reads, even after a crash, finds the old text or the new one. False when it failed.
	enum class Care { Usual, Lasting };  // lasting: also when the power goes in the next second; takes a moment
	static bool Write(const std::filesystem::path& file, std::string_view text, Care care = Care::Usual);

	// For what must not get lost on a full disk: it waits, and Read finds it, until there is room. If that is only
	// after the program's end, the next ClaimDataFolder sees to it.
	static bool Keep(const std::filesystem::path& file, std::string_view text);
	// Also what waits for it.
	static void Remove(const std::filesystem::path& file);
	static bool HasWaiting();
	static void WriteWhatWaits();
};

}  // namespace engine
