#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/account/line/DataContainer.h"
#include "game/core/IApplication.h"
#include "game/core/INotifier.h"
#include "game/core/OneAtATime.h"
#include "rules/Awards.h"
#include "rules/Daily.h"

namespace game {

// The login streak: an award for each day in a row, up to seven. Whoever misses a day begins again.
class DailyLoginReward : public engine::Component, public IApplication, public INotifier {
public:
	static inline engine::Ref<DailyLoginReward> Instance;

	// Plainly, or doubled for an advertisement or a skip-it.
	void ClaimDailyPrize(bool watchAd);
	engine::Event<> OnClaimReady;
	engine::Event<> OnItemClaimed;
	engine::Event<> OnReset;

	bool HasNotifcation() override { return isClaimable; }
	// One for each day.
	static const std::vector<rules::Award>& Awards();

	rules::DailyLoginData& dailyLoginData = DataContainer::dailyLoginData;
	int maxRewardsNumbers = 7;
	bool isClaimable = false;

protected:
	void Created() override;
	void Frame() override;

private:
	void Init();
	void ResetStreak();
	double DaysSinceActivation() const;
	bool IsMissed() const;
	engine::Task<> ClaimDoubled();
	engine::Task<> CallClaim(rules::ClaimType claimType);
	void RemoveLastBooster();
	static void RemindTomorrow();

	bool isWaiting = false;  // for the next day
	OneAtATime claiming_;
	BOOST_DESCRIBE_CLASS(DailyLoginReward, (engine::Component), (maxRewardsNumbers), (), ())
};

}  // namespace game
