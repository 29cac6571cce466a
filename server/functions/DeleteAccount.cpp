#include "rules/Results.h"
#include "server/Call.h"
#include "server/Connection.h"
#include "server/Database.h"
#include "server/Friends.h"

namespace server {

namespace {

// Everything the player had is gone, and the same device begins anew.
rules::ResultBase DeleteAccount(Call& call, const rules::RequestsBase&) {
	for (const auto& [other, request] : Friends::Requests(call.Caller()))
		if (Player* asked = call.Find(other)) Friends::SetRequest(*asked, call.Caller().Id(), {});
	call.database.Do("DELETE FROM accounts WHERE id = ?", call.Caller().Account());
	call.connection.Forget();
	return {200, "", {}};
}
const CloudFunction deleteAccount{"DeleteAccount", DeleteAccount};

}  // namespace

}  // namespace server
