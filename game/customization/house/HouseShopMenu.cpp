/*
 * Runs the furnishing screen: it hands each list its items, keeps the room cameras in step with
 * the tabs and shows the progress to the next level. SetupShop must come first, since it stores
 * the shop that opening, closing and the progress bar rely on. After that OpenShopMenu and
 * CloseMenu switch the cameras and the screen together and announce it by global events. The
 * current room index is shared by the tabs, the camera priorities and GetCurrentShopMenu.
 */
#include "game/customization/house/HouseShopMenu.h"

#include "engine/animation/Puppet.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/text/Localization.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/Button.h"
#include "engine/ui/Interface.h"
#include "engine/ui/InterfaceTweens.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Slider.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/NotifcationEntity.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/customization/house/HouseCustomizationShop.h"
#include "game/customization/house/HouseShop.h"
#include "game/player/CameraManager.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"
#include "game/ui/Phone.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/tabs/TabController.h"
#include "game/world/effects/Outline.h"

namespace game {

REGISTER_COMPONENT(HouseShopMenu);

void HouseShopMenu::Created() {
	_tabController->OnTabChanged.Add(this, &HouseShopMenu::SwitchCamera);
	_getCashButton->OnClick.Add(this, &HouseShopMenu::OpenShop);
	_exit->OnClick.Add(this, &HouseShopMenu::CloseMenu);
	// Another language can turn the reading direction round, and with it the side on which the
	// rooms are seen.
	engine::Localization::Get().OnChanged.Add(this, [this] { StandBesideThePanel(); });
	Owner().GetOrAdd<SoundHandler>().Initialize(*this, SoundInitializer::UISounds);
}

void HouseShopMenu::SetupShop(HouseCustomizationShop& houseShop) {
	shop = &houseShop;
	shop->ItemPreviewed.Add(this, &HouseShopMenu::OnItemPreviewed);
	Initialize();
	// Only the badge needs the HUD, so without one the lists are still set up and just the badge
	// and its listeners are left out.
	if (!PlayerHUD::Current()) return;
	badge_ = PlayerHUD::Current()->b_UpgradeHome->Get<NotifcationEntity>();
	if (!badge_) return;
	badge_->AddApplication(shop.Get());
	GlobalEventSystem::Instance->Listen(GEvent::MoneyUpdated, this, &HouseShopMenu::CheckBadge);
	GlobalEventSystem::Instance->Listen(GEvent::HouseCustomizationShopClosed, this, &HouseShopMenu::CheckBadge);
	CheckBadge();
}

void HouseShopMenu::Initialize() {
	for (HouseShop* list : Owner().GetAllInChildren<HouseShop>(true))
		list->InitializeHouse(*shop, *this, shop->Items[list->Place()]);
	_initialized = true;
}

void HouseShopMenu::OpenShopMenu() {
	StandBesideThePanel();
	SwitchRoomCameras(true);
	GlobalEventSystem::Instance->CallEvent(GEvent::HouseCustomizationShopOpened);
	Owner().SetActive(true);
}

// The closing event comes last, so that its listeners, CheckBadge among them, run after the data
// has been saved.
void HouseShopMenu::CloseMenu() {
	Owner().SetActive(false);
	for (HouseShop* list : Owner().GetAllInChildren<HouseShop>(true)) list->ClearButtons();
	shop->SaveCustomData();
	SwitchRoomCameras(false);
	GlobalEventSystem::Instance->CallEvent(GEvent::HouseCustomizationShopClosed);
}

void HouseShopMenu::OpenShop() {
	if (PlayerHUD* hud = PlayerHUD::Current()) hud->Phone()->OpenStorePanel();
}

// --- rooms

void HouseShopMenu::Enabled() {
	// Before SetupShop there is no shop for the progress bar to ask.
	if (!_initialized) return;
	_currentTab = _tabController->CurrentTab();
	_tabController->OpenTab(_currentTab);
	SetProgressData(false);
}

void HouseShopMenu::OpenPlace(int room, int place) {
	_tabController->OpenTab(room);
	// A change of room runs SwitchCamera, which opens place 0, so the wanted place has to be
	// opened after it.
	RoomTabs(room).OpenTab(place);
}

void HouseShopMenu::OnItemPreviewed(engine::Object& thing) {
	if (IsActive()) outline_->Apply(thing);
}

void HouseShopMenu::Disabled() {
	outline_->RemoveMaterials();
	SetPriority(_currentTab, cameraPriority);
}

void HouseShopMenu::Frame() {
	// The camera position depends on the screen's proportions, so it is worked out again when the
	// size differs from the one last used.
	if (screen_ != engine::Interface::Current().Screen()) StandBesideThePanel();
}

void HouseShopMenu::SwitchCamera(int index) {
	RoomTabs(_currentTab).CloseAllTabs();
	RoomTabs(index).CloseAllTabs();
	RoomTabs(index).OpenTab(0);
	// The room that is left drops to the base priority and the new one gets one more, by default
	// 10 and 11. Lowering comes first, so that choosing the same room again still ends at 11.
	SetPriority(_currentTab, cameraPriority);
	SetPriority(index, cameraPriority + 1);
	_currentTab = index;
}

void HouseShopMenu::SetPriority(int room, int priority) const {
	CameraManager* cameras = CameraManager::Instance();
	auto* camera = cameras ? cameras->GetCam(cameraIDsTab.at(static_cast<std::size_t>(room))) : nullptr;
	if (camera) camera->Priority = priority;
}

// The rooms are seen next to the panel, which is on the left in languages that run from right to left.
void HouseShopMenu::StandBesideThePanel() {
	const engine::VirtualCamera* camera = CameraManager::Instance()->GetCam(cameraIDsTab.front());
	engine::Object* rooms = camera ? camera->Owner().Parent() : nullptr;
	if (!rooms) return;
	// The authored position is stored once, before the first move. Each later call starts from it,
	// so mirroring and shifting never add up.
	if (!viewedFrom_) viewedFrom_ = rooms->LocalPosition();
	glm::vec3 place = *viewedFrom_;
	if (engine::Localization::Get().ReadsFromRight()) place.x = -place.x;
	const engine::Interface& interface = engine::Interface::Current();
	screen_ = interface.Screen();
	if (interface.IsUpright()) {
		// The panel is below: a whole room is seen from further away, in the upper part of the screen.
		constexpr float Width = 11, Above = 0.55f;  // metres; of the way from the screen's middle to its top
		// The height is what must be visible for 11 metres to fit across: 22 on a screen twice as
		// high as wide. Half of it divided by the slope is the distance needed for that, and near
		// is the present distance along the view to height zero. The difference moves the cameras
		// along their view, backwards if negative, while the shift down is 0.55 * 22 / 2 = 6.05
		// metres. The camera has to be tilted, as a level view would make near divide by zero.
		const float slope = std::tan(glm::radians(camera->fieldOfView) / 2);
		const float height = Width * interface.Screen().y / interface.Screen().x;
		const glm::quat turn = camera->Owner().LocalRotation();
		const float near = camera->Owner().LocalPosition().y / std::abs((turn * glm::vec3(0, 0, 1)).y);
		place.x = 0;
		place += turn * glm::vec3(0, -Above * height / 2, near - height / 2 / slope);
	}
	rooms->SetLocalPosition(place);
}

void HouseShopMenu::SwitchRoomCameras(bool on) const {
	for (const CameraIDs room : cameraIDsTab)
		on ? CameraManager::Instance()->EnableCamera(room) : CameraManager::Instance()->DisableCamera(room);
}

HouseShop* HouseShopMenu::GetCurrentShopMenu() const {
	return RoomTabs(_currentTab).Owner().GetInChildren<HouseShop>();
}

// --- the way to the next level

void HouseShopMenu::SetProgressData(bool isUpgrade) {
	_maxPointProgressText->SetText(fmt::format("/{}", playerdataProxy->MaxHousePoint()));
	// Zero points after an upgrade mean that a level was just reached. The animation then updates
	// points and level itself, so returning here keeps the new values from showing too early.
	if (isUpgrade && playerdataProxy->GetHousePoints() == 0) {
		OnSoundEmitted(Sounds::UpgradeHouse);
		return UpgradeAnimate();
	}
	ShowWay();
	ShowLevels();
}

// A house that has everything has no way left to go.
void HouseShopMenu::ShowWay() {
	const int most = playerdataProxy->MaxHousePoint();
	const int shown = shop->IsWhole() ? most : playerdataProxy->GetHousePoints();
	ShowPoints(shown);
	// The cast keeps the fraction: 3 points of 12 fill a quarter of the bar.
	_progressSlider->SetPart(static_cast<float>(shown) / static_cast<float>(most));
}

void HouseShopMenu::ShowLevels() {
	const int level = playerdataProxy->GetHouseLevel();
	levelText_->SetText(std::to_string(level));
	_nextLevelText->SetVariable("LV", level + 1);
	// At the highest level the text switches to the MaxLevel key, as there is no level + 1 to
	// reach.
	_nextLevelText->SetKey(level == playerdataProxy->MaxHouseLevel() ? "MaxLevel" : LocalizationKeys::Instance().Level);
}

void HouseShopMenu::ShowPoints(int points) {
	_progressText->SetText(std::to_string(points));
}

void HouseShopMenu::UpgradeAnimate() {
	_levelUpEffect->SetActive(false);
	engine::PunchScale(*_houseIcon, glm::vec3(0.3f), _delayLongUpgradeUI);
	// Each half of the fade takes 0.15 seconds by default, so that out and back last as long as
	// the bar takes to fill.
	engine::FadeTo(*_fillOverlay, 1, _delayShortUpgradeUI / 2).Repeat(2, engine::Loop::Yoyo);
	engine::SlideTo(*_progressSlider, 1, _delayShortUpgradeUI);
	Run(CelebrateLevel());
}

engine::Routine HouseShopMenu::CelebrateLevel() {
	const float beat = _delayProgressTextUpgradeUI;
	// The profile is already back at zero points, so the full count is shown by hand until ShowWay
	// at the end.
	ShowPoints(playerdataProxy->MaxHousePoint());
	engine::PunchScale(_progressText->Owner(), glm::vec3(0.2f), 2 * beat);
	co_await engine::RealSeconds(2 * beat);
	ShowLevels();
	_confeti->Owner().SetActive(true);
	_confeti->ClearTracks();
	_confeti->SetAnimation(0, "animation", false);
	// With a beat of 0.2 seconds the icon starts to shrink at 0.4 and to grow again at 0.6. The
	// effect shows from 0.8 to 2.8, when the bar falls back to the real points.
	engine::ScaleTo(*_levelIcon, 0.f, beat);
	co_await engine::RealSeconds(beat);
	engine::ScaleTo(*_levelIcon, 1.f, beat);
	co_await engine::RealSeconds(beat);
	_levelUpEffect->SetActive(true);
	co_await engine::RealSeconds(_delayReset);
	ShowWay();
	_levelUpEffect->SetActive(false);
}

void HouseShopMenu::CheckBadge() {
	if (badge_) badge_->CheckNotifications();
}

}  // namespace game
