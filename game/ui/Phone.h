#pragma once

#include <optional>
#include <vector>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/core/INotification.h"
#include "game/core/INotifier.h"
#include "game/core/kinds/StoreSection.h"
#include "game/ui/ApplicationIcon.h"

namespace game {

class PhoneBuzz;

// The player's phone: its apps open the game's screens. It knows which apps are locked and where something waits.
// The screen behind an app is the component with the app's class name, wherever it is; an app without one does nothing.
class Phone : public engine::Component, public INotification, public INotifier {
public:
	void Init();

	void OpenPhoneMenu();
	void ClosePhoneMenu();
	engine::Event<> OnPhoneOpened;
	engine::Event<> OnPhoneClosed;

	// --- apps
	// For those that need nothing more than to be shown.
	void OpenApplication(AppType app);
	void OpenStudioPanel();
	// On its "Resources" unless told otherwise.
	engine::Task<> OpenStorePanel(std::optional<StoreSection> storeSection = {});
	void CallCar();
	engine::Component* GetLeaderBoardUI() { return ScreenOf(AppType::Leaderboard); }

	void CheckAppsUnlockes();
	void UnlockIcon(AppType app);
	ApplicationIcon* GetApplicationIcon(AppType app);
	void HighlightApplicationIcon(AppType app, bool isActive);

	// --- badges
	bool HasNotifcation() override;
	std::string GetName() const override;
	void CheckNotifications() override;

	std::vector<ApplicationIcon> applications;
	engine::Ref<PhoneBuzz> phoneBuzz;

protected:
	void Enabled() override;
	void Started() override;
	void Frame() override;

private:
	engine::Component* ScreenOf(AppType app);
	bool HasBadge() const;
	void ShowAlert();

	engine::Ref<engine::Object> phoneMenu;
	engine::Ref<engine::Button> _callCar;
	engine::Ref<engine::Object> _alertIcon;  // on the button that opens the phone

	BOOST_DESCRIBE_CLASS(Phone, (engine::Component),
						 (applications, phoneBuzz, OpenPhoneMenu, ClosePhoneMenu, OpenApplication, OpenStudioPanel,
						  OpenStorePanel),
						 (), (phoneMenu, _callCar, _alertIcon))
};

}  // namespace game
