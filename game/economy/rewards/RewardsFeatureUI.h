#pragma once

#include <deque>

#include "game/account/profile/AwardSystem.h"
#include "game/core/kinds/ISoundEntity.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
class Picture;
class Puppet;
}  // namespace engine

namespace game {

class DoubleRewardsUI;
class LootboxRewardsUI;
class PackageRewardsUI;
class PlayerData;

// Skins of the box that drops in.
enum class BoxType { CommonBox, DailyBox, LegendaryBox, RareBox, RecycleBox };
BOOST_DESCRIBE_ENUM(BoxType, CommonBox, DailyBox, LegendaryBox, RareBox, RecycleBox)

enum class FeatureUnlocked { EditorUnlocked, MobileUnlocked, MapUnlocked };
BOOST_DESCRIBE_ENUM(FeatureUnlocked, EditorUnlocked, MobileUnlocked, MapUnlocked)

// Reveals over the whole screen what the player has got: rewards one by one, loot boxes, new features, and the first
// clothes, which newcomers choose. What comes while it is busy waits until it is done; then the EventQueue goes on.
class RewardsFeatureUI : public engine::Component, public AwardSystem::Screen, public ISoundEntity {
public:
	static inline engine::Ref<RewardsFeatureUI> Instance;

	void Init(PlayerData& player, AwardSystem& awards) override;

	// With a way to double them the player is asked at the end.
	void ShowRewards(AwardSystem::Reveal reveal) override;
	bool WillShow(rules::AwardType type) const override;
	// A box with the items that the award system holds for it.
	void PlayBoxAnim(BoxType type);
	void UnlockFeature(FeatureUnlocked feature);
	void UnlockManager();
	// The player picks one of the packages and gets what is in it.
	void ShowPackageRewards();

	engine::Event<> OnDisableUnlockFeature;  // the player has seen what is new, or has chosen a package
	static inline engine::Event<> OnRewardScreenEnded;

	bool IsBusy() const { return mode_ != Mode::Hidden; }

protected:
	void Created() override;
	void Started() override;
	void Frame() override;

private:
	enum class Mode { Hidden, Awards, DoubleRewards, Box, OpenedBox, Unlock, Packages };
	using Moment = void (RewardsFeatureUI::*)();

	bool MayShow() const;
	void WhenFree(std::function<void()> show);
	void ShowWaiting();
	void Open(Mode mode);
	void Close();
	void Tap();
	void AcceptTaps();
	void IgnoreTaps();

	void SetCurrentReward();
	void ShowNext();
	void ClosePanel();
	void ContinueQueue();

	void OfferPackages();
	void ReplayLootBox();
	void LogLootBox(int tierIndex);
	void DropBox(BoxType type);
	void BoxHasLanded();
	void PlayReveal();
	void ShowLootBoxRewards();

	void ShowNews(std::string_view title, std::string_view subtitle, std::string_view sprite);
	void OnPackageChosen();
	void Unlock(int feature);  // by a developer's command

	void SetHeading(std::string_view key);
	void ShowPicture(std::string_view address);
	void ShowName(std::string_view key);
	void ShowAmount(const std::string& text);
	void DisableUI();

	engine::Routine PlayConfite(Moment after);
	engine::Routine PlayStar();
	void HideEffects();
	void Emit(Sounds sound) { OnSoundEmitted(sound); }

	engine::Ref<engine::Object> panel;
	engine::Ref<engine::Button> backdrop;
	engine::Ref<engine::Button> tapToContinue;
	engine::Ref<engine::LocalizedText> remainingText;
	engine::Ref<engine::LocalizedText> titleText;
	engine::Ref<engine::LocalizedText> subTitleText;
	engine::Ref<engine::Label> rewardText;
	engine::Ref<engine::Picture> rewardImage;
	engine::Ref<engine::Object> videoEditor;  // a reel that spins
	engine::Ref<engine::Object> lightUI;
	engine::Ref<engine::Puppet> Confeti;
	engine::Ref<engine::Puppet> Explosion;
	engine::Ref<engine::Puppet> Box;
	engine::Ref<DoubleRewardsUI> doubleCurrencyScreen;
	engine::Ref<LootboxRewardsUI> lootBoxRewardsUI;
	engine::Ref<PackageRewardsUI> packages;
	float coolDownTime = 1.5f;     // seconds that each thing is shown at least
	float delayCheckQueue = 1;     // seconds after closing
	float delaySoundTime = 0.75f;  // seconds from the drop of a box to its landing
	float explosionBoxScale = 1.3f;
	float explosionScale = 0.6f;

	engine::Ref<PlayerData> _playerData;
	engine::Ref<AwardSystem> _awardSystem;
	std::deque<AwardSystem::Reveal> reveals_;  // the first is being shown, or will be next
	std::deque<std::function<void()>> waiting_;
	std::vector<LootBoxItemData> boxItems_;
	Mode mode_ = Mode::Hidden;
	BoxType boxType = BoxType::CommonBox;
	std::size_t currentReward = 0;
	float currentTime = 0;  // for which the player has seen what there is
	bool checkInUpdate = false;
	engine::RoutineHandle effect_;

	BOOST_DESCRIBE_CLASS(RewardsFeatureUI, (engine::Component), (), (),
						 (panel, backdrop, tapToContinue, remainingText, titleText, subTitleText, rewardText,
						  rewardImage, videoEditor, lightUI, Confeti, Explosion, Box, doubleCurrencyScreen,
						  lootBoxRewardsUI, packages, coolDownTime, delayCheckQueue, delaySoundTime, explosionBoxScale,
						  explosionScale))
};

}  // namespace game
