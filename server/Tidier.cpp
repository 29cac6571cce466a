#include "server/Tidier.h"

#include <sqlite3.h>

namespace server {

namespace {

constexpr std::chrono::seconds Pause{2};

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
		while (!wake_.wait_for(lock, Pause, [this] { return ends_; })) {
			lock.unlock();
			// Passive: it takes what it can get without holding anybody up.
			sqlite3_wal_checkpoint_v2(handle, nullptr, SQLITE_CHECKPOINT_PASSIVE, nullptr, nullptr);
			lock.lock();
		}
	}
	sqlite3_close(handle);
}

}  // namespace server
