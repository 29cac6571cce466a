#include "game/account/line/BackendClient.h"

#include <charconv>
#include <random>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "rules/Protocol.h"

namespace game {

namespace {

constexpr double SecondsBetweenDials = 1;
// So long a call waits for a line. Later its answer would surprise a player who has given it up.
constexpr double Patience = 10;

}  // namespace

void BackendClient::Connect(Dial dial) {
	BackendClient& client = Get();
	client.dial_ = std::move(dial);
	client.run_ = fmt::format("{:08x}-", std::random_device()());
	client.link_.reset();
	client.Open();
}

void BackendClient::Send(std::string call, engine::Json record, std::string session, OnResult onResult,
						 OnError onError) {
	const unsigned number = ++count_;
	const bool hasSession = !session.empty();
	const rules::protocol::Request request{run_ + std::to_string(number), std::move(call), std::move(session),
										   std::move(record)};
	Pending& pending = pending_[number];
	pending = {engine::ToJsonText(request), engine::Clock::RealNow(), std::move(onResult), std::move(onError),
			   hasSession};
	if (link_) link_->Send(pending.text);
}

void BackendClient::Relay(const std::string& text) {
	if (IsOpen()) link_->Send(">" + text);
}

void BackendClient::BeginFrame() {
	if (!link_ && dial_ && engine::Clock::RealNow() >= nextDial_) Open();
	if (link_) link_->Poll();
	if (dropped_) {
		dropped_ = false;
		link_.reset();
		nextDial_ = engine::Clock::RealNow() + SecondsBetweenDials;
		Lost();
	}
	if (!IsOpen()) return GiveUpOld();
	lastOpen_ = engine::Clock::RealNow();
	complaint_.clear();
}

void BackendClient::Open() {
	link_ = dial_();
	link_->received = [this](const std::string& text) { Receive(text); };
	link_->closed = [this](const std::string& reason) {
		if (std::exchange(complaint_, reason) != reason)
			engine::Log::Info("The line to the backend closed: {}", reason);
		dropped_ = true;
	};
	for (const auto& [number, pending] : pending_) link_->Send(pending.text);
	Opened();
}

void BackendClient::Receive(const std::string& text) {
	if (text.starts_with('<')) return Relayed(text.substr(1));
	rules::protocol::Answer answer;
	try {
		const engine::Json json = engine::ParseJsonText(text);
		if (json.contains("event")) {
			rules::protocol::Push push;
			engine::ReadJson(json, push);
			return Pushed(push);
		}
		engine::ReadJson(json, answer);
	} catch (const engine::JsonError& error) {
		return engine::Log::Error("The backend said what can't be read: {}", error.what());
	}

	unsigned number = 0;
	if (answer.id.starts_with(run_))
		std::from_chars(answer.id.data() + run_.size(), answer.id.data() + answer.id.size(), number);
	auto pending = pending_.extract(number);
	if (pending.empty()) return;
	if (answer.result) return pending.mapped().onResult(*answer.result);
	const auto error = answer.error.value_or(rules::protocol::Error{});
	if (!WaitForSession(number, pending.mapped(), error)) pending.mapped().onError(error);
}

// A backend that was down for long, or went back to a copy, has forgotten who we are.
bool BackendClient::WaitForSession(unsigned number, Pending& pending, const rules::protocol::Error& error) {
	if (error.code != rules::protocol::ErrorCode::NotSignedIn || !pending.hasSession || !SignInAgain) return false;
	const bool first = refused_.empty();
	pending.hasSession = false;  // once is enough
	refused_.emplace(number, std::move(pending));
	if (first) SignInAgain([this](const std::string& session) { GoOn(session); });
	return true;
}

void BackendClient::GoOn(const std::string& session) {
	for (auto& [number, pending] : std::exchange(refused_, {})) {
		if (session.empty()) {
			pending.onError({401, rules::protocol::ErrorCode::NotSignedIn, "Sign in first", std::string()});
			continue;
		}
		auto request = engine::ParseJson<rules::protocol::Request>(pending.text);
		request.session = session;
		pending.text = engine::ToJsonText(request);
		pending.asked = engine::Clock::RealNow();
		if (link_) link_->Send(pending.text);
		pending_[number] = std::move(pending);
	}
}

void BackendClient::GiveUpOld() {
	const double latest = engine::Clock::RealNow() - Patience;
	while (lastOpen_ <= latest && !pending_.empty() && pending_.begin()->second.asked <= latest) {
		auto pending = pending_.extract(pending_.begin());
		pending.mapped().onError(
			{503, rules::protocol::ErrorCode::Unavailable, "The backend can't be reached", std::string()});
	}
}

}  // namespace game
