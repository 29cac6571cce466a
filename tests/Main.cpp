#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/base/Log.h"
#include "engine/scene/Layers.h"
#include "game/core/ConstStrings.h"
#include "tests/game/online/RemoteGame.h"

// Graphics drivers stay loaded, or the leak check can't tell whose memory it sees.
extern "C" int dlclose(void*) {
	return 0;
}

// What they keep for themselves isn't ours.
extern "C" const char* __lsan_default_suppressions() {
	return "leak:_dri.so\n";
}
extern "C" const char* __lsan_default_options() {
	return "print_suppressions=0";
}

int main(int argc, char** argv) {
	if (argc == 4 && std::string_view(argv[1]) == "--game") return RemoteGame::Main(std::atoi(argv[2]), argv[3]);
	testing::InitGoogleTest(&argc, argv);
	setenv("LANG", "en", 1);  // whatever this desktop speaks
	unsetenv("LANGUAGE");
	engine::Log::SetLevel(engine::Log::Level::Error);
	const auto& layers = game::ConstStrings::LayerStrings::All;
	engine::Layers::SetNames({layers.begin(), layers.end()});
	return RUN_ALL_TESTS();
}
