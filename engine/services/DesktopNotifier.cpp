#include "engine/services/DesktopNotifier.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstring>

#include "engine/base/Log.h"

namespace engine {

// No shell reads the texts, and behind the "--" none of them passes for an option.
void DesktopNotifier::Show(const Notification& notification) {
	BuryChildren();
	std::string title = notification.title, text = notification.text, end = "--";
	char* const arguments[] = {program_.data(), end.data(), title.data(), text.data(), nullptr};

	posix_spawn_file_actions_t files;
	posix_spawn_file_actions_init(&files);
	posix_spawn_file_actions_addopen(&files, STDOUT_FILENO, "/dev/null", O_WRONLY, 0);
	posix_spawn_file_actions_addopen(&files, STDERR_FILENO, "/dev/null", O_WRONLY, 0);
	pid_t child = 0;
	const int error = posix_spawnp(&child, program_.c_str(), &files, nullptr, arguments, environ);
	posix_spawn_file_actions_destroy(&files);

	if (error == 0)
		children_.push_back(child);
	else
		Log::Info("The desktop shows no notifications: {}", std::strerror(error));
}

void DesktopNotifier::BuryChildren() {
	std::erase_if(children_, [](pid_t child) { return waitpid(child, nullptr, WNOHANG) != 0; });
}

}  // namespace engine
