#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/core/kinds/CameraIDs.h"
#include "game/core/kinds/ISoundEntity.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
class Picture;
class Puppet;
class Slider;
}  // namespace engine

namespace game {

class HouseCustomizationShop;
class HouseShop;
class NotifcationEntity;
class Outline;
class PlayerData;
class TabController;

// The screen on which the player furnishes the house, room by room, and looks at each room meanwhile. A bar tells how
// many items are missing to the next level of the house.
class HouseShopMenu : public engine::Component, public ISoundEntity {
public:
	engine::Ref<PlayerData> playerdataProxy;

	void SetupShop(HouseCustomizationShop& houseShop);
	void OpenShopMenu();
	void CloseMenu();
	void OpenShop();  // for more money

	void OpenPlace(int room, int place);
	engine::Button& ExitButton() const { return *_exit; }
	void SwitchCamera(int index);
	HouseShop* GetCurrentShopMenu() const;
	void SetProgressData(bool isUpgrade);

	void PlaySoundOnNewItem() { OnSoundEmitted(Sounds::NewHouseItem); }
	void PlaySoundOnUpgrade() { OnSoundEmitted(Sounds::UpgradeHouseItem); }

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;
	void Frame() override;

private:
	void Initialize();
	void StandBesideThePanel();
	void SwitchRoomCameras(bool on) const;
	void SetPriority(int room, int priority) const;
	TabController& RoomTabs(int room) const { return *_shopTabController.at(static_cast<std::size_t>(room)); }
	void UpgradeAnimate();
	engine::Routine CelebrateLevel();
	void ShowWay();
	void ShowLevels();
	void ShowPoints(int points);
	void CheckBadge();
	void OnItemPreviewed(engine::Object& thing);

	engine::Ref<HouseCustomizationShop> shop;
	engine::Ref<TabController> _tabController;                   // the rooms
	std::vector<engine::Ref<TabController>> _shopTabController;  // of each room, its places
	std::vector<CameraIDs> cameraIDsTab;                         // of each room
	int cameraPriority = 10;

	std::optional<glm::vec3> viewedFrom_;  // where the rooms' cameras stand, as authored
	glm::vec2 screen_{0};                  // that they stand there for
	engine::Ref<Outline> outline_;         // round what is tried out
	engine::Ref<engine::Object> _houseIcon;
	engine::Ref<engine::Object> _levelIcon;
	engine::Ref<engine::Object> _levelUpEffect;
	engine::Ref<engine::Puppet> _confeti;
	engine::Ref<engine::Picture> _fillOverlay;
	engine::Ref<engine::Slider> _progressSlider;
	engine::Ref<engine::Label> _progressText;
	engine::Ref<engine::Label> _maxPointProgressText;
	engine::Ref<engine::Label> levelText_;
	engine::Ref<engine::LocalizedText> _nextLevelText;
	engine::Ref<engine::Button> _getCashButton;
	engine::Ref<engine::Button> _exit;
	float _delayProgressTextUpgradeUI = 0.2f;  // seconds, all four
	float _delayShortUpgradeUI = 0.3f;
	float _delayLongUpgradeUI = 0.5f;
	float _delayReset = 2;
	int _currentTab = 0;
	engine::Ref<NotifcationEntity> badge_;  // on the button over the city that leads here
	bool _initialized = false;
	BOOST_DESCRIBE_CLASS(HouseShopMenu, (engine::Component),
						 (OpenShopMenu, CloseMenu, OpenShop, PlaySoundOnNewItem, PlaySoundOnUpgrade), (),
						 (_tabController, _shopTabController, cameraIDsTab, cameraPriority, outline_, _houseIcon,
						  _levelIcon, _levelUpEffect, _confeti, _fillOverlay, _progressSlider, _progressText,
						  _maxPointProgressText, levelText_, _nextLevelText, _getCashButton, _exit))
};

}  // namespace game
