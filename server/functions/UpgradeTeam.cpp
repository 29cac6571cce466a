/*
 * Raises the caller's team by one level, along the same path as UpgradeStudio but with the
 * manager's tables and costs. Money is taken after the other checks, and the raised level is
 * stored last.
 */
#include "rules/DataKeys.h"
#include "rules/StudioResults.h"
#include "server/Call.h"
#include "server/Earnings.h"
#include "server/StudioGrowth.h"
#include "server/Title.h"

namespace server {

namespace {

rules::TeamUpgradeResult UpgradeTeam(Call& call, const rules::RequestsBase&) {
	Player& caller = call.Caller();
	const auto& tables = call.title.Tables().studio;
	auto studio = StudioOf(caller, call.now);
	const int level = studio.teamLevel;
	// The lower of two caps counts, one from the player's own studio and one for everybody. With a
	// managerLevelCap of 5 and a teamCap of 20, a team at 5 is refused.
	if (level >= studio.managerLevelCap || level >= rules::StudioUpgradeData().teamCap)
		return {409, "MaxReached", {}, level};
	if (!rules::StudioForumlas::RequirmentsMet(tables.ManagerRequirments, level, studio, caller.Level()))
		return {401, "RequirmenetNotMet", {}, level};
	if (!caller.Take(rules::Currency::Money, rules::StudioForumlas::GetManagerLevelUpCost(level + 1)))
		return {402, "NoMoney", {}, level};
	GrowStudio(call, caller, studio, tables.ManagerRewards, level);
	++studio.teamLevel;
	caller.SetRecord(rules::PlayerReadonlyDataKeys::StudioData, studio);
	return {200, "", {}, studio.teamLevel};
}
const CloudFunction upgradeTeam{"UpgradeTeam", UpgradeTeam};

}  // namespace

}  // namespace server
