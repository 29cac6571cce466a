#pragma once

#include <memory>

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "engine/scene/Scenes.h"
#include "game/core/ScenesGroup.h"

namespace game::LevelLoading {

// What the loading scene shows.
enum class LoadingVisual { Progress, Icon, None };
BOOST_DESCRIBE_ENUM(LoadingVisual, Progress, Icon, None)

// Moves the game from one group of scenes to another: behind the loading scene, or silently behind the present one.
// One load at a time; while one is under way, further requests are refused.
class LoadingManager : public engine::Component {
public:
	// Made when it is first asked for.
	static LoadingManager& Instance();

	void LoadScenes(const ScenesGroup& scenesGroup, LoadingVisual loadVisuals);
	// Whoever listened to OnFinishedLoading before is forgotten.
	void LoadSceneInBackground(const ScenesGroup& scenesGroup, const engine::Referable* owner,
							   std::function<void()> callback);
	void LoadMainScene();
	void CleanUp();

	// What must be done before any of the group's scenes is made.
	static inline std::function<engine::Task<>(const ScenesGroup&)> Prepare;
	// A few seconds after the group is in place, so that its objects have had time to listen.
	engine::Event<> OnFinishedLoading;

	bool IsLoading() const { return _loadingLevels; }
	float CurrentProgress() const { return _currentLoadProgress; }
	float NumberOfLevels() const { return static_cast<float>(_currentSceneGroup.SubScenes.size() + 1); }
	int LoadedLevels() const { return _loadedLevels; }
	LoadingVisual CurrentLoadingVisusls() const { return _currentLoadingVisuals; }

private:
	static constexpr const char* c_LoadingLevelName = "LoadingScene";

	void Created() override;
	bool Accept(const ScenesGroup& scenesGroup, bool silent);
	void SceneLoaded(const std::string& name, engine::Scenes::Mode mode);
	engine::Routine LoadGroup();
	engine::Routine Watch(std::shared_ptr<engine::SceneLoad> load);
	engine::Routine Finish();

	static inline engine::Ref<LoadingManager> _instance;
	bool _loadingLevels = false;
	ScenesGroup _currentSceneGroup;
	float _currentLoadProgress = 0;
	int _loadedLevels = 0;
	LoadingVisual _currentLoadingVisuals = LoadingVisual::Progress;
	bool silentLoad = false;
};

}  // namespace game::LevelLoading
