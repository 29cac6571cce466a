/*
 * Carries texts between a game and a server in one process through two queues. Send() only fills
 * sent_, and the connection's answers only fill deliveries_; Poll() empties both and is where the
 * callbacks run. On the way Carry() applies what the server's trouble asks for, one count per
 * text.
 */
#include "server/LocalLink.h"

#include "server/Connection.h"
#include "server/Server.h"

namespace server {

LocalLink::LocalLink(Server& server) : server_(server) {
	// The delay is added when the answer is queued, so a change of it later doesn't move what
	// already waits.
	connection_ = std::make_unique<Connection>(server, [this](std::string text) {
		deliveries_.push_back({server_.Now() + server_.trouble.delay, std::move(text)});
	});
}

LocalLink::~LocalLink() = default;

void LocalLink::Send(std::string text) {
	if (server_.trouble.frozen) ++server_.trouble.untaken;
	if (IsOpen()) sent_.push_back(std::move(text));
}

// First hands over what is there, then lets the server work: so an answer is at least one Poll() away.
void LocalLink::Poll() {
	if (server_.trouble.frozen) return;
	if (IsOpen() && server_.trouble.unreachable) Drop("the server can't be reached");

	const engine::Utc now = server_.Now();
	// Counted beforehand, so what a callback adds waits for the next Poll(). The callback may also
	// close the line and clear the queue, hence the second look at it.
	for (std::size_t left = deliveries_.size(); left > 0 && !deliveries_.empty() && deliveries_.front().due <= now;
		 --left) {
		const std::string text = std::move(deliveries_.front().text);
		deliveries_.pop_front();
		if (received) received(text);
	}
	for (std::size_t left = sent_.size(); left > 0 && IsOpen() && !sent_.empty(); --left) {
		const std::string text = std::move(sent_.front());
		sent_.pop_front();
		Carry(text);
	}
	if (!dropped_.empty()) {
		// Emptied before the call, so one drop is told once.
		const std::string reason = std::exchange(dropped_, {});
		if (closed) closed(reason);
	}
}

void LocalLink::Carry(const std::string& text) {
	Trouble& trouble = server_.trouble;
	if (trouble.refusals > 0) {
		--trouble.refusals;
		std::string id;
		try {
			id = engine::ParseJson<rules::protocol::Request>(text).id;
		} catch (const std::exception&) {
			// Refused without its id, then.
		}
		const rules::protocol::Error error{503, rules::protocol::ErrorCode::Unavailable, "Try again later", ""};
		return connection_->Send(engine::JsonText({{"id", id}, {"error", engine::ToJson(error)}}));
	}
	if (trouble.lostRequests > 0) {
		--trouble.lostRequests;
		return Drop("the line dropped");
	}
	if (trouble.lostAnswers > 0) {
		--trouble.lostAnswers;
		// Here the connection still gets the request and only the answer is lost; above, it never
		// sees the request.
		connection_->Take(text);
		Drop("the line dropped");
		return server_.Deliver();
	}
	connection_->Receive(text);
}

void LocalLink::Drop(const std::string& reason) {
	// Close() also clears dropped_, so the reason has to be set after it.
	Close();
	dropped_ = reason;
}

void LocalLink::Close() {
	connection_.reset();
	sent_.clear();
	deliveries_.clear();
	dropped_.clear();
}

}  // namespace server
