/*
 * Builds the services that the settings choose and keeps them as one shared set. Current makes it
 * on first use, from the authored "Platform" asset if there is one and otherwise from defaults. A
 * service that isn't chosen or doesn't fit the run isn't created here, so callers check before
 * use.
 */
#include "game/account/services/PlatformServices.h"

#include "engine/base/Files.h"
#include "engine/base/Sha256.h"
#include "engine/services/AnalyticsFile.h"
#include "engine/services/DesktopNotifier.h"
#include "engine/services/PushMessaging.h"
#include "engine/window/Window.h"
#include "game/account/line/ComputersPass.h"
#include "game/account/services/CardAds.h"
#include "game/core/Statics.h"

namespace game {

REGISTER_ASSET(ServiceSettings);

namespace {

std::unique_ptr<PlatformServices> current;
// Another data folder is another player, whose reminders stay.
std::string TimersOfThisPlayer() {
	// Twelve characters of the hash make a short name that is the same in every run with this
	// folder.
	return "influencer-" + engine::Sha256(engine::Files::DataFolder().string()).substr(0, 12);
}

// References obtained from Current are dead after this; the next call builds a new set.
const Statics::Cleaner platformServicesCleaner([] { current.reset(); });

}  // namespace

const std::string& ServiceSettings::GetUnitId(AdUnit unit) const {
	// Static, because a reference to it is returned.
	static const std::string Unused = "unused";
	const auto found = adUnitsIds.find(unit);
	return found == adUnitsIds.end() ? Unused : found->second;
}

PlatformServices& PlatformServices::Current() {
	if (!current) {
		const bool authored = engine::Content::Has<ServiceSettings>("Platform");
		current = std::make_unique<PlatformServices>(authored ? engine::Content::Load<ServiceSettings>("Platform")
															  : ServiceSettings{});
	}
	return *current;
}

PlatformServices::PlatformServices(ServiceSettings chosen) : settings(std::move(chosen)) {
	const engine::Window* window = engine::Window::Current();
	// Without a visible window there are no desktop notifications.
	const bool onDesktop = window && !window->IsOffscreen();
	if (settings.ads == ServiceSettings::Ads::Cards) ads = std::make_unique<CardAds>();
	if (settings.analytics == ServiceSettings::Analytics::File) analytics = std::make_unique<engine::AnalyticsFile>();
	if (settings.notifications == ServiceSettings::Notifications::Desktop && onDesktop)
		notifier = std::make_unique<engine::DesktopNotifier>("Influencer", TimersOfThisPlayer());
	// A run that nobody watches leaves the person's own folder alone.
	if (settings.signIn == ServiceSettings::SignIn::Pass && (onDesktop || engine::Files::IsDataFolderChosen()))
		signIn = std::make_unique<ComputersPass>();
}

// The services' full types are known here, which deleting them needs.
PlatformServices::~PlatformServices() = default;

}  // namespace game
