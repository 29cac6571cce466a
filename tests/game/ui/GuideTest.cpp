/*
 * Plays a guided conversation and drives the tutorial's hand, arrow and dimmer, then checks what
 * can be seen after simulated frames. The conversation tests put in their own strings and dialog,
 * start it through IndicatorSystem, and follow it by the typewriter's two events, the visible
 * texts and a callback that counts endings. The pointer tests build a control or a thing in the
 * world, point at it, and then move, hide or destroy it to see whether the pointer follows or
 * goes.
 */
#include "engine/base/Clock.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "game/ui/guide/DialogManager.h"
#include "game/ui/guide/IndicatorSystem.h"
#include "game/ui/guide/TutorialIndicator.h"
#include "game/ui/guide/TutorialIndicatorBackGround.h"
#include "game/ui/guide/TypewriterEffect.h"
#include "tests/game/ui/GameScreenTest.h"

namespace game {
namespace {

// Two lines from a speaker are followed by one with speakerId -1, the player's own reply, which
// ends the talk by a button or a key.
class ConversationTest : public GameScreenTest {
protected:
	void SetUp() override {
		GameScreenTest::SetUp();
		engine::Localization::Get().SetTable("OnBoardingStrings", "en",
											 {{"first", "ab,defg."}, {"second", "Hello"}, {"answer", "Fine."}});
		TypewriterEffect::CharacterRevealed.Add(&ears, [this](char32_t letter) {
			// Narrowing to char loses nothing here, since the strings above are plain ASCII.
			letters.push_back(static_cast<char>(letter));
			times.push_back(engine::Clock::Now());
		});
		TypewriterEffect::CompleteTextRevealed.Add(&ears, [this] { complete = engine::Clock::Now(); });
		engine::Content::Put(
			"conversation", "Talk",
			{{"speakers", {{{"name", "Fan"}}}},
			 {"dialogs", {{{"text", "first"}}, {{"text", "second"}}, {{"text", "answer"}, {"speakerId", -1}}}}});
	}
	void TearDown() override {
		engine::Localization::Get().Forget();
		GameScreenTest::TearDown();
	}
	void Begin() {
		IndicatorSystem::Instance().CreateDialog(
			&ears, [this] { ++finished; }, engine::Content::Load<Conversation>("Talk"));
	}
	// Counts revealed letters; -1 stands for a text shown whole, as the reply is. Throws through
	// The() when no words are visible.
	int Seen() { return The("words").Get<engine::Label>()->Revealed(); }
	// Anywhere beside the box.
	void Touch() {
		engine::Pointers::Current().TapAt({300, 900});
		Frames(2);
	}

