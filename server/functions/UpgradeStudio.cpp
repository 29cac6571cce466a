/*
 * Raises the caller's studio by one level. The cap, the requirements and the money are checked in
 * this order, with the payment last, so a refused upgrade costs nothing and answers with the old
 * level.
 */
#include "rules/DataKeys.h"
#include "rules/StudioResults.h"
#include "server/Call.h"
#include "server/Earnings.h"
#include "server/StudioGrowth.h"
#include "server/Title.h"

namespace server {

namespace {

rules::StudioUpgradeResult UpgradeStudio(Call& call, const rules::RequestsBase&) {
	Player& caller = call.Caller();
	const auto& tables = call.title.Tables().studio;
	auto studio = StudioOf(caller, call.now);
	const int level = studio.studioLevel;
	if (level >= rules::StudioUpgradeData().StudioCap) return {409, "MaxReached", {}, level};
	if (!rules::StudioForumlas::RequirmentsMet(tables.LevelUpRequirments, level, studio, caller.Level()))
		return {403, "RequirmenetNotMet", {}, level};
	// The cost is that of the level to come, while requirements and rewards go by the present one:
	// from 3 to 4, it asks for the cost of 4.
	if (!caller.Take(rules::Currency::Money, rules::StudioForumlas::GetStudioLevelUpCost(level + 1)))
		return {402, "NoMoney", {}, level};
	GrowStudio(call, caller, studio, tables.studioLevelupRewards, level);
	++studio.studioLevel;
	caller.SetRecord(rules::PlayerReadonlyDataKeys::StudioData, studio);
	return {200, "", {}, studio.studioLevel};
}
const CloudFunction upgradeStudio{"UpgradeStudio", UpgradeStudio};

}  // namespace

}  // namespace server
