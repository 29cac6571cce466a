#include <gtest/gtest.h>

#include "engine/base/Log.h"

int main(int argc, char** argv) {
	testing::InitGoogleTest(&argc, argv);
	engine::Log::SetLevel(engine::Log::Level::Error);
	return RUN_ALL_TESTS();
}
