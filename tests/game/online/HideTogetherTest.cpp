#include "game/online/hide/PHGameManager.h"
#include "tests/game/online/PlayingTogether.h"

namespace game {
namespace {

constexpr const char* GardenGate = "-57 -2.5";

class HidingTogether : public PlayingTogether {
protected:
	void Gather(RemoteGame& host, const std::vector<RemoteGame*>& others) {
		Use(host, GardenGate);
		host.Do("press hostGame");
		ASSERT_TRUE(UntilSeen(host, "roomCount"));
		for (RemoteGame* other : others) {
			Use(*other, GardenGate);
			other->Do("press joinGame");
			ASSERT_TRUE(UntilSeen(*other, "roomCount"));
		}
		Wait(0.5);
	}
	static std::string Phase(RemoteGame& who) {
		return who.Ask([](const engine::Json&) {
			const auto* game = PropHunt::PHGameManager::Instance.Get();
			return game ? engine::Json(engine::EnumName(game->StateFlag)) : engine::Json("elsewhere");
		});
	}
};

TEST_F(HidingTogether, BeginsForEverybodyInTheRoom) {
	RemoteGame& mia = Join("Mia");
	RemoteGame& omar = Join("Omar");
	Gather(mia, {&omar});
	EXPECT_EQ(mia.Text("roomCount"), "2/6");
	mia.Do("press beginHide");
	EXPECT_TRUE(Until([&] { return Phase(mia) == "HidePhase"; }));
	EXPECT_EQ(Phase(omar), "HidePhase");
}

}  // namespace
}  // namespace game
