/*
 * Returns the caller's short code, or draws one, enters it in the table of codes and stores it
 * with the player. Later calls find the stored one and draw nothing.
 */
#include "rules/DataKeys.h"
#include "rules/PlayerResults.h"
#include "server/Call.h"
#include "server/Database.h"

namespace server {

namespace {

constexpr std::string_view Letters = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";

// The code by which friends find a player; made once.
rules::PlayerTitleResult EnsureShortCode(Call& call, const rules::RequestsBase&) {
	Player& caller = call.Caller();
	if (const auto code = caller.Record<std::string>(rules::PlayerReadonlyDataKeys::ShortCode)) return {*code};
	// A code that is taken makes the next try one sign longer, 6, then 7, so a crowded table can't
	// hold up the search for long.
	for (int length = 6;; ++length) {
		std::string code;
		for (int i = 0; i < length; ++i) code += Letters[static_cast<std::size_t>(call.Draw(0, Letters.size() - 1))];
		if (call.database.Ask("SELECT 1 FROM shortCodes WHERE code = ?", code).Next()) continue;
		call.database.Do("INSERT INTO shortCodes(code, account) VALUES(?, ?)", code, caller.Account());
		caller.SetRecord(rules::PlayerReadonlyDataKeys::ShortCode, code);
		return {code};
	}
}
const CloudFunction ensureShortCode{"PlayStreamEnsureShortCode", EnsureShortCode};

}  // namespace

}  // namespace server
