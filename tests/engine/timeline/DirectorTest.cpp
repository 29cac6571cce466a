/*
 * Plays a small timeline in steps of a tenth of a second and looks at what it wrote and showed.
 * LineClip and LineTrack are a track type made for these tests: a clip hands its text to a
 * behaviour, and the mixer appends it to the shared string shown and switches the bound object on
 * or off. The fixture stores the plan in Content before the director is given it, and each test
 * sets mutes, texts and bindings before Play.
 */
#include "engine/timeline/Director.h"

#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/scene/World.h"
#include "engine/timeline/SignalReceiver.h"

namespace {

using namespace engine;

std::string shown;

class LineClip : public TimelineClip {
public:
	std::string text;

	struct Behaviour : ClipBehaviour {
		std::string text;
		bool consumed = false;
	};
	// The text is copied here, so a later change to the clip doesn't reach a behaviour that exists
	// already.
	std::unique_ptr<ClipBehaviour> CreatePlayable(Object&) const override {
		auto behaviour = std::make_unique<Behaviour>();
		behaviour->text = text;
		return behaviour;
	}
	BOOST_DESCRIBE_CLASS(LineClip, (TimelineClip), (text), (), ())
};

// Writes each line once and hides the text while nothing counts enough.
class LineTrack : public TimelineTrack {
public:
	struct Mixer : TrackMixer {
		void ProcessFrame(std::span<const Input> inputs, Object* bound) override {
			float weight = 0;
			for (const Input& input : inputs) {
				if (input.weight <= 0) continue;
				auto& line = static_cast<LineClip::Behaviour&>(*input.behaviour);
				if (!std::exchange(line.consumed, true)) shown += line.text + " ";
				// Of several clips that count, the last decides; with none the weight stays 0 and
				// the object is hidden.
				weight = input.weight;
			}
			bound->SetActive(weight > 0.1f);
		}
	};
	std::unique_ptr<TrackMixer> CreateTrackMixer(Object&, int) const override { return std::make_unique<Mixer>(); }
	BOOST_DESCRIBE_CLASS(LineTrack, (TimelineTrack), (), (), ())
};
REGISTER_TRACK(LineTrack, LineClip);

class DirectorTest : public testing::Test {
protected:
	DirectorTest() {
		shown.clear();
		Clock::Reset();
		text.SetActive(false);
		Content::Put("timeline", "Opening", ParseJsonText(R"({"tracks": [
			{"SignalTrack": {"name": "EventTrack", "markers": [{"at": 1.5, "signal": "Ended"}]}},
			{"LineTrack": {"name": "Subtitles AR", "binding": "Text", "clips": [{"at": 0, "text": "marhaba"}]}},
			{"LineTrack": {"name": "Subtitles", "binding": "Text", "clips": [
				{"at": 0.1, "length": 0.5, "fadeIn": 0.4, "text": "hello"}, {"at": 1, "length": 2, "text": "there"}]}}]})"));
		director.SetTimeline(Asset<TimelinePlan>("Opening"));
	}
	void Run(float seconds) {
		// Taking away 0.1 again and again can leave a tiny rest, which must not cost one more
		// step.
		for (; seconds > 0.001f; seconds -= 0.1f) world.Step(0.1);
	}

	// Declared before world and so destroyed after it: the content is closed once the world is
	// gone.
	struct Files {
		~Files() { Content::Close(); }
	} files;
	World world;
	Object& stage = world.Create("Stage");
	Object& text = world.Create("Text", &stage);
	Director& director = stage.Add<Director>();
};

}  // namespace

TEST_F(DirectorTest, PlaysTheTracksThatAreNotMuted) {
	director.FindTrack("Subtitles AR")->muted = true;
	director.FindTrack("Subtitles")->Clip<LineClip>(1)->text = "friend";  // changed before it plays
	director.Play();
	Run(0.1f);
	EXPECT_EQ(shown, "") << "it counts for nothing yet";
	// Now at 0.3, which is 0.2 into a fade of 0.4.
	Run(0.2f);
	EXPECT_EQ(shown, "hello ");
	EXPECT_TRUE(text.IsActive());
	Run(0.4f);
	EXPECT_FALSE(text.IsActive());
	Run(1);
	EXPECT_EQ(shown, "hello friend ");
	Run(1.5f);
	EXPECT_FALSE(director.IsPlaying());
}

TEST_F(DirectorTest, ASignalReachesTheObjectThatItsTrackIsBoundToAndMayEndItAll) {
	Object& phase = world.Create("Phase");
	const Ref<Object> ref = &stage;
	// Destroys the director's own object from within the signal that the director is sending.
	phase.Add<SignalReceiver>().On("Ended").Add(&phase, [&] { stage.Destroy(); });
	director.SetBinding(*director.FindTrack("EventTrack"), &phase);
	director.Play();
	Run(1.4f);
	EXPECT_TRUE(ref);
	Run(0.2f);
	EXPECT_FALSE(ref);
}
