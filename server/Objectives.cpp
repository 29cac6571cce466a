/*
 * Loads the caller's objectives, changes them in memory and writes them back with Store(). What an
 * objective asks for comes from the title; the record adds only its state. The texts of the game
 * pass through Outside, and from them just the id, the progress and the refresh marks are used.
 * Replace(), Update() and Claim() don't call Store(), so the caller has to.
 */
#include "server/Objectives.h"

#include "rules/DataKeys.h"
#include "server/Call.h"
#include "server/ObjectiveClaims.h"
#include "server/Title.h"

namespace server {

using Keys = rules::PlayerReadonlyDataKeys;
using rules::DailyObjectiveData;
using rules::protocol::ErrorCode;

Objectives::Objectives(Call& call) : call_(call) {
	for (const auto& stored : call.Caller()
								  .Record<std::vector<DailyObjectiveData>>(Keys::DailyObjectives)
								  .value_or(std::vector<DailyObjectiveData>{})) {
		const auto* objective = call.title.Objective(stored.id);
		// Objectives that the title has dropped vanish from the record with the next Store().
		if (!objective) continue;  // no longer asked for
		auto& own = all_.emplace_back(*objective);
		own.forceRefresh = stored.forceRefresh;
		own.progress = stored.progress;
		own.claimStatus = stored.claimStatus;
	}
}

void Objectives::Store() {
	call_.Caller().SetRecord(Keys::DailyObjectives, all_);
}

void Objectives::Replace(const std::string& states) {
	const auto told = Outside::Read<std::vector<DailyObjectiveData>>(states, call_.limits);
	if (told.empty() || told.size() > ObjectiveClaims::OfARefresh)
		throw Refusal("Not a day's objectives", ErrorCode::BadRequest);
	const auto claimed = call_.developer ? std::vector<std::string>{} : ObjectiveClaims::Of(call_.Caller()).claimed;

	std::vector<DailyObjectiveData> day;
	for (const auto& state : told) {
		const auto* objective = call_.title.Objective(state.id);
		if (!objective) throw Refusal("There is no objective " + state.id, ErrorCode::NotFound, 404);
		auto& own = day.emplace_back(*objective);
		const auto before = std::ranges::find(all_, state.id, &DailyObjectiveData::id);
		// A state with progress 0 and a negative claimStatus means a fresh start, even for an
		// objective that was there before.
		const bool goesOn = before != all_.end() && (state.progress > 0 || state.claimStatus >= 0);
		// Takes the progress kept here, not the one told: with 2 kept and 9 told it stays 2.
		if (goesOn) own = *before;
		own.forceRefresh = goesOn && state.forceRefresh;
		// Holds for a fresh start too, so drawing the same objective again doesn't make it payable
		// twice.
		if (std::ranges::find(claimed, state.id) != claimed.end()) own.claimStatus = 1;
	}
	// Only now, so a refusal halfway leaves the old objectives in place.
	all_ = std::move(day);
}

DailyObjectiveData& Objectives::Update(const std::string& state) {
	const auto told = Outside::Read<DailyObjectiveData>(state, call_.limits);
	const auto found = std::ranges::find(all_, told.id, &DailyObjectiveData::id);
	if (found == all_.end()) throw Refusal("Not one of today's objectives", ErrorCode::NotFound, 404);
	found->progress = std::max(found->progress, told.progress);
	// Below 0 is unfinished, 0 can be claimed and 1 is claimed. Reaching the target moves only an
	// unfinished one.
	if (found->claimStatus < 0 && found->progress >= found->target) found->claimStatus = 0;
	return *found;
}

bool Objectives::Claim(DailyObjectiveData& objective) {
	auto claims = ObjectiveClaims::Of(call_.Caller());
	// Whether the objective is finished or already claimed isn't looked at here; the caller must
	// have checked claimStatus.
	if (claims.left <= 0 && !call_.developer) return false;
	--claims.left;
	// One that was kept from before the refresh may be drawn again.
	if (!objective.forceRefresh) claims.claimed.push_back(objective.id);
	// The claims are written at once, the objective's own status only with Store().
	claims.Store(call_.Caller());
	objective.claimStatus = 1;
	return true;
}

}  // namespace server
