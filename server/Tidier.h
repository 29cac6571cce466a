#pragma once

#include <condition_variable>
#include <filesystem>
#include <mutex>
#include <thread>

namespace server {

// Moves what was committed from the database's log into the file itself, now and then, and makes a copy every day: on a
// thread of its own, since the disk is slow and every call would have to wait for it.
class Tidier {
public:
	explicit Tidier(const std::filesystem::path& database);
	~Tidier();

private:
	void Work(const std::filesystem::path& database);

	std::mutex mutex_;
	std::condition_variable wake_;
	bool ends_ = false;
	std::thread thread_;
};

}  // namespace server
