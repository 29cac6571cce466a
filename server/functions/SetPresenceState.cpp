#include "rules/Results.h"
#include "server/Call.h"

namespace server {

namespace {

// Friends see who is there by the channel; this only says that it was heard.
rules::ResultBase SetPresenceState(Call&, const rules::PresenceChangeRequest&) {
	return {200, "", {}};
}
const CloudFunction setPresenceState{"SetPresenceState", SetPresenceState};

}  // namespace

}  // namespace server
