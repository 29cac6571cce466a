/*
 * Ties each app icon to the screen it opens, and keeps the icons' locks and badges up to date.
 * Init has to run first: it finds the screens and their notifiers, and until then an icon has no
 * application, so opening it does nothing and it counts as unlocked. Locks live on the screens
 * themselves, while a badge's state is simply whether its icon object is switched on. Changes to
 * the badges end in ShowAlert, which sums them up in one alert icon.
 */
#include "game/ui/Phone.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Picture.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/IApplication.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/IPlayersFigure.h"
#include "game/ui/PhoneBuzz.h"
#include "game/ui/UIManager.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(Phone);

// By AppType; HouseCus has no screen of its own.
constexpr std::string_view ScreenClasses[] = {"LeaderBoard", "MissionPanel", "ProfilePanel",     "Studio", "Store",
											  "CallCar",     "WorldMapMenu", "DailyLoginReward", "",       "UIHandler"};

void Phone::Init() {
	for (IApplication* screen : engine::World::Current().FindAll<IApplication>(true)) {
		auto* component = dynamic_cast<engine::Component*>(screen);
		for (ApplicationIcon& icon : applications) {
			// The number of the app type picks the class name, so ScreenClasses has to keep the
			// order of the enum. If several screens share a class name, the last one found stays.
			if (!component || component->ClassName() != ScreenClasses[static_cast<std::size_t>(icon.appType)]) continue;
			icon.application = screen;
			icon.notifier = component->Get<INotifier>();
		}
	}
}

void Phone::Started() {
	if (_callCar) _callCar->OnClick.Add(this, &Phone::CallCar);
	// Opening an app by its icon also takes back the phone messages that ask for it, whether they
	// wait or show.
	for (const ApplicationIcon& icon : applications)
		icon.applicationButton->OnClick.Add(this, [this, app = icon.appType] { phoneBuzz->WithdrawFor(app); });
}

void Phone::Enabled() {
	CheckAppsUnlockes();
}

// It is put away while the screen behind an app is open, which then lies over the city alone.
void Phone::Frame() {
	constexpr float Seconds = 0.15f;
	if (!phoneMenu->IsActive()) return;
	const bool isInHand = engine::Focus::Current().Area() == phoneMenu->Get<engine::FocusArea>();
	auto& shown = *phoneMenu->Get<engine::CanvasGroup>();
	// A frame moves the alpha by at most its length divided by 0.15: one of 0.03 s moves it by
	// 0.2, and a full fade takes 0.15 s.
	shown.SetAlpha(engine::MoveTowards(shown.Alpha(), isInHand ? 1.f : 0.f, engine::Clock::RealDelta() / Seconds));
}

void Phone::OpenPhoneMenu() {
	// Frame may have faded the menu to 0 before it was closed, and it does nothing while the menu
	// is inactive. Without this the phone would open invisible and fade in.
	phoneMenu->Get<engine::CanvasGroup>()->SetAlpha(1);
	phoneMenu->SetActive(true);
	OnPhoneOpened();
}

void Phone::ClosePhoneMenu() {
	phoneMenu->SetActive(false);
	OnPhoneClosed();
}

// --- apps

engine::Component* Phone::ScreenOf(AppType app) {
	const ApplicationIcon* icon = GetApplicationIcon(app);
	return icon ? dynamic_cast<engine::Component*>(icon->application.Get()) : nullptr;
}

void Phone::OpenApplication(AppType app) {
	// The profile is opened by the player's figure if there is one; otherwise its screen is just
	// switched on like the others.
	if (app == AppType::Profile && IPlayersFigure::Current) return IPlayersFigure::Current->OpenProfilePanel();
	if (engine::Component* screen = ScreenOf(app)) screen->Owner().SetActive(true);
}

void Phone::OpenStudioPanel() {
	UIManager::Instance->OpenStudioPanel();
	GlobalEventSystem::Instance->CallEvent(GEvent::StudioOpened);
}

engine::Task<> Phone::OpenStorePanel(std::optional<StoreSection> storeSection) {
	// Nothing opens when the check fails. It is given this method and its section, so a change to
	// the parameters has to be made here too.
	if (!ConnectionValidator::Require(this, &Phone::OpenStorePanel, storeSection)) co_return;
	const engine::Ref<engine::Component> store = ScreenOf(AppType::Store);
	if (!store) co_return;
	store->Owner().SetActive(true);
	// The store gets one frame after being switched on before it is told to scroll. It may be
	// closed or destroyed in that frame, hence the Ref and the second check.
	co_await engine::NextFrame();
	if (store && store->IsActive())
		store->CallByName("SnapScrollTo", engine::ToJson(storeSection.value_or(StoreSection::Resources)));
}

void Phone::CallCar() {
	// Without a chosen car the player gets a dialog, and the car screen isn't called.
	if (PlayerData::Current().selectedCar.empty())
		return DialogMenuMaster::Instance->OpenDialogSingleOption("CarRecall", "NoCarYet");
	if (engine::Component* car = ScreenOf(AppType::CarRecall)) car->CallByName("StartCallCar");
}

void Phone::CheckAppsUnlockes() {
	for (const ApplicationIcon& icon : applications) {
		// An app without a screen has no lock to read, so its button stays visible.
		icon.applicationButton->Owner().SetActive(!icon.application || !icon.application->IsLocked);
	}
}

void Phone::UnlockIcon(AppType app) {
	// The lock is lifted on the screen, not on the icon; the buttons then follow from the locks.
	if (ApplicationIcon* icon = GetApplicationIcon(app); icon && icon->application) icon->application->IsLocked = false;
	CheckAppsUnlockes();
}

ApplicationIcon* Phone::GetApplicationIcon(AppType app) {
	const auto found = std::find_if(applications.begin(), applications.end(),
									[app](const ApplicationIcon& icon) { return icon.appType == app; });
	return found == applications.end() ? nullptr : &*found;
}

void Phone::HighlightApplicationIcon(AppType app, bool isActive) {
	// This lasts only for icons without a notifier. For the others, the next HasNotifcation
	// overwrites it with what the notifier says.
	if (const ApplicationIcon* icon = GetApplicationIcon(app)) icon->notificationIcon->Owner().SetActive(isActive);
	ShowAlert();
}

// --- badges

bool Phone::HasNotifcation() {
	for (const ApplicationIcon& icon : applications) {
		// Asking also refreshes: the badges are set here first, because HasBadge reads the
		// switched icons and not the notifiers.
		if (icon.notifier) icon.notificationIcon->Owner().SetActive(icon.notifier->HasNotifcation());
	}
	return HasBadge();
}

// The player can't look after what waits behind a locked one.
bool Phone::HasBadge() const {
	return std::ranges::any_of(applications, [](const ApplicationIcon& icon) {
		const bool isLocked = icon.application && icon.application->IsLocked;
		return !isLocked && icon.notificationIcon->Owner().IsSwitchedOn();
	});
}

std::string Phone::GetName() const {
	return Owner().Name();
}

void Phone::CheckNotifications() {
	// Called for its effect on the badges; the result isn't needed, since ShowAlert works it out
	// again.
	HasNotifcation();
	ShowAlert();
}

void Phone::ShowAlert() {
	// Up to and including the InitialMissions phase the alert icon is left as it is, neither shown
	// nor hidden.
	if (PlayerData::Current().onBoardingPhase > OnBoardingPhase::InitialMissions) _alertIcon->SetActive(HasBadge());
}

}  // namespace game
