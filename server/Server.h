#pragma once

#include "engine/base/DateTime.h"
#include "rules/Protocol.h"
#include "server/Allowances.h"
#include "server/Crowd.h"
#include "server/Database.h"
#include "server/Rooms.h"
#include "server/Title.h"

#include <filesystem>
#include <functional>
#include <random>
#include <set>
#include <string>
#include <string_view>

namespace server {

class Call;
class Connection;

struct ServerOptions {
	std::filesystem::path database;  // empty: in memory
	std::filesystem::path content = "content/backend";
	std::function<engine::Utc()> clock;  // the system's when empty
	uint64_t seed = 0;                   // 0: a new one each time
	bool lasting = false;                // answers wait for the disk: not even a power cut loses what they told
	bool trustsClock = true;             // even when something was stored later than it says
	bool developer = false;              // grants what only a developer may ask for, as often as they like
	// One player has it to themselves: there are no seasons to win.
	bool isOwnCity = false;
	Limits limits{};
};

// What tests do to the lines into this process, to see how the game bears it.
struct Trouble {
	std::chrono::milliseconds delay{0};  // of every answer, by the server's clock
	int refusals = 0;                    // so many requests get an "unavailable" and do nothing
	int lostRequests = 0;                // so many requests never arrive, and their line drops
	int lostAnswers = 0;                 // so many are carried out, but the line drops before the answer
	bool unreachable = false;            // new lines aren't accepted and open ones drop
	bool frozen = false;                 // it takes nothing and says nothing, and all lines stay open
	int untaken = 0;                     // requests that came while it was
};

// The game's hosted backend: accounts and what belongs to them, the catalogue, cloud functions, realtime messages.
// Every request is one transaction. All of it runs on one thread.
class Server {
public:
	using Options = ServerOptions;

	explicit Server(Options options);

	// Stores what was done and sends all answers that wait for it.
	void Deliver();
	std::size_t Waiting() const { return waiting_.size(); }

	// All other lines of the account that has signed in at this one, once that is stored.
	void TellOthers(const Connection& line, const rules::protocol::Push& push);
	// Players whose lines are present on the channel.
	std::set<std::string> Present(const std::string& channel) const;

	engine::Utc Now() const { return options_.clock(); }
	const Options& GetOptions() const { return options_; }
	const Title& GetTitle() const { return title_; }
	Database& GetDatabase() { return database_; }

	Allowances allowances;
	Crowd crowd;
	Rooms rooms;
	Trouble trouble;

private:
	friend Connection;

	// Never throws: whatever comes in gets an answer, and what can't be read gets a refusal.
	void Answer(Connection& connection, std::string_view text);
	std::string Carry(Connection& connection, const rules::protocol::Request& request);
	std::string CarryOnce(Connection& connection, const rules::protocol::Request& request);
	void RequireClock();
	void Withdraw(const DatabaseError& error);
	rules::protocol::Error Explain(const DatabaseError& error);
	void Complain(std::string complaint);
	void Publish(const Call& call);
	void Forget(engine::Utc now);
	bool MayHaveForgotten(engine::Utc since);
	bool IsLate(const std::string& session);

	Options options_;
	Title title_;
	Database database_;
	std::mt19937_64 random_;
	std::set<Connection*> connections_;

	struct Message {
		Connection* connection;  // null when it closed meanwhile
		std::string text;
		std::string request;  // its id
		bool isAnswer;
	};
	std::vector<Message> waiting_;
	std::string complaint_;  // the last one in the log, and when
	engine::Utc complained_;
	int kept_ = 0;  // answers since the last Forget()
};

}  // namespace server
