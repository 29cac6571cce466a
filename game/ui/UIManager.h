#pragma once

#include <memory>
#include <vector>

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/IPanelState.h"
#include "rules/Awards.h"

namespace engine {
class Car;
struct Sprite;
class Template;
}  // namespace engine

namespace game {

class ControlUI;
class GameSettingsUI;
class InGameLoadingScreen;
class NotificationMaster;
class PlayerControllor;
class PlayerHUD;

// The hub of the city's interface: creates the screens that the scene doesn't hold from the start, and shows what fits
// to the player's way of moving and to the shop that is open. Templates that are left out are screens still to come.
class UIManager : public engine::Component {
public:
	static inline engine::Ref<UIManager> Instance;
	UIManager();
	~UIManager() override;

	// --- waiting and messages
	void OpenLoadingScreen();
	void CloseLoadingScreen();
	// Says where more of it comes from, and leads to the store, where there is a phone that the player knows.
	static void OpenDialogInsufficientCurrency(rules::AwardType currency = rules::AwardType::Money);
	void RequestNotificationDialog();

	// --- screens
	void PauseGame();
	void UnPauseGame();
	void OnPauseClosed() { UnPauseGame(); }
	void OpenWorldMap();
	void OpenStudioPanel();

	// --- what lies over the city
	void SetPlayerHud(game::PlayerHUD* playerHUD);
	void SetPlayerHUDState();
	void SetPanelState(IPanelState* panelState) { currentPanelState = panelState; }
	void SetMissionUI(engine::Object* ui) { _missionUI = ui; }
	void EnableHud();
	void DisableHud();
	void HideUI();
	void ShowUI();
	void ChangePlayerPic(const std::shared_ptr<const engine::Sprite>& pic);
	const std::shared_ptr<const engine::Sprite>& PlayerPic() const {
		return playerPic_;
	}  // none before the first photo

	// --- controls for fingers, on foot and in the car
	void GeneratePlayerUI();
	void SetupPlayerOnScreenControls(PlayerControllor* playerControllor);
	engine::Object* PlayerUIControls() const { return _playerUIControl; }
	// Whether there are any at all. Which, and when they make room for a screen, follows from who has the Controls.
	void ActivatePlayerHud();
	// With `callEvent` the rest of the game hears of it.
	void EnableOnScreenControls(bool callEvent);
	void DisableUIControls(bool callEvent);
	void SetCarReference(engine::Car* car);
	// For as long as the game runs.
	void ChangeCarControlUI(int id);
	void ControlTypeChanged(int id);

	std::unique_ptr<NotificationMaster> notificationMaster;
	engine::Ref<game::PlayerHUD> PlayerHUD;
	engine::Ref<IPanelState> currentPanelState;  // whose counters receive what is earned

protected:
	void Created() override;
	void Started() override;
	void Enabled() override;
	void Disabled() override;
	void Frame() override;
	void LateFrame() override;

private:
	struct Answer;
	static const Answer Answers[];
	engine::Routine AnnounceHud();
	void ShowMissionUI(bool on);
	void PauseFromTheCity();  // by a key; not while a shop or a scene has the screen
	void DisableAim();
	void OnCustomizationShopOpened();
	void OnCustomizationShopClosed();
	void OnCarShopOpened();
	void OnCarShopClosed();
	void OnHouseCustomizationShopOpened();
	void OnHouseCustomizationShopClosed();

	engine::Asset<engine::Template> playerUIControl;
	engine::Ref<engine::Object> _playerUIControl;
	engine::Asset<engine::Template> carControls;
	engine::Ref<engine::Object> _carControlsContainer;
	std::vector<engine::Ref<ControlUI>> _carUIControls;
	std::shared_ptr<const engine::Sprite> playerPic_;
	bool away_ = false;
	bool controlsWanted_ = false;
	engine::Ref<engine::Object> _missionUI;
	engine::Asset<engine::Template> worldMap;
	engine::Ref<engine::Object> _worldMap;
	engine::Asset<engine::Template> inGameLoadingScreen;
	engine::Ref<InGameLoadingScreen> _inGameLoadingScreen;
	engine::Asset<engine::Template> studioPanel;
	engine::Ref<engine::Object> _studioPanel;
	engine::Ref<engine::Object> canvas;
	engine::Asset<engine::Template> settingsMenu;
	engine::Ref<GameSettingsUI> _settingsMenu;
	engine::Asset<engine::Template> _notificationPanel;

	BOOST_DESCRIBE_CLASS(UIManager, (engine::Component),
						 (PauseGame, UnPauseGame, OpenWorldMap, OpenStudioPanel, RequestNotificationDialog), (),
						 (playerUIControl, carControls, worldMap, inGameLoadingScreen, studioPanel, canvas,
						  settingsMenu, _notificationPanel))
};

}  // namespace game
