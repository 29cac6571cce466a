#pragma once

#include <map>
#include <memory>

#include "engine/content/Content.h"
#include "game/account/services/AdUnit.h"

namespace engine {
class AdNetwork;
class Analytics;
class Notifier;
class PushMessaging;
}  // namespace engine

namespace game {

class PlatformSignIn;

// Where the game's own pages are: to get its newest version, and what players may want to read.
struct ServicePages {
	std::string store;
	std::string terms;
	std::string support;
};
BOOST_DESCRIBE_STRUCT(ServicePages, (), (store, terms, support))

// By which names the older advertisements of the developers' scene are asked for.
struct MediationStatics {
	std::string appId;
	std::string adUnitIdInterstitial;
	std::string adUnitIdRewarded;
	std::string adUnitIdRewardedInterstitial;
	std::string adUnitIdBanner;
};
BOOST_DESCRIBE_STRUCT(MediationStatics, (),
					  (appId, adUnitIdInterstitial, adUnitIdRewarded, adUnitIdRewardedInterstitial, adUnitIdBanner))

// Which services the game uses, and under which names it is known to them.
struct ServiceSettings {
	enum class Ads { None, Cards };
	enum class Analytics { None, File };
	enum class Notifications { None, Desktop };
	enum class Haptics { None, Gamepad };
	enum class SignIn { None, Pass };
	Ads ads = Ads::Cards;
	Analytics analytics = Analytics::File;
	Notifications notifications = Notifications::Desktop;
	Haptics haptics = Haptics::Gamepad;
	SignIn signIn = SignIn::Pass;
	std::map<AdUnit, std::string> adUnitsIds;
	MediationStatics mediation;
	ServicePages pages;
	std::string timeService;      // tells the wall clock where the player lives; empty: the device's holds
	std::string environmentFile;  // a page with a JSON text for developers; empty: there is none

	const std::string& GetUnitId(AdUnit unit) const;
};
BOOST_DESCRIBE_ENUM(ServiceSettings::Ads, None, Cards)
BOOST_DESCRIBE_ENUM(ServiceSettings::Analytics, None, File)
BOOST_DESCRIBE_ENUM(ServiceSettings::Notifications, None, Desktop)
BOOST_DESCRIBE_ENUM(ServiceSettings::Haptics, None, Gamepad)
BOOST_DESCRIBE_ENUM(ServiceSettings::SignIn, None, Pass)
BOOST_DESCRIBE_STRUCT(ServiceSettings, (),
					  (ads, analytics, notifications, haptics, signIn, adUnitsIds, mediation, pages, timeService,
					   environmentFile))

// What the platform offers beside the game itself, as "Platform.services.json" chooses it. What there isn't is null.
class PlatformServices {
public:
	static PlatformServices& Current();
	explicit PlatformServices(ServiceSettings chosen);
	~PlatformServices();

	ServiceSettings settings;
	std::unique_ptr<engine::AdNetwork> ads;
	std::unique_ptr<engine::Analytics> analytics;
	std::unique_ptr<engine::Notifier> notifier;
	std::unique_ptr<engine::PushMessaging> push;
	std::unique_ptr<PlatformSignIn> signIn;
};

}  // namespace game

template <>
struct engine::AssetKind<game::ServiceSettings> : engine::RecordAsset<game::ServiceSettings> {
	static constexpr auto Name = "services";
};
