/*
 * Runs a whole game in a second process and drives it over a pair of sockets. The constructor
 * starts this same program again, and there Main reads one message after another, steps a frame,
 * takes in a line or answers a question. The test's side stands between that game and the server:
 * lines wait in two queues until the frame they are due, which makes delays, hangs and cuts
 * possible. Whatever asks for an answer must be followed by one Hear, or the next question would
 * get the wrong reply; so BeginFrame and EndFrame go in pairs.
 */
#include "tests/game/online/RemoteGame.h"

#include <fcntl.h>
#include <signal.h>
#include <spawn.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/app/Driver.h"
#include "engine/app/Program.h"
#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "game/account/line/BackendClient.h"
#include "game/start/Start.h"
#include "server/Connection.h"
#include "server/Server.h"

namespace {

// What the two processes say begins with one of these.
enum Kind : char {
	// Frame, Step, Sees and Ask are answered by one Done or Failed. Line, Closed and Dialled get
	// no answer; a game can send Line and Dialled before its Done.
	Line = 'l',
	Closed = 'c',
	Dialled = 'o',
	Frame = 'f',
	Step = 's',
	Sees = 'v',
	Ask = 'a',
	Done = 'd',
	Failed = 'x'
};

// A socket may take just part of the data, so this goes on with the rest. MSG_NOSIGNAL makes a
// dead peer an error to throw, where SIGPIPE would end the process.
void SendAll(int socket, const char* data, std::size_t size) {
	while (size > 0) {
		const ssize_t sent = ::send(socket, data, size, MSG_NOSIGNAL);
		if (sent <= 0) throw std::runtime_error("the other side is gone");
		data += sent;
		size -= static_cast<std::size_t>(sent);
	}
}

// One byte of kind, four of length, then the text: a step "press ok" takes 1 + 4 + 8 = 13 bytes.
// The length is in the machine's own byte order, as both ends run on it.
void Write(int socket, char kind, std::string_view text) {
	const auto size = static_cast<uint32_t>(text.size());
	std::string message(1, kind);
	message.append(reinterpret_cast<const char*>(&size), sizeof size).append(text);
	SendAll(socket, message.data(), message.size());
}

// The stream knows no bounds between messages, so a piece may come short. Zero bytes mean that the
// other side has closed, which in the game's process ends Main.
void ReadAll(int socket, char* data, std::size_t size) {
	while (size > 0) {
		const ssize_t got = ::recv(socket, data, size, 0);
		if (got <= 0) throw std::runtime_error("the other side is gone");
		data += got;
		size -= static_cast<std::size_t>(got);
	}
}

std::pair<char, std::string> Read(int socket) {
	char kind = 0;
	uint32_t size = 0;
	ReadAll(socket, &kind, 1);
	ReadAll(socket, reinterpret_cast<char*>(&size), sizeof size);
	std::string text(size, '\0');
	ReadAll(socket, text.data(), size);
	return {kind, std::move(text)};
}

// Code stands elsewhere in each process, but always as far from here.
void Landmark() {}
// Both processes must run the same executable. If Landmark is at 1000 here and the question at
// 1240, 240 is sent; with Landmark at 5000 there, Answer calls 5240.
std::intptr_t PlaceOf(RemoteGame::Question question) {
	return reinterpret_cast<std::intptr_t>(question) - reinterpret_cast<std::intptr_t>(&Landmark);
}

// --- in the game's process

class ConductedLink : public engine::Link {
public:
	// Dialled makes the test's side open a server connection for this link, or answer Closed while
	// the line is cut.
	explicit ConductedLink(int socket) : socket_(socket) {
		current = this;
		Write(socket_, Dialled, "");
	}
	~ConductedLink() override {
		// A newer link may have taken its place already, and must stay the current one.
		if (current == this) current = nullptr;
	}
	void Send(std::string text) override {
		if (open_) Write(socket_, Line, text);
	}
	void Poll() override {
		// The list is emptied before anything is handed on, so lines that arrive meanwhile wait
		// for the next poll. Lines come before the drop, and closed is called once at most, not at
		// all after Close.
		for (auto texts = std::exchange(waiting, {}); const auto& text : texts) {
			if (received) received(text);
		}
		if (std::exchange(dropped, false) && std::exchange(open_, false) && closed) closed("cut");
	}
	void Close() override { open_ = false; }
	bool IsOpen() const override { return open_; }

	std::vector<std::string> waiting;
	bool dropped = false;
	static inline ConductedLink* current = nullptr;

private:
	int socket_;
	bool open_ = true;
};

engine::Json Answer(engine::Driver& driver, char kind, const std::string& text) {
	if (kind == Sees) return driver.Shows(text);
	if (kind == Ask) {
		const engine::Json asked = engine::ParseJsonText(text);
		const auto place = reinterpret_cast<std::intptr_t>(&Landmark) + asked.at(0).get<std::intptr_t>();
		return reinterpret_cast<RemoteGame::Question>(place)(asked.at(1));
	}
	// Just a Step gets this far. "text lap" returns the label's text; other steps run as a script
	// and return null.
	if (text.starts_with("text ")) return driver.Text(text.substr(5));
	driver.RunScript(text);
	return nullptr;
}

}  // namespace

