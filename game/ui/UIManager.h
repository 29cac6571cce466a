#pragma once

#include <memory>
#include <vector>

#include "engine/content/Content.h"
#include "engine/scene/Component.h"

namespace engine {
struct Sprite;
class Template;
}  // namespace engine

namespace game {

class CarController;
class ControlUI;
class GameSettingsUI;
class InGameLoadingScreen;
class IPanelState;
class NotificationMaster;
class PlayerControllor;
class PlayerHUD;
class PlayerOnScreenControls;
class StudioUI;
struct EventData;

// The hub of the city's interface: creates the screens that the scene doesn't hold from the start, and shows what fits
// to the player's way of moving and to the shop that is open.
class UIManager : public engine::Component {
public:
	static inline engine::Ref<UIManager> Instance;
	UIManager();
	~UIManager() override;

	// --- waiting and messages
	void OpenLoadingScreen();
	void CloseLoadingScreen();
	void OpenDialogInsufficientCurrency();
	void RequestNotificationDialog();

	// --- screens
	void PauseGame();
	void UnPauseGame();
	void OnPauseClosed() { UnPauseGame(); }
	void OpenWorldMap();
	void OpenStudioPanel();

	// --- the display over the city
	void SetPlayerHud(PlayerHUD* playerHUD);
	void SetPlayerHUDState();
	void SetPanelState(IPanelState* panelState);
	void SetMissionUI(engine::Object* ui);
	void EnableHud();
	void DisableHud();
	void HideUI();
	void ShowUI();
	void ChangePlayerPic(std::shared_ptr<const engine::Sprite> pic);

	// --- controls for fingers
	void GeneratePlayerUI();
	void SetupPlayerOnScreenControls(PlayerControllor* playerControllor);
	PlayerOnScreenControls* PlayerUIControls() const { return _playerUIControl; }
	void ActivatePlayerHud();
	void ActivateCarHud();
	// With `callEvent` the rest of the game hears of it.
	void EnableOnScreenControls(bool playerActive, bool callEvent);
	void DisableUIControls(bool callEvent);
	void SetCarReference(CarController* car);
	void ChangeCarControlUI(int id);
	void ControlTypeChanged(int id);

	// --- playing with others
	void OnJoinedLobby();
	void ActivateSingleUI();
	void ConnectPlayerToUI(engine::Object* player);

	std::unique_ptr<NotificationMaster> notificationMaster;
	engine::Ref<game::PlayerHUD> PlayerHUD;
	engine::Ref<IPanelState> currentPanelState;

protected:
	void Created() override;
	void Started() override;
	void Enabled() override;
	void Disabled() override;
	void Frame() override;

private:
	void SpawnStudioUI();
	void OnCustomizationShopOpened();
	void OnCustomizationShopClosed();
	void OnCarShopOpened();
	void OnCarShopClosed();
	void OnHouseCustomizationShopOpened();
	void OnHouseCustomizationShopClosed();
	void DisableAim();

	engine::Asset<engine::Template> playerUIControl;
	engine::Ref<PlayerOnScreenControls> _playerUIControl;
	engine::Asset<engine::Template> carControls;
	engine::Ref<engine::Object> _carControlsContainer;
	std::vector<engine::Ref<ControlUI>> _carUIControls;
	engine::Ref<engine::Object> _missionUI;
	engine::Asset<engine::Template> worldMap;
	engine::Ref<engine::Object> _worldMap;
	engine::Ref<engine::Object> _lobbyControlsUI;
	engine::Asset<engine::Template> inGameLoadingScreen;
	engine::Ref<InGameLoadingScreen> _inGameLoadingScreen;
	engine::Asset<engine::Template> studioPanel;
	engine::Ref<StudioUI> _studioPanel;
	engine::Ref<engine::Object> canvas;
	engine::Asset<engine::Template> settingsMenu;
	engine::Ref<GameSettingsUI> _settingsMenu;
	engine::Asset<engine::Template> _notificationPanel;

	BOOST_DESCRIBE_CLASS(UIManager, (engine::Component), (PauseGame, UnPauseGame, OpenWorldMap, OpenStudioPanel), (),
						 (playerUIControl, carControls, worldMap, _lobbyControlsUI, inGameLoadingScreen, studioPanel,
						  canvas, settingsMenu, _notificationPanel))
};

}  // namespace game
