/*
 * Fills, empties and switches off moods and compares the exact sequence of messages they send. The
 * listener writes a plus when a mood breaks out and a minus when it ends, so told shows order and
 * repetition alike. Last steps the world before UpdateStats, as durations run out in simulated
 * time.
 */
#include "game/npc/mood/Stats.h"

#include "tests/game/core/CoreFixture.h"

namespace {

using namespace game;

// One with all moods but clapping, and everything that it says about them.
class StatsTest : public CoreFixture {
protected:
	StatsTest() {
		engine::Object& object = world.Create("Person");
		// Kept inactive until the list of moods is set, so that Stats does not start without it.
		object.SetActive(false);
		stats = &object.Add<Stats>();
		stats->SetField("_stats", {{{"stat", "Dance"}}, {{"stat", "Frustration"}}, {{"stat", "Annoyed"}}});
		object.SetActive(true);
		stats->OnStateActivationChange.Add(
			stats, [this](Stat stat, bool on) { told += std::string(engine::EnumName(stat)) + (on ? "+ " : "- "); });
	}
	void Last(double seconds) {
		for (; seconds > 0.001; seconds -= 0.1) {
			world.Step(0.1);
			stats->UpdateStats();
		}
	}
	// Starting from -1 keeps a mood without a value apart from an empty one.
	float Value(Stat stat) {
		float value = -1;
		stats->GetStateValue(stat, value);
		return value;
	}
	Stats* stats = nullptr;
	std::string told;
};

}  // namespace

TEST_F(StatsTest, AFullStatBreaksOutForItsTimeAndIsEmptyThen) {
	stats->AddStatValue(Stat::Dance, 0.6f, 3);
	EXPECT_FLOAT_EQ(Value(Stat::Dance), 0.6f);
	EXPECT_EQ(told, "");
	stats->AddStatValue(Stat::Dance, 0.6f, 3);
	EXPECT_FLOAT_EQ(Value(Stat::Dance), 0);
	EXPECT_EQ(told, "Dance+ ");
	Last(2);
	stats->AddStatValue(Stat::Dance, 1, 2);  // once more while it lasts
	// The renewal at 2 seconds lasts 2 more: at 3.5 the mood still holds, at 4.2 it is over.
	Last(1.5);
	EXPECT_EQ(told, "Dance+ ");
	Last(0.7);
	EXPECT_EQ(told, "Dance+ Dance- ");
}

TEST_F(StatsTest, MoodsCanBeSwitchedOffAndEndOnlyOnce) {
	stats->AddStatValue(Stat::Dance, 1, 1);
	stats->DeactivateStats(Stat::Dance, true);
	Last(2);
	EXPECT_EQ(told, "Dance+ Dance- ");
	told.clear();
	stats->AddStatValue(Stat::Dance, 1, 1);
	stats->AddStatValue(Stat::Annoyed, 1, 1);
	stats->DeactivateAllStats(Stat::Annoyed, true);
	// The named mood is spared.
	EXPECT_EQ(told, "Dance+ Annoyed+ Dance- ");
	stats->DeactivateAllStats(false);
	Last(2);
	EXPECT_EQ(told, "Dance+ Annoyed+ Dance- ");
}

TEST_F(StatsTest, ValuesStayWithinTheirBoundsAndUnknownMoodsAreIgnored) {
	stats->SetStatValue(Stat::Frustration, 0.2f);
	stats->AddStatValue(Stat::Frustration, -0.3f, 1);
	EXPECT_FLOAT_EQ(Value(Stat::Frustration), 0);
	stats->AddStatValue(Stat::Clapping, 1, 1);
	EXPECT_EQ(told, "");
	EXPECT_FALSE(stats->HasStat(Stat::Clapping));
}
