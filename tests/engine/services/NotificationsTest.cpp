#include <gtest/gtest.h>

#include <sys/stat.h>

#include <thread>

#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/scene/World.h"
#include "engine/services/DesktopNotifier.h"
#include "engine/services/LocalNotifications.h"
#include "tests/TestFolder.h"

namespace engine {
namespace {

TEST(Notifications, ComeWhenTheirTimeHasCome) {
	using namespace std::chrono_literals;
	Clock::SetUtc(*FromIso("2026-01-31T23:59:00Z"));
	World world;
	std::vector<std::string> seen;
	auto& notifications = LocalNotifications::Current();
	notifications.OnDue.Add(&notifications, [&](const Notification& n) { seen.push_back(n.title); });
	notifications.Schedule({"tomorrow", "", *FromIso("2026-02-01T00:00:00Z")});
	notifications.Schedule({"soon", "", Clock::UtcNow() + 5s});
	world.Step(4);
	EXPECT_TRUE(seen.empty());
	world.Step(2);
	EXPECT_EQ(seen, std::vector<std::string>{"soon"});
	notifications.CancelAll();
	world.Step(100);
	EXPECT_EQ(seen.size(), 1u) << "a cancelled one came all the same";
	Clock::Reset();
}

TEST(Notifications, NobodyInterpretsTheirTexts) {
	const TestFolder folder;
	const auto program = Files::DataFolder() / "show", shown = Files::DataFolder() / "shown";
	ASSERT_TRUE(Files::Write(program, "#!/bin/sh\nprintf '%s|' \"$@\" > '" + shown.string() + "'\n"));
	ASSERT_EQ(chmod(program.c_str(), 0700), 0);

	DesktopNotifier(program).Show({"--help", "$(touch broken); \"it's\" `here`", {}});
	const std::string expected = "--|--help|$(touch broken); \"it's\" `here`|";
	for (int i = 0; i < 1000 && Files::Read(shown).value_or("") != expected; ++i)
		std::this_thread::sleep_for(std::chrono::milliseconds(10));
	EXPECT_EQ(Files::Read(shown), expected);

	DesktopNotifier("no-such-program").Show({"title", "text", {}});
}

}  // namespace
}  // namespace engine
