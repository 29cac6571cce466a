#include "rules/Results.h"
#include "server/Call.h"
#include "server/Database.h"

namespace server {

namespace {

// Everything the player had is gone, and the same device begins anew.
rules::ResultBase DeleteAccount(Call& call, const rules::RequestsBase&) {
	call.database.Do("DELETE FROM accounts WHERE id = ?", call.Caller().Account());
	return {200, "", {}};
}
const CloudFunction deleteAccount{"DeleteAccount", DeleteAccount};

}  // namespace

}  // namespace server
