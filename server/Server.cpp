#include "server/Server.h"

#include "engine/base/Log.h"
#include "engine/base/Sha256.h"
#include "rules/Messages.h"
#include "server/Call.h"
#include "server/Connection.h"
#include "server/Registry.h"

namespace server {

using rules::protocol::Error;
using rules::protocol::ErrorCode;

namespace {

constexpr std::chrono::hours AnswersAreKept{1};  // of service
constexpr std::chrono::hours SessionsAreKept{24 * 90};
const rules::protocol::Push Outdated{"outdated", "", "", ""};

// A picture says so at its beginning; everything else is short.
std::size_t LongestMessage(std::string_view text, const Limits& limits) {
	const bool isPicture = text.substr(0, 300).find("\"UploadPicture\"") != std::string_view::npos;
	return isPicture ? limits.longestPicture : limits.longestMessage;
}

std::string Refuse(const std::string& id, const Error& error) {
	return engine::JsonText({{"id", id}, {"error", engine::ToJson(error)}});
}

// Which of the cloud functions, when it is one.
std::string NameOf(const rules::protocol::Request& request) {
	const bool isFunction = request.record.is_object() && request.record.contains("functionName");
	return isFunction ? engine::JsonText(request.record["functionName"]) : request.call;
}

uint64_t NewSeed() {
	std::random_device device;
	return (uint64_t{device()} << 32) | device();
}

}  // namespace

Server::Server(Options options)
	: options_(std::move(options)),
	  title_(options_.content),
	  database_(options_.database),
	  random_(options_.seed ? options_.seed : NewSeed()) {
	if (!options_.clock)
		options_.clock = [] {
			return std::chrono::time_point_cast<std::chrono::microseconds>(std::chrono::system_clock::now());
		};
	// Answers that are stored together wait together. A game's own backend doesn't: it would hold up frames, and what
	// is done reaches the disk two seconds later.
	if (options_.lasting) database_.Do("PRAGMA synchronous=FULL");
	if (!options_.trustsClock) RequireClock();
	Forget(Now());
}

// One that goes wrong while the machine is off would end days and seasons twice, with all their rewards.
void Server::RequireClock() {
	auto last = database_.Ask("SELECT given FROM answers ORDER BY id DESC LIMIT 1");
	if (!last.Next()) return;
	const engine::Utc given{std::chrono::microseconds(last.Integer(0))};
	if (given > Now() + rules::Energy::ClockDrift)
		throw std::runtime_error(
			fmt::format("This machine's clock says {}, but players were here at {}. Set it right; or, if that one was "
						"wrong, start with --clock-is-right.",
						engine::ToIso(Now()), engine::ToIso(given)));
}

void Server::Answer(Connection& connection, std::string_view text) {
	rules::protocol::Request request;
	std::string answer;
	try {
		if (text.size() > LongestMessage(text, options_.limits))
			throw Refusal("The message is too large", ErrorCode::BadRequest);
		request = Outside::Read<rules::protocol::Request>(text, options_.limits);
		if (request.id.size() > options_.limits.longestId) {
			request.id.clear();
			throw Refusal("The id is too long", ErrorCode::BadRequest);
		}
		answer = Carry(connection, request);
	} catch (const Refusal& refusal) {
		answer = Refuse(request.id, refusal.error);
	} catch (const DatabaseError& error) {
		answer = Refuse(request.id, Explain(error));
		// A full disk undoes what waits, too.
		if (error.reason != DatabaseError::Reason::Busy && !database_.HasBegun()) Withdraw(error);
	} catch (const std::exception& error) {
		Complain(fmt::format("{} of account {} failed: {}", NameOf(request), connection.account, error.what()));
		answer = Refuse(request.id, {500, ErrorCode::Fault, "The backend made a mistake; try again later", ""});
	}
	waiting_.push_back({&connection, std::move(answer), std::move(request.id), true});
}

void Server::Deliver() {
	try {
		if (database_.HasBegun()) database_.Commit();
	} catch (const DatabaseError& error) {
		Withdraw(error);
		database_.Rollback();
	}
	for (auto& message : std::exchange(waiting_, {}))
		if (message.connection) message.connection->send_(std::move(message.text));
}

// Nothing of what was to be told has happened.
void Server::Withdraw(const DatabaseError& error) {
	const Error told = Explain(error);
	for (Message& message : waiting_) {
		if (message.isAnswer)
			message.text = Refuse(message.request, told);
		else
			message.connection = nullptr;
	}
}

// To the log, though not over and over.
void Server::Complain(std::string complaint) {
	const engine::Utc now = Now();
	if (complaint_ == complaint && now - complained_ < std::chrono::minutes(1)) return;
	engine::Log::Error("{}", complaint);
	complaint_ = std::move(complaint);
	complained_ = now;
}

// What the player is told; the log says more.
Error Server::Explain(const DatabaseError& error) {
	using Reason = DatabaseError::Reason;
	const char* advice = error.reason == Reason::Busy ? ". Another program has locked it: end that one."
						 : error.reason == Reason::Damaged
							 ? ". Start the server again: it goes back to the latest copy."
							 : "";
	Complain(fmt::format("{}: {}{}", options_.database.string(), error.what(), advice));
	if (error.reason == Reason::Busy) return {503, ErrorCode::Unavailable, "The backend is busy; try again later", ""};
	if (error.reason == Reason::Full) return {507, ErrorCode::NotStored, "The backend has no room to store this", ""};
	return {500, ErrorCode::Fault, "The backend could not store this", ""};
}

std::string Server::Carry(Connection& connection, const rules::protocol::Request& request) {
	try {
		return CarryOnce(connection, request);
	} catch (const DatabaseError& error) {
		if (error.reason != DatabaseError::Reason::Busy) throw;
	}
	// Nothing of what waits has written yet, or the file would be ours.
	database_.Rollback();
	database_.BeginToWrite();
	return CarryOnce(connection, request);
}

std::string Server::CarryOnce(Connection& connection, const rules::protocol::Request& request) {
	const Registry::Entry* entry = Registry::FindCall(request.call);
	if (!entry) throw Refusal("There is no call \"" + request.call + "\"", ErrorCode::NotFound, 404);

	if (!database_.HasBegun()) database_.Begin();
	Database::Step step(database_);
	const engine::Utc now = Now();
	std::optional<int64_t> account;
	if (!request.session.empty()) {
		auto row = database_.Ask("SELECT account FROM sessions WHERE ticket = ?", engine::Sha256(request.session));
		if (row.Next()) account = row.Integer(0);
	}
	if (account) connection.account = *account;
	if (account && !request.id.empty()) {
		auto row = database_.Ask("SELECT answer FROM answers WHERE account = ? AND request = ?", *account, request.id);
		if (row.Next()) return row.Text(0);
		if (request.since && MayHaveForgotten(*request.since))
			throw Refusal("Nobody knows any more whether this was done", ErrorCode::Unavailable, 503);
	}

	Call call(database_, title_, connection, random_, now, request.session, options_.developer);
	if (account) call.SignIn(*account);
	if (!entry->open) call.Caller();
	const int64_t before = database_.Changes();
	const engine::Json result = entry->handler(call, request.record);
	call.Save();

	std::string answer = engine::JsonText({{"id", request.id}, {"result", result}});
	// Nothing changed, or only a new session came of it: to answer the same request twice does no harm.
	const bool isChange = database_.Changes() != before && account && !entry->open;
	if (isChange && !request.id.empty()) {
		database_.Do("INSERT INTO answers(account, request, answer, given) VALUES(?, ?, ?, ?)", *account, request.id,
					 answer, now.time_since_epoch().count());
		if (++kept_ >= 1000) Forget(now);
	}
	const bool isLate = isChange && request.since && IsLate(request.session);
	step.Keep();
	Publish(call);
	if (isLate) TellOthers(connection, Outdated);
	return answer;
}

// The player has gone on in another game since.
bool Server::IsLate(const std::string& session) {
	auto later = database_.Ask(
		"SELECT 1 FROM sessions AS own JOIN sessions AS other ON other.account = own.account "
		"WHERE own.ticket = ? AND other.began > own.began",
		engine::Sha256(session));
	return later.Next();
}

void Server::Publish(const Call& call) {
	for (const auto& message : call.Messages()) {
		const rules::protocol::Push push{"message", rules::InfluencerChannel, message.player, message.text};
		const std::string text = engine::ToJsonText(push);
		for (Connection* connection : connections_) {
			const auto names = connection->subscriptions.find(push.channel);
			if (names != connection->subscriptions.end() && names->second.contains(push.name))
				waiting_.push_back({connection, text, {}, false});
		}
	}
}

void Server::TellOthers(const Connection& line, const rules::protocol::Push& push) {
	for (Connection* other : connections_) {
		if (other != &line && other->account == line.account)
			waiting_.push_back({other, engine::ToJsonText(push), {}, false});
	}
}

std::set<std::string> Server::Present(const std::string& channel) const {
	std::set<std::string> players;
	for (const Connection* connection : connections_)
		if (const auto found = connection->presence.find(channel); found != connection->presence.end())
			players.insert(found->second);
	return players;
}

void Server::Forget(engine::Utc now) {
	kept_ = 0;
	// They stand in the order in which they were given. A server that was down for long may still be asked for the
	// last. One that is older stays, and tells up to when they are forgotten.
	database_.Do(
		"DELETE FROM answers WHERE id < (SELECT id FROM answers WHERE given >= "
		"(SELECT min(given, ?) FROM answers ORDER BY id DESC LIMIT 1) - ? ORDER BY id LIMIT 1) - 1",
		now.time_since_epoch().count(), engine::Utc::duration(AnswersAreKept).count());
	database_.Do("DELETE FROM sessions WHERE began < ?", (now - SessionsAreKept).time_since_epoch().count());
}

bool Server::MayHaveForgotten(engine::Utc since) {
	auto oldest = database_.Ask("SELECT id, given FROM answers ORDER BY id LIMIT 1");
	const bool hasForgotten = oldest.Next() && oldest.Integer(0) > 1;
	return hasForgotten &&
		   since - rules::Energy::ClockDrift < engine::Utc(std::chrono::microseconds(oldest.Integer(1)));
}

}  // namespace server
