/*
 * Keeps dated copies of the SQLite database beside it and brings one back when the database is
 * damaged or an earlier day is wanted. Make writes and numbers a new copy, and All lists them by
 * that number, which the other methods rely on for what is latest. Restore and GoBackTo choose a
 * whole copy and leave the exchange to Replace. What is replaced or put aside is renamed or copied
 * to a ".damaged" name.
 */
#include "server/Copies.h"

#include "engine/base/Log.h"
#include "server/Database.h"
#include "server/FileLock.h"

#include <sqlite3.h>

#include <algorithm>
#include <array>
#include <fstream>
#include <ranges>

namespace server {

namespace fs = std::filesystem;

namespace {

fs::path With(const fs::path& path, std::string_view ending) {
	return path.string() + std::string(ending);
}

// Checks the form alone, so 2024-99-99 passes. The exact length shuts out "2024-01-05.damaged",
// which is how copies put aside drop out of All.
bool IsDate(std::string_view text) {
	constexpr std::string_view Form = "0000-00-00";
	return text.size() == Form.size() && std::equal(text.begin(), text.end(), Form.begin(), [](char c, char form) {
			   return form == '0' ? c >= '0' && c <= '9' : c == form;
		   });
}

// The number of a copy among the others is kept where SQLite leaves room for a program's own.
constexpr std::streamoff NumberPlace = 68;

// The highest byte comes first: 0, 0, 1, 4 is 260. A file too short to have a number gives 0 and
// so sorts as the oldest.
uint32_t NumberOf(const fs::path& copy) {
	std::ifstream file(copy, std::ios::binary);
	std::array<unsigned char, 4> bytes{};
	file.seekg(NumberPlace).read(reinterpret_cast<char*>(bytes.data()), bytes.size());
	return file ? uint32_t{bytes[0]} << 24 | uint32_t{bytes[1]} << 16 | uint32_t{bytes[2]} << 8 | bytes[3] : 0;
}

// What it must answer with "ok", or with nothing.
bool Ask(const fs::path& database, const std::string& order) {
	sqlite3* handle = nullptr;
	bool isOk = true;
	const auto look = [](void* ok, int, char** values, char**) {
		*static_cast<bool*>(ok) = values[0] && std::string_view(values[0]) == "ok";
		return 0;
	};
	const int code = sqlite3_open_v2(database.c_str(), &handle, SQLITE_OPEN_READWRITE, nullptr);
	const bool done = code == SQLITE_OK && sqlite3_exec(handle, order.c_str(), look, &isOk, nullptr) == SQLITE_OK;
	// SQLite may hand out a handle even when opening fails, so it is closed in every case.
	sqlite3_close(handle);
	return done && isOk;
}

// Not that of one that was kept before.
fs::path NameForDamaged(const fs::path& file) {
	fs::path name = With(file, ".damaged");
	for (int i = 2; fs::exists(name); ++i) name = With(file, fmt::format(".damaged-{}", i));
	return name;
}

bool IsWhole(const fs::path& copy) {
	// A database without tables would pass the quick check, but the SELECT fails when there is no
	// accounts table. LIMIT 0 keeps it from returning a row.
	return fs::file_size(copy) > 0 && Ask(copy, "SELECT 'ok' FROM accounts LIMIT 0; PRAGMA quick_check(1)");
}

}  // namespace

std::vector<fs::path> Copies::All() const {
	std::vector<std::pair<uint32_t, fs::path>> copies;
	const std::string name = database_.filename().string() + ".";
	// A bare file name has no parent, so "." is searched. The listed paths are still built from
	// the database's own parent, so that they equal those that Make and GoBackTo put together.
	for (const auto& file : fs::directory_iterator(database_.has_parent_path() ? database_.parent_path() : ".")) {
		const std::string other = file.path().filename().string();
		if (other.starts_with(name) && IsDate(std::string_view(other).substr(name.size())))
			copies.emplace_back(NumberOf(file.path()), database_.parent_path() / other);
	}
	// Sorts by number first and by path only among equals, so a clock that was wrong for a while
	// doesn't change the order.
	std::ranges::sort(copies);
	const auto paths = copies | std::views::values;
	return {paths.begin(), paths.end()};
}

void Copies::Make(sqlite3* handle, engine::Utc now) const {
	const auto before = All();
	const fs::path copy = With(database_, "." + engine::ToIso(now).substr(0, 10));
	// One of this day that isn't the latest was made with a wrong clock.
	if (!before.empty() && before.back() == copy) return;
	const fs::path begun = With(database_, ".copying");
	// VACUUM INTO refuses a file that already has content, such as one left by an interrupted
	// copy.
	fs::remove(begun);
	char* error = nullptr;
	// %Q puts the path in quotes and doubles those inside it.
	char* order = sqlite3_mprintf("VACUUM INTO %Q", begun.c_str());
	const int code = sqlite3_exec(handle, order, nullptr, nullptr, &error);
	sqlite3_free(order);
	const uint32_t number = before.empty() ? 1 : NumberOf(before.back()) + 1;
	// The number is written before the copy gets its dated name, so an unfinished or unnumbered
	// file never appears in All.
	if (code != SQLITE_OK || !Ask(begun, fmt::format("PRAGMA application_id = {}", number))) {
		engine::Log::Error("No copy of {} was made: {}", database_.string(), error ? error : "it can't be numbered");
		sqlite3_free(error);
		// Failing to clean up must not throw: the older copies are untouched and the game can go
		// on.
		std::error_code ignored;
		fs::remove(begun, ignored);
		return;
	}
	fs::permissions(begun, fs::perms::owner_read | fs::perms::owner_write);
	fs::rename(begun, copy);
	const auto all = All();
	// Adding to i avoids a subtraction that would wrap around while there are few copies. Were
	// Kept 3, the first two of five would go.
	for (std::size_t i = 0; i + Kept < all.size(); ++i) fs::remove(all[i]);
}

void Copies::PutAside() const {
	// The copies lose their dated names too, so a later Restore can't choose them.
	for (const fs::path& copy : All()) fs::rename(copy, NameForDamaged(copy));
	const fs::path kept = NameForDamaged(database_);
	fs::rename(database_, kept);
	// The log holds changes that may not have reached the database yet. It follows under the
	// matching name, where SQLite looks for it; the -shm file is only an index and can be rebuilt.
	if (fs::exists(With(database_, "-wal"))) fs::rename(With(database_, "-wal"), With(kept, "-wal"));
	fs::remove(With(database_, "-shm"));
}

void Copies::Restore() const {
	const auto copies = All();
	// Searches from the latest backwards and stops at the first whole one, so as little as
	// possible is lost. Nothing has been changed yet when none is found.
	const auto whole = std::find_if(copies.rbegin(), copies.rend(), IsWhole);
	if (whole == copies.rend())
		throw DatabaseError(
			fmt::format("{} is damaged, and there is no whole copy{}. Move it away to begin with new players.",
						database_.string(), copies.empty() ? " yet" : ""),
			DatabaseError::Reason::Damaged);
	Replace(*whole);
	engine::Log::Error("{} was damaged or lost. The game goes on from the copy {}; what was left is kept beside it.",
					   database_.string(), whole->filename().string());
}

void Copies::GoBackTo(const std::string& day) const {
	// Held until the function ends, so it covers the check, the exchange and the renaming.
	const FileLock lock(database_);
	const auto copies = All();
	const auto copy = std::ranges::find(copies, With(database_, "." + day));
	if (copy == copies.end() || !IsWhole(*copy)) {
		std::string days;
		// The extension is ".2024-01-05"; the dot is dropped.
		for (const fs::path& each : copies) days += " " + each.extension().string().substr(1);
		throw std::runtime_error(
			fmt::format("There is no whole copy of {}{}", day, days.empty() ? "" : "; there are" + days));
	}
	Replace(*copy);
	// Or they would be taken for what was lost.
	for (auto later = copy + 1; later != copies.end(); ++later) fs::rename(*later, NameForDamaged(*later));
	engine::Log::Info("All is as it was on {}. What has happened since is kept beside it.", day);
}

void Copies::Replace(const fs::path& copy) const {
	// Nothing of it is lost for whoever knows how to rescue more. But the file itself stays: somebody holds its lock.
	const fs::path kept = NameForDamaged(database_);
	// An empty file has nothing to rescue.
	if (fs::file_size(database_) > 0) fs::copy_file(database_, kept);
	// The old log must be gone before the copy takes its place, or SQLite could apply it to a
	// database it doesn't belong to.
	if (fs::exists(With(database_, "-wal"))) fs::rename(With(database_, "-wal"), With(kept, "-wal"));
	fs::remove(With(database_, "-shm"));
	fs::copy_file(copy, database_, fs::copy_options::overwrite_existing);
}

}  // namespace server
