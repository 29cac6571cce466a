#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/account/store/LootBoxItemData.h"
#include "game/core/kinds/CurrencyCode.h"
#include "rules/Awards.h"

namespace game {

class PlayerData;

// Puts what the backend has granted into the player's profile, and has it revealed. Whoever grants something
//   1. applies it:   awards.IncreaseMoney(500)         or, for an award as it came from the backend,
//   awards.Redeem(award)
//   2. queues it:    .AddReward({500, "", AwardType::Money, ""}, false)      or  .HandleAddReward(award, false)
//   3. shows it:     .ShowRewards()   or fires a ShowRewardsCommand, which waits for its turn in the EventQueue.
class AwardSystem : public engine::Component {
public:
	static inline engine::Ref<AwardSystem> Instance;

	// --- into the profile
	AwardSystem& IncreaseMoney(int value);
	AwardSystem& IncreaseGems(int value);
	AwardSystem& IncreaseSkipIts(int value);
	AwardSystem& IncreaseEnergy(int value);  // beyond the limit, too
	AwardSystem& AdjustInfluence(int value);
	AwardSystem& IncreaseXP(int value, int playerLevel);
	void GrantTitle(int playerTitleIndex);
	void AddBoost(rules::AwardType type, float value);  // for a day
	void RemoveBoost(rules::AwardType type, float value);
	// Of the kinds that a daily reward brings, and the next one ends.
	static bool IsDaysBooster(rules::AwardType type);
	void UnlockItem(const std::string& id);                      // a shard of it
	void UnlockLootBox(const std::string& tier, int count = 1);  // opens what the player has won
	// Kinds that stand for something else than an amount or an item change nothing.
	void Redeem(const rules::Award& award);
	// Whoever celebrates what the backend has paid already, and redeems it only then, holds this until they have. So
	// long its balances are ahead of the profile.
	std::shared_ptr<void> Owe();
	bool IsOwing() const { return !owed_.expired(); }
	// As analytics know it; for some kinds there is none.
	static std::optional<CurrencyCode> GetCurrencyCode(const rules::Award& award);

	// --- to be revealed
	// With collectIntValue it joins a waiting one of its kind.
	AwardSystem& AddReward(const rules::Award& award, bool collectIntValue);
	// As it came from the backend or a table: items get their names and pictures, boosters only fly to their counter.
	AwardSystem& HandleAddReward(const rules::Award& award, bool collectIntValue);
	AwardSystem& AddLootBoxReward(const std::vector<LootBoxItemData>& items);
	std::vector<LootBoxItemData> TakeLootBoxData();
	AwardSystem& SetNewLevel(bool on);
	const std::vector<rules::Award>& AwardsData() const { return _awardsData; }
	void ClearAwards();

	// Given when the player may double what is shown; brings whether the backend did it.
	using ClaimDouble = std::function<engine::Task<bool>(rules::ClaimType)>;
	AwardSystem& ShowRewards(ClaimDouble onClaimDouble = {});
	// What is revealed in one go. It is complete when it is shown: what is queued later is revealed later.
	struct Reveal {
		std::vector<rules::Award> awards;
		bool isNewLevel = false;
		bool isShowXpSprite = false;  // experience flies with the rest
		bool autoShowSprie = true;    // icons fly when it closes
		ClaimDouble onClaimDouble;
	};
	void EndReveal(const Reveal& reveal);
	// What the template `rewardsUI` brings to show it.
	struct Screen {
		virtual ~Screen() = default;
		virtual void Init(PlayerData& player, AwardSystem& awards) = 0;
		virtual void ShowRewards(Reveal reveal) = 0;
		virtual bool WillShow(rules::AwardType type) const = 0;
	};
	static inline engine::Event<rules::Tier, int> OnLootBoxWon;

	// --- icons that fly to the counters
	AwardSystem& AddSpriteEffect(rules::AwardType type);
	AwardSystem& AddXpReward();
	AwardSystem& ShowSpriteEffect();
	AwardSystem& ShowXpSpriteEffect();
	// What waits to be revealed or is flying is not counted yet; an icon that never lands is given up.
	bool IsUnderWay(rules::AwardType type) const;
	void TakeOff(rules::AwardType type, float seconds);
	void Land(rules::AwardType type) { landing_.erase(type); }
	// Without it nothing flies when the reveal closes.
	AwardSystem& SetAutoShowSprite(bool on);
	// Kinds that could fly are taken out of the list; the rest waits for a screen that counts them. The second says
	// that there is experience, too.
	engine::Event<std::vector<rules::AwardType>&, bool> OnShowSprite;

private:
	void Created() override;
	void Destroyed() override;

	engine::Asset<engine::Template> rewardsUI;
	engine::Ref<Screen> rewardsFeatureUI;
	std::vector<rules::Award> _awardsData;
	std::vector<rules::AwardType> _awardTypes;    // seen, and to fly when a screen counts them
	std::map<rules::AwardType, double> landing_;  // by when they must have
	std::vector<LootBoxItemData> _lootBoxData;
	std::weak_ptr<void> owed_;
	bool isNewLevel = false;
	bool isShowXpSprite = false;
	bool autoShowSprie = true;

	BOOST_DESCRIBE_CLASS(AwardSystem, (engine::Component), (), (), (rewardsUI))
};

}  // namespace game
