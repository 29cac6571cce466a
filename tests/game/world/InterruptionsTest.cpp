// Whatever is interrupted goes on.
// INTERRUPT=1 plays from the title through screens, a race, doors, shops, a mission, its reward and the main menu,
// which takes minutes. Every second copies of the game go ways of their own: in them the player pauses, or presses
// something twice, together with Escape, or while the backend is silent, and then wants to walk on, and out of the
// house.
// A copy that fails is named, as in "1 store 2.0 pause": INTERRUPT='1 store 2.0 pause' makes only this one, and
// INTERRUPT='1 store' all of the store.
// INTERRUPT=1 also closes the introduction in each of its phases, and begins it again with a key held down.
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <cstring>
#include <set>
#include <thread>

#include "engine/base/Random.h"
#include "engine/base/Workers.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionList.h"
#include "game/missions/MissionsInitializer.h"
#include "game/online/LobbyTest.h"
#include "game/online/PlayerMovement.h"
#include "game/online/RoomLine.h"
#include "game/player/GenericInteractable.h"
#include "game/player/Walker.h"
#include "game/player/controls/Controls.h"
#include "rules/CurrencyForumlas.h"
#include "server/Database.h"
#include "tests/game/missions/MissionPlayer.h"
#include "tests/game/onboarding/Newcomer.h"
#include "tests/game/world/TheCity.h"

namespace game {
namespace {

class Interruptions : public TheCity {
protected:
	// --- what the player does
	void Play(const std::string& part, const std::function<void()>& deeds) {
		part_ = part;
		passed_ = next_ = 0;
		deeds();
		Pass(3);
		EXPECT_TRUE(FindsBack()) << "after " << part << ", uninterrupted: " << WhatIsOpen();
	}
	void Pass(double seconds) {
		constexpr double Frame = 1 / 30.0;
		for (; seconds > 0.001; seconds -= Frame) {
			device->world.Step(Frame);
			engine::Workers::Finish();  // nothing is ready sooner or later than the last time
			passed_ += Frame;
			if (!isCopy_ && passed_ > next_) Interrupt();
		}
	}
	bool Tap(const char* name, double patience = 10) {
		for (; !device->Sees(name) || !engine::Pointers::Current().Tap(device->The(name)); patience -= 0.1) {
			if (patience <= 0) return false;
			Pass(0.1);
		}
		Pass(0.1);
		return true;
	}
	void PressEscape() {
		engine::Input::Current().Press("<Keyboard>/escape");
		Pass(0.1);
		engine::Input::Current().Release("<Keyboard>/escape");
	}
	void GoToMainMenu() {
		Tap("pause");
		Tap("mainMenu");
		Pass(5);
	}
	void RaceAlone() {
		LobbyTest::Instance->ConnectToLobby();
		Pass(3);
		auto* figure = device->world.Find<LobbyLogic::PlayerMovement>();
		const engine::Object* ring = device->world.FindObject("To the race");
		if (figure && ring) figure->Owner().SetPosition(ring->Position());
		for (const char* button : {"setRules", "fewer", "close", "findMatch"}) Tap(button);
		Pass(8);
		Hold("w", 2);
		EXPECT_TRUE(device->Sees("leaveRace"));
		PressEscape();
		Tap("ok");
		Pass(5);
	}
	void WinMission() {
		const auto& mission = engine::Content::Load<MissionList>("Missions").missions.front();
		MissionsInitializer::Instance->LoadAndInitialize(mission);
		Pass(1);
		EXPECT_TRUE(player.Win(*MissionsInitializer::Instance->initializedMissions.front()));
		Pass(8);
	}

	// Waits for what covers the screen, and leaves what can be seen.
	bool FindsBack() {
		const auto isFree = [] {
			return IsReady() && CityPlayer::Character() && Controls::Current().AreFree() && !IsElsewhere();
		};
		for (int i = 0; i < 60 && !isFree(); ++i) StepBack(), Pass(1);
		return isFree();
	}
	void StepBack() {
		for (const char* way : {"continue", "play", "resume", "claimDay", "tapToContinue", "ok"})
			if (Tap(way, 0)) return;
		if (!Buttons().empty() || IsElsewhere()) PressEscape();
	}
	// In the lobby or a race.
	static bool IsElsewhere() { return Controls::Current().Steers() == Controls::Seat::Away; }
	std::vector<engine::Object*> Buttons() const {
		std::vector<engine::Object*> buttons;
		for (const engine::Selectable* control : device->world.FindAll<engine::Selectable>())
			if (engine::Pointers::Current().PlaceOf(control->Owner())) buttons.push_back(&control->Owner());
		return buttons;
	}
	// Whoever was knocked down gets up first.
	bool Walks() {
		constexpr std::array keys{"w", "a", "s", "d"};
		const glm::vec3 here = Walker::Here();
		const auto hasMoved = [&] { return glm::distance(Walker::Here(), here) > 0.2f; };
		for (std::size_t i = 0; i < 12 && !hasMoved(); ++i) Hold(keys[i % keys.size()], 0.4);
		return hasMoved();
	}

	bool CanLeaveHouse() {
		const auto isAtHome = [] { return NavigationManager::Instance->InCity(Walker::Here()) != Walker::Here(); };
		for (int i = 0; i < 3 && isAtHome() && FindsBack(); ++i) player.UseDoor();  // news may come in between
		return !isAtHome();
	}

