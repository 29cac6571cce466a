/*
 * Checks the services around the game: advertisements, analytics notes, reminders and vibration.
 * The fixture steps frames until an answer has come, and callbacks append words to one shared
 * string, so a comparison of text checks both how often and in which order they ran. Two tests put
 * a small service of their own into PlatformServices before they initialize the handler that uses
 * it. The analytics test instead reads back the file that the events were written to.
 */
#include <fstream>
#include <thread>

#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/services/AdNetwork.h"
#include "engine/services/LocalNotifications.h"
#include "engine/services/PushMessaging.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/services/AdCard.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/CloudMessagingHandler.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/account/services/PlatformServices.h"
#include "game/core/Statics.h"
#include "game/start/DeveloperCommands.h"
#include "game/ui/HapticFeedback.h"
#include "game/ui/PhoneBuzz.h"
#include "tests/game/ui/CityInterfaceTest.h"

namespace game {
namespace {

class ServicesTest : public CityInterfaceTest {
protected:
	ServicesTest() { Statics::NewGame(); }

	// The answers of a service come when they like.
	template <class Condition>
	bool Comes(Condition condition) {
		// Sleeps in real time between the frames, since frames alone could run out before another
		// thread has answered. 500 rounds of 5 ms give an answer at least 2.5 seconds.
		for (int i = 0; i < 500 && !condition(); ++i) {
			Frames();
			if (!condition()) std::this_thread::sleep_for(std::chrono::milliseconds(5));
		}
		// Asked once more because the loop may also have ended by its count, so a condition must
		// bear being called repeatedly.
		return condition();
	}
	void StartAds() {
		AdsHandler::Initialize();
		// A failed ASSERT leaves this helper and not the test that called it.
		ASSERT_TRUE(Comes([] { return AdsHandler::IsRewardedAdAvailable(); }));
	}
	void AskForReward() {
		// Both words end in a space and are appended, so a callback that ran twice would show as
		// "rewarded rewarded ".
		AdsHandler::ShowRewardedAd([this] { told += "rewarded "; }, [this] { told += "skipped "; });
	}

	std::vector<engine::Json> Noted() {
		std::vector<engine::Json> lines;
		std::ifstream file(engine::Files::DataFolder() / "analytics.jsonl");
		for (std::string line; std::getline(file, line);) {
			lines.push_back(engine::ParseJsonText(line));
			// The time differs from run to run and would spoil the comparison with fixed text.
			lines.back().erase("time");
		}
		return lines;
	}

