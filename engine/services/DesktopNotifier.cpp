/*
 * Runs notify-send to show a message at once, and systemd-run to leave a timer that shows it later
 * by the same words. Show and ForgetKept don't wait for their programs: these go into children_
 * and are reaped at the next such call. Keep does wait, for a second at most, because only the
 * exit codes tell whether the timers were taken.
 */
#include "engine/services/DesktopNotifier.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <thread>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"

namespace engine {
namespace {

using Words = std::vector<std::string>;

// No shell reads the words. Nothing when the program can't be started.
std::optional<pid_t> Begin(Words words) {
	// The pointers lead into the strings of words, which must stay unchanged until the program is
	// started; the list has to end with a null.
	std::vector<char*> arguments;
	for (std::string& word : words) arguments.push_back(word.data());
	arguments.push_back(nullptr);

	posix_spawn_file_actions_t files;
	posix_spawn_file_actions_init(&files);
	posix_spawn_file_actions_addopen(&files, STDOUT_FILENO, "/dev/null", O_WRONLY, 0);
	posix_spawn_file_actions_addopen(&files, STDERR_FILENO, "/dev/null", O_WRONLY, 0);
	pid_t child = 0;
	const int error = posix_spawnp(&child, arguments[0], &files, nullptr, arguments.data(), environ);
	posix_spawn_file_actions_destroy(&files);
	return error == 0 ? std::optional(child) : std::nullopt;
}

// Behind the "--" no text passes for an option.
Words ToShow(const std::string& program, const Notification& notification) {
	return {"notify-send", "--app-name=" + program, "--", notification.title, notification.text};
}

// The session's manager would put variables in the place of names behind a "$".
std::string WithoutVariables(const std::string& word) {
	std::string plain;
	for (const char letter : word) plain += letter == '$' ? "$$" : std::string(1, letter);
	return plain;
}

std::string CalendarTime(Utc time) {
	const std::string iso = ToIso(time);  // 2026-01-31T17:05:00.000Z
	return iso.substr(0, 10) + ' ' + iso.substr(11, 8) + " UTC";
}

bool Succeeds(pid_t child, std::chrono::steady_clock::time_point patience) {
	int status = 0;
	// With WNOHANG waitpid gives 0 while the child still runs, so the game is held up only until
	// the child ends or patience runs out.
	while (waitpid(child, &status, WNOHANG) == 0) {
		if (std::chrono::steady_clock::now() > patience) return false;
		std::this_thread::sleep_for(std::chrono::milliseconds(5));
	}
	return WIFEXITED(status) && WEXITSTATUS(status) == 0;
}

}  // namespace

void DesktopNotifier::Show(const Notification& notification) {
	BuryChildren();
	if (const auto child = Begin(ToShow(program_, notification)))
		children_.push_back(*child);
	else
		Log::Info("This desktop shows no notifications");
}

void DesktopNotifier::Keep(const std::vector<Notification>& notifications) {
	std::vector<pid_t> begun;
	for (const Notification& notification : notifications) {
		// The count of those begun so far numbers the units from 0, so no two of one call share a
		// name.
		Words words{"systemd-run",
					"--user",
					"--quiet",
					"--collect",
					fmt::format("--unit={}-{}", timers_, begun.size()),
					"--on-calendar=" + CalendarTime(Clock::OnTheMachine(notification.when))};
		for (const std::string& word : ToShow(program_, notification)) words.push_back(WithoutVariables(word));
		const auto child = Begin(std::move(words));
		if (!child) break;
		begun.push_back(*child);
	}
	const auto patience = std::chrono::steady_clock::now() + std::chrono::seconds(1);
	bool kept = begun.size() == notifications.size();
	// All children share one deadline, and &= asks each of them even after one has failed, so that
	// those which have ended are reaped.
	for (const pid_t child : begun) kept &= Succeeds(child, patience);
	if (!kept) Log::Info("This desktop keeps no timers for the game: it reminds only while it runs");
}

void DesktopNotifier::ForgetKept() {
	BuryChildren();
	// The pattern covers the numbered units of Keep; systemctl matches it itself, as no shell is
	// there to do so.
	if (const auto child = Begin({"systemctl", "--user", "stop", timers_ + "-*.timer"})) children_.push_back(*child);
}

void DesktopNotifier::BuryChildren() {
	std::erase_if(children_, [](pid_t child) { return waitpid(child, nullptr, WNOHANG) != 0; });
}

}  // namespace engine
