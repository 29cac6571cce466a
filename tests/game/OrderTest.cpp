/*
 * Reads the game's sources as text and holds them to two rules: folders include downwards, apart
 * from a bounded number of exceptions, and a class has its bodies in the folder of its header.
 * Nothing is parsed properly; the checks rely on how lines begin, so indented code isn't looked
 * at. Paths are relative, so the tests must run from the folder that holds "game".
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <set>

namespace {

// From the bottom up: a folder may include itself and those to its left. A new folder has to be
// entered here, or the first test fails.
constexpr std::string_view Order[] = {"core",  "account",  "sound",  "npc",           "player",     "ui",     "economy",
									  "world", "missions", "career", "customization", "onboarding", "online", "start"};

// Expects a path that begins with "game/", whose five characters are skipped.
// "game/account/line/A.h" gives "account" and so 1; a folder that isn't in the list gives 14, the
// size of Order.
std::ptrdiff_t FloorOf(std::string_view path) {
	const std::string_view folder = path.substr(5, path.find('/', 5) - 5);
	return std::ranges::find(Order, folder) - std::begin(Order);
}

// A folder of the game includes only what stands before it in the house. What still reaches upwards may only get less.
TEST(TheHouse, ReachesUpwardsLessAndLess) {
	// The number of upward includes that is put up with. Lower it when one goes, or another could
	// take its place unnoticed.
	constexpr int Known = 17;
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
			// From "account" (1) to "ui" (5) counts as upwards. So does an unknown folder, as 14
			// is above them all.
			if (FloorOf(other) <= FloorOf(path)) continue;
			++count;
			upwards += path + " includes " + other + "\n";
		}
	}
	EXPECT_LE(count, Known) << upwards;
}

// Calls `line(path, text)` for every line of the game's files that end in `kind`.
template <class F>
void EveryLine(std::string_view kind, F line) {
	for (const auto& file : std::filesystem::recursive_directory_iterator("game")) {
		if (file.path().extension() != kind) continue;
		std::ifstream lines(file.path());
		for (std::string text; std::getline(lines, text);) line(file.path(), text);
	}
}

// "Store" of "engine::Task<> Store::Open(int section) {"; empty for other lines.
std::string ClassOfBody(const std::string& line) {
	const std::size_t end = line.find('(');
	// The last "::" before the bracket, so that in the example above the one in engine::Task is
	// passed over.
	const std::size_t name = line.rfind("::", end);
	if (line.empty() || !std::isalpha(line.front()) || end == line.npos || name == line.npos) return {};
	if (line.find_first_of(" <", name) < end) return {};  // something else of another class
	const std::size_t before = line.find_last_of(" *&>:", name - 1);
	return line.substr(before + 1, name - before - 1);
}

TEST(TheHouse, KeepsTheBodyOfAClassWithItsHeader) {
	// Several classes may share a name in different folders, hence the multimap; a body is at home
	// if any of them is in its folder.
	std::multimap<std::string, std::filesystem::path> homes;
	EveryLine(".h", [&](const std::filesystem::path& path, const std::string& text) {
		for (const std::string_view kind : {"class ", "struct "}) {
			// A semicolon at the end marks a forward declaration, which would give the class a
			// false home.
			if (!text.starts_with(kind) || text.back() == ';') continue;
			homes.emplace(text.substr(kind.size(), text.find_first_of(" :{", kind.size()) - kind.size()),
						  path.parent_path());
		}
	});
	std::set<std::string> strays;
	EveryLine(".cpp", [&](const std::filesystem::path& path, const std::string& text) {
		const auto [first, last] = homes.equal_range(ClassOfBody(text));
		const auto isHome = [&](const auto& home) { return home.second == path.parent_path(); };
		if (first != last && std::none_of(first, last, isHome)) strays.insert(first->first + " in " + path.string());
	});
	EXPECT_THAT(strays, testing::IsEmpty());
	// Without this the test would also pass if no class were recognised any more.
	EXPECT_GT(homes.size(), 100u);
}

}  // namespace
