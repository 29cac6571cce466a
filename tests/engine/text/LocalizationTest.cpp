/*
 * Fills texts from a small table in English and Arabic and checks what is shown for numbers,
 * missing entries and a change of language. All tests share the one Localization, so each sets its
 * table anew and has it forgotten afterwards.
 */
#include "engine/text/Localization.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

class LocalizationTest : public testing::Test {
protected:
	void SetUp() override {
		texts.SetTable("Words", "en",
					   {{"Hi", "Hello {name}, level {LV}"}, {"Cost", "{0:N0} for {1}"}, {"Time", "{m:00}:{s:00}"}});
		texts.SetTable("Words", "ar", {{"Hi", "مرحبا {name}"}});
	}
	void TearDown() override { texts.Forget(); }
	Localization& texts = Localization::Get();
};

TEST_F(LocalizationTest, FillsNamedAndCountedVariables) {
	EXPECT_EQ(texts.Text("Words", "Hi", {{"name", "Ada"}, {"LV", int64_t{12}}}), "Hello Ada, level 12");
	// N0 groups the digits by thousands and keeps the sign.
	EXPECT_EQ(texts.Text("Words", "Cost", {{"0", int64_t{-1234567}}, {"1", 1.5}}), "-1,234,567 for 1.5");
	// A variable that isn't given leaves nothing behind, not its braces.
	EXPECT_EQ(texts.Text("Words", "Cost", {{"0", int64_t{999}}}), "999 for ");
	// The 00 fills up to two digits, for whole numbers and for 7.0 alike.
	EXPECT_EQ(texts.Text("Words", "Time", {{"m", int64_t{3}}, {"s", 7.0}}), "03:07");
	EXPECT_TRUE(texts.Mentions("Words", "Hi", "LV"));
	EXPECT_FALSE(texts.Mentions("Words", "Hi", "EN"));
}

TEST_F(LocalizationTest, AMissingEntryShowsItsKey) {
	EXPECT_EQ(texts.Text("Words", "Pick up Ball"), "Pick up Ball");
}

TEST_F(LocalizationTest, ArabicComesFirstAndReadsFromTheRight) {
	int changes = 0;
	Referable listener;
	texts.OnChanged.Add(&listener, [&] { ++changes; });
	texts.Select(0);
	// Choosing the same language again and choosing one that doesn't exist must both stay without
	// effect, so only the first call counts.
	texts.Select(0);
	texts.Select(7);
	EXPECT_EQ(changes, 1);
	EXPECT_EQ(texts.Selected().code, "ar");
	EXPECT_TRUE(texts.ReadsFromRight());
	EXPECT_EQ(texts.Text("Words", "Hi", {{"name", "آدا"}}), "مرحبا آدا");
}

}  // namespace
}  // namespace engine
