#pragma once

#include <string>

#include "engine/base/DateTime.h"
#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "rules/Awards.h"

namespace game {

// Counts the player's energy back up, a point at a time, between what the backend says; and tells the time until then.
class EnergySystem : public engine::Component {
public:
	static inline engine::Ref<EnergySystem> Instance;
	static void CreateInstance();  // in place of an earlier one

	static constexpr int maxEnergy = 35;  // more can be granted, but none comes back by itself

	int currentEnergy = 0;  // follows the profile's with every NotifyEnergyChanged
	bool CanRecharge = true;
	float SecondsToRecharge = 0;

	void Init(int secondsToRecharge, int currentEnergy);
	void SetSecondsToRecharge(int seconds);
	void EnableEnergyTimer();  // a full wait from now on
	bool IsFull() const { return currentEnergy >= maxEnergy; }

	// When there is too little, insufficientEnergy is raised.
	bool CheckIfPlayerHasEnergy(int requiredEnergy);
	void IncreaseEnergy(int amount);
	void DetuctEnergy(int amount);
	void NotifyEnergyChanged();
	float GetEnergyRatio() const { return static_cast<float>(currentEnergy) / maxEnergy; }
	// For an advertisement or a skip-it.
	// False when the backend refused.
	engine::Task<bool> GrantEnergy(rules::ClaimType claimType);

	// --- texts: "5m 59s", "1h 02m"
	std::string GetEnergyTime() const;  // until the next point
	std::string GetDefaultEnergyTime() const;
	std::string GetEnergyFullRecoveryTime() const;  // empty when full
	static std::string GetFullEnergyTime(float secondsTillNextFull);

private:
	void Created() override;
	void Frame() override;
	void Remind();
	float SecondsUntilFull() const;

	engine::Utc nextRechargeDate;
	bool wasFull_ = false;
	int remindedAt_ = -1;  // the energy for which the reminder was set

	BOOST_DESCRIBE_CLASS(EnergySystem, (engine::Component), (), (), ())
};

}  // namespace game
