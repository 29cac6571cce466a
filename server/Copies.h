#pragma once

#include "engine/base/DateTime.h"

#include <filesystem>
#include <vector>

struct sqlite3;

namespace server {

// Copies of a database, one a day, beside it: "backend.db.2026-01-31". Their order stands inside them, since the clock
// may have been wrong when they got their names.
class Copies {
public:
	static constexpr std::size_t Kept = 3;

	explicit Copies(std::filesystem::path database) : database_(std::move(database)) {}

	std::vector<std::filesystem::path> All() const;  // the oldest first
	// Unless there is one of that day. Players may go on meanwhile.
	void Make(sqlite3* handle, engine::Utc now) const;
	// Puts the latest whole one in place of the damaged or lost file. Throws DatabaseError when there is none.
	void Restore() const;
	// To the one of "2026-01-31", while no server runs. Throws when there is none.
	void GoBackTo(const std::string& day) const;
	// Keeps the damaged file and its copies under other names. Then a new one is made.
	void PutAside() const;

private:
	void Replace(const std::filesystem::path& copy) const;

	std::filesystem::path database_;
};

}  // namespace server
