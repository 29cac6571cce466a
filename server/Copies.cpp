#include "server/Copies.h"

#include "engine/base/Log.h"
#include "server/Database.h"

#include <sqlite3.h>

#include <algorithm>

namespace server {

namespace fs = std::filesystem;

namespace {

fs::path With(const fs::path& path, std::string_view ending) {
	return path.string() + std::string(ending);
}

bool IsDate(std::string_view text) {
	constexpr std::string_view Form = "0000-00-00";
	return text.size() == Form.size() && std::equal(text.begin(), text.end(), Form.begin(), [](char c, char form) {
			   return form == '0' ? c >= '0' && c <= '9' : c == form;
		   });
}

}  // namespace

std::vector<fs::path> Copies::All() const {
	std::vector<fs::path> copies;
	const std::string name = database_.filename().string() + ".";
	for (const auto& file : fs::directory_iterator(database_.has_parent_path() ? database_.parent_path() : ".")) {
		const std::string other = file.path().filename().string();
		if (other.starts_with(name) && IsDate(std::string_view(other).substr(name.size())))
			copies.push_back(file.path());
	}
	std::sort(copies.begin(), copies.end());
	return copies;
}

void Copies::Make(sqlite3* handle, engine::Utc now) const {
	const fs::path copy = With(database_, "." + engine::ToIso(now).substr(0, 10));
	if (fs::exists(copy)) return;
	const fs::path begun = With(database_, ".copying");
	fs::remove(begun);
	char* error = nullptr;
	char* order = sqlite3_mprintf("VACUUM INTO %Q", begun.c_str());
	const int code = sqlite3_exec(handle, order, nullptr, nullptr, &error);
	sqlite3_free(order);
	if (code != SQLITE_OK) {
		engine::Log::Error("No copy of {} was made: {}", database_.string(), error ? error : "");
		sqlite3_free(error);
		std::error_code ignored;
		fs::remove(begun, ignored);
		return;
	}
	fs::permissions(begun, fs::perms::owner_read | fs::perms::owner_write);
	fs::rename(begun, copy);
	const auto all = All();
	for (std::size_t i = 0; i + Kept < all.size(); ++i) fs::remove(all[i]);
}

void Copies::PutAside() const {
	fs::rename(database_, With(database_, ".damaged"));
	for (const char* log : {"-wal", "-shm"}) fs::remove(With(database_, log));
}

void Copies::Restore() const {
	const auto copies = All();
	if (copies.empty())
		throw DatabaseError(
			database_.string() + " is damaged, and there is no copy yet. Move it away to begin with new players.",
			DatabaseError::Reason::Damaged);
	// Nothing of it is lost for whoever knows how to rescue more.
	fs::copy_file(database_, With(database_, ".damaged"), fs::copy_options::overwrite_existing);
	for (const char* log : {"-wal", "-shm"}) fs::remove(With(database_, log));
	// Into the file that is there: somebody holds its lock.
	fs::copy_file(copies.back(), database_, fs::copy_options::overwrite_existing);
	engine::Log::Error("{} was damaged. The game goes on from the copy {}; the damaged file is kept beside it.",
					   database_.string(), copies.back().filename().string());
}

}  // namespace server
