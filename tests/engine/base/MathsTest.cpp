/*
 * Checks that the functions for rotations agree with each other on directions and signs, and that
 * colours are read from hex and palette names.
 */
#include "engine/base/Maths.h"

#include <gtest/gtest.h>

#include "engine/base/Colour.h"

using namespace engine;

TEST(Maths, TurnsAndLooksTheSameWay) {
	const auto near = [](glm::vec3 a, glm::vec3 b) { return glm::distance(a, b) < 1e-4f; };
	EXPECT_TRUE(near(FromEuler({0, 90, 0}) * Forward, Right));
	EXPECT_TRUE(near(FromEuler({90, 0, 0}) * Forward, -Up));
	for (const glm::vec3 angles : {glm::vec3(10, 200, 30), glm::vec3(350, 20, 340), glm::vec3(0, 0, 0)}) {
		// Compares rotations, not angles, since different angles can mean the same rotation.
		EXPECT_LT(Angle(FromEuler(ToEuler(FromEuler(angles))), FromEuler(angles)), 0.1f);
		const glm::vec3 ahead = FromEuler({angles.x, angles.y, 0}) * Forward;
		EXPECT_TRUE(near(LookRotation(ahead) * Forward, ahead));
		EXPECT_TRUE(near(ToEuler(LookRotation(ahead)) * glm::vec3(0, 0, 1), glm::vec3(0)));  // the head stays up
	}
	EXPECT_TRUE(near(LookRotation(Up) * Forward, Up));
	// No direction gives no turn, where normalising a zero vector would give no number.
	EXPECT_EQ(LookRotation(glm::vec3(0)), glm::quat(1, 0, 0, 0));
	EXPECT_NEAR(SignedAngle(Forward, Right, Up), 90, 1e-3);
}

TEST(Colour, ReadsHexAndNamesOfThePalette) {
	SetPalette({{"sunset", Colour::From("#ff8000")}});
	// The part after the slash is the opacity in per cent: half of 255, rounded up, is 128 or 80
	// in hex.
	EXPECT_EQ(Colour::From("sunset/50").Hex(), "#ff800080");
	for (const char* wrong : {"#ff80", "#gg0000", "moon", "sunset/x", ""})
		EXPECT_THROW(Colour::From(wrong), JsonError) << wrong;
	// The palette is shared, so it is emptied for the tests that follow.
	SetPalette({});
}
