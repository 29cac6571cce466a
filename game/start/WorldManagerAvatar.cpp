// How the player looks: the character in the city, the second figure that shops and profiles show, and its photo.

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "game/account/profile/GameManager.h"
#include "game/career/PhotoShootBackgroundSetup.h"
#include "game/career/ProfilePanel.h"
#include "game/career/board/LeaderBoardEntryUI.h"
#include "game/customization/AvatarCustomizationLoad.h"
#include "game/customization/AvatarManager.h"
#include "game/customization/CustomizationReader.h"
#include "game/customization/CustomizationShop.h"
#include "game/customization/EmoteShopMenu.h"
#include "game/customization/PlayerEmoteShop.h"
#include "game/customization/Player_Emote.h"
#include "game/customization/ShopMenuV2.h"
#include "game/player/GenericInteractable.h"
#include "game/player/PlayerControllor.h"
#include "game/start/WorldManager.h"
#include "game/ui/UIManager.h"
#include "game/world/KeysArea.h"

namespace game {

namespace {

constexpr const char* InWorld = "_G";  // what clothes for the city are called after
constexpr const char* PhotoPose = "An_Pose_PC";

}  // namespace

// --- the steps of the start

void WorldManager::DressPlayer() {
	// Needs SpawnPlayer to have run, since the controller that wears the clothes is taken from
	// _playerControllor. The shop has its data, the profile, the check and the controller before
	// the last call loads what is equipped.
	_customizationReader->InitializeShopData();
	_customizationshop->SetPlayerDataProxy(PlayerProfile());
	avatarCustomziationLoader->SelectedCheck = [this](const std::string& id) {
		return _customizationshop->CheckIfItemSelected(id);
	};
	_customizationshop->CustomizationController = _playerControllor->Get<AvatarCustomizationController>();
	CallApplyAvatarCustomziations();
}

void WorldManager::CallApplyAvatarCustomziations() {
	// A player without this component keeps the looks it was spawned with; nothing is loaded.
	if (auto* figure = _playerControllor->Get<AvatarCustomizationController>())
		_customizationshop->LoadAvatarCurrentCustomization(*avatarCustomziationLoader, *figure, InWorld);
}

void WorldManager::SpawnCustomizationShopUI() {
	customizationShopUI_ = &customizationShopUI->Spawn<ShopMenuV2>(&_uiManager->Owner());
	customizationShopUI_->SetupShop(*_customizationshop, *avatarManager_);
	// The menu exists by now either way. Without a KeysArea, or without its interactable, no spot
	// in the city opens it.
	const auto* places = KeysArea::Instance.Get();
	if (places && places->customizationInteractable)
		places->customizationInteractable->OnInteract.Add(this, &WorldManager::OpenCustomizationShop);
}

void WorldManager::SetupEmotes() {
	// Ties the emotes to the second figure, not to the player in the city, so SpawnAvatar must
	// have run. LoadAvatarEmote goes through this same shop.
	playerEmoteShop->SetPlayerDataProxy(PlayerProfile(), avatarManager_->Avatar()->Get<Player_Emote>());
}

void WorldManager::SpawnProfilePanel() {
	profilePanel_ = &profilePanel->Spawn<ProfilePanel>(&_uiManager->Owner());
	profilePanel_->emoteShopMenu->SetupShop(*playerEmoteShop, *avatarManager_);
	LeaderBoardEntryUI::OnProfileAsked.Add(this, &WorldManager::OpenProfilePanel);
}

// --- screens

void WorldManager::OpenCustomizationShop() {
	// IsReady is false while the second figure is being photographed, so the shop stays shut until
	// it is free again.
	if (avatarManager_ && avatarManager_->IsReady) customizationShopUI_->OpenShopMenu();
}

void WorldManager::OpenProfilePanel(const std::string& playFabId) {
	if (!avatarManager_ || !avatarManager_->IsReady) return;
	// An empty id means the player's own profile, shown from the data at hand; any other id is
	// looked up first.
	if (playFabId.empty())
		profilePanel_->OpenPanel(PlayerProfile());
	else
		profilePanel_->LoadOtherPlayerProfile(playFabId);
}

// --- the second figure

void WorldManager::ApplyAvatarCustomziations(const std::map<rules::Customization, std::string>& equipped) {
	// The second figure has a loader of its own. ReleaseOtherAvatar can therefore let go of
	// everything that loader holds without touching the clothes that avatarCustomziationLoader
	// loaded for the city.
	_customizationshop->LoadAvatarCurrentCustomization(*otherPlayerAvatarCustomziationLoader, *avatarManager_->Avatar(),
													   equipped);
}

void WorldManager::ApplyResetCustomizations() {
	_customizationshop->ResetCustomizations(*avatarManager_->Avatar());
}

void WorldManager::ReleaseOtherAvatar() {
	otherPlayerAvatarCustomziationLoader->ReleaseAll();
}

void WorldManager::LoadAvatarEmote(const std::string& id) {
	playerEmoteShop->PreviewItem(id);
}

// --- the photo

void WorldManager::CapaturePhoto() {
	// The task isn't awaited, so the start goes on while the photo is being taken.
	if (avatarManager_ && avatarManager_->IsReady) TakePhoto();
}

engine::Task<> WorldManager::TakePhoto() {
	AvatarManager& figure = *avatarManager_;
	figure.ActiveForScreenShot(true);
	// From here on the shop, the profile panel and a second call of CapaturePhoto all turn back at
	// their IsReady check.
	figure.IsReady = false;
	engine::Animator& animator = *figure.AvatarAnimator();
	animator.Play(PhotoPose);
	// A step of zero seconds applies the pose without moving it on. The frame after it passes
	// before the animator is switched off.
	animator.Update(0);
	co_await engine::NextFrame();
	animator.SetEnabled(false);  // holds the pose

	// Clothes that never come don't keep the shop shut.
	const double giveUp = engine::Clock::RealNow() + 5;
	// Waits for the last piece of clothing or for the deadline, whichever comes first. Begun at
	// 100.0 on the real clock, it ends when the load count reaches 0, or once the clock is past
	// 105.0.
	const engine::Wait dressed = engine::Until([this, giveUp] {
		return _customizationshop->AvatarCustomizationLoad->CurrentLoadCount() == 0 ||
			   engine::Clock::RealNow() > giveUp;
	});
	co_await dressed;
	co_await engine::Seconds(0.1);

	std::shared_ptr<const engine::Sprite> photo;
	// Without a studio the photo stays null and the player's picture is left as it is, but the
	// figure is still put back and closed.
	if (PhotoShootBackgroundSetup* studio = PhotoShootBackgroundSetup::Instance) {
		studio->ChangeColors(2);
		photo = studio->TakeGeneralScreenshot(figure.Avatar()->Owner());
	}
	co_await engine::NextFrame();
	animator.SetEnabled(true);
	figure.Avatar()->Owner().SetLocalPosition(glm::vec3(0));
	if (photo) _uiManager->ChangePlayerPic(photo);
	figure.UploadAvatarSprite(photo);
	figure.Close();
}

}  // namespace game
