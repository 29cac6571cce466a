/*
 * Plays the older advertising layer against a network that writes down what it is asked for, one
 * word after another. FakeNetwork, its ads, the banner and the test's own callbacks append to the
 * same string, so one comparison covers both what happened and in which order. Each case names one
 * thing to refuse and the steps to play, and gets a network and a layer of its own.
 */
#include "game/account/services/MediationAdvertismentsBase.h"
#include "game/account/services/PlatformServices.h"
#include "tests/game/account/PlayingOnline.h"

namespace game {
namespace {

using Layer = MediationAdvertismentsBase;

// Notes what it is asked for, and refuses one thing.
struct FakeNetwork : engine::AdNetwork {
	FakeNetwork(std::string& told, std::string refused) : told(told), refused(std::move(refused)) {}

	struct FakeAd : Ad {
		explicit FakeAd(FakeNetwork& network) : network(network) {}
		bool CanShow() const override { return !shown; }
		void Show(Answers answers) override {
			// An ad is used up by being shown. A viewer without "patience" closes it before the
			// reward, so the closing is reported but no reward. An ad without a reward has no such
			// callback, hence the check.
			shown = true;
			network.Hear("shown");
			if (answers.rewarded && network.refused != "patience") answers.rewarded();
			answers.closed();
		}
		FakeNetwork& network;
		bool shown = false;
	};

	// The returned text is the error: empty for success, "refused" for the one thing that this
	// case denies.
	std::string Hear(const std::string& what) {
		told += what + " ";
		return what == refused ? "refused" : "";
	}
	void UpdateConsent(Answer updated) override { updated(Hear("consent")); }
	void ShowConsentForm(Answer dismissed) override { dismissed(Hear("form")); }
	void Start(std::function<void()> ready) override { Hear("start"), ready(); }
	// Notes what follows the first dash of the unit id, so "x-rewarded-interstitial" becomes
	// "rewarded-interstitial". If refused, there is no ad, just the error.
	void Load(const std::string& unitId, bool, Loaded loaded) override {
		const std::string error = Hear(unitId.substr(unitId.find('-') + 1));
		loaded(error.empty() ? std::make_shared<FakeAd>(*this) : nullptr, error);
	}

	// Belongs to the test, so the notes can still be read whatever becomes of the network.
	std::string& told;
	std::string refused;
};

struct FakeBanner : engine::AdNetwork::Banner {
	explicit FakeBanner(std::string& told) : told(told) {}
	void Show() override { told += "shown "; }
	void Hide() override { told += "hidden "; }
	void MoveToTop(bool top) override { told += top ? "top " : "bottom "; }
	float Width() const override { return 320; }
	float Height() const override { return 90; }
	std::string& told;
};

TEST_F(PlayingOnline, TheOlderAdsAskForConsentAndKeepTheirPromises) {
	std::string told;
	const Layer::RewardCallback reward = [&](bool is) { told += is ? "earned " : "nothing "; };
	const Layer::Callback close = [&] { told += "closed "; };
	const auto video = [&](Layer& ads) { ads.ShowRewardBasedVideo(reward, close); };
	const auto withReward = [&](Layer& ads) { ads.ShowRewardedInterstitial(reward, close); };
	const auto between = [&](Layer& ads) { ads.ShowInterstitial(close); };
	// What the layer asks for by itself at the start, in this order. A case that gets past the
	// consent begins with it.
	const std::string begun = "consent form start interstitial rewarded ";

	const struct {
		std::string what;
		std::string refused;
		std::function<void(Layer&)> play;
		std::string expected;
	} cases[] = {
		{"nobody knows whether consent is needed", "consent", {}, "consent "},
		{"a form that fails stops nothing", "form", {}, begun},
		{"between two missions", "", between, begun + "shown closed interstitial "},
		{"who has paid is spared", "",
		 [&](Layer& ads) {
			 // The flag is shared by the whole game, so it is set back before the next case.
			 // Without an ad the caller still hears "closed", or the game would wait for it.
			 DataContainer::SkipAds = true;
			 between(ads);
			 DataContainer::SkipAds = false;
		 },
		 begun + "closed "},
		{"watched to the end", "", video, begun + "shown earned rewarded closed "},
		{"closed early", "patience", video, begun + "shown rewarded closed "},
		{"none in stock for a second", "rewarded",
		 [&](Layer& ads) {
			 video(ads);
			 // After 0.9 seconds the layer is still waiting for a video. It gives up shortly
			 // after, which is why "patient" is noted before "closed nothing".
			 device->Wait(0.9);
			 told += "patient ";
		 },
		 begun + "patient closed nothing rewarded "},
		{"the interstitial with a reward is fetched when first asked for", "",
		 [&](Layer& ads) {
			 withReward(ads);
			 // The first request ends without a reward but has one fetched; after 1.2 seconds it
			 // is in stock for the second.
			 device->Wait(1.2);
			 withReward(ads);
		 },
		 begun + "closed nothing rewarded-interstitial shown earned rewarded-interstitial closed "},
		{"without a line it asks again later", "rewarded",
		 [&](Layer&) {
			 server.trouble.unreachable = true;
			 // Without a line nothing is requested in these 15 seconds, so "line" comes before the
			 // next "rewarded".
			 Pass(15);
			 told += "line ";
			 server.trouble.unreachable = false;
			 Pass(15);
		 },
		 begun + "line rewarded "},
		{"a banner is shown once there is one", "",
		 [&](Layer& ads) {
			 Layer::OnBannerSizeChanged.Add(&ads, [&](float height) { told += fmt::format("{} high ", height); });
			 ads.SetBannerConfig({true, "Top"});
			 // Asked for before there is a banner; the wish is remembered and fulfilled when one
			 // is loaded.
			 ads.ShowBanner();
			 ads.HandleBannerLoaded(std::make_shared<FakeBanner>(told));
			 ads.UpdateBannerToNotch();
			 ads.HideBanner();
		 },
		 begun + "shown 90 high top hidden "},
	};
	for (const auto& [what, refused, play, expected] : cases) {
		told.clear();
		// The network must be in place before the layer is created, because the layer soon begins
		// to ask.
		PlatformServices::Current().ads = std::make_unique<FakeNetwork>(told, refused);
		Layer& ads = device->world.Create("ads").Add<Layer>();
		device->Wait(0.2);
		if (play) play(ads);
		device->Wait(0.5);
		EXPECT_EQ(told, expected) << what;
		// Removed together with its timers before the next case, so that an old layer doesn't
		// write into the new notes.
		ads.Owner().Destroy();
		device->Frames(2);
	}
}

}  // namespace
}  // namespace game
