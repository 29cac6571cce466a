/*
 * Presses Escape at awkward moments, while the city is being entered again and just as experience
 * is won, and checks that the player can still walk afterwards and that the reward waits for the
 * pause to end.
 */
#include "game/account/profile/GameManager.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "game/player/controls/Controls.h"
#include "game/ui/UIManager.h"
#include "server/Database.h"
#include "tests/game/world/TheCity.h"

namespace game {
namespace {

// Whatever the game does by itself, somebody presses Escape in the middle of it.
class Pauses : public TheCity {
protected:
	void PressEscape() {
		engine::Input::Current().Press("<Keyboard>/escape");
		// Held and released for two frames each, so that the next press counts as a new one.
		device->Frames(2);
		engine::Input::Current().Release("<Keyboard>/escape");
		device->Frames(2);
	}
	bool IsPaused() const { return engine::Clock::Scale() == 0; }
	bool Walks() {
		const glm::vec3 before = Character().Owner().Position();
		Hold("s", 0.5);
		return glm::distance(before, Character().Owner().Position()) > 0.3f;
	}
	// To the main menu and back, with Escape after so many seconds.
	void ComeBackAndPause(double after) {
		GameManager::Instance->GoToMainMenu();
		for (int i = 0; i < 60 && !(device->Sees("play") && device->Tap("play")); ++i) device->Wait(0.5);
		device->Wait(after);
		PressEscape();
		device->Wait(15);
		// The first press may have paused the game or not; pressing again regardless could open
		// the menu instead of closing it.
		if (IsPaused()) PressEscape();
	}
};

TEST_F(Pauses, HoldUpNeitherTheCityNorWhatWasWon) {
	Enter();
	for (const double after : {1.0, 4.0, 6.0}) {
		SCOPED_TRACE(after);
		ComeBackAndPause(after);
		ASSERT_TRUE(IsReady());
		// Closes whatever still holds the controls, one Escape a second, six at most.
		for (int i = 0; i < 6 && !Controls::Current().AreFree(); ++i) PressEscape(), device->Wait(1);
		EXPECT_TRUE(Walks());
	}

	server.GetDatabase().Do("UPDATE accounts SET XP = 200");
	Player().IncreaseXP(200, 5);
	// No time passes after the gain, so the pause comes before the reward can show.
	PressEscape();
	device->Wait(8);
	EXPECT_TRUE(IsPaused());
	EXPECT_FALSE(RewardsFeatureUI::Instance->IsBusy()) << "it lies over the pause menu";
	PressEscape();
	device->Wait(3);
	EXPECT_TRUE(device->Tap("tapToContinue"));
	device->Wait(3);
	EXPECT_TRUE(Walks());
}

}  // namespace
}  // namespace game
