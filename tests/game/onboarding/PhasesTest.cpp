#include "game/account/line/CloudFunctionsHandler.h"
#include "rules/MissionResults.h"
#include "tests/game/onboarding/Newcomer.h"

namespace game {
namespace {

class PhasesOfTheIntroduction : public Newcomer {
protected:
	// As the first stage leaves the account.
	PhasesOfTheIntroduction() {
		StandAt(OnBoardingPhase::VideoEditor);
		Await(CloudFunctionsHandler::CreateVideoEditorData());
		Enter();
	}
	void Finish() {
		const OnBoardingPhase phase = CurrentPhase();
		SCOPED_TRACE(engine::EnumName(phase));
		if (!std::filesystem::exists(
				fmt::format("content/onboarding/phases/{}.template.json", engine::EnumName(phase)))) {
			GameMaster::OnPhaseEnded(phase);
			device->Wait(1);
			Enter();
		} else {
			ASSERT_TRUE(PlayOn()) << "stuck after\n" << log;
		}
		log.clear();
	}
};

TEST_F(PhasesOfTheIntroduction, LeadFromTheFirstVideoToTheWholeCity) {
	while (CurrentPhase() != OnBoardingPhase::Ended && !HasFatalFailure()) Finish();
	device->Wait(3);
	EXPECT_TRUE(Player().DailyUnlocked);
	EXPECT_TRUE(EnergySystem::Instance->CanRecharge);
}

// The film, the look, the name and the first walk, which are stored only when all of it is over.
TEST_F(Newcomer, ComesFromTheFilmToTheFirstClips) {
	Enter();
	ASSERT_TRUE(PlayOn(400)) << "stuck after\n" << log;
	EXPECT_EQ(CurrentPhase(), OnBoardingPhase::VideoEditor);
	EXPECT_EQ(DataContainer::videoEditorData.clips.size(), 3u);
	EXPECT_TRUE(Player().playerName.starts_with("Nour"));
}

TEST_F(PhasesOfTheIntroduction, GoOnAfterTheGameWasClosed) {
	while (CurrentPhase() != OnBoardingPhase::Ended && !HasFatalFailure()) {
		const OnBoardingPhase phase = CurrentPhase();
		for (const int steps : {3, 8}) {
			for (int i = 0; i < steps && CurrentPhase() == phase; ++i) DoWhatIsShown();
			if (CurrentPhase() != phase) break;
			log += "closes the game\n";
			Enter();
		}
		if (CurrentPhase() == phase) Finish();
	}
}

}  // namespace
}  // namespace game
