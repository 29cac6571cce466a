/*
 * Runs the full-screen stage on which rewards, loot boxes, new features and the first clothes
 * appear one at a time. Requests go through WhenFree, which shows them at once or keeps them in
 * waiting_ until Frame or Close finds the stage free. Open sets mode_, Tap decides by mode_ what a
 * tap does, and Close clears the stage and lets the next show in. Init must have supplied the
 * player and the award system before rewards or boxes are shown.
 */
#include "game/economy/rewards/RewardsFeatureUI.h"

#include "engine/animation/Puppet.h"
#include "engine/base/Clock.h"
#include "engine/base/Console.h"
#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/Button.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/ConstStrings.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/events/EventQueue.h"
#include "game/economy/rewards/DoubleRewardsUI.h"
#include "game/economy/rewards/Lootbox.h"
#include "game/economy/rewards/LootboxRewardsUI.h"
#include "game/economy/rewards/PackageRewardsUI.h"
#include "game/economy/rewards/RewardPicture.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"

namespace game {

using rules::AwardType;

REGISTER_COMPONENT(RewardsFeatureUI);

void RewardsFeatureUI::Init(PlayerData& player, AwardSystem& awards) {
	_playerData = &player;
	_awardSystem = &awards;
}

void RewardsFeatureUI::Created() {
	Instance = this;
	// Both lead to Tap. The backdrop can be clicked before the cool-down is over, so Tap checks
	// the time itself.
	backdrop->OnClick.Add(this, &RewardsFeatureUI::Tap);
	tapToContinue->OnClick.Add(this, &RewardsFeatureUI::Tap);
	DisableUI();
	HideEffects();
	panel->SetActive(false);
}

void RewardsFeatureUI::Started() {
	Owner().GetOrAdd<SoundHandler>().Initialize(*this, SoundInitializer::UISounds);
	engine::Console::Add("Packages", "Offers newcomers their first clothes", this, &RewardsFeatureUI::OfferPackages);
	engine::Console::Add("Unlocked", "Tells that a feature is new: editor 0, phone 1, map 2, manager 3", this,
						 &RewardsFeatureUI::Unlock);
	engine::Console::Add("ReplayLootBox", "Opens a box for the look of it: nobody gets what is in it", this,
						 &RewardsFeatureUI::ReplayLootBox);
	engine::Console::Add("OpenLootBox", "Buys a box: common 0, rare 1, legendary 2. Its gems go with the next login",
						 lootBoxRewardsUI.Get(), &LootboxRewardsUI::OpenLootBox);
	engine::Console::Add("LogLootBox", "Buys a box unseen, and writes into the log what is in it", this,
						 &RewardsFeatureUI::LogLootBox);
}

// --- one thing after the other

// What comes by itself leaves a paused game in peace.
bool RewardsFeatureUI::MayShow() const {
	return !IsBusy() && engine::Clock::Scale() > 0;
}

void RewardsFeatureUI::WhenFree(std::function<void()> show) {
	if (MayShow())
		show();
	else
		waiting_.push_back(std::move(show));
}

void RewardsFeatureUI::ShowWaiting() {
	if (waiting_.empty() || !MayShow()) return;
	// Moved out and removed before the call, since showing may reach WhenFree and change waiting_.
	const auto next = std::move(waiting_.front());
	waiting_.pop_front();
	next();
}

void RewardsFeatureUI::Open(Mode mode) {
	mode_ = mode;
	panel->SetActive(true);
	engine::Focus::Current().Select(nullptr);  // or a key still presses what lies below
	DisableUI();
}

void RewardsFeatureUI::Close() {
	DisableUI();
	IgnoreTaps();
	// Stopped first, or a running effect could go on to show confetti or call its follow-up on a
	// closed stage.
	effect_.Stop();
	HideEffects();
	panel->SetActive(false);
	mode_ = Mode::Hidden;
	// The event queue is continued after a delay. If ShowWaiting has opened something by then,
	// ContinueQueue does nothing and leaves it to the next Close.
	Later(delayCheckQueue, &RewardsFeatureUI::ContinueQueue);
	ShowWaiting();
}

// --- taps

void RewardsFeatureUI::AcceptTaps() {
	// Starts the cool-down from zero. Until Frame has counted it up to coolDownTime, Tap ignores
	// taps and tapToContinue stays hidden.
	checkInUpdate = true;
	currentTime = 0;
	tapToContinue->Owner().SetActive(false);
}

void RewardsFeatureUI::IgnoreTaps() {
	checkInUpdate = false;
	tapToContinue->Owner().SetActive(false);
}

void RewardsFeatureUI::Frame() {
	ShowWaiting();
	if (!checkInUpdate || currentTime >= coolDownTime) return;
	currentTime += engine::Clock::RealDelta();
	if (currentTime >= coolDownTime) tapToContinue->Owner().SetActive(true);
}

void RewardsFeatureUI::Tap() {
	if (!checkInUpdate || currentTime < coolDownTime) return;
	switch (mode_) {
		case Mode::Awards: return ShowNext();
		case Mode::Box: return PlayReveal();
		// The cards go before Close, because Close may start the next waiting show at once.
		case Mode::OpenedBox: lootBoxRewardsUI->DisableLootBoxRewards(); return Close();
		case Mode::Unlock: Close(); return OnDisableUnlockFeature();
		case Mode::Hidden:
		// The double screen and the packages end by their own callbacks, ClosePanel and
		// OnPackageChosen, not by a tap.
		case Mode::DoubleRewards:
		case Mode::Packages: return;
	}
}

// --- rewards one by one

void RewardsFeatureUI::ShowRewards(AwardSystem::Reveal reveal) {
	if (reveal.awards.empty()) {
		_awardSystem->EndReveal(reveal);
		// Not at once: whoever asked for this often fires the experience right behind it and locks the queue.
		Later(delayCheckQueue, &RewardsFeatureUI::ContinueQueue);
		return;
	}
	// Stored before its turn comes, so WillShow already counts waiting rewards; the show then
	// plays whichever reveal is at the front.
	reveals_.push_back(std::move(reveal));
	WhenFree([this] {
		currentReward = 0;
		Open(Mode::Awards);
		SetCurrentReward();
	});
}

// Looks through the waiting reveals and the one on show, which stays in reveals_ until ClosePanel.
// A reveal with isShowXpSprite counts as Xp even without such an award.
bool RewardsFeatureUI::WillShow(AwardType type) const {
	return std::ranges::any_of(reveals_, [type](const AwardSystem::Reveal& reveal) {
		return (type == AwardType::Xp && reveal.isShowXpSprite) ||
			   std::ranges::find(reveal.awards, type, &rules::Award::awardType) != reveal.awards.end();
	});
}

void RewardsFeatureUI::SetCurrentReward() {
	DisableUI();
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	const AwardSystem::Reveal& reveal = reveals_.front();
	const rules::Award& award = reveal.awards[currentReward];

	SetHeading(reveal.isNewLevel ? keys.LevelReward : keys.YourReward);
	titleText->SetVariable("LV", _playerData->playerLevel);
	ShowPicture(RewardPicture::AddressOf(award));
	switch (award.awardType) {
		case AwardType::LootBox: ShowName(award.stringValue + "Box"); break;
		case AwardType::Customization:
		case AwardType::Tools: ShowName(award.stringValue); break;
		case AwardType::PlayerTitle:
			SetHeading(_playerData->playerLevel < 2 ? keys.NoobieTrophy : keys.NewLevelUpTrophy);
			ShowName(award.stringValue);
			ShowAmount(engine::Localization::Get().Text("GameStrings", keys.Level,
														{{"LV", static_cast<int64_t>(award.intValue)}}));
			effect_ = Run(PlayStar());
			break;
		case AwardType::LeaderboardTrophy:
			ShowName(award.stringValue);
			effect_ = Run(PlayStar());
			break;
		default: ShowName(engine::EnumName(award.awardType)); ShowAmount(RewardPicture::TimesOf(award));
	}
	Emit(Sounds::StarsSound);

	// With 3 awards the first shows 2 remaining, and the last has 0 and asks for a tap to
	// continue.
	const int more = static_cast<int>(reveal.awards.size() - currentReward) - 1;
	remainingText->SetVariable("N", more);
	remainingText->SetKey(more > 0 ? "RewardsRemaining" : "TapToContinue");
	AcceptTaps();
}

void RewardsFeatureUI::ShowNext() {
	AwardSystem::Reveal& reveal = reveals_.front();
	// Goes on to the next award while there is one. After the last, a reveal without onClaimDouble
	// closes; otherwise the double screen takes over and its end closes the panel.
	if (++currentReward < reveal.awards.size()) return SetCurrentReward();
	if (!reveal.onClaimDouble) return ClosePanel();
	DisableUI();
	IgnoreTaps();
	mode_ = Mode::DoubleRewards;
	doubleCurrencyScreen->Show(reveal.awards, std::exchange(reveal.onClaimDouble, {}), [this] { ClosePanel(); });
}

void RewardsFeatureUI::ClosePanel() {
	const AwardSystem::Reveal seen = std::move(reveals_.front());
	// Removed before Close, which may start a waiting reveal: that one reads reveals_.front() and
	// must not find the finished one.
	reveals_.pop_front();
	_awardSystem->EndReveal(seen);
	Close();
	OnRewardScreenEnded();
}

void RewardsFeatureUI::ContinueQueue() {
	if (!IsBusy()) EventQueue::Instance->Unlock().CheckQueue();
}

// --- boxes

void RewardsFeatureUI::PlayBoxAnim(BoxType type) {
	// The items are taken at the call, while boxItems_ changes only when the turn comes, so a box
	// still on show keeps its own.
	WhenFree([this, type, items = _awardSystem->TakeLootBoxData()] {
		boxItems_ = items;
		DropBox(type);
	});
}

void RewardsFeatureUI::ReplayLootBox() {
	_awardSystem->AddLootBoxReward(lootBoxRewardsUI->lootboxItemDataTest);
	PlayBoxAnim(BoxType::RareBox);
}

void RewardsFeatureUI::LogLootBox(int tierIndex) {
	Lootbox::UnlockLootBoxInspector(static_cast<rules::Tier>(tierIndex));
}

void RewardsFeatureUI::DropBox(BoxType type) {
	Open(Mode::Box);
	IgnoreTaps();
	boxType = type;
	Box->Owner().SetActive(true);
	Box->SetSkin(std::string(engine::EnumName(type)));
	Box->ResetPose();
	Box->SetAnimation(0, "BoxDrop", false);
	Box->AddAnimation(0, "BoxLoop", true);
	Later(delaySoundTime, &RewardsFeatureUI::BoxHasLanded);
}

void RewardsFeatureUI::BoxHasLanded() {
	Emit(Sounds::BoxHitGroundSound);
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	const bool daily = boxType == BoxType::DailyBox;
	SetHeading(daily ? keys.DailyReward : std::string(engine::EnumName(boxType)));
	if (daily) ShowName(keys.DailyRewardDescription);
	remainingText->SetKey("TapToOpen");
	AcceptTaps();
	// Set after AcceptTaps, which resets it to 0. With a cool-down of 1 second, 0.3 seconds are
	// left.
	currentTime = coolDownTime * 0.7f;  // it has been falling for a while
}

void RewardsFeatureUI::PlayReveal() {
	DisableUI();
	IgnoreTaps();
	// DisableUI has just hidden the box along with the rest.
	Box->Owner().SetActive(true);
	Box->SetAnimation(0, "BoxReveal", false);
	Emit(Sounds::UnlockPanelMusic);  // a drum roll, and a fanfare when the confetti flies
	effect_ = Run(PlayConfite(&RewardsFeatureUI::ShowLootBoxRewards));
}

void RewardsFeatureUI::ShowLootBoxRewards() {
	Box->Owner().SetActive(false);
	if (boxType == BoxType::DailyBox) {
		// The daily box shows no item cards. mode_ is released first, so that the rewards the
		// award system shows next find the stage free.
		mode_ = Mode::Hidden;
		_awardSystem->ShowRewards();
		return;
	}
	mode_ = Mode::OpenedBox;
	SetHeading(LocalizationKeys::Instance().YourReward);
	lootBoxRewardsUI->ShowLootBoxRewards(boxItems_);
	remainingText->SetKey("TapToContinue");
	AcceptTaps();
}

// --- new features

void RewardsFeatureUI::UnlockFeature(FeatureUnlocked feature) {
	// Indexed by the feature's number, as descriptions is, so both must keep the enum's order.
	static constexpr const char* Sprites[] = {"", "phone", "map"};  // the editor has its reel
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	const std::string descriptions[] = {keys.EditorDescription, keys.MobileDescription, keys.MapDescription};
	const auto index = static_cast<std::size_t>(feature);
	// Title and text are kept as copies, because the show may run long after this method has
	// returned.
	WhenFree([this, title = std::string(engine::EnumName(feature)), text = descriptions[index],
			  sprite = Sprites[index]] { ShowNews(title, text, sprite); });
}

void RewardsFeatureUI::Unlock(int feature) {
	// Clamped to the bounds of the arrays in UnlockFeature: -1 becomes 0. Anything above 2 goes to
	// UnlockManager, and the clamped value isn't used.
	const auto known = static_cast<FeatureUnlocked>(std::clamp(feature, 0, 2));
	feature > 2 ? UnlockManager() : UnlockFeature(known);
}

void RewardsFeatureUI::UnlockManager() {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	WhenFree([this, &keys] { ShowNews(keys.ManagerUnlocked, keys.Manager, "person"); });
}

void RewardsFeatureUI::ShowNews(std::string_view title, std::string_view subtitle, std::string_view sprite) {
	Open(Mode::Unlock);
	SetHeading(title);
	// An empty address stands for the reel; ShowPicture isn't called then, so the light is
	// switched on here.
	if (sprite.empty()) {
		videoEditor->SetActive(true);
		lightUI->SetActive(true);
	} else {
		ShowPicture(sprite);
		engine::TurnBy(rewardImage->Owner(), {0, 0, -360}, 0.8f);
	}
	ShowName(subtitle);
	remainingText->SetKey("TapToContinue");
	effect_ = Run(PlayConfite(nullptr));
	AcceptTaps();
}

// --- the first clothes

// The backend gives them to nobody else, and one has to choose.
void RewardsFeatureUI::OfferPackages() {
	if (!PlayerData::Current().FinishedOnBoarding()) ShowPackageRewards();
}

void RewardsFeatureUI::ShowPackageRewards() {
	WhenFree([this] {
		Open(Mode::Packages);
		IgnoreTaps();
		SetHeading(LocalizationKeys::Instance().PickVibe);
		packages->Show([this] { OnPackageChosen(); });
	});
}

void RewardsFeatureUI::OnPackageChosen() {
	// Close isn't called: the panel stays open for the reward that PackageRewardsUI::Take left in
	// the award system.
	mode_ = Mode::Hidden;
	OnDisableUnlockFeature();
	_awardSystem->ShowRewards();
}

// --- the parts of the stage

void RewardsFeatureUI::SetHeading(std::string_view key) {
	titleText->SetKey(key);
	titleText->Owner().SetActive(true);
}

void RewardsFeatureUI::ShowPicture(std::string_view address) {
	RewardPicture::Show(*rewardImage, address);
	engine::Object& picture = rewardImage->Owner();
	picture.SetActive(true);
	lightUI->SetActive(true);
	picture.SetLocalScale(glm::vec3(0.2f));
	picture.SetLocalRotation({1, 0, 0, 0});
	ScaleTo(picture, 1, 0.45f).With(engine::Ease::OutBack);
}

void RewardsFeatureUI::ShowName(std::string_view key) {
	subTitleText->SetKey(key);
	subTitleText->Owner().SetActive(true);
}

void RewardsFeatureUI::ShowAmount(const std::string& text) {
	rewardText->SetText(text);
	engine::Object& amount = rewardText->Owner();
	amount.SetActive(true);
	amount.SetLocalScale(glm::vec3(0));
	ScaleTo(amount, 1, 0.35f).With(engine::Ease::OutBack).After(0.2f);
}

// Hides the parts that differ from show to show. The effects and the panel are left alone, so
// Close has to hide them itself.
void RewardsFeatureUI::DisableUI() {
	for (const engine::Component* part : std::initializer_list<engine::Component*>{titleText, subTitleText, rewardText,
																				   rewardImage, tapToContinue, Box})
		part->Owner().SetActive(false);
	videoEditor->SetActive(false);
	lightUI->SetActive(false);
}

// --- effects

engine::Routine RewardsFeatureUI::PlayConfite(Moment after) {
	const bool isBox = mode_ == Mode::Box;
	if (isBox) {
		co_await engine::Seconds(delaySoundTime);
		Emit(Sounds::BoxJumpSound);
		// Together the two waits last the reveal's length less 0.2 seconds: a length of 2 and a
		// delay of 0.5 give 0.5 + 1.3. The short waits below fill the 0.2, so the follow-up comes
		// about when the reveal ends. If the reveal is too short for this, the second wait is 0.
		co_await engine::Seconds(std::max(0.0f, Box->Length("BoxReveal") - 0.2f - delaySoundTime));
	}
	Explosion->Owner().SetActive(true);
	Explosion->Owner().SetLocalScale(glm::vec3(isBox ? explosionBoxScale : explosionScale));
	Explosion->ResetPose();
	Explosion->SetAnimation(0, "animation", false);
	Emit(Sounds::ConfetiExplosionSound);
	co_await engine::NextFrame();
	Emit(Sounds::UnlockSound);
	co_await engine::Seconds(0.05);
	Confeti->Owner().SetActive(true);
	Confeti->ResetPose();
	Confeti->SetAnimation(0, "animation", false);
	co_await engine::Seconds(0.15);
	// Null for new features, where the confetti only decorates. For a box it is
	// ShowLootBoxRewards, which puts the contents in the box's place while the confetti still
	// flies.
	if (after) (this->*after)();
	co_await engine::Until([this] { return Explosion->IsComplete() && Confeti->IsComplete(); });
	HideEffects();
}

engine::Routine RewardsFeatureUI::PlayStar() {
	Explosion->Owner().SetActive(true);
	Explosion->Owner().SetLocalScale(glm::vec3(explosionBoxScale));
	Explosion->ResetPose();
	Explosion->SetAnimation(0, "animation", false);
	co_await engine::Until([this] { return Explosion->IsComplete(); });
	HideEffects();
}

void RewardsFeatureUI::HideEffects() {
	Explosion->Owner().SetActive(false);
	Confeti->Owner().SetActive(false);
}

}  // namespace game
