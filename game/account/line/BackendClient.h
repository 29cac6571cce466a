#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "engine/net/Link.h"
#include "engine/scene/World.h"

namespace rules::protocol {
struct Error;
struct Push;
}  // namespace rules::protocol

namespace game {

// The game's line to its backend: sends calls, hands out their answers and passes on what the backend says unasked.
// A line that drops is replaced, and what was under way is asked again under the same id, so nothing happens twice. So
// is what the backend refuses because it no longer knows the session.
//   BackendClient::Connect([&server] { return std::make_unique<server::LocalLink>(server); });
// Ask through PlayFabBridge, which knows the records of the calls.
class BackendClient : public engine::System {
public:
	using Dial = std::function<std::unique_ptr<engine::Link>()>;

	// Once a world exists. `dial` makes a new line whenever one is needed.
	static void Connect(Dial dial);
	static BackendClient& Get() { return engine::World::Current().Use<BackendClient>(); }

	// One of the two is called on a later frame, never from in here.
	using OnResult = std::function<void(const engine::Json& result)>;
	using OnError = std::function<void(const rules::protocol::Error& error)>;
	void Send(std::string call, engine::Json record, std::string session, OnResult onResult, OnError onError);

	// Signs the player in again and tells the new session; an empty one when that failed.
	using OnSession = std::function<void(const std::string& session)>;
	std::function<void(OnSession)> SignInAgain;

	// To those who are in a room with the player: see rules/Protocol.h. Lost without a word while the line is down.
	void Relay(const std::string& text);
	engine::Event<const std::string&> Relayed;  // from them

	bool IsOpen() const { return link_ && link_->IsOpen(); }
	engine::Event<> Opened;  // a new line: what was subscribed on the last one must be asked for again
	engine::Event<> Lost;
	engine::Event<const rules::protocol::Push&> Pushed;

private:
	struct Pending {
		std::string text;
		double asked;
		OnResult onResult;
		OnError onError;
		bool hasSession;
	};

	void BeginFrame() override;
	void Open();
	void Receive(const std::string& text);
	void GiveUpOld();
	bool WaitForSession(unsigned number, Pending& pending, const rules::protocol::Error& error);
	void GoOn(const std::string& session);

	Dial dial_;
	std::unique_ptr<engine::Link> link_;
	bool dropped_ = false;
	double nextDial_ = 0;
	double lastOpen_ = 0;
	std::string complaint_;  // why the line closed last; the log hears of it once
	std::string run_;        // what this run's ids begin with
	unsigned count_ = 0;
	std::map<unsigned, Pending> pending_;  // in the order of asking
	std::map<unsigned, Pending> refused_;  // until the player is signed in again
};

}  // namespace game
