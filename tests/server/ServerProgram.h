/*
 * Runs the server program as a child process on a given port and database file, and freezes,
 * resumes or ends it by signals. The destructor kills a child that is still running, so none
 * outlives its test.
 */
#pragma once

#include <fcntl.h>
#include <netinet/in.h>
#include <signal.h>
#include <spawn.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <string>

// The server program itself, on this machine alone, until it is ended.
class ServerProgram {
public:
	// Binding to port 0 makes the system choose one. Its number is read back, and the socket is
	// closed so that the server can take it.
	static unsigned short FreePort() {
		const int socket = ::socket(AF_INET, SOCK_STREAM, 0);
		sockaddr_in address{};
		address.sin_family = AF_INET;
		address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
		socklen_t size = sizeof address;
		bind(socket, reinterpret_cast<sockaddr*>(&address), size);
		getsockname(socket, reinterpret_cast<sockaddr*>(&address), &size);
		close(socket);
		return ntohs(address.sin_port);
	}

	ServerProgram(const std::filesystem::path& database, unsigned short port) {
		// The program is expected in the directory of the running test.
		const std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "influencer-server";
		const std::string address = ":" + std::to_string(port);
		const std::string file = database.string();
		const char* arguments[] = {program.c_str(), address.c_str(), file.c_str(), nullptr};
		posix_spawn_file_actions_t quiet;
		posix_spawn_file_actions_init(&quiet);
		posix_spawn_file_actions_addopen(&quiet, STDERR_FILENO, "/dev/null", O_WRONLY, 0);
		if (posix_spawn(&process_, program.c_str(), &quiet, nullptr, const_cast<char**>(arguments), environ) != 0)
			process_ = 0;
		posix_spawn_file_actions_destroy(&quiet);
	}
	~ServerProgram() { End(SIGKILL); }
	ServerProgram(const ServerProgram&) = delete;
	ServerProgram& operator=(const ServerProgram&) = delete;

	// As when its machine sleeps or is far too busy.
	void Freeze() const { kill(process_, SIGSTOP); }
	void GoOn() const { kill(process_, SIGCONT); }

	// What it ended with: the signal or its exit code.
	int End(int signal) {
		// 0 means that there is no child, and kill with 0 would signal the test's own process
		// group.
		if (!process_) return -1;
		kill(process_, signal);
		int status = 0;
		// Waits until the child is gone, so that the next one can have its port and file.
		waitpid(process_, &status, 0);
		process_ = 0;
		return WIFSIGNALED(status) ? WTERMSIG(status) : WEXITSTATUS(status);
	}

private:
	pid_t process_ = 0;
};
