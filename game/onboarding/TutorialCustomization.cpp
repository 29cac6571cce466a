/*
 * Runs the avatar shop for a newcomer, or passes over it for a player who is already known.
 * SpawnShopMenu opens the screen, a finished look leads on to the name, and the closing event
 * brings both ways out of the shop together in OnShopClosed. There skipped_ decides: the normal
 * way saves the outfit and shows the city, the other waits for the save and reports LastMission as
 * ended. Each way out finishes by destroying the owner.
 */
#include "game/onboarding/TutorialCustomization.h"

#include "engine/camera/VirtualCamera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/Button.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/customization/AvatarCustomizationController.h"
#include "game/customization/AvatarManager.h"
#include "game/customization/CustomizationShop.h"
#include "game/customization/ShopMenuV2.h"
#include "game/onboarding/EnterNameOnBoarding.h"
#include "game/onboarding/FirstOutfit.h"
#include "game/onboarding/FirstStageOnBoarding.h"
#include "game/sound/MusicSystem.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/UIManager.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(TutorialCustomization);

void TutorialCustomization::Init() {
	if (IsKnown()) return Later(0.1, &TutorialCustomization::GoOn);
	Run(SpawnShopMenu());
}

// No shop is opened on this path. The closing event is raised by hand, so that whoever waits for
// it still hears it.
void TutorialCustomization::GoOn() {
	if (MusicSystem::Instance) MusicSystem::Instance->EnableMusicSystem();
	GlobalEventSystem::Instance->CallEvent(GEvent::CustomizationShopClosed);
	ShowCity();
}

void TutorialCustomization::ShowCity() {
	UIManager::Instance->EnableOnScreenControls(false);
	UIManager::Instance->ShowUI();
	Owner().Destroy();
}

// The city's own shop, with a screen that leads through it.
engine::Routine TutorialCustomization::SpawnShopMenu() {
	if (MusicSystem::Instance) MusicSystem::Instance->EnableMusicSystem();
	customizationShop = engine::World::Current().Find<CustomizationShop>(true);
	figure_ = engine::World::Current().Find<AvatarManager>(true);
	const engine::Wait free = engine::Until([this] { return figure_->IsReady; });  // it may stand for a photo
	co_await free;
	customizationUI = &customziationSetupPrefab->Spawn<ShopMenuV2>(&UIManager::Instance->Owner());
	customizationUI->SetupShop(*customizationShop, *figure_);
	customizationUI->SetTutorial();
	customizationUI->OnTutorialCustomizationDone.Add(this, &TutorialCustomization::OnTutorialCustomizationDone);
	GlobalEventSystem::Instance->Listen(GEvent::CustomizationShopClosed, this, &TutorialCustomization::OnShopClosed);
	// The prefab need not have this control; without it the screen opens just the same.
	auto* skip = customizationUI->Owner().FindDeep("skip");
	if (skip) skip->Get<engine::Button>()->OnClick.Add(this, &TutorialCustomization::SkipOnBoarding);
	customizationUI->OpenShopMenu();
}

void TutorialCustomization::OnTutorialCustomizationDone() {
	FirebaseAnalyticsClient::LogUserEvent("Finished_Customization", true);
	customizationUI->OnTutorialCustomizationDone.RemoveAll(this);
	customizationUI->HideCustomizationCanvas();

	engine::Object& camera = figure_->Camera()->Owner();
	engine::Object& avatar = figure_->Avatar()->Owner();
	const glm::vec3 place = camera.Position();
	// Only x changes: a camera at (4, 2, -5) with the avatar at x = 1 glides to (1, 2, -5),
	// keeping its height and depth, while the avatar turns back to no local rotation.
	engine::MoveTo(camera, {avatar.Position().x, place.y, place.z}, moveCameraTime);
	engine::RotateLocalTo(avatar, {1, 0, 0, 0}, moveCameraTime);

	_enterNameOnBoardingPrefab->Spawn<EnterNameOnBoarding>(&customizationUI->Owner())
		.AddCallback(*customizationUI, *customizationShop, *this);
}

// With a name, or without one on the way past the introduction.
void TutorialCustomization::OnShopClosed() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::CustomizationShopClosed, this,
												&TutorialCustomization::OnShopClosed);
	customizationShop->isTutorial = false;
	customizationUI->Owner().Destroy();
	if (skipped_) return void(KeepOutfitAndLeave());
	FirstOutfit::SaveCustomization();  // for whoever leaves in the middle of the first walk
	ShowCity();
}

// --- the way past it

void TutorialCustomization::SkipOnBoarding() {
	DialogMenuMaster::Instance->OpenDialogWarning("SkipIntroduction", "SkipIntroductionDescription",
												  {this, &TutorialCustomization::Skip}, "Skip", "Stay");
}

// A second confirmation, or one that comes after the screen is gone, does nothing. skipped_ has to
// be set before the menu closes, since OnShopClosed reads it to choose the way out.
void TutorialCustomization::Skip() {
	if (!customizationUI || std::exchange(skipped_, true)) return;
	FirstStageOnBoarding::isSkipped = true;
	customizationUI->CloseMenu();
}

engine::Task<> TutorialCustomization::KeepOutfitAndLeave() {
	{
		// The braces bind the cover's lifetime to the wait for the save, so it is destroyed before
		// the phase is reported.
		const InGameLoadingScreen::Cover cover;
		const engine::Task<> saving = FirstOutfit::SaveCustomization();
		const engine::Wait saved = cover.Until(saving);
		co_await saved;
	}
	UIManager::Instance->EnableOnScreenControls(false);
	EndPhase(OnBoardingPhase::LastMission);
	Owner().Destroy();
}

}  // namespace game