	std::string told;
};

TEST_F(ServicesTest, AnAdvertisementWatchedToItsEndIsRewardedOnce) {
	StartAds();
	AskForReward();
	EXPECT_TRUE(Sees("AdCard"));
	EXPECT_EQ(engine::Clock::Scale(), 0) << "the city goes on behind it";
	Wait(11);
	// The reward is told while the card is still open. The tap on "close" after it must add no
	// "skipped ", which the comparison at the end would show.
	ASSERT_TRUE(Comes([this] { return !told.empty(); }));
	EXPECT_TRUE(Tap("close"));
	ASSERT_TRUE(Comes([] { return AdsHandler::IsRewardedAdAvailable(); })) << "the next one isn't loaded";
	EXPECT_EQ(told, "rewarded ");
	EXPECT_EQ(engine::Clock::Scale(), 1);
}

TEST_F(ServicesTest, AnAdvertisementClosedEarlyEarnsNothing) {
	// Asked before StartAds, so the refusal has to come within the call itself, without a frame in
	// between.
	AskForReward();
	EXPECT_EQ(told, "skipped ") << "none was in stock";
	StartAds();
	AskForReward();
	Wait(3);
	EXPECT_TRUE(Tap("close"));
	ASSERT_TRUE(Comes([this] { return told != "skipped "; }));
	// Together with the 3 seconds before, this is longer than the 11 that earn a reward in the
	// test above, so a reward that merely came late would be caught.
	Wait(12);
	EXPECT_EQ(told, "skipped skipped ");
}

TEST_F(ServicesTest, WhoPaidForItIsSparedTheAdvertisementsInBetween) {
	StartAds();
	const auto show = [this] { AdsHandler::ShowInterstitialAd([this] { told += "closed "; }); };
	DataContainer::SkipAds = true;
	show();
	EXPECT_EQ(told, "closed ");
	EXPECT_FALSE(Sees("AdCard"));
	DataContainer::SkipAds = false;
	// The first may still be loading, and asking in vain begins that anew.
	for (int tries = 0; tries < 40 && !Sees("AdCard"); ++tries) {
		std::this_thread::sleep_for(std::chrono::milliseconds(50));
		Frames(2);
		// An attempt in vain may report "closed " at once, so the text is set back before the next
		// one. When the card finally shows, the text must still be this single word, as that
		// advertisement hasn't been closed yet.
		told = "closed ";
		show();
	}
	EXPECT_TRUE(Sees("AdCard"));
	EXPECT_EQ(told, "closed ");
	EXPECT_TRUE(Tap("close"));
	EXPECT_TRUE(Comes([this] { return told == "closed closed "; }));
}

TEST_F(ServicesTest, AFailedLoadWaitsForTheNextRequest) {
	// Is ready at once and answers a load within the call, with no advertisement and a reason.
	struct Empty : engine::AdNetwork {
		void Start(std::function<void()> ready) override { ready(); }
		void Load(const std::string& unitId, bool, Loaded loaded) override {
			asked.push_back(unitId);
			loaded(nullptr, "no fill");
		}
		std::vector<std::string> asked;
	};
	auto network = std::make_unique<Empty>();
	// Taken before the move: the object stays where it is on the heap and merely changes its
	// owner, so the reference holds as long as PlatformServices keeps the network.
	auto& asked = network->asked;
	PlatformServices::Current().ads = std::move(network);
	AdsHandler::Initialize();
	Frames(5);
	// Five frames after the failures there are still just the two first loads, so a failure
	// doesn't start the next attempt by itself.
	EXPECT_EQ(asked, (std::vector<std::string>{"city-interstitial", "city-rewarded"}));
	AskForReward();
	Frames(5);
	// Two loads from the start and one begun by the request, which itself is answered with
	// "skipped ".
	EXPECT_EQ(asked.size(), 3u);
	EXPECT_EQ(told, "skipped ");
}

TEST_F(ServicesTest, EventsAreNotedUnderTheirNames) {
	using Client = FirebaseAnalyticsClient;
	DataContainer::shortCodeId = "AB12C";
	Client::LogUserEvent("Logged_In", true);
	Client::LogCurrencyEvent(CurrencyCode::SK, -1, "GrantEnergy", true);
	// This currency value leaves no line, and neither does is_vip below. A line too many would
	// fail the comparison of sizes.
	Client::LogCurrencyEvent(static_cast<CurrencyCode>(4), 1, "GrantEnergy", true);
	Client::LogEvent(EventName::Completed_Mission, {}, true);
	// The false at the end leaves the name without "KX_", and the parameter true is noted as 1.
	Client::LogEvent(EventName::Checked_In, {{"a", true}, {"b", 7}, {"c", 0.5f}, {"d", "text"}}, false);
	Client::LogAdEvent();
	Client::LogScreenView("Studio");
	Client::LogScreenView("");
	DataContainer::money = 250;
	Client::SetUserProperty(Client::UserProp::gold_amount, true);
	Client::SetUserProperty(Client::UserProp::is_vip, true);
	const char* expected[] = {
		R"({"event":"KX_Logged_In","parameters":{"user_id":"AB12C"}})",
		R"({"event":"KX_Skip_Its_Balance","parameters":{"Amount":-1.0,"Reason":"GrantEnergy"}})",
		R"({"event":"KX_Completed_Mission","parameters":{}})",
		R"({"event":"Checked_In","parameters":{"a":1,"b":7,"c":0.5,"d":"text"}})",
		R"({"event":"Ad_Impression","parameters":{}})",
		R"({"event":"screen_view","parameters":{"screen_name":"Studio"}})",
		R"({"property":"prop_gold_amount","value":"250"})",
	};
	const auto lines = Noted();
	// Has to stop the test on a mismatch, because the loop uses the index of one list for the
	// other.
	ASSERT_EQ(lines.size(), std::size(expected));
	for (std::size_t i = 0; i < lines.size(); ++i) EXPECT_EQ(engine::JsonText(lines[i]), expected[i]);
}

TEST_F(ServicesTest, RemindersNeedThePlayersConsentAndEndWithTheNextLogin) {
	struct Desktop : engine::Notifier {
		explicit Desktop(std::string& told) : told(told) {}
		// What is shown at once, what is kept for later and what is forgotten all act on the same
		// string, so the test can tell them apart by the text.
		void Show(const engine::Notification& n) override { told += n.title + ": " + n.text; }
		void Keep(const std::vector<engine::Notification>& left) override {
			for (const auto& n : left) told += " later " + n.title;
		}
		void ForgetKept() override { told.clear(); }
		std::string& told;
	};
	PlatformServices::Current().notifier = std::make_unique<Desktop>(told);
	CloudMessagingHandler::Init();
	DeveloperCommands::Instance->TestNotification();
	CloudMessagingHandler::Init();
	EXPECT_TRUE(engine::LocalNotifications::Current().Scheduled().empty());

	const auto remind = [this] {
		// Due right now, so two frames are enough to show it if it may be shown.
		CloudMessagingHandler::SchudeleNotification("Game Test", "Hello world", engine::Clock::UtcNow());
		Frames(2);
	};
	remind();
	EXPECT_EQ(told, "") << "nobody was asked";
	CloudMessagingHandler::PromptForPush({});
	remind();
	EXPECT_EQ(told, "Game Test: Hello world");

	DeveloperCommands::Instance->TestNotification();
	DeveloperCommands::Instance->TestNotification();
	CloudMessagingHandler::RemindWhileClosed();
	EXPECT_EQ(told, "Game Test: Hello world") << "nobody is signed in";
	PlayFabLogin::LoggedInPlayer.emplace();
	CloudMessagingHandler::RemindWhileClosed();
	// The reminder was scheduled twice above but is expected once.
	EXPECT_EQ(told, "Game Test: Hello world later Game Test");
	CloudMessagingHandler::Init();
	EXPECT_EQ(told, "") << "reminders of the closed game come while it runs";
}

TEST_F(ServicesTest, BlowsAreFeltOneAtATimeAndOnlyIfWanted) {
	engine::Referable hand;
	engine::Event<> cityReady;
	int pulls = 0;
	float strength = 0;
	engine::Haptics::Current().SetMotor(&hand, [&](float low, float high) {
		// Counts the rise from rest: strengths of 0, 0.4, 0.6 and 0 in a row are one pull.
		if (low + high > 0 && strength == 0) ++pulls;
		strength = low + high;
	});
	const auto raise = [&](GEvent event) {
		GlobalEventSystem::Instance->CallEvent(event);
		Frames(2);
	};
	engine::Content::Load<engine::Template>("HapticFeedback").Spawn<HapticFeedback>().Init(cityReady);
	Frames(2);
	raise(GEvent::PlayerHit);
	EXPECT_EQ(pulls, 0) << "the city isn't there yet";
	cityReady();
	raise(GEvent::PlayerHit);
	EXPECT_EQ(pulls, 1);

	GameSettings::Instance->ChangeVibrationSettings(false, false);
	Frames(2);
	EXPECT_EQ(strength, 0) << "what played goes on";
	Wait(0.1);
	raise(GEvent::NpcKnocked);
	EXPECT_EQ(pulls, 1);
	GameSettings::Instance->ChangeVibrationSettings(true, false);
	Wait(0.1);
	raise(GEvent::NpcKnocked);
	EXPECT_EQ(pulls, 2);

	OpenCity();
	Wait(1);
	PhoneBuzz::Instance->PlaySound();
	Frames(2);
	EXPECT_EQ(pulls, 3);
}

}  // namespace
}  // namespace game
