/*
 * Runs a server inside the test process and lets a test play a connected player. A request goes
 * out as JSON over a local link, which is polled until an answer is there; whatever comes in is
 * sorted into room talk, pushes and answers. A login leaves its session ticket in the account, and
 * Send puts that ticket into each later request, so logging in comes before anything that needs a
 * session.
 */
#pragma once

#include "rules/Requests.h"
#include "server/LocalLink.h"
#include "server/Server.h"

#include <gtest/gtest.h>

// A server whose clock stands still until it is moved.
struct TestServer {
	// The clock captures the address of this object, so a TestServer has to stay where it was
	// built.
	explicit TestServer(std::filesystem::path database = {}, bool developer = false, const server::Limits& limits = {})
		: server({.database = std::move(database),
				  .clock = [this] { return now; },
				  .seed = 7,
				  .developer = developer,
				  .limits = limits}) {}

	// Stands before the server because members are built in order, and the server's clock reads
	// it.
	engine::Utc now = *engine::FromIso("2026-01-31T12:00:00Z");
	server::Server server;
};

// Somebody who talks to the server the way the game does.
class Guest {
public:
	explicit Guest(server::Server& server) : server_(server) { Connect(); }
	explicit Guest(TestServer& test) : Guest(test.server) {}
	Guest(server::Server& server, const std::string& device) : Guest(server) { LogIn(device); }
	Guest(TestServer& test, const std::string& device) : Guest(test.server, device) {}

	// Only the link is new. The account, the pushes and what was heard stay, so a test can drop a
	// line and come back.
	void Connect() {
		link_ = std::make_unique<server::LocalLink>(server_);
		link_->received = [this](const std::string& text) {
			// Room talk isn't JSON, so it is taken out before the parser sees it.
			if (text.starts_with('<')) return heard.push_back(text);
			const auto json = engine::ParseJsonText(text);
			(json.contains("id") ? answers_ : pushes).push_back(json);
		};
	}

	void LogIn(const std::string& device) {
		rules::protocol::LoginWithCustomId login;
		login.customId = device;
		account = Ask(login);
	}

	// The answer as it came: with a result or an error.
	rules::protocol::Answer Send(const std::string& call, engine::Json record, std::string id = {}) {
		if (id.empty()) id = std::to_string(++count_);
		return SendText(engine::JsonText(
			{{"id", id}, {"call", call}, {"session", account.sessionTicket}, {"record", std::move(record)}}));
	}
	rules::protocol::Answer SendText(const std::string& text) {
		// Answers to earlier requests go first, so that back() can't be one of them.
		answers_.clear();
		link_->Send(text);
		// Three polls at most: a request that gets no answer ends in an empty Answer and doesn't
		// hang the test.
		for (int i = 0; i < 3 && answers_.empty(); ++i) link_->Poll();
		rules::protocol::Answer answer;
		if (!answers_.empty()) engine::ReadJson(answers_.back(), answer);
		return answer;
	}

	template <class Request>
	typename Request::Answer Ask(const Request& request) {
		const auto answer = Send(std::string(engine::TypeName<Request>()), engine::ToJson(request));
		EXPECT_TRUE(answer.result) << engine::TypeName<Request>() << ": "
								   << (answer.error ? answer.error->message : "no answer");
		typename Request::Answer result{};
		if (answer.result) engine::ReadJson(*answer.result, result);
		return result;
	}
	// The error's code, or 0 when it was granted.
	template <class Request>
	rules::protocol::ErrorCode Refused(const Request& request) {
		const auto answer = Send(std::string(engine::TypeName<Request>()), engine::ToJson(request));
		return answer.error ? answer.error->code : rules::protocol::ErrorCode{};
	}

	// A cloud function's record.
	template <class Result, class Request>
	Result Run(const std::string& function, const Request& request) {
		// Two things can fail here. Ask checks that the call was granted, and the function's own
		// result is checked after it.
		const auto answer =
			Ask(rules::protocol::ExecuteFunction{function, engine::ToJson(request, {.enumNames = true})});
		Result result{};
		EXPECT_TRUE(answer.functionResult) << function;
		if (answer.functionResult) engine::ReadJson(*answer.functionResult, result);
		return result;
	}

	std::map<std::string, int> Balances() { return Ask(rules::protocol::GetUserInventory{}).currencies; }
	void Poll() { link_->Poll(); }

	rules::protocol::LoginResult account;
	std::vector<engine::Json> pushes;
	std::vector<std::string> heard;  // in rooms
	std::unique_ptr<server::LocalLink> link_;

private:
	server::Server& server_;
	std::vector<engine::Json> answers_;
	int count_ = 0;
};

template <class T>
T Stored(Guest& guest, const char* key) {
	// The stored value is JSON text itself, so it is parsed once more.
	return engine::ParseJson<T>(guest.Ask(rules::protocol::GetPlayerInfo{}).readOnlyData.at(key).value);
}

inline rules::ClaimRequest Claim(rules::ClaimType type) {
	rules::ClaimRequest request;
	request.claimType = static_cast<int>(type);
	return request;
}
