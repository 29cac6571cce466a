#include "rules/NextAdvertisement.h"
#include "rules/Requests.h"
#include "server/Call.h"

namespace server {

namespace {

// So that none is watched in vain.
rules::NextAdvertisement GetNextAdvertisement(Call& call, const rules::RequestsBase&) {
	const engine::Utc reward = call.Next("advertisements", call.limits.advertisements);
	return {200, reward, std::max(reward, call.Next("energy", call.limits.energy))};
}
const CloudFunction getNextAdvertisement{"GetNextAdvertisement", GetNextAdvertisement};

}  // namespace

}  // namespace server
