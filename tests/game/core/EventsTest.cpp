/*
 * Tests how the game's events travel: through the bus to its listeners, through the queue that
 * runs commands one after another, and to the badges that light up when something waits. Time
 * passes in small steps of the world, without the title screen or a backend connection being set
 * up here.
 */
#include "engine/base/Log.h"
#include "engine/ui/Button.h"
#include "game/account/profile/IncreaseXpCommand.h"
#include "game/account/profile/ShowRewardsCommand.h"
#include "game/core/NotifcationEntity.h"
#include "game/core/NotificationMaster.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "tests/game/core/CoreFixture.h"

using namespace game;

namespace {

class Listener : public engine::Component {
public:
	void Hear(const EventData& data) { heard += data.intData; }
	void HearOnce(const EventData& data) {
		heard += data.intData;
		// Takes itself off while the event is being delivered, so the bus must bear a change to
		// its listeners during a call.
		GlobalEventSystem::Instance->RemoveListener(GEvent::MoneyUpdated, this, &Listener::HearOnce);
	}
	int heard = 0;
};

struct Gift : INotifier {
	// Counts each question and then answers it, which lets a test see who was not asked at all.
	bool HasNotifcation() override { return ++asked, waiting; }
	bool waiting = false;
	int asked = 0;
};
class GiftShop : public engine::Component, public Gift {};

}  // namespace

class EventsTest : public CoreFixture {};

TEST_F(EventsTest, ReachWhoeverListensAndThenThoseWhoHearAll) {
	auto& bus = *GlobalEventSystem::Instance;
	auto& listener = world.Create("Listener").Add<Listener>();
	bus.Listen(GEvent::MoneyUpdated, &listener, &Listener::Hear);
	bus.Listen(GEvent::MoneyUpdated, &listener, &Listener::Hear);
	bus.Listen(GEvent::MoneyUpdated, &listener, &Listener::HearOnce);
	std::vector<GEvent> all;
	bus.EventTriggered.Add(&listener, [&](GEvent id) { all.push_back(id); });

	Player().SetMoney(100);
	Pass(0.1);
	// Hear was added twice and counts twice, so with HearOnce 100 arrives three times. Removing
	// Hear takes away one of its two entries, and the 1 that follows is heard once, which makes
	// 301.
	EXPECT_EQ(listener.heard, 300);
	bus.RemoveListener(GEvent::MoneyUpdated, &listener, &Listener::Hear);
	Player().SetMoney(1);
	Pass(0.1);
	EXPECT_EQ(listener.heard, 301) << "one of two is left, and the third took itself off";
	bus.CallEvent(GEvent::insufficientEnergy);
	bus.CallEvent(GEvent::StoreNotificationEvent);
	EXPECT_EQ(all, (std::vector{GEvent::MoneyUpdated, GEvent::MoneyUpdated, GEvent::insufficientEnergy,
								GEvent::StoreNotificationEvent}));

	engine::Log::Recorder log;
	// HearOnce is gone already, but the event still has a listener, so nothing is logged. Nobody
	// ever listened to RideCar, and that is worth a line.
	bus.RemoveListener(GEvent::MoneyUpdated, &listener, &Listener::HearOnce);
	EXPECT_EQ(log.lines.size(), 0u);
	bus.RemoveListener(GEvent::RideCar, &listener, &Listener::Hear);
	EXPECT_TRUE(log.Has("<color=#FF0000>Does not contain </color>"));
}