	engine::Referable ears;
	std::string letters;
	std::vector<double> times;
	double complete = 0;
	int finished = 0;
};

TEST_F(ConversationTest, LinesAppearLetterByLetterWithABreathAfterAComma) {
	Begin();
	// Leaves slack: the gaps checked below add up to 0.05 + 0.5 + 0.2 + 0.25 = 1 second, and this
	// waits about 1.25.
	Wait(0.1 + 6 * 0.05 + 0.5 + 0.25 + 0.1);
	EXPECT_EQ(letters, "ab,defg") << "the last one needs no wait of its own";
	// Eight characters give seven reports, because the closing full stop is not reported.
	ASSERT_EQ(times.size(), 7u);
	// The tolerance of 0.02 is a little more than one frame of 1/60, since events can only fall on
	// frames.
	EXPECT_NEAR(times[1] - times[0], 0.05, 0.02);
	// Index 1 is b and index 2 the comma, so the long wait shows up before the comma's report. The
	// four letters after it then take 4 * 0.05 = 0.2.
	EXPECT_NEAR(times[2] - times[1], 0.5, 0.02);
	EXPECT_NEAR(times[6] - times[2], 0.2, 0.02);
	EXPECT_NEAR(complete - times[6], 0.25, 0.02);
}

TEST_F(ConversationTest, ATapHurriesTheNextTurnsThePageAndRepliesWaitForTheirButton) {
	Begin();
	Wait(0.3);
	const int before = Seen();
	Touch();
	Wait(0.1);
	// At the usual pace 0.05 a letter would give about two more in this time, and none during the
	// breath, so more than three proves the hurry.
	EXPECT_GT(Seen(), before + 3) << "faster, and without the breath";
	EXPECT_EQ(TextOf("words"), "ab,defg.");
	Wait(0.4);
	Touch();
	Touch();  // at once again: counts as one
	EXPECT_EQ(TextOf("words"), "Hello");
	EXPECT_FALSE(Tap("reply"));
	// Hello needs roughly half a second for five letters and the closing wait, so the next touch
	// turns the page instead of hurrying it.
	Wait(1);
	Touch();
	EXPECT_EQ(TextOf("words"), "Fine.");
	EXPECT_EQ(Seen(), -1) << "the player's own words stand there at once";
	Wait(1);
	// A touch beside the box must not end the talk while a reply is offered.
	Touch();
	EXPECT_EQ(TextOf("words"), "Fine.");
	EXPECT_EQ(finished, 0);
	EXPECT_TRUE(Tap("reply"));
	EXPECT_EQ(finished, 1);
	EXPECT_FALSE(Sees("words"));
}

TEST_F(ConversationTest, WhoeverTappedThroughItAnswersWithAKey) {
	Begin();
	// The number of rounds is bounded so that a talk that gets stuck fails at the assertion below
	// instead of looping forever.
	for (int i = 0; i < 8 && !Sees("reply"); ++i) {
		Wait(1);
		Tap("panel");
	}
	ASSERT_TRUE(Sees("reply"));
	Wait(1);
	engine::Input::Current().Press("<Keyboard>/enter");
	Frames(2);
	engine::Input::Current().Release("<Keyboard>/enter");
	EXPECT_EQ(finished, 1);
}

TEST_F(ConversationTest, KeysLeadThroughItEvenWhileTheGameIsPaused) {
	// With the scale at 0 game time stands still, so the letters and waits have to run on some
	// other time.
	engine::Clock::SetScale(0);
	Begin();
	for (int i = 0; i < 12 && finished == 0; ++i) {
		Wait(1);
		engine::Input::Current().Press("<Keyboard>/enter");
		Frames(2);
		engine::Input::Current().Release("<Keyboard>/enter");
	}
	EXPECT_EQ(finished, 1);
	// The scale belongs to the shared clock and would slow later tests; a failed EXPECT above does
	// not skip this line.
	engine::Clock::SetScale(1);
}

class PointerTest : public GameScreenTest {
protected:
	// Gives the control a canvas of its own, so that a test can hide or destroy the whole screen
	// through Parent().
	engine::Object& Control(const char* name, const glm::vec2& place) {
		engine::Object& canvas = world.Create("Screen");
		canvas.Add<engine::Canvas>();
		engine::Object& control = world.Create(name, &canvas);
		auto& rect = control.Add<engine::RectTransform>();
		rect.SetSize({100, 60});
		rect.SetAnchoredPosition(place);
		Frames(2);
		return control;
	}
	glm::vec2 Hand() { return engine::RectTransform::Of(The("hand"))->ScreenPosition(); }
	IndicatorSystem& Pointer() { return IndicatorSystem::Instance(); }
};

TEST_F(PointerTest, TheHandGoesHidesAndEndsWithWhatItPointsAt) {
	engine::Object& control = Control("button", {0, 0});
	TutorialIndicator& hand = Pointer().PointAt(control);
	Frames(1);
	EXPECT_NEAR(glm::distance(hand.Target(), glm::vec2(960, 526)), 0, 1) << "at its lower edge";
	// The picture sits 50 right of and 40 below its target: 960 + 50 and 526 - 40. The fixed place
	// further down gives the same offset, from (100, 200) to (150, 160).
	EXPECT_NEAR(glm::distance(Hand(), glm::vec2(1010, 486)), 0, 3);
	engine::RectTransform::Of(control)->SetAnchoredPosition({-300, 200});
	Frames(2);
	EXPECT_NEAR(glm::distance(hand.Target(), glm::vec2(660, 726)), 0, 1);
	control.Parent()->SetActive(false);
	Frames(2);
	EXPECT_FALSE(Sees("hand"));
	control.Parent()->SetActive(true);
	Frames(2);
	EXPECT_TRUE(Sees("hand"));
	control.Parent()->Destroy();
	Frames(2);
	EXPECT_FALSE(Sees("hand"));
	// Pointing at a bare place has to work even after the last target was destroyed.
	Pointer().SetIndicatorPosition({100, 200});
	Frames(1);
	EXPECT_NEAR(glm::distance(Hand(), glm::vec2(150, 160)), 0, 1);
	Pointer().End();
	Frames(2);
	EXPECT_FALSE(Sees("hand"));
}

TEST_F(PointerTest, TheHandStaysOnTheScreenAtAButtonAcrossItsFoot) {
	engine::Interface::Current().SetScreen({720, 1600});
	engine::Object& control = Control("button", {0, -1500});
	engine::RectTransform& rect = *engine::RectTransform::Of(control);
	rect.SetSize({1360, 60});
	Frames(2);
	const TutorialIndicator& hand = Pointer().PointAt(control);
	Frames(1);
	const engine::RectTransform& picture = *engine::RectTransform::Of(The("hand"));
	EXPECT_LE(picture.ToScreen(picture.Size()).x, 720);
	// On so wide a button the target moves in from the right end, yet stays right of the middle at
	// 360, leaving the picture room on the screen.
	EXPECT_LT(hand.Target().x, rect.ToScreen(rect.Size()).x - 20);
	EXPECT_GT(hand.Target().x, 360);
}

TEST_F(PointerTest, TheHandStaysAtItsControlWhateverTheWindowsSize) {
	engine::Object& control = Control("button", {-200, 100});
	const engine::RectTransform& rect = *engine::RectTransform::Of(control);
	const TutorialIndicator& hand = Pointer().PointAt(control);
	// PointAt is not called again, so the hand itself has to follow each new layout.
	for (const glm::ivec2& size : {glm::ivec2(960, 540), {1280, 1024}, {720, 1600}}) {
		engine::Interface::Current().SetScreen(size);
		Frames(4);
		const glm::vec2 from = rect.ToScreen({0, 0}), to = rect.ToScreen(rect.Size());
		EXPECT_TRUE(engine::Box(from, to).Has(hand.Target())) << size.x << " x " << size.y;
	}
}

TEST_F(PointerTest, TheArrowHangsOverThingsAndOutlivesThem) {
	engine::Object& thing = world.Create("computer");
	thing.SetPosition({5, 0, 3});
	TutorialIndicator& pointer = Pointer().SetArrowIndicator(thing, {0, 2.5f, 0});
	Frames(2);
	ASSERT_TRUE(pointer.Arrow());
	// The offset is added to the thing's position: (5, 0, 3) + (0, 2.5, 0).
	EXPECT_NEAR(glm::distance(pointer.Arrow()->Position(), glm::vec3(5, 2.5f, 3)), 0, 0.3);
	Pointer().HideArrow();
	EXPECT_FALSE(pointer.Arrow());
	Pointer().ShowArrow();
	EXPECT_TRUE(pointer.Arrow());
	thing.Destroy();
	Frames(2);
	EXPECT_FALSE(pointer.Arrow());
	// The pointer object outlives both its thing and its arrow, so a fixed place brings an arrow
	// back.
	Pointer().SetArrowIndicatorPosition({1, 2, 3});
	EXPECT_TRUE(pointer.Arrow());
	Pointer().EndArrow();
	EXPECT_FALSE(pointer.Arrow());
}

TEST_F(PointerTest, TheDimmerComesHomeFromAScreenOrIsMadeAnew) {
	engine::Object& control = Control("button", {0, 0});
	Pointer().SetBackGroundImageAsChild(*control.Parent(), true, 0).EnableBackgroundImage(true);
	Frames(2);
	EXPECT_TRUE(The("dimmer").IsWithin(*control.Parent()));
	Pointer().End();
	EXPECT_FALSE(The("dimmer").IsWithin(*control.Parent()));
	Pointer().SetBackGroundImageAsChild(*control.Parent());
	// The dimmer is a child of the screen at this moment and goes down with it, so enabling it
	// again has to make a new one.
	control.Parent()->Destroy();
	Frames(2);
	Pointer().EnableBackgroundImage(true);
	Frames(2);
	EXPECT_TRUE(Sees("image"));
}

}  // namespace
}  // namespace game
