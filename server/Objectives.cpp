#include "server/Objectives.h"

#include "server/Player.h"
#include "server/Refusal.h"

namespace server {

using Keys = rules::PlayerReadonlyDataKeys;

Objectives::Objectives(const Player& player, const std::string& state) {
	const auto told = engine::ParseJson<rules::DailyObjectiveData>(state);
	all_ = player.Record<std::vector<rules::DailyObjectiveData>>(Keys::DailyObjectives)
			   .value_or(std::vector<rules::DailyObjectiveData>{});
	while (told_ < all_.size() && all_[told_].id != told.id) ++told_;
	if (told_ == all_.size()) throw Refusal("Not one of today's objectives", rules::protocol::ErrorCode::NotFound, 404);
	auto& kept = Told();
	kept.progress = std::max(kept.progress, told.progress);
	if (kept.claimStatus < 0 && kept.progress >= kept.target) kept.claimStatus = 0;
}

void Objectives::Store(Player& player) const {
	player.SetRecord(Keys::DailyObjectives, all_);
}

}  // namespace server
