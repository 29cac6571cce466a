#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

namespace {

constexpr std::string_view Order[] = {"core",  "account",  "sound",  "npc",           "player",     "ui",     "economy",
									  "world", "missions", "career", "customization", "onboarding", "online", "start"};

std::ptrdiff_t FloorOf(std::string_view path) {
	const std::string_view folder = path.substr(5, path.find('/', 5) - 5);
	return std::ranges::find(Order, folder) - std::begin(Order);
}

// A folder of the game includes only what stands before it in the house. What still reaches upwards may only get less.
TEST(TheHouse, ReachesUpwardsLessAndLess) {
	constexpr int Known = 45;
	constexpr std::string_view include = "#include \"";
	std::string upwards;
	int count = 0;
	for (const auto& file : std::filesystem::recursive_directory_iterator("game")) {
		const std::string path = file.path().generic_string();
		if (!file.is_regular_file() || path == "game/Library.cpp") continue;
		ASSERT_NE(FloorOf(path), std::ssize(Order)) << path << " is in no folder of the house";
		std::ifstream lines(path);
		for (std::string line; std::getline(lines, line);) {
			if (!line.starts_with("#include \"game/")) continue;
			const std::string other = line.substr(include.size(), line.size() - include.size() - 1);
			if (FloorOf(other) <= FloorOf(path)) continue;
			++count;
			upwards += path + " includes " + other + "\n";
		}
	}
	EXPECT_LE(count, Known) << upwards;
}

}  // namespace
