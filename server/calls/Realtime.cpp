/*
 * Keeps, on the caller's connection, the names it listens to for a channel and the id it is
 * present under, and asks the server who is present. Listening, entering and listing first compare
 * the channel with the one there is. The two that end something just erase by key, so an unknown
 * channel changes nothing there.
 */
#include "server/Call.h"
#include "server/Connection.h"
#include "server/Server.h"

// Who listens to messages, and who is there.
namespace server {

namespace {

using namespace rules::protocol;

void CheckChannel(const std::string& channel) {
	if (channel != rules::InfluencerChannel) throw Refusal("There is no such channel", ErrorCode::NotFound, 404);
}

Done Listen(Call& call, const Subscribe& request) {
	CheckChannel(request.channel);
	for (const auto& name : request.names)
		if (name != rules::InfluencerChannel && name != call.Caller().Id())
			throw Refusal("Messages to others aren't for you");
	// Replaces the channel's earlier names instead of adding to them. It comes after the loop, so
	// a request with one refused name leaves the old subscription whole.
	call.connection.subscriptions[request.channel] = {request.names.begin(), request.names.end()};
	return {};
}
const Serves listen{Listen};

Done StopListening(Call& call, const Unsubscribe& request) {
	call.connection.subscriptions.erase(request.channel);
	return {};
}
const Serves stopListening{StopListening};

Done Enter(Call& call, const EnterPresence& request) {
	CheckChannel(request.channel);
	call.connection.presence[request.channel] = call.Caller().Id();
	return {};
}
const Serves enter{Enter};

Done Leave(Call& call, const LeavePresence& request) {
	call.connection.presence.erase(request.channel);
	return {};
}
const Serves leave{Leave};

PresenceMembers ShowPresent(Call& call, const GetPresence& request) {
	CheckChannel(request.channel);
	const auto present = call.connection.server.Present(request.channel);
	return {{present.begin(), present.end()}};
}
const Serves showPresent{ShowPresent};

}  // namespace

}  // namespace server
