/*
 * Turns one row of a reward table into money for the player and a stored editor record, leaving
 * the studio for the caller to store.
 */
#include "server/StudioGrowth.h"

#include "rules/DataKeys.h"
#include "server/Call.h"
#include "server/Earnings.h"

namespace server {

void GrowStudio(Call& call, Player& player, rules::StudioData& studio, const rules::StudioTable& table, int row) {
	auto editor = VideoEditorOf(player);
	player.Grant(rules::Currency::Money, rules::StudioForumlas::Grow(studio, editor, table, row, call.now));
	player.SetRecord(rules::PlayerReadonlyDataKeys::VideoEditor, editor);
}

}  // namespace server