int RemoteGame::Main(int socket, const std::string& data) {
	engine::Files::SetDataFolder(data);
	engine::Log::OpenFile(std::filesystem::path(data) / "game.log");
	engine::ProgramOptions options;
	options.headless = options.developer = true;
	options.offscreen = getenv("CITY_TEST_PICTURES");  // then its steps can take pictures
	// Taken from the folder's name, which differs from game to game. The lowest bit is set, so the
	// seed is never zero.
	options.seed = std::hash<std::string>()(data) | 1;
	engine::Program program(options);
	engine::Clock::SetUtc(*engine::FromIso("2026-01-31T12:00:00Z"));
	// Set before Start is made, so that a line it opens already goes through the test.
	game::BackendClient::Connect([socket] { return std::make_unique<ConductedLink>(socket); });
	const game::Start start;
	engine::Driver driver(program);
	try {
		for (;;) {
			const auto [kind, text] = Read(socket);
			if (kind == Line) {
				if (ConductedLink::current) ConductedLink::current->waiting.push_back(text);
			} else if (kind == Closed) {
				if (ConductedLink::current) ConductedLink::current->dropped = true;
			} else if (kind == Frame) {
				program.Step(engine::Program::FrameSeconds);
				Write(socket, Done, "");
			} else {
				// A step that can't be done is reported and the loop goes on. Errors outside this
				// block, such as a closed socket, end the process.
				try {
					Write(socket, Done, engine::JsonText(Answer(driver, kind, text)));
				} catch (const std::exception& error) {
					Write(socket, Failed, error.what());
				}
			}
		}
	} catch (const std::exception&) {
		_exit(0);  // the test is over; nothing here is worth tidying up
	}
}

// --- in the test's

RemoteGame::RemoteGame(server::Server& server, std::string name) : name(std::move(name)), server_(server) {
	std::string folder = (std::filesystem::temp_directory_path() / "city-player-XXXXXX").string();
	folder_ = mkdtemp(folder.data());
	int sockets[2];
	// Closed on exec, so that one game doesn't inherit the sockets of another and keep them open.
	// The copy that dup2 makes for this game lacks the flag and survives.
	if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, sockets) != 0) throw std::runtime_error("no sockets");
	socket_ = sockets[0];
	constexpr int theirs = 100;
	posix_spawn_file_actions_t actions;
	posix_spawn_file_actions_init(&actions);
	posix_spawn_file_actions_adddup2(&actions, sockets[1], theirs);
	if (!getenv("CITY_TEST_LOUD")) posix_spawn_file_actions_addopen(&actions, STDERR_FILENO, "/dev/null", O_WRONLY, 0);
	const std::string program = std::filesystem::read_symlink("/proc/self/exe");
	const std::string number = std::to_string(theirs);
	const char* arguments[] = {program.c_str(), "--game", number.c_str(), folder_.c_str(), nullptr};
	const int failed =
		posix_spawn(&process_, program.c_str(), &actions, nullptr, const_cast<char**>(arguments), environ);
	posix_spawn_file_actions_destroy(&actions);
	// With a copy of the game's end still open here, reading would block for good once the game
	// had died.
	close(sockets[1]);
	if (failed) throw std::runtime_error("the game can't be started");
}

RemoteGame::~RemoteGame() {
	Kill();
	std::filesystem::remove_all(folder_);
}

// Can run twice, by a test and then by the destructor: what is already closed or ended is skipped.
// Waiting for the process leaves no zombie behind.
void RemoteGame::Kill() {
	connection_.reset();
	toGame_.clear();
	toServer_.clear();
	if (socket_ >= 0) close(std::exchange(socket_, -1));
	if (!process_) return;
	kill(process_, SIGKILL);
	waitpid(std::exchange(process_, 0), nullptr, 0);
}

void RemoteGame::Say(char kind, std::string_view text) {
	Write(socket_, kind, text);
}

void RemoteGame::Connect() {
	// The old connection goes together with its queued lines, so that none of them reaches the new
	// one.
	connection_.reset();
	toServer_.clear();
	toGame_.clear();
	if (cut_) return Say(Closed);
	connection_ = std::make_unique<server::Connection>(server_, [this](std::string text) {
		toGame_.push_back({Due(), std::move(text)});
	});
}

void RemoteGame::Cut(bool cut) {
	cut_ = cut;
	// Cut(false) merely lets the next dial succeed; the game has to dial again by itself.
	if (!cut || !connection_) return;
	connection_.reset();
	toServer_.clear();
	toGame_.clear();
	Say(Closed);
}

std::string RemoteGame::Hear() {
	for (;;) {
		auto [kind, text] = Read(socket_);
		if (kind == Done) return text;
		if (kind == Failed) throw std::runtime_error(name + ": " + text);
		if (kind == Dialled) Connect();
		if (kind == Line && connection_) toServer_.push_back({Due(), std::move(text)});
	}
}

void RemoteGame::BeginFrame() {
	if (!process_) return;
	++now_;
	// Just the front is looked at, so lines keep their order even when the delay shrinks. Those
	// stamped during a hang share one due frame and go out together.
	for (; !toGame_.empty() && toGame_.front().due <= now_; toGame_.pop_front()) Say(Line, toGame_.front().text);
	Say(Frame);
}

void RemoteGame::EndFrame() {
	if (!process_) return;
	Hear();
	// Without delay a line is due in the frame it was sent and reaches the server now. The reply
	// waits for the next BeginFrame.
	while (connection_ && !toServer_.empty() && toServer_.front().due <= now_) {
		const std::string text = std::move(toServer_.front().text);
		toServer_.pop_front();
		connection_->Receive(text);
	}
}

void RemoteGame::Do(std::string_view step) {
	Say(Step, step);
	Hear();
}

bool RemoteGame::Sees(std::string_view what) {
	Say(::Sees, what);
	return Hear() == "true";
}

std::string RemoteGame::Text(std::string_view label) {
	Say(Step, "text " + std::string(label));
	return engine::ParseJsonText(Hear()).get<std::string>();
}

engine::Json RemoteGame::Ask(Question question, const engine::Json& with) {
	Say(::Ask, engine::JsonText(engine::Json::array({PlaceOf(question), with})));
	return engine::ParseJsonText(Hear());
}
