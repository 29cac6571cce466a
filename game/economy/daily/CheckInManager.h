#pragma once

#include <optional>

#include "engine/base/Task.h"
#include "game/account/line/DataContainer.h"
#include "game/core/INotifier.h"
#include "game/core/OneAtATime.h"
#include "game/core/kinds/IUpgradeMsg.h"
#include "game/economy/daily/CheckInLocalData.h"
#include "game/economy/daily/CheckInPoint.h"
#include "rules/Daily.h"
#include "rules/Tables.h"

namespace game {

// An event in the city: for twelve hours there are four spots, and two of them give a booster. The backend says when it
// began and what was claimed; where the spots are is this machine's affair.
class CheckInManager : public engine::Component, public INotifier, public IUpgradeMsg {
public:
	void Init();

	// Nothing when the backend refused.
	engine::Task<std::optional<CheckInPointData>> TakeBuff(int index, rules::ClaimType claimType);
	// Its booster has ended.
	void Expire(CheckInPoint& point);
	void FullReset();

	bool CheckResetTime() const;  // the event is over
	bool CheckDone() const;       // nothing more to claim in it
	bool HasNotifcation() override;
	int AmountBoost(int index) const;
	const std::vector<engine::Ref<CheckInPoint>>& CheckInPoints() const { return checkInPoints; }
	// Of a spot, and what a level of the studio's team makes of all of them.
	float GetSingleValue(int index) const override { return static_cast<float>(AmountBoost(index)); }
	std::vector<Increment> GetIncrementVaules(int teamLevel) const override;
	void OnManagerLeveledUp();  // a better studio tells and claims more

private:
	CheckInLocalData::Points PlacePoints() const;
	void RestoreClaims();
	void SpawnCheckPoint();
	CheckInPoint& Spawn(int index, const CheckInPointData& data);
	engine::Task<> SetProgression();
	void DestroyCheckInPoints();
	void ShowCount() const;
	engine::Task<> ResetAndInitData();

	engine::Asset<engine::Template> _checkInTrigger;
	int pointCount = 4;         // spots of an event
	int maxTakenPoint = 2;      // that can be claimed
	int checkInReset = 12;      // hours that an event lasts
	int checkInBoostReset = 5;  // hours that a booster lasts

	rules::CheckInData& checkInData_ = DataContainer::checkInData;
	std::vector<rules::BoosterRangeValue> boosterRangeValues_;
	CheckInLocalData checkInLocalData;
	int checkInLevel = 0;  // of the studio, as the spots show it
	std::vector<engine::Ref<CheckInPoint>> checkInPoints;
	OneAtATime renewing_;
	BOOST_DESCRIBE_CLASS(CheckInManager, (engine::Component), (), (),
						 (_checkInTrigger, pointCount, maxTakenPoint, checkInReset, checkInBoostReset))
};

}  // namespace game
