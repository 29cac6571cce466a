#pragma once

#include "engine/input/Input.h"
#include "game/account/profile/EnergySystem.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/city/MissionTargetLocation.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/controls/Controls.h"
#include "game/start/GameMaster.h"
#include "game/start/WorldManager.h"
#include "game/ui/guide/DialogManager.h"
#include "game/ui/guide/TutorialIndicator.h"
#include "game/ui/navigation/NavigationManager.h"
#include "tests/game/account/GameOnDevice.h"
#include "tests/game/onboarding/PlayersHands.h"

namespace game {

// In the real city, somebody who does nothing but what they are shown: taps where the hand points, goes where an arrow
// is, listens to whoever speaks. Only missions are won for them; those are played elsewhere.
class Newcomer : public GameOnDevice {
protected:
	~Newcomer() override { LeaveCity(); }

	void SignIn(const std::string& scene) {
		std::vector<std::string> firstWalk;
		if (scene == "City") firstWalk.push_back("FirstStageOnBoarding");
		PlayFabLogin::Login({{scene, {}}, {scene, firstWalk}, {}, -1, GameType::OnBoarding}, {}, true);
		for (int i = 0; i < 600 && !engine::Scenes::Get().IsLoaded(scene); ++i) device->Frames();
	}
	// Starts the game, as often as the player likes, who may hold a key down until the city is there.
	void Enter(std::string_view held = "") {
		if (WorldManager::Instance) LeaveCity();
		StartProgram();
		if (!held.empty()) engine::Input::Current().Press(held);
		SignIn("City");
		for (int i = 0; i < 120 && !(WorldManager::Instance && WorldManager::Instance->IsInitialized()); ++i)
			device->Wait(0.5);
		ASSERT_TRUE(WorldManager::Instance && WorldManager::Instance->IsInitialized());
		device->Wait(0.5);
		if (!held.empty()) engine::Input::Current().Release(held);
	}
	// Its people think with what is authored, and that goes first.
	void LeaveCity() {
		engine::Scenes::Get().Load("Town");
		device->Wait(0.5);
	}

	static OnBoardingPhase CurrentPhase() { return Player().onBoardingPhase; }

	// Until the phase is over, for at most so many things that are shown.
	bool PlayOn(int steps = 120) {
		const OnBoardingPhase phase = CurrentPhase();
		for (int i = 0; i < steps && CurrentPhase() == phase; ++i) DoWhatIsShown();
		return CurrentPhase() != phase;
	}
	void DoWhatIsShown() {
		device->Wait(0.5);
		const bool done =
			Listen() || TapOn() || GetUp() || PlayFirstWalk() || FinishMission() || TapHand() || GoToArrow();
		if (!done) device->Wait(0.5);
	}

