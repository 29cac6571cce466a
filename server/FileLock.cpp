#include "server/FileLock.h"

#include "server/Database.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace server {

// SQLite locks the file in another way, which this doesn't touch. But it loses its locks when the process closes the
// file once more, so this must outlive its handle.
FileLock::FileLock(const std::filesystem::path& database) {
	// It holds what signs the players in: for its owner alone.
	file_ = open(database.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
	if (file_ < 0) throw DatabaseError(database.string() + ": " + std::strerror(errno));
	fchmod(file_, 0600);
	if (flock(file_, LOCK_EX | LOCK_NB) == 0) return;
	close(file_);
	throw DatabaseError(database.string() + ": another game or server uses it; end that one first",
						DatabaseError::Reason::Busy);
}

FileLock::~FileLock() {
	close(file_);
}

}  // namespace server
