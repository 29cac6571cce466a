/*
 * Checks that reminders come by the clock's time and that the desktop's programs get the right
 * arguments. The first test sets the clock and steps a world past the due times. The others put
 * small shell scripts first in PATH, which write their arguments to one file; that whole file is
 * compared, so calls add up within a test.
 */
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
	// Due at 23:59:05: after 4 s it is 23:59:04 and nothing has come, after 2 more it is 23:59:06.
	notifications.Schedule({"soon", "", Clock::UtcNow() + 5s});
	world.Step(4);
	EXPECT_TRUE(seen.empty());
	world.Step(2);
	EXPECT_EQ(seen, std::vector<std::string>{"soon"});
	notifications.CancelAll();
	// A hundred seconds lead past midnight, when "tomorrow" would have been due.
	world.Step(100);
	EXPECT_EQ(seen.size(), 1u) << "a cancelled one came all the same";
	Clock::Reset();
}

// Programs that note how they are called stand in for the desktop's own.
class Desktop : public testing::Test {
protected:
	Desktop() {
		setenv("PATH", (folder.Path().string() + ":/bin:/usr/bin").c_str(), 1);
		for (const char* name : {"notify-send", "systemd-run", "systemctl"}) {
			const auto program = folder.Path() / name;
			// The shell's printf repeats its format for each argument, so notify-send called with
			// a and b is noted as "notify-send|a|b|".
			Files::Write(program, "#!/bin/sh\nprintf '%s|' \"${0##*/}\" \"$@\" >> '" + Calls().string() + "'\n");
			chmod(program.c_str(), 0700);
		}
	}
	~Desktop() override { setenv("PATH", path.c_str(), 1); }

	std::filesystem::path Calls() const { return folder.Path() / "calls"; }
	void ExpectCalls(const std::string& expected) {
		// The programs may still be running when the notifier returns, so this waits up to ten
		// seconds for the text.
		for (int i = 0; i < 1000 && Files::Read(Calls()).value_or("") != expected; ++i)
			std::this_thread::sleep_for(std::chrono::milliseconds(10));
		EXPECT_EQ(Files::Read(Calls()), expected);
	}

	// Members are set before the constructor's body runs, so this keeps PATH as it was before the
	// scripts came in front.
	const std::string path = getenv("PATH");
	const TestFolder folder;
	DesktopNotifier notifier{"Game", "game-7"};
	const Notification nasty{"--help", "$(touch broken); \"it's\" `here`", *FromIso("2026-02-01T00:00:00Z")};
};

TEST_F(Desktop, InterpretsNoTexts) {
	notifier.Show(nasty);
	ExpectCalls("notify-send|--app-name=Game|--|--help|$(touch broken); \"it's\" `here`|");
}

TEST_F(Desktop, KeepsRemindersForAClosedGame) {
	notifier.Keep({nasty});
	// systemd fills in variables in a command by itself, so a plain $ has to be written as $$.
	const std::string kept =
		"systemd-run|--user|--quiet|--collect|--unit=game-7-0|--on-calendar=2026-02-01 00:00:00 UTC|"
		"notify-send|--app-name=Game|--|--help|$$(touch broken); \"it's\" `here`|";
	ExpectCalls(kept);
	notifier.ForgetKept();
	ExpectCalls(kept + "systemctl|--user|stop|game-7-*.timer|");
}

TEST_F(Desktop, MayLackAllOfThis) {
	setenv("PATH", "/nowhere", 1);
	notifier.Show(nasty);
	notifier.Keep({nasty});
	notifier.ForgetKept();
}

}  // namespace
}  // namespace engine
