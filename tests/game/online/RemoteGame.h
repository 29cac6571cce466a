#pragma once

#include <sys/types.h>

#include <deque>
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>

#include "engine/base/Json.h"

namespace server {
class Connection;
class Server;
}  // namespace server

// A whole game in a process of its own: the city, its screens, its keys. The test that started it steps it frame by
// frame and holds its line to the server, which can be slow, hang now and then, or be cut.
class RemoteGame {
public:
	RemoteGame(server::Server& server, std::string name);
	~RemoteGame();
	RemoteGame(const RemoteGame&) = delete;
	RemoteGame& operator=(const RemoteGame&) = delete;

	// --- the line
	int delay = 0;                                          // frames that a message takes, each way
	void Hang(int frames) { hangsUntil_ = now_ + frames; }  // nothing passes; then all of it does
	void Cut(bool cut = true);                              // the game notices at once; new lines fail as long
	void Kill();                                            // as a player does who has had enough

	// --- the player
	void Do(std::string_view step);  // as in engine/app/Driver.h; throws when it can't be done
	bool Sees(std::string_view name);
	std::string Text(std::string_view label);
	// Runs in the game. The question may hold nothing of the test; what it needs comes with it.
	using Question = engine::Json (*)(const engine::Json& with);
	engine::Json Ask(Question question, const engine::Json& with = nullptr);

	// --- time: all games begin a frame before any is waited for
	void BeginFrame();
	void EndFrame();

	const std::string name;

	// What the process does that the constructor starts.
	static int Main(int socket, const std::string& data);

private:
	struct Message {
		int due;
		std::string text;
	};
	void Say(char kind, std::string_view text = {});
	std::string Hear();  // until what was asked for is done
	int Due() const { return std::max(now_ + delay, hangsUntil_); }
	void Connect();

	server::Server& server_;
	std::filesystem::path folder_;
	std::unique_ptr<server::Connection> connection_;
	std::deque<Message> toGame_;
	std::deque<Message> toServer_;
	pid_t process_ = 0;
	int socket_ = -1;
	int now_ = 0;
	int hangsUntil_ = 0;
	bool cut_ = false;
};
