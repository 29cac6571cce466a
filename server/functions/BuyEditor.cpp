/*
 * Hires one editor for the caller's studio. The caps are checked before the money is taken, and
 * the studio is stored last, with the new count in it.
 */
#include "rules/DataKeys.h"
#include "rules/StudioResults.h"
#include "server/Call.h"
#include "server/Earnings.h"
#include "server/StudioGrowth.h"
#include "server/Title.h"

namespace server {

namespace {

rules::EditorHireResult BuyEditor(Call& call, const rules::RequestsBase&) {
	Player& caller = call.Caller();
	auto studio = StudioOf(caller, call.now);
	const int editors = studio.numberOfEditors;
	if (editors >= studio.editorLevelCap || editors >= rules::StudioUpgradeData().editorCap)
		return {401, "CapReached", {}, editors};
	// The price is that of the editor about to join: with 2 employed, the cost of number 3 is
	// asked. GrowStudio below gets the count from before.
	if (!caller.Take(rules::Currency::Money, rules::StudioForumlas::GetEditorHireCost(editors + 1)))
		return {401, "NoMoney", {}, editors};
	GrowStudio(call, caller, studio, call.title.Tables().studio.EditorNumberRewards, editors);
	++studio.numberOfEditors;
	caller.SetRecord(rules::PlayerReadonlyDataKeys::StudioData, studio);
	return {200, "", {}, studio.numberOfEditors};
}
const CloudFunction buyEditor{"BuyEditor", BuyEditor};

}  // namespace

}  // namespace server
