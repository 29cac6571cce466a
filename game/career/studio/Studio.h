#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/core/IApplication.h"
#include "game/core/INotifier.h"
#include "game/core/kinds/EventName.h"
#include "rules/Awards.h"
#include "rules/Studio.h"

namespace game {

// How an upgrade ended; several reasons can stand against one.
enum class UpgradeStatus {
	None = 0,
	RequirmenetNotMet = 1,
	NotEnoughResource = 2,
	Success = 4,
	MaxReached = 8,
	Error = 16
};

// The player's studio, which earns money while they are away and grows for it. The backend decides every upgrade.
class Studio : public engine::Component, public IApplication, public INotifier {
public:
	static inline engine::Ref<Studio> instance;

	const rules::StudioData& StudioData() const;

	// --- what it earns
	int GetTotalGenerated() const;
	int CoinsPerMin() const;
	int GenCap() const;
	bool ReachMaximumGen() const { return GetTotalGenerated() >= GenCap(); }
	bool CanFullClaim() const;               // once a day
	engine::Task<int> WithdrawGeneration();  // 0 when nothing was paid
	engine::Task<int> WithdrawGenerationSuper(rules::ClaimType claimType);

	// --- its three ways to grow
	int StudioCost() const;
	int TeamCost() const;
	int EditorCost() const;
	UpgradeStatus CheckIfCanUpgradeStudio() const;
	UpgradeStatus CheckCanLevelUpTeam() const;
	UpgradeStatus CanHireEditor() const;
	engine::Task<UpgradeStatus> UpgradeStudio();
	engine::Task<UpgradeStatus> LevelUpTeam();
	engine::Task<UpgradeStatus> AddEditor();
	const rules::StudioTables& Tables() const { return tables_; }
	// Money that the team's upgrade brought; the backend has given it already, the player gets to see it now.
	void AddMoneyReward(float value);
	// Groups of the studio's screen. The introduction opens them one by one.
	bool GenUnlocked = true;
	bool ManagerUnlocked = true;

	engine::Event<> OnManagerLeveledUp;
	engine::Event<> OnStudioLeveledUp;
	engine::Event<> OnEditorBought;

	bool HasNotifcation() override;

protected:
	void Created() override;

private:
	UpgradeStatus Check(bool atTheTop, bool requirements, int cost) const;
	void Grow(int& level, int cost, const rules::StudioTable& rewards, const char* reason, EventName event);
	void TakeMoney(int amount, const char* reason);
	void RemindWhenFull() const;

	rules::StudioTables tables_;

	BOOST_DESCRIBE_CLASS(Studio, (engine::Component), (), (), ())
};

}  // namespace game
