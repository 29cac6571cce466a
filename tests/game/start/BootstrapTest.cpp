/*
 * Starts the game's services from a first scene and checks whether they stay. A test opens a
 * scene, Bootstrap begins once that scene is loaded, and a few frames later the title must be
 * there with the services alive. When the first scene is another one, a log line is expected and
 * no GameManager remains.
 */
#include "game/start/Bootstrap.h"

#include "engine/base/Log.h"
#include "engine/scene/Scenes.h"
#include "game/account/profile/GameManager.h"
#include "game/core/GameSettings.h"
#include "game/core/Statics.h"
#include "game/core/events/EventQueue.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "tests/TestFolder.h"
#include "tests/game/ui/GameScreenTest.h"

namespace game {
namespace {

class BootstrapTest : public GameScreenTest {
protected:
	void SetUp() override {
		Statics::NewGame();
		GameScreenTest::SetUp();
		// A title scene with a single named object is enough to see that the start got there.
		engine::Content::Put("scene", "TitleScreen", {{"roots", {{{"name", "Title"}}}}});
	}
	void Open(const char* scene) {
		// The name is compared because the start loads further scenes, and each of them would
		// otherwise begin the process again.
		engine::Scenes::Get().Loaded.Add(&engine::Scenes::Get(), [scene](const std::string& name, auto) {
			if (name == scene) Bootstrap::BeginProcess();
		});
		engine::Scenes::Get().Load(scene);
		Frames(5);
	}
	TestFolder folder;
};

TEST_F(BootstrapTest, TheServicesOutliveTheFirstScene) {
	Open("Bootstrap");
	ASSERT_TRUE(world.FindObject("Title"));
	EXPECT_FALSE(engine::Scenes::Get().IsLoaded("Bootstrap"));
	EXPECT_TRUE(GameSettings::Instance && DialogMenuMaster::Instance && GameManager::Instance &&
				GlobalEventSystem::Instance && EventQueue::Instance);
	// Creating the queue a second time must hand back the existing one.
	EXPECT_EQ(&EventQueue::CreateInstance(), EventQueue::Instance);
}

TEST_F(BootstrapTest, AnotherFirstSceneHasTheServicesToItself) {
	engine::Log::Recorder log;
	Open("TitleScreen");
	EXPECT_TRUE(log.Has("Bootstrap"));
	EXPECT_FALSE(GameManager::Instance);
}

}  // namespace
}  // namespace game