	// --- the copies
	void Interrupt() {
		const std::string moment = fmt::format("{} {} {:.1f} ", step, part_, next_);
		next_ += step;
		Copy(moment + "pause", [&] { PressEscape(), Pass(6); });
		for (engine::Object* button : Buttons()) {
			if (!pressed_.insert(PathOf(*button)).second) continue;
			const glm::vec2 place = *engine::Pointers::Current().PlaceOf(*button);
			const auto press = [&] { engine::Pointers::Current().TapAt(place); };
			const std::string name = moment + button->Name();
			Copy(name + " twice", [&] { press(), Pass(0.1), press(); });
			Copy(name + " with Escape", [&] { press(), PressEscape(); });
			Copy(name + " in silence", [&] {
				server.trouble.frozen = true;
				press();
				Pass(6);
				if (FindsBack()) GoToMainMenu();
				server.trouble.frozen = false;
			});
			return;
		}
	}
	// Nothing leads out of a copy, not even an exception.
	void Copy(const std::string& name, const std::function<void()>& interrupt) noexcept {
		if (!name.starts_with(only)) return;
		Gather(std::thread::hardware_concurrency() / 2);
		const std::filesystem::path data = folder.Path() / std::to_string(++made_);
		std::filesystem::copy(folder.Path(), data);
		const pid_t copy = fork();
		if (copy != 0) return void(copies_[copy] = {name, data});
		isCopy_ = true;
		alarm(120);  // seconds, however it hangs
		engine::Files::SetDataFolder(data);
		interrupt();
		engine::Input::Current().ReleaseAll(engine::Input::Virtual);  // what the player held
		engine::Files::Write(data / "fault", Fault());
		_exit(0);
	}
	// A reward that takes its time may come in between.
	std::string Fault() {
		for (int i = 0; i < 12; ++i) {
			if (!FindsBack()) return "stays at " + WhatIsOpen();
			if (Walks() && Difference().empty()) return CanLeaveHouse() ? "" : "can't leave the house";
			Pass(1);
		}
		return Walks() ? Difference() : "can't walk";
	}
	// Until there are only so many.
	void Gather(std::size_t most) {
		while (copies_.size() > most) {
			const auto copy = copies_.extract(wait(nullptr));
			const auto& [name, data] = copy.mapped();
			const std::string fault = engine::Files::Read(data / "fault").value_or("the game has ended or hangs");
			if (!fault.empty()) ADD_FAILURE() << name << ": " << fault;
			std::filesystem::remove_all(data);
		}
	}

	double step = 0;   // seconds between the moments
	std::string only;  // the copies whose names begin so
	MissionPlayer player{[this](double seconds) { Pass(seconds); }};

private:
	struct Sent {
		std::string name;
		std::filesystem::path data;
	};
	std::map<pid_t, Sent> copies_;
	int made_ = 0;
	bool isCopy_ = false;
	std::string part_;
	double passed_ = 0, next_ = 0;   // seconds of the part
	std::set<std::string> pressed_;  // in copies
};

TEST_F(Interruptions, EndNoGame) {
	const char* asked = std::getenv("INTERRUPT");
	if (!asked) GTEST_SKIP() << "takes minutes; INTERRUPT=1 asks for it";
	step = std::atof(asked);
	if (std::strchr(asked, ' ')) only = asked;
	engine::Random::Seed(1);

	engine::Session::UseLines([] { return std::make_unique<RoomLine>(); });
	Play("start", [&] {
		ComeToTitle();
		const int almostNextLevel = rules::CurrencyForumlas::GetNextLevelXp(5) - 1;
		server.GetDatabase().Do("UPDATE accounts SET MN = 50000, GE = 1000, SK = 20, XP = ?", almostNextLevel);
	});
	for (const char* button : {"house", "map", "objectives", "picture", "boosters", "energy", "money"})
		Play(button, [&] { Tap(button); });
	for (const char* app : {"mission", "studio", "store", "leaderboard", "friends", "dailyLogin"})
		Play(app, [&] { Tap("phoneButton"), Tap(app); });
	Play("race", [&] { RaceAlone(); });
	Play("door", [&] { EXPECT_TRUE(CanLeaveHouse()); });
	std::set<std::string> places{"Lobby entrance"};
	for (GenericInteractable* place : device->world.FindAll<GenericInteractable>()) {
		const std::string& name = place->Owner().Name();
		if (!place->CanInteract() || !places.insert(name).second) continue;
		Play(name, [&] { place->Interact(Character().Owner()); });
	}
	Play("mission", [&] { WinMission(); });
	Play("menu", [&] { GoToMainMenu(); });
	Gather(0);
}

class IntroductionBegunAgain : public Newcomer, public testing::WithParamInterface<const char*> {};

TEST_P(IntroductionBegunAgain, ComesToItsEnd) {
	const char* asked = std::getenv("INTERRUPT");
	if (!asked || std::strchr(asked, ' ')) GTEST_SKIP() << "takes minutes; INTERRUPT=1 asks for it";
	const std::string key = std::string("<Keyboard>/") + GetParam();
	Enter();
	while (CurrentPhase() != OnBoardingPhase::Ended) {
		const OnBoardingPhase phase = CurrentPhase();
		SCOPED_TRACE(engine::EnumName(phase));
		for (const int steps : {3, 20, 60}) {
			for (int i = 0; i < steps && CurrentPhase() == phase; ++i) DoWhatIsShown();
			if (CurrentPhase() == phase) Enter(key);
		}
		ASSERT_TRUE(CurrentPhase() != phase || PlayOn(400)) << "stuck after\n" << log;
		log.clear();
	}
	device->Wait(5);
	if (CityPlayer::Character()->inHouse) MissionPlayer([this](double seconds) { device->Wait(seconds); }).UseDoor();
	EXPECT_FALSE(CityPlayer::Character()->inHouse);
}

INSTANTIATE_TEST_SUITE_P(Interruptions, IntroductionBegunAgain, testing::Values("s", "enter"),
						 [](const auto& info) { return std::string(info.param); });

}  // namespace
}  // namespace game
