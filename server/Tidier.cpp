#include "server/Tidier.h"

#include "engine/base/Log.h"
#include "server/Copies.h"

#include <sqlite3.h>

namespace server {

namespace {

constexpr std::chrono::seconds Pause{2};
constexpr std::chrono::minutes BeforeCopying{1};  // so that starting is quick
constexpr std::chrono::minutes BetweenLooks{30};  // whether it is another day

// Of a log that a killed game leaves behind nobody can say whether it belongs to the file beside it. So it is empty but
// for what is newest.
void EmptyLog(sqlite3* handle) {
	// A handle that has read nothing yet doesn't know that there is a log.
	sqlite3_exec(handle, "PRAGMA schema_version", nullptr, nullptr, nullptr);
	int logged = 0;
	int taken = 0;
	// Passive: it takes what it can get without holding anybody up.
	sqlite3_wal_checkpoint_v2(handle, nullptr, SQLITE_CHECKPOINT_PASSIVE, &logged, &taken);
	if (logged > 0 && logged == taken)
		sqlite3_wal_checkpoint_v2(handle, nullptr, SQLITE_CHECKPOINT_TRUNCATE, nullptr, nullptr);
}

void MakeCopy(const std::filesystem::path& database, sqlite3* handle) {
	try {
		Copies(database).Make(handle,
							  std::chrono::time_point_cast<engine::Utc::duration>(std::chrono::system_clock::now()));
	} catch (const std::exception& error) {
		engine::Log::Error("No copy of {} was made: {}", database.string(), error.what());
	}
}

}  // namespace

Tidier::Tidier(const std::filesystem::path& database) : thread_([this, database] { Work(database); }) {}

Tidier::~Tidier() {
	{
		std::lock_guard lock(mutex_);
		ends_ = true;
	}
	wake_.notify_all();
	thread_.join();
}

void Tidier::Work(const std::filesystem::path& database) {
	sqlite3* handle = nullptr;
	if (sqlite3_open(database.c_str(), &handle) == SQLITE_OK) {
		std::unique_lock lock(mutex_);
		auto nextCopy = std::chrono::steady_clock::now() + BeforeCopying;
		while (!wake_.wait_for(lock, Pause, [this] { return ends_; })) {
			lock.unlock();
			EmptyLog(handle);
			if (std::chrono::steady_clock::now() >= nextCopy) {
				nextCopy += BetweenLooks;
				MakeCopy(database, handle);
			}
			lock.lock();
		}
	}
	sqlite3_close(handle);
}

}  // namespace server
