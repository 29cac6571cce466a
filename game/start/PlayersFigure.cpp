/*
 * Dresses the player in the city and runs a second avatar, which serves the shop, the profiles and
 * the photo. SpawnAvatar has to come before the steps for the shop, the emotes and the profile
 * panel, since these use avatarManager_ without a test. The avatar's IsReady works as a lock: the
 * screens and the photo start only while it is set, and TakePhoto clears it. The player's clothes
 * and those of other people go through separate loaders, each with its own check of what is worn.
 */
#include "game/start/PlayersFigure.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Console.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/profile/PlayerData.h"
#include "game/career/PhotoShootBackgroundSetup.h"
#include "game/career/ProfilePanel.h"
#include "game/career/board/LeaderBoardEntryUI.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/customization/AvatarCustomizationLoad.h"
#include "game/customization/AvatarManager.h"
#include "game/customization/CustomizationReader.h"
#include "game/customization/CustomizationShop.h"
#include "game/customization/EmoteShopMenu.h"
#include "game/customization/PlayerEmoteShop.h"
#include "game/customization/Player_Emote.h"
#include "game/customization/ShopMenuV2.h"
#include "game/player/CityPlayer.h"
#include "game/player/GenericInteractable.h"
#include "game/player/PlayerControllor.h"
#include "game/start/LookFor.h"
#include "game/ui/UIManager.h"
#include "game/world/KeysArea.h"

