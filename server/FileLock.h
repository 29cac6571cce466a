#pragma once

#include <filesystem>

namespace server {

// Keeps a second server from the same file: its players would neither meet nor hear each other.
class FileLock {
public:
	// Throws DatabaseError when somebody else has it.
	explicit FileLock(const std::filesystem::path& database);
	~FileLock();
	FileLock(const FileLock&) = delete;
	FileLock& operator=(const FileLock&) = delete;

private:
	int file_ = -1;
};

}  // namespace server
