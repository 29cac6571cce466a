#include <gtest/gtest.h>

#include "engine/base/Log.h"

// Graphics drivers stay loaded, or the leak check can't tell whose memory it sees.
extern "C" int dlclose(void*) {
	return 0;
}

int main(int argc, char** argv) {
	testing::InitGoogleTest(&argc, argv);
	engine::Log::SetLevel(engine::Log::Level::Error);
	return RUN_ALL_TESTS();
}