namespace game {

REGISTER_COMPONENT(PlayersFigure);

namespace {

constexpr const char* InWorld = "_G";  // what clothes for the city are called after
constexpr const char* PhotoPose = "An_Pose_PC";

}  // namespace

void PlayersFigure::Created() {
	Current = this;
}

void PlayersFigure::Started() {
	LookFor(_customizationReader);
	LookFor(_customizationshop);
	LookFor(playerEmoteShop);
	engine::Console::Add("Capature", "Capature Player Photo", this, &PlayersFigure::CapaturePhoto);
	GlobalEventSystem::Instance->Listen(GEvent::FinishedAvatarCustomization, this,
										&PlayersFigure::CallApplyAvatarCustomziations);
}

void PlayersFigure::Disabled() {
	if (GlobalEventSystem::Instance)
		GlobalEventSystem::Instance->RemoveListener(GEvent::FinishedAvatarCustomization, this,
													&PlayersFigure::CallApplyAvatarCustomziations);
}

// --- the steps of the start

void PlayersFigure::SpawnAvatar() {
	avatarManager_ = &avatarManager->Spawn<AvatarManager>();
	avatarManager_->Initilize();
}

void PlayersFigure::DressPlayer() {
	_customizationReader->InitializeShopData();
	_customizationshop->SetPlayerDataProxy(PlayerData::Current());
	// The loader asks the shop about each id, so the answer follows the player's present choice
	// and not the one at the start.
	avatarCustomziationLoader->SelectedCheck = [this](const std::string& id) {
		return _customizationshop->CheckIfItemSelected(id);
	};
	_customizationshop->CustomizationController = CityPlayer::Character()->Get<AvatarCustomizationController>();
	// Comes last, when the shop has its data, the player's choices and the figure to dress.
	CallApplyAvatarCustomziations();
}

// Runs once at the start and again with each FinishedAvatarCustomization event. A character
// without the controller is left as it is.
void PlayersFigure::CallApplyAvatarCustomziations() {
	if (auto* figure = CityPlayer::Character()->Get<AvatarCustomizationController>())
		_customizationshop->LoadAvatarCurrentCustomization(*avatarCustomziationLoader, *figure, InWorld);
}

void PlayersFigure::SpawnCustomizationShopUI() {
	customizationShopUI_ = &customizationShopUI->Spawn<ShopMenuV2>(&UIManager::Instance->Owner());
	customizationShopUI_->SetupShop(*_customizationshop, *avatarManager_);
	// The shop is built even where the city has no such place; then only this way of opening it is
	// missing.
	const auto* places = KeysArea::Instance.Get();
	if (places && places->customizationInteractable)
		places->customizationInteractable->OnInteract.Add(this, &PlayersFigure::OpenCustomizationShop);
}

void PlayersFigure::SetupEmotes() {
	playerEmoteShop->SetPlayerDataProxy(PlayerData::Current(), avatarManager_->Avatar()->Get<Player_Emote>());
}

void PlayersFigure::SpawnProfilePanel() {
	profilePanel_ = &profilePanel->Spawn<ProfilePanel>(&UIManager::Instance->Owner());
	profilePanel_->emoteShopMenu->SetupShop(*playerEmoteShop, *avatarManager_);
	LeaderBoardEntryUI::OnProfileAsked.Add(this, &PlayersFigure::OpenProfilePanel);
	otherPlayerAvatarCustomziationLoader->SelectedCheck = [this](const std::string& id) {
		return CheckOtherAvatarLoader(id);
	};
}

// --- screens

void PlayersFigure::OpenCustomizationShop() {
	if (avatarManager_ && avatarManager_->IsReady) customizationShopUI_->OpenShopMenu();
}

void PlayersFigure::OpenProfilePanel(const std::string& playFabId) {
	if (!avatarManager_ || !avatarManager_->IsReady) return;
	// An empty id stands for the player's own profile, which needs no loading from elsewhere.
	if (playFabId.empty())
		profilePanel_->OpenPanel(PlayerData::Current());
	else
		profilePanel_->LoadOtherPlayerProfile(playFabId);
}

// --- the figure

void PlayersFigure::ApplyAvatarCustomziations(const std::map<rules::Customization, std::string>& equipped) {
	// Set before the load, because the loader's check looks here to tell which clothes belong to
	// the open profile.
	others_ = equipped;
	_customizationshop->LoadAvatarCurrentCustomization(*otherPlayerAvatarCustomziationLoader, *avatarManager_->Avatar(),
													   equipped);
}

// Of the clothes that were loaded for others, those of the open profile stay.
bool PlayersFigure::CheckOtherAvatarLoader(const std::string& key) const {
	// Compares the key with the ids in the map, not with the kinds of clothes. When others_ is
	// empty, the answer is false for any key.
	return std::ranges::any_of(others_, [&](const auto& worn) { return worn.second == key; });
}

void PlayersFigure::ApplyResetCustomizations() {
	_customizationshop->ResetCustomizations(*avatarManager_->Avatar());
}

void PlayersFigure::ReleaseOtherAvatar() {
	// From here on CheckOtherAvatarLoader says no to every id, so nothing counts as worn any more
	// when the loader lets go of it all.
	others_.clear();
	otherPlayerAvatarCustomziationLoader->ReleaseAll();
}

void PlayersFigure::LoadAvatarEmote(const std::string& id) {
	playerEmoteShop->PreviewItem(id);
}

// --- the photo

void PlayersFigure::CapaturePhoto() {
	if (avatarManager_ && avatarManager_->IsReady) TakePhoto();
}

// Runs over several frames. The pose is frozen from the second one until after the shot, so that
// waiting for clothes doesn't change it.
engine::Task<> PlayersFigure::TakePhoto() {
	AvatarManager& figure = *avatarManager_;
	// Nobody is to know a newcomer by what they woke up in.
	const bool hasLook = CityPlayer::HasBegun() || PlayerData::Current().onBoardingPhase > OnBoardingPhase::CutScene;
	figure.ActiveForScreenShot(true);
	// Keeps the shop, the profile panel and a second photo away from the avatar meanwhile, as all
	// three ask for this first.
	figure.IsReady = false;
	engine::Animator& animator = *figure.AvatarAnimator();
	animator.Play(PhotoPose);
	// Passes no time, so the pose is taken up at its very beginning.
	animator.Update(0);
	co_await engine::NextFrame();
	animator.SetEnabled(false);  // holds the pose

	// Clothes that never come don't keep the shop shut.
	const double giveUp = engine::Clock::RealNow() + 5;
	// Goes on when no clothes are loading, or after 5 seconds at the latest. If the last piece
	// comes after 2 seconds, the wait ends then; if one hangs, it ends at 5. Real time is used so
	// that a paused game doesn't stretch the limit.
	const engine::Wait dressed = engine::Until([this, giveUp] {
		return _customizationshop->AvatarCustomizationLoad->CurrentLoadCount() == 0 ||
			   engine::Clock::RealNow() > giveUp;
	});
	co_await dressed;
	co_await engine::Seconds(0.1);

	std::shared_ptr<const engine::Sprite> photo;
	// Without a studio the photo stays null, and the UI keeps the picture it has.
	if (PhotoShootBackgroundSetup* studio = PhotoShootBackgroundSetup::Instance) {
		studio->ChangeColors(2);
		photo = studio->TakeGeneralScreenshot(figure.Avatar()->Owner());
	}
	co_await engine::NextFrame();
	animator.SetEnabled(true);
	figure.Avatar()->Owner().SetLocalPosition(glm::vec3(0));
	if (photo) UIManager::Instance->ChangePlayerPic(photo);
	// Settled before the first wait, so whatever the player does during the photo no longer
	// changes it. The picture in the UI doesn't depend on it.
	if (hasLook) figure.UploadAvatarSprite(photo);
	figure.Close();
}

}  // namespace game