TEST_F(EventsTest, ExperienceWaitsBehindTheRewardScreen) {
	auto& awards = engine::Content::Load<engine::Template>("economy/Rewards").Spawn<AwardSystem>();
	auto& queue = *EventQueue::Instance;
	const auto& screen = *RewardsFeatureUI::Instance;
	Pass(0.1);
	// The commands below name the same level, so the experience brings no new one that would hold
	// the queue.
	Player().playerLevel = 3;

	rules::Award money;
	money.intValue = 5;
	awards.AddReward(money, true);
	queue.FireEvent(std::make_unique<ShowRewardsCommand>(), false)
		.FireEvent(std::make_unique<IncreaseXpCommand>(50, 3), true);
	Pass(5);
	EXPECT_TRUE(screen.IsBusy());
	EXPECT_EQ(Player().xp, 0) << "the rewards are still being looked at";
	screen.Owner().FindDeep("tapToContinue")->Get<engine::Button>()->Click();
	EXPECT_FALSE(screen.IsBusy());
	Pass(1.1);
	EXPECT_EQ(Player().xp, 50);
	EXPECT_FALSE(queue.IsLocked());

	// With no awards left the first command has nothing to show and must let the queue go on by
	// itself. Otherwise the 7 would wait for a tap that nobody makes.
	awards.ClearAwards();
	queue.FireEvent(std::make_unique<ShowRewardsCommand>(), false)
		.FireEvent(std::make_unique<IncreaseXpCommand>(7, 3), true);
	EXPECT_EQ(Player().xp, 50);
	Pass(1.1);
	EXPECT_EQ(Player().xp, 57) << "nothing was to be shown, so nobody closes a screen";
}

TEST_F(EventsTest, ANewLevelLeavesTheQueueToItsReward) {
	int level = 0;
	Player().playerLevel = 3;
	Player().OnPlayerLevelChanged.Add(EventQueue::Instance.Get(), [&](int reached) { level = reached; });
	// Locked by hand, as it is while a command runs. Going from level 3 to 4 keeps the lock for
	// the reward, while the second call stays at 4 and releases it.
	EventQueue::Instance->Lock();
	Player().IncreaseXP(50, 4);
	EXPECT_EQ(level, 4);
	EXPECT_TRUE(EventQueue::Instance->IsLocked());
	// The search ends at the name of the time field, because its value differs from run to run.
	EXPECT_NE(
		engine::Files::Read(folder.Path() / "analytics.jsonl").value_or("").find(R"("event":"KX_Leveled_Up","time")"),
		std::string::npos);
	Player().IncreaseXP(50, 4);
	EXPECT_FALSE(EventQueue::Instance->IsLocked());
}

TEST_F(EventsTest, BadgesLookAgainWhenSomethingConcernsThemButNotAllTheTime) {
	engine::Content::Put("template", "Badge", engine::ParseJsonText(R"({
		"name": "Badge", "NotifcationEntity": {"notifactionIcon": "Dot"}, "children": [{"name": "Dot", "active": false}]
	})"));
	auto& badge = engine::Content::Load<engine::Template>("Badge").Spawn<NotifcationEntity>();
	const auto lit = [&] { return badge.Owner().Find("Dot")->IsActive(); };
	auto& empty = world.Create("A").Add<GiftShop>();
	auto& shop = world.Create("B").Add<GiftShop>();
	auto& last = world.Create("C").Add<GiftShop>();
	// The order counts: the badge asks one after another and stops at the first that has something
	// waiting, so the last is never asked.
	for (INotifier* notifier : {&empty, &shop, &last}) badge.AddApplication(notifier);
	NotificationMaster master;
	master.Add(&badge);

	shop.waiting = true;
	GlobalEventSystem::Instance->CallEvent(GEvent::RideCar);
	EXPECT_FALSE(lit());
	GlobalEventSystem::Instance->CallEvent(GEvent::MoneyUpdated);
	EXPECT_TRUE(lit());
	EXPECT_EQ(last.asked, 0);
	shop.waiting = false;
	GlobalEventSystem::Instance->CallEvent(GEvent::MoneyUpdated);
	EXPECT_TRUE(lit()) << "too soon";
	// Five steps make a quarter of a second, long enough for the badge to look again. The master
	// isn't part of the world, so it is updated by hand.
	for (int i = 0; i < 5; ++i) {
		world.Step(0.05);
		master.Update();
	}
	GlobalEventSystem::Instance->CallEvent(GEvent::MoneyUpdated);
	EXPECT_FALSE(lit());
}
