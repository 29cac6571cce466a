/*
 * Joins a player to a hub over the shared BackendClient and passes on the pushes meant for them.
 * Init hooks into the client's events; each opened line starts a Join, and a lost one makes it
 * void. The counter line_ ties these together: a Join goes on only while its own number is the
 * current one.
 */
#include "game/account/line/AblyPubSubAdapter.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/account/line/PlayFabLogin.h"
#include "rules/Messages.h"

namespace game {

using namespace rules::protocol;

void AblyPubSubAdapter::Init(std::string hubName, MessageReceived callback) {
	hub = std::move(hubName);
	messageReceivedCallback = std::move(callback);
	// Id and ticket are copied, so Leave and later joins still use those of the player who was
	// signed in at Init.
	player_ = PlayFabLogin::LoggedInPlayer->PlayFabId;
	session_ = PlayFabLogin::LoggedInPlayer->SessionTicket;

	BackendClient& client = BackendClient::Get();
	client.Pushed.Add(this, &AblyPubSubAdapter::Receive);
	client.Lost.Add(this, &AblyPubSubAdapter::LoseLine);
	client.Opened.Add(this, [this] { Join(); });
	// A line that is open already won't announce itself again.
	if (client.IsOpen()) Join();
}

// For as long as this line lasts: the next one is joined anew.
engine::Task<> AblyPubSubAdapter::Join() {
	constexpr double betweenTries = 2;  // seconds
	const int line = ++line_;
	for (; line == line_; co_await engine::RealSeconds(betweenTries)) {
		const Subscribe subscribe{hub, {hub, player_}};
		const EnterPresence enter{hub};
		try {
			co_await PlayFabBridge::AsyncPlayFabMethod(subscribe, session_);
			co_await PlayFabBridge::AsyncPlayFabMethod(enter, session_);
		} catch (const std::exception& error) {
			engine::Log::Warning("Realtime messages are not connected: {}", error.what());
			// Goes to the loop's wait, then compares the numbers again. If Join began as 3 and the
			// line was lost meanwhile, line_ is at least 4 and the tries end.
			continue;
		}
		// The line may have gone while the answers were awaited; connected_ must not be set for it
		// then.
		if (line != line_) co_return;
		connected_ = true;
		engine::Log::Debug("Realtime messages are connected");
		co_return;
	}
}

void AblyPubSubAdapter::LoseLine() {
	++line_;
	connected_ = false;
}

void AblyPubSubAdapter::Leave() {
	BackendClient& client = BackendClient::Get();
	client.Opened.RemoveAll(this);
	client.Lost.RemoveAll(this);
	client.Pushed.RemoveAll(this);
	// Also ends a Join that is still trying. The two calls below ignore their answers, as nobody
	// waits for them.
	LoseLine();
	const engine::Json channel{{"channel", hub}};
	for (const char* call : {"LeavePresence", "Unsubscribe"}) {
		client.Send(
			call, channel, session_, [](const engine::Json&) {}, [](const Error&) {});
	}
}

engine::Task<std::vector<std::string>> AblyPubSubAdapter::Present() {
	// Callers who ask while a request is under way share its task, so many friends looked up
	// together cost one request.
	if (!present_.IsValid() || present_.IsDone()) present_ = AskWhoIsPresent();
	return present_;
}

engine::Task<std::vector<std::string>> AblyPubSubAdapter::AskWhoIsPresent() const {
	const GetPresence request{hub};
	PresenceMembers members = co_await PlayFabBridge::AsyncPlayFabMethod(request, session_);
	co_return std::move(members.clientIds);
}

void AblyPubSubAdapter::Receive(const Push& push) {
	// A push named after the hub is for everyone on it, one named after the player for them alone.
	if (push.channel != hub || (push.name != hub && push.name != player_)) return;
	try {
		const engine::Json data = engine::ParseJsonText(push.data);
		if (data.is_null()) return;
		rules::PubSubMessage message;
		engine::ReadJson(data, message);
		// Replaces whatever time the data carried with that of arrival.
		message.timestamp = engine::Clock::UtcNow();
		messageReceivedCallback(message);
	} catch (const std::exception& error) {
		engine::Log::Error("A message was dropped: {}", error.what());
	}
}

}  // namespace game