	std::string log;  // what was done, for a test that fails
	PlayersHands hands;

private:
	bool Tap(std::string_view name) {
		device->Frames(2);
		engine::Object* found = nullptr;  // the latest one
		for (engine::RectTransform* rect : device->world.FindAll<engine::RectTransform>()) {
			if (rect->Owner().Name() == name) found = &rect->Owner();
		}
		const bool reached = found && hands.Press(*device, *found);
		device->Frames(2);
		return reached;
	}
	int looks_ = 0;  // in vain
	int strikes_ = 0;
	bool Did(const std::string& what) {
		log += what + "\n";
		return true;
	}
	// Whoever was knocked down lies there until they want to move.
	bool GetUp() {
		if (!CityPlayer::Character()->IsKnocked()) return false;
		engine::Input::Current().Press("<Keyboard>/s");
		device->Wait(0.5);
		engine::Input::Current().Release("<Keyboard>/s");
		return Did("gets up");
	}
	bool Listen() {
		if (!device->world.Find<DialogManager>()) return false;
		return Tap("reply") || (Tap("panel") && Did("listens"));
	}
	bool TapOn() {
		if (device->Sees("notNow")) return Tap("notNow") && Did("wants no notifications");
		if (!RewardsFeatureUI::Instance->IsBusy()) return false;
		if (device->Sees("package2")) return Tap("package2") && Did("chooses clothes");
		return (device->Sees("double") && Tap("claim") && Did("takes it")) ||
			   (device->Sees("tapToContinue") && Tap("backdrop") && Did("looks at what is new"));
	}
	static Mission* RunningMission() {
		const auto& running = MissionsInitializer::Instance->initializedMissions;
		return running.empty() ? nullptr : running.front().Get();
	}
	// Its missions can't be won by a word: strikes what the arrow hangs over, or runs where the mission wants it.
	bool PlayFirstWalk() {
		const Mission* mission = RunningMission();
		if (!mission || !mission->missionData->_missionId.starts_with("OB_F_")) return false;
		engine::Object& player = CityPlayer::Character()->Owner();
		if (const auto& target = mission->Stage().tasks.front()->missionTargetLocation) {
			player.SetPosition(target->Owner().Position() + glm::vec3(0, 0.2f, 0));
			return Did("runs away");
		}
		const auto* pointer = device->world.Find<TutorialIndicator>();
		const engine::Object* arrow = pointer ? pointer->Arrow() : nullptr;
		if (!arrow) return false;
		const float angle = static_cast<float>(strikes_++) * 1.3f;
		const glm::vec3 thing(arrow->Position().x, 0.25f, arrow->Position().z);
		player.SetPosition(thing + glm::vec3(std::sin(angle), 0, std::cos(angle)) * 0.8f);
		player.LookAt({thing.x, player.Position().y, thing.z});
		device->Frames(3);
		engine::Input::Current().Press("<Keyboard>/space");
		device->Wait(0.2);
		engine::Input::Current().Release("<Keyboard>/space");
		device->Wait(0.8);
		return Did("strikes");
	}
	// But the car must be bought.
	bool FinishMission() {
		const auto& running = MissionsInitializer::Instance->initializedMissions;
		if (running.empty() || !running.front() || running.front()->missionData->_missionId == "OB_M_0") return false;
		device->Wait(1);
		MissionsHandler::Instance->EndMission(running.front());
		device->Wait(1.5);
		return Did("wins a mission");
	}
	bool TapHand() {
		const auto* hand = device->world.Find<TutorialIndicator>();
		if (!hand || !hand->IsPointing() || !device->Sees("hand")) return false;
		if (!engine::Box{{0, 0}, engine::Interface::Current().Screen()}.Has(hand->Target())) return false;  // unseen
		const auto under = engine::Interface::Current().Under(hand->Target());
		const std::string name = under.empty() ? "nothing" : under.front()->Owner().Name();
		if (under.empty())
			engine::Pointers::Current().TapAt(hand->Target());
		else
			hands.Press(*device, under.front()->Owner(), hand->Target());
		return Did("taps " + name);
	}
	bool GoToArrow() {
		const auto* pointer = device->world.Find<TutorialIndicator>();
		const engine::Object* arrow = pointer ? pointer->Arrow() : nullptr;
		engine::Object& player = CityPlayer::Character()->Owner();
		const engine::Object* door = NavigationManager::Instance->WayIn();
		const bool leadsHome = arrow && door && glm::distance(arrow->Position(), door->Position()) < 5;
		if (leadsHome && !CityPlayer::Character()->inHouse) {
			if (!Controls::Current().AreFree()) return false;  // the door opens for those who walk
			player.SetPosition({13.3f, 0.3f, -2.5f});          // into the house
			device->Wait(2.5);
			return Did("goes home");
		}
		if (!arrow || std::exchange(looks_, looks_ + 1) < 3) return false;  // perhaps the hand has something first
		looks_ = 0;
		if (arrow->Position().z < -704) {
			player.SetPosition({arrow->Position().x, player.Position().y, -704.4f});
			device->Wait(2.5);
			return Did("goes out");
		}
		player.SetPosition({arrow->Position().x, player.Position().y + 0.2f, arrow->Position().z - 0.9f});
		device->Wait(0.5);
		return Did("goes to the arrow");
	}
};

}  // namespace game
