/*
 * Runs a headless program for three seconds at picture rates from 60 down to 4, and checks that a
 * runner gets equally far, that no frame is longer than a tenth of a second and that one press
 * makes one kick.
 */
#include "engine/app/Program.h"

#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/input/ActionMap.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassInfo.h"

namespace engine {
namespace {

// Runs, and kicks at each press.
class Runner : public Component {
public:
	ActionMap feet{"Feet", ParseJsonText(R"({"Kick": {"bindings": ["<Keyboard>/w"]}})")};
	float furthestStep = 0;  // seconds
	float ran = 0;           // metres
	int kicks = 0;

private:
	void Created() override { feet.Enable(); }
	// Four metres a second over three seconds are the 12 that the test expects at each rate.
	void PhysicsStep() override { ran += 4 * World::PhysicsSeconds; }
	void Frame() override {
		furthestStep = std::max(furthestStep, Clock::Delta());
		kicks += feet["Kick"].WasPressedThisFrame();
	}
	BOOST_DESCRIBE_CLASS(Runner, (Component), (), (), ())
};
REGISTER_COMPONENT(Runner);

TEST(SlowMachine, IsNoSlowerToRunOnAndEachPressCountsOnce) {
	for (const double pictures : {60, 11, 10, 7, 4}) {  // a second
		ProgramOptions options;
		options.headless = true;
		Program program(options);
		auto& runner = program.GetWorld().Create("runner").Add<Runner>();
		for (int i = 0; i < 3 * pictures; ++i) {
			if (i == 1) Input::Current().Press("<Keyboard>/w");
			program.Step(1 / pictures);
		}
		EXPECT_NEAR(runner.ran, 12, 0.2) << pictures << " pictures a second";
		EXPECT_LT(runner.furthestStep, 0.101f) << "or a fist is never where it strikes";
		// At 4 pictures a second one step of 0.25 s needs at least three frames, and only one of
		// them may see the press.
		EXPECT_EQ(runner.kicks, 1);
	}
}

}  // namespace
}  // namespace engine
